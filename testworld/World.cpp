#include "testworld/World.h"
