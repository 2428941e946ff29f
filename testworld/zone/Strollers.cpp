/*
 * Plays the other players around the player. Greet fills zone.strollers, tells the player of each
 * and starts it with Live; from then on Decide picks what it does, sends the motion and calls
 * itself again when that is over. RunTo, Do and Strike only change the stroller and return how
 * long it will be busy. These loops know a stroller by its position in zone.strollers, so the
 * order there must not change while they run.
 */
#include "testworld/zone/Strollers.h"

#include "actors/player/PlayerAction.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/RidingAnimals.h"
#include "rules/Sides.h"
#include "rules/TribesAndMaps.h"
#include "testworld/Accounts.h"
#include "testworld/Names.h"
#include "testworld/zone/BattleRoyals.h"
#include "testworld/zone/Duels.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/Melees.h"
#include "testworld/zone/Parties.h"
#include "testworld/zone/Raids.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Wars.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

int32_t HomeOf(const G_OBJECT_FOR_AVATAR& look) {
    return UtilitySetting::GetHomeTownZoneNumber(AVATAR_EXTENSIONS::GetTribe_Look(look));
}

enum Action : int32_t { Runs = 6, Greets = 45, Cheers = 47, Jumps = 96 };

// Offsets from the middle of the zone; Stroller::spot is an index into them.
constexpr Spot Spots[] = {{-7, -3}, {-4, 5}, {-2, -8}, {5, 4}, {8, 0}, {5, -5}, {-5, -6}, {2, 2}};

/// Where nobody is or goes.
size_t FreeSpot(Zone& zone) {
    // The one who asks still holds its own spot, so it gets a different one. The loop ends only if
    // some spot is free: the strollers must not hold all of them.
    size_t spot;
    do
        spot = zone.chance() % std::size(Spots);
    while (std::ranges::find(zone.strollers, spot, &Stroller::spot) != zone.strollers.end());
    return spot;
}

double Stroll(Zone& zone, Stroller& stroller) {
    // The new spot is taken before the run starts, so nobody else picks it meanwhile. Half of the
    // decisions after a rest lead to a run.
    if (!stroller.runs && zone.chance() % 2)
        return RunTo(stroller, FromMiddle(zone.number, Spots[stroller.spot = FreeSpot(zone)]));
    const int32_t stands = StandingOf(stroller.look), actions[] = {stands, zone.chance() % 2 ? Greets : Cheers, Jumps};
    // Whoever has just run stands first, and riders do nothing but stand and run. The others
    // choose among three motions, for 2 to 5 seconds.
    const bool only = stroller.runs || UtilitySetting::IsRidingAnimal(stroller.look);
    return Do(stroller, actions[only ? 0 : zone.chance() % std::size(actions)], 2 + zone.chance() % 4);
}

Monster* MonsterAround(Zone& zone) {
    constexpr float sight = 15;
    // Distance is measured from the player, not from the companion, and the first match in the
    // list is taken, not the nearest. Monsters that aren't angry are left alone.
    for (Monster& monster : zone.monsters)
        if (monster.Life() > 0 && monster.angry && Distance(PlaceOf(zone, monster), PlaceOf(zone.own)) < sight)
            return &monster;
    return nullptr;
}

/// Around the player, each member of the party on a side of its own.
Spot SideOf(const Spot& player, int32_t member) {
    constexpr float apart = 2.8f, turn = 2.4f;
    // Each index turns 2.4 radians further, about 137 degrees, so neighbours in number don't crowd
    // together. Member 1 stands about 1.9 along x and -2.1 along z from the player.
    return {player.x + apart * std::sin(turn * float(member)), player.z + apart * std::cos(turn * float(member))};
}

bool IsCompanion(const Zone& zone, const Stroller& stroller) {
    // Without the check for an empty name, a player and a stroller who both have no party would
    // count as companions.
    return !zone.own.mPartyName.empty() && stroller.look.mPartyName == zone.own.mPartyName;
}

double Accompany(Zone& zone, Stroller& stroller) {
    constexpr float close = 1.2f, far = 6;
    const int32_t own = Data().GET_ATTACK_POWER_WITH_MY_CHARACTER(zone.character, zone.own);
    const int32_t power = std::min(stroller.power, own); // nobody takes a hero's fights from him
    // The blow below runs only when the companion is near enough; otherwise Strike makes it run
    // there and returns. A power of 200 against a share of 50 does 100 damage.
    if (Monster* monster = MonsterAround(zone))
        return Strike(stroller, PlaceOf(zone, *monster), [&](int32_t blow) {
            const int32_t damage = power * ShareOfHarm(zone, *monster) / 100;
            TellHit(zone, {MonsterSort, monster->index}, HitKind::Plain, {PlayerSort, stroller.index}, blow, damage);
            Hurt(zone, *monster, damage);
        });
    const Spot player = PlaceOf(zone.own);
    const float distance = Distance(stroller.place, player);
    // Between 1.2 and 6 it stays where it is, so it doesn't follow every small step. Its side, 2.8
    // away, lies within these bounds, and it looks again after 0.7 seconds.
    return distance < close || distance > far ? RunTo(stroller, SideOf(player, stroller.index))
                                              : Do(stroller, StandingOf(stroller.look), 0.7);
}

