#pragma once

#include "actors/player/PlayerActor.h"

class EnemyActor;

/// Of the ten attack skills, those that strike all around.
inline bool IsWide(int32_t attack) {
    return attack == 3 || attack == 8;
}

/// What the own character would strike.
struct PlayerActor::Aim {
    int32_t sort = 0, index = 0, unique = 0; // as the server calls it
    Vec3 place{0, 0, 0};
    float girth = 0;         // of its body: so much earlier a blow reaches it
    Ref<EnemyActor> monster; // when it is one

    bool IsWithin(float reach, const Vec3& from) const {
        return engine::DistanceSquared(from, place) <= (reach + girth) * (reach + girth);
    }
};
