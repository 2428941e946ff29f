/*
 * Works out from item numbers and item types whether an animal is being ridden, which model it
 * shows and how far its helmet, saddle and gloves are improved. A piece's improvement is the
 * distance of its number from the base number of its type, so reading, limiting and raising it is
 * arithmetic on item numbers. The overloads that take an avatar or an ITEM_FACTOR pick out the
 * fields and hand them to those that take plain numbers. Several checks build on each other, with
 * validity decided by the type in the item table.
 */
#include "rules/RidingAnimals.h"

#include "core/E_STAT_TYPE.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;

namespace {

// The same index serves mEquipInfo of both avatar records.
constexpr int32_t Slot = S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL;

// Whatever is neither 40 nor 41 gets the base of the gloves, so callers check the type with
// IsValidSoulAnimalEquipByType first.
int32_t BaseOfType(int32_t type) {
    return type == 40 ? HELMET_BASE_INDEX : type == 41 ? SADDLE_BASE_INDEX : GLOVE_BASE_INDEX;
}

} // namespace

int32_t UtilitySetting::FeedSlot() {
    constexpr int32_t feed[] = {1145, 1146};
    return Get_InventoryInfoSlotIndex(feed);
}

bool UtilitySetting::IsValidSoulAnimalEquip(int32_t itemIndex) {
    // A negative number is turned away before the item table is asked for its type.
    return itemIndex >= 0 && IsValidSoulAnimalEquipByType(Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex));
}

bool UtilitySetting::IsRidingAnimal(int32_t itemIndex) {
    // The type alone is not enough: an animal for which the table still names a next item to
    // upgrade to does not count.
    return Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex) == 27 &&
           Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(itemIndex) == 0;
}

bool UtilitySetting::IsRidingAnimal(const ITEM_FACTOR& animal, int32_t animalSummonState) {
    // An animal that is equipped but not summoned is not ridden. The overloads for avatars end
    // here, so this rule holds for them as well.
    return animalSummonState != 0 && IsRidingAnimal(animal.mIndex);
}

bool UtilitySetting::IsRidingAnimal(const G_AVATAR_INFO& avatarInfo) {
    return IsRidingAnimal(avatarInfo.mEquipInfo[Slot], avatarInfo.mAnimalSummonState);
}

bool UtilitySetting::IsRidingAnimal(const G_OBJECT_FOR_AVATAR& avatarInfo) {
    return IsRidingAnimal(avatarInfo.mEquipInfo[Slot], avatarInfo.mAnimalSummonState);
}

bool UtilitySetting::IsRidingAnimal() {
    return IsRidingAnimal(GET_CURRENT_AVATAR());
}

int32_t UtilitySetting::GetAnimalModelType(int32_t itemIndex) {
    // The model is the place in the run of numbers, so 2601 gives 1 and 2610 gives 10; 2633 stands
    // outside the run and has a model of its own.
    if (itemIndex >= 2601 && itemIndex <= 2610)
        return itemIndex - 2600;
    return itemIndex == 2633 ? 33 : -1;
}

int32_t UtilitySetting::GetVehicleModelType(int32_t itemIndex) {
    // One entry for each number without a gap, or the later ones would shift. 2634 is at place 23
    // and gives 33, the model that GetAnimalModelType gives for 2633, which has -1 here.
    static constexpr int32_t models[] = {1, 2,  3,  4,  5,  6,  7,  8,  9,  10, 19, 20, 21, 22,  // 2611 to 2624
                                         9, 10, -1, -1, -1, -1, -1, -1, -1, 33, 34, 35, 36, 37}; // and to 2638
    return itemIndex >= 2611 && itemIndex <= 2638 ? models[itemIndex - 2611] : -1;
}

bool UtilitySetting::IsValidSoulAnimalEquip(int32_t type, int32_t itemID) {
    // The type passed in must agree with the item table, so a saddle asked about as type 40 is
    // refused. An empty socket, 0, fails at the first test.
    return itemID >= 1 && IsValidSoulAnimalEquipByType(type) && Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemID) == type;
}

