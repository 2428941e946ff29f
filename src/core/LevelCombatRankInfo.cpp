/*
 * Leaves the choice between a row's two tribes to AVATAR_EXTENSIONS.
 */
#include "core/LevelCombatRankInfo.h"

#include "rules/AVATAR_EXTENSIONS.h"

int32_t LevelCombatRankInfo::GetTribe_Look() const {
    return AVATAR_EXTENSIONS::GetTribe_Look(Tribe_1, Tribe_2);
}
