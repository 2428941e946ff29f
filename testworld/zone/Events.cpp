/*
 * Switches on and off the events that the client shows by icons. The command looks up a setter in
 * Icons, which writes the state into the world, the castles, the character or the zone. Some
 * setters also send a message of their own; those that only write to the world leave the telling
 * to SetIcon, which ends with the whole record. The boards also open by themselves a while after a
 * strong character arrives, and two requests ask for the present state of boards and improvement.
 */
#include "testworld/zone/Events.h"

#include "testworld/zone/Days.h"
#include "testworld/zone/News.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t None = 0;

void TellImproveEvent(Zone& zone, const Request&) {
    zone.Tell(ImproveEventIs, None, zone.improveEvent);
}

void TellBoards(Zone& zone, const Request&) {
    // One flag fills all three fields, so the boards open and close together.
    const int32_t open = zone.boardsOpen;
    zone.Tell(BoardsAre, open, open, open);
}

// States that light an icon on the play screen

void SetBattle(Zone& zone, bool on) {
    // All fourteen brackets change together, so the icon does not depend on the player's level.
    constexpr int32_t brackets = 14, opens = 1, minutes = 3;
    for (int32_t bracket = 0; bracket < brackets; ++bracket) {
        zone.world.mTribeLevelBattleState[bracket] = on ? opens : None;
        zone.world.mTribeLevelBattleTime[bracket] = on ? minutes : None;
    }
}
// The step is a template parameter so that each raid is a plain function of zone and switch, as
// Icons requires. The greatest number of persons stays 50 even when the raid is closed.
template <int32_t step> void SetRaid(Zone& zone, bool on) {
    constexpr int32_t tribes = 4, open = 2, most = 50;
    for (int32_t tribe = 0; tribe < tribes; ++tribe) {
        zone.world.mDungeonRaidState(tribe, 0, step) = on ? open : None;
        zone.world.mDungeonRaidMaxPerson(tribe, 0, step) = most;
    }
}
void SetBattleField(Zone& zone, bool on) {
    zone.world.mBattleRoyalState = on;
}
void SetMonsterStoneWar(Zone& zone, bool on) {
    zone.world.mMonsterStoneWarState = on;
    zone.world.mMonsterStoneWarTime_1 = on ? 900 : None;
}
// State 2 goes with the second time field here, whereas the war of the monster stone uses state 1
// and the first.
void SetTribeStoneWar(Zone& zone, bool on) {
    zone.world.mTribeStoneWarState = on ? 2 : None;
    zone.world.mTribeStoneWarTime_2 = on ? 900 : None;
}
// The castles are no part of the world's record, hence the message that carries them whole.
void SetSiege(Zone& zone, bool on) {
    constexpr int32_t attackersEnter = 6, plain = 4;
    zone.castles.mCastleWarState = on ? attackersEnter : None;
    zone.Tell(CastlesAre, plain, None, None, zone.castles);
}
void SetPremium(Zone& zone, bool on) {
    zone.character.mPremiumDungeonTime = on ? 3600 : None;
    zone.Tell(PremiumTimeIs, zone.character.mPremiumDungeonTime);
}
void SetImprove(Zone& zone, bool on) {
    // Written first, because TellImproveEvent reads it from the zone.
    zone.improveEvent = on ? 1800 : None;
    TellImproveEvent(zone, {});
}

/// Won battles and some items help for a while.
void SetBonuses(Zone& zone, bool on) {
    constexpr int32_t hours = 2 * 3600, first = 1;
    zone.world.mTribeOccupationBattleWinTribe = zone.character.mTribe[0];
    // The world keeps the moment at which the reward ends, while the two messages below carry the
    // time that remains, 7200 seconds.
    zone.world.mTribeOccupationBattleRewardTime = on ? Now() + hours : None;
    zone.Tell(PetBonusIs, first, on ? hours : None);
    zone.Tell(AnimalBonusIs, first, on ? hours : None);
}

void SetBoards(Zone& zone, bool on) {
    zone.boardsOpen = on;
    TellBoards(zone, {});
}

/// Whoever is strong enough finds them open soon.
void Greet(Zone& zone) {
    constexpr int32_t lowest = 146;
    constexpr double soon = 20;
    // Boards that are open already need no timer. The level counts on arrival: who reaches 146
    // later waits for the next greeting or the command.
    if (!zone.boardsOpen && zone.character.mLevel >= lowest)
        zone.In(soon, [](Zone& later) { SetBoards(later, true); });
}

// The names are what the command accepts, and SetIcon lists them from here, so a new icon needs
// just a line. The map sorts them, which is also the order in which "all" runs.
const std::map<std::string, void (*)(Zone& zone, bool on)> Icons = {{"battle", SetBattle},
                                                                    {"raid", SetRaid<0>},
                                                                    {"high-raid", SetRaid<2>},
                                                                    {"sixth-raid", SetRaid<3>},
                                                                    {"battle-field", SetBattleField},
                                                                    {"monster-stone", SetMonsterStoneWar},
                                                                    {"tribe-stone", SetTribeStoneWar},
                                                                    {"siege", SetSiege},
                                                                    {"premium", SetPremium},
                                                                    {"improve", SetImprove},
                                                                    {"boards", SetBoards},
                                                                    {"bonuses", SetBonuses}};

void SetIcon(Zone& zone, const app::Arguments& with) {
    // The first choice of "on|off" has the number 0.
    const bool on = with.Choice(1) == 0;
    // An unknown name fails before anything is set, and the message lists the known ones: "all,
    // battle, battle-field, boards" and so on.
    if (with[0] != "all" && !Icons.contains(with[0])) {
        std::string names = "all";
        for (const auto& [name, set] : Icons)
            names += ", " + name;
        throw engine::Failure("the icons are " + names);
    }
    for (const auto& [name, set] : Icons)
        if (with[0] == "all" || with[0] == name)
            set(zone, on);
    // Once after all setters, so that "all" sends the whole record a single time.
    TellChange(zone, WholeRecord);
}

} // namespace

const Topic Events{.answers = {{124, TellBoards}, {125, TellImproveEvent}},
                   .commands = {{"icon NAME on|off", SetIcon, "shows or hides the sign of an event"}},
                   .greet = Greet};

} // namespace testworld
