/*
 * Most questions here are whether an item may be enhanced, raised, transcended or moved up a tier,
 * answered from its number, its improvement and the item data. The tier checks build on each
 * other: CanGoUpATier joins the sin, cap and pet jewel checks, and Get_RequireDragonBall uses the
 * latter two. Two contents records, 316 and 318, act as switches and also hold the permitted
 * steps. Cap bonuses come from one table that is searched either by stat or by socket value.
 */
#include "rules/UpgradeEligibility.h"

#include "core/Debug.h"
#include "core/E_STAT_TYPE.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_ENHANCED_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_AVATAR_INFO.h"
#include "records/ITEM_FACTOR.h"
#include "rules/Costumes.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/LevelTexts.h"
#include "rules/SinItems.h"
#include "rules/Wearing.h"

#include <algorithm>

using engine::Between;

namespace {

constexpr int32_t SinLevel = 137; // from which sin items can be upgraded

// Each change number stands in the table once, so a socket's value alone is enough to find both
// stat and bonus.
struct CapChange {
    E_STAT_TYPE stat;
    int32_t change; // as a socket names it
    int32_t bonus;
};
/// Of two changes for the same stat, the first holds.
constexpr CapChange CapChanges[] = {
    {E_STAT_TYPE::E8_Evasion, 13, 500},       {E_STAT_TYPE::E8_Evasion, 14, 300},
    {E_STAT_TYPE::E9_ElementalPower, 1, 500}, {E_STAT_TYPE::E10_ElementalDefense, 2, 300},
    {E_STAT_TYPE::E11_Critical, 10, 2},       {E_STAT_TYPE::E21_C_Stamina, 3, 400},
    {E_STAT_TYPE::E21_C_Stamina, 4, 700},     {E_STAT_TYPE::E21_C_Stamina, 5, 1000},
    {E_STAT_TYPE::E22_C_Mana, 6, 300},        {E_STAT_TYPE::E22_C_Mana, 7, 600},
    {E_STAT_TYPE::E22_C_Mana, 8, 900},        {E_STAT_TYPE::E23_C_MoveSpeed, 9, 10},
    {E_STAT_TYPE::E23_C_MoveSpeed, 11, 6},    {E_STAT_TYPE::E23_C_MoveSpeed, 12, 3},
};

/// A costume with options for damage.
bool HasDamageOptions(const ITEM_FACTOR& item) {
    return UtilitySetting::CostumeHasType(8, item);
}

bool IsCloak(const ITEM_FACTOR& item) {
    return UtilitySetting::HowWorn(item.mIndex) == WornAs::Cloak;
}

} // namespace

bool UtilitySetting::CheckLockByItemFactor(int32_t mIndex, const ITEM_FACTOR& itemFactor) {
    const S03_DATA_OBJECT& data = Data();
    // The lock needs all three: an item from this range, a server that is not a normal one, and
    // fewer than 4 options on the costume.
    return Between(mIndex, 6190, 6192) && data.ServerType() != E_SERVER_TYPE::NORMAL_SERVER &&
           data.GET_MAX_COSTUME_OptionCount(itemFactor) < 4;
}

bool UtilitySetting::CanImprove(const ITEM_FACTOR& item) {
    constexpr int32_t fixedCostume = 8;
    // This refusal must come first, since the test below would let a combined costume through
    // whatever its type.
    if (ITEM_EXTENSIONS::Check_IsCostume(item) && GetCostumeType(item) == fixedCostume)
        return false;
    const int32_t table = Data().GET_CHECK_IMPROVE_WITH_ITEM_DATA(item.mIndex);
    return IsCombineCostume(item) || table == 0 || table == 2 || table == 4;
}

bool UtilitySetting::CanBeEnhanced(const ITEM_FACTOR& item) {
    // Any one of these is enough. An item past the start of super improvement therefore needs safe
    // tries left or a running event, unless it is transcended.
    return ITEM_EXTENSIONS::Check_IsTranscendence(item) ||
           item.mImprove < ITEM_EXTENSIONS::Get_SuperImproveStartValue(item) ||
           ITEM_EXTENSIONS::Get_LeftSafeImproveCount(item) > 0 || ITEM_EXTENSIONS::IsSuperImproveEventApply(item);
}

