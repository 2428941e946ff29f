/*
 * Checks the page on which a player spreads points over his stats: the limits, the preview of a
 * spread, the request that saves it and what survives an update. Presses change only the page's
 * own counts, currStatPoint and currDrugPoint, while own keeps the confirmed values. Opening the
 * menu starts a new spread from own. UpdateCharacterData keeps a spread when a new level arrives,
 * but drops it once a save has been sent.
 */
#include "ui/character/stats/UIStat.h"

#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TouchArea.h"
#include "messages/Objects.h"
#include "tests/ui/character/CharacterWindow.h"
#include "ui/hud/UIInGame.h"

using namespace engine;

namespace {

class UIStatTest : public CharacterWindow {
protected:
    void Open(int32_t points, int32_t elixirPoints = 0) {
        own.mStatPoint = points;
        own.mDrugStatPoint = elixirPoints;
        window.OnClickStatMenu();
    }
    // With no press a stat grows by 1 at a time, after one press by 10, and after three by at
    // least 40, so three serve to run into a limit.
    void SetStep(int32_t presses) {
        for (int32_t i = 0; i < presses; ++i)
            stats.OnClickPlusStatPoint();
    }
    // Gives "-" for a hidden label, so that it cannot be mistaken for one that shows an old text.
    static std::string Shown(const Ref<Label>& label) { return label->Object().Visible() ? label->Text() : "-"; }

