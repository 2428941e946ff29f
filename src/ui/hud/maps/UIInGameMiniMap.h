#pragma once

#include "engine/Engine.h"

/// The small map in the corner, with the monsters around. A point belongs to a monster's place in its pool.
class UIInGameMiniMap : public Component {
public:
    void Reset();
    void ResetChannel();
    void Initialize();
    void ResetPosition(const Vec3& terrainSize);
    bool GetEmptyEnemyPoint(int32_t enemyIndex);
    void UpdateEnemyPoint(int32_t enemyIndex, const Vec3& enemyPos);
    void SetActiveEnemyPoint(int32_t enemyIndex);
    void ResetEnemyPoint(int32_t enemyIndex);
    void OnClickActiveWorldMap();
    // The circle of a battle field, now and next; radius is how wide it is
    void UpdateNowBarrierSize(float pos_x, float pos_y, float pos_z, float radius);
    void UpdateNextBarrierSize(float pos_x, float pos_y, float pos_z, float radius);
};