bool UtilitySetting::Check_CanCapUpgradeItem(const ITEM_FACTOR& iteminfo) {
    return Between(iteminfo.mIndex, 4017, 4026) || Between(iteminfo.mIndex, 4031, 4032);
}

int32_t UtilitySetting::GetCapAbility(const ITEM_FACTOR& item, E_STAT_TYPE stat) {
    if (!item.mSocketInfo)
        return 0;
    // The table's order decides, not that of the sockets, and bonuses are not added up. With 5 and
    // 4 in the sockets, stamina gets 700, because the row for 4 stands before that for 5.
    for (const CapChange& cap : CapChanges)
        if (cap.stat == stat && (item.mSocketInfo[0] == cap.change || item.mSocketInfo[1] == cap.change))
            return cap.bonus;
    return 0;
}

int32_t UtilitySetting::GetCapSocketStat(const ITEM_FACTOR& item, int32_t index) {
    // A socket value of 0 is an empty socket, which is normal and must not reach the log below.
    if (!item.mSocketInfo || item.mSocketInfo[index] == 0)
        return 0;
    const CapChange* found = std::ranges::find(CapChanges, item.mSocketInfo[index], &CapChange::change);
    if (found != std::end(CapChanges))
        return found->bonus;
    Debug::LogFormat("Cap first socketInfo[index] error :{0}", item.mSocketInfo[index]);
    return 0;
}

E_STAT_TYPE UtilitySetting::GetCapSocketKind(const ITEM_FACTOR& item, int32_t index) {
    // The item must have socket info here, as it is read without a test. An empty socket matches
    // no row and gives E_None.
    const CapChange* found = std::ranges::find(CapChanges, item.mSocketInfo[index], &CapChange::change);
    return found == std::end(CapChanges) ? E_STAT_TYPE::E_None : found->stat;
}

bool UtilitySetting::Check_CanPetJewelUpgradeItem(const ITEM_FACTOR& itemInfo) {
    // 2078 can be upgraded but is not among the jewels that can be equipped.
    return itemInfo.mIndex == 2078 || Check_CanPetJewelEquipableItem(itemInfo.mIndex);
}

bool UtilitySetting::Check_CanPetJewelEquipableItem(int32_t itemIndex) {
    return itemIndex == 2080 || Between(itemIndex, 2082, 2088) || itemIndex == S15_GAME_DEF::PetJewel;
}

int32_t UtilitySetting::Get_RequireDragonBall(const ITEM_FACTOR& itemFactor) {
    if (Check_CanCapUpgradeItem(itemFactor) || Check_CanPetJewelUpgradeItem(itemFactor) || HasDamageOptions(itemFactor))
        return 1;
    const int32_t step = Data().GET_STEP_WITH_ITEM_DATA(itemFactor.mIndex);
    // Steps from SIN_3 to SIN_7 take one ball, so what follows deals only with the steps outside
    // that range.
    if (Between(step, SIN_3, SIN_7))
        return 1;
    // A cloak takes one ball, except at SIN_2, where it takes two like other equipment.
    return step != SIN_2 && IsCloak(itemFactor) ? 1 : 2;
}

bool UtilitySetting::Check_CanSinUpgradeItem(const ITEM_FACTOR& iteminfo) {
    const S03_DATA_OBJECT& data = Data();
    const CONTENTS_DATA& upgrades = data.GET_CONTENTS_DATA(316);
    if (!upgrades.mActive)
        return false;
    if (Check_IsEquipmentItem(iteminfo.mIndex)) {
        if (GetItemGrade(iteminfo.mIndex) != 4)
            return false;
        const int32_t step = data.GET_STEP_WITH_ITEM_DATA(iteminfo.mIndex);
        const bool cloak = IsCloak(iteminfo);
        // In these steps the answer is final: cloaks are refused, and other items pass only if the
        // contents record lists their step.
        if (Between(step, SIN_3, SIN_7))
            return !cloak && std::ranges::count(upgrades.mOptions, step) > 0;
        if (cloak || step == SIN_2) {
            if (data.GET_LEVEL_WITH_ITEM_DATA(iteminfo.mIndex) < SinLevel)
                return false;
            // An item with an active lock icon must reach 50, so 45 is not enough for it, while a
            // cloak needs 40 either way. Falling short is not yet a refusal: the test for damage
            // options at the end still follows.
            if (iteminfo.mImprove >= (!cloak && ITEM_EXTENSIONS::Check_ActiveLockIcon(iteminfo) ? 50 : 40))
                return true;
        }
    }
    return HasDamageOptions(iteminfo);
}

