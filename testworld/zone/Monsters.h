#pragma once

#include "records/G_OBJECT_FOR_MONSTER.h"
#include "testworld/zone/Bodies.h"

namespace testworld {

struct Topic;

struct Monster {
    int32_t index = 0;
    Spot home;
    G_OBJECT_FOR_MONSTER seen; // as everybody sees it; where it goes, it has not come yet
    double since = 0;          // does so
    double busy = 0;           // until then
    double marked = 0;         // until then the places show that it has struck last
    bool angry = false;        // at the player
    bool summoned = false;     // it comes once
    bool still = false;        // it is built, and stays where it is

    int32_t Life() const { return seen.mLifeInfo[1]; }
};

/// Monsters wander around their homes, come when they are attacked, hit, fall, and appear again.
extern const Topic Monsters;

/// One that comes once, and nobody expected.
Monster& Summon(Zone& zone, int32_t kind, Spot spot);
/// Part of a building, which looks south.
Monster& Erect(Zone& zone, int32_t kind, Spot spot);
/// The living one with that index; null when there is none.
Monster* FindMonster(Zone& zone, int32_t index);
Spot PlaceOf(const Zone& zone, const Monster& monster);
/// Takes as much of its life. It minds, and falls with the last of it.
void Hurt(Zone& zone, Monster& monster, int32_t damage);
/// Whoever was summoned goes, unbeaten.
void SendAway(Zone& zone, Monster& monster);
/// It cannot do anything for so long; 0 frees it.
void Hold(Zone& zone, Monster& monster, double seconds);
/// Throws it back, away from the player. Bosses only stagger.
void ThrowBack(Zone& zone, Monster& monster);

} // namespace testworld
