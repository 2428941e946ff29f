/*
 * Answers requests to enhance, raise, lower and smelt items, and runs the crafts that start from
 * the use of an item. The handlers here find the item with Find, read the named bag slots with
 * StonesIn, check their conditions, and only then take stones and silver and change the item.
 * Crafts come in through BeginCraft, which offers the use to one function after another until one
 * claims it. Random numbers and a script's luck both live in the zone and meet in Succeeds.
 */
#include "testworld/zone/Upgrades.h"

#include "data/ITEM_ENCHANT_DATA.h"
#include "data/REINFORCE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/UpgradeCosts.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Combining.h"
#include "testworld/zone/Jewels.h"
#include "testworld/zone/Making.h"
#include "testworld/zone/Producing.h"
#include "testworld/zone/Tiers.h"
#include "testworld/zone/Wearing.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Certain = 1000000;
constexpr int32_t Done = 0, Raised = 1, Failed = 2; // what the player is told; 0 refuses to raise

/// The stones that a request names, one slot for each.
struct Stones {
    int32_t item = 0, amount = 0;
    std::vector<int32_t> slots;
};
// The first named slot settles which item counts; later slots holding something else are passed
// over. A slot outside the bag reads as item 0, and if the first one does, nothing is collected. A
// slot named twice appears twice, one entry for each piece wanted from it.
Stones StonesIn(const Zone& zone, const Request& request, int32_t at, int32_t count) {
    const engine::Array<ITEM_FACTOR>& bag = zone.character.mInventoryInfo;
    Stones stones;
    for (int32_t i = 0; i < count; ++i) {
        const int32_t slot = request.At<int32_t>(at + 4 * i);
        const int32_t item = slot >= 0 && slot < bag.Length() ? bag[slot].mIndex : 0;
        if (i == 0)
            stones.item = item;
        if (item != 0 && item == stones.item)
            stones.slots.push_back(slot);
    }
    return stones;
}

/// Takes the first so many of the slots that were named; false when they don't hold as many.
bool Spend(Zone& zone, const Stones& stones, int32_t amount) {
    // Counts the pieces per slot before touching the bag, so a shortage leaves everything in
    // place. With slots 7, 7, 9 and an amount of 3, slot 7 must hold two pieces and slot 9 one.
    std::map<int32_t, int32_t> taken;
    for (int32_t i = 0; i < amount; ++i)
        if (i >= int32_t(stones.slots.size()) ||
            ++taken[stones.slots[size_t(i)]] > zone.character.mInventoryInfo[stones.slots[size_t(i)]].mDuplication)
            return false;
    for (const auto& [slot, pieces] : taken)
        TakeFrom(zone, slot, pieces);
    return true;
}

bool Affords(const Zone& zone, int32_t silver) {
    return zone.character.mInventorySilverMoney >= silver;
}

Held HeldBy(const Request& request) {
    return {request.At<int32_t>(4), request.At<int32_t>(8)};
}

// Enhancing

bool IsSuper(const ITEM_FACTOR& item) {
    return item.mImprove >= ITEM_EXTENSIONS::Get_SuperImproveStartValue(item);
}

// The table's rate for the next step wins where it has one. Otherwise the first five steps are
// certain, and then each improvement costs 12000: at 5 the chance is 940000, at 54 it is 352000,
// and from 55 on it stays at 350000.
int32_t ChanceToEnhance(const ITEM_FACTOR& item) {
    constexpr int32_t easySteps = 5, lost = 12000, least = 350000; // a step
    const REINFORCE_INFO& step = Data().GET_ITEM_REINFORCE_INFO(item.mIndex, item.mImprove + 1);
    if (step.mRate > 0)
        return step.mRate;
    return item.mImprove < easySteps ? Certain : std::max(Certain - lost * item.mImprove, least);
}

/// Above some improvement a failure costs one of the safe attempts.
bool CostsAttempts(const Zone& zone, const ITEM_FACTOR& item) {
    return IsSuper(item) && zone.improveEvent <= 0 && !ITEM_EXTENSIONS::Check_IsTranscendence(item);
}

