/*
 * Checks what a boss bar shows: name and level, life, remaining time and damage scores. The
 * fixture builds the bar by hand from bare labels and objects and puts monsters into the zone, so
 * a test feeds the bar through its setters or a broadcast and reads the labels back. The monsters
 * share one data row, which lets a test change the level between two calls.
 */
#include "ui/hud/UIRaidBossStausBar.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/MONSTER_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "records/G_AVATAR_INFO.h"
#include "tests/world/ActorsInZone.h"

using namespace engine;

namespace {

class UIRaidBossStausBarTest : public ActorsInZone {
protected:
    UIRaidBossStausBarTest() {
        // Pointers to members let one loop give each of these fields a label object of its own.
        for (const auto label :
             {&UIRaidBossStausBar::_bossNameLabel, &UIRaidBossStausBar::_timerLabel,
              &UIRaidBossStausBar::_guildBossTimerLabel, &UIRaidBossStausBar::_fieldRaidDmgScoreLabel,
              &UIRaidBossStausBar::_guildBossLocationTimerLabel})
            bar.*label = Create("label").Add<Label>();
        bar._bossHpObj = Create("boss");
        bar._fieldRaidDmgSocreObj = Create("field");
        bar._raidBossHpBar = Create("life").Add<ProgressBar>();
        VDStringTable::Set(10180, "Lv. {0}");
        VDStringTable::Set(10179, "Master {0}");
        VDStringTable::Set(12121, "Grand {0}");
        VDStringTable::Set(12122, "Ascended {0}");
        VDStringTable::Set(720630, "Fox");
    }
    EnemyActor& PutBoss(int32_t number, int32_t life, const Vec3& place = {0, 0, 0}) {
        constexpr int32_t kind = 630; // of a field
        EnemyActor& boss = PutMonster(number, place);
        boss.MonsterInfo.mIndex = kind;
        // The maximum comes first, then what is left: 400 of 1000 fills the bar to 0.4.
        boss.MonsterInfo.mLifeInfo = {1000, life};
        MONSTER_DATA& row = Data().mMONSTER_INFO[kind];
        row.mIndex = kind;
        // The name is a key into the string table, where the constructor has put "Fox" under
        // 720630.
        row.mName = "720630";
        return boss;
    }

    UIRaidBossStausBar& bar = Create("bar").Add<UIRaidBossStausBar>();
};

TEST_F(UIRaidBossStausBarTest, TellsWhoTheBossIsAndHisLife) {
    EnemyActor& boss = PutBoss(30, 400);
    // The levels sit on the edges of the ranges, and each range counts from 1 again: 112 is still
    // a plain level, 113 is Master 1, 146 Grand 1 and 158 Ascended 1.
    const std::pair<int32_t, const char*> levels[] = {
        {112, "Lv. 112    Fox"}, {113, "Master 1    Fox"}, {146, "Grand 1    Fox"}, {158, "Ascended 1    Fox"}};
    for (const auto& [level, name] : levels) {
        Data().mMONSTER_INFO[630].mItemLevel = level;
        bar.SetActiveBossHpBar(true, boss, 0);
        EXPECT_EQ(bar._bossNameLabel->Text(), name);
    }
    EXPECT_TRUE(bar.IsActiveRaidBossHpBar());
    EXPECT_EQ(play.TargetForActorObjectIndex, 30);
    EXPECT_EQ(bar._raidBossHpBar->Value(), 0.4f);
    bar.SetActiveBossHpBar(true, boss, 400); // the blow that kills: his life follows
    EXPECT_EQ(bar._raidBossHpBar->Value(), 0);
    // A refresh after the deadly blow must not fill the emptied bar again.
    bar.RefreshBossHpBar(true, boss, 10, 0);
    EXPECT_EQ(bar._raidBossHpBar->Value(), 0);
    bar.SetActiveBossHpBar(false, {}, 0);
    EXPECT_FALSE(bar.IsActiveRaidBossHpBar());
    // Hiding the bar leaves its last name in the label.
    EXPECT_EQ(bar._bossNameLabel->Text(), "Ascended 1    Fox");
}

TEST_F(UIRaidBossStausBarTest, CountsTimeDown) {
    // No time left gives an empty text, and the hours appear only from 3600 seconds on: 3599 is
    // still "59:59".
    const std::pair<int32_t, const char*> times[] = {{0, ""}, {61, "01:01"}, {3599, "59:59"}, {3600, "01:00:00"}};
    for (const auto& [seconds, text] : times) {
        bar.SetActiveRaidRemainTimer(true, seconds);
        EXPECT_EQ(bar._timerLabel->Text(), text);
    }
    // 3700 seconds are 1 hour, 1 minute and 40 seconds, but this label leaves the hour out. Zero
    // reads "00:00" in the other one, unlike the empty text of the raid timer.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_RAID_REFRESH_TIMER, 3700, 0);
    EXPECT_EQ(bar._guildBossTimerLabel->Text(), "01:40");
    EXPECT_EQ(bar._guildBossLocationTimerLabel->Text(), "00:00");
}

TEST_F(UIRaidBossStausBarTest, ARaidShowsTheOwnDamageWhileItsTimeRuns) {
    bar._raidTimerObj = Create("timer");
    bar._raidDmgScoreObj = Create("score");
    bar._raidDmgScoreLabel = bar._raidDmgScoreObj->Add<Label>();
    bar.Initialize();
    world.mG_AVATAR_INFO[0].mWarDamagePoint = 12345;
    RunFrame(0.1f);
    EXPECT_FALSE(bar._raidDmgScoreObj->Active());
    // Asking for the timer with no seconds left keeps it hidden, and the score waits for a running
    // time.
    bar.SetActiveRaidRemainTimer(true, 0);
    EXPECT_FALSE(bar._raidTimerObj->Active()) << "it has not begun";
    bar.SetActiveRaidRemainTimer(true, 60);
    for (int frame = 0; frame < 2; ++frame)
        RunFrame(0.1f);
    EXPECT_TRUE(bar._raidDmgScoreObj->Active());
    EXPECT_EQ(bar._raidDmgScoreLabel->Text(), "12,345");
}

TEST_F(UIRaidBossStausBarTest, AScoreBelongsToItsBoss) {
    Enter(22, E_ZONT_TYPE::None);
    const Vec3 first{-9, 0, 672}, second{290, 0, 765};
    EnemyActor& ours = PutBoss(30, 500, first);
    EnemyActor& other = PutBoss(31, 500, second);
    // Points the bar at a boss and reads the score it then shows, so each call also switches the
    // target.
    const auto score = [&](EnemyActor& boss) {
        bar.SetActiveBossHpBar(true, boss, 0);
        return bar._fieldRaidDmgSocreObj->Active() ? bar._fieldRaidDmgScoreLabel->Text() : "hidden";
    };
    // The score is kept under the unique number of the boss: the other boss shows 0, and coming
    // back to the first brings 12,345 again.
    bar.SetFieldRaidDmgScore(0, 12345, ours.UniqueNumber);
    EXPECT_EQ(score(ours), "12,345");
    EXPECT_EQ(score(other), "0");
    EXPECT_EQ(score(ours), "12,345");
    // This call is for the boss that is not on show, so the label keeps its text until the bar
    // goes off.
    bar.SetFieldRaidDmgScore(2, 0, other.UniqueNumber);
    EXPECT_EQ(bar._fieldRaidDmgScoreLabel->Text(), "12,345") << "until the bar is hidden";
    bar.Object().SetActive(false);
    EXPECT_EQ(bar._fieldRaidDmgScoreLabel->Text(), "0");
}

} // namespace
