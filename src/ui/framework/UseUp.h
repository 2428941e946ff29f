#pragma once

#include "engine/scene/Callback.h"

#include <vector>

/// Does what takes away the things in these slots of the bag. Whoever would miss one is asked first, by its name;
/// plain things go at once.
void UseUp(const std::vector<int32_t>& slots, const engine::Callback& deed);
