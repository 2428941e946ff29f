/*
 * Pays out two gold packages, one of 20 days and one of 7, each kept in the character as its last
 * day and an array with a moment per day, where 0 means not taken. Requests go through Take, which
 * finds today's place in the package, books the gold and replies. The remaining functions start
 * packages, shift them in time or fill them as if they had been running for a while.
 */
#include "testworld/zone/Gifts.h"

#include "rules/GoldPackage.h"
#include "rules/Times.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;

/// A moment that counts for a day of the package wherever the player is.
int32_t MomentOf(const GoldPackage& package, int32_t day) {
    return int32_t(package.Date(day).Unix());
}

/// Today's gold; the day, or -1 when there is none to take.
int32_t Take(Zone& zone, Told answer, int32_t lastDay, Array<int32_t>& taken, int32_t gold) {
    const GoldPackage package(lastDay, taken);
    const int32_t day = package.Today();
    // The test for -1 comes first, so that neither IsTaken nor the array is asked for a day that
    // does not exist.
    if (day == -1 || package.IsTaken(day) || !FitsIntoPurse(zone, 0, gold)) {
        zone.Tell(answer, Refused, int32_t(0), int32_t(0));
        return -1;
    }
    taken[day] = MomentOf(package, day);
    AddGold(zone, gold);
    zone.Tell(answer, Done, day, taken[day]);
    return day;
}

void TakeOf20Days(Zone& zone, const Request&) {
    constexpr int32_t gifts[] = {1120, 1119, 1046, 1032}, run = 5;
    G_AVATAR_INFO& own = zone.character;
    const int32_t day = Take(zone, GoldOf20DaysTaken, own.mDayGoldBuyDate, own.mDayGoldAddDate, 200);
    // Days count from 0, so 4, 9, 14 and 19 close a run of five. A refusal gives -1, and -1 % 5 is
    // -1, so it leaves here too.
    if (day % run != run - 1)
        return;
    const GoldPackage package(own.mDayGoldBuyDate, own.mDayGoldAddDate);
    // Today was marked by Take, so only the four days before it are looked at: for day 9 these are
    // 8 to 5. One missed day costs the gift.
    for (int32_t before = 1; before < run; ++before)
        if (!package.IsTaken(day - before))
            return;
    // Day 4 gives the first gift, day 19 the fourth (19 / 5 = 3).
    Give(zone, Item(gifts[day / run]));
}

void TakeOf7Days(Zone& zone, const Request&) {
    Take(zone, GoldOf7DaysTaken, zone.character.mDayGoldBuyDate_7Days, zone.character.mDayGoldAddDate_7Days, 600);
}

void MoveBack(int32_t& lastDay, Array<int32_t>& taken) {
    if (lastDay == 0)
        return;
    lastDay = UtilitySetting::DayNumber(UtilitySetting::GetDayGoldAttendanceLastDay(lastDay) - TimeSpan::Days(1));
    // The moments move along with the last day, from which MomentOf derives them. A 0 must stay 0,
    // or a missed day would count as taken.
    for (int32_t& moment : taken)
        moment -= moment != 0 ? Day : 0;
}

} // namespace

const Topic Giving{.answers = {{83, TakeOf20Days}, {111, TakeOf7Days}}};

void MoveBackGoldPackages(G_AVATAR_INFO& character) {
    MoveBack(character.mDayGoldBuyDate, character.mDayGoldAddDate);
    MoveBack(character.mDayGoldBuyDate_7Days, character.mDayGoldAddDate_7Days);
}

void BeginGoldPackage(G_AVATAR_INFO& character, int32_t lastDay) {
    character.mDayGoldBuyDate = lastDay;
    std::ranges::fill(character.mDayGoldAddDate, 0);
}

void BeginSevenDays(Zone& zone) {
    G_AVATAR_INFO& own = zone.character;
    // With seven entries the last day is six days from now, which makes today the first.
    own.mDayGoldBuyDate_7Days = DayFromNow(own.mDayGoldAddDate_7Days.Length() - 1);
    std::ranges::fill(own.mDayGoldAddDate_7Days, 0);
    TakeOf7Days(zone, {});
}

bool SevenDaysRun(const G_AVATAR_INFO& character) {
    const GoldPackage package(character.mDayGoldBuyDate_7Days, character.mDayGoldAddDate_7Days);
    // Today counts from 0: of 7 days, 0 to 5 give true, while the last one, 6, and -1 give false.
    return package.Today() != -1 && package.Today() < package.Days() - 1;
}

void GiveGoldPackages(G_AVATAR_INFO& character) {
    constexpr int32_t missed = 2;
    BeginGoldPackage(character, DayFromNow(8));
    character.mDayGoldBuyDate_7Days = DayFromNow(4);
    const auto takeUntilToday = [](const GoldPackage& package, Array<int32_t>& taken) {
        // Today itself stays open to be taken. With the last day 8 days away, today is day 11 of
        // 20, so 0 to 10 are taken except 2; in the package of 7 days today is day 2, so only 0
        // and 1 are.
        for (int32_t day = 0; day < package.Today(); ++day)
            taken[day] = day != missed ? MomentOf(package, day) : 0;
    };
    takeUntilToday({character.mDayGoldBuyDate, character.mDayGoldAddDate}, character.mDayGoldAddDate);
    takeUntilToday({character.mDayGoldBuyDate_7Days, character.mDayGoldAddDate_7Days}, character.mDayGoldAddDate_7Days);
}

} // namespace testworld
