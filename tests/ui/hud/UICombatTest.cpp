/*
 * Opens the contest board for one kind of combat and checks what it shows after world records
 * change and messages are broadcast. The records are written first, because the message tells the
 * board to read them again; some messages carry a value of their own, such as the seconds left.
 * The board lives while it is shown: hiding it ends it.
 */
#include "ui/hud/UICombat.h"

#include "core/BroadCastMessenger.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "records/G_WORLD_INFO.h"
#include "tests/ui/hud/maps/MapTest.h"
#include "ui/framework/UIController.h"
#include "ui/menu/hub/ContestPage.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;

namespace {

/// The sample world's own board.
class CombatTest : public MapTest {
protected:
    // The main menu is initialized and registered with the controller here, before a test asks for
    // a contest page.
    CombatTest() {
        UIMainMenu& menu = Create("MainMenu", UIController::Instance()->Object()).Add<UIMainMenu>();
        menu.Initialize(0);
        UIController::Instance()->AddCurrentSceneUIPrefabs(menu);
    }
    // Opens the contest page, takes the board from its combat screen and checks the group on view.
    // Level combat has its own group; the other kinds share the dragon group.
    static Ref<UICombat> Open(E_COMBAT_TYPE kind) {
        const Ref<UICombat> board =
            OpenContestPage(kind)->Screen(UIMainMenu::Page::EMenuType_14_eCombat)->Object().Get<UICombat>();
        EXPECT_EQ(board->Grp_LevelCombat->Active(), kind == E_COMBAT_TYPE::LEVEL_COMBAT);
        EXPECT_EQ(board->Grp_DragonCombat->Active(), kind != E_COMBAT_TYPE::LEVEL_COMBAT);
        return board;
    }
    G_WORLD_INFO& news = world.mG_WORLD_INFO;
};

TEST_F(CombatTest, CountsThePointsOfALevelBattle) {
    const Ref<UICombat> board = Open(E_COMBAT_TYPE::LEVEL_COMBAT);
    EXPECT_EQ(board->LB_Level_RemainTime->Text(), "100:00");
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_LEVEL_COMBAT_END_TIME_SECOND, 125);
    // 125 seconds are 2 * 60 + 5.
    EXPECT_EQ(board->LB_Level_RemainTime->Text(), "02:05");
    news.mTribeLevelBattlePoint(13, 1) = 1234;
    for (const int32_t battle : {13, 14, -1}) // the last two are none
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_LEVEL_COMBAT_POINT, battle);
    EXPECT_EQ(board->LB_Level_Score[1]->Text(), "1,234");

    board->LevelCombatRankInfo[0] = {1, 0, "Tigers", "Dalrae", 30};
    // The 1 in the second field marks a vagabond, whose name gives way to a general word. The
    // third entry has 0 points, so its row is hidden.
    board->LevelCombatRankInfo[1] = {2, 1, "", "Yeonhwa", 20};
    board->LevelCombatRankInfo[2] = {3, 0, "", "Sohee", 0};
    board->Set_LevelCombat_Rank(7);
    EXPECT_EQ(board->LB_Rank_NickName[0]->Text(), "Dalrae[Tigers]");
    EXPECT_EQ(board->LB_Rank_NickName[1]->Text(), "Vagabond") << "nobody learns who";
    EXPECT_FALSE(board->RankInfoObj[2]->Active());
    EXPECT_EQ(board->Lb_myRank->Text(), "Points: 7");
}

TEST_F(CombatTest, TellsWhoHoldsTheDragonStone) {
    const Ref<UICombat> board = Open(E_COMBAT_TYPE::DRAGON_COMBAT);
    // Writes the records before the broadcast, since the label is made from them when the message
    // arrives.
    const auto holder = [&](int32_t tribe, const char* guild) {
        news.mTribeOccupationBattleOccupatioTribe = tribe;
        news.mTribeOccupationBattleOccupatioGuildName = guild;
        news.mTribeOccupationBattleOccupatioAvatarName = "Dalrae";
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_DRAGON_COMBAT_OCCUPATION_START);
        return board->Dragon_OccupyLabel->Text();
    };
    EXPECT_EQ(holder(1, "Tigers"), "[6FB1FF][Tigers] Dalrae");
    EXPECT_EQ(holder(2, ""), VDStringTable::Get(10150) + " Dalrae");
    EXPECT_EQ(holder(4, "Tigers"), "[C9D2E4][Vagabond]");
    // Once the viewer is a vagabond himself, the same holder of tribe 4 is shown with guild and
    // name.
    character.mTribe[1] = 1;
    EXPECT_EQ(holder(4, "Tigers"), "[C9D2E4][Tigers] Dalrae");

    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_DRAGON_COMBAT_OCCUPATION_PROGRESS, 90);
    // A progress of 90 fills half the gauge, so 180 would fill it.
    EXPECT_FLOAT_EQ(board->Gauage->Value(), 0.5f);
    EXPECT_TRUE(board->Dragon_Gauge->Active());
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_DRAGON_COMBAT_TIMEOUT_END);
    EXPECT_FALSE(board->Grp_DragonCombat->Active());
}

TEST_F(CombatTest, EndsWhenItIsHidden) {
    const Ref<UICombat> board = Open(E_COMBAT_TYPE::SIEGE_COMBAT);
    board->Object().SetActive(false);
    // The reference turns false as soon as its board is gone, so it can be tested here without
    // touching a dead object.
    EXPECT_FALSE(board);
    EXPECT_FALSE(UIController::Find<UICombat>("UICombat"));
}

} // namespace
