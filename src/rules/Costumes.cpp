/*
 * Reads the option groups of costumes, combines two costumes, and decides what a costume leaves
 * visible on the head. Options are packed as decimal digits into two fields of ITEM_FACTOR, and
 * Groups maps each bit to its digits. CostumeHasType tests one group, GetCostumeType gathers the
 * bits, and the combining functions build on that mask. CostumeCombineSampleResult moves digits
 * through CostumeValueSplitScope and CombineCostumeValue, which rely on texts of exactly nine
 * digits.
 */
#include "rules/Costumes.h"

#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/ITEM_FACTOR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/ITEM_EXTENSIONS.h"

#include <algorithm>
#include <bit>

using namespace engine;

namespace {

/// A group of options, and the digits that hold it in its field, counted from the first of nine.
struct OptionGroup {
    int32_t bit;
    int32_t ITEM_FACTOR::*field;
    int32_t firstDigit, digits;
};
// With 123456789 in mExperience, group 1 holds 1234 and group 2 holds 5678. With the same number
// in mImproveSafeDate, group 4 holds 123 and group 8 holds 4567. The digits left over belong to no
// group.
constexpr OptionGroup Groups[] = {
    {1, &ITEM_FACTOR::mExperience, 0, 4},
    {2, &ITEM_FACTOR::mExperience, 4, 4},
    {4, &ITEM_FACTOR::mImproveSafeDate, 0, 3},
    {8, &ITEM_FACTOR::mImproveSafeDate, 3, 4},
};
// Kept out of Groups, so combining never copies digits for it.
constexpr int32_t OwnGroup = 16; // of costumes that have no other

bool HasOwnGroup(const ITEM_FACTOR& costume) {
    return costume.mIndex >= 6217 && costume.mIndex <= 6219;
}

template <class Avatar> bool CostumeHidesHat(const Avatar& avatar, bool skipCastleCheck) {
    // Skipping leaves out both conditions, the one for shown costumes as well as the one for
    // castle costumes.
    if (!skipCastleCheck &&
        (!AVATAR_EXTENSIONS::CheckShowCostume(avatar) || AVATAR_EXTENSIONS::CheckViewCastleCostume(avatar)))
        return false;
    return UtilitySetting::Check_MustRemoveHatCostume(avatar.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_09_COSTUME].mIndex);
}

} // namespace

bool UtilitySetting::CostumeHasType(int32_t checkType, const ITEM_FACTOR& item) {
    if (!ITEM_EXTENSIONS::Check_IsCostume(item))
        return false;
    // Comes before the option lookups, so these costumes have no other group, whatever their
    // fields hold.
    if (HasOwnGroup(item))
        return checkType == OwnGroup;
    const S03_DATA_OBJECT& data = Data();
    const int32_t number = item.mIndex, plain = item.mExperience, special = item.mImproveSafeDate;
    // For life and mana only levels 1 and 2 count towards group 1; for the other options anything
    // above 0 does.
    const auto oneOrTwo = [](float level) { return level == 1 || level == 2; };
    switch (checkType) {
    case 1:
        return data.GetCostumeAttackPowerUp(number, plain) > 0 || data.GetCostumeDefensePowerUp(number, plain) > 0 ||
               oneOrTwo(data.GetCostumeLifeUp(number, plain)) || oneOrTwo(data.GetCostumeManaUp(number, plain));
    case 2:
        return data.GetCostumeAttackSuccessUp(number, plain) > 0 || data.GetCostumeAttackBlockUp(number, plain) > 0 ||
               data.GetCostumeElementAttackPowerUp(number, plain) > 0 ||
               data.GetCostumeElementDefensePowerUp(number, plain) > 0;
    case 4:
        return data.GetCostumeCritical(number, special) > 0 || data.GetCostumeAddDefensePowerUp(number, special) > 0 ||
               data.GetCostumeStunDefense(number, special) > 0;
    case 8:
        return data.GetCostumeDamageIncrease(number, special) > 0 ||
               data.GetCostumeDamageDecrease(number, special) > 0 ||
               data.GetCostumeCriticalDamageIncrease(number, special) > 0 ||
               data.GetCostumeCriticalDamageDecrease(number, special) > 0;
    }
    return false;
}

int32_t UtilitySetting::GetCostumeType(const ITEM_FACTOR& item) {
    int32_t type = CostumeHasType(OwnGroup, item) ? OwnGroup : 0;
    for (const OptionGroup& group : Groups)
        if (CostumeHasType(group.bit, item))
            type |= group.bit;
    return type;
}

bool UtilitySetting::IsCombineCostume(const ITEM_FACTOR& item) {
    // Groups 1 and 8 give 9, which has two bits set and counts as combined; 8 alone has one and
    // doesn't.
    return std::popcount(uint32_t(GetCostumeType(item))) >= 2;
}

