#include "testworld/zone/Travel.h"

#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_PARTY_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "testworld/zone/Zone.h"

#include <ctime>

namespace testworld {
namespace {

enum LogoutInfo { ZoneNumber, X, Z, Front };

void Greet(Zone& zone) {
    zone.own = AsSeen(zone.character);
    const engine::Array<float>& place = zone.character.mLogoutInfo;
    Put(zone.own.mG_ACTION_INFO, {place[X], place[Z]}, place[Front]);
    constexpr int32_t mostPlayers = 100, channel = 1, none = 0;
    zone.Tell(ZoneEntered, mostPlayers, int32_t(1), Fresh<G_WORLD_INFO>(), Fresh<G_CASTLE_INFO>(), channel,
              zone.character, Fresh<G_PARTY_INFO>(), Fresh<G_GUILD_INFO>(), Zone::OwnIndex, Zone::OwnNumber, zone.own,
              none, none);
}

void GoOn(Zone& zone, const Request& request) {
    constexpr int32_t granted = 0;
    const int32_t next = request.At<int32_t>(8);
    ArriveIn(zone.character, next);
    zone.Tell(ZoneChanged, granted, next, wire::Put("127.0.0.1", 16), zone.port);
}

void TellTime(Zone& zone, const Request&) {
    zone.Tell(ServerTimeIs, int32_t(std::time(nullptr)));
}

void PutElsewhere(Zone& zone, const app::Arguments& with) {
    constexpr double anywhere = -1000;
    constexpr int32_t arrives = 1;
    G_ACTION_INFO& action = zone.own.mG_ACTION_INFO;
    Put(action, {float(with.Number(0, anywhere)), float(with.Number(1, anywhere))}, action.mFront);
    action.mIndex = arrives;
    TellAction(zone, PlayerSort, Zone::OwnIndex, action);
}

} // namespace

const Topic Travelling{
    .answers = {{5, GoOn}, {130, TellTime}}, .commands = {{"place X Z", PutElsewhere}}, .greet = Greet};

int32_t ZoneOf(const G_AVATAR_INFO& character) {
    return int32_t(character.mLogoutInfo[ZoneNumber]);
}

void ArriveIn(G_AVATAR_INFO& character, int32_t zone) {
    KeepPlace(character, zone, {0, 9}, 180); // in town, before the great hall
}

void KeepPlace(G_AVATAR_INFO& character, int32_t zone, Spot spot, float front) {
    character.mLogoutInfo[ZoneNumber] = float(zone);
    character.mLogoutInfo[X] = spot.x;
    character.mLogoutInfo[Z] = spot.z;
    character.mLogoutInfo[Front] = front;
}

} // namespace testworld
