/*
 * A table, fixed at compile time, of the guilds the world starts with; nothing here runs or keeps
 * state. Each row says which tribe a guild belongs to, or by one of two special values that it
 * follows the player's tribe or stands for strangers.
 */
#pragma once

#include <cstdint>

namespace testworld {

/// A guild that has been in the world since before the player came.
struct Founding {
    int32_t tribe; // from 1, 4 for vagabonds; or whose it is whatever the player's tribe
    const char* name;
    int32_t mark, color, grade, members, points;
    const char* master;
    // Rows that end after the master's name keep 20; the two that go on, Nine Peaks and Iron
    // Dunes, put 124 here.
    int32_t lowestLevel = 20; // of its members
};
// Both lie outside the real tribes, which start at 1, so a reader must sort them out before using
// the number as a tribe.
constexpr int32_t OfPlayersTribe = 0, OfStrangers = -1; // the last hold a castle at first

// Values follow the order of the fields: Black River has mark 40, grade 3, 48 members and 31870
// points. Names differ in all rows, but marks do not (9 appears twice), so only a name can tell
// guilds apart.
constexpr Founding Foundings[] = {{OfPlayersTribe, "Black River", 40, 255170150, 3, 48, 31870, "Heukryong"},
                                  {OfPlayersTribe, "Nine Peaks", 13, 255215130, 3, 27, 23456, "Baekho", 124},
                                  {OfPlayersTribe, "White Crane", 7, 127214204, 2, 30, 12050, "Seoryeon"},
                                  {OfPlayersTribe, "Old Pine", 42, 160220150, 2, 17, 4300, "Noksong"},
                                  {OfPlayersTribe, "Three Reeds", 44, 240240255, 1, 8, 540, "Galsan"},
                                  {OfStrangers, "Iron Dunes", 9, 255140110, 3, 27, 9000, "Muhwan", 124},
                                  {1, "Azure Hall", 3, 170200255, 3, 41, 28400, "Cheonsan"},
                                  {1, "Seven Bells", 24, 255225150, 2, 22, 9800, "Unyeong"},
                                  {1, "Still Water", 49, 150220220, 1, 9, 700, "Haryeon"},
                                  {2, "Red Lantern", 6, 255160140, 3, 46, 30100, "Yaseo"},
                                  {2, "Night Market", 9, 200170255, 2, 28, 11200, "Dalgeum"},
                                  {2, "Paper Fans", 31, 240240255, 1, 6, 410, "Binna"},
                                  {3, "Ember Crown", 19, 255200120, 3, 50, 33900, "Musang"},
                                  {3, "Ash Road", 22, 220220220, 3, 33, 16300, "Garam"},
                                  {3, "Iron Song", 16, 180190210, 2, 14, 3900, "Taehwa"},
                                  {4, "Free Blades", 1, 255255255, 2, 19, 8600, "Danbi"},
                                  {4, "Long Road", 36, 190230170, 1, 7, 950, "Eunsil"}};

} // namespace testworld
