/*
 * Tells how a portal of the present zone looks to the current character and what it answers on
 * being walked into. GetPortalLook first asks whose zone this is, then chooses by the portal's
 * minimap icon. AskPortal checks the distance and the forest's own ways, then hands over to Enter,
 * which tries the special destinations before Onward applies the rules of the present zone. Looks
 * and answers follow separate rules, so a portal can look open and still refuse, and a changed
 * rule may have to be changed on both paths. Everything is read afresh from the global state and
 * the own avatar; nothing is stored here.
 */
#include "rules/Portals.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "data/Contents.h"
#include "data/PORTAL_DATA.h"
#include "data/PlacesAndPeople.h"
#include "data/S15_GAME_DEF.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/RaidZones.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"

using namespace SpecialZone;
using namespace UtilitySetting;

namespace {

constexpr int32_t SoulAnimalContent = 303;
// Follows the tribes 1 to 3, so that a look can be compared directly with what TownOf returns.
constexpr int32_t VagabondLook = 4;

/// The state of the tribes' battle for one place.
enum Battle : int32_t { NoBattle, BattleAhead, BattleRuns };

const G_AVATAR_INFO& Own() {
    return GET_CURRENT_AVATAR();
}
int32_t Zone() {
    return Global().mZONE_NUMBER;
}
const G_WORLD_INFO& World() {
    return Global().mG_WORLD_INFO;
}
bool OnFirstChannel() {
    return Global().mCHANNEL_NUMBER == 1;
}
// A character exactly at the limit may pass.
bool IsTooLow(const PORTAL_DATA& portal) {
    return Own().mLevel < portal.mLimitLevel;
}

/// Zones whose portals each serve one tribe.
bool IsTribeCrossing(int32_t zone) {
    return (zone >= 115 && zone <= 118) || (zone >= 155 && zone <= 158);
}
/// The tribe whose town that is; 0 for other zones.
int32_t TownOf(int32_t zone) {
    // Zones 1 to 3 carry the number of their tribe, so zone 2 gives 2.
    return zone == VagabondTown ? VagabondLook : zone >= 1 && zone <= 3 ? zone : 0;
}
// Zones that are no town fit everyone. Look 2 fits zone 2 and any zone outside the towns, but not
// zone 3.
bool FitsTown(int32_t look, int32_t zone) {
    return TownOf(zone) == 0 || TownOf(zone) == look;
}

// How portals look

PortalLook OpenFromLevel(int32_t level) {
    return Own().mLevel < level ? BarredPortal : OpenPortal;
}

bool BattleRunsHere() {
    return Global().Check_MinLv81_Field_Zone() && World().mTribeOccupationBattleState == BattleRuns;
}

// One guard is enough to bar the way. Vagabonds pass guards, but not on extension servers.
PortalLook Guarded(int32_t guardCount) {
    const bool passes = !Contents().OnExtensionServer() && AVATAR_EXTENSIONS::CheckVagabond(Own());
    return guardCount <= 0 || passes ? OpenPortal : BarredPortal;
}

PortalLook InOwnZone(const PORTAL_DATA& portal, int32_t soulAnimals) {
    const int32_t battleLevel = S15_GAME_DEF::TribeOccupationBattleLevel();
    switch (portal.mMinimapIcon) {
    case PORTAL_DATA::NearWay:
        // The only near way at home that can look barred: from the vagabonds' town to DragonPlain
        // while the battle runs.
        return Zone() == VagabondTown && portal.mToZoneIndex == DragonPlain &&
                       World().mTribeOccupationBattleState == BattleRuns
                   ? OpenFromLevel(battleLevel)
                   : OpenPortal;
    case PORTAL_DATA::FarWay:
        // During the battle its level replaces the portal's own limit; the two are not combined.
        return OpenFromLevel(BattleRunsHere() ? battleLevel : portal.mLimitLevel);
    case PORTAL_DATA::RaidWay:
        // Outside these field zones the level doesn't show at home, yet Enter still refuses
        // whoever is below the portal's limit.
        return Global().Check_MinLv113_Field_Zone() ? OpenFromLevel(portal.mLimitLevel) : OpenPortal;
    case PORTAL_DATA::ForestWay:
        if (!Global().Check_Tribe_Town_Zone())
            return NoPortal;
        // A negative soulAnimals closes the portal whether or not the content is active, so this
        // comes before the question about the content.
        if (soulAnimals < 0)
            return ClosedPortal;
        return Contents().GET_CONTENTS_ACTIVE_DATA(SoulAnimalContent) && portal.mToZoneIndex == ForestRim ? ForestPortal
                                                                                                          : NoPortal;
    default:
        return NoPortal;
    }
}

PortalLook RaidWayAbroad(const PORTAL_DATA& portal) {
    if (IsTooLow(portal))
        return BarredPortal;
    // These cases are settled before the stone war is looked at, so it can't bar them.
    if (Global().Check_MinLv113_Field_Zone() ||
        (AVATAR_EXTENSIONS::CheckVagabond(Own()) && Contents().ServerType() == E_SERVER_TYPE::NORMAL_SERVER))
        return OpenPortal;
    const int32_t war = World().mTribeStoneWarState, zone = portal.mToZoneIndex;
    // State 1 bars both the low level zones and the dungeons of enemies; any other state but 0
    // bars the dungeons alone.
    const bool closed =
        (war == 1 && CheckInEnemyTribeLowLevelZone(zone)) || (war != 0 && CheckInEnemyTribeLowLevelDungeon(zone));
    return closed ? BarredPortal : OpenPortal;
}

PortalLook ForestWayAbroad(const PORTAL_DATA& portal, int32_t soulAnimals) {
    const int32_t zone = Zone(), next = portal.mToZoneIndex;
    if (Global().Check_Tribe_Town_Zone())
        return soulAnimals < 0 ? ClosedPortal : next == ForestRim ? ForestPortal : NoPortal;
    // At a crossing the destination doesn't matter; TribeAtCrossing sorts out whom a portal
    // serves.
    if (IsTribeCrossing(zone))
        return ForestPortal;
    if ((zone == ForestRim || zone == WinterIsle) && TownOf(next) != 0)
        return ForestPortal;
    // Pairs of present zone and destination. Each way back needs an entry of its own, because the
    // order within a pair counts.
    constexpr std::pair<int32_t, int32_t> inside[] = {{ForestRim, ForestHeart},
                                                      {ForestHeart, ForestRim},
                                                      {WinterIsle, WinterIsleHeart},
                                                      {WinterIsleHeart, WinterIsle}};
    return std::ranges::count(inside, std::pair(zone, next)) > 0 ? OpenPortal : NoPortal;
}

// The portal's own limit comes first. While the battle runs its level then decides instead of
// otherwise, so guards don't bar the way: with guards standing, a character that meets both levels
// sees an open portal.
PortalLook FarWayAbroad(const PORTAL_DATA& portal, PortalLook otherwise) {
    return IsTooLow(portal)   ? BarredPortal
           : BattleRunsHere() ? OpenFromLevel(S15_GAME_DEF::TribeOccupationBattleLevel())
                              : otherwise;
}

PortalLook InEnemyZone(const PORTAL_DATA& portal, int32_t guardCount, int32_t soulAnimals) {
    switch (portal.mMinimapIcon) {
    case PORTAL_DATA::NearWay:
        return Guarded(guardCount);
    case PORTAL_DATA::FarWay:
        return FarWayAbroad(portal, Guarded(guardCount));
    case PORTAL_DATA::RaidWay:
        return RaidWayAbroad(portal);
    case PORTAL_DATA::ForestWay:
        return ForestWayAbroad(portal, soulAnimals);
    default:
        return NoPortal;
    }
}

PortalLook InNobodysZone(const PORTAL_DATA& portal, int32_t guardCount) {
    // Ways to zones of the character's own tribe ignore guards. Raid and forest ways don't show in
    // a zone without a tribe.
    const bool leadsHome = TribeByZoneNumber(portal.mToZoneIndex) == AVATAR_EXTENSIONS::GetTribe_Look(Own());
    const PortalLook usual = leadsHome ? OpenPortal : Guarded(guardCount);
    return portal.mMinimapIcon == PORTAL_DATA::NearWay  ? usual
           : portal.mMinimapIcon == PORTAL_DATA::FarWay ? FarWayAbroad(portal, usual)
                                                        : NoPortal;
}

// What portals answer

constexpr PortalAnswer Silence;

// Fills the zone and leaves the text 0, as Refuse does the other way round. Silence leaves both 0.
PortalAnswer GoTo(int32_t zone, int32_t way = 0) {
    return {.zone = zone, .way = way};
}
PortalAnswer Refuse(int32_t text, int32_t level = 0) {
    return {.text = text, .level = level};
}
PortalAnswer GoToIf(bool open, int32_t zone, int32_t reason) {
    return open ? GoTo(zone) : Refuse(reason);
}

constexpr int32_t LevelTooLow = 100615_text, WrongTribe = 100616_text;

PortalAnswer IntoForest(int32_t look, int32_t soulAnimals) {
    constexpr int32_t byDay = 1, byNight = 2;
    if (soulAnimals < 0)
        return Silence;
    // Only a town is tied to a look, so this refuses characters who stand in another tribe's town.
    if (!FitsTown(look, Zone()))
        return Refuse(WrongTribe);
    const int32_t level = Own().mLevel;
    // The bounds themselves are still too low: entering takes level 112 by night and 124 by day. A
    // character of level 120 gets in by night and is refused by day. Other values of soulAnimals
    // set no level here.
    const bool tooLow = (soulAnimals == byNight && level <= 111) || (soulAnimals == byDay && level <= 123);
    return tooLow ? Refuse(LevelTooLow) : GoTo(ForestRim, ZoneMove::IntoForest);
}

PortalAnswer OntoDragonPlain() {
    const bool fromBefore = Zone() == LanternHollow, hasKilled = Own().mKillPlayerPoint[1] > 0;
    const int32_t level = S15_GAME_DEF::TribeOccupationBattleLevel();
    // The order of the checks decides which reason the player reads when several apply. The
    // portal's own level limit has already been checked by Enter.
    switch (World().mTribeOccupationBattleState) {
    case BattleRuns: {
        if (fromBefore)
            return Refuse(100572_text);
        if (hasKilled)
            return Refuse(10009_text);
        if (!OnFirstChannel())
            return Refuse(10010_text);
        if (Own().mLevel < level)
            return Refuse(12605_text, level);
        // Looks count from 1 and the counters from 0. The range check comes first in the condition
        // below, so that a look of 0, which gives -1, is refused like a full battle instead of
        // being used as an index.
        const int32_t tribe = AVATAR_EXTENSIONS::GetTribe_Look(Own()) - 1;
        const bool room =
            tribe >= 0 && tribe < World().mTribeOccupationBattleNowPerson.Length() &&
            World().mTribeOccupationBattleNowPerson[tribe] < World().mTribeOccupationBattleMaxPerson[tribe];
        return GoToIf(room, DragonPlain, 11975_text);
    }
    case BattleAhead:
        // Nobody gets in before the battle starts; this only picks the reason. Coming from
        // LanternHollow outweighs kills, and kills outweigh the channel.
        return Refuse(fromBefore ? 100573_text : hasKilled ? 10009_text : OnFirstChannel() ? 10011_text : 10010_text);
    default:
        // Without a battle neither channel nor kills matter.
        return GoTo(DragonPlain);
    }
}

/// Whether the raid that opens for a tribe has room on this channel; not for a tribe without one.
bool HasRoomInRaid(int32_t tribe, int32_t step) {
    const engine::Array<int32_t>& players = World().mDungeonRaidNowPerson;
    const int32_t channel = Global().mCHANNEL_NUMBER;
    // Tribe and channel count from 1, the array from 0. No index is checked here: IntoRaid must
    // first have made sure of a dungeon of at least 1, the first channel and a step other than -1.
    return players(tribe - 1, channel - 1, step) < RAID_MAX_PLAYER;
}

PortalAnswer IntoRaid(int32_t zone, int32_t look) {
    constexpr int32_t closed = 10019_text;
    const G_AVATAR_INFO& own = Own();
    const int32_t tribe = TribeByZoneNumber(Zone()), dungeon = GetTribeDungeonPortalbyZoneNumber(Zone());
    // On extension servers the look must match the tribe of the zone. Elsewhere the character's
    // stored tribe counts, and vagabonds fit in with every tribe.
    const bool fits = Contents().OnExtensionServer() ? look == tribe : own.mTribe[0] == tribe || look == VagabondLook;
    if (!fits)
        return Refuse(10018_text);
    if (!OnFirstChannel())
        return Refuse(10025_text);
    // This is -1 when no raid can be entered. The check that follows refuses then, before the step
    // is used as an index.
    const int32_t step = GetRaidStep_PossibleEnter();
    if (dungeon < 1 || !IsPossibleRaidEnter_RaidState())
        return Refuse(closed);
    // Step 1 asks for item 1518; each other step that gets this far asks for 1514.
    const bool second = step == 1;
    if (Get_inventoryItemTotalAmount(second ? 1518 : 1514) < 1)
        return Refuse(second ? 10020_text : 10021_text);
    if (!SuitsRaid(own.mLevel, Zone()))
        return Refuse(10022_text);
    if (own.mKillPlayerPoint[1] > 0)
        return Refuse(10023_text);
    return GoToIf(HasRoomInRaid(dungeon, step), zone, 10024_text);
}

PortalAnswer Onward(const PORTAL_DATA& portal, int32_t look) {
    const int32_t zone = Zone(), next = portal.mToZoneIndex;
    const int32_t ownLook = AVATAR_EXTENSIONS::GetTribe_Look(Own());
    // From here one goes on to the heart or home to the own tribe; other portals stay silent
    // instead of naming a reason.
    if (zone == WinterIsle)
        return next == WinterIsleHeart || ownLook == TribeByZoneNumber(next) ? GoTo(next) : Silence;
    if (IsTribeCrossing(zone)) {
        // A portal that serves no tribe in particular, 0, is open to all.
        const int32_t tribe = TribeAtCrossing(portal);
        return GoToIf(tribe == 0 || tribe == ownLook, next, WrongTribe);
    }
    if (zone == WinterIsleHeart || (zone == ForestHeart && next == ForestRim))
        return GoTo(next);
    // Only the raid way has to pass the conditions of IntoRaid; near ways out of the entrance zone
    // are free.
    if (IsEnterRaidZone(zone))
        return portal.mMinimapIcon == PORTAL_DATA::RaidWay   ? IntoRaid(next, look)
               : portal.mMinimapIcon == PORTAL_DATA::NearWay ? GoTo(next)
                                                             : Silence;
    // Forest ways that got an answer were caught earlier, here or in AskPortal. What is left of
    // them does nothing.
    return portal.mMinimapIcon == PORTAL_DATA::ForestWay ? Silence : GoTo(next);
}

PortalAnswer Enter(const PORTAL_DATA& portal, int32_t look) {
    const int32_t next = portal.mToZoneIndex;
    // Comes before all destinations, so that the rules below need not look at the portal's own
    // limit again.
    if (IsTooLow(portal))
        return Refuse(LevelTooLow);
    if (IsRaidZone(Zone()))
        return Silence;
    if (next == DragonPlain)
        return OntoDragonPlain();
    // While the monster stone war is in state 1 only the first channel leads there. The tribe
    // stone war below does the same, but in state 2.
    if (Global().Check_MinLv113_Field_Zone(next))
        return GoToIf(OnFirstChannel() || World().mMonsterStoneWarState != 1, next, 10014_text);
    if (Global().Check_StoneWarZone(next))
        return GoToIf(OnFirstChannel() || World().mTribeStoneWarState != 2, next, 10017_text);
    return Onward(portal, look);
}

} // namespace

