#include "ui/economy/store/IAPManager.h"

#include "net/S02_NETWORK_OBJECT.h"
#include "tests/world/ActorsInZone.h"
#include "testworld/GameServer.h"

using namespace engine;
using testworld::GameServer;

namespace {

using IAPManagerTest = ActorsInZone;

TEST_F(IAPManagerTest, APurchaseOfAnEarlierStartDoesNotBlockTheStore) {
    constexpr int32_t deliverUnpaid = 120;
    GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    me.mValidState = true;
    world.Set_mBUY_GOLD_MONEY_SIZE(0); // of something else than gold
    Network().mWaitForGoldPacket = true;
    RunFrame(0.1f);
    EXPECT_EQ(world.mBUY_GOLD_MONEY_SIZE(), 0) << "it waits until the request could go out";

    Network().mWaitForGoldPacket = false;
    RunFrame(0.1f);
    EXPECT_EQ(world.mBUY_GOLD_MONEY_SIZE(), -1);
    const auto requests = zone.TakeRequests(1);
    EXPECT_EQ(std::ranges::count(requests, deliverUnpaid, [](const auto& request) { return request.kind.id; }), 1);
}

} // namespace
