#pragma once

#include "engine/Engine.h"

/// Marks a box for messages.
class UIMsgBox : public Component {};
