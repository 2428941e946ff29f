#pragma once

#include "engine/Engine.h"

#include <string>

/// Plays a motion of a soul animal, by the number that its kind has for it, and loads it first if need be. Gives its
/// length; 0 when there is none, which it logs in the name of `who`.
float PlayAnimalMotion(const std::string& who, const Ref<ClipPlayer>& player, int32_t type, int32_t level,
                       int32_t number);
