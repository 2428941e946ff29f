#pragma once

#include "actors/player/PlayerActor.h"

/// A part of a player's model.
struct PlayerActor::Part {
    int32_t place; // in the record of what the model shows
    Ref<SceneObject> PlayerActor::*object;
    Ref<VDActorLOD> PlayerActor::*detail;
    Ref<SceneObject> PlayerActor::*effect = nullptr; // hangs on the skeleton

    static const Part Face, Head, Body, Foot, Cape, Weapon, Deco1, Deco2, Mask, Costume, CastleCostume, EventCostume;
};
