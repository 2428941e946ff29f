#pragma once

#include <cstdint>
#include <vector>

/// Tells the player all at once what keeps him from something: one thing in a notice, several in a window of this
/// title.
void TellObstacles(int32_t title, const std::vector<int32_t>& obstacles);
