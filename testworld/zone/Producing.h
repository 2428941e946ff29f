#pragma once

#include "testworld/zone/Upgrades.h"

namespace testworld {

/// Turning materials into other things, as the tables of products say.
extern const Topic Producing;

/// The use of a recipe, with all that it takes.
std::optional<Outcome> Combine(Zone& zone, const Craft& craft);

} // namespace testworld
