/*
 * Checks that a despawned model waits under its index and number, that the newest comes back
 * first, and that the oldest goes when too many wait.
 */
#include "world/services/PCCacheManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

Ref<SceneObject> Leave(int32_t index, int32_t number) {
    SceneObject& model = Create("MODEL");
    model.Add<PCCacheInfo>().Init(index, number);
    PCCacheManager::Instance().DespawnPCObject(model, {}, {});
    return model;
}

TEST(PCCacheManagerTest, GivesEachPlayerHisOwnLatestModelBack) {
    PCCacheManager& waiting = PCCacheManager::Instance();
    const Ref<SceneObject> old = Leave(1, 10), other = Leave(1, 11), latest = Leave(1, 10), gone = Leave(1, 10);
    // Destroyed while it waits: the spawn must pass over it to latest.
    Destroy(gone);
    EXPECT_FALSE(waiting.SpawnPCObject(2, 10));
    EXPECT_EQ(waiting.SpawnPCObject(1, 10), latest->Get<PCCacheInfo>());
    EXPECT_EQ(latest->Position(), Vec3(0));
    EXPECT_EQ(waiting.SpawnPCObject(1, 10), old->Get<PCCacheInfo>());
    EXPECT_FALSE(waiting.SpawnPCObject(1, 10));

    // Only other still waits, so these 200 make 201; number 200 is one too many.
    for (int32_t number = 0; number < 200; ++number)
        Leave(2, number);
    EXPECT_TRUE(other) << "there is room for 201";
    // Without a PCCacheInfo it has no place to wait.
    const Ref<SceneObject> nobodys = Create("MODEL");
    waiting.DespawnPCObject(nobodys, {}, {});
    EXPECT_FALSE(nobodys);
    Leave(2, 200);
    EXPECT_FALSE(other);
}

} // namespace
