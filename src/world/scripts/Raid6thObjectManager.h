#pragma once

#include "world/scripts/RaidObjectBase.h"

class EnemyActor;

/// Runs the sixth raid in its hall.
class Raid6thObjectManager : public RaidObjectBase {
public:
    /// Missing outside its hall.
    static Ref<Raid6thObjectManager> Running();

    Ref<SceneObject> m_objMiniMapUserDoor; // what marks the waiting room's door on the small map

    void Initialize() override;
    void PlayerBehaviour(const Ref<PlayerActor>& _playerActor) override;
    /// The monster that sets the ground on fire.
    void SetFireZoneMonsterInfo(const Ref<EnemyActor>& _fireZoneEnemyActor);
    /// On a boss that has gained life.
    void PlayHealEffect(int32_t index, const Ref<SceneObject>& tr);
    void SetBossHPInfo(const Ref<EnemyActor>& _enemyActor);
};
