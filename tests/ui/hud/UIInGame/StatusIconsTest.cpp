/*
 * Checks which status icons stand on the screen for a given state of world, castles and player,
 * how a war's remaining time is written and when the improvement event is announced. The fixture
 * wires bare objects into StatusIcons, and the tests change the global records that these checks
 * read. Nothing updates by itself: Check, CheckPremium and CheckSuperImprove have to be called
 * after a change.
 */
#include "ui/hud/UIInGame/StatusIcons.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/BROADCAST_MESSAGE_DATA.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/CastleSiege.h"
#include "tests/Notices.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class StatusIconsTest : public testing::Test {
protected:
    StatusIconsTest() {
        for (const int32_t war : {13, 14})
            Data().mCONTENTS_ACTIVE_INFO[war] = {.mIndex = war, .mActive = true};
        // At level 113 the first raid is out of reach, while the second and third are open to the
        // player. The steps in FollowTheWorld rely on these ranges.
        for (const auto& [raid, lowest, highest] : {std::array{501, 81, 112}, {502, 113, 145}, {503, 113, 157}})
            Data().mCONTENTS_ACTIVE_INFO[raid] = {.mIndex = raid, .mActive = true, .mScales = {lowest, highest}};
        own.mTribe = {1, 0};
        own.mLevel = 113;
        global.mZONE_NUMBER = 22;
        // The names and the order of creation are what Shown() reports, so a new icon has to fit
        // the expected strings.
        for (auto [icon, name] : {std::pair(&icons.LevelCombatIcon, "battle"),
                                  {&icons.ObjRaidIcon, "raid"},
                                  {&icons.objSiege, "siege"},
                                  {&icons.Obj_StoneWarDamage, "damage"},
                                  {&icons.Obj_PremiumDungeon, "premium"},
                                  {&icons.Obj_SuperImprove, "improve"}})
            *icon = Create(name, screen);
        for (auto [label, name] : {std::pair(&icons.Lb_StoneWarDamage, "points"),
                                   {&icons.Lb_StoneWarRemainTime, "time"},
                                   {&icons.Lb_StoneWarOccupy, "holder"}})
            *label = Create(name, screen).Add<Label>();
        // An active label would be listed by Shown(), and none of the expected strings has the
        // points in it.
        icons.Lb_StoneWarDamage->Object().SetActive(false);
    }

    // Runs the checks and then names the active children of the screen in order, each followed by
    // a blank. The improvement icon has a check of its own, which is not run here.
    std::string Shown() {
        icons.Check(screen);
        icons.CheckPremium();
        std::string shown;
        for (const Ref<SceneObject>& child : screen.Children())
            if (child->Active())
                shown += child->Name() + " ";
        return shown;
    }

    S01_GLOBAL_OBJECT& global = Global();
    G_WORLD_INFO& world = global.mG_WORLD_INFO;
    G_CASTLE_INFO& castles = global.mG_CASTLE_INFO;
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
    SceneObject& screen = Create("screen");
    StatusIcons icons;
};

TEST_F(StatusIconsTest, FollowTheWorld) {
    constexpr int32_t Battle = 3; // of the levels from 113 on
    // The steps build on one another: a change stays until a later step undoes it, so they can't
    // be reordered or run alone.
    const struct {
        const char* what;
        std::function<void()> changes;
        const char* shown;
    } steps[] = {
        {"nothing", [] {}, ""},
        {"a battle", [&] { world.mTribeLevelBattleState[Battle] = world.mTribeLevelBattleTime[Battle] = 1; },
         "battle "},
        {"no longer", [&] { world.mTribeLevelBattleTime[Battle] = 6; }, ""},
        {"the last minute", [&] { world.mTribeLevelBattleTime[Battle] = 5; }, "battle "},
        {"vagabonds stay out", [&] { own.mTribe[1] = 1; }, ""},
        {"and the battle ends",
         [&] {
             own.mTribe[1] = 0;
             world.mTribeLevelBattleState[Battle] = 0;
         },
         ""},
        {"a raid for others", [&] { world.mDungeonRaidState(0, 0, 0) = 2; }, ""},
        {"one for him, too", [&] { world.mDungeonRaidState(0, 0, 1) = 1; }, "raid "},
        {"the high raid soon", [&] { world.mDungeonRaidState(0, 0, 2) = 1; }, ""},
        {"the high raid", [&] { world.mDungeonRaidState(0, 0, 2) = 2; }, "raid "},
        {"no raid", [&] { std::ranges::fill(world.mDungeonRaidState, 0); }, ""},
        {"a war for the tribes' stones", [&] { world.mTribeStoneWarState = 2; }, "damage time "},
        {"seen by the weak", [&] { own.mLevel = 112; }, "time "},
        {"and for the monsters'", [&] { world.mMonsterStoneWarState = world.mMonsterStone = 1; }, "time holder "},
        {"peace", [&] { world.mTribeStoneWarState = world.mMonsterStoneWarState = 0; }, ""},
        {"others' siege", [&] { castles.mCastleWarState = 6; }, ""},
        {"an ally's",
         [&] {
             // His own guild has no part in this castle's war. It is the allied guild, the
             // attacker, that brings the icon.
             own.mLevel = 124;
             global.mG_GUILD_INFO.mGuildName = "Cranes";
             global.mG_GUILD_INFO.mAllianceName[0] = castles.mCastle_2_Attack_GuildName = "Tigers";
             castles.mCastle_2_Master_GuildName = "Crows";
         },
         "siege "},
        {"which begins", [&] { castles.mCastleWarState = 7; }, ""},
        {"premium", [&] { own.mPremiumDungeonTime = 1; }, "premium "},
    };
    // Shown() does not update this icon, so it has to be hidden by hand or it would appear in the
    // result of every step.
    icons.Obj_SuperImprove->SetActive(false);
    icons.Obj_PremiumDungeon->SetActive(false);
    for (const auto& [what, changes, shown] : steps) {
        changes();
        EXPECT_EQ(Shown(), shown) << what;
    }
}

