/*
 * Works out the movement speed that equipment adds. RefreshEquipmentMoveSpeed sums the player's
 * own gear and stores the result, so it has to run again after that gear changes, while
 * GetEquipMoveSpeed reads an avatar's cap afresh on each call.
 */
#include "core/E_STAT_TYPE.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/ItemAbilityRows.h"

using namespace engine;

void S03_DATA_OBJECT::RefreshEquipmentMoveSpeed() {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    int32_t sum = 0;
    for (const Array<ITEM_FACTOR>* slots : {&own.mEquipInfo, &own.mEquipInfo_2})
        for (const ITEM_FACTOR& item : *slots)
            sum += GET_MOVE_SPEED_WITH_ITEM_DATA(item.mIndex);

    // Earrings bring a bonus for their improvement, which is asked for only from level 1 up.
    for (int32_t slot : {S15_GAME_DEF::EQUIP_SLOT_16_EARRING_01, S15_GAME_DEF::EQUIP_SLOT_17_EARRING_02})
        if (const ITEM_FACTOR earring = UtilitySetting::GetEquipItemFactor(own, slot); earring.mImprove >= 1)
            sum += UtilitySetting::Get_4SinItemImprovedValue(E_STAT_TYPE::E33_MoveSpeed, earring);

    const ITEM_FACTOR costume = UtilitySetting::GetEquipItemFactor(own, S15_GAME_DEF::EQUIP_SLOT_19_WEAPON_COSTUME);
    // Without a costume the count is 0, so its sockets are never read.
    const int32_t sockets = costume.mIndex >= 1 ? Contents().WeaponCostumeSoketCount : 0;
    for (int32_t socket = 0; socket < sockets; ++socket)
        sum += GET_MOVE_SPEED_WITH_ITEM_DATA(costume.mSocketInfo[socket]);
    // The sum stays in whole hundredths until here, so 25 becomes 0.25.
    m_fEquipmentMoveSpeed = float(sum) * 0.01f;
}

float S03_DATA_OBJECT::GetEquipMoveSpeed(const G_OBJECT_FOR_AVATAR& tG_OBJECT_FOR_AVATAR) const {
    const ITEM_FACTOR& cap = tG_OBJECT_FOR_AVATAR.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_10_DECO_1];
    return GetCapSocketStat(cap, E_STAT_TYPE::E23_C_MoveSpeed) * 0.01f;
}