void Decide(Zone& zone, size_t who) {
    Stroller& stroller = zone.strollers[who];
    // The dead and the held keep their loop alive by asking again each second; without that they
    // would never act again once they rise or are freed.
    if (stroller.look.mLifeInfo[1] <= 0 || stroller.held > zone.now) // until somebody lets it rise, or go
        return zone.In(1, [who](Zone& later) { Decide(later, who); });
    const int32_t before = stroller.look.mG_ACTION_INFO.mIndex;
    // The order decides: a fight for a side comes before a duel, a duel before the party, and
    // strolling is what remains.
    const double lasts = stroller.side != 0            ? Clash(zone, stroller)
                         : IsOpponent(zone, stroller)  ? Strike(stroller, PlaceOf(zone.own),
                                                                [&](int32_t blow) { HitInDuel(zone, stroller, blow); })
                         : IsCompanion(zone, stroller) ? Accompany(zone, stroller)
                                                       : Stroll(zone, stroller);
    // Only standing on while already standing is not sent. Other motions are sent even when they
    // repeat, so that a second equal blow is seen.
    if (stroller.look.mG_ACTION_INFO.mIndex != before || before != StandingOf(stroller.look))
        TellAction(zone, PlayerSort, stroller.index, stroller.look.mG_ACTION_INFO);
    // The least pause keeps a run of no length from deciding again at the same moment.
    zone.In(std::max(lasts, 0.1), [who](Zone& later) { Decide(later, who); });
}

/// Some are of the player's tribe, whichever that is: players deal only with these.
bool IsCompatriot(const G_AVATAR_INFO& character) {
    return character.mAvatarName == "Yeonhwa" || character.mAvatarName == "Sohee";
}

bool IsCastleOrBattle(int32_t zone) {
    return zone == SpecialZone::BattleRoyalIsle || IsFront(zone) || IsCastle(zone);
}

/// Whoever fights in a battle comes by himself. Where people hunt, enemies are taken for targets, and nobody can hurt
/// these.
bool StaysAway(const Zone& zone, const Stroller& other) {
    // In a town without a castle or battle nobody stays away. Elsewhere an opposed stroller may
    // still come if it is in the player's party.
    return IsCastleOrBattle(zone.number) || (LandOf(zone.number) != Town && !IsCompanion(zone, other) &&
                                             UtilitySetting::AreOpposed(zone.own, other.look));
}

void GoHome(Stroller& stroller) {
    // Index 0 marks a stroller that isn't in this zone; WhereIs relies on it.
    stroller.index = 0;
    Put(stroller.look.mG_ACTION_INFO, FromMiddle(HomeOf(stroller.look), Spots[stroller.spot]), 0);
}

void Gather(Zone& zone) {
    for (int32_t index = Zone::OwnIndex; const G_AVATAR_INFO& character : Accounts::SampleCharacters()) {
        // Counted before the player's own character is skipped, so each sample keeps the same
        // index whoever plays.
        ++index;
        if (character.mAvatarName == zone.character.mAvatarName) // nobody meets himself
            continue;
        Stroller stroller{.index = index, .look = AsSeen(character), .spot = index % std::size(Spots)};
        stroller.power = Data().GET_ATTACK_POWER_WITH_MY_CHARACTER(character, stroller.look);
        stroller.place = FromMiddle(zone.number, Spots[stroller.spot]);
        stroller.look.mPartyName = PartyOf(zone, character.mAvatarName);
        if (IsCompatriot(character))
            stroller.look.mTribe = zone.own.mTribe.Clone();
        Put(stroller.look.mG_ACTION_INFO, stroller.place, float(zone.chance() % 360));
        zone.strollers.push_back(stroller);
    }
    // These two are picked by position, before anybody is sent away, so the list needs at least
    // three strollers at this point.
    zone.strollers[1].look.mCastleCostumeState = 1;                   // holds a castle
    zone.strollers[2].look.mBattleRoyalRankRewardEffectViewState = 1; // was the best of a battle field
    const auto here = [&](const Stroller& stroller) { return !StaysAway(zone, stroller); };
    // Those who stay move to the front, both groups in their old order. The rest must be copied to
    // zone.elsewhere before they are erased here.
    const auto away = std::ranges::stable_partition(zone.strollers, here);
    zone.elsewhere.assign(away.begin(), away.end());
    zone.strollers.erase(away.begin(), away.end());
    std::ranges::for_each(zone.elsewhere, GoHome);
}

