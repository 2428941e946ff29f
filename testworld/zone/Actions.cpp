#include "testworld/zone/Actions.h"

#include "testworld/zone/Bodies.h"
#include "testworld/zone/Skills.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int Place = 12; // in requests that tell what the character does

void StandAt(Zone& zone, const Request& request, int place) {
    zone.own.mG_ACTION_INFO.SetPlace(
        {request.At<float>(place), request.At<float>(place + 4), request.At<float>(place + 8)});
    KeepStand(zone);
}

void Act(Zone& zone, const Request& request) {
    wire::WireReader read({reinterpret_cast<const uint8_t*>(request.bytes.data()), request.bytes.size()}, 4);
    auto action = Fresh<G_ACTION_INFO>();
    read(action);
    if (zone.own.mLifeInfo[1] <= 0 || !PayFor(zone, action))
        return zone.Tell(ActionRefused);
    zone.own.mG_ACTION_INFO.Assign(action);
    StandAt(zone, request, Place);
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

} // namespace testworld
