/*
 * Judges what an item is worth to its owner and puts that into words. JewelsIn and HasGrown feed
 * IsWorkedOn; grade and the gold to replace it feed IsPrecious; WouldBeMissed joins both for
 * equipment and companions. The two name functions build on each other, NameWithPrice adding
 * amount and price to what NameWithAllInIt returns.
 */
#include "rules/ItemWorth.h"

#include "core/VDStringTable.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/ItemSubClasses.h"
#include "rules/RidingAnimals.h"
#include "rules/ShopProducts.h"
#include "rules/Wearing.h"

#include <algorithm>
#include <ranges>

namespace {

// Shared by IsPrecious and NameWithPrice, so that a thing precious for its price also shows that
// price. Exactly 100 counts as much.
constexpr int32_t MuchGold = 100;

/// Caps and some costumes keep their abilities where others have jewels.
int64_t JewelsIn(const ITEM_FACTOR& item) {
    constexpr int32_t sockets = 4; // the last one holds a mark
    // Without this, numbers that stand for abilities would be counted as jewels.
    if (UtilitySetting::Check_StatHaveCap(item) || UtilitySetting::CheckSoketOtherUse(item))
        return 0;
    return std::ranges::count_if(std::views::take(item.mSocketInfo, sockets), [](int32_t jewel) { return jewel != 0; });
}

/// A soul animal begins with the first of its stages.
bool HasGrown(const ITEM_FACTOR& companion) {
    // For a soul animal both experience and a stage above 1 are needed, since stage 1 is where it
    // starts.
    return companion.mExperience > 0 &&
           (!ITEM_EXTENSIONS::Check_ITEM_IS_SOUL_ANIMAL(companion) || companion.mImprove > 1);
}

} // namespace

bool UtilitySetting::HoldsJewels(const ITEM_FACTOR& item) {
    return JewelsIn(item) > 0;
}

bool UtilitySetting::IsWorkedOn(const ITEM_FACTOR& item) {
    if (HoldsJewels(item))
        return true;
    // Companions are judged by growth alone and leave here; otherwise the first stage of a soul
    // animal would pass as an enhancement below.
    if (IsCompanion(item.mIndex))
        return HasGrown(item);
    return item.mImprove > 0 || item.mMelt > 0 || GetSoulAnimalEquipImprove(item.mIndex) > 0;
}

bool UtilitySetting::IsPrecious(const ITEM_FACTOR& item, int32_t amount) {
    constexpr int32_t legendary = 4;
    return GetItemGrade(item) >= legendary || GoldToReplace(item.mIndex, amount) >= MuchGold;
}

bool UtilitySetting::WouldBeMissed(const ITEM_FACTOR& item) {
    const bool isOwn =
        CHECK_IS_EQUIP_ITEM(item.mIndex) || IsCompanion(item.mIndex) || IsValidSoulAnimalEquip(item.mIndex);
    // Judged as a single piece, by the default amount of 1.
    return isOwn && (IsPrecious(item) || IsWorkedOn(item));
}

std::string UtilitySetting::NameWithAllInIt(const ITEM_FACTOR& item) {
    std::string name = ITEM_EXTENSIONS::GetName(item);
    if (const std::string improvement = ITEM_EXTENSIONS::Get_ImproveLabel(item); !improvement.empty())
        name += " " + improvement;
    return HoldsJewels(item) ? VDStringTable::Get(990854, name, JewelsIn(item)) : name;
}

std::string UtilitySetting::NameWithPrice(const ITEM_FACTOR& item, int32_t amount) {
    std::string name = NameWithAllInIt(item);
    // The amount wraps the finished name, so enhancement and jewels stay next to the item. The
    // price below is for the whole amount.
    if (amount > 1)
        name = VDStringTable::Get(10341, name, amount);
    const int32_t gold = GoldToReplace(item.mIndex, amount);
    return gold < MuchGold ? name : name + "\n" + VDStringTable::Get(993526, gold);
}
