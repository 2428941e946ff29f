#pragma once

#include "data/S15_GAME_DEF.h"
#include "records/G_OBJECT_FOR_AVATAR.h"

/// On a battle field, all who use the same kind of weapon have the same one.
inline void TakeBattleFieldWeapon(G_OBJECT_FOR_AVATAR& avatar) {
    ITEM_FACTOR& weapon = avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON];
    weapon.mIndex = avatar.mWeapon == 1 ? 12 : avatar.mWeapon == 2 ? 11 : 13;
    weapon.mImprove = 0;
}
