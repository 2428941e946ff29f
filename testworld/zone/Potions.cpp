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

/// Of life and mana, the one that it gives back; 0 for what stays on its key without being drunk.
int32_t GivesBack(int32_t item) {
    enum : int32_t { Nothing, Life, Mana };
    switch (ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(item)) {
    case PotionKind::Life:
    case PotionKind::GreatLife:
        return Life;
    case PotionKind::SmallMana:
    case PotionKind::Mana:
        return Mana;
    default:
        return Nothing;
    }
}

/// The best in the bag that gives back the same; 0 when there is none.
int32_t NextDrink(const Zone& zone, int32_t last) {
    int32_t best = 0;
    const auto strength = [](int32_t item) { return ItemTable().GET_POTION_TYPE_2_WITH_ITEM_DATA(item); };
    for (const ITEM_FACTOR& held : zone.character.mInventoryInfo)
        if (GivesBack(held.mIndex) == GivesBack(last) && strength(held.mIndex) > strength(best))
            best = held.mIndex;
    return best;
}

void UseKey(Zone& zone, const Request& request) {
    const int32_t key = request.At<int32_t>(4), item = IsKey(zone, key) ? zone.character.mItemHotkeyInfo[key - 1] : 0;
    const bool drinks = item != 0 && zone.own.mLifeInfo[1] > 0 && Take(zone, item) && Drink(zone, item);
    zone.Tell(ItemKeyUsed, drinks ? Done : Refused, key); // before the key changes: the player counts what lies there
    RefillKeys(zone);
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
    if (kept == 0)
        return;
    zone.Tell(ItemKeyIs, Darts - 1, kept);
    zone.Tell(DartsAre, Zone::OwnIndex, Zone::OwnNumber, kept, zone.character.mBulletState);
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

void RefillKeys(Zone& zone) {
    for (int32_t key = 0; key < Darts - 1; ++key) {
        int32_t& kept = zone.character.mItemHotkeyInfo[key];
        const int32_t next = GivesBack(kept) != 0 && SlotOf(zone, kept) < 0 ? NextDrink(zone, kept) : 0;
        if (next != 0)
            zone.Tell(ItemKeyIs, key, kept = next);
    }
}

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
