/*
 * Keeps the slots of the character's bag and his silver and gold, and tells the player of each
 * change. Things come in through PutIntoBag, which lays them in the slot that SlotFor finds, and
 * go out through TakeFrom; both then send the whole slot as it now is. Silver coins, item 1, go to
 * a purse total instead of a slot. AddCoins, AddGold and TakeFrom check nothing themselves, so the
 * caller asks for room or amounts first.
 */
#include "testworld/zone/Bag.h"

#include "core/E_ITEM_TYPE.h"
#include "data/Items.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/RidingAnimals.h"
#include "testworld/zone/Combining.h"
#include "testworld/zone/Mail.h"
#include "testworld/zone/Potions.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

using UtilitySetting::LIMIT_ITEM_MAX_DUPLICATION_AMOUNT, UtilitySetting::LIMIT_SILVER_AMOUNT;

constexpr int32_t Done = 0, Refused = 1;
constexpr int32_t Coins = 1, Purse = -1, Counted = 1;

/// The first open slot that the test finds good; -1 for none.
template <class Test> int32_t FindSlot(const Zone& zone, const Test& good) {
    const engine::Array<ITEM_FACTOR>& bag = zone.character.mInventoryInfo;
    const auto end = bag.begin() + std::min(zone.character.mInventoryInfoSize, bag.Length());
    const auto found = std::find_if(bag.begin(), end, good);
    return found == end ? -1 : int32_t(found - bag.begin());
}

/// Things that are counted lie together, as many as a slot can hold.
int32_t SlotFor(const Zone& zone, const ITEM_FACTOR& item) {
    const bool isCounted = ItemTable().GET_EQUIP_INFO_2_WITH_ITEM_DATA(item.mIndex) == Counted;
    // A pile that would go over the limit is passed over and the search goes on to the next one;
    // different sockets keep things apart too. Empty slots have item number 0, so the last resort
    // is the first of those, or -1 in a full bag.
    const int32_t same = FindSlot(zone, [&](const ITEM_FACTOR& held) {
        return isCounted && held.mIndex == item.mIndex && std::ranges::equal(held.mSocketInfo, item.mSocketInfo) &&
               held.mDuplication + item.mDuplication <= LIMIT_ITEM_MAX_DUPLICATION_AMOUNT;
    });
    return same >= 0 ? same : SlotOf(zone, 0);
}

void Sell(Zone& zone, const Request& request) {
    const int32_t slot = request.At<int32_t>(4), amount = std::max(request.At<int32_t>(8), 1);
    // AmountIn gives 0 for a slot outside the array, and the amount is at least 1, so such a
    // request leaves the item at 0 and is refused without the array being read.
    const int32_t item = amount <= AmountIn(zone, slot) ? zone.character.mInventoryInfo[slot].mIndex : 0;
    // Multiplied in 64 bits, so that the purse check sees the full price before it is narrowed for
    // AddCoins.
    const int64_t price = int64_t(ItemTable().GET_SELL_COST_WITH_ITEM_DATA(item)) * amount;
    const bool allowed = item != 0 && FitsIntoPurse(zone, price);
    if (allowed) {
        TakeFrom(zone, slot, amount);
        AddCoins(zone, int32_t(price));
    }
    zone.Tell(ItemSold, allowed ? Done : Refused, slot, amount);
}

void GiveByScript(Zone& zone, const app::Arguments& with) {
    if (!PutIntoBag(zone, ItemNamed(with)))
        throw engine::Failure("the bag is full");
}

} // namespace

const Topic Bagging{.answers = {{27, Sell}},
                    .commands = {{"give ITEM [AMOUNT]", GiveByScript, "puts something into the bag"}}};

ITEM_FACTOR Item(int32_t number, int32_t amount) {
    auto item = Fresh<ITEM_FACTOR>();
    item.mIndex = number;
    item.mDuplication = amount;
    if (UtilitySetting::IsKind(number, E_ITEM_TYPE::E_SOUL_ANIMAL))
        item.mImproveSafeDate = UtilitySetting::SOUL_ANIMAL_MAX_HUNGRY; // it has eaten before it came
    SetOptions(item);
    return item;
}

ITEM_FACTOR ItemNamed(const app::Arguments& with, size_t word) {
    const double number = with.Number(word), amount = with.Has(word + 1) ? with.Number(word + 1) : 1;
    const int32_t most = number == Coins ? LIMIT_SILVER_AMOUNT : LIMIT_ITEM_MAX_DUPLICATION_AMOUNT;
    if (!ItemTable().mITEM_INFO.Has(int32_t(number)))
        throw engine::Failure("there is no such item");
    if (amount < 1 || amount > most)
        throw engine::Failure("nobody can carry so many");
    return Item(int32_t(number), int32_t(amount));
}