void Enhance(Zone& zone, const Request& request) {
    const Held held = HeldBy(request);
    ITEM_FACTOR* const item = Find(zone, held);
    const Stones stones = StonesIn(zone, request, 12, 10);
    const bool improves = item && UtilitySetting::HowWorn(item->mIndex) != WornAs::NotWorn &&
                          UtilitySetting::CanImprove(*item) &&
                          (zone.improveEvent > 0 || UtilitySetting::CanBeEnhanced(*item));
    // A missing item or stone gives -1, and the test for less than 1 below then ends the request
    // before the item is dereferenced.
    const int32_t need = improves && stones.item != 0 ? UtilitySetting::get_RequireStoneAmount(*item, stones.item) : -1;
    const int32_t cost = item ? UtilitySetting::get_EnhanceCost(*item) : 0;
    // Spend stands last because it already takes the stones, so the other tests must have passed.
    // Silver was tested too, which is why the result of Pay is not looked at.
    if (need < 1 || item->mImprove >= ITEM_EXTENSIONS::Get_MaxImprove(*item) || !Affords(zone, cost) ||
        !Spend(zone, stones, need))
        return zone.Tell(Enhanced, Failed);
    Pay(zone, cost);
    const bool better = Succeeds(zone, ChanceToEnhance(*item));
    if (better)
        ++item->mImprove;
    else
        item->mImproveSafeNum += CostsAttempts(zone, *item);
    TellChange(zone, held);
    zone.Tell(Enhanced, better ? Done : Failed);
}

// Raising and lowering

void Raise(Zone& zone, const Request& request) {
    const Held held = HeldBy(request);
    // A jewel request has its slot at 12, where the stones begin otherwise, so PolishJewel looks
    // first and a true answer ends the request.
    if (PolishJewel(zone, held, request.At<int32_t>(12)))
        return;
    ITEM_FACTOR* const item = Find(zone, held);
    // A target of 0 means the item cannot be raised. The target also sets the price, the number of
    // stones and the level the character must have reached. There is no roll: once paid for, the
    // raise happens.
    const int32_t target = item ? UtilitySetting::TargetLevel(item->mIndex) : 0;
    const int32_t cost = UtilitySetting::CostToRaise(target);
    const Stones stones = StonesIn(zone, request, 12, 4);
    const bool serves = stones.item == 1025 || stones.item == 1035;
    if (target == 0 || !serves || target > zone.character.mLevel || !Affords(zone, cost) ||
        !Spend(zone, stones, UtilitySetting::StonesToRaise(target)))
        return zone.Tell(LevelRaised, 0);
    Pay(zone, cost);
    Become(zone, *item, Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item->mIndex));
    TellChange(zone, held);
    zone.Tell(LevelRaised, Raised);
}

void Lower(Zone& zone, const Request& request) {
    const Held held = HeldBy(request);
    ITEM_FACTOR* const item = Find(zone, held);
    const int32_t lower = item ? Data().GET_DOWNGRADE_NEXT_INDEX_WITH_ITEM_DATA(item->mIndex) : 0;
    const Stones stones = StonesIn(zone, request, 12, 1);
    const bool serves = stones.item == 1115 || stones.item == 1147;
    // Lowering costs one stone and no silver. Success is told as Raised, since 0 stands for
    // refusal here too.
    if (lower <= 0 || !serves || !Spend(zone, stones, 1))
        return zone.Tell(LevelLowered, 0);
    Become(zone, *item, lower);
    TellChange(zone, held);
    zone.Tell(LevelLowered, Raised);
}

// Smelting

void Smelt(Zone& zone, const Request& request) {
    constexpr int32_t chance = 850000;
    const Held held = HeldBy(request);
    if (FitJewel(zone, held, request.At<int32_t>(12)))
        return;
    ITEM_FACTOR* const item = Find(zone, held);
    const int32_t cost = item ? UtilitySetting::CostToSmelt(item->mMelt) : 0;
    const Stones material = StonesIn(zone, request, 12, 1);
    // The item cannot be its own material. A worn item comes with bag slot -1, which no material
    // slot equals. An empty material slot is refused by the same flag.
    const bool itself = material.slots.empty() || material.slots[0] == held.bag;
    if (!item || itself || !UtilitySetting::IsPossibleMelt(item->mIndex, item->mMelt) || !Affords(zone, cost))
        return zone.Tell(Smelted, Failed);
    TakeFrom(zone, material.slots[0]);
    Pay(zone, cost);
    const bool better = Succeeds(zone, chance);
    item->mMelt += better;
    TellChange(zone, held);
    zone.Tell(Smelted, better ? Done : Failed);
}

// Crafts that begin with the use of an item. Each knows whether a use is its own.