int32_t UtilitySetting::GetSoulAnimalEquipImprove(int32_t itemID) {
    // Turns the -1 of the other overload into 0. A plain piece and an item that is no equipment
    // therefore look the same here; the overload with a type tells them apart.
    return std::max(GetSoulAnimalEquipImprove(Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemID), itemID), 0);
}

int32_t UtilitySetting::GetSoulAnimalEquipImprove(int32_t type, int32_t itemID) {
    // Relies on the numbers of a type running on from its base: saddle 3605 less 3601 is an
    // improvement of 4.
    return IsValidSoulAnimalEquip(type, itemID) ? itemID - BaseOfType(type) : -1;
}

int32_t UtilitySetting::GetMaxEnhancedAnimalEquipIndex(int32_t typeNum) {
    return IsValidSoulAnimalEquipByType(typeNum) ? BaseOfType(typeNum) + BestAnimalEquip : -1;
}

bool UtilitySetting::IsCanEnhancedSoulAnimalEquip(int32_t itemID) {
    // Validity has to be asked as well, because IsEnhanceableAnimalEquip sees an improvement of 0
    // in an item of another kind and says yes to it.
    return IsValidSoulAnimalEquip(itemID) && IsEnhanceableAnimalEquip(itemID);
}

bool UtilitySetting::IsEnhanceableAnimalEquip(int32_t itemIndex) {
    return GetSoulAnimalEquipImprove(itemIndex) < BestAnimalEquip;
}

int32_t UtilitySetting::GetSoulAnimalEquipEnhancedID(int32_t itemID, int32_t addedLv) {
    const int32_t type = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemID);
    if (!IsValidSoulAnimalEquip(type, itemID))
        return std::clamp(itemID + addedLv, 0, 1);
    // The base is the lower limit, so a negative addedLv cannot take a piece out of its type: 3503
    // with -5 gives 3501, not 3498.
    return std::clamp(itemID + addedLv, BaseOfType(type), BaseOfType(type) + BestAnimalEquip + 1);
}

int32_t UtilitySetting::GetSoulAnimalEquipEnhancedImprove(int32_t itemID, int32_t addedLv) {
    // Goes through the limited number instead of adding to the improvement, so 3503 with -5 gives
    // 0 rather than -3.
    return GetSoulAnimalEquipImprove(GetSoulAnimalEquipEnhancedID(itemID, addedLv));
}

bool UtilitySetting::IsAnimalEquipStone(int32_t itemIndex) {
    return itemIndex == 2060 || itemIndex == 2061 || IsDivineAnimalEquipStone(itemIndex);
}

bool UtilitySetting::IsDivineAnimalEquipStone(int32_t itemIndex) {
    return itemIndex == 2066 || itemIndex == 2067;
}

int32_t UtilitySetting::GetSoulAnimalMinimumEquipImprove(const Array<int32_t>& socket) {
    // The weakest piece decides: 3505, 3610 and 3702 are improved by 4, 9 and 1, which gives 1. An
    // empty socket counts as 0 and pulls the result down to that. The array must hold at least
    // three sockets.
    return std::min({GetSoulAnimalEquipImprove(socket[0]), GetSoulAnimalEquipImprove(socket[1]),
                     GetSoulAnimalEquipImprove(socket[2])});
}

int32_t UtilitySetting::GetSoulAnimalMinimumEquipImprove(const ITEM_FACTOR& animal) {
    return GetSoulAnimalMinimumEquipImprove(animal.mSocketInfo);
}

bool UtilitySetting::IsSoulAnimalHasEquipment(const ITEM_FACTOR& animal) {
    // Asks merely whether something is in a socket, not whether it is valid equipment, as
    // IsCanUseSaddle does.
    return animal.mSocketInfo[0] != 0 || animal.mSocketInfo[1] != 0 || animal.mSocketInfo[2] != 0;
}

bool UtilitySetting::IsCanUseSaddle(const ITEM_FACTOR& animal) {
    const int32_t item = animal.mIndex;
    // These numbers are refused even with all three pieces in place. They are the ones to which
    // GetVehicleModelType gives the models 19 to 22 and 33 to 37.
    const bool complete = (item >= 2621 && item <= 2624) || (item >= 2634 && item <= 2638);
    return !complete && IsValidSoulAnimalEquip(animal.mSocketInfo[0]) &&
           IsValidSoulAnimalEquip(animal.mSocketInfo[1]) && IsValidSoulAnimalEquip(animal.mSocketInfo[2]);
}

