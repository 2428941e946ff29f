/*
 * Takes the player from place to place and from zone to zone. What holds it together is the
 * character's mLogoutInfo: a journey writes zone, spot and facing there, TellWay tells the player
 * to go, and Greet reads it when he arrives. GoOn answers his request by way of Plan, Judge and
 * Begin, while scripts and other topics use SendTo, which asks neither price nor level. From the
 * grant until the next Greet, zone.leaves is set and guards the kept destination.
 */
#include "testworld/zone/Travel.h"

#include "core/ZoneMove.h"
#include "data/PORTAL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SERVER_FIELD_TELEPORT_INFO.h"
#include "data/ZONE_DATA.h"
#include "records/G_GUILD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/Towers.h"
#include "rules/TribesAndMaps.h"
#include "rules/ZoneRoutes.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Channels.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Guilds.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

/// A portal shows once the player knows how many guards stand there.
void ShowPortals(Zone& zone) {
    constexpr int32_t guardsOfPortal = 11, noGuards = 0;
    for (const PORTAL_DATA& portal : Data().GET_PORTAL_FOR_ZONE(zone.number))
        zone.Tell(NewsAre, guardsOfPortal, portal.mIndex, noGuards);
}

void Greet(Zone& zone) {
    // He has arrived, so his stand may be kept again and new journeys are planned anew.
    zone.leaves = false;
    zone.own = AsSeen(zone.character);
    const engine::Array<float>& place = zone.character.mLogoutInfo;
    Put(zone.own.mG_ACTION_INFO, {place[X], place[Z]}, place[Front]);
    Reckon(zone);
    // Nothing kept means full: with at most 300, a kept 0 gives 300, 120 gives 120 and 350 gives
    // 300. That is why death needs the value Fallen, as 0 could not tell it.
    const auto left = [](float kept, int32_t most) { return kept > 0 ? std::min(int32_t(kept), most) : most; };
    zone.own.mLifeInfo[1] = place[LifeLeft] == Fallen ? 0 : left(place[LifeLeft], zone.own.mLifeInfo[0]);
    zone.own.mManaInfo[1] = left(place[ManaLeft], zone.own.mManaInfo[0]);
    if (zone.own.mLifeInfo[1] == 0)
        zone.own.mG_ACTION_INFO.mIndex = DyingOf(zone.own);
    FillGuilds(zone);
    zone.world.mWorldNumber = Zone::WorldNumber;
    const G_GUILD_INFO* guild = OwnGuild(zone);
    constexpr int32_t mostPlayers = 100, none = 0;
    zone.Tell(ZoneEntered, mostPlayers, int32_t(1), zone.world, zone.castles, zone.channel, zone.character, zone.party,
              guild ? *guild : Fresh<G_GUILD_INFO>(), Zone::OwnIndex, Zone::OwnNumber, zone.own, none, none);
    ShowPortals(zone);
}

/// The gate of the zone that leads there; null when none does.
const PORTAL_DATA* GateTo(const Zone& zone, int32_t next) {
    for (const PORTAL_DATA& portal : Data().GET_PORTAL_FOR_ZONE(zone.number))
        if (portal.mToZoneIndex == next)
            return &portal;
    return nullptr;
}

/// A few steps from where it comes out, or the character would go straight back.
void ComeOut(G_AVATAR_INFO& character, const PORTAL_DATA& portal) {
    constexpr float steps = 11;
    // If the gate on the other side is not found, nothing is written, and the arrival that Begin
    // has already kept stays.
    for (const PORTAL_DATA& exit : Data().GET_PORTAL_FOR_ZONE(portal.mToZoneIndex))
        if (exit.mIndex == portal.mToZonePortalIndex) {
            // Turned away from the gate. For an angle of 270 the front is 450, so the sine is 1
            // and the cosine 0: he stands 11 further along x, and 360 is taken off to keep 90.
            const float front = exit.mAngle + 180, angle = front * float(M_PI) / 180;
            const Spot spot{exit.mPos_X + std::sin(angle) * steps, exit.mPos_Z + std::cos(angle) * steps};
            KeepPlace(character, portal.mToZoneIndex, spot, std::fmod(front, 360.f));
        }
}

enum Result : int32_t { Granted, Full, NoEntry, LevelTooLow };

void TellWay(Zone& zone, Result result, int32_t next) {
    // Only ever sets the flag: a refusal after a grant must not make the zone forget that he is
    // going.
    zone.leaves |= result == Granted;
    zone.Tell(ZoneChanged, result, next, wire::Put("127.0.0.1", 16), zone.port);
}

