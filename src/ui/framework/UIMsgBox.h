#pragma once

#include "engine/scene/Component.h"

/// Marks a box for messages.
class UIMsgBox : public engine::Component {};
