#pragma once

#include "world/scripts/RaidObjectBase.h"

class EnemyActor;

/// Runs the sixth raid in its hall.
class Raid6thObjectManager : public RaidObjectBase {
public:
    void Initialize() override;
    void PlayerBehaviour(const Array<Ref<PlayerActor>>& players) override;
    /// The monster that sets the ground on fire.
    void SetFireZoneMonsterInfo(const Ref<EnemyActor>& _fireZoneEnemyActor);
};
