#pragma once

#include "engine/base/Array.h"
#include "engine/base/DateTime.h"
#include "engine/scene/Component.h"

#include <vector>

class EnemyActor;
class PlayerActor;
class S12_CAMERA_OBJECT;
struct MAILBOX_FACTOR;
struct PORTAL_DATA;

/// Drives the play scene, frame by frame. There is none outside it.
class InGameManager : public engine::Component {
public:
    InGameManager();
    ~InGameManager() override;

    static engine::Ref<InGameManager> Instance();

    engine::Array<engine::Ref<PlayerActor>> Players; // the own character first
    engine::Array<engine::Ref<EnemyActor>> Enemys;
    /// Missing outside the play scene.
    static engine::Ref<PlayerActor> OwnPlayer();
    engine::Ref<S12_CAMERA_OBJECT> MainCamObj;

    bool mFAST_RUN_STATE = false; // the player wants to run fast

    const std::vector<PORTAL_DATA>* PORTAL = nullptr; // of the zone; none when it has none

    engine::Array<MAILBOX_FACTOR> MailBox; // shared with the decoder: the next reply changes it

    engine::DateTime EndPacketTime; // when the servers were last heard of

    /// Looks again whether the way to the soul animals is open.
    void UpdateSoulAnimalPotal();

private:
    void Created() override;
};
