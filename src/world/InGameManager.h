#pragma once

#include "engine/base/Array.h"
#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

class EnemyActor;
class PlayerActor;

/// Drives the play scene, frame by frame. There is none outside it.
class InGameManager : public engine::Component {
public:
    static engine::Ref<InGameManager> Instance();

    engine::Array<engine::Ref<PlayerActor>> Players; // the own character first
    engine::Array<engine::Ref<EnemyActor>> Enemys;

    engine::DateTime EndPacketTime; // when the servers were last heard of

    /// Looks again whether the way to the soul animals is open.
    void UpdateSoulAnimalPotal();

private:
    void Created() override;
};
