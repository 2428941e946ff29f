/*
 * Lets the player drink potions and throw darts from numbered keys, and puts something similar on
 * a key whose item has run out. UseKey takes an item from the bag and hands it to Drink; ThrowDart
 * uses up darts now and then; both call RefillKeys afterwards. The third key is for darts, and
 * mBulletState says whether they fly. That pair is also kept in zone.darts for each hero, from
 * where Greet restores it before it refills the keys.
 */
#include "testworld/zone/Potions.h"

#include "data/Items.h"
#include "data/PotionKind.h"
#include "rules/ShopProducts.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;
constexpr int32_t Darts = 3; // their key

// Keys count from 1 in requests, while mItemHotkeyInfo counts from 0.
bool IsKey(const Zone& zone, int32_t key) {
    return key >= 1 && key <= zone.character.mItemHotkeyInfo.Length();
}

enum Use : int32_t { Nothing, Life, Mana, Flies };

/// What it gives back, or that it flies; nothing for what stays on its key without being used up.
Use UseOf(int32_t item) {
    const int32_t kind = ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(item);
    return PotionKind::GivesLife(kind)   ? Life
           : PotionKind::GivesMana(kind) ? Mana
           : kind == PotionKind::Darts   ? Flies
                                         : Nothing;
}

/// The nearest in the bag for the same; 0 when there is none. What costs gold the player lays there himself.
int32_t NextFor(const Zone& zone, int32_t last) {
    // Nearest means the smallest difference in strength: after one of 30, a 20 in the bag goes
    // before a 50. Of two equally near, the one found first stays.
    int32_t next = 0;
    const auto strength = [](int32_t item) { return ItemTable().GET_POTION_TYPE_2_WITH_ITEM_DATA(item); };
    const auto apart = [&](int32_t item) { return std::abs(strength(item) - strength(last)); };
    for (const ITEM_FACTOR& held : zone.character.mInventoryInfo)
        if (UseOf(held.mIndex) == UseOf(last) && !UtilitySetting::IsSoldForGold(held.mIndex) &&
            (next == 0 || apart(held.mIndex) < apart(next)))
            next = held.mIndex;
    return next;
}

void UseKey(Zone& zone, const Request& request) {
    // A key out of range yields item 0, which is refused like an empty key.
    const int32_t key = request.At<int32_t>(4), item = IsKey(zone, key) ? zone.character.mItemHotkeyInfo[key - 1] : 0;
    // The order matters: life is checked before Take, so a dead player keeps the item.
    const bool drinks = item != 0 && zone.own.mLifeInfo[1] > 0 && Take(zone, item) && Drink(zone, item);
    zone.Tell(ItemKeyUsed, drinks ? Done : Refused, key); // before the key changes: the player counts what lies there
    RefillKeys(zone);
}

void KeepDarts(Zone& zone) {
    const G_AVATAR_INFO& own = zone.character;
    zone.darts[ForHero(zone, "")] = {own.mItemHotkeyInfo[Darts - 1], own.mBulletState};
}

/// Darts fly by themselves, or no longer.
void SwitchDarts(Zone& zone, int32_t item) {
    int32_t& on = zone.character.mBulletState;
    // Turns 1 into 0 and 0 into 1.
    on = 1 - on;
    KeepDarts(zone);
    zone.Tell(DartsAre, Zone::OwnIndex, Zone::OwnNumber, item, on);
}

/// The same darts again are switched on or off.
void SetKey(Zone& zone, const Request& request) {
    const int32_t key = request.At<int32_t>(4), item = request.At<int32_t>(8);
    if (!IsKey(zone, key))
        return zone.Tell(ItemKeySet, Refused, key, item);
    int32_t& kept = zone.character.mItemHotkeyInfo[key - 1];
    // Has to be compared before kept is overwritten. An empty key set to empty again switches
    // nothing.
    if (key == Darts && kept == item && item != 0)
        SwitchDarts(zone, item);
    kept = item;
    // KeepDarts reads the key from the character, so it must follow the assignment.
    if (key == Darts)
        KeepDarts(zone);
    // This message counts keys from 0 and the next from 1: the third key goes out as 2 here and as
    // 3 there.
    zone.Tell(ItemKeyIs, key - 1, item);
    zone.Tell(ItemKeySet, Done, key, item);
}

