#pragma once

#include "engine/Engine.h"

class EnemyActor;
class NPCActor;
class PlayerActor;

/// Tells about the target.
class UIInGameActorInfo : public Component {
public:
    void reset();
    void SetActive_PICK_PlayerActor(const Ref<PlayerActor>& playerActor, bool isPvpState);
    void SetActive_PICK_NPCActor(const Ref<NPCActor>& npcInfo, bool isForcePick);
    void SetActive_PICK_EnemyActor(const Ref<EnemyActor>& enemyInfo);
    void SetUpdate_EnemeyHpInfo(int32_t objectIndex, int32_t uniqNumber, const Ref<EnemyActor>& enemey);
    void SetUpdate_ActorNameInfo(const std::string& name, const Color& color, const Color& outline);
};
