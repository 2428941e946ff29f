/*
 * Tests the question whether to follow a guild summons, and the rule for which zones can be
 * reached. A broadcast opens the question with its countdown, frames run it down, and the zone
 * check reads level and battle state from the global records.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UICommonGauge.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class SummonsTest : public testing::Test {
protected:
    // Level 50 is exactly what zone 44 asks for; the last check takes one away.
    SummonsTest() {
        Create("play").Add<InGameManager>().Players = {own};
        own.AvatarInfo.mLifeInfo = {100, 100};
        Data().mZONE_INFO[44].mMinLevel = 50;
        global.mG_AVATAR_INFO[0].mLevel = 50;
    }

    bool Counts() const { return screens.popup && screens.popup->Guage->Object().Visible(); }

    S01_GLOBAL_OBJECT& global = Global();
    PlayerActor& own = Create("own").Add<PlayerActor>();
    UIController& screens = Create("UI").Add<UIController>();
};

TEST_F(SummonsTest, OutlivesADeathButNotItsTime) {
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_GUILD_SUMMON_ASK, 1044);
    ASSERT_TRUE(Counts());
    EXPECT_EQ(screens.Parameter, 1044);
    // The second number is the life left, so 0 makes the player dead.
    own.AvatarInfo.mLifeInfo[1] = 0;
    BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD);
    screens.popup->OnClickOK();
    EXPECT_TRUE(Counts()) << "the dead cannot go, but may be revived in time";
    // Runs 42 quarters, or 10.5 seconds, after which the question has closed by itself.
    for (int32_t quarter = 0; quarter < 42; ++quarter)
        RunFrame(0.25f);
    EXPECT_FALSE(screens.popup);
}

TEST_F(SummonsTest, NotEveryZoneCanBeReached) {
    global.mG_WORLD_INFO.mTribeOccupationBattleState = 1;
    // The remainder turns 1042 into zone 42. Zone 22 is barred by the battle alone and opens below
    // once that is over.
    for (int32_t zone : {1042, 1045, 1085, 112, 203, 22})
        EXPECT_FALSE(UIController::SummonToMasterAvailable(zone % 1000)) << zone;
    global.mG_WORLD_INFO.mTribeOccupationBattleState = 0;
    for (int32_t zone : {22, 44, 86, 113})
        EXPECT_TRUE(UIController::SummonToMasterAvailable(zone)) << zone;
    global.mG_AVATAR_INFO[0].mLevel = 49;
    EXPECT_FALSE(UIController::SummonToMasterAvailable(44));
}

} // namespace
