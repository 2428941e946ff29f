#pragma once

#include "engine/base/DateTime.h"

#include <string>

namespace testworld {

struct Topic;
struct Zone;

// What is promised for a day, or lasts until a date, goes by the player's own clock: it runs on while nobody plays.

/// Each day of his brings an hour of peace and the next mission, whether he comes or is there already.
extern const Topic Days;

constexpr int32_t Day = 86400; // seconds
/// Seconds since 1970.
int32_t Now();
/// By days: it shows a time before this program was made.
bool IsClockBehind();
/// A day as yyyymmdd.
int32_t DayFromNow(int32_t days);
/// True once in so many days of his. Each is noted: wherever his clock has been, none brings anything twice, and none
/// to come is lost.
bool ComesToday(Zone& zone, const std::string& what, int32_t every = 1);
/// What comes to each hero for himself.
std::string ForHero(const Zone& zone, const std::string& what);

} // namespace testworld
