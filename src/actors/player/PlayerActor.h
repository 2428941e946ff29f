#pragma once

#include "engine/base/Keeper.h"
#include "engine/base/Maths.h"
#include "engine/scene/Component.h"

struct G_OBJECT_FOR_AVATAR;

/// A player in the zone: the own character or somebody else's.
class PlayerActor : public engine::Component {
    engine::Keeper kept; // of everything that is a reference below

public:
    PlayerActor();

    G_OBJECT_FOR_AVATAR& AvatarInfo; // as the server last told

    /// Where it is.
    engine::Vec3 GetCoord1() const;
};
