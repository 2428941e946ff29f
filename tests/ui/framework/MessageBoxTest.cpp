/*
 * Checks the one common message box that UIController opens for confirmations, guild questions,
 * questions between players and restart news. A test opens a box through the controller, then
 * reads the texts, buttons and gauge back from the popup, while the Asker component counts which
 * of its two actions ran. Callbacks belong to a component, so the tests also cover what happens
 * once that component is destroyed. Time moves only when a test runs frames, which is how the
 * ten-second countdown and its cancelling are reached. One test goes through a local game server
 * to see what is really sent.
 */
#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/E_LOGIN_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "records/G_MEMBER_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "testworld/GameServer.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/QuestionsOfOthers.h"
#include "ui/framework/popups/UICommonGauge.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "world/InGameManager.h"

#include <gmock/gmock.h>

using namespace engine;
using testworld::GameServer;

namespace {

/// The actions of whoever asks.
class Asker : public Component {
public:
    int confirmed = 0, cancelled = 0;
    void Confirm() { ++confirmed; }
    void Cancel() { ++cancelled; }
};

class MessageBoxTest : public testing::Test {
protected:
    MessageBoxTest() {
        // The members declared further down are already made when this body runs, so own can be
        // listed as a player here.
        Create("play").Add<InGameManager>().Players = {own};
        own.AvatarInfo.mLifeInfo = {100, 100};
    }

    /// The buttons that show, from the left, with their places.
    std::string Buttons() const {
        // The list order gives the left-to-right order; nothing is sorted by position. A button
        // counts only while both it and BtnRoot are active, and each entry ends in a blank, so the
        // expected strings end in one too.
        std::string shown;
        for (const Ref<SceneObject>& button : {screens.popup->CancelBtn, screens.popup->OKBtn})
            if (button->Active() && screens.popup->BtnRoot->Active())
                shown += Format("{0} {1} ", button->Name(), int(button->Position().x));
        return shown;
    }
    std::string Title() const { return screens.popup->LBTitle->Text(); }
    std::string Center() const { return screens.popup->LBCenterMsg->Text(); }
    // False covers two states: there is no box, or its gauge is hidden. A test that needs to tell
    // them apart has to look at popup itself.
    bool Counts() const { return screens.popup && screens.popup->Guage->Object().Visible(); }
    static void Pass(float seconds) {
        // Frames of a quarter second add up without rounding error, so 9.5 seconds are exactly 38
        // frames. A length that is no multiple of 0.25 runs over to the next full frame.
        for (; seconds > 0; seconds -= 0.25f)
            RunFrame(0.25f);
    }

