#pragma once

#include "data/BossPlaces.h"
#include "world/scripts/RaidObjectBase.h"

/// The winter raid: its bosses appear in twelve areas, each of which is marked while its boss lives.
class RaidObjectManager_Xmas : public RaidObjectBase {
public:
    static constexpr int32_t m_cnBossSize = 12;
    /// By area.
    static constexpr const engine::Fixed<Vec3, m_cnBossSize>& m_arrMonsterPosition = BossPlaces::WinterRaid;

    Array<Ref<SceneObject>> BossRewardRangeEffectObj{m_cnBossSize};

    void Initialize() override;
    void PlayerBehaviour(const Ref<PlayerActor>&) override {}
    /// Areas that there are none of do nothing.
    void SpawnEffects(int32_t _nRangeIndex, bool visible);

    static void Describe(Description& d);
};
