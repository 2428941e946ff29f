#pragma once

#include "engine/scene/Component.h"

/// A page about a pet that carries its owner.
class UIPetVehicleInfoPage : public engine::Component {};
