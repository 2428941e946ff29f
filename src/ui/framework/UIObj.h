#pragma once

#include "engine/Engine.h"

/// A whole screen, which others find by its name through the UIController.
class UIObj : public Component {};
