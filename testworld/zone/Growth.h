#pragma once

#include <cstdint>

namespace testworld {

struct Topic;
struct Zone;

/// Life and mana, experience, levels and the points that they bring.
extern const Topic Growing;

/// Reckons anew how much life and mana the player can have.
void Reckon(Zone& zone);
/// And tells it when it has changed. So does whatever he asks for.
void Refresh(Zone& zone);
/// Gives back all points that went into the base stats.
void StartStatsOver(Zone& zone);
/// Neither goes below 0 nor above its maximum.
void ChangeLife(Zone& zone, int32_t by);
void ChangeMana(Zone& zone, int32_t by);
/// Enough of it brings levels.
void GainExperience(Zone& zone, int32_t gain);
void TellExperience(Zone& zone);

} // namespace testworld
