/*
 * Answers questions about single items and item sets: kind, labels, limits of improvement,
 * sockets, growth and worn pieces. Most functions take the number in mIndex, ask the shared item
 * data about it and combine that with the item's own fields. The fifth entry of mSocketInfo is a
 * mark and not a jewel, and it changes limits, safe attempts and the slot frame. For sets,
 * Check_SetIsEquip decides on one piece, and both the count of worn pieces and the coloured rows
 * build on it.
 */
#include "rules/ITEM_EXTENSIONS.h"

#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SELECT_ITEM_DATA.h"
#include "core/VDStringTable.h"
#include "data/ITEM_SET_DATA.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/draw/Atlas.h"
#include "rules/EquipmentSlots.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/RidingAnimals.h"
#include "rules/SinItems.h"

#include <algorithm>

using namespace engine;

namespace {

constexpr int32_t SafeAttempts = 9;

/// Sin items of the higher grades gain from this mark only, not from any other.
bool HasFirstMark(const ITEM_FACTOR& item) {
    // Stricter than Check_IsTranscendence, which accepts any mark but 0: a mark of 2 gives the
    // full safe attempts but not the higher limit.
    return item.mSocketInfo[4] == 1;
}

} // namespace

ITEM_FACTOR SELECT_ITEM_DATA::GET_ITEM_FACTOR() const {
    return UtilitySetting::GET_SELECT_ITEM_FACTOR(*this);
}

int32_t ITEM_EXTENSIONS::Get_TypeInfo1(const ITEM_FACTOR& item) {
    return Data().GET_TYPE_INFO_1_WITH_ITEM_DATA(item.mIndex);
}

int32_t ITEM_EXTENSIONS::Get_TypeInfo2(const ITEM_FACTOR& item) {
    return Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mIndex);
}

int32_t ITEM_EXTENSIONS::Get_EquipType2(const ITEM_FACTOR& item) {
    return Data().GET_EQUIP_INFO_2_WITH_ITEM_DATA(item.mIndex);
}

bool ITEM_EXTENSIONS::Check_IsCostume(int32_t itemIndex) {
    return UtilitySetting::IsKind(itemIndex, E_ITEM_TYPE::E_COSTUME);
}

bool ITEM_EXTENSIONS::Check_ITEM_IS_SOUL_ANIMAL(const ITEM_FACTOR& item) {
    return UtilitySetting::IsKind(item.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL);
}

bool ITEM_EXTENSIONS::IsProtector(int32_t itemIndex) {
    return UtilitySetting::IsKind(itemIndex, E_ITEM_TYPE::E_52_EARRING) ||
           UtilitySetting::IsAllProtectorEquipment(itemIndex);
}

bool ITEM_EXTENSIONS::IsWeaponModelChangeCostume(const ITEM_FACTOR& item) {
    return Check_IsCostume(item) && Data().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(item.mIndex) == 201;
}

std::string ITEM_EXTENSIONS::GetName(const ITEM_FACTOR& item) {
    return Data().GET_NAME_WITH_ITEM_DATA(item);
}

std::string ITEM_EXTENSIONS::Get_NeedLevelLabel(int32_t itemIndex) {
    return itemIndex < 0 ? "" : UtilitySetting::GET_ITEM_REQUIRE_LEVEL(itemIndex);
}

std::string ITEM_EXTENSIONS::Get_LevelString(const ITEM_FACTOR& item) {
    return UtilitySetting::GET_ITEM_REQUIRE_LEVEL(item.mIndex);
}

std::string ITEM_EXTENSIONS::Get_ImproveLabel(int32_t improve) {
    // Widened before the multiplication, so a large value can't overflow int32_t. With a
    // multiplier of 3, an improvement of 5 reads +15.
    return improve == 0 ? "" : Format("+{0}", int64_t(improve) * UtilitySetting::EHANCE_MULTIPLE_VALUE);
}

std::string ITEM_EXTENSIONS::Get_ImproveString(const ITEM_FACTOR& item) {
    // A negative improvement becomes 0 here and so gives an empty label.
    return Get_ImproveLabel(std::max(item.mImprove, 0));
}

Ref<Atlas> ITEM_EXTENSIONS::Get_Atlas(const ITEM_FACTOR& item) {
    return Data().GetItemAtlas(item.mIndex);
}

std::string ITEM_EXTENSIONS::Get_ItemSpriteName(const ITEM_FACTOR& item) {
    return UtilitySetting::GET_ITEM_2DSPR_NAME(Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(item));
}

