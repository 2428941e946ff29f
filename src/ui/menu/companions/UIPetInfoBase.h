#pragma once

#include "engine/Engine.h"

/// What the pages about a pet share.
class UIPetInfoBase : public Component {};