    PlayerActor& own = Create("own").Add<PlayerActor>();
    UIController& screens = Create("UI").Add<UIController>();
    Asker& asker = Create("asker").Add<Asker>();
    // These take the address of asker and so have to stay declared after it.
    const Callback confirm{&asker, &Asker::Confirm}, cancel{&asker, &Asker::Cancel};
};

TEST_F(MessageBoxTest, HasAButtonForEachAction) {
    const struct {
        Callback confirm, cancel;
        const char* buttons;
    } cases[] = {{confirm, cancel, "CancelBtn -100 OKBtn 100 "},
                 {confirm, {}, "OKBtn 0 "},
                 {{}, cancel, "CancelBtn 0 "},
                 {{}, {}, "CancelBtn 0 "}};
    // The cases share one controller, so each also proves that the layout of the case before is
    // undone: two buttons stand at -100 and 100, a single one moves to 0. With no action at all
    // the cancel button remains, so that the box can be left.
    for (const auto& [onConfirm, onCancel, buttons] : cases) {
        screens.OpenCommonPopup("title", "text", {}, onConfirm, onCancel);
        EXPECT_EQ(Buttons(), buttons);
    }
    // The last case passed two empty actions, yet both presses count: confirm was last given in
    // the second case and cancel in the third.
    screens.popup->OnClickOK(); // an action that is not given again stays
    screens.popup->OnClickCancel();
    EXPECT_EQ(asker.confirmed, 1);
    EXPECT_EQ(asker.cancelled, 1);
    EXPECT_TRUE(screens.popup->Object().Visible()) << "closing is the asker's";

    // This box shows no button, and pressing OK on it must not reach the confirm action left over
    // from the box before, so the count stays at 1.
    screens.SetActiveKickRaidPopup();
    EXPECT_EQ(Buttons(), "");
    screens.popup->OnClickOK(); // another box
    EXPECT_EQ(asker.confirmed, 1);
}

TEST_F(MessageBoxTest, ClosesWhenWhoeverAskedHasGone) {
    for (const auto press : {&UIPopUpCommon::OnClickOK, &UIPopUpCommon::OnClickCancel}) {
        // Each pass needs an asker of its own because the pass destroys it.
        Asker& closed = Create("closed").Add<Asker>();
        screens.OpenCommonPopup("title", "text", {}, {&closed, &Asker::Confirm}, {&closed, &Asker::Cancel});
        Destroy(closed.Object());
        // The frame lets the destruction take effect before the button is pressed. With nobody
        // left to run the action, the press itself has to remove the box, and popup then reads as
        // empty.
        RunFrame(0.1f);
        (*screens.popup.*press)();
        EXPECT_FALSE(screens.popup);
    }
}

TEST_F(MessageBoxTest, AsksTheRightQuestion) {
    const auto asked = [&](QA_POPUP_TYPE type) {
        screens.SetActiveQAPopup(type, "Ara", confirm, cancel);
        return Title() + "|" + Center();
    };
    // Builds the expected text in the same "title|center" form. Titles are looked up rather than
    // set, so the comparison holds whatever the table returns for them.
    const auto text = [](int32_t title, const std::string& center) { return VDStringTable::Get(title) + "|" + center; };
    VDStringTable::Set(10949, "{0}?");
    VDStringTable::Set(10951, "goes");
    VDStringTable::Set(10961, "fights");
    VDStringTable::Set(12643, "{0}-{1}-{2}");
    EXPECT_EQ(asked(QA_POPUP_TYPE::PARTY_BAN), text(10948, "Ara?"));
    EXPECT_EQ(asked(QA_POPUP_TYPE::NONE), text(10948, "Ara?")) << "an unknown question leaves the texts";
    // The name is put before the sentence in code, with a blank for leaving a party and without
    // one for the tribe war, which gives "Ara goes" but "Arafights".
    EXPECT_EQ(asked(QA_POPUP_TYPE::PARTY_LEAVE), text(10950, "Ara goes"));
    EXPECT_EQ(asked(QA_POPUP_TYPE::TRIBE_WAR), text(10960, "Arafights"));
    // With zero here the date shown is 1969-12-18, fourteen days before 1970-01-01, and it fills
    // the three places of text 12643 as year, month and day.
    Network().mG_MEMBER_INFO_FOR_PACKET.mBlockInfo = 0;
    EXPECT_EQ(asked(QA_POPUP_TYPE::MEMBERSHIP_RESTORE), text(12642, "1969-12-18"));
    // The question for logging out depends on the login type: a guest reads text 12037, a Google
    // login reads 10959.
    for (const auto& [login, id] :
         {std::pair(E_LOGIN_TYPE::E_GUEST, 12037), std::pair(E_LOGIN_TYPE::E_GOOGLE, 10959)}) {
        Global().mLoginType = login;
        EXPECT_EQ(asked(QA_POPUP_TYPE::LOG_OUT), text(10958, VDStringTable::Get(id)));
    }
    EXPECT_EQ(Buttons(), "CancelBtn -100 OKBtn 100 ");
    // Both actions are passed, but this type shows the OK button alone, in the middle.
    asked(QA_POPUP_TYPE::VERSION_INFO_ERROR);
    EXPECT_EQ(Buttons(), "OKBtn 0 ");
}

TEST_F(MessageBoxTest, GuildsGrowStepByStep) {
    VDStringTable::Set(10088, "Band");
    VDStringTable::Set(10089, "Company");
    VDStringTable::Set(10969, "{0} and {1}");
    VDStringTable::Set(10980, "{0}");
    const auto asked = [&](GUILD_POPUP_TYPE type, const char* name = "") {
        screens.GuildPopup(type, name, confirm, cancel);
        return Center();
    };
    // The present rank is recognised by its text inside the name, not by equality: "a Band"
    // matches text 10088. The two values filled in are grouped by thousands. A name with neither
    // rank gets text 10971 and no OK button.
    EXPECT_EQ(asked(GUILD_POPUP_TYPE::EXPANSION_GUILD, "a Band"), "100 and 1,000,000");
    EXPECT_EQ(asked(GUILD_POPUP_TYPE::EXPANSION_GUILD, "Company"), "500 and 3,000,000");
    EXPECT_EQ(asked(GUILD_POPUP_TYPE::EXPANSION_GUILD, "Order"), VDStringTable::Get(10971));
    EXPECT_EQ(Buttons(), "CancelBtn 0 ");

    // A reference into the shared guild record, so setting it in the loop changes what GuildPopup
    // reads.
    int32_t& step = Global().mG_GUILD_INFO.mShopStep;
    const std::string full = VDStringTable::Get(10982);
    // A step that has reached the limit in mScales gets the full text, as 7 of 7 does. So do 8 and
    // -1 under a limit of 9: being below the limit is not enough to get a price.
    for (const auto& [most, present, text] :
         {std::tuple(7, 2, std::string("1,500")), std::tuple(7, 7, full), std::tuple(2, 2, full),
          std::tuple(9, 8, full), std::tuple(9, -1, full)}) {
        Data().mCONTENTS_ACTIVE_INFO[11].mScales = {most};
        step = present;
        EXPECT_EQ(asked(GUILD_POPUP_TYPE::EXPANSION_GUILD_SHOP), text) << present << " of " << most;
    }
}

TEST_F(MessageBoxTest, KnowsWhatItAsksOtherPlayers) {
    const auto types = [&] {
        return std::pair(screens.CurrActiveCommunityRequestPopupType, screens.CurrActiveCommunityResponsePopupType);
    };
    screens.SetChangeRequestPopupState(1);
    EXPECT_FALSE(screens.popup) << "there is nothing that could wait";
    screens.SetActiveCommunityRequestPopup(2, "Ara", confirm, cancel);
    // -1 means that no popup of that kind is open. Opening a request clears the response type and
    // the other way round, so at most one of the two is set in these checks.
    EXPECT_EQ(types(), std::pair(2, -1));
    EXPECT_TRUE(screens.IsActiveCommunityRequestPopup());
    screens.SetLevelCombatEnterPopup(QA_POPUP_TYPE::TRIBE_WAR, "", confirm, cancel);
    EXPECT_EQ(types(), std::pair(2, -1)) << "this one leaves them";
    screens.SetActiveCommunityResponsePopup(3, "Ara", confirm, cancel);
    EXPECT_EQ(types(), std::pair(-1, 3));
    EXPECT_FALSE(screens.IsActiveCommunityRequestPopup());
    EXPECT_FALSE(Counts()) << "an invitation to a party stays open";
    screens.SetActiveCharDeletePopup(confirm, cancel);
    EXPECT_EQ(types(), std::pair(-1, -1));
    screens.SetActiveQAPopup(QA_POPUP_TYPE::LOG_OUT, "", confirm, cancel);
    EXPECT_EQ(types(), std::pair(-1, 6));
    // Clearing resets both types without running the cancel action, which the last check confirms.
    screens.ClearPopup();
    EXPECT_EQ(types(), std::pair(-1, -1));
    EXPECT_EQ(asker.cancelled, 0);
}

TEST_F(MessageBoxTest, RefusesATradeThatNobodyAnswers) {
    GameServer server{testworld::Role::Zone};
    S02_NETWORK_OBJECT& net = Network();
    ASSERT_EQ(net.Connect_2("127.0.0.1", server.Port()), 0);
    const auto ask = [&] {
        screens.SetActiveCommunityResponsePopup(1, "Ara", {&net, &S02_NETWORK_OBJECT::onCallbackTradeResponseOk},
                                                {&net, &S02_NETWORK_OBJECT::onCallbackTradeResponseCancel});
    };
    constexpr int32_t trade = 6;
    ask();
    // Six of ten seconds are gone, so 0.4 of the bar is left. One frame is worth 0.025 of it,
    // which the tolerance of 0.03 covers.
    Pass(6);
    EXPECT_NEAR(screens.popup->Guage->progressBar->Value(), 0.4f, 0.03f);
    screens.ClearPopup();
    Pass(2);
    // Eight seconds have passed since the first question. Had its countdown gone on, it would end
    // two seconds from here, well before the 9.5 seconds that follow.
    QuestionsOfOthers::Ask({trade, {11, 21}, ask});
    Pass(9.5f);
    EXPECT_TRUE(Counts()) << "the second question has its own ten seconds";
    Pass(1);
    EXPECT_FALSE(Counts());
    // Exactly one request is expected: clearing the first question sends nothing, and the second
    // sends its cancel when the time runs out.
    const std::vector<GameServer::Request> requests = server.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(requests[0].At<int32_t>(4), 6);
    EXPECT_EQ(requests[0].At<int32_t>(8), 2);
}

TEST_F(MessageBoxTest, DeathCancelsWhatWaits) {
    screens.SetActiveCommunityRequestPopup(0, "Ara", confirm, cancel);
    BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD);
    EXPECT_EQ(asker.cancelled, 0) << "it has not gone out yet";
    // This turns the box into the one that waits for an answer, with a single button left. From
    // here on the same broadcast runs the cancel action and stops the gauge.
    screens.SetChangeRequestPopupState(0);
    EXPECT_EQ(Buttons(), "CancelBtn 0 ");
    BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD);
    EXPECT_EQ(asker.cancelled, 1);
    EXPECT_FALSE(Counts());
}