std::string ITEM_EXTENSIONS::Get_ItemGradeSpriteName(const ITEM_FACTOR& item) {
    const int32_t grade = Get_TypeInfo1(item);
    // Below grade 4 the frame depends on the item alone, and the mark is ignored.
    if (grade < 4)
        return UtilitySetting::GetItemGradeBGName(item.mIndex);
    const bool transcended = HasFirstMark(item) && item.mIndex != S15_GAME_DEF::PetJewel &&
                             !UtilitySetting::IsKind(item.mIndex, E_ITEM_TYPE::E_MYSTIC);
    return transcended ? "UI_SLOT_ITEM05" : "UI_SLOT_ITEM04";
}

bool ITEM_EXTENSIONS::Check_ActiveLockIcon(int32_t itemIndex) {
    return itemIndex >= 1 && Data().GET_ITEM_CHECK_LOCK(itemIndex) != 0;
}

bool ITEM_EXTENSIONS::Check_ActiveLockIcon(const ITEM_FACTOR& item) {
    return item.mIndex >= 1 && Data().GET_ITEM_CHECK_LOCK(item) != 0;
}

int32_t ITEM_EXTENSIONS::Get_MaxImprove(const ITEM_FACTOR& item) {
    const int32_t step = Data().GET_STEP_WITH_ITEM_DATA(item.mIndex);
    // The order matters: a costume keeps its own limit whatever its step, and an earring gets its
    // limit before the range of steps is looked at. Only steps SIN_3 to SIN_6 depend on the mark.
    if (Check_IsCostume(item))
        return UtilitySetting::MAX_LIMIT_40_IMPROVE_COSTUME;
    if (step == UtilitySetting::SIN_7 || UtilitySetting::IsKind(item.mIndex, E_ITEM_TYPE::E_52_EARRING))
        return UtilitySetting::MAX_LIMIT_IMPROVE_3SIN_T1_SET;
    if (step >= UtilitySetting::SIN_3 && step <= UtilitySetting::SIN_6)
        return HasFirstMark(item) ? UtilitySetting::MAX_LIMIT_IMPROVE_3SIN_T1_SET
                                  : UtilitySetting::MAX_LIMIT_IMPROVE_3SIN_SET;
    return UtilitySetting::MAX_LIMIT_IMPROVE;
}

int32_t ITEM_EXTENSIONS::Get_SuperImproveStartValue(const ITEM_FACTOR& item) {
    // These items are settled first with a start value meant to be out of reach, so the sin checks
    // below can't give them a lower one.
    if (UtilitySetting::Check_7SinItem(item) || UtilitySetting::IsKind(item.mIndex, E_ITEM_TYPE::E_52_EARRING))
        return 9999;
    return UtilitySetting::Check_3SinItem(item) || UtilitySetting::Check_4SinItem(item)
               ? UtilitySetting::SUPER_IMPROVE_VALUE_3_SET
               : UtilitySetting::SUPER_IMPROVE_VALUE;
}

int32_t ITEM_EXTENSIONS::Get_LeftSafeImproveCount(const ITEM_FACTOR& item) {
    // A marked item keeps all 9 attempts however many were used; without the mark, 4 used leave 5.
    return Check_IsTranscendence(item) ? SafeAttempts : SafeAttempts - item.mImproveSafeNum;
}

std::string ITEM_EXTENSIONS::Get_SuperImproveCount(const ITEM_FACTOR& item) {
    return Check_IsTranscendence(item) ? VDStringTable::Get(12345)
                                       : VDStringTable::Get(10423, Get_LeftSafeImproveCount(item));
}

bool ITEM_EXTENSIONS::IsSuperImproveEventApply(const ITEM_FACTOR&) {
    return Global().mSuperImproveEventTime > 0;
}

bool ITEM_EXTENSIONS::HaveSocketItem(const ITEM_FACTOR& item) {
    return std::ranges::any_of(item.mSocketInfo, [](int32_t socket) { return socket != 0; });
}

bool ITEM_EXTENSIONS::Check_JewelActiveSpecialOption(const ITEM_FACTOR& item) {
    // Stops before the fifth entry, which holds the mark. The last digit of the jewel's number
    // decides: 1238 ends in 8 and counts, 1236 and 1240 do not, nor does an empty socket with 0.
    for (int i = 0; i < 4; ++i)
        if (item.mSocketInfo[i] % 10 >= 7)
            return true;
    return false;
}

float ITEM_EXTENSIONS::Get_PetEXP(const ITEM_FACTOR& item) {
    return Data().GetPetGrowth(item.mIndex, item.mExperience);
}

float ITEM_EXTENSIONS::Get_AnimalEXP(const ITEM_FACTOR& item) {
    return Data().GetAnimalTotalGrowth(item.mIndex, item.mExperience, item.mImprove);
}

float ITEM_EXTENSIONS::Get_AnimalHungerPercent(const ITEM_FACTOR& item) {
    return float(Get_AnimalHungryParameter(item)) / UtilitySetting::SOUL_ANIMAL_MAX_HUNGRY;
}

