#pragma once

#include <cstdint>

struct G_AVATAR_INFO;

namespace testworld {

struct Topic;
struct Zone;

/// Packages that bring gold once a day.
extern const Topic Giving;

/// A package of 20 days of which nothing was taken yet.
void BeginGoldPackage(G_AVATAR_INFO& character, int32_t lastDay);
/// One of 7 days. The player hears of it when he comes again, so he is given the first day's gold at once.
void BeginSevenDays(Zone& zone);
bool SevenDaysRun(const G_AVATAR_INFO& character); // and more than the last one is left
/// They are a day older at once. The player sees it when he signs in again.
void MoveBackGoldPackages(G_AVATAR_INFO& character);
/// Lets both packages run since some days.
void GiveGoldPackages(G_AVATAR_INFO& character);

} // namespace testworld
