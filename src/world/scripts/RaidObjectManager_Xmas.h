#pragma once

#include "data/BossPlaces.h"

/// Runs the winter raid: its bosses appear in twelve areas.
class RaidObjectManager_Xmas : public Component {
public:
    /// By area.
    static constexpr const engine::Fixed<Vec3, 12>& m_arrMonsterPosition = BossPlaces::WinterRaid;
};