/// Whoever leaves a battle asks for the home of his people, which may not be open to him yet.
int32_t OpenTo(const G_AVATAR_INFO& character, int32_t zone) {
    return zone == UtilitySetting::GetHomeTownZoneNumber(AVATAR_EXTENSIONS::GetTribe_Look(character))
               ? HomeOf(character)
               : zone;
}

/// A way that the player wants to go.
struct Journey {
    int32_t how = 0, next = 0;
    const PORTAL_DATA* portal = nullptr;                 // through which he goes
    const SERVER_FIELD_TELEPORT_INFO* landing = nullptr; // where the ferrywoman sets him down
    int32_t silver = 0, gold = 0;                        // its price
};

/// Who takes him across names the place; null on other journeys.
const SERVER_FIELD_TELEPORT_INFO* LandingOf(int32_t next, int32_t place) {
    if (LandOf(next) != SharedField)
        return nullptr;
    Data().LOAD_SERVER_FIELD_TELEPORT_INFO_CSV();
    const SERVER_FIELD_TELEPORT_INFO* landing = Data().GET_SERVER_FIELD_TELEPORT_INFO().Find(place);
    // A place that belongs to another zone counts as none, so the request cannot combine one zone
    // with a spot in the other.
    return landing && landing->mZone == next ? landing : nullptr;
}

void SetDown(G_AVATAR_INFO& character, const SERVER_FIELD_TELEPORT_INFO& landing) {
    const Spot spot{landing.mPosX, landing.mPosZ};
    // FromMiddle with an empty spot is the middle itself, so he looks toward it.
    KeepPlace(character, landing.mZone, spot, Toward(spot, FromMiddle(landing.mZone, {})));
}

/// Whoever stands where no way leads may, in the midst of a fight, too.
bool ArrivesAnew(const Zone& zone, const Journey& journey) {
    return journey.how == ZoneMove::Led && journey.next == zone.number;
}

Journey Plan(const Zone& zone, const Request& request) {
    constexpr int32_t keeper = 1; // of a tower, who asks for silver, too
    const int32_t how = request.At<int32_t>(4), who = request.At<int32_t>(12);
    const int32_t next =
        how == ZoneMove::ToLevelBattle ? OpenFront(zone) : OpenTo(zone.character, request.At<int32_t>(8));
    // One field of the request names either the keeper or a landing place. The landing is looked
    // up first, so place 1 in a shared field is not taken for the keeper.
    Journey journey{.how = how, .next = next, .landing = LandingOf(next, who)};
    const bool byKeeper = who == keeper && !journey.landing;
    // Whoever runs or rides is told to be paces before the gate that he has reached, so where he stands tells nothing.
    if (how == ZoneMove::ThroughPortal && !byKeeper)
        journey.portal = GateTo(zone, next);
    // Before the prices, so arriving anew costs nothing.
    if (ArrivesAnew(zone, journey))
        return journey;
    // At most one price is set. The keeper's goes first and the gold of the landing last.
    if (byKeeper)
        journey.silver = UtilitySetting::CostOfClimb(zone.number, next);
    else if (how == ZoneMove::ByMap)
        journey.silver = UtilitySetting::CostByMap(Data().GetZoneData(zone.number), Data().GetZoneData(next),
                                                   AVATAR_EXTENSIONS::GetTribe_Look(zone.character));
    else if (journey.landing)
        journey.gold = journey.landing->mGold;
    return journey;
}

bool IsOpen(const Zone& zone, const Journey& journey) {
    const int32_t next = journey.next;
    // The zone must be known before the other questions are asked about it. Arriving anew skips
    // them all, as he is there already.
    return ArrivesAnew(zone, journey) || (Data().mZONE_INFO.Has(next) && AdmitsRaiders(zone, next) &&
                                          AdmitsFighters(zone, next) && AdmitsToCastle(zone, next));
}

/// Everybody may go home, or arrive anew where he is.
int32_t LowestLevel(const Zone& zone, const Journey& journey) {
    const bool isFree = journey.next == HomeOf(zone.character) || journey.next == zone.number;
    // The limit of a gate holds even on the way home: a gate for level 50 asks 50, though home by
    // another way asks 0.
    return journey.portal ? journey.portal->mLimitLevel : isFree ? 0 : Data().mZONE_INFO.Get(journey.next).mMinLevel;
}

