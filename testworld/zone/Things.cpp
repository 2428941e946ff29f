/*
 * Keeps what lies on the ground: finds that come back after a while, and drops that belong to the
 * player at first. Lay and Remove change zone.things and tell the player, so both stay in step.
 * Timers remember a thing by its index and look it up again, since it may be gone by then.
 */
#include "testworld/zone/Things.h"

#include "testworld/zone/Bag.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

enum Action : int32_t { Falls = 1, Lies, IsFree };
enum Owner : int32_t { Anybody, OnePlayer };

struct Find {
    int32_t item, amount;
    Spot spot;
};
constexpr int32_t Coins = 1, Potion = 35;
constexpr double Away = 120; // seconds
/// Places that are free in every zone. Towns are swept: whoever stands near such things runs for them.
constexpr Find Finds[] = {{Coins, 120, {3, 6}}, {Potion, 2, {-3, 11}}, {Coins, 900, {1, -9}}};

Thing& Lay(Zone& zone, const ITEM_FACTOR& item, Spot spot, Owner owner) {
    Thing& thing = zone.things.emplace_back();
    // The count goes on when Greet clears the things, so an old timer can't meet a new thing under
    // its number.
    thing.index = ++zone.lastThing;
    thing.seen.Initialize();
    thing.seen.mITEM_FACTOR.Assign(item);
    thing.seen.mOwnerType = owner;
    thing.seen.mOwnerName = owner == OnePlayer ? zone.own.mAvatarName : "";
    Put(thing.seen.mG_ACTION_INFO, spot, float(zone.chance() % 360));
    thing.seen.mG_ACTION_INFO.mIndex = Lies;
    zone.Tell(ThingComes, thing.index, NumberOf(thing.index), thing.seen);
    return thing;
}

Thing* FindThing(Zone& zone, int32_t index) {
    const auto found = std::ranges::find(zone.things, index, &Thing::index);
    return found == zone.things.end() ? nullptr : &*found;
}

void Remove(Zone& zone, int32_t index) {
    // Tells nothing when the thing is already gone, as when the timer of a drop ends after it was
    // picked up.
    if (std::erase_if(zone.things, [&](const Thing& thing) { return thing.index == index; }) > 0)
        zone.Tell(ThingGoes, index, NumberOf(index));
}

void LayFind(Zone& zone, int32_t which) {
    const Find& find = Finds[which];
    // Remembers which find this is, so that PickUp can lay it again.
    Lay(zone, Item(find.item, find.amount), FromMiddle(zone.number, find.spot), Anybody).find = which;
}

void Greet(Zone& zone) {
    // Comes before the check for towns, so that things from the last zone vanish there too.
    zone.things.clear();
    if (LandOf(zone.number) == Town)
        return;
    for (int32_t which = 0; which < int32_t(std::size(Finds)); ++which)
        LayFind(zone, which);
}

bool IsHis(const Zone& zone, const Thing& thing) {
    return thing.seen.mOwnerType == Anybody || thing.seen.mOwnerName == zone.own.mAvatarName;
}

} // namespace

const Topic Things{.greet = Greet};

void Drop(Zone& zone, const ITEM_FACTOR& item, Spot spot) {
    constexpr double his = 10, lies = 60;
    const int32_t index = Lay(zone, item, spot, OnePlayer).index;
    // For 10 seconds the drop is the player's alone, then anybody's for the remaining 50. Changing
    // the owner type is enough, since IsHis looks at it before the name.
    zone.In(his, [index](Zone& later) {
        if (Thing* thing = FindThing(later, index)) {
            thing->seen.mOwnerType = Anybody;
            thing->seen.mG_ACTION_INFO.mIndex = IsFree;
            TellAction(later, ItemSort, index, thing->seen.mG_ACTION_INFO);
        }
    });
    zone.In(lies, [index](Zone& later) { Remove(later, index); });
}

void PickUp(Zone& zone, int32_t index) {
    const Thing* thing = FindThing(zone, index);
    // The bag is asked last because putting the item in changes it. If it refuses, the thing stays
    // where it is.
    if (!thing || !IsHis(zone, *thing) || !PutIntoBag(zone, thing->seen.mITEM_FACTOR))
        return;
    // The number is copied for the timer, because the thing itself is removed below. The same find
    // lies there again after 120 seconds.
    if (const int32_t which = thing->find; which >= 0)
        zone.In(Away, [which](Zone& later) { LayFind(later, which); });
    Remove(zone, index);
}

} // namespace testworld
