#pragma once

#include "engine/scene/Description.h"
