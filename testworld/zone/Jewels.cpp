/*
 * Moves jewels in and out of sockets, for items and for the pet, and turns jewels into better
 * ones. A change looks the things up, tests what it needs, takes what is used up, alters the item
 * and then tells the player. FitJewel and PolishJewel return false, having told nothing, when no
 * jewel is involved; true means that the request has been answered, even if with a refusal.
 */
#include "testworld/zone/Jewels.h"

#include "data/Items.h"
#include "rules/ItemAbilities.h"
#include "rules/ItemKinds.h"
#include "rules/ItemUse.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Upgrades.h"
#include "testworld/zone/Wearing.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 2; // of sockets

/// A pet's own sockets hold its jewel, and what that one can do besides.
ITEM_FACTOR JewelOf(const ITEM_FACTOR& pet) {
    // Socket 0 names the jewel itself; the sockets from 1 on are copied to the same places in the
    // jewel. With socket 0 empty the index is 0, which ChangePetJewel reads as no jewel.
    ITEM_FACTOR jewel = Item(pet.mSocketInfo[0], pet.mSocketInfo[0] != 0);
    std::copy(pet.mSocketInfo.begin() + 1, pet.mSocketInfo.end(), jewel.mSocketInfo.begin() + 1);
    return jewel;
}

} // namespace

int32_t FreeSocketFor(const ITEM_FACTOR& item, int32_t jewel) {
    for (int32_t socket = 0; socket < UtilitySetting::GET_JEWEL_INSTALL_LIMIT(item.mIndex); ++socket)
        if (item.mSocketInfo[socket] == 0 && UtilitySetting::FitsSocket(jewel, item.mIndex, socket))
            return socket;
    return -1;
}

void TakeJewelOut(Zone& zone, const Request& request) {
    const Held held{request.At<int32_t>(4), request.At<int32_t>(8)};
    const int32_t socket = request.At<int32_t>(12);
    ITEM_FACTOR* const item = Find(zone, held);
    // The range is tested before the socket is read, and all conditions before gold is taken.
    // SlotOf with 0 looks for an empty slot where the jewel can go.
    const bool isFilled = item && socket >= 0 && socket < 4 && item->mSocketInfo[socket] != 0;
    const bool affords = zone.character.mGoldMoney >= UtilitySetting::JEWEL_EXTRACT_COST;
    if (!isFilled || SlotOf(zone, 0) == -1 || !affords)
        return zone.Tell(SocketEmptied, Refused);
    AddGold(zone, -UtilitySetting::JEWEL_EXTRACT_COST);
    Give(zone, Item(std::exchange(item->mSocketInfo[socket], 0)), Exchanged);
    TellChange(zone, held);
    zone.Tell(SocketEmptied, Done);
}

/// The one that was there takes the place of the new one, unless that has others beside it.
void ChangePetJewel(Zone& zone, const Request& request) {
    constexpr int32_t pet = 0, fitted = 123, done = 0, refused = 1;
    const int32_t slot = request.At<int32_t>(8);
    const bool goesIn = request.At<uint8_t>(16) != 0;
    ITEM_FACTOR& worn = WornIn(zone.character, pet);
    const ITEM_FACTOR* const jewel = Find(zone, {-1, slot});
    const int32_t room = goesIn ? slot : SlotOf(zone, 0);
    const bool fits = goesIn ? jewel && UtilitySetting::Check_CanPetJewelEquipableItem(jewel->mIndex) &&
                                   UtilitySetting::CHECK_CAN_PET_JEWEL_INSTALL(worn.mIndex)
                             : worn.mSocketInfo[0] != 0 && room != -1;
    if (fits) {
        // The old jewel is copied out first, as the loop below overwrites the pet's sockets.
        const ITEM_FACTOR before = JewelOf(worn);
        ITEM_FACTOR& place = zone.character.mInventoryInfo[room];
        for (int32_t i = 0; i < worn.mSocketInfo.Length(); ++i)
            worn.mSocketInfo[i] = !goesIn ? 0 : i == 0 ? jewel->mIndex : jewel->mSocketInfo[i];
        // From a stack of 3, one goes into the pet and 2 stay, so the old jewel needs a place of
        // its own through Give. A single one leaves its slot to the old jewel, or empty if the pet
        // had none.
        const bool othersStay = AmountIn(zone, room) > 1;
        if (!othersStay)
            place = before;
        else if (--place.mDuplication; before.mIndex != 0)
            Give(zone, before, Exchanged);
        zone.own.mEquipInfo[pet].Assign(worn);
        zone.Tell(PetWears, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, worn);
        zone.Tell(BagHolds, fitted, room, place);
    }
    zone.Tell(PetJewelAnswered, fits ? done : refused, request.At<int32_t>(4), slot, pet, goesIn);
}

bool FitJewel(Zone& zone, const Held& held, int32_t material) {
    const ITEM_FACTOR* const jewel = Find(zone, {-1, material});
    if (!jewel || !UtilitySetting::Check_Jewel(jewel->mIndex))
        return false;
    ITEM_FACTOR* const item = Find(zone, held);
    // The number is copied now, because jewel points at the slot that TakeFrom is about to change.
    const int32_t number = jewel->mIndex, socket = item ? FreeSocketFor(*item, number) : -1;
    if (socket != -1) {
        TakeFrom(zone, material);
        item->mSocketInfo[socket] = number;
        TellChange(zone, held);
    }
    zone.Tell(Smelted, socket != -1 ? Done : Refused);
    return true;
}

bool PolishJewel(Zone& zone, const Held& held, int32_t material) {
    constexpr int32_t chance = 600000, refused = 0, better = 1, broken = 4, polished = 89;
    constexpr int32_t sand[] = {1052, 1053}, dragonBalls[] = {1515, 1516};
    const ITEM_FACTOR* const jewel = Find(zone, held);
    if (!jewel || !UtilitySetting::Check_Jewel(jewel->mIndex))
        return false;
    const bool isGreat = UtilitySetting::RisesWithScales(jewel->mIndex);
    const int32_t next = ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(jewel->mIndex), jewels = isGreat ? 2 : 1;
    const ITEM_FACTOR* const taken = Find(zone, {-1, material});
    const bool serves = taken && std::ranges::count(isGreat ? dragonBalls : sand, taken->mIndex) > 0;
    // A stack that is used up exactly frees its slot for the new jewel. Of 3 great ones, two are
    // taken and one stays, so the result needs room elsewhere.
    const bool hasRoom = jewel->mDuplication == jewels || FitsIntoBag(zone, Item(next)); // where the player sees it
    // Pay stands last, so that nothing is charged when another test fails.
    if (next <= 0 || !serves || jewel->mDuplication < jewels || !hasRoom ||
        !Pay(zone, UtilitySetting::JEWEL_MELT_COST)) {
        zone.Tell(LevelRaised, refused);
        return true;
    }
    // Material and jewels are taken before the outcome is known: a failure gives neither back.
    TakeFrom(zone, material);
    TakeFrom(zone, held.bag, jewels);
    const bool succeeds = Succeeds(zone, chance);
    if (succeeds)
        Give(zone, Item(next), BagReason(polished));
    zone.Tell(LevelRaised, succeeds ? better : broken);
    return true;
}

} // namespace testworld