bool UtilitySetting::IsRegisteredCostumeCombineSameTime(const ITEM_FACTOR& mainItem, const ITEM_FACTOR& materialItem) {
    // With the own group masked out, a costume that has only that one equals a costume without
    // groups.
    return (GetCostumeType(mainItem) & ~OwnGroup) == (GetCostumeType(materialItem) & ~OwnGroup);
}

int32_t UtilitySetting::CostumeCombineViewSortingOrder(const ITEM_FACTOR& item) {
    // Sorts by the highest group alone: 9, made of 8 and 1, gives 8, and no group gives 0.
    return int32_t(std::bit_floor(uint32_t(GetCostumeType(item))));
}

ITEM_FACTOR UtilitySetting::CostumeCombineSampleResult(const ITEM_FACTOR& main, const ITEM_FACTOR& sub) {
    ITEM_FACTOR result = main;
    result.mImprove = std::max(main.mImprove, sub.mImprove);
    // Works on the result so far, because two groups share each field and the second must keep
    // what the first wrote. If main holds 123400000 and sub 56780, taking over group 2 gives
    // 123456780. Groups that sub lacks stay as main had them.
    for (const OptionGroup& group : Groups)
        if (CostumeHasType(group.bit, sub))
            result.*group.field =
                CombineCostumeValue(CostumeValueSplitScope(result.*group.field),
                                    CostumeValueSplitScope(sub.*group.field), group.firstDigit, group.digits);
    return result;
}

std::string UtilitySetting::CostumeValueSplitScope(int32_t value) {
    // The added billion keeps the leading zeros and is then cut off: 56780 becomes 1000056780,
    // then "000056780". Negative values become nine zeros.
    return std::to_string(1000000000 + std::max(value, 0) % 1000000000).substr(1);
}

int32_t UtilitySetting::CombineCostumeValue(std::string mainScope, const std::string& subScope, int32_t swapStartIndex,
                                            int32_t swapLength) {
    // Takes the same positions from both texts, so the length stays the same and nine digits still
    // fit int32_t.
    mainScope.replace(size_t(swapStartIndex), size_t(swapLength), subScope, size_t(swapStartIndex), size_t(swapLength));
    return ParseInt(mainScope, 0);
}

int32_t UtilitySetting::COSTUME_COMBINE_COST() {
    const CONTENTS_DATA& combining = Data().GET_CONTENTS_DATA(2001);
    const int32_t cost = combining.GetScale(0);
    // While the content is active, its first option is a discount in percent: a cost of 1000 with
    // 25 gives 750.
    return combining.mActive ? cost - int32_t(float(combining.GetOption(0)) / 100 * float(cost)) : cost;
}

bool UtilitySetting::Check_MustRemoveHatCostume(int32_t costumeIndex) {
    constexpr int32_t model = 201;
    return ITEM_EXTENSIONS::Check_IsCostume(costumeIndex) &&
           Data().GET_3D_DATA_NUMBERE_WITH_ITEM_DATA(costumeIndex) == model;
}

bool UtilitySetting::Check_MustRemoveHatCostume(const G_AVATAR_INFO& avatar, bool skipCastleCheck) {
    return CostumeHidesHat(avatar, skipCastleCheck);
}

bool UtilitySetting::Check_MustRemoveHatCostume(const G_OBJECT_FOR_AVATAR& avatar, bool skipCastleCheck) {
    return CostumeHidesHat(avatar, skipCastleCheck);
}

// Wider than the hat check: the listed costumes count here, though their model alone may not rule
// out a hat.
bool UtilitySetting::Check_RemoveDeco1(int32_t costumeItemIndex) {
    constexpr int32_t others[] = {4101, 6191, 6202, 6203, 6204};
    return Check_MustRemoveHatCostume(costumeItemIndex) || std::ranges::count(others, costumeItemIndex) > 0;
}

UtilitySetting::HeadWear UtilitySetting::HeadWearBelow(Covering covering, int32_t costume, bool vagabond,
                                                       bool hatOverEventCostume) {
    if (covering == Covering::CastleCostume)
        return {.hat = vagabond};
    if (covering == Covering::EventCostume)
        return {.hair = !vagabond, .hat = hatOverEventCostume};
    const bool takesHat = Check_RemoveDeco1(costume);
    // Only a vagabond gets past this with such a costume. He then shows a mask but no hair, and a
    // hat too unless the costume has the model that rules hats out.
    if (takesHat && !vagabond)
        return {.hair = true};
    return {.hair = !takesHat, .hat = !Check_MustRemoveHatCostume(costume), .mask = true};
}
