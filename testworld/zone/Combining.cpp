/*
 * Carries out the crafts in which items are used up to change or make another. Those that return
 * an optional tell two failures apart: empty when the items do not make up this craft, Refused
 * when it is meant but cannot be done. They check first, then pay, and only then change the bag
 * and tell the player. Reinforce reads its own request and answers with its own results.
 */
#include "testworld/zone/Combining.h"

#include "data/ITEM_COMPOSE_INFO.h"
#include "data/ITEM_ENHANCED_INFO.h"
#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/Costumes.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/UpgradeEligibility.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Making.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr Outcome Refused{1};

// A mDuplication of 0 still counts as one piece: slots with 0 and 3 make 4.
int32_t CountOf(const Zone& zone, int32_t item) {
    int32_t count = 0;
    for (const ITEM_FACTOR& held : zone.character.mInventoryInfo)
        if (held.mIndex == item)
            count += std::max(held.mDuplication, 1);
    return count;
}

/// Out of one slot first, then out of others with the same.
void TakeAll(Zone& zone, int32_t item, int32_t amount, int32_t slot) {
    // Of 5 wanted, a slot with 3 gives 3, and the other 2 come from the next slot that SlotOf
    // names; a negative slot ends it.
    while (amount > 0 && slot >= 0) {
        const int32_t pieces = std::min(amount, AmountIn(zone, slot));
        TakeFrom(zone, slot, pieces);
        amount -= pieces;
        slot = SlotOf(zone, item);
    }
}

bool HasAll(const Zone& zone, const ITEM_COMPOSE_INFO& recipe) {
    // When both materials are the same item, the pieces have to serve for both: counts of 2 and 3
    // need 5, not 3.
    const int32_t alsoMain = recipe.mRes_1 == recipe.mRes_2 ? recipe.mRes_1Count : 0;
    return CountOf(zone, recipe.mRes_1) >= recipe.mRes_1Count &&
           CountOf(zone, recipe.mRes_2) >= recipe.mRes_2Count + alsoMain;
}

/// What comes of it takes the place of the main item, or needs one where the player sees it.
bool HasRoom(const Zone& zone, const ITEM_COMPOSE_INFO& recipe, int32_t slot) {
    // With 5 needed, a pile of 5 is used up and frees its slot, but a pile of 6 leaves one there
    // and needs another slot.
    return AmountIn(zone, slot) <= recipe.mRes_1Count || FreeSlots(zone) > 0;
}

const ITEM_COMPOSE_INFO* RecipeOf(int32_t item, int32_t material) {
    for (const auto& [number, recipe] : Data().GetItemComposeInfo())
        if (recipe.mRes_1 == item && recipe.mRes_2 == material)
            return &recipe;
    return nullptr;
}

} // namespace

std::optional<Outcome> HandOn(Zone& zone, const Craft& craft) {
    constexpr int32_t handedOn = 126;
    ITEM_FACTOR *const from = Find(zone, {-1, craft.first}), *const to = Find(zone, {-1, craft.second});
    const ITEM_IMPROVE_TRANS_DATA* row = from && to ? Data().mIMPROVE_TRANS_INFO.Find(from->mIndex) : nullptr;
    if (!row)
        return {};
    // Pay stands last, so that a pair that does not fit costs nothing.
    if (!row->Check_TransitemElement(to->mIndex) || !Pay(zone, row->mSilverCost))
        return Refused;
    // The improvement has to move before the first item is taken out of the bag.
    PassOn(zone, *from, *to);
    TakeFrom(zone, craft.first);
    zone.Tell(BagHolds, handedOn, craft.second, *to);
    return Outcome{};
}

void SetOptions(ITEM_FACTOR& costume) {
    constexpr std::pair<int32_t, int32_t> options[] = {{6001, 101000000}, {6190, 11110}}; // a digit for each stat
    // Only a costume without options gets them, so a second call changes nothing. A higher
    // mImprove stays.
    for (const auto& [number, raises] : options)
        if (costume.mIndex == number && costume.mExperience == 0 && costume.mImproveSafeDate == 0) {
            costume.mExperience = raises;
            costume.mImprove = std::max(costume.mImprove, 1); // a little: newcomers can buy it, too
        }
}

