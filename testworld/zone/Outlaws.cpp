/*
 * Makes the player an outlaw, at once or after a wait, and tells the client how he stands. The
 * state is kept twice, in the character's record and in the object for the zone; SetState keeps
 * both alike. Tell reads the character's record, so it has to come after the writing.
 */
#include "testworld/zone/Outlaws.h"

#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

void Tell(Zone& zone) {
    const G_AVATAR_INFO& own = zone.character;
    zone.Tell(OutlawIs, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, own.mKillPlayerPoint, own.mOutlawState,
              own.mOutlawPoint, own.mOutlawReadyState, own.mOutlawReadyTime);
}

/// A character is one some seconds after it wanted to.
void SetState(Zone& zone, bool outlaw, int32_t secondsUntil = 0) {
    G_AVATAR_INFO& own = zone.character;
    // With true and 30 seconds he is not an outlaw yet: state 0, ready state 1, time 30. With true
    // and 0 the state is 1 and both others are 0; with false and 0 all three are 0.
    own.mOutlawState = outlaw && secondsUntil == 0;
    own.mOutlawReadyState = secondsUntil > 0;
    own.mOutlawReadyTime = secondsUntil;
    zone.own.mOutlawState = own.mOutlawState;
    zone.own.mOutlawReadyState = own.mOutlawReadyState;
    zone.own.mOutlawReadyTime = own.mOutlawReadyTime;
    Tell(zone);
}

void Choose(Zone& zone, const Request& request) {
    constexpr int32_t done = 0;
    const int32_t state = request.At<int32_t>(4);
    SetState(zone, state == 1);
    zone.Tell(OutlawStateSet, done, state);
}

void BecomeOutlaw(Zone& zone, int32_t seconds) {
    SetState(zone, true, seconds);
    // The second call has no wait, which clears the ready state and sets the outlaw state.
    if (seconds > 0)
        zone.In(seconds, [](Zone& later) { SetState(later, true); });
}

void SetByScript(Zone& zone, const app::Arguments& with) {
    BecomeOutlaw(zone, int32_t(with.Number(0)));
}

/// Who has travelled meanwhile waits anew.
void Greet(Zone& zone) {
    if (zone.character.mOutlawReadyState != 0)
        BecomeOutlaw(zone, zone.character.mOutlawReadyTime);
}

} // namespace

const Topic Outlaws{.answers = {{14, Choose}},
                    .commands = {{"outlaw IN_SECONDS", SetByScript, "the player becomes one after so long"}},
                    .greet = Greet};

void CountVictory(Zone& zone) {
    ++zone.character.mKillPlayerPoint[0]; // the second number closes raids
    Tell(zone);
}

} // namespace testworld
