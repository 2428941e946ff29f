#pragma once

#include "testworld/zone/Upgrades.h"
#include "testworld/zone/Zone.h"

namespace testworld {

// Crafts where one thing goes into another

/// The improvement of one item moves to another.
std::optional<Outcome> HandOn(Zone& zone, const Craft& craft);
/// Lets a new costume raise something, or one of earlier versions that raises nothing: the tailor combines those that
/// raise different things, and then they can be enhanced.
void SetOptions(ITEM_FACTOR& costume);
/// A costume takes over the options of another.
std::optional<Outcome> CombineCostumes(Zone& zone, const Craft& craft);
std::optional<Outcome> Compose(Zone& zone, const Craft& craft);
/// A failure breaks the item, unless the material protects it.
void Reinforce(Zone& zone, const Request& request);

} // namespace testworld
