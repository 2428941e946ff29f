/*
 * Costs and stone counts are read from small step tables in which a row holds until the next one
 * begins. Items fall into groups that are tested in a fixed order: the special cases first, then
 * the late tier, then all others. Only late tier prices come from the game's data; the other
 * prices are constants here. Raising works from a target level, which TargetLevel supplies.
 */
#include "rules/UpgradeCosts.h"

#include "core/E_ITEM_TYPE.h"
#include "core/ITEM_DEF.h"
#include "data/REINFORCE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ItemKinds.h"
#include "rules/SinItems.h"

#include <algorithm>

namespace {

using namespace UtilitySetting;

/// From a value on, up to that of the next row.
struct Step {
    int32_t from, gives;
};
// Rows must stand in ascending order of `from`, because the last one that fits wins. A value below
// the first row still gets the first row's result.
template <size_t count> int32_t Last(const Step (&steps)[count], int32_t value) {
    int32_t gives = steps[0].gives;
    for (const Step& step : steps)
        if (value >= step.from)
            gives = step.gives;
    return gives;
}

// An improvement of 42 falls into the row from 41 and costs 75000; from 49 on the price stays at
// 400000.
constexpr Step EnhanceCosts[] = {{0, 5000},    {11, 10000},  {21, 30000},  {31, 50000}, {41, 75000},
                                 {43, 100000}, {45, 200000}, {47, 300000}, {49, 400000}};
constexpr Step SmeltCosts[] = {{0, 50000}, {6, 100000}, {12, 300000}, {18, 500000}, {24, 50000}};
constexpr Step RaisingStones[] = {{0, 1}, {122, 2}, {134, 3}, {145, 4}};

/// Stones of the kinds 0 to 3 that a step takes, from an improvement on.
struct Stones {
    int32_t from;
    int32_t ofKind[4];
};
// At 39 the row from 38 holds, so a step takes 10 stones of kind 0 or 5 of kind 1. From 50 on, -1
// shuts out both kinds.
constexpr Stones Usual[] = {{0, {1, 1, 1, 1}}, {38, {10, 5, 1, 1}}, {40, {7, 3, 1, 1}}, {50, {-1, -1, 1, 1}}};
constexpr Stones Late[] = {{0, {10, 5, -1, -1}}, {10, {-1, -1, 1, -1}}, {33, {1, 1, 1, 1}}};

int32_t KindOf(int32_t stone) {
    for (int32_t kind = 0; kind < 4; ++kind)
        if (Check_EnhanceStoneType(stone, kind))
            return kind;
    return -1;
}

template <size_t count> int32_t Amount(const Stones (&steps)[count], int32_t improve, int32_t kind, int32_t otherKind) {
    const Stones* found = &steps[0];
    for (const Stones& step : steps)
        if (improve >= step.from)
            found = &step;
    // Kind -1 must be caught here, as it would index before the array.
    return kind == -1 ? otherKind : found->ofKind[kind];
}

bool IsLateTier(const ITEM_FACTOR& item) {
    return Check_4SinItem(item) || Check_7SinItem(item) || IsKind(item.mIndex, E_ITEM_TYPE::E_52_EARRING);
}

int32_t LateCost(const ITEM_FACTOR& item) {
    constexpr int32_t lastLevel = 40, unknown = 800000, unset = 500000;
    // The row wanted is that of the next improvement. An item at 40 already reads row 40 again, as
    // there is no later one.
    const REINFORCE_INFO& step = Data().GET_ITEM_REINFORCE_INFO(item.mIndex, std::min(item.mImprove + 1, lastLevel));
    // An index of 0 marks a row that was not found; a row that exists but names no price gets the
    // other default.
    if (step.mIndex == 0)
        return unknown;
    return step.mSilverCost == 0 ? unset : step.mSilverCost;
}

} // namespace

bool UtilitySetting::IsEnchantable(int32_t itemIndex) {
    return Data().GET_CHECK_IMPROVE_WITH_ITEM_DATA(itemIndex) == ITEM_DEF::USE_ENCHANT_TABLE;
}

int32_t UtilitySetting::get_RequireStoneAmount(const ITEM_FACTOR& item, int32_t stoneIndex) {
    constexpr int32_t lastLateStep = 33, superStart = 50;
    const int32_t kind = KindOf(stoneIndex);
    // These take one stone whatever its kind, so this stands before the tables.
    if (IsKind(item.mIndex, E_ITEM_TYPE::E_61_WEAPON_COSTUME) || Check_3SinItem(item))
        return 1;
    // A stone of no known kind does not serve before 33 and counts as one from there on. For usual
    // items it is the reverse, with the turn at 50.
    if (IsLateTier(item))
        return Amount(Late, item.mImprove, kind, item.mImprove < lastLateStep ? -1 : 1);
    return Amount(Usual, item.mImprove, kind, item.mImprove < superStart ? 1 : -1);
}

int32_t UtilitySetting::get_EnhanceCost(const ITEM_FACTOR& item) {
    constexpr int32_t thirdStep = 500000;
    if (IsEnchantable(item.mIndex))
        return 0;
    if (Check_3SinItem(item))
        return thirdStep;
    return IsLateTier(item) ? LateCost(item) : Last(EnhanceCosts, item.mImprove);
}

int32_t UtilitySetting::TargetLevel(int32_t itemIndex) {
    // Zero and negative numbers both mean that there is no next item.
    const int32_t next = Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(itemIndex);
    return next > 0 ? Data().GET_UPGRADE_LEVEL_WITH_ITEM_DATA(next) : 0;
}

int32_t UtilitySetting::StonesToRaise(int32_t targetLevel) {
    return Last(RaisingStones, targetLevel);
}

int32_t UtilitySetting::CostToRaise(int32_t targetLevel) {
    constexpr int32_t last = 1000000;
    constexpr struct {
        int32_t level, cost;
    } costs[] = {{113, 200000}, {116, 200000}, {119, 200000}, {122, 300000}, {125, 300000}, {128, 300000},
                 {131, 300000}, {134, 400000}, {137, 400000}, {140, 400000}, {143, 400000}};
    if (targetLevel >= 145)
        return last;
    // Levels must match exactly, unlike in the step tables: 116 costs 200000, but 117 is not
    // listed and gives 0.
    for (const auto& [level, cost] : costs)
        if (level == targetLevel)
            return cost;
    return 0;
}

int32_t UtilitySetting::CostToSmelt(int32_t melt) {
    return Last(SmeltCosts, melt);
}