int32_t ITEM_EXTENSIONS::Get_AnimalHungryParameter(const ITEM_FACTOR& item) {
    // For soul animals mImproveSafeDate holds the hunger value, so other items must give 0 rather
    // than their own use of that field.
    return Check_ITEM_IS_SOUL_ANIMAL(item) ? item.mImproveSafeDate : 0;
}

bool ITEM_EXTENSIONS::Check_IsHundredRecipe(const RECIPE_INFO& recipe) {
    return recipe.mRate == 1000000;
}

bool ITEM_EXTENSIONS::Check_UseRecipeListData(const RECIPE_INFO& recipe) {
    // An entry of -1 stands where an item number would be and marks the material to choose.
    return std::ranges::count(recipe.mRecipeRes, -1) > 0;
}

bool ITEM_EXTENSIONS::CheckHaveEquipMaterial(const RECIPE_INFO& recipe) {
    return std::ranges::any_of(recipe.mRecipeRes, UtilitySetting::Check_IsEquipmentItem);
}

bool ITEM_EXTENSIONS::Check_isSetItem(int32_t itemIndex) {
    return Data().GET_M_SET_USED_WITH_ITEM_DATA(itemIndex) != 0;
}

int32_t ITEM_EXTENSIONS::Get_ElementItemCount(const ITEM_SET_DATA& setData) {
    // A piece whose first entry is 0 is an unused place in the list.
    return int32_t(std::ranges::count_if(setData.mSetGroupArrayList, [](const auto& piece) { return piece[0] != 0; }));
}

bool ITEM_EXTENSIONS::Check_SetIsEquip(const ITEM_SET_DATA& setData, int32_t checkGroup) {
    const auto& piece = setData.mSetGroupArrayList[checkGroup];
    // The first item of the piece stands for all its alternatives when the slot is looked up.
    const int32_t slot = UtilitySetting::GetItemEquipmentSlotIndex(piece[0]);
    const int32_t worn = UtilitySetting::GET_SELECT_ITEM_FACTOR(slot, true).mIndex;
    const bool counts = Data().GET_M_SET_USED_WITH_ITEM_DATA(worn) == setData.mIndex; // a list may be too short for all
    // An empty slot has to be ruled out, since its 0 would match any 0 entry in the piece's list.
    // Otherwise the worn item counts if its own data names this set or if the piece lists it.
    return worn != 0 && (counts || std::ranges::count(piece, worn) > 0);
}

int32_t ITEM_EXTENSIONS::Get_FindSetItemEquipCount(int32_t mSetUsedData) {
    const ITEM_SET_DATA& set = Data().mITEM_SET_INFO.Get(mSetUsedData);
    int32_t worn = 0;
    // Unused places are skipped before the slot lookup; each worn piece adds 1.
    for (int i = 0; i < set.mSetGroupArrayList.Length(); ++i)
        worn += set.mSetGroupArrayList[i][0] != 0 && Check_SetIsEquip(set, i);
    return worn;
}

std::string ITEM_EXTENSIONS::Get_SetItemElementType(int32_t itemIndex) {
    return itemIndex == -1 ? "[" + VDStringTable::Get(12265) + "]" : UtilitySetting::GetItemTypeLocalMessage(itemIndex);
}

Array<std::string> ITEM_EXTENSIONS::Get_ElementItemInfos(const ITEM_SET_DATA& setData, bool checkHave) {
    // The rows are read from index 0 up to the count, so the used pieces must stand at the front
    // of the list: two pieces followed by unused places give two rows.
    Array<std::string> rows(Get_ElementItemCount(setData), 2);
    for (int i = 0; i < rows.Length(0); ++i) {
        const int32_t item = setData.mSetGroupArrayList[i][0];
        const char* colour = checkHave && Check_SetIsEquip(setData, i) ? "[04FF00]" : "[FFFFFF]";
        rows(i, 0) = colour + Data().GET_NAME_WITH_ITEM_DATA(item) + "[-]";
        rows(i, 1) = colour + Get_SetItemElementType(item) + "[-]";
    }
    return rows;
}

const std::vector<SStatContainer>*
ITEM_EXTENSIONS::Get_SetItemEffectedInfoListFromEffectNumber(const ITEM_SET_DATA& setData, int32_t setCount) {
    if (!setData.Check_SetEffectIsExist(setCount))
        return nullptr;
    // The bonuses of a level are worked out on the first request and kept in the set, so later
    // changes to what Bonuses would return don't show. try_emplace adds an entry only when the
    // level has none, which `fresh` reports.
    const auto [level, fresh] = setData.setEffectUIInfo.try_emplace(setCount);
    if (fresh)
        level->second = setData.Bonuses(setCount);
    // Points into the set's own cache: the caller doesn't own it and must not use it after the set
    // is gone.
    return &level->second;
}
