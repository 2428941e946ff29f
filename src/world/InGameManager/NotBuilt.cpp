// Operations of the play scene whose own work comes later.

#include "engine/base/Log.h"
#include "world/InGameManager.h"

using namespace engine;
