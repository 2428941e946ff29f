#include "testworld/zone/Strollers.h"

#include "actors/player/PlayerAction.h"
#include "rules/RidingAnimals.h"
#include "testworld/Accounts.h"
#include "testworld/zone/Bodies.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

enum Action : int32_t { Runs = 6, Greets = 45, Cheers = 47, Jumps = 96 };

constexpr Spot Spots[] = {{-7, -3}, {-4, 5}, {-2, -8}, {5, 4}, {8, 0}, {5, -5}, {-5, -6}, {2, 2}};

/// Where nobody is or goes.
size_t FreeSpot(Zone& zone) {
    size_t spot;
    do
        spot = zone.chance() % std::size(Spots);
    while (std::ranges::find(zone.strollers, spot, &Stroller::spot) != zone.strollers.end());
    return spot;
}

/// How long it does what it decides for.
double RunElsewhere(Zone& zone, Stroller& stroller) {
    const Spot here = Spots[stroller.spot], there = Spots[stroller.spot = FreeSpot(zone)];
    G_ACTION_INFO& action = stroller.look.mG_ACTION_INFO;
    Put(action, here, Toward(here, there));
    const bool rides = UtilitySetting::IsRidingAnimal(stroller.look);
    action.mIndex = rides ? int32_t(PlayerAction::RunRiding) : Runs;
    action.mSpeed = rides ? 9 : 5;
    return std::hypot(there.x - here.x, there.z - here.z) / action.mSpeed;
}

double Stay(Zone& zone, Stroller& stroller) {
    G_ACTION_INFO& action = stroller.look.mG_ACTION_INFO;
    const int32_t actions[] = {StandingOf(stroller.look), zone.chance() % 2 ? Greets : Cheers, Jumps};
    Put(action, Spots[stroller.spot], action.mFront);
    action.mIndex =
        actions[stroller.runs || UtilitySetting::IsRidingAnimal(stroller.look) ? 0
                                                                               : zone.chance() % std::size(actions)];
    action.mSpeed = 0;
    return 2 + zone.chance() % 4;
}

void Decide(Zone& zone, size_t who) {
    Stroller& stroller = zone.strollers[who];
    const bool runs = !stroller.runs && zone.chance() % 2;
    const double lasts = runs ? RunElsewhere(zone, stroller) : Stay(zone, stroller);
    stroller.runs = runs;
    TellAction(zone, PlayerSort, stroller.index, stroller.look.mG_ACTION_INFO);
    zone.In(lasts, [who](Zone& later) { Decide(later, who); });
}

void Gather(Zone& zone) {
    zone.strollers.clear();
    int32_t index = Zone::OwnIndex;
    for (const G_AVATAR_INFO& character : Accounts::SampleCharacters()) {
        Stroller stroller{.index = ++index, .look = AsSeen(character), .spot = index % std::size(Spots)};
        Put(stroller.look.mG_ACTION_INFO, Spots[stroller.spot], float(zone.chance() % 360));
        zone.strollers.push_back(stroller);
    }
    zone.strollers[1].look.mCastleCostumeState = 1;                   // holds a castle
    zone.strollers[2].look.mBattleRoyalRankRewardEffectViewState = 1; // was the best of a battle field
    std::erase_if(zone.strollers, [&](const Stroller& stroller) {     // nobody meets himself
        return stroller.look.mAvatarName == zone.character.mAvatarName;
    });
}

void Greet(Zone& zone) {
    Gather(zone);
    for (size_t who = 0; who < zone.strollers.size(); ++who) {
        const Stroller& stroller = zone.strollers[who];
        zone.Tell(PlayerComes, stroller.index, NumberOf(stroller.index), stroller.look);
        zone.In(double(zone.chance() % 4), [who](Zone& later) { Decide(later, who); });
    }
}

} // namespace

const Topic Strolling{.greet = Greet};

} // namespace testworld
