#pragma once

#include "engine/scene/Component.h"

/// A page about a pet.
class UIPetInfoPage : public engine::Component {};
