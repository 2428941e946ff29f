#pragma once

#include "records/G_AVATAR_INFO.h"

/// Eggs of soul animals, and the nests in which a character lets them hatch.
namespace UtilitySetting {

constexpr int32_t FIRST_SOUL_ANIMAL_EGG = 2501, SOUL_ANIMAL_EGG_KINDS = 3;
constexpr int32_t SOUL_ANIMAL_MAX_HATCHING_SLOTS = 10;
// In gold: one more nest, and an egg that is laid into one
constexpr int32_t SOUL_ANIMAL_HATCHING_SLOT_BUY_GOLD_COST = 500, SOUL_ANIMAL_HATCHING_COST = 300;

constexpr bool IsSoulAnimalEgg(int32_t itemIndex) {
    return itemIndex >= FIRST_SOUL_ANIMAL_EGG && itemIndex < FIRST_SOUL_ANIMAL_EGG + SOUL_ANIMAL_EGG_KINDS;
}

inline bool HasNest(const G_AVATAR_INFO& owner, int32_t nest) {
    return nest >= 0 && nest < owner.mEggInfo.Length(0) && nest < owner.mEggInfoSize;
}
/// The egg's item; 0 for an empty nest, and for one that the character doesn't have.
inline int32_t EggIn(const G_AVATAR_INFO& owner, int32_t nest) {
    return HasNest(owner, nest) ? owner.mEggInfo(nest, 0) : 0;
}
/// When it hatches, in seconds since 1970.
inline int32_t HatchingTimeIn(const G_AVATAR_INFO& owner, int32_t nest) {
    return HasNest(owner, nest) ? owner.mEggInfo(nest, 1) : 0;
}

} // namespace UtilitySetting