void Greet(Zone& zone) {
    zone.opponent = 0;
    zone.askers.clear();
    zone.asked.clear();
    zone.melee = {};
    zone.strollers.clear();
    // Needed even where the list is replaced just below, because it also fills zone.elsewhere, in
    // which friends are found by name.
    Gather(zone);
    if (zone.number == SpecialZone::BattleRoyalIsle)
        zone.strollers = FightersOnIsland(zone);
    else if (IsFront(zone.number))
        zone.strollers = SoldiersOnFront(zone);
    for (size_t who = 0; who < zone.strollers.size(); ++who) {
        const Stroller& stroller = zone.strollers[who];
        zone.Tell(PlayerComes, stroller.index, NumberOf(stroller.index), stroller.look);
        Live(zone, who);
    }
}

Stroller* FindAmong(std::vector<Stroller>& strollers, const std::string& name) {
    const auto found =
        std::ranges::find_if(strollers, [&](const Stroller& s) { return AreSame(s.look.mAvatarName, name); });
    return found == strollers.end() ? nullptr : &*found;
}

} // namespace

const Topic Strolling{.greet = Greet};

double RunTo(Stroller& stroller, Spot there) {
    const bool rides = UtilitySetting::IsRidingAnimal(stroller.look);
    G_ACTION_INFO& action = stroller.look.mG_ACTION_INFO;
    Put(action, stroller.place, Toward(stroller.place, there));
    action.mIndex = rides ? int32_t(PlayerAction::RunRiding) : Runs;
    action.mSpeed = rides ? 9 : 5;
    stroller.runs = true;
    // The place becomes the goal at once, while the motion keeps the start and the time is taken
    // from the old place: 10 away takes 2 seconds on foot. The next decision thus begins where the
    // run ends.
    return Distance(std::exchange(stroller.place, there), there) / action.mSpeed;
}

double Do(Stroller& stroller, int32_t index, double seconds) {
    G_ACTION_INFO& action = stroller.look.mG_ACTION_INFO;
    // Keeps the direction it faces, so whoever wants another one sets mFront before the call, as
    // Strike does.
    Put(action, stroller.place, action.mFront);
    action.mIndex = index;
    action.mSpeed = 0;
    stroller.runs = false;
    return seconds;
}

double Strike(Stroller& stroller, Spot there, const std::function<void(int32_t action)>& hit) {
    constexpr float reach = 2;
    constexpr double pause = 1.6;
    const float distance = Distance(stroller.place, there);
    if (distance > reach)
        return RunTo(stroller, Between(there, stroller.place, reach * 0.6f / distance));
    // Weapons 0 and 1 both give blow 16, weapon 2 gives 20.
    const int32_t blow = 12 + 4 * std::max(stroller.look.mWeapon, 1);
    stroller.look.mG_ACTION_INFO.mFront = Toward(stroller.place, there);
    hit(blow);
    return Do(stroller, blow, pause);
}

void Hold(Zone& zone, Stroller& stroller, double seconds) {
    stroller.held = zone.now + seconds;
    // Sent from here, because Decide tells nothing while a stroller is held. With 0 seconds the
    // hold ends now, and it acts again at its next decision.
    Do(stroller, seconds > 0 ? int32_t(PlayerAction::Locked) : StandingOf(stroller.look), seconds);
    TellAction(zone, PlayerSort, stroller.index, stroller.look.mG_ACTION_INFO);
}

void Live(Zone& zone, size_t who) {
    // Starts after 0 to 3.9 seconds, so they don't all move at once. Call it once for each
    // stroller: every call begins another loop that doesn't end by itself.
    zone.In(double(zone.chance() % 40) / 10, [who](Zone& later) { Decide(later, who); });
}

Stroller* FindStroller(Zone& zone, const std::string& name) {
    return FindAmong(zone.strollers, name);
}

Stroller* FindStrollerAnywhere(Zone& zone, const std::string& name) {
    // Those in this zone come first; the pointer leads into a list and holds only until that list
    // changes.
    Stroller* here = FindStroller(zone, name);
    return here ? here : FindAmong(zone.elsewhere, name);
}

int32_t WhereIs(const Zone& zone, const Stroller& stroller) {
    return stroller.index == 0 ? HomeOf(stroller.look) : zone.number;
}

Stroller* FindStroller(Zone& zone, int32_t index) {
    const auto found = std::ranges::find(zone.strollers, index, &Stroller::index);
    return found == zone.strollers.end() ? nullptr : &*found;
}

} // namespace testworld
