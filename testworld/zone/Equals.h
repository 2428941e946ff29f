#pragma once

#include <cstdint>

struct G_AVATAR_INFO;

namespace testworld {

struct Topic;

/// Heroes by whom monsters are measured.
extern const Topic Equals;

/// Makes the character one of that level, from 20 on, who has spent his points, wears the best for his level, has
/// enhanced it, and was never without his companion.
void BecomeEqual(G_AVATAR_INFO& character, int32_t level);

} // namespace testworld
