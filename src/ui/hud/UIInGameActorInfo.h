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
    /// Shows whom the own character has just hit: 0 a monster, 1 a player; below 0 it shows nobody.
    void SetActive_TargetActorInfo(int32_t type, const Ref<SceneObject>& gObj, int32_t dmg);
    void SetUpdate_EnemeyHpInfo(int32_t objectIndex, int32_t uniqNumber, const Ref<EnemyActor>& enemey);
    void SetUpdate_ActorNameInfo(const std::string& name, const Color& color, const Color& outline);
};
