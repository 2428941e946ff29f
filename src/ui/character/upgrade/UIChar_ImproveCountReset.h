#pragma once

#include "engine/Engine.h"

/// Gives an item its safe improvements back, on the equipment tab.
class UIChar_ImproveCountReset : public Component {};
