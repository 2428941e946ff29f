#pragma once

#include "records/G_OBJECT_FOR_AVATAR.h"
#include "testworld/zone/Bodies.h"

#include <functional>
#include <string>

namespace testworld {

struct Topic;

/// Another player, played by the world.
struct Stroller {
    int32_t index = 0;
    G_OBJECT_FOR_AVATAR look;
    int32_t power = 0; // of its blows
    Spot place;        // where it is when it decides again
    size_t spot = 0;   // where it strolls
    bool runs = false;
    int32_t side = 0; // whom it fights for; 0 for nobody
    double held = 0;  // by a sealing touch, until then
};

/// A handful of others stroll, rest, greet and jump in every zone. They hunt beside the player whose party they are in,
/// and fight him in a duel.
extern const Topic Strolling;

/// From now on it decides by itself what it does.
void Live(Zone& zone, size_t who);

// What it can do, and how long that lasts

double RunTo(Stroller& stroller, Spot there);
double Do(Stroller& stroller, int32_t action, double seconds);
/// Comes near enough first.
double Strike(Stroller& stroller, Spot there, const std::function<void(int32_t action)>& hit);

/// It cannot do anything for so long; 0 frees it.
void Hold(Zone& zone, Stroller& stroller, double seconds);

/// Null when nobody here has that name, or that index.
Stroller* FindStroller(Zone& zone, const std::string& name);
Stroller* FindStroller(Zone& zone, int32_t index);

/// Friends and companions go on living where the player can't meet them. Null for a name that none of them has.
Stroller* FindStrollerAnywhere(Zone& zone, const std::string& name);
int32_t WhereIs(const Zone& zone, const Stroller& stroller);

} // namespace testworld
