/*
 * Checks what a popup's button and a tab of the left menu make of each stage of one quest: which
 * request goes out, or which text is shown. Ok puts a stage into the character, presses, and
 * returns one string, so requests and refusals are compared alike. The tests change the character
 * and global state in place, and a change lasts until it is undone, so the order of the checks
 * counts.
 */
#include "data/CONTENTS_DATA.h"
#include "rules/Quests.h"
#include "tests/ui/contents/quests/QuestScreenTest.h"
#include "ui/contents/quests/UIDeclareQuestInfo.h"
#include "ui/contents/quests/UIVagabondDeclarePopup.h"

namespace {

using namespace UtilitySetting::QuestStage;

constexpr int32_t Quest = 415; // among the contents

class VagabondsTest : public QuestScreenTest {
protected:
    VagabondsTest() {
        Enter();
        FinishStory(146);
        Global().mEnableVagabond[0] = 1;
    }
    /// What a click on the popup's button leads to: a request, or what the player is told.
    std::string Ok(Stage stage) {
        character.mDeclareQuestInfo[1] = stage;
        popup.ActivateUI();
        Notices();
        popup.OnClickOK();
        // The notice is read only when no request was sent, so an empty result means that the
        // click did neither.
        const std::string asked = Asked(87);
        return asked.empty() ? Said() : asked;
    }

    UIVagabondDeclarePopup& popup = engine::Create("popup").Add<UIVagabondDeclarePopup>();
};

TEST_F(VagabondsTest, LeaveTheirTribeAlone) {
    const auto tries = [&](auto&& hindrance, auto&& end, int32_t refusal) {
        hindrance();
        EXPECT_EQ(Ok(Done), Text(refusal));
        EXPECT_TRUE(popup.Object().Active());
        end();
    };
    tries([&] { character.mLevel = 145; }, [&] { character.mLevel = 146; }, 12189);
    tries([&] { character.mFriendInfo[7] = "Mina"; }, [&] { character.mFriendInfo[7] = ""; }, 12187);
    tries([&] { character.mGuildNameForPermit = "Cranes"; }, [&] { character.mGuildNameForPermit = ""; }, 12187);
    // Freeing one slot of the full bag is enough for the request below to go out.
    tries([&] { FillBag(300); }, [&] { character.mInventoryInfo[0].mIndex = 0; }, 10301);
    EXPECT_EQ(Ok(Done), "5 ");
    EXPECT_FALSE(popup.Object().Active());
    Contents().mCONTENTS_ACTIVE_INFO[Quest].mActive = false; // they only declare it
    EXPECT_EQ(Ok(Open), "6 ");
    EXPECT_FALSE(popup.Object().Active());
    character.mLevel = 145;
    EXPECT_EQ(Ok(Open), Text(12189));
    // The level is still 145, so the empty answer shows that this is looked at before the level.
    character.mTribe[1] = 1;
    EXPECT_EQ(Ok(Done), "");
}

TEST_F(VagabondsTest, BeginWithAQuest) {
    EXPECT_EQ(Ok(Open), "3 ");
    EXPECT_EQ(Ok(Begun), "");
    Global().mEnableVagabond[0] = 0;
    EXPECT_EQ(Ok(Open), Text(12186));
    // The switch is still off, so this text wins over 12186.
    character.mQuestInfo[0] = 18;
    EXPECT_EQ(Ok(Open), Text(12232));
}

TEST_F(VagabondsTest, SeeHowFarTheirQuestIs) {
    const std::string tab = "leftMenu/size/drawer/declarations/";
    UI_LEFT_MENU& menu = *hud->LeftTopMenu;
    menu.OnOpenMenu();
    menu.SetActiveTab(2);
    EXPECT_EQ(Reads(tab + "status/text"), Text(12202));
    Receive(195, 0, 1, 1);
    EXPECT_EQ(Reads(tab + "status/text"), Text(12231)) << "the tribe has taken its board away";
    // The field is written without a message, so the tab is chosen again to read it.
    character.mTribe[1] = 1;
    menu.SetActiveTab(2);
    EXPECT_EQ(Reads(tab + "status/text"), Text(12205)) << "he has none";
    character.mTribe[1] = 0;

    Receive(145, 0, 11, 1, Begun, 0, 0, 3);
    EXPECT_FALSE(Shows(tab + "status"));
    EXPECT_EQ(Reads(tab + "mission/info/count"), "3 / 20");
    EXPECT_FALSE(Shows(tab + "mission/complete"));
    Receive(145, 0, 12, 1, Begun, 0, 0, 20);
    Tap(tab + "mission/complete");
    EXPECT_EQ(Asked(87), "4 ");
    Receive(145, 0, 14, 2, Done, 0, 0, 0);
    EXPECT_FALSE(Shows(tab + "mission"));
    EXPECT_EQ(Reads(tab + "status/text"), Text(12193));
}

} // namespace