Result Judge(const Zone& zone, const Journey& journey) {
    const G_AVATAR_INFO& own = zone.character;
    // A closed zone or a thin purse is told before a low level. This order also keeps LowestLevel
    // from looking up a zone that does not exist.
    if (!IsOpen(zone, journey) || journey.silver > own.mInventorySilverMoney || journey.gold > own.mGoldMoney)
        return NoEntry;
    return own.mLevel < LowestLevel(zone, journey) ? LevelTooLow : Granted;
}

// Only for journeys that Judge has granted, as the prices are not compared with the purse again.
void Begin(Zone& zone, const Journey& journey) {
    ComeToRaid(zone, journey.next, journey.how == ZoneMove::Led);
    if (!ArrivesAnew(zone, journey))
        PayForRaid(zone, journey.next);
    if (journey.silver > 0)
        TakeCoins(zone, journey.silver);
    if (journey.gold > 0)
        AddGold(zone, -journey.gold);
    const Spot spot = ArrivalAtCastle(zone, journey.next);
    // The common arrival is kept first, then overwritten by the gate or the landing if there is
    // one. Turned round, the common one would win.
    KeepPlace(zone.character, journey.next, spot, Toward(spot, FromMiddle(journey.next, {})));
    if (journey.portal)
        ComeOut(zone.character, *journey.portal);
    if (journey.landing)
        SetDown(zone.character, *journey.landing);
}

void GoOn(Zone& zone, const Request& request) {
    // The first grant has already taken the price and kept the destination, so the same answer is
    // simply repeated.
    if (zone.leaves) // he asks again because the answer is late, and pays nothing
        return ComeAnew(zone);
    // Here the second field is a channel and no zone, so Plan must not see it.
    if (request.At<int32_t>(4) == ZoneMove::ToChannel)
        return TakeChannel(zone, request.At<int32_t>(8)) ? ComeAnew(zone) : TellWay(zone, NoEntry, zone.number);
    const Journey journey = Plan(zone, request);
    const Result result = Judge(zone, journey);
    if (result == Granted)
        Begin(zone, journey);
    TellWay(zone, result, journey.next);
}

void TellTime(Zone& zone, const Request&) {
    zone.Tell(ServerTimeIs, Now());
}

void PutElsewhere(Zone& zone, const app::Arguments& with) {
    constexpr double anywhere = -1000;
    PutPlayer(zone, {float(with.Number(0, anywhere)), float(with.Number(1, anywhere))});
}

/// He has sunk into the ground. The dead lie where they fell.
void PutBack(Zone& zone, const Request&) {
    if (zone.own.mLifeInfo[1] > 0)
        PutPlayer(zone, PlaceOf(zone.own));
}

void SendByScript(Zone& zone, const app::Arguments& with) {
    const int32_t next = int32_t(with.Number(0));
    // ArriveIn looks the zone up to find its land, so an unknown number has to stop here.
    if (!Data().mZONE_INFO.Has(next))
        throw engine::Failure("there is no such zone");
    SendTo(zone, next);
}

// The master of the player's guild calls him to a zone.

void CallByScript(Zone& zone, const app::Arguments& with) {
    // This only asks. The player moves when he answers, which brings FollowCall.
    zone.Tell(GuildCalls, int32_t(with.Number(0)));
}
void FollowCall(Zone& zone, const Request& request) {
    constexpr int32_t channels = 1000; // a place is one number
    // What stands above the hundreds is dropped: 2037 leads to zone 37.
    const int32_t next = request.At<int32_t>(4) % channels;
    Data().mZONE_INFO.Has(next) ? SendTo(zone, next) : TellWay(zone, NoEntry, next);
}

/// To a place in the fields of all servers.
void SendToField(Zone& zone, const app::Arguments& with) {
    Data().LOAD_SERVER_FIELD_TELEPORT_INFO_CSV();
    const SERVER_FIELD_TELEPORT_INFO* point = Data().GET_SERVER_FIELD_TELEPORT_INFO().Find(int32_t(with.Number(0)));
    if (!point)
        throw engine::Failure("there is no such place");
    SetDown(zone.character, *point);
    TellWay(zone, Granted, point->mZone);
}

} // namespace

const Topic Travelling{
    .answers = {{5, GoOn}, {91, PutBack}, {92, FollowCall}, {130, TellTime}},
    .commands = {{"place X Z", PutElsewhere, "puts the player there"},
                 {"field PLACE", SendToField, "sends the player into the fields of all servers"},
                 {"zone N", SendByScript, "sends the player there"},
                 {"guild-call ZONE", CallByScript, "the master of his guild calls the player there"}},
    .greet = Greet};

