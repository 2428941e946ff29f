#pragma once

#include "data/ITEM_EXCHANGE_INFO.h"

#include <vector>

struct G_AVATAR_INFO;

namespace UtilitySetting {

/// Lets a character join a tribe, 1 to 4, with the same things as that tribe has them, be they worn or in the bag.
/// Vagabonds keep the tribe that they come from, and its things.
void JoinTribe(G_AVATAR_INFO& character, int32_t tribe, const std::vector<ITEM_EXCHANGE_INFO>& sameThings);

} // namespace UtilitySetting
