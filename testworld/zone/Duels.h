#pragma once

#include <cstdint>

namespace testworld {

struct Stroller;
struct Zone;

/// A duel with another player. Nobody dies of it: who has no life left has lost, and so has who dies of something else.
void BeginDuel(Zone& zone, Stroller& other);
/// Once the countdown is over.
bool IsOpponent(const Zone& zone, const Stroller& other);
void LoseDuel(Zone& zone);
/// The opponent's blow, and the player's.
void HitInDuel(Zone& zone, const Stroller& opponent, int32_t action);
/// The player's blow against another player. Nobody dies of it: true when he is beaten.
bool Beat(Zone& zone, Stroller& other, int32_t action, int32_t skill);
void HitOpponent(Zone& zone, Stroller& opponent, int32_t action, int32_t skill);

} // namespace testworld
