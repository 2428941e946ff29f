#include "testworld/zone/Potions.h"

#include "data/Items.h"
#include "data/PotionKind.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;
constexpr int32_t Darts = 3; // their key

bool IsKey(const Zone& zone, int32_t key) {
    return key >= 1 && key <= zone.character.mItemHotkeyInfo.Length();
}

void UseKey(Zone& zone, const Request& request) {
    const int32_t key = request.At<int32_t>(4), item = IsKey(zone, key) ? zone.character.mItemHotkeyInfo[key - 1] : 0;
    const bool drinks = item != 0 && zone.own.mLifeInfo[1] > 0 && Take(zone, item) && Drink(zone, item);
    zone.Tell(ItemKeyUsed, drinks ? Done : Refused, key);
}

/// Darts fly by themselves, or no longer.
void SwitchDarts(Zone& zone, int32_t item) {
    int32_t& on = zone.character.mBulletState;
    on = 1 - on;
    zone.Tell(DartsAre, Zone::OwnIndex, Zone::OwnNumber, item, on);
}

/// The same darts again are switched on or off.
void SetKey(Zone& zone, const Request& request) {
    const int32_t key = request.At<int32_t>(4), item = request.At<int32_t>(8);
    if (!IsKey(zone, key))
        return zone.Tell(ItemKeySet, Refused, key, item);
    int32_t& kept = zone.character.mItemHotkeyInfo[key - 1];
    if (key == Darts && kept == item && item != 0)
        SwitchDarts(zone, item);
    kept = item;
    zone.Tell(ItemKeyIs, key - 1, item);
    zone.Tell(ItemKeySet, Done, key, item);
}

/// A character's record leaves out the key for darts: the first from the bag lie there.
void Greet(Zone& zone) {
    int32_t& kept = zone.character.mItemHotkeyInfo[Darts - 1];
    for (const ITEM_FACTOR& thing : zone.character.mInventoryInfo)
        if (kept == 0 && ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(thing.mIndex) == PotionKind::Darts)
            kept = thing.mIndex;
    if (kept != 0)
        zone.Tell(ItemKeyIs, Darts - 1, kept);
}

void SetRatios(Zone& zone, const Request& request) {
    const int32_t life = request.At<int32_t>(4), mana = request.At<int32_t>(8);
    const bool allowed = std::min(life, mana) >= 0 && std::max(life, mana) <= 100;
    if (allowed) {
        zone.character.mAutoRecoveryLifeRatio = life;
        zone.character.mAutoRecoveryManaRatio = mana;
    }
    zone.Tell(RecoveryRatiosSet, allowed ? Done : Refused, life, mana);
}

} // namespace

const Topic Drinking{.answers = {{15, SetRatios}, {16, UseKey}, {17, SetKey}}, .greet = Greet};

bool Drink(Zone& zone, int32_t item) {
    const int32_t amount = ItemTable().GET_POTION_TYPE_2_WITH_ITEM_DATA(item);
    switch (ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(item)) {
    case PotionKind::SmallLife:
        return ChangeLife(zone, amount), true;
    case PotionKind::Life:
    case PotionKind::GreatLife:
        return ChangeLife(zone, zone.own.mLifeInfo[0] * amount / 100), true;
    case PotionKind::SmallMana:
        return ChangeMana(zone, amount), true;
    case PotionKind::Mana:
        return ChangeMana(zone, zone.own.mManaInfo[0] * amount / 100), true;
    default:
        return false;
    }
}

} // namespace testworld
