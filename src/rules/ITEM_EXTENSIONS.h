#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

#include <cstdint>
#include <string>
#include <vector>

struct ITEM_SET_DATA;
struct RECIPE_INFO;
struct SStatContainer;

/// Rules of single items: of one that somebody has, or of all with the same number.
class ITEM_EXTENSIONS {
public:
    // Kinds

    static int32_t Get_TypeInfo1(const ITEM_FACTOR& item);  // grade
    static int32_t Get_TypeInfo2(const ITEM_FACTOR& item);  // E_ITEM_TYPE
    static int32_t Get_EquipType2(const ITEM_FACTOR& item); // how it is worn
    static bool Check_IsCostume(int32_t itemIndex);
    static bool Check_IsCostume(const ITEM_FACTOR& item) { return Check_IsCostume(item.mIndex); }
    static bool Check_ITEM_IS_SOUL_ANIMAL(const ITEM_FACTOR& item);
    /// What is worn in the equipment slots from 16 on, but for weapon costumes.
    static bool IsProtector(int32_t itemIndex);
    static bool IsProtector(const ITEM_FACTOR& item) { return IsProtector(item.mIndex); }
    /// A costume that changes the weapon, too.
    static bool IsWeaponModelChangeCostume(const ITEM_FACTOR& item);
    /// What the bosses of a field raid leave.
    static bool Check_FieldRaidRewardType(int32_t itemIndex) {
        return (itemIndex >= 2098 && itemIndex <= 2103) || (itemIndex >= 2189 && itemIndex <= 2194);
    }

    // Labels and pictures

    static std::string GetName(const ITEM_FACTOR& item);
    static std::string Get_NeedLevelLabel(int32_t itemIndex);
    static std::string Get_NeedLevelLabel(const ITEM_FACTOR& item) { return Get_NeedLevelLabel(item.mIndex); }
    static std::string Get_LevelString(const ITEM_FACTOR& item);
    /// "+3" for each step; empty without any.
    static std::string Get_ImproveLabel(int32_t improve);
    static std::string Get_ImproveLabel(const ITEM_FACTOR& item) { return Get_ImproveLabel(item.mImprove); }
    static std::string Get_ImproveString(const ITEM_FACTOR& item);
    static Ref<Atlas> Get_Atlas(const ITEM_FACTOR& item);
    static std::string Get_ItemSpriteName(const ITEM_FACTOR& item);
    static std::string Get_ItemGradeSpriteName(const ITEM_FACTOR& item); // the frame of its slot
    static bool Check_ActiveLockIcon(int32_t itemIndex);
    static bool Check_ActiveLockIcon(const ITEM_FACTOR& item);

    // Improving. Above some improvement it becomes super: harder, with a few safe attempts.

    static int32_t Get_Improve(const ITEM_FACTOR& item) { return item.mImprove; }
    static int32_t Get_MaxImprove(const ITEM_FACTOR& item);
    static int32_t Get_SuperImproveStartValue(const ITEM_FACTOR& item); // 9999 when it never does
    static bool Check_IsTranscendence(const ITEM_FACTOR& item) { return item.mSocketInfo[4] != 0; }
    static int32_t Get_LeftSafeImproveCount(const ITEM_FACTOR& item);
    static std::string Get_SuperImproveCount(const ITEM_FACTOR& item);
    /// Whether the event runs that makes it easier, whatever the item.
    static bool IsSuperImproveEventApply(const ITEM_FACTOR& item);

    // Sockets

    static bool HaveSocketItem(const ITEM_FACTOR& item); // or the mark of transcendence
    /// Whether a jewel in it is so high that it has a special option.
    static bool Check_JewelActiveSpecialOption(const ITEM_FACTOR& item);

    // Pets and soul animals

    static float Get_PetEXP(const ITEM_FACTOR& item); // percent of its growth, as the next
    static float Get_AnimalEXP(const ITEM_FACTOR& item);
    static float Get_AnimalHungerPercent(const ITEM_FACTOR& item); // 1 is full
    static int32_t Get_AnimalHungryParameter(const ITEM_FACTOR& item);

    // Recipes

    static bool Check_IsHundredRecipe(const RECIPE_INFO& recipe); // never fails
    /// Whether one of its materials is to be chosen from a list.
    static bool Check_UseRecipeListData(const RECIPE_INFO& recipe);
    static bool CheckHaveEquipMaterial(const RECIPE_INFO& recipe);

    // Sets

    static bool Check_isSetItem(int32_t itemIndex);
    static bool Check_isSetItem(const ITEM_FACTOR& item) { return Check_isSetItem(item.mIndex); }
    /// How many pieces the set has.
    static int32_t Get_ElementItemCount(const ITEM_SET_DATA& setData);
    /// Whether the current character wears that piece, and how many pieces of a set.
    static bool Check_SetIsEquip(const ITEM_SET_DATA& setData, int32_t checkGroup);
    static int32_t Get_FindSetItemEquipCount(int32_t mSetUsedData);
    /// The name of an item's kind; -1 stands for a piece that is still to come.
    static std::string Get_SetItemElementType(int32_t itemIndex);
    /// A row a piece: its name and its kind, in a colour of their own when `checkHave` is set and it is worn.
    static Array<std::string> Get_ElementItemInfos(const ITEM_SET_DATA& setData, bool checkHave);
    /// The bonuses to show of a set's level; null when there is nothing to show.
    static const std::vector<SStatContainer>* Get_SetItemEffectedInfoListFromEffectNumber(const ITEM_SET_DATA& setData,
                                                                                          int32_t setCount);
};
