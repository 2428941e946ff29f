/*
 * Drives an idle countdown with simulated frames and a local game server. Notices are gathered
 * frame by frame with the second they came in, and the server holds the request that goes out when
 * the time is up. One test follows a countdown to its end, the other holds, restarts and stops
 * one.
 */
#include "ui/hud/UIInputTimer.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/Notices.h"
#include "testworld/GameServer.h"
#include "world/input/MoveController.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class UIInputTimerTest : public testing::Test {
protected:
    UIInputTimerTest() {
        Network().Connect_2("127.0.0.1", server.Port());
        Global().mZONE_DATA.mZoneType = E_ZONT_TYPE::Forces_War;
        Global().mG_AVATAR_INFO[0].mTribe = {2, 0};
        // With the bare placeholder a notice is just its number, so "30:30" says that after 30
        // seconds 30 were left.
        VDStringTable::Set(12084, "{0}");
        ShowNotices();
    }
    /// When each notice came.
    std::vector<std::string> Pass(int seconds) {
        std::vector<std::string> heard;
        for (int i = 0; i < seconds * 4; ++i) {
            RunFrame(0.25f);
            ++quarters;
            for (const std::string& notice : Notices())
                heard.push_back(std::to_string(quarters / 4) + ":" + notice);
        }
        return heard;
    }

    testworld::GameServer server{testworld::Role::Zone};
    UIInputTimer& timer = Create("timer").Add<UIInputTimer>();
    // Counts on over all calls of Pass, so the stamps of a second call continue those of the
    // first.
    int quarters = 0;
};

TEST_F(UIInputTimerTest, WarnsAndSendsHome) {
    timer.StartInputTimer();
    EXPECT_THAT(Pass(59), ElementsAre("30:30", "40:20", "50:10", "55:5", "56:4", "57:3", "58:2", "59:1"));
    EXPECT_THAT(server.TakeRequests(), IsEmpty());
    Pass(2);
    const auto requests = server.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].At<int32_t>(0), 5);
    EXPECT_EQ(requests[0].At<int32_t>(4), 4);
    EXPECT_EQ(requests[0].At<int32_t>(8), 2);
}

TEST_F(UIInputTimerTest, BeginsAgainWhenTheStickIsLetGo) {
    MoveController& stick = Create("stick").Add<MoveController>();
    MoveController::Instance = stick;
    timer.StartInputTimer();
    Pass(55);
    stick.mMOVE_TOUCH_STATE = true;
    timer.ResumeInputTimer();
    EXPECT_THAT(Pass(70), IsEmpty());
    stick.mMOVE_TOUCH_STATE = false;
    timer.ResumeInputTimer();
    // Letting go starts the whole minute again, not the 5 seconds that were left: the first notice
    // is due after 30 seconds, so 29 are silent and the next 2 bring one.
    EXPECT_THAT(Pass(29), IsEmpty());
    EXPECT_EQ(Pass(2).size(), 1u);
    timer.StopInputTimer();
    // Resuming does not revive a countdown that was stopped.
    timer.ResumeInputTimer();
    EXPECT_THAT(Pass(70), IsEmpty());
}

} // namespace
