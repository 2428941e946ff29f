#pragma once

#include "data/ITEM_EXCHANGE_INFO.h"

#include <vector>

struct G_AVATAR_INFO;

namespace UtilitySetting {

/// An item as another tribe has it; whatever is for everybody stays the same.
int32_t SameItemOf(int32_t tribe, int32_t item, int32_t from, const std::vector<ITEM_EXCHANGE_INFO>& sameThings);
/// The same for a character's own tribe, of what tables name as the first one has it.
int32_t ItemForTribe(const G_AVATAR_INFO& character, int32_t item);

/// Lets a character join a tribe, 1 to 4, with the same things as that tribe has them, be they worn or in the bag.
/// Vagabonds keep the tribe that they come from, and its things.
void JoinTribe(G_AVATAR_INFO& character, int32_t tribe, const std::vector<ITEM_EXCHANGE_INFO>& sameThings);

} // namespace UtilitySetting
