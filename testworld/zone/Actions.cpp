/*
 * Answers the requests by which the player's character acts, moves and rolls dice. The handlers in
 * Acting write into zone.own, and those that carry a place pass it through StandAt, which also
 * keeps it. A leap is the special case: Act stores it, and AwaitLanding schedules a later look
 * that sets the character afloat if nothing newer was heard.
 */
#include "testworld/zone/Actions.h"

#include "actors/Steps.h"
#include "actors/player/PlayerAction.h"
#include "testworld/zone/Bodies.h"
#include "testworld/zone/Skills.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

// A byte offset: the id, the action at 4 and the front at 8 come before the three floats. Move has
// no action, so its place begins at 4.
constexpr int Place = 12; // in requests that tell what the character does

void StandAt(Zone& zone, const Request& request, int place) {
    zone.own.mG_ACTION_INFO.SetPlace(
        {request.At<float>(place), request.At<float>(place + 4), request.At<float>(place + 8)});
    KeepStand(zone);
}

/// Only who lands on the ground says so. Of whom nothing is heard for so long, he has fallen into water, and floats.
void AwaitLanding(Zone& zone) {
    constexpr double longest = 5;
    // Act stamps actsSince anew, which tells a later action from this leap. ActHere changes the
    // action without a stamp, so LeapsAway is asked again as well.
    zone.In(longest, [since = zone.actsSince](Zone& later) {
        G_ACTION_INFO& leap = later.own.mG_ACTION_INFO;
        if (!LeapsAway(later.own) || later.actsSince != since)
            return;
        // At speed 5 a long jump ends 11 ahead, a plain one 5.
        const float seconds = leap.mIndex == PlayerAction::LongJump ? 2.2f : 1;
        leap.SetPlace(leap.Place() + Ahead(leap.mFront) * leap.mSpeed * seconds);
        leap.mIndex = PlayerAction::FloatOnWater;
        leap.mSpeed = 0;
    });
}

void Act(Zone& zone, const Request& request) {
    wire::WireReader read({reinterpret_cast<const uint8_t*>(request.bytes.data()), request.bytes.size()}, 4);
    auto action = Fresh<G_ACTION_INFO>();
    read(action);
    // Life is checked first, so a dead character pays nothing.
    if (zone.own.mLifeInfo[1] <= 0 || !PayFor(zone, action))
        return zone.Tell(ActionRefused);
    // The place is set after Assign, which would otherwise overwrite it.
    zone.own.mG_ACTION_INFO.Assign(action);
    zone.actsSince = zone.now;
    StandAt(zone, request, Place);
    if (LeapsAway(zone.own))
        AwaitLanding(zone);
    TellAction(zone, PlayerSort, Zone::OwnIndex, zone.own.mG_ACTION_INFO);
}

void ActHere(Zone& zone, const Request& request) {
    if (zone.own.mLifeInfo[1] <= 0)
        return;
    zone.own.mG_ACTION_INFO.mIndex = request.At<int32_t>(4);
    zone.own.mG_ACTION_INFO.mFront = request.At<float>(8);
    StandAt(zone, request, Place);
    Work(zone, zone.own.mG_ACTION_INFO.mIndex);
}

void Move(Zone& zone, const Request& request) {
    StandAt(zone, request, 4);
}

void RollDice(Zone& zone, const Request&) {
    const auto die = [&] { return int32_t(zone.chance() % 6); }; // players add one
    const int32_t first = die(), second = die();
    zone.Tell(DiceFall, Zone::OwnIndex, Zone::OwnNumber, first, second);
}

} // namespace

const Topic Acting{.answers = {{7, Act}, {8, ActHere}, {9, Move}, {114, RollDice}}};

// A jump on the spot has no speed and does not count.
bool LeapsAway(const G_OBJECT_FOR_AVATAR& player) {
    const G_ACTION_INFO& action = player.mG_ACTION_INFO;
    return (action.mIndex == PlayerAction::LongJump || action.mIndex == PlayerAction::Jump) && action.mSpeed > 0;
}

} // namespace testworld
