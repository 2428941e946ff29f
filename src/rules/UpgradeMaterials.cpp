#include "rules/UpgradeMaterials.h"

#include "core/E_ITEM_TYPE.h"
#include "data/CONTENTS_DATA.h"
#include "data/RECIPE_INFO.h"
#include "data/RECIPE_LIST_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/Times.h"

#include <algorithm>

bool UtilitySetting::IsSelectAvailableEqualItem(const ITEM_FACTOR& item) {
    const E_ITEM_TYPE type{ITEM_EXTENSIONS::Get_TypeInfo2(item)};
    if (type == E_ITEM_TYPE::E_COSTUME || GetItemGrade(item.mIndex) == 4)
        return false;
    const bool animal = type == E_ITEM_TYPE::E_SOUL_ANIMAL;
    if (animal && item.mImprove > 1)
        return false;
    const int32_t gained = animal || type == E_ITEM_TYPE::E_MYSTIC ? item.mExperience : item.mImprove;
    return gained < 1 && item.mMelt < 1 && item.mDuplication < 2;
}

bool UtilitySetting::Get_DownGradePosibleIndex(int32_t itemTableID) {
    const int32_t lower = Data().GET_DOWNGRADE_NEXT_INDEX_WITH_ITEM_DATA(itemTableID);
    return lower != 0 && lower != -1;
}

bool UtilitySetting::Check_HaveDownGradeItem() {
    return Check_HaveItem(1115) || Check_HaveItem(1147);
}

bool UtilitySetting::Check_HaveImproveResetItem() {
    return Check_HaveItem(1122) || Check_HaveItem(1127);
}

int32_t UtilitySetting::Get_ImproveResetTime(const ITEM_FACTOR& item) {
    return Get_RemainTime(item.mImproveSafeDate);
}

int32_t UtilitySetting::Get_RemainTime(int32_t totalLeftTime) {
    return engine::ToInt(SetRemainTime(totalLeftTime).TotalSeconds());
}

bool UtilitySetting::Check_Is3Recipe(int32_t itemIndex) {
    return GetRecipeResourceCount(itemIndex) == 3;
}

int32_t UtilitySetting::GetRecipeResourceCount(int32_t itemIndex) {
    const RECIPE_INFO& recipe = Data().GET_RECIPE_INFO(itemIndex);
    return recipe.mRecipeRes.Length() - int32_t(std::ranges::count(recipe.mRecipeRes, 0));
}

std::vector<RECIPE_LIST_DATA> UtilitySetting::GET_RECIPE_LIST_DATA(int32_t recipeIndex) {
    std::vector<RECIPE_LIST_DATA> list;
    for (const auto& [number, material] : Data().mRECIPE_LIST_INFO)
        if (material.mReceiptIndex == recipeIndex)
            list.push_back(material);
    return list;
}

bool UtilitySetting::RisesWithScales(int32_t jewel) {
    constexpr int32_t open = 420;
    return Data().GET_CONTENTS_ACTIVE_DATA(open) &&
           std::ranges::count(Data().GET_CONTENTS_DATA(open).mScales, jewel) > 0;
}

bool UtilitySetting::LacksScales(int32_t jewel) {
    constexpr int32_t scales[] = {1515, 1516};
    return Get_InventoryInfoSlotIndex(scales) == -1 || Get_inventoryItemTotalAmount(jewel) < 2;
}

bool UtilitySetting::LacksJewelDust() {
    constexpr int32_t dusts[] = {1052, 1053};
    return Get_InventoryInfoSlotIndex(dusts) == -1;
}