std::optional<Outcome> CombineCostumes(Zone& zone, const Craft& craft) {
    ITEM_FACTOR *const main = Find(zone, {-1, craft.first}), *const other = Find(zone, {-1, craft.second});
    if (!main || !other || !ITEM_EXTENSIONS::Check_IsCostume(*main) || !ITEM_EXTENSIONS::Check_IsCostume(*other))
        return {};
    const int32_t cost = UtilitySetting::COSTUME_COMBINE_COST();
    // main == other means the same slot twice: the costume would be used up by itself.
    if (main == other || UtilitySetting::IsRegisteredCostumeCombineSameTime(*main, *other) ||
        zone.character.mGoldMoney < cost)
        return Refused;
    AddGold(zone, -cost);
    // The result is made from both while the second is still there.
    main->Assign(UtilitySetting::CostumeCombineSampleResult(*main, *other));
    TakeFrom(zone, craft.second);
    TellSlot(zone, Improved, craft.first);
    return Outcome{};
}

std::optional<Outcome> Compose(Zone& zone, const Craft& craft) {
    constexpr int32_t compose = -10, composed = 136, notComposed = 137;
    // Here first is only the mark -10; second is the main item's slot and worn the material's.
    if (craft.first != compose)
        return {};
    const ITEM_FACTOR *const main = Find(zone, {-1, craft.second}), *const material = Find(zone, {-1, craft.worn});
    const ITEM_COMPOSE_INFO* recipe = main && material ? RecipeOf(main->mIndex, material->mIndex) : nullptr;
    if (!recipe || !HasAll(zone, *recipe) || !HasRoom(zone, *recipe, craft.second) || !Pay(zone, recipe->mSilverCost))
        return Refused;
    TakeAll(zone, recipe->mRes_2, recipe->mRes_2Count, craft.worn);
    TakeAll(zone, recipe->mRes_1, recipe->mRes_1Count, craft.second);
    // The materials are gone by now: a failure uses them up, too, and makes mFailIndex instead.
    const bool better = Succeeds(zone, recipe->mRate);
    const ITEM_FACTOR made =
        better ? Item(recipe->mSuccessIndex, recipe->mSuccess_Count) : Item(recipe->mFailIndex, recipe->mFail_Count);
    const BagReason reason = BagReason(better ? composed : notComposed);
    ITEM_FACTOR& place = zone.character.mInventoryInfo[craft.second];
    if (place.mIndex != 0) {
        Give(zone, made, reason);
    } else { // where the main item was
        place.Assign(made);
        TellSlot(zone, reason, craft.second);
    }
    return Outcome{};
}

void Reinforce(Zone& zone, const Request& request) {
    constexpr int32_t chance = 600000;
    // Within this function Refused is -1 and hides the Outcome of that name.
    enum Result : int32_t { Refused = -1, Broken, Reinforced, Kept };
    const int32_t slot = request.At<int32_t>(4), used = request.At<int32_t>(8);
    ITEM_FACTOR *const item = Find(zone, {-1, slot}), *const material = Find(zone, {-1, used});
    const ITEM_ENHANCED_INFO& recipe = UtilitySetting::GetItemEnhancedData(item ? item->mIndex : 0);
    const int32_t next = ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item ? item->mIndex : 0);
    const ITEM_ENHANCED_RESOURCE_ITEM_INFO* need =
        material ? recipe.dicResourceItemInfo.Find(material->mIndex) : nullptr;
    // It reads the silver when called, so after a payment the price is already off.
    const auto answer = [&](Result result, int32_t now) {
        zone.Tell(ItemReinforced, int32_t(result), slot, zone.character.mInventorySilverMoney, now);
    };
    if (!need || next <= 0 || AmountIn(zone, used) < need->resourceItemCost || !Pay(zone, recipe.mSpendSilverMoney))
        return answer(Refused, 0);
    TakeFrom(zone, used, need->resourceItemCost);
    // The material is spent either way; its isProteced decides whether a failure leaves the item
    // as it was.
    const bool better = Succeeds(zone, chance), broken = !better && !need->isProteced;
    if (better)
        Become(zone, *item, next);
    if (broken)
        item->Initialize();
    TellSlot(zone, Improved, slot);
    answer(better ? Reinforced : broken ? Broken : Kept, item->mIndex);
}

} // namespace testworld