    UIStat& stats = *window.statContents;
};

TEST_F(UIStatTest, LimitsGrowWithTheLevel) {
    // The pairs lie on both sides of each change of rate: a level adds 5 up to 99, 15 up to 112,
    // 30 up to 145, 50 up to 157 and 70 up to 169. Levels 0 and 170 lie outside and give 0.
    const std::pair<int32_t, int32_t> limits[] = {{0, 0},      {1, 1},      {99, 491},   {100, 506},
                                                  {112, 686},  {113, 716},  {145, 1676}, {146, 1726},
                                                  {157, 2276}, {158, 2346}, {169, 3116}, {170, 0}};
    for (const auto& [level, limit] : limits)
        EXPECT_EQ(UIStat::GetMaxDefaultStatPoint(level), limit) << level;
}

TEST_F(UIStatTest, SpreadsPointsAndTakesThemBack) {
    own.mVitality = 10;
    Open(30);
    SetStep(3);
    stats.OnClickUP_VITALITY_STAT_POINT();
    EXPECT_EQ(stats.currStatPoint, 0) << "the step is larger than what is left";
    EXPECT_EQ(Shown(stats.LBVitality), "40");
    EXPECT_NE(Shown(stats.PreviewNext_VITALITY_Value), "-");
    EXPECT_EQ(Told([&] { stats.OnClickUP_MANA_STAT_POINT(); }), VDStringTable::Get(100382));

    // Opening the menu again drops the spread and sets the step back to 1, so the next press adds
    // 1 and, after SetStep, another 10 makes 11.
    window.OnClickStatMenu();
    EXPECT_FALSE(stats.save->Enabled()) << "nothing is spread";
    stats.OnClickUP_VITALITY_STAT_POINT();
    EXPECT_TRUE(stats.save->Enabled());
    SetStep(1);
    stats.OnClickUP_VITALITY_STAT_POINT();
    EXPECT_EQ(Shown(stats.LBTempVitality), "11");
    stats.OnClickDown_VITALITY_STAT_POINT();
    EXPECT_EQ(Shown(stats.LBTempVitality), "1");
    // The step of 10 is larger than the 1 still spread, so only that 1 comes back. The press after
    // it finds nothing and must not push the points above 30.
    stats.OnClickDown_VITALITY_STAT_POINT();
    stats.OnClickDown_VITALITY_STAT_POINT();
    EXPECT_EQ(stats.currStatPoint, 30);
    EXPECT_FALSE(stats.save->Enabled());
    EXPECT_EQ(Shown(stats.LBTempVitality), "-");
    EXPECT_EQ(Shown(stats.PreviewNext_VITALITY_Value), "-");
    EXPECT_EQ(own.mVitality, 10);
}

TEST_F(UIStatTest, FillsAStatToItsLimitAndAsksTheServer) {
    Connect();
    // Leaves room for 40, so of the 200 points 160 remain although the step could be larger.
    own.mStrength = UIStat::GetMaxDefaultStatPoint(own.mLevel) - 40;
    Open(200);
    SetStep(3);
    stats.OnClickUP_STRENGTH_STAT_POINT();
    EXPECT_EQ(stats.currStatPoint, 160);
    EXPECT_EQ(Told([&] { stats.OnClickUP_STRENGTH_STAT_POINT(); }), VDStringTable::Get(12518));

    stats.OnClickSaveStatPoint();
    EXPECT_TRUE(Network().mWaitIsShown) << "once is enough";
    const testworld::GameServer::Request request = server.TakeRequests(1).at(0);
    EXPECT_EQ(request.At<int32_t>(0), 12);
    // Five numbers of four bytes: 12 leads the request, and the 40 for strength stand at offset
    // 12.
    ASSERT_EQ(request.bytes.size(), 20u);
    EXPECT_EQ(request.At<int32_t>(4), 0);
    EXPECT_EQ(request.At<int32_t>(12), 40);

    window.UpdateCharacterData(); // every answer leads here, a refusal too
    EXPECT_EQ(stats.currStatPoint, 200);
}

TEST_F(UIStatTest, ANewLevelAddsToWhatIsBeingSpread) {
    for (const bool fromElixirs : {false, true}) {
        // Set again for both rounds; Open then drops the spread of the round before.
        own.mVitality = 10;
        Open(fromElixirs ? 0 : 30, 30);
        SetStep(1);
        stats.OnClickUP_VITALITY_STAT_POINT();
        ++own.mLevel;
        own.mStatPoint += 5;
        window.UpdateCharacterData();
        EXPECT_EQ(Shown(stats.LBTempVitality), "10");
        EXPECT_EQ(Shown(stats.LBVitality), "20");
        // Ordinary points: 30 less 10 spread plus 5 new make 25. From elixirs: the 5 new ones
        // stand alone and 30 less 10 leave 20.
        EXPECT_EQ(std::pair(stats.currStatPoint, stats.currDrugPoint),
                  fromElixirs ? std::pair(5, 20) : std::pair(25, 30));
        stats.OnClickDown_VITALITY_STAT_POINT();
        EXPECT_EQ(Shown(stats.LBTempVitality), "-") << "the step stays, too";
        // In the elixir round the 10 have gone back to their own count, and the press now takes
        // the 5 ordinary points without filling up from the elixirs.
        stats.OnClickUP_VITALITY_STAT_POINT();
        EXPECT_EQ(stats.currDrugPoint, 30) << "ordinary points go first";
    }
}

TEST_F(UIStatTest, SpendsPointsOfElixirsLast) {
    Connect();
    Open(5, 20);
    SetStep(1);
    stats.OnClickUP_DEX_STAT_POINT();
    EXPECT_EQ(stats.currStatPoint, 0);
    EXPECT_EQ(stats.currDrugPoint, 20);
    // The five points spread are no longer covered, so spread and step start over: the next press
    // takes 1 from the elixirs, not 10, and the request carries 1, not 6.
    own.mStatPoint = 0;
    window.UpdateCharacterData();
    stats.OnClickUP_DEX_STAT_POINT();
    EXPECT_EQ(stats.currDrugPoint, 19);
    stats.OnClickSaveStatPoint();
    const testworld::GameServer::Request request = server.TakeRequests(1).at(0);
    EXPECT_NE(request.At<int32_t>(0), 12);
    EXPECT_EQ(request.At<int32_t>(16), 1);
}

TEST_F(UIStatTest, MarksWhatBuffsAdd) {
    Create("hud").Add<UIInGame>();
    own.mEquipInfo[5] = Thing(11101);
    Array<int32_t>& buffs = player.AvatarInfo.mSkillBuffInfo;
    // A buff counts only while both its value and its seconds are above zero; the label then
    // carries "(+".
    const auto attack = [&](int32_t value, int32_t seconds) {
        buffs(1, 0) = value;
        buffs(1, 1) = seconds;
        window.OnClickStatMenu();
        return stats.LBAttackValue->Text().find("(+") != std::string::npos;
    };
    EXPECT_TRUE(attack(50, 10));
    EXPECT_FALSE(attack(50, 0));
    EXPECT_FALSE(attack(0, 10));
}

TEST_F(UIStatTest, OnlyBeginnersMayStartOver) {
    Connect();
    Open(30, 0);
    // The level in the table is still allowed, and one above it is not. The menu is opened again
    // after each change so that the button is set for the new level.
    own.mLevel = Contents().GET_CONTENTS_DATA(1002).mScales.at(0);
    window.OnClickStatMenu();
    EXPECT_TRUE(stats.ResetButton->Active());
    stats.OnClickUP_VITALITY_STAT_POINT();
    EXPECT_EQ(stats.currStatPoint, 29);
    stats.SendResetStat();
    EXPECT_EQ(stats.currStatPoint, 30) << "what was spread goes, too";
    ++own.mLevel;
    window.OnClickStatMenu();
    EXPECT_FALSE(stats.ResetButton->Active());
}

} // namespace
