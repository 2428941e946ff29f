#pragma once

#include "world/services/PCCacheInfo.h"

#include <deque>

/// Keeps the models of players who have left, for some minutes, in case they return.
class PCCacheManager : public Component {
public:
    /// The scene's own; made when it is first asked for.
    static PCCacheManager& Instance();
    static bool IsValid();
    static void ExplicitInit() { Instance(); }

    /// The model of this player, shown again; missing when none waits.
    Ref<PCCacheInfo> SpawnPCObject(int32_t objectIdx, int32_t uniqueNo);
    /// Lets a model wait. One that does not tell whose it is ends at once.
    void DespawnPCObject(const Ref<SceneObject>& go, const Ref<SceneObject>& renderObj,
                         const Ref<MonsterUIInfo>& uiInfo);

private:
    static constexpr size_t MAX_CACHE_SIZE = 200;
    static constexpr float OLD_PC_TIME_TH = 300, DESTROY_OLD_PC_INTERVAL = 10; // seconds

    void Created() override;
    void DestroyOldPCObject();

    std::deque<Ref<PCCacheInfo>> mPCCIList; // the oldest first
};
