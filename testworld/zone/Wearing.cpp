/*
 * Moves items between the bag and the worn slots, fits costumes into the clasp's sockets and
 * switches what is seen of them. Put and TakeOff convert the client's slot numbers, answer with
 * the numbers as asked, and share Exchange. The character's data changes first; TellWorn then
 * brings zone.own, the player as an object in the zone, into line and sends the news. Costumes go
 * through CostumeIn, ExchangeCostume and Wrap instead.
 */
#include "testworld/zone/Wearing.h"

#include "core/E_ITEM_TYPE.h"
#include "core/N_Equip.h"
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "rules/EquipmentSlots.h"
#include "rules/ItemKinds.h"
#include "rules/SinItems.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Companions.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;
constexpr int32_t Weapon = 5, Animal = 7, SecondWeapon = 12, FirstEarring = 16, SecondEarring = 17, Clasp = 19,
                  Slots = 38;

bool IsWeapon(const ITEM_DATA& item) {
    return item.mTypeInfo[1] >= 13 && item.mTypeInfo[1] <= 21;
}
bool Fits(const ITEM_DATA& item, int32_t slot) {
    // The lookup at the end names a single slot for an item, but weapons and earrings may go into
    // either of two. The second weapon and both earrings are therefore tested by type first.
    if (slot == SecondWeapon)
        return IsWeapon(item);
    if (slot == FirstEarring || slot == SecondEarring)
        return item.mTypeInfo[1] == 52;
    return UtilitySetting::GetItemEquipmentSlotIndex(item.mIndex) == slot;
}
bool MayWear(const G_AVATAR_INFO& character, const ITEM_DATA& item) {
    return item.mLevel <= character.mLevel && IsForTribeOf(character, item);
}

void Exchange(Zone& zone, int32_t bagSlot, int32_t wornSlot) {
    ITEM_FACTOR &held = zone.character.mInventoryInfo[bagSlot], &worn = WornIn(zone.character, wornSlot);
    // The swap serves both ways: an old piece lands in the bag slot that the new one left, and an
    // empty side makes it a plain move.
    std::swap(held, worn);
    held.mDuplication = held.mIndex != 0 ? 1 : 0;
    worn.mDuplication = 0; // what is worn has no number
    TellSlot(zone, Exchanged, bagSlot);
    TellWorn(zone, wornSlot);
}

bool IsOpen(const Zone& zone, int32_t bagSlot) {
    return bagSlot >= 0 &&
           bagSlot < std::min(zone.character.mInventoryInfoSize, zone.character.mInventoryInfo.Length());
}

void Put(Zone& zone, const Request& request) {
    const int32_t from = request.At<int32_t>(4), asked = request.At<int32_t>(8);
    const int32_t to = N_Equip::Utility::ConvertToEquipIndexForClient(asked);
    // A slot that is not open reads as item 0, which the first test below refuses.
    const ITEM_DATA& item =
        ItemTable().GET_ITEM_DATA(IsOpen(zone, from) ? zone.character.mInventoryInfo[from].mIndex : 0);
    const bool allowed = item.mIndex != 0 && to >= 0 && to < Slots && Fits(item, to) && MayWear(zone.character, item);
    if (allowed)
        Exchange(zone, from, to);
    zone.Tell(PutOn, allowed ? Done : Refused, from, asked);
}

void ExchangeWeapons(Zone& zone) {
    std::swap(WornIn(zone.character, Weapon), WornIn(zone.character, SecondWeapon));
    TellWorn(zone, SecondWeapon);
    TellWorn(zone, Weapon);
}

