/*
 * Works out which day of a daily gold package is today and which days were taken, by counting back
 * from the package's last day; the length of the taken list is the length of the package.
 */
#include "rules/GoldPackage.h"

#include "engine/base/Clock.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Times.h"
#include "rules/TribeZones.h"

using namespace engine;

namespace {

DateTime DayOf(DateTime moment) {
    return DateTime(moment.ticks - moment.ticks % TimeSpan::Days(1).ticks);
}

} // namespace

GoldPackage GoldPackage::Of20Days() {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    return {own.mDayGoldBuyDate, own.mDayGoldAddDate};
}

GoldPackage GoldPackage::Of7Days() {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    return {own.mDayGoldBuyDate_7Days, own.mDayGoldAddDate_7Days};
}

DateTime GoldPackage::Date(int32_t day) const {
    // With 7 days, day 6 is the last day itself and day 0 lies 6 days before it.
    return UtilitySetting::GetDayGoldAttendanceLastDay(lastDay) + TimeSpan::Days(day - Days() + 1);
}

int32_t GoldPackage::Today() const {
    const TimeSpan since = engine::Today() - Date(0);
    return since >= TimeSpan() && since.Days() < Days() ? since.Days() : -1;
}

bool GoldPackage::IsOver() const {
    return lastDay == 0 || engine::Today() > Date(Days() - 1);
}

bool GoldPackage::IsTaken(int32_t day) const {
    // The Unix time is shifted by the country's offset before DayOf cuts off the hours, else a
    // claim near midnight could land on the wrong day.
    const TimeSpan shift = TimeSpan::Seconds(UtilitySetting::GetGMTByCountry() * 3600);
    return taken[day] != 0 && DayOf(DateTime::FromUnix(taken[day]) + shift) == Date(day);
}
