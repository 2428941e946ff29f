#pragma once

#include "testworld/zone/Upgrades.h"

namespace testworld {

// The blacksmith's crafts. Both begin with the use of an item, and take dragon balls.

/// Equipment and jewels of pets become those of the next tier; a cap does something else than before.
std::optional<Outcome> TakeUpATier(Zone& zone, const Craft& craft);
/// Great jewels of pets do, and pets that wear one. Those of earlier versions had arts that nobody can learn, or none.
void LandCriticalBlows(ITEM_FACTOR& item);
/// A cap has two abilities; one that has the same twice, as the smith once gave it, gets another.
void TellAbilitiesApart(ITEM_FACTOR& cap);
/// As it comes from a craftsman: great jewels of pets have abilities of their own.
ITEM_FACTOR NewItem(Zone& zone, int32_t number, int32_t amount);
/// With a stone, an item can be enhanced beyond the limits of its tier.
std::optional<Outcome> Transcend(Zone& zone, const Craft& craft);

} // namespace testworld
