/*
 * Marks the areas of two raids in which a boss stands. Each script keeps one slot per area; when
 * an area is to be shown or hidden, SpawnEffects checks index and zone and hands the slot to
 * SetPieces::ShowAt, which makes the effect on first use and afterwards only switches it.
 * Initialize begins with empty slots.
 */
#include "world/scripts/RaidFieldObjectManager.h"
#include "world/scripts/RaidObjectManager_Xmas.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "rules/RaidZones.h"
#include "world/scripts/SetPieces.h"

// Raids whose bosses appear in marked areas

namespace {

constexpr const char* Mark = "Z22_BOSS_ON_FX_01";

} // namespace

DESCRIBE(RaidFieldObjectManager, RaidObjectBase);
DESCRIBE(RaidObjectManager_Xmas, RaidObjectBase);

void RaidFieldObjectManager::Initialize() {
    BossRewardRangeEffectObj = Array<Ref<SceneObject>>(m_cnFiedlBossSize);
}

void RaidFieldObjectManager::SpawnEffects(int32_t _nRangeIndex, bool visible) {
    const int32_t zone = Global().mZONE_NUMBER;
    // The index is tested before it reaches the array, so 6 or -1 does nothing.
    if (_nRangeIndex >= 0 && _nRangeIndex < m_cnFiedlBossSize && UtilitySetting::IsFieldRaidBossZone(zone))
        SetPieces::ShowAt(BossRewardRangeEffectObj[_nRangeIndex], Mark, GetMonsterPosition(zone, _nRangeIndex),
                          visible);
}

Vec3 RaidFieldObjectManager::GetMonsterPosition(int32_t zone, int32_t i) {
    const engine::Fixed<Vec3, 6>* places = Data().GetRaidBossPos(zone);
    // A zone without a table, or an index outside it, gives the origin.
    return places && i >= 0 && i < m_cnFiedlBossSize ? (*places)[i] : Vec3(0);
}

void RaidObjectManager_Xmas::Initialize() {
    BossRewardRangeEffectObj = Array<Ref<SceneObject>>(m_cnBossSize);
}

void RaidObjectManager_Xmas::SpawnEffects(int32_t _nRangeIndex, bool visible) {
    const int32_t zone = Global().mZONE_NUMBER;
    if (_nRangeIndex >= 0 && _nRangeIndex < m_cnBossSize && SpecialZone::IsWinterIsle(zone))
        SetPieces::ShowAt(BossRewardRangeEffectObj[_nRangeIndex], Mark, m_arrMonsterPosition[_nRangeIndex], visible);
}