/// A character's record leaves out the key for darts, on the way to the player and where it is kept.
void Greet(Zone& zone) {
    constexpr int32_t bestDarts = 45;
    if (const auto own = zone.darts.find(ForHero(zone, "")); own != zone.darts.end())
        std::tie(zone.character.mItemHotkeyInfo[Darts - 1], zone.character.mBulletState) = own->second;
    // On an empty key for darts, the 45 stands for what lay there last, so the darts in the bag
    // nearest to it in strength are chosen.
    RefillKeys(zone, bestDarts);
    const int32_t kept = zone.character.mItemHotkeyInfo[Darts - 1];
    if (kept == 0)
        return;
    zone.Tell(ItemKeyIs, Darts - 1, kept);
    zone.Tell(DartsAre, Zone::OwnIndex, Zone::OwnNumber, kept, zone.character.mBulletState);
}

void SetRatios(Zone& zone, const Request& request) {
    const int32_t life = request.At<int32_t>(4), mana = request.At<int32_t>(8);
    // Both ratios must lie within 0 to 100; if one does not, neither is changed.
    const bool allowed = std::min(life, mana) >= 0 && std::max(life, mana) <= 100;
    if (allowed) {
        zone.character.mAutoRecoveryLifeRatio = life;
        zone.character.mAutoRecoveryManaRatio = mana;
    }
    zone.Tell(RecoveryRatiosSet, allowed ? Done : Refused, life, mana);
}

} // namespace

const Topic Drinking{.answers = {{15, SetRatios}, {16, UseKey}, {17, SetKey}}, .greet = Greet};

void RefillKeys(Zone& zone, int32_t changed) {
    for (int32_t key = 0; key < Darts; ++key) {
        const bool isForDarts = key == Darts - 1;
        int32_t& kept = zone.character.mItemHotkeyInfo[key];
        // An empty key for darts is treated as if the changed darts had just left it; without this
        // there would be nothing to compare the bag with.
        const int32_t last = kept == 0 && isForDarts && UseOf(changed) == Flies ? changed : kept;
        // A key lacks its item when it is empty or the bag no longer holds it. Items without a use
        // stay on their key.
        const bool lacks = UseOf(last) != Nothing && (kept == 0 || SlotOf(zone, kept) < 0);
        const int32_t next = lacks ? NextFor(zone, last) : 0;
        if (next != 0)
            kept = next;
        // The second case tells the client of darts whose number changed although the key still
        // holds the same ones.
        if (next != 0 || (isForDarts && changed != 0 && kept == changed))
            zone.Tell(ItemKeyIs, key, kept);
    }
}

int32_t ThrowDart(Zone& zone) {
    constexpr uint32_t inPouch = 20;
    const int32_t darts = zone.character.mItemHotkeyInfo[Darts - 1];
    if (zone.character.mBulletState == 0 || darts == 0 || SlotOf(zone, darts) < 0)
        return 0;
    // One throw in twenty, on average, uses up an item, so no count of single darts has to be
    // kept.
    if (zone.chance() % inPouch == 0) {
        Take(zone, darts);
        RefillKeys(zone, darts);
        // RefillKeys has had its chance by now; if the key still points at something the bag
        // lacks, the darts are switched off.
        if (SlotOf(zone, zone.character.mItemHotkeyInfo[Darts - 1]) < 0)
            SwitchDarts(zone, darts);
    }
    // Taken from the darts that were thrown, even if the key holds others by now.
    return ItemTable().GET_POTION_TYPE_2_WITH_ITEM_DATA(darts);
}

// Changes life or mana but leaves the bag alone; the caller has to take the item.
bool Drink(Zone& zone, int32_t item) {
    const int32_t amount = ItemTable().GET_POTION_TYPE_2_WITH_ITEM_DATA(item);
    switch (ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(item)) {
    case PotionKind::SmallLife:
        return ChangeLife(zone, amount), true;
    case PotionKind::Life:
    case PotionKind::GreatLife:
        // Here the amount is a percentage: with 2000 in mLifeInfo[0] and an amount of 30, 600 come
        // back. The small potions above and below give their amount as it is.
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
