/*
 * Compares an item's table entries and sockets with the current character to tell who may wear it
 * and what would be lost by parting with it. The reasons share HasJewel and HasEquipment, and the
 * jewel is tested first.
 */
#include "rules/Wearing.h"

#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"

namespace {

enum Users : int32_t { Everybody = 1, Vagabonds = 5 }; // else a tribe plus 1

int32_t UsersOf(int32_t item) {
    return ItemTable().GET_EQUIP_INFO_1_WITH_ITEM_DATA(item);
}

bool HasJewel(const ITEM_FACTOR& item) {
    return UtilitySetting::IsKind(item.mIndex, E_ITEM_TYPE::E_MYSTIC) && item.mSocketInfo[0] != 0;
}

bool HasEquipment(const ITEM_FACTOR& item) {
    return UtilitySetting::IsKind(item.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL) &&
           UtilitySetting::IsSoulAnimalHasEquipment(item);
}

} // namespace

WornAs UtilitySetting::HowWorn(int32_t itemIndex) {
    // The table's number is cast unchecked, so a value without a name in WornAs comes through
    // unchanged.
    return WornAs(ItemTable().GET_EQUIP_INFO_2_WITH_ITEM_DATA(itemIndex));
}

bool UtilitySetting::IsLevelTooLow(int32_t itemIndex) {
    return GET_CURRENT_AVATAR().mLevel < ItemTable().GET_LEVEL_WITH_ITEM_DATA(itemIndex);
}

bool UtilitySetting::IsForOwnTribe(int32_t itemIndex) {
    const int32_t users = UsersOf(itemIndex);
    // A tribe of 2 matches items numbered 3.
    return users == Everybody || users == GET_CURRENT_AVATAR().mTribe[0] + 1;
}

bool UtilitySetting::IsOfAnotherTribe(int32_t itemIndex) {
    // The created tribe stays in mTribe[0]; mTribe[1] marks a vagabond, who can therefore wear
    // both the old tribe's things and those numbered 5.
    const bool isVagabond = GET_CURRENT_AVATAR().mTribe[1] == 1;
    return !IsForOwnTribe(itemIndex) && !(isVagabond && UsersOf(itemIndex) == Vagabonds);
}

bool UtilitySetting::MayWear(int32_t itemIndex) {
    return !IsLevelTooLow(itemIndex) && !IsOfAnotherTribe(itemIndex);
}

int32_t UtilitySetting::ReasonNotToUseUp(const ITEM_FACTOR& companion) {
    return HasJewel(companion) ? 12178_text : HasEquipment(companion) ? 12097_text : 0;
}

int32_t UtilitySetting::ReasonNotToSell(const ITEM_FACTOR& item) {
    // While jewels of pets are switched off, nobody can take one out.
    const bool isStuck = HasJewel(item) && !CHECK_CAN_PET_JEWEL_INSTALL(item.mIndex);
    return isStuck ? 0 : ReasonNotToUseUp(item);
}

int32_t UtilitySetting::ReasonNotToTrade(const ITEM_FACTOR& item) {
    // Unlike selling, trading makes no exception for a jewel that can't be taken out.
    return HasJewel(item) ? 12177_text : HasEquipment(item) ? 12091_text : 0;
}
