#pragma once

#include "engine/Engine.h"

/// A page about a pet.
class UIPetInfoPage : public Component {};