int32_t UtilitySetting::GetFixedAnimalStatValue(E_STAT_TYPE type, const ITEM_FACTOR& itemFactor) {
    // The record keeps in mImproveSafeDate what the other overload takes as hungry, so the order
    // of these arguments matters.
    return GetFixedAnimalStatValue(type, itemFactor.mIndex, itemFactor.mImprove, itemFactor.mExperience,
                                   itemFactor.mImproveSafeDate);
}

int32_t UtilitySetting::GetFixedAnimalStatValue(E_STAT_TYPE type, int32_t itemIndex, int32_t improve,
                                                int32_t experience, int32_t hungry) {
    switch (type) {
    case E_STAT_TYPE::E5_AttackPower:
        return int32_t(Data().GetAnimalAttackPowerUpFixedValue(itemIndex, improve, experience, hungry));
    case E_STAT_TYPE::E6_Defense:
        return int32_t(Data().GetAnimalDefensePowerUpFixedValue(itemIndex, improve, experience, hungry));
    case E_STAT_TYPE::E12_A_C_Stamina:
        return int32_t(Data().GetAnimalLifeUpFixedValue(itemIndex, improve, experience, hungry));
    case E_STAT_TYPE::E16_A_C_ElementalPower:
        return int32_t(Data().GetAnimalElementAttackPowerUpFixedValue(itemIndex, improve, experience, hungry));
    case E_STAT_TYPE::E17_A_C_ElementalDefense:
        return int32_t(Data().GetAnimalElementDefensePowerUpFixedValue(itemIndex, improve, experience, hungry));
    // E13_A_C_Mana, E14_A_C_AttackSuccess and E15_A_C_Evasion end here although Get_AnimalStatHave
    // lists them for some animals, so whoever walks through that list has to expect -1.
    default:
        return -1;
    }
}

std::span<const E_STAT_TYPE> UtilitySetting::Get_AnimalStatHave(int32_t animalIndex) {
    using enum E_STAT_TYPE;
    // The tables are static because the returned span only points into them. An unknown animal
    // gets three zeros rather than an empty span, so its size does not show that there are no
    // stats.
    static constexpr E_STAT_TYPE none[3]{E_STAT_TYPE(0), E_STAT_TYPE(0), E_STAT_TYPE(0)};
    static constexpr E_STAT_TYPE all[]{E5_AttackPower, E6_Defense, E12_A_C_Stamina, E16_A_C_ElementalPower,
                                       E17_A_C_ElementalDefense};
    static constexpr E_STAT_TYPE three[][3]{
        {E5_AttackPower, E12_A_C_Stamina, E16_A_C_ElementalPower},       // 2601
        {E5_AttackPower, E14_A_C_AttackSuccess, E16_A_C_ElementalPower}, //
        {E5_AttackPower, E12_A_C_Stamina, E13_A_C_Mana},                 //
        {E6_Defense, E12_A_C_Stamina, E17_A_C_ElementalDefense},         //
        {E6_Defense, E15_A_C_Evasion, E17_A_C_ElementalDefense},         // 2605
        {E6_Defense, E12_A_C_Stamina, E13_A_C_Mana},                     //
        {E12_A_C_Stamina, E13_A_C_Mana, E16_A_C_ElementalPower},         //
        {E12_A_C_Stamina, E13_A_C_Mana, E17_A_C_ElementalDefense},       //
        {E5_AttackPower, E12_A_C_Stamina, E16_A_C_ElementalPower},       //
        {E6_Defense, E12_A_C_Stamina, E17_A_C_ElementalDefense},         // 2610
    };
    if (animalIndex == 2633)
        return all;
    // The row follows from the number: 2606 is row 5, with defense, stamina and mana.
    return animalIndex >= 2601 && animalIndex <= 2610 ? three[animalIndex - 2601] : none;
}
