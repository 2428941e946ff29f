#pragma once

#include "engine/base/Keeper.h"
#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

struct G_OBJECT_FOR_MONSTER;

/// A monster in the zone. Doors and walls of castles are monsters too.
class EnemyActor : public engine::Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    EnemyActor();

    bool mValidState = false;          // a monster has this place
    G_OBJECT_FOR_MONSTER& MonsterInfo; // as the server last told

    /// Where it is.
    engine::Vec3 GetCoord1() const;

    bool Check_Door() const;
    bool Check_Wall() const;
};