void ComeAnew(Zone& zone) {
    // Sends him to the zone that is kept, so whoever calls this for a new destination must have
    // written it before.
    TellWay(zone, Granted, ZoneOf(zone.character));
}

void SendTo(Zone& zone, int32_t next) {
    if (!zone.leaves) // or he would see the place that he was told first, and be in this one
        ArriveIn(zone.character, next);
    ComeAnew(zone);
}

void SendHome(Zone& zone) {
    SendTo(zone, HomeOf(zone.character));
}

void SendHomeSoon(Zone& zone) {
    constexpr double looksAround = 4;
    // The home is worked out when the time is up, not now.
    zone.In(looksAround, SendHome);
}

void PutPlayer(Zone& zone, Spot spot) {
    G_ACTION_INFO& action = zone.own.mG_ACTION_INFO;
    Put(action, spot, action.mFront);
    action.mIndex = AppearingOf(zone.own);
    // Kept at once, so that a visit which ends now goes on from the new spot.
    KeepStand(zone);
    TellAction(zone, PlayerSort, Zone::OwnIndex, action);
}

void KeepStand(Zone& zone) {
    // While he leaves, mLogoutInfo holds where he goes. Writing his present stand there would
    // bring him back here.
    if (!zone.leaves)
        KeepPlace(zone.character, zone.number, PlaceOf(zone.own), zone.own.mG_ACTION_INFO.mFront);
}

int32_t ZoneOf(const G_AVATAR_INFO& character) {
    return int32_t(character.mLogoutInfo[ZoneNumber]);
}

Land LandOf(int32_t zone) {
    const ZONE_DATA& data = Data().mZONE_INFO.Get(zone);
    switch (data.mZoneType) {
    case E_ZONT_TYPE::None:
        return Town;
    case E_ZONT_TYPE::Field:
        return data.IsServerIntegrationFieldMap() ? SharedField : Field;
    case E_ZONT_TYPE::Dungeon:
    case E_ZONT_TYPE::Paid_Dungeon:
        return Cave;
    case E_ZONT_TYPE::Siege_Warfare:
        return CastleLand;
    default:
        // For other types the resource index itself is the land, so the values of Land must agree
        // with those indices.
        return Land(data.mResourceIndex);
    }
}

std::vector<int32_t> ZonesWithWays() {
    std::vector<int32_t> zones;
    for (const auto& [zone, _] : Data().mZONE_INFO)
        if (const Land land = LandOf(zone); land == Town || land == Field || land == Cave || land == SharedField)
            zones.push_back(zone);
    return zones;
}

Spot FromMiddle(int32_t zone, Spot spot) {
    // Turns a spot reckoned from the middle into one on the map. With a correction of 100 and -50,
    // the spot 0, 9 becomes -100, 59. The y of the correction belongs to z.
    const engine::Vec2& toMiddle = Data().mZONE_INFO.Get(zone).mMapCorrectionPos;
    return {spot.x - toMiddle.x, spot.z - toMiddle.y};
}

Spot ArrivalIn(int32_t zone) {
    const Land land = LandOf(zone);
    return FromMiddle(zone, land == Town         ? Spot{0, 9}
                            : land == BloodHall  ? Spot{0, -96} // before its gate
                            : land == CastleLand ? Spot{0, -144}
                                                 : Spot{0, -66});
}

void ArriveIn(G_AVATAR_INFO& character, int32_t zone) {
    // The offsets are reckoned from the middle, and he faces it.
    const Spot spot = ArrivalIn(zone);
    KeepPlace(character, zone, spot, Toward(spot, FromMiddle(zone, {})));
}

int32_t HomeOf(const G_AVATAR_INFO& character) {
    // Goes by HomeTribe and not by the tribe he looks like; OpenTo depends on that difference.
    return UtilitySetting::GetHomeTownZoneNumber(UtilitySetting::HomeTribe(character));
}

void KeepPlace(G_AVATAR_INFO& character, int32_t zone, Spot spot, float front) {
    // Must come before the zone is written, since ZoneOf reads the same array. The 0 makes Greet
    // give him full life in the new zone; within the same zone Fallen stays, and he is still dead
    // when he comes back.
    if (zone != ZoneOf(character) && character.mLogoutInfo[LifeLeft] == Fallen) // he is led out of a battle, or a raid
        character.mLogoutInfo[LifeLeft] = 0;
    character.mLogoutInfo[ZoneNumber] = float(zone);
    character.mLogoutInfo[X] = spot.x;
    character.mLogoutInfo[Z] = spot.z;
    character.mLogoutInfo[Front] = front;
}

} // namespace testworld