void TakeOff(Zone& zone, const Request& request) {
    constexpr int32_t otherWeapon = 300; // in place of a slot
    const int32_t asked = request.At<int32_t>(4), to = request.At<int32_t>(8);
    const int32_t from = N_Equip::Utility::ConvertToEquipIndexForClient(asked);
    // In place of a bag slot, 300 asks for the two weapons to trade places, which needs a second
    // weapon to be there.
    const bool weapons = from == Weapon && to == otherWeapon && WornIn(zone.character, SecondWeapon).mIndex != 0;
    // The bag slot must be empty, as Exchange would otherwise put on whatever lies there without
    // the checks that Put makes.
    const bool off = from >= 0 && from < Slots && IsOpen(zone, to) && zone.character.mInventoryInfo[to].mIndex == 0;
    if (weapons)
        ExchangeWeapons(zone);
    else if (off)
        Exchange(zone, to, from);
    zone.Tell(TakenOff, weapons || off ? Done : Refused, asked, to);
}

// Weapon costumes sit in the sockets of a clasp, and the weapon wears one of them.

int32_t* CostumeIn(Zone& zone, int32_t slot, int32_t socket) {
    // Gives a pointer into the worn clasp itself, so writing through it changes the item. Null
    // covers a wrong slot, no clasp and a socket out of range.
    ITEM_FACTOR& clasp = WornIn(zone.character, Clasp);
    const bool exists = slot == Clasp && clasp.mIndex != 0 && socket >= 0 && socket < clasp.mSocketInfo.Length();
    return exists ? &clasp.mSocketInfo[socket] : nullptr;
}

void Wrap(Zone& zone, int32_t costume) {
    zone.character.mWeaponCostumeState = zone.own.mWeaponCostumeState = costume;
    zone.Tell(ObjectWears, 1, Zone::OwnIndex, Zone::OwnNumber, Clasp, Item(costume));
}

void ExchangeCostume(Zone& zone, int32_t& fitted, int32_t bagSlot) {
    ITEM_FACTOR& held = zone.character.mInventoryInfo[bagSlot];
    // Must come before the exchange, while fitted still holds the old costume. Otherwise the
    // weapon could go on wearing one that has left the clasp.
    if (fitted != 0 && fitted == zone.character.mWeaponCostumeState)
        Wrap(zone, 0);
    // With one costume in the socket and another in the bag, the two change places. An empty bag
    // slot puts 0 into the socket, which is how TakeCostumeOut clears it.
    const int32_t out = std::exchange(fitted, held.mIndex);
    held.Assign(Item(out, out != 0 ? 1 : 0));
    TellSlot(zone, Exchanged, bagSlot);
    zone.Tell(Wears, 1, Clasp, WornIn(zone.character, Clasp));
}

void FitCostume(Zone& zone, const Request& request) {
    const int32_t from = request.At<int32_t>(12);
    int32_t* const socket = CostumeIn(zone, request.At<int32_t>(4), request.At<int32_t>(16));
    const bool allowed = socket && IsOpen(zone, from) &&
                         UtilitySetting::IsWeaponCostumeEquipment(zone.character.mInventoryInfo[from].mIndex);
    if (allowed)
        ExchangeCostume(zone, *socket, from);
    zone.Tell(CostumeFitted, allowed ? Done : Refused);
}

void TakeCostumeOut(Zone& zone, const Request& request) {
    constexpr int32_t full = 3;
    int32_t* const socket = CostumeIn(zone, request.At<int32_t>(4), request.At<int32_t>(12));
    // An empty slot is one that holds item 0. A negative answer means there is none, and full is
    // then told whatever the socket holds.
    const int32_t room = SlotOf(zone, 0);
    const bool allowed = socket && *socket != 0 && room >= 0;
    if (allowed)
        ExchangeCostume(zone, *socket, room);
    zone.Tell(CostumeTakenOut, allowed ? Done : room < 0 ? full : Refused);
}

void ShowCostume(Zone& zone, const Request& request) {
    const int32_t slot = request.At<int32_t>(4), place = request.At<int32_t>(8);
    const int32_t* const socket = CostumeIn(zone, slot, place);
    const bool shown = socket && *socket != 0 && request.At<int32_t>(12) != 0;
    // Nothing is refused here: a missing or empty socket, or a 0 at offset 12, leaves the weapon
    // without a costume.
    Wrap(zone, shown ? *socket : 0);
    zone.Tell(CostumeShown, slot, place, int32_t(shown), zone.character.mWeaponCostumeState);
}

