#include "testworld/zone/Days.h"

#include "engine/base/Clock.h"
#include "testworld/zone/Gifts.h"
#include "testworld/zone/Missions.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

using engine::DateTime, engine::TimeSpan;

bool BeginDay(Zone& zone) {
    constexpr int32_t hour = 3600;
    if (!HaveDaysPassed(zone.character.mLoginTime))
        return false;
    zone.character.mPeaceChannelTime = hour;
    OpenNextMission(zone);
    return true;
}

void SeeWhichDayItIs(Zone& zone) {
    zone.In(1, SeeWhichDayItIs);
    if (!BeginDay(zone))
        return;
    zone.Tell(PeaceTimeIs, zone.character.mPeaceChannelTime);
    TellDailyMission(zone);
}

/// A day that a script lets pass at once leaves the player's clock where it is: what goes by that grows older instead.
void AwaitDay(Zone& zone) {
    constexpr int32_t day = 86400;
    zone.In(day, [before = engine::LocalNow()](Zone& later) {
        if (engine::LocalNow() - before < TimeSpan::Days(0.5)) {
            MoveBackGoldPackages(later.character);
            later.character.mLoginTime -= day;
            for (auto& [hero, prize] : later.lastPrizes)
                prize -= day;
        }
        AwaitDay(later);
    });
}

/// Who comes reads in his record what the day has brought.
void Greet(Zone& zone) {
    BeginDay(zone);
    zone.In(1, SeeWhichDayItIs);
    AwaitDay(zone);
}

} // namespace

const Topic Days{.greet = Greet};

int32_t Now() {
    return int32_t(engine::UtcNow().Unix());
}

int32_t DayNumber(DateTime day) {
    return day.Year() * 10000 + day.Month() * 100 + day.Day();
}

int32_t DayFromNow(int32_t days) {
    return DayNumber(engine::Today() + TimeSpan::Days(days));
}

bool HaveDaysPassed(int32_t& since, int32_t days) {
    const DateTime then = engine::ToLocal(DateTime::FromUnix(since));
    const bool passed = DayNumber(then + TimeSpan::Days(days)) <= DayFromNow(0);
    if (passed)
        since = Now();
    return passed;
}

} // namespace testworld
