#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

namespace app {
class Arguments;
}
struct ITEM_FACTOR;

namespace testworld {

struct Topic;
struct Zone;

/// What the player carries, selling it, and finding more.
extern const Topic Bagging;

/// Why something in the bag changes: the player is told accordingly.
enum BagReason : int32_t {
    CoinsFound = 1,
    CoinsCome,
    Found,
    Used = 6,
    Exchanged,
    Improved,
    Moved = 12,
    FromBox = 48,
    Bought = 49,
    BoughtAtCastle = 96,
    WithAnimal = 107,
    AnimalGearImproved = 108
};

/// Something new.
ITEM_FACTOR Item(int32_t number, int32_t amount = 1);
/// What a script names by its number, and perhaps an amount, from this word on.
ITEM_FACTOR ItemNamed(const app::Arguments& with, size_t word = 0);
/// Gives the player something, coins too. What finds no room in his bag comes by mail.
void Give(Zone& zone, const ITEM_FACTOR& item, BagReason reason = Found);
/// For whoever keeps it otherwise: false, and nothing has changed, when there is no room.
[[nodiscard]] bool PutIntoBag(Zone& zone, const ITEM_FACTOR& item, BagReason reason = Found);
/// Whether there is room for it.
bool FitsIntoBag(const Zone& zone, const ITEM_FACTOR& item);
/// Whether so much more can be carried. Whoever gives money asks first.
bool FitsIntoPurse(const Zone& zone, int64_t silver, int64_t gold = 0);
/// Takes them for an amount below 0. Nobody reads of it.
void AddCoins(Zone& zone, int32_t amount, BagReason reason = CoinsCome);
/// The same with gold.
void AddGold(Zone& zone, int32_t amount);
/// The first slot with this item; -1 for none.
int32_t SlotOf(const Zone& zone, int32_t item);
int32_t FreeSlots(const Zone& zone);
/// How many of something lie in a slot; 0 for one that there is not.
int32_t AmountIn(const Zone& zone, int32_t slot);
/// Takes so many out of a slot that has them.
void TakeFrom(Zone& zone, int32_t slot, int32_t amount = 1);
/// Takes so many out of all of these, from the first one on. Gives back what lay there.
std::vector<ITEM_FACTOR> TakeInTurn(Zone& zone, const std::vector<int32_t>& slots, int32_t amount);
/// Takes one of these items; false when there is none.
bool Take(Zone& zone, int32_t item);
/// Takes coins out of a purse that has them.
void TakeCoins(Zone& zone, int32_t amount);
void TellSlot(Zone& zone, BagReason reason, int32_t slot);

} // namespace testworld
