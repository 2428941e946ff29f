#pragma once

#include "engine/Engine.h"

#include <optional>

struct G_ACTION_INFO;

/// What effects and shots know of a player, an NPC or a monster in the zone. For the span of one call.
struct Body {
    SceneObject& object;
    const G_ACTION_INFO& action;
    Vec3 place;
    float radius, height;

    /// At the chest, where shots aim.
    Vec3 Chest() const { return place + Vec3(0, 0.7f * height, 0); }
};

/// By its place in the pool of its sort. Empty for none, and for things on the ground.
std::optional<Body> BodyOf(int32_t sort, int32_t clientIndex);

/// Whether effects and sounds there are worth making.
bool NearOwnPlayer(const Vec3& place);