bool UtilitySetting::CanGoUpATier(const ITEM_FACTOR& item) {
    constexpr int32_t highest = -1;
    // Only -1 means the top of the line here. The condition binds the sin check alone; caps and
    // pet jewels pass without a next item.
    const bool goesHigher = Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item.mIndex) != highest;
    return (goesHigher && Check_CanSinUpgradeItem(item)) || Check_CanCapUpgradeItem(item) ||
           Check_CanPetJewelUpgradeItem(item);
}

bool UtilitySetting::Check_CanTranscendenceItem(const ITEM_FACTOR& iteminfo, int32_t stoneIndex) {
    const S03_DATA_OBJECT& data = Data();
    const CONTENTS_DATA& steps = data.GET_CONTENTS_DATA(318);
    if (!steps.mActive || ITEM_EXTENSIONS::Check_IsTranscendence(iteminfo))
        return false;
    if (!Check_IsEquipmentItem(iteminfo.mIndex) || GetItemGrade(iteminfo.mIndex) != 4)
        return false;

    const int32_t step = data.GET_STEP_WITH_ITEM_DATA(iteminfo.mIndex);
    // Stones 2109 and 2110 work only from SIN_3 on; other stones have no such lower bound beyond
    // 0.
    const int32_t lowest = stoneIndex == 2109 || stoneIndex == 2110 ? SIN_3 : 0;
    const auto listed = std::ranges::find(steps.mScales, step);
    // Scales and options run in parallel: a step found third in mScales has position 2, and option
    // 2 is the improvement it needs. The search result must be checked before that position is
    // used.
    return step >= lowest && listed != steps.mScales.end() &&
           iteminfo.mImprove >= steps.GetOption(int32_t(listed - steps.mScales.begin()));
}

bool UtilitySetting::GrowsByTranscending(const ITEM_FACTOR& item) {
    return item.mImprove < MAX_LIMIT_IMPROVE_3SIN_T1_SET;
}

bool UtilitySetting::EnableEnhance(int32_t itemIndex) {
    return std::ranges::any_of(Data().mITEM_ENHANCED_INFO,
                               [&](const auto& row) { return row.second.mEnchantItemIndex == itemIndex; });
}

int32_t UtilitySetting::GetItemEnhancedType(int32_t itemIndex) {
    // The first recipe that matches decides, and 3 is the answer when there is none.
    for (const auto& [number, recipe] : Data().mITEM_ENHANCED_INFO)
        if (recipe.mEnchantItemIndex == itemIndex)
            return recipe.mEnhanceType;
    return 3;
}

const ITEM_ENHANCED_INFO& UtilitySetting::GetItemEnhancedData(int32_t itemIndex) {
    // Without a match the table's placeholder row is returned, so callers get a valid reference.
    const ITEM_ENHANCED_INFO* last = &Table<ITEM_ENHANCED_INFO>::Missing();
    // The recipe is bound by reference because its address outlives the loop. The search runs to
    // the end, so with several matches the last one is returned.
    for (const auto& [number, recipe] : Data().mITEM_ENHANCED_INFO)
        if (recipe.mEnchantItemIndex == itemIndex)
            last = &recipe;
    return *last;
}

std::string UtilitySetting::WhyNotToRaise(int32_t item) {
    const ItemLookup& items = ItemTable();
    const int32_t next = items.GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item);
    // No next item comes in two forms, 0 and negative, and each has its own text.
    if (next < 1)
        return VDStringTable::Get(next == 0 ? 10449 : 10448);
    // The higher of both levels counts. With an item for 110 and a next one for 113, a character
    // of 112 is told that he needs 113.
    const int32_t level =
        std::max(items.GET_UPGRADE_LEVEL_WITH_ITEM_DATA(item), items.GET_UPGRADE_LEVEL_WITH_ITEM_DATA(next));
    // An empty text means that nothing stands in the way.
    return GET_CURRENT_AVATAR().mLevel < level ? VDStringTable::Get(10450, GetLevelText(level)) : "";
}

bool UtilitySetting::IsComposed(int32_t itemIndex) {
    return IsAllProtectorEquipment(itemIndex) || EnableCompose(itemIndex);
}
