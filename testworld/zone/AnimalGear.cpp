/*
 * Changes the three sockets of a soul animal, whether it is worn or in the bag: Dress swaps
 * pieces, Reinforce improves them for gold and a stone, and a script command fills them at once.
 * AnimalAt finds the animal, the handlers write into it directly, and TellGear then tells the
 * client. Reinforce also takes pieces that lie loose in the bag. Requests are checked in full
 * before anything is changed, and a refusal is answered, too.
 */
#include "testworld/zone/AnimalGear.h"

#include "core/E_ITEM_TYPE.h"
#include "rules/ItemKinds.h"
#include "rules/RidingAnimals.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Upgrades.h"
#include "testworld/zone/Wearing.h"
#include "testworld/zone/Zone.h"

#include <utility>

namespace testworld {
namespace {

using namespace UtilitySetting;

constexpr int32_t Animal = 7, Helmets = 40; // the slot, the first kind of pieces

/// As requests name it: -1 for the one that is worn, else a slot of the bag.
ITEM_FACTOR* AnimalAt(Zone& zone, int32_t place) {
    // Find takes a worn slot and a bag slot, with -1 for the one not meant: place -1 asks for {7,
    // -1}, place 5 for {-1, 5}. Another kind of item gives null, like an empty find.
    ITEM_FACTOR* const animal = Find(zone, {place == -1 ? Animal : -1, place});
    return animal && IsKind(animal->mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL) ? animal : nullptr;
}

void TellGear(Zone& zone, int32_t place, Told worn) {
    if (place != -1)
        return TellSlot(zone, Improved, place);
    const ITEM_FACTOR& animal = WornIn(zone.character, Animal);
    // The player's visible look has a record of its own, which has to follow the worn animal. For
    // an animal in the bag, worn is not used.
    zone.own.mEquipInfo[Animal].Assign(animal);
    zone.Tell(worn, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, animal);
}

/// What was there before goes into the bag.
bool Change(Zone& zone, const Request& request) {
    const int32_t place = request.At<int32_t>(4), slot = request.At<int32_t>(8), socket = request.At<int32_t>(12);
    const bool putsOn = request.At<uint8_t>(16) != 0;
    ITEM_FACTOR* const animal = AnimalAt(zone, place);
    if (!animal || socket < 0 || socket > 2)
        return false;
    const ITEM_FACTOR* const held = Find(zone, {-1, slot});
    // 0 stands for no piece, both in the request's outcome and in a socket. The index is copied
    // here because TakeFrom below changes the slot that held points to.
    const int32_t piece = putsOn && held ? held->mIndex : 0, before = animal->mSocketInfo[socket];
    // Socket 0 takes kind 40, socket 1 kind 41, socket 2 kind 42. Taking off needs a piece that is
    // there.
    const bool fits = putsOn ? IsValidSoulAnimalEquip(Helmets + socket, piece) : before != 0;
    // Checked before the new piece leaves the bag, so a swap needs a free slot, too.
    if (!fits || (before != 0 && FreeSlots(zone) == 0))
        return false;
    animal->mSocketInfo[socket] = piece;
    if (putsOn)
        TakeFrom(zone, slot);
    if (before != 0)
        Give(zone, Item(before), Exchanged);
    TellGear(zone, place, AnimalWears);
    return true;
}

void Dress(Zone& zone, const Request& request) {
    constexpr int32_t done = 0, refused = 1;
    zone.Tell(AnimalDressed, Change(zone, request) ? done : refused);
}

/// The higher a piece, the more often it fails. Only a divine stone saves it then.
void Reinforce(Zone& zone, const Request& request) {
    // With place -2, at is the bag slot of a loose piece; otherwise place names the animal as in
    // AnimalAt, and at is a socket from 0 to 2.
    constexpr int32_t inBag = -2, cost = 100000, refused = -1;
    constexpr int32_t certain = 1000000, harder = 45000; // in millionths, a step
    const int32_t place = request.At<int32_t>(4), at = request.At<int32_t>(8), stoneSlot = request.At<int32_t>(12);
    ITEM_FACTOR* const holder = place == inBag       ? Find(zone, {-1, at})
                                : at >= 0 && at <= 2 ? AnimalAt(zone, place)
                                                     : nullptr;
    const ITEM_FACTOR* const stone = Find(zone, {-1, stoneSlot});
    const int32_t piece = !holder ? 0 : place == inBag ? holder->mIndex : holder->mSocketInfo[at];
    // Pay stands last, so that money goes only when all else is in order.
    if (!IsCanEnhancedSoulAnimalEquip(piece) || !stone || !IsAnimalEquipStone(stone->mIndex) || !Pay(zone, cost))
        return zone.Tell(AnimalGearReinforced, refused, place, at, zone.character.mInventorySilverMoney, piece);
    // A piece improved 3 times succeeds with 1000000 - 3 * 45000 = 865000 millionths, or 86.5
    // percent.
    const bool better = Succeeds(zone, certain - harder * GetSoulAnimalEquipImprove(piece));
    // The next better piece has the next index. A failure leaves 0, no piece, unless the stone was
    // divine; the stone is used up in either case.
    const int32_t becomes = better ? piece + 1 : IsDivineAnimalEquipStone(stone->mIndex) ? piece : 0;
    TakeFrom(zone, stoneSlot);
    if (place != inBag) {
        holder->mSocketInfo[at] = becomes;
        TellGear(zone, place, AnimalGearChanges);
    } else if (becomes != piece) {
        TakeFrom(zone, at);
        if (becomes != 0)
            Give(zone, Item(becomes), AnimalGearImproved);
    }
    zone.Tell(AnimalGearReinforced, int32_t(better), place, at, zone.character.mInventorySilverMoney, becomes);
}

/// All three pieces, reinforced so far.
void ArmByScript(Zone& zone, const app::Arguments& with) {
    const int32_t improve = std::clamp(int32_t(with.Number(0)), 0, BestAnimalEquip);
    ITEM_FACTOR& animal = WornIn(zone.character, Animal);
    // The bases stand in the order of the sockets. With 3, each socket gets its base index plus 3.
    for (int32_t socket = 0; const int32_t plainest : {HELMET_BASE_INDEX, SADDLE_BASE_INDEX, GLOVE_BASE_INDEX})
        animal.mSocketInfo[socket++] = plainest + improve;
    TellGear(zone, -1, AnimalWears);
}

} // namespace

const Topic AnimalGear{
    .answers = {{118, Dress}, {119, Reinforce}},
    .commands = {{"arm-animal IMPROVE", ArmByScript, "gives the soul animal a whole set of gear, so far improved"}}};

} // namespace testworld
