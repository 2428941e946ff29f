#pragma once

#include "engine/Engine.h"

/// Has a place in templates, and nothing to do there.
class UIEquipmentEnhance : public Component {};