// The view switches differ in their two messages and two fields. Both fields get the same value,
// one kept with the character, the other on the player's object.
template <Told is, Told set, int32_t G_AVATAR_INFO::*kept, int32_t G_OBJECT_FOR_AVATAR::*seen>
void SetView(Zone& zone, const Request& request) {
    zone.character.*kept = zone.own.*seen = request.At<int32_t>(4);
    zone.Tell(is, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, zone.own.*seen);
    zone.Tell(set, Done, zone.own.*seen);
}

} // namespace

const Topic Wearing{
    .answers = {
        {23, Put},
        {24, TakeOff},
        {144, FitCostume},
        {145, TakeCostumeOut},
        {146, ShowCostume},
        {84, SetView<CostumeViewIs, CostumeViewSet, &G_AVATAR_INFO::mCostumeViewState,
                     &G_OBJECT_FOR_AVATAR::mCostumeViewState>},
        {86, SetView<CapeViewIs, CapeViewSet, &G_AVATAR_INFO::mCapeViewState, &G_OBJECT_FOR_AVATAR::mCapeViewState>},
        {105, SetView<MasterViewIs, MasterViewSet, &G_AVATAR_INFO::mGMState, &G_OBJECT_FOR_AVATAR::mGMState>},
        {136, SetView<BattleCostumeViewIs, BattleCostumeViewSet, &G_AVATAR_INFO::mBattleRoyalRankRewardEffectViewState,
                      &G_OBJECT_FOR_AVATAR::mBattleRoyalRankRewardEffectViewState>}}};

bool IsForTribeOf(const G_AVATAR_INFO& character, const ITEM_DATA& item) {
    const int32_t whose = item.mEquipInfo[0];
    // Up to 1 anyone may wear it; above that the value is the tribe plus one, so 2 is for tribe 1.
    return whose <= 1 || whose == character.mTribe[0] + 1;
}

ITEM_FACTOR& WornIn(G_AVATAR_INFO& character, int32_t slot) {
    // The second weapon lies outside both lists. Slots past the first list go on in the second: if
    // the first has 20, slot 23 is index 3 there. Callers must keep the slot in range, as nothing
    // is checked here.
    if (slot == SecondWeapon)
        return character.mWeaponInfo;
    const int32_t first = character.mEquipInfo.Length();
    return slot < first ? character.mEquipInfo[slot] : character.mEquipInfo_2[slot - first];
}

void TellWorn(Zone& zone, int32_t slot) {
    G_AVATAR_INFO& character = zone.character;
    const ITEM_FACTOR& item = WornIn(character, slot);
    constexpr int32_t changes = 1, changesProtector = 98, firstProtector = 20;
    constexpr int32_t mask = 13, leftHand = 14, rightHand = 15;
    if (slot >= firstProtector) // only its owner sees it, by its place in the second list
        return zone.Tell(Wears, changesProtector, slot - character.mEquipInfo.Length(), item);
    // These slots have a field of their own on the character that must follow the item.
    switch (slot) {
    case Weapon:
        character.mWeapon = zone.own.mWeapon = UtilitySetting::WeaponKind(item.mIndex);
        break;
    case mask:
        character.mMaskDecoState = item.mIndex;
        break;
    case leftHand:
        character.mOtherDecoState = item.mIndex;
        break;
    case rightHand:
        character.mOtherDecoState2 = item.mIndex;
        break;
    }
    if (slot < zone.own.mEquipInfo.Length())
        zone.own.mEquipInfo[slot].Assign(item);
    const int32_t number = N_Equip::Utility::ConvertToEquipIndexForServer(slot);
    zone.Tell(Wears, changes, number, item);
    zone.Tell(ObjectWears, changes, Zone::OwnIndex, Zone::OwnNumber, number, item);
    // Each report on this slot sends the animal away, also when TellChange makes it for an item
    // that stays worn.
    if (slot == Animal)
        SendAnimalAway(zone);
}

} // namespace testworld
