/*
 * Checks when a dungeon may be entered or must be left, and where its boss area lies.
 * UtilitySetting answers from shared state, so the tests fill in the global records, the clocks
 * and the own character's place, and then ask. The fixture ties real time to frames and runs none,
 * which keeps the UTC time at Now.
 */
#include "world/scripts/SoulAnimalDungeon.h"

#include "actors/player/PlayerActor.h"
#include "core/InGameTimeManager.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_WORLD_INFO.h"
#include "ui/hud/UIInGame.h"
#include "ui/hud/UIRaidBossStausBar.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr int32_t Now = 1'700'000'000;

class SoulAnimalDungeonTest : public testing::Test {
protected:
    SoulAnimalDungeonTest() {
        TieRealTimeToFrames(true);
        SetUtc(DateTime::FromUnix(Now));
        actor = Create("own").Add<PlayerActor>();
        Create("play").Add<InGameManager>().Players = {actor};
    }

    // Writes the place into the character's record and leaves the scene object where it is, so no
    // frame is needed before asking.
    void Stand(float x, float y, float z) { actor->AvatarInfo.mG_ACTION_INFO.mCoord_1 = {x, y, z}; }

    S01_GLOBAL_OBJECT& global = Global();
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    Ref<PlayerActor> actor;
};

TEST_F(SoulAnimalDungeonTest, TheSoulAnimalDungeonOpensByTheServersClock) {
    // Argument 0 asks for a notice, 1 for entry. Entry gives 1 from 12:00 to 19:59 for both
    // columns, and 2 from 22:30 past midnight to 0:29 only while the stone's reward lasts. Notices
    // come in single minutes, such as 11:55 and 12:00.
    const struct {
        int hour, minute;
        int32_t notice, enter;           // while the own tribe holds the monster stone
        int32_t otherNotice, otherEnter; // once its reward has run out
    } cases[] = {
        {11, 55, 5, -1, 5, -1},  {11, 56, -1, -1, -1, -1}, {12, 0, 3, 1, 3, 1},     {12, 1, -1, 1, -1, 1},
        {19, 59, -1, 1, -1, 1},  {20, 0, -1, -1, -1, -1},  {22, 29, 8, -1, -1, -1}, {22, 30, 6, 2, -1, -1},
        {23, 59, -1, 2, -1, -1}, {0, 29, -1, 2, -1, -1},   {0, 30, -1, -1, -1, -1},
    };
    // Three in the morning lies outside both spans, so the entries granted below can only come
    // from the server's time.
    SetLocal(DateTime(2024, 3, 3, 3));
    own.mTribe[0] = 2, own.mTribe[1] = 1;
    global.mG_WORLD_INFO.mMonsterStone = 4;
    EXPECT_EQ(UtilitySetting::CheckSoulAnimalDungeonEnterCondition(1), -1) << "there is no such dungeon";
    Contents().mCONTENTS_ACTIVE_INFO[303].mActive = true;
    for (const auto& [hour, minute, notice, enter, otherNotice, otherEnter] : cases) {
        // The service runs on UTC+8
        InGameTimeManager::Instance().UpdateServerTime(int32_t(DateTime(2024, 3, 3, hour, minute).Unix()) - 8 * 3600);
        // A reward that ends at this very second still counts; one second earlier, as set below,
        // it has run out. That alone separates the two pairs of columns.
        global.mG_WORLD_INFO.mMonsterStoneWarRewardTime = Now;
        EXPECT_EQ(UtilitySetting::CheckSoulAnimalDungeonEnterCondition(0), notice) << hour << ":" << minute;
        EXPECT_EQ(UtilitySetting::CheckSoulAnimalDungeonEnterCondition(1), enter) << hour << ":" << minute;
        global.mG_WORLD_INFO.mMonsterStoneWarRewardTime = Now - 1;
        EXPECT_EQ(UtilitySetting::CheckSoulAnimalDungeonEnterCondition(0), otherNotice) << hour << ":" << minute;
        EXPECT_EQ(UtilitySetting::CheckSoulAnimalDungeonEnterCondition(1), otherEnter) << hour << ":" << minute;
    }
    EXPECT_EQ(UtilitySetting::CheckSoulAnimalDungeonKickOutCondition(), -1);
    // Leaving goes by the local clock: the server's time is still that of the last row, 0:30, and
    // the answer changes from -1 to 10.
    SetLocal(DateTime(2024, 3, 3, 19, 57));
    EXPECT_EQ(UtilitySetting::CheckSoulAnimalDungeonKickOutCondition(), 10);
}

TEST_F(SoulAnimalDungeonTest, TheBossRewardsThoseNearIt) {
    UIInGame& screen = Create("hud").Add<UIInGame>();
    global.mZONE_NUMBER = 46;
    // This place is within the area, but the answer is no until the hud has its boss bar with a
    // score object.
    Stand(50, 40, 60);
    EXPECT_FALSE(UtilitySetting::Check_InSoulAnimalBossArea());
    screen.UIRaidBossStatus = Create("bar").Add<UIRaidBossStausBar>();
    screen.UIRaidBossStatus->_raidDmgScoreObj = Create("score");
    EXPECT_TRUE(UtilitySetting::Check_InSoulAnimalBossArea());
    Stand(50, 50, 60); // height counts too
    EXPECT_FALSE(UtilitySetting::Check_InSoulAnimalBossArea());
}

} // namespace
