#include "rules/CurrentCharacter.h"
#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/LEVEL_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/MAILBOX_FACTOR.h"
#include "world/InGameManager.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class CurrentCharacterTest : public testing::Test {
protected:
    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
};

TEST_F(CurrentCharacterTest, EachAccountRemembersItsSlot) {
    data.mCONTENTS_ACTIVE_INFO[30] = {.mIndex = 30, .mOptions = {4}};
    Settings().Set("mI_ID", "first account");
    EXPECT_EQ(UtilitySetting::GetSavedAvatarSlot(), 1);
    const struct { int32_t slot, index; } cases[] = {{0, 0}, {1, 0}, {4, 3}, {99, 3}};
    for (const auto& [slot, index] : cases) {
        UtilitySetting::SetCurrAvatarSlot(slot);
        EXPECT_EQ(UtilitySetting::GetSavedAvatarSlot(), slot);
        EXPECT_EQ(UtilitySetting::CURR_AVATAR_INDEX, index);
    }
    Settings().Set("mI_ID", "second account");
    EXPECT_EQ(UtilitySetting::GetSavedAvatarSlot(), 1);
    for (const char* key : {"mI_ID", "first accountmAVATAR_SLOT"})
        Settings().Delete(key);
}

TEST_F(CurrentCharacterTest, ACopyOfTheCharacterKeepsTheLiveArrays) {
    UtilitySetting::CURR_AVATAR_INDEX = 2;
    G_AVATAR_INFO& stored = global.mG_AVATAR_INFO[2];
    const G_AVATAR_INFO copy = UtilitySetting::GET_CURRENT_AVATAR();
    stored.mLevel = 7;
    stored.mInventoryInfo[0].mIndex = 1001;
    EXPECT_EQ(copy.mLevel, 0);
    EXPECT_EQ(copy.mInventoryInfo[0].mIndex, 1001);
}

TEST_F(CurrentCharacterTest, LevelsStartAnewInEachTier) {
    const struct {
        int32_t level, shown, name, battle;
    } cases[] = {
        {19, 19, 100198, -1}, {20, 20, 100198, 0},  {51, 51, 100198, 1},   {112, 112, 100198, 2},
        {113, 1, 100404, 3},  {124, 12, 100404, 4}, {145, 33, 100404, 5},  {146, 1, 100405, 6},
        {157, 12, 100405, 6}, {158, 1, 100406, 10}, {169, 12, 100406, 10}, {170, 13, 100406, -1},
    };
    for (const auto& [level, shown, name, battle] : cases) {
        global.mG_AVATAR_INFO[0].mLevel = level;
        EXPECT_EQ(UtilitySetting::GetCharLv(0), shown) << level;
        EXPECT_EQ(UtilitySetting::GetAvatarLevelDesc(level), VDStringTable::Get(name)) << level;
        EXPECT_EQ(UtilitySetting::Get_LevelCombatIndex(), battle) << level;
    }
    data.mLEVEL_INFO = Array<LEVEL_DATA>(170);
    data.mLEVEL_INFO[169 - 1].mLevelUpExperience = 400;
    global.mG_AVATAR_INFO[0].mLevel = 169;
    global.mG_AVATAR_INFO[0].mExperience = 100;
    EXPECT_EQ(UtilitySetting::GetCurrLevelUpExperiencePercent(), 0.25f);
}

TEST_F(CurrentCharacterTest, OnlyTheOwnCharacterInThePlaySceneLivesAndRests) {
    EXPECT_FALSE(UtilitySetting::IsCharacterAlive());
    EXPECT_FALSE(UtilitySetting::isCheckAnimationIdle());
    InGameManager& play = Create("play").Add<InGameManager>();
    PlayerActor& own = Create("own").Add<PlayerActor>();
    play.Players = {own};
    own.AvatarInfo.mLifeInfo = {100, 0};
    own.AvatarInfo.mG_ACTION_INFO.mIndex = 104;
    EXPECT_FALSE(UtilitySetting::IsCharacterAlive());
    EXPECT_TRUE(UtilitySetting::isCheckAnimationIdle());
    own.AvatarInfo.mLifeInfo[1] = 1;
    own.AvatarInfo.mG_ACTION_INFO.mIndex = 102;
    EXPECT_TRUE(UtilitySetting::IsCharacterAlive());
    EXPECT_FALSE(UtilitySetting::isCheckAnimationIdle());
}

TEST_F(CurrentCharacterTest, TheMenuMarksUnseenShopsAndMail) {
    TieRealTimeToFrames(true);
    SetUtc(DateTime::FromUnix(1000));
    EXPECT_TRUE(UtilitySetting::IS_ON_MENU_NEWMARK()) << "the shop has not been seen yet";
    Settings().Set(UtilitySetting::UPDATE_FIRST_CONNENT_NEWMARK, 1109);
    EXPECT_FALSE(UtilitySetting::IS_ON_MENU_NEWMARK());

    global.mG_AVATAR_INFO[0].mAvatarName = "Me";
    InGameManager& play = Create("play").Add<InGameManager>();
    EXPECT_FALSE(UtilitySetting::HasMyMail()) << "there is no mailbox yet";
    const struct {
        const char *sender, *receiver;
        int32_t sent, limit;
        bool counts;
    } cases[] = {
        {"She", "Me", 900, 101, true}, {"She", "Me", 900, 100, false}, {"She", "Other", 900, 500, false},
        {"", "Me", 900, 500, false},   {"She", "", 900, 500, false},
    };
    for (const auto& [sender, receiver, sent, limit, counts] : cases) {
        play.MailBox = Array<MAILBOX_FACTOR>(3);
        play.MailBox[2].mSender = sender;
        play.MailBox[2].mReceiver = receiver;
        play.MailBox[2].mSendTime = sent;
        play.MailBox[2].mLimitTime = limit;
        EXPECT_EQ(UtilitySetting::IS_ON_MENU_NEWMARK(), counts) << sender << " to " << receiver << ", " << limit;
    }
}

} // namespace
