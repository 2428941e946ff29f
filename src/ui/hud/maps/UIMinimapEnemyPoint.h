#pragma once

#include "ui/hud/maps/ZoneMap.h"

/// A monster on the small map. Free points wait for the next monster that comes near.
class UIMinimapEnemyPoint : public Component {
public:
    bool IsActive = false;
    int32_t EnemyIndex = -1; // the monster's place in its pool; -1 while free
    Vec3 POS{0, 0, 0};       // on the zone's picture

    /// Frees the point, whose monsters lie on the picture so from now on.
    void Initialize(const ZoneMap& map);
    void Reset();
    bool IsFree() const { return !IsActive && EnemyIndex == -1; }
    bool Follows(int32_t enemyIndex) const { return IsActive && EnemyIndex == enemyIndex; }
    /// Takes the monster, if it is there.
    void SetActivePoints(int32_t enemyIndex);
    void MoveTo(const Vec3& enemyPos) { POS = map.Place(enemyPos); }

private:
    void setActive(bool isActive);

    ZoneMap map;
};