std::optional<Outcome> Enchant(Zone& zone, const Craft& craft) {
    constexpr int32_t enchant = -11, broken = 139, better = 140, usual = 141, same = 143;
    // An empty optional leaves the use to the next craft, while Outcome{1} claims and refuses it.
    // Here first is a number, and second and worn are both bag slots, of the item and of the
    // material.
    if (craft.first != enchant)
        return {};
    ITEM_FACTOR* const item = Find(zone, {-1, craft.second});
    const ITEM_FACTOR* const material = Find(zone, {-1, craft.worn});
    const ITEM_ENCHANT_DATA* data = item && material ? Data().mITEM_ENCHANT_DATA.Find(item->mIndex) : nullptr;
    const ITEM_ENCHANT_MAT_DATA* row = data ? data->enchantMaterialData.Find(material->mIndex) : nullptr;
    if (!row)
        return Outcome{1};
    TakeFrom(zone, craft.worn);
    const bool succeeds = Succeeds(zone, row->mSuccessRate);
    const int32_t into = succeeds ? row->mSuccessItem1 : row->mFailItem1;
    // The better result needs a second roll of one in five, made only after a success and where
    // the row names such an item. At a success rate of 500000 that is one try in ten.
    const bool isRare = succeeds && row->mSuccessItem2 > 0 && Succeeds(zone, Certain / 5);
    const int32_t result = isRare ? better : succeeds ? usual : into == -1 ? broken : same;
    if (into == -1)
        item->Initialize();
    else
        Become(zone, *item, isRare ? row->mSuccessItem2 : into);
    zone.Tell(BagHolds, result, craft.second, *item);
    return Outcome{};
}

/// New safe attempts for an item.
std::optional<Outcome> RestoreAttempts(Zone& zone, const Craft& craft) {
    constexpr int32_t restoredInBag = 78, restoredWorn = 12;
    const ITEM_FACTOR* const used = Find(zone, {-1, craft.first});
    if (!used || (used->mIndex != 1122 && used->mIndex != 1127))
        return {};
    ITEM_FACTOR* const item = Find(zone, {craft.worn, craft.second});
    // Refuses before the restoring item is taken, so none is used up where there is nothing to
    // restore.
    if (!item || item->mImproveSafeNum == 0)
        return Outcome{1};
    TakeFrom(zone, craft.first);
    item->mImproveSafeNum = 0;
    if (craft.worn >= 0)
        zone.Tell(Wears, restoredWorn, craft.worn, *item);
    else
        zone.Tell(BagHolds, restoredInBag, craft.second, *item);
    return Outcome{};
}

// Where two crafts would claim the same use, the earlier entry wins.
constexpr std::optional<Outcome> (*Crafts[])(Zone&, const Craft&) = {
    Enchant, RestoreAttempts, Transcend, TakeUpATier, Compose, HandOn, CombineCostumes, Combine};

void SetChance(Zone& zone, const app::Arguments& with) {
    zone.luck = int32_t(with.Number(0));
}

} // namespace

const Topic Upgrading{.answers = {{32, Enhance},
                                  {33, Raise},
                                  {34, Smelt},
                                  {35, TakeJewelOut},
                                  {85, Lower},
                                  {123, ChangePetJewel},
                                  {126, Reinforce}},
                      .commands = {{"chance PERCENT", SetChance, "how often crafts succeed"}}};

bool Succeeds(Zone& zone, int32_t millionths) {
    // The remainder runs from 0 to 999999, so Certain always succeeds and 0 never does. A luck of
    // 0 or more replaces the odds given: 25 means 250000 whatever the caller asked for.
    return int32_t(zone.chance() % Certain) < (zone.luck < 0 ? millionths : zone.luck * (Certain / 100));
}

bool Pay(Zone& zone, int32_t silver) {
    if (!Affords(zone, silver))
        return false;
    if (silver > 0)
        TakeCoins(zone, silver);
    return true;
}

ITEM_FACTOR* Find(Zone& zone, const Held& held) {
    G_AVATAR_INFO& character = zone.character;
    // A worn slot of 0 or more goes before the bag slot, even when it is out of range; the result
    // is then null. Worn slots count through both equipment lists.
    const bool worn = held.worn >= 0 && held.worn < character.mEquipInfo.Length() + character.mEquipInfo_2.Length();
    const bool inBag = held.worn < 0 && held.bag >= 0 && held.bag < character.mInventoryInfo.Length();
    ITEM_FACTOR* const item = worn    ? &WornIn(character, held.worn)
                              : inBag ? &character.mInventoryInfo[held.bag]
                                      : nullptr;
    return item && item->mIndex != 0 ? item : nullptr;
}

void TellChange(Zone& zone, const Held& held) {
    if (held.worn >= 0)
        TellWorn(zone, held.worn);
    else
        TellSlot(zone, Improved, held.bag);
}

std::optional<Outcome> BeginCraft(Zone& zone, const Craft& craft) {
    for (const auto begin : Crafts)
        if (const std::optional<Outcome> outcome = begin(zone, craft))
            return outcome;
    return {};
}

} // namespace testworld
