#include "testworld/zone/Days.h"

#include "engine/base/Clock.h"
#include "rules/Times.h"
#include "testworld/zone/Gifts.h"
#include "testworld/zone/Missions.h"
#include "testworld/zone/Zone.h"

#include <chrono>
#include <filesystem>

namespace testworld {
namespace {

using engine::DateTime, engine::TimeSpan;

constexpr const char* NewDay = "day";

/// The player's day at that moment, counted since 1970.
int32_t DayAt(int32_t moment) {
    return int32_t(engine::ToLocal(DateTime::FromUnix(moment)).Unix() / Day);
}

bool BeginDay(Zone& zone) {
    constexpr int32_t hour = 3600;
    if (!ComesToday(zone, ForHero(zone, NewDay)))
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
    zone.In(Day, [before = engine::LocalNow()](Zone& later) {
        if (engine::LocalNow() - before < TimeSpan::Days(0.5)) {
            MoveBackGoldPackages(later.character);
            for (auto& [what, moments] : later.given)
                for (int32_t& moment : moments)
                    moment -= Day;
        }
        AwaitDay(later);
    });
}

/// A new hero may have the place of an old one. What earlier versions gave they noted by the last visit.
void Recognise(Zone& zone) {
    int32_t& visit = zone.character.mLoginTime;
    const std::string ofHero = ForHero(zone, "");
    if (visit == 0) {
        zone.heroes.erase(zone.slot);
        zone.darts.erase(ofHero);
        std::erase_if(zone.given, [&](const auto& each) { return each.first.ends_with(ofHero); });
    } else if (std::vector<int32_t>& days = zone.given[ForHero(zone, NewDay)]; days.empty()) {
        days.push_back(visit);
    }
    visit = Now();
}

/// Where his clock was ahead for an evening, nothing of then takes longer to come than it did at first.
void BringNearer(G_AVATAR_INFO& own) {
    const auto atMost = [](int32_t& date, int32_t latest) { date = std::min(date, latest); };
    const int32_t now = Now();
    for (int32_t nest = 0; nest < own.mEggInfo.Length(0); ++nest)
        atMost(own.mEggInfo(nest, 1), now + Day);
    for (int32_t row = 0; row < own.mBuyCashItemInfo.Length(0); ++row)
        atMost(own.mBuyCashItemInfo(row, 1), now + Day);
    atMost(own.mGuildEnterTime, now);
    atMost(own.mGuildLeaveTime, now);
    atMost(own.mDayGoldBuyDate, DayFromNow(own.mDayGoldAddDate.Length()));
    atMost(own.mDayGoldBuyDate_7Days, DayFromNow(own.mDayGoldAddDate_7Days.Length()));
}

/// Who comes reads in his record what the day has brought.
void Greet(Zone& zone) {
    Recognise(zone);
    BringNearer(zone.character);
    BeginDay(zone);
    zone.In(1, SeeWhichDayItIs);
    AwaitDay(zone);
}

} // namespace

const Topic Days{.greet = Greet};

int32_t Now() {
    return int32_t(engine::UtcNow().Unix());
}

bool IsClockBehind() {
    const auto made = std::chrono::file_clock::to_sys(std::filesystem::last_write_time("/proc/self/exe"));
    return Now() + Day < std::chrono::system_clock::to_time_t(std::chrono::time_point_cast<std::chrono::seconds>(made));
}

int32_t DayFromNow(int32_t days) {
    return UtilitySetting::DayNumber(engine::Today() + TimeSpan::Days(days));
}

bool ComesToday(Zone& zone, const std::string& what, int32_t every) {
    std::vector<int32_t>& moments = zone.given[what];
    const int32_t now = Now(), today = DayAt(now);
    const auto isNear = [=](int32_t moment) {
        return std::abs(moment - now) <= (every + 1) * Day && std::abs(DayAt(moment) - today) < every;
    };
    if (std::ranges::any_of(moments, isNear))
        return false;
    moments.push_back(now);
    return true;
}

std::string ForHero(const Zone& zone, const std::string& what) {
    return what + " " + std::to_string(zone.slot);
}

} // namespace testworld
