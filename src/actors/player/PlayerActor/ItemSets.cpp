/*
 * Keeps count of how many worn pieces belong to each item set and applies the effects of the sets.
 * Init_AvatarSetEffect counts the whole equipment, while EquipItem and UnEquipItem adjust the
 * count for one slot. It adds to what is there, so counting anew needs a reset first.
 */
#include "actors/player/PlayerActor.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/G_AVATAR_SET_INFO.h"

using namespace engine;

namespace {

int32_t SetOf(const ITEM_FACTOR& item) {
    return ItemTable().GET_M_SET_USED_WITH_ITEM_DATA(item.mIndex);
}

} // namespace

void PlayerActor::Init_AvatarSetEffect() {
    for (const ITEM_FACTOR& item : AvatarInfo.mEquipInfo)
        if (const int32_t set = SetOf(item))
            if (const int32_t place = AVATAR_EXTENSIONS::Get_SetIndex(avatarSetInfoList, set); place >= 0)
                avatarSetInfoList[place].IncreaseAmount();
    // A loop of its own, so effects are applied after all pieces are counted.
    for (G_AVATAR_SET_INFO& worn : avatarSetInfoList)
        worn.Get_AppliedSetEffect(*this, false);
}

void PlayerActor::Reset_AvatarSetInfo() {
    for (G_AVATAR_SET_INFO& worn : avatarSetInfoList)
        worn.Reset();
}

void PlayerActor::EquipItem(int32_t equipSlot, bool setInfoChange) {
    if (setInfoChange)
        AdjustSetEffectAmount(equipSlot, 0);
}

void PlayerActor::UnEquipItem(int32_t unEquipSlot, bool setInfoChange) {
    if (setInfoChange)
        AdjustSetEffectAmount(unEquipSlot, 1);
}

void PlayerActor::AdjustSetEffectAmount(int32_t equipSlot, int32_t type) {
    if (equipSlot < 0 || equipSlot >= S15_GAME_DEF::SlotCount)
        return;
    // The set is read from the slot itself, so the item must already be there when it is put on
    // and still be there when it is taken off.
    const int32_t set = SetOf(AvatarInfo.mEquipInfo[equipSlot]);
    // 0 means that the item belongs to no set.
    const int32_t place = set == 0 ? -1 : AVATAR_EXTENSIONS::Get_SetIndex(avatarSetInfoList, set);
    if (place < 0)
        return;
    G_AVATAR_SET_INFO& worn = avatarSetInfoList[place];
    if (type == 0)
        worn.IncreaseAmount();
    else
        worn.DecreaseAmount();
    worn.Get_AppliedSetEffect(*this, true); // before the last piece frees the place: its option ends here, too
    if (worn.mSetAmount == 0)
        worn.Reset();
}
