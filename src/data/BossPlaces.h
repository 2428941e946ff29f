/*
 * Holds two constant lists of positions that need no loading and are shared by all code that
 * includes them. The length is part of each type, so a place added to a list needs the number in
 * its type raised too.
 */
#pragma once

#include "engine/Engine.h"
#include "engine/base/Fixed.h"

/// Where bosses appear, by area, as far as no table tells.
namespace BossPlaces {

// The height is 0 in all six, so x and z alone tell these places apart.
inline constexpr engine::Fixed<Vec3, 6> Zone22{{{-9.09f, 0, 672.7f},
                                                {290.5f, 0, 765.9f},
                                                {138, 0, 392},
                                                {8.09f, 0, 414.24f},
                                                {292.96f, 0, 528.5f},
                                                {138, 0, 789}}};

// Heights matter here: they run from 0.24 in the sixth entry to 80.2 in the fifth.
inline constexpr engine::Fixed<Vec3, 12> WinterRaid{{{88, 78.98f, 489},
                                                     {467, 78.03f, 209},
                                                     {37.4f, 29.7f, 187},
                                                     {205.1f, 29, 49.5f},
                                                     {493.7f, 80.2f, -91.1f},
                                                     {-20.9f, 0.24f, -59.3f},
                                                     {235, 78.96f, -483.8f},
                                                     {-90, 78.9f, -495},
                                                     {-443, 79.96f, -219},
                                                     {-186.3f, 29.8f, 44.6f},
                                                     {-494, 78.62f, 98},
                                                     {-229.3f, 77.5f, 485.3f}}};

} // namespace BossPlaces
