#pragma once

#include "engine/Engine.h"

/// A page about a pet that carries its owner.
class UIPetVehicleInfoPage : public Component {};
