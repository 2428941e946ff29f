#pragma once

#include "engine/scene/Component.h"

/// What the pages about a pet share.
class UIPetInfoBase : public engine::Component {};