TEST_F(MessageBoxTest, NewsOfAnotherVersionStays) {
    screens.SetActiveCommunityResponsePopup(1, "Ara", confirm, cancel);
    ASSERT_TRUE(Counts());
    screens.SetActiveBundleVersionRestartPopup(confirm);
    // Eleven seconds are longer than the countdown of the first box, which would have cancelled by
    // now if the restart news had not stopped it.
    Pass(11);
    EXPECT_EQ(asker.cancelled, 0);
    EXPECT_EQ(Buttons(), "OKBtn 0 ");
}

TEST_F(MessageBoxTest, LongWaitsStartFullAndShortOnesWhereTheyBelong) {
    screens.SetActive_ConfirmPopup("", "", "", confirm, cancel);
    UICommonGauge& gauge = *screens.popup->Guage;
    // The bar is measured against ten seconds: 5 starts at 0.5, 10 at 1, and 30 is held at 1.
    for (const auto& [seconds, value] : {std::pair(5.f, 0.5f), std::pair(10.f, 1.f), std::pair(30.f, 1.f)}) {
        gauge.SetActive(true, seconds, "");
        EXPECT_FLOAT_EQ(gauge.progressBar->Value(), value) << seconds;
    }
    // The gauge still runs the 30 seconds of the last pass. Half of them bring the bar to 0.5, so
    // a long wait is spread over its own length and not over ten seconds.
    Pass(15);
    EXPECT_NEAR(gauge.progressBar->Value(), 0.5f, 0.01f);
}

} // namespace