void AddCoins(Zone& zone, int32_t amount, BagReason reason) {
    auto purse = Fresh<ITEM_FACTOR>();
    // The new total is sent, not the difference: with 500 in the purse and an amount of -200, the
    // player is told 300.
    purse.mDuplication = zone.character.mInventorySilverMoney += amount;
    zone.Tell(BagHolds, reason, Purse, purse);
}

void AddGold(Zone& zone, int32_t amount) {
    constexpr int32_t goldIs = 100;
    zone.Tell(BagHolds, goldIs, Purse, Item(0, zone.character.mGoldMoney += amount));
}

void Give(Zone& zone, const ITEM_FACTOR& item, BagReason reason) {
    if (!PutIntoBag(zone, item, reason))
        SendReward(zone, item);
}

bool FitsIntoBag(const Zone& zone, const ITEM_FACTOR& item) {
    return item.mIndex == Coins ? FitsIntoPurse(zone, item.mDuplication) : SlotFor(zone, item) >= 0;
}

bool FitsIntoPurse(const Zone& zone, int64_t silver, int64_t gold) {
    // An amount of 0 or less fits even a full purse, so a question about silver alone is not
    // refused because of the gold. The sum is made in 64 bits, so a large price does not wrap
    // around.
    const auto fits = [](int32_t held, int64_t more) { return more <= 0 || held + more <= LIMIT_SILVER_AMOUNT; };
    return fits(zone.character.mInventorySilverMoney, silver) && fits(zone.character.mGoldMoney, gold);
}

bool PutIntoBag(Zone& zone, const ITEM_FACTOR& item, BagReason reason) {
    if (!FitsIntoBag(zone, item))
        return false;
    if (item.mIndex == Coins) {
        AddCoins(zone, item.mDuplication, CoinsFound);
        return true;
    }
    const int32_t slot = SlotFor(zone, item);
    ITEM_FACTOR& held = zone.character.mInventoryInfo[slot];
    // Read before Assign overwrites the slot. With 30 held and 20 coming, before is 30, Assign
    // leaves 20 and the sum is 50; an empty slot has another number and adds 0.
    const int32_t before = held.mIndex == item.mIndex ? held.mDuplication : 0;
    held.Assign(item);
    held.mDuplication += before;
    TellSlot(zone, reason, slot);
    RefillKeys(zone, item.mIndex);
    return true;
}

int32_t SlotOf(const Zone& zone, int32_t item) {
    return FindSlot(zone, [&](const ITEM_FACTOR& held) { return held.mIndex == item; });
}

int32_t FreeSlots(const Zone& zone) {
    const engine::Array<ITEM_FACTOR>& bag = zone.character.mInventoryInfo;
    const int32_t open = std::min(zone.character.mInventoryInfoSize, bag.Length());
    return int32_t(std::count_if(bag.begin(), bag.begin() + open, [](const ITEM_FACTOR& i) { return i.mIndex == 0; }));
}

int32_t AmountIn(const Zone& zone, int32_t slot) {
    const bool open = slot >= 0 && slot < zone.character.mInventoryInfo.Length();
    const ITEM_FACTOR* held = open ? &zone.character.mInventoryInfo[slot] : nullptr;
    return !held || held->mIndex == 0 ? 0 : std::max(held->mDuplication, 1); // a single thing has no number
}

void TakeFrom(Zone& zone, int32_t slot, int32_t amount) {
    ITEM_FACTOR& held = zone.character.mInventoryInfo[slot];
    // A single thing may have the number 0, and 0 - 1 is -1, so it is cleared just like a pile
    // that has come down to 0.
    held.mDuplication -= amount;
    if (held.mDuplication <= 0)
        held.Initialize();
    TellSlot(zone, Used, slot);
}

std::vector<ITEM_FACTOR> TakeInTurn(Zone& zone, const std::vector<int32_t>& slots, int32_t amount) {
    std::vector<ITEM_FACTOR> things;
    for (auto slot = slots.begin(); slot != slots.end() && amount > 0; ++slot) {
        const int32_t taken = std::min(amount, AmountIn(zone, *slot));
        // Copied before TakeFrom may clear the slot, so the copy has the amount that lay there,
        // not the amount taken. For 4 out of slots with 3 and 5, it takes 3 and 1 and returns
        // copies with 3 and 5.
        things.push_back(CopyOf(zone.character.mInventoryInfo[*slot]));
        TakeFrom(zone, *slot, taken);
        amount -= taken;
    }
    return things;
}

bool Take(Zone& zone, int32_t item) {
    // Item 0 would match the first empty slot, so it is ruled out before the search.
    const int32_t slot = item != 0 ? SlotOf(zone, item) : -1;
    if (slot >= 0)
        TakeFrom(zone, slot);
    return slot >= 0;
}

void TakeCoins(Zone& zone, int32_t amount) {
    AddCoins(zone, -amount, CoinsCome);
}

void TellSlot(Zone& zone, BagReason reason, int32_t slot) {
    zone.Tell(BagHolds, reason, slot, zone.character.mInventoryInfo[slot]);
}

} // namespace testworld
