#pragma once

#include "engine/base/DateTime.h"

namespace testworld {

struct Topic;

// What is promised for a day, or lasts until a date, goes by the player's own clock: it runs on while nobody plays.

/// Each day of his brings an hour of peace and the next mission, whether he comes or is there already.
extern const Topic Days;

/// Seconds since 1970.
int32_t Now();
/// A day as yyyymmdd.
int32_t DayNumber(engine::DateTime day);
int32_t DayFromNow(int32_t days);
/// Whether his calendar has moved on by so many days since the moment, which then becomes the present one. A clock that
/// was set back brings nothing twice.
bool HaveDaysPassed(int32_t& since, int32_t days = 1);

} // namespace testworld
