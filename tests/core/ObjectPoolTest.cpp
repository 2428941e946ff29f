/*
 * Checks the life of pooled copies: stocked under an owner, handed out by Spawn, taken back by a
 * despawn and thinned out by culling. The fixture counts the owner's children, so copies in stock
 * and in use both count. Pools are also found through a registry by their number, which has to
 * stay right when owners are destroyed.
 */
#include "core/VDObjectPool.h"

#include "engine/scene/Stage.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class ObjectPoolTest : public testing::Test {
protected:
    // The settings are taken by value so that the model can be filled in. Use it only where a pool
    // is expected, since the result is dereferenced at once.
    VDObjectPool& Make(VDObjectPool::Settings settings) {
        settings._Prefab = model;
        return *VDObjectPool::NewPool(owner, settings);
    }
    /// How many copies the owner holds, in stock or handed out.
    int Copies() const { return owner.ChildCount(); }

    SceneObject& owner = Create("pool");
    VDPooledObject& model = Create("bones").Add<VDPooledObject>();
};

TEST_F(ObjectPoolTest, CopiesGoOutAndComeBack) {
    // Without a model no pool is made, so there is nothing to spawn from under this number either.
    EXPECT_FALSE(VDObjectPool::NewPool(owner, {._PoolID = 1001}));
    EXPECT_FALSE(VDObjectPool::SpawnObject(1001));
    Make({._PoolID = 1001});
    ASSERT_EQ(Copies(), 1);
    const Ref<SceneObject> stocked = owner.Child(0);
    EXPECT_EQ(stocked->Name(), "bones_stock");
    EXPECT_FALSE(stocked->Active());

    const Ref<VDPooledObject> first = VDObjectPool::SpawnObject(1001);
    EXPECT_EQ(first->Object().Name(), "bones_clone");
    EXPECT_TRUE(first->Object().Active());
    int returns = 0;
    first->OnDespawn = [&] { ++returns; };
    // The first spawn took the one stocked copy. This one finds the stock empty and adds two,
    // which makes three with one to spare.
    VDObjectPool::SpawnObject(1001);
    EXPECT_EQ(Copies(), 3) << "an empty stock grows by a block";

    // Moved away from its owner, the copy must still find its way back, and the count of three
    // below shows that it does.
    first->Object().SetParent({});
    VDObjectPool::DespawnObject(first->Object());
    VDObjectPool::DespawnObject(first->Object()); // it is in stock already
    EXPECT_EQ(returns, 1);
    EXPECT_EQ(Copies(), 3);
    EXPECT_EQ(VDObjectPool::SpawnObject(1001), first) << "the last one that came back goes out first";

    VDObjectPool::DespawnAllObjects(1001);
    // The callback is still set after a return and a new spawn, so it is told a second time.
    EXPECT_EQ(returns, 2);
    const Ref<SceneObject> stranger = Create("stranger");
    VDObjectPool::DespawnObject(stranger);
    // An object that belongs to no pool is destroyed instead, which empties the reference.
    EXPECT_FALSE(stranger);
}

TEST_F(ObjectPoolTest, TheModeDecidesWhenAsManyAsAllowedAreInUse) {
    const auto make = [&](EPoolExceededMode mode) -> VDObjectPool& {
        // The mode's number doubles as the pool's number, so the three pools under one owner do
        // not clash.
        return Make({._PoolID = int32_t(mode), ._MinPoolSize = 2, ._MaxPoolSize = 2, ._OnMaxPoolSize = mode});
    };
    VDObjectPool& growing = make(EPoolExceededMode::Ignore);
    VDObjectPool& strict = make(EPoolExceededMode::StopSpawning);
    for (VDObjectPool* pool : {&growing, &strict}) {
        pool->Spawn();
        pool->Spawn();
    }
    EXPECT_TRUE(growing.Spawn());
    EXPECT_FALSE(strict.Spawn());

    VDObjectPool& turning = make(EPoolExceededMode::ReUse);
    const Ref<VDPooledObject> first = turning.Spawn(), second = turning.Spawn();
    bool told = false;
    first->OnDespawn = [&] { told = true; };
    // The oldest copy in use is taken back, told so, and handed out again.
    EXPECT_EQ(turning.Spawn(), first);
    EXPECT_TRUE(told);
    // The first copy has just gone out anew, so this one would be next. Once destroyed it has to
    // be skipped.
    Destroy(second->Object()); // now the oldest
    EXPECT_EQ(turning.Spawn(), first);
}

TEST_F(ObjectPoolTest, CullingLeavesTheMostThatMayWait) {
    VDObjectPool& pool = Make({._MinPoolSize = 8});
    RunFrame(0.3f);
    EXPECT_EQ(Copies(), 8);
    const auto passSecond = [] {
        for (int i = 0; i < 4; ++i)
            RunFrame(0.25f);
    };
    passSecond();
    EXPECT_EQ(Copies(), 6) << "a block at a time";
    passSecond();
    passSecond();
    // Eight copies go to six and then to five, not four: the last block is cut short at the limit.
    EXPECT_EQ(Copies(), 5);
    pool.Populate(5);
    pool.Cull(false);
    EXPECT_EQ(Copies(), 5);
}

TEST_F(ObjectPoolTest, APoolLeavesOnlyItsOwnPlaceInTheRegistry) {
    VDObjectPool& pool = Make({._PoolID = 7});
    SceneObject& other = Create("other");
    // The number is taken, so this fails. Destroying the second owner afterwards must not remove
    // the entry of the first pool.
    EXPECT_THROW(VDObjectPool::NewPool(other, {._PoolID = 7, ._Prefab = model}), Failure);
    Destroy(other);
    EXPECT_EQ(VDObjectPool::GetPool(7), Ref(pool));
    Destroy(owner);
    EXPECT_FALSE(VDObjectPool::GetPool(7));
}

} // namespace
