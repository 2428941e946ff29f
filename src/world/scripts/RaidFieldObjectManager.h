#pragma once

#include "data/BossPlaces.h"
#include "world/scripts/RaidObjectBase.h"

/// The raid of a field: its bosses appear in six areas, each of which is marked while its boss lives.
class RaidFieldObjectManager : public RaidObjectBase {
public:
    static constexpr int32_t m_cnFiedlBossSize = 6;
    /// Of zone 22, by area.
    static constexpr const engine::Fixed<Vec3, m_cnFiedlBossSize>& m_arrMonsterPosition22 = BossPlaces::Zone22;

    Array<Ref<SceneObject>> BossRewardRangeEffectObj{m_cnFiedlBossSize};

    void Initialize() override;
    void PlayerBehaviour(const Ref<PlayerActor>&) override {}
    /// Areas that there are none of do nothing.
    void SpawnEffects(int32_t _nRangeIndex, bool visible);
    /// Nowhere for a zone without areas.
    static Vec3 GetMonsterPosition(int32_t zone, int32_t i);

    static void Describe(Description& d);
};