int32_t UtilitySetting::TribeAtCrossing(const PORTAL_DATA& portal) {
    // Portals 2 to 5 serve the tribes 1 to 4, so index 4 gives tribe 3. Portal 1 of a crossing,
    // like every portal elsewhere, serves all.
    return IsTribeCrossing(Zone()) && portal.mIndex >= 2 && portal.mIndex <= 5 ? portal.mIndex - 1 : 0;
}

PortalLook UtilitySetting::GetPortalLook(const PORTAL_DATA& portal, int32_t guardCount, int32_t soulAnimals) {
    const int32_t tribe = TribeByZoneNumber(Zone());
    // The tribe of the zone is compared with the look, not with the stored tribe, so a character
    // whose look differs from it is treated by its look.
    if (tribe == AVATAR_EXTENSIONS::GetTribe_Look(Own()))
        return InOwnZone(portal, soulAnimals);
    return tribe == 0 ? InNobodysZone(portal, guardCount) : InEnemyZone(portal, guardCount, soulAnimals);
}

std::optional<PortalAnswer> UtilitySetting::AskPortal(const PORTAL_DATA& portal, float distanceSquared, int32_t look,
                                                      int32_t soulAnimals) {
    // Squares of 7.5 and 3.5 units, which spares the caller a square root.
    constexpr float reach = 56.25f, nearReach = 12.25f;
    const int32_t zone = Zone(), next = portal.mToZoneIndex;
    const bool forestOpen = Contents().GET_CONTENTS_ACTIVE_DATA(SoulAnimalContent);
    // Written as a negated comparison so that a distance that is not a number counts as out of
    // reach too. The empty result differs from Silence, which comes from a portal that was
    // reached.
    if (portal.mIndex < 1 || portal.mMinimapIcon == PORTAL_DATA::NeverEntered || !(distanceSquared <= reach))
        return {};
    // Answers within the whole reach, so it must stand before the check for the shorter distance.
    if (forestOpen && zone == ForestRim && next == ForestHeart)
        return IsTooLow(portal) ? Refuse(LevelTooLow) : OnFirstChannel() ? GoTo(ForestHeart) : Silence;
    // The town's way into the forest and the ways out of ForestRim have their rules at close range
    // only. From 5 units away, 25 squared, the portal goes on to Enter instead.
    if (distanceSquared <= nearReach) {
        if (Global().Check_Tribe_Town_Zone() && next == ForestRim)
            return forestOpen ? IntoForest(look, soulAnimals) : Silence;
        if (zone == ForestRim)
            return FitsTown(look, next) ? GoTo(next, 7) : Refuse(WrongTribe);
    }
    return Enter(portal, look);
}
