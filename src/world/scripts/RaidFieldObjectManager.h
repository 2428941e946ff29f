#pragma once

#include "data/BossPlaces.h"

/// Runs the raid of a field: its bosses appear in six areas.
class RaidFieldObjectManager : public Component {
public:
    /// Of zone 22, by area.
    static constexpr const engine::Fixed<Vec3, 6>& m_arrMonsterPosition22 = BossPlaces::Zone22;
};
