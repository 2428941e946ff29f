#pragma once

#include "testworld/zone/Bodies.h"

#include <string>
#include <vector>

namespace testworld {

struct Stroller;

/// Many fight many. Those who do have a side; others are left alone.
struct Melee {
    bool runs = false;
    int32_t ownSide = 0; // the player's; 0 when he has none
    Spot middle;         // fighters keep within a circle
    float radius = 1000;
    /// Somebody has fallen, by the hand of somebody or by none: players' indexes, 0 for nobody.
    void (*fallen)(Zone& zone, int32_t who, int32_t by) = nullptr;
};

/// So many fighters over a disc around the middle, each about as strong as the player.
std::vector<Stroller> Fighters(Zone& zone, int32_t count, float radius);

/// By his place.
std::string FighterName(const Zone& zone, int32_t place);

bool IsEnemy(const Zone& zone, const Stroller& fighter); // of the player
/// What a fighter does next, and how long that lasts.
double Clash(Zone& zone, Stroller& fighter);
/// The player's blow.
void HitFighter(Zone& zone, Stroller& fighter, int32_t action, int32_t skill);
/// Takes as much of a fighter's life.
void Wound(Zone& zone, Stroller& fighter, int32_t damage, int32_t by);

} // namespace testworld