TEST_F(StatusIconsTest, NoneLeadsOutOfWhatOneHasPaidFor) {
    constexpr int32_t battle = 3;
    world.mTribeLevelBattleState[battle] = world.mTribeLevelBattleTime[battle] = 1;
    for (const auto& [zone, shown] :
         {std::pair(E_ZONT_TYPE::Raid, ""), {E_ZONT_TYPE::Battle_Field, ""}, {E_ZONT_TYPE::Field, "battle "}}) {
        global.mZONE_DATA.mZoneType = zone;
        icons.Check(screen);
        // The expected text is used as a flag here: its first character is 0 when the string is
        // empty.
        EXPECT_EQ(icons.LevelCombatIcon->Active(), *shown != 0) << int32_t(zone);
    }
}

// Covers both ways of counting: a stone war from its seconds, as minutes and seconds, and a siege
// from the local clock. The stone war is still on when the siege is tested, so the siege zone
// takes precedence.
TEST_F(StatusIconsTest, CountsDownAWar) {
    VDStringTable::Set(10346, "{0} min");
    VDStringTable::Set(10721, "{0} s");
    const auto time = [&] {
        icons.Check(screen);
        return icons.Lb_StoneWarRemainTime->Text();
    };
    world.mTribeStoneWarState = 2;
    world.mTribeStoneWarTime_2 = 605;
    EXPECT_EQ(time(), "10:05");
    global.mZONE_DATA.mZoneType = E_ZONT_TYPE::Siege_Warfare;
    castles.mCastleWarState = UtilitySetting::SiegeWar;
    SetLocal(DateTime(2024, 1, 5, 21, 29, 30));
    // The siege ends at 23:00. From 21:29:30 that is 90 and a half minutes, rounded down to 90.
    EXPECT_EQ(time(), "90 min");
    SetLocal(DateTime(2024, 1, 5, 22, 59, 18));
    // 42 seconds are left. Comparing the first digit alone leaves room for a clock that moves on
    // before the text is read.
    EXPECT_EQ(time().substr(0, 1), "4");
    SetLocal(DateTime(2024, 1, 5, 23, 1));
    // After the end the time stops at zero and does not turn negative.
    EXPECT_EQ(time(), "0 s");
}

TEST_F(StatusIconsTest, TellsOfBetterImprovementNowAndThen) {
    ShowNotices();
    VDStringTable::Set(81, "Improve!");
    Data().mBROADCAST_MESSAGE_DATA[81] = {.index = 81, .showCommon = true, .messageIndex = 81};
    std::string told;
    for (const int32_t left : {30, 29, 26, 20, 20, 0, 30}) {
        // Throws away what was told before, so that the call below sees this round's notices
        // alone.
        Notices();
        global.mSuperImproveEventTime = left;
        icons.CheckSuperImprove();
        told += Notices().empty() ? "-" : "!";
        EXPECT_EQ(icons.Obj_SuperImprove->Active(), left > 1);
    }
    // A notice comes at 30 and at 20, but not at 29 or 26. The repeated 20 is silent, and 30 is
    // told again once the event has ended and begun anew.
    EXPECT_EQ(told, "!--!--!");
}

} // namespace
