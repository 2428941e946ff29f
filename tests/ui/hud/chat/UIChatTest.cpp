/*
 * Takes the chat window through a player's use of it: writing on each tab, being refused,
 * whispering, repeating oneself, changing zones and choosing channels. Text goes from the input
 * through the checks to the test server, and what the server sends comes back into numbered lists,
 * which the fixture compares between window and strip. Many tests hinge on what stays in the
 * input, since a refused or unsent line must not be lost. Notices and requests are emptied by
 * reading them, so the order of those calls matters.
 */
#include "core/ReturnToTitle.h"
#include "core/S00_APP_DEF.h"
#include "data/BANWORDS_DATA.h"
#include "data/CHAT_INFO.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Clock.h"
#include "engine/device/Settings.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "records/G_WORLD_INFO.h"
#include "tests/ui/hud/chat/ChatTest.h"
#include "ui/hud/UIDeadPopup.h"
#include "ui/hud/chat/UIChatOption.h"
#include "world/InGameManager.h"

#include <functional>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

TEST_F(ChatTest, ALineGoesOutAndComesBack) {
    // A run of blanks and tabs shrinks to one space on the way out.
    window->InputChat->SetValue("a  \tb");
    window->OnClickSendChatting();
    const auto requests = server.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    // Two numbers of 4 bytes, 101 bytes of text and 21 of name make 130.
    EXPECT_EQ(requests[0].bytes.size(), 130u);
    EXPECT_EQ(requests[0].At<int32_t>(0), 36);
    EXPECT_EQ(requests[0].At<int32_t>(4), 2);
    EXPECT_EQ(requests[0].TextAt(8, 101), "a b");
    EXPECT_EQ(Left(), "");

    // The text arrives in Big5, two bytes for each of the two characters, in fields of fixed
    // width.
    Receive(62, 2, wire::Put("Dalrae", 21), wire::Put("\xA7\x41\xA6\x6E", 101));
    EXPECT_EQ(Lists("[FFFFFFFF][url=Dalrae]Dalrae[/url]>  你好[-]"), "01");
}

TEST_F(ChatTest, EachTabWritesToItsChannel) {
    // Without a party and a guild those two tabs would refuse to send.
    own.mPartyName = own.mGuildName = "Tigers";
    window->InputNickName->SetValue("Dalrae");
    // The order matters: the position of a tab here is also the number of its list, button and
    // background.
    void (UIChat::*const tabs[])() = {&UIChat::OnClickAllChatting,    &UIChat::OnClickNormalChatting,
                                      &UIChat::OnClickPartyChatting,  &UIChat::OnClickGuildChatting,
                                      &UIChat::OnClickWisperChatting, &UIChat::OnClickTradeChatting,
                                      &UIChat::OnClickTribeChatting,  &UIChat::OnClickAllienceChatting};
    std::vector<std::string> heard;
    for (int tab = 0; tab < 8; ++tab) {
        std::invoke(tabs[tab], *window);
        for (int i = 0; i < 8; ++i) {
            EXPECT_EQ(window->ChatTextList[i]->Object().Active(), i == tab) << tab;
            EXPECT_EQ(strip.SmallChatTextList[i]->Object().Active(), i == tab) << tab;
            EXPECT_EQ(window->ChatMenuSelectBgSpr[i]->SpriteName(),
                      i == tab ? "UI_BTN_CHAT_TAP_ON" : "UI_BTN_CHAT_TAP_OFF");
        }
        EXPECT_EQ(window->ChatOptionBtn->Active(), tab == 0);
        Write("line " + std::to_string(tab));
    }
    // The first two tabs both send kind 2. The name box goes along with every kind, not just with
    // the whisper, which is kind 3.
    EXPECT_THAT(Heard(8),
                ElementsAre("2 line 0 > Dalrae", "2 line 1 > Dalrae", "4 line 2 > Dalrae", "5 line 3 > Dalrae",
                            "3 line 4 > Dalrae", "10 line 5 > Dalrae", "11 line 6 > Dalrae", "12 line 7 > Dalrae"));
}

TEST_F(ChatTest, SaysWhyALineStays) {
    Global().SelectRealServerNumber = 1;
    // The player's level is 50, enough for the 5 of the normal channel but not for the 60 of
    // trade.
    Data().mChat_Info[1] = {.mNormalChat = 5, .mTradeChat = 60};
    Data().mBADLANGUAGE = {{.mBadWords = "rude", .mChangeWords = "****"}};
    const struct {
        void (UIChat::*tab)();
        const char *partner, *text;
        int32_t notice; // 0: none
    } cases[] = {
        {&UIChat::OnClickNormalChatting, "", "", 0},          {&UIChat::OnClickNormalChatting, "", "  ", 0},
        {&UIChat::OnClickPartyChatting, "", "hello", 10508},  {&UIChat::OnClickGuildChatting, "", "hello", 10509},
        {&UIChat::OnClickWisperChatting, "", "hello", 10507}, {&UIChat::OnClickWisperChatting, "Baekho", "hello", 0},
        {&UIChat::OnClickTradeChatting, "", "/hello", 12486}, {&UIChat::OnClickNormalChatting, "", "How RUDE", 100675},
    };
    for (const auto& [tab, partner, text, notice] : cases) {
        (window.Get()->*tab)();
        window->InputNickName->SetValue(partner);
        // Empties what the tab change may have left, so that only the answer to this line is
        // compared.
        Notices();
        Write(text);
        EXPECT_EQ(Notices(), notice ? std::vector{VDStringTable::Get(notice, 60)} : std::vector<std::string>()) << text;
        // Refused lines stay in the input, also those refused without a notice: empty ones, blank
        // ones and a whisper to oneself.
        EXPECT_EQ(Left(), text);
    }
    EXPECT_EQ(Lists("hello"), "");
    Contents().mCONTENTS_ACTIVE_INFO[331].mActive = true; // bad words are replaced
    Write("How RUDE");
    // The whole line has turned to lower case, not just the word that was replaced.
    EXPECT_THAT(Heard(1), ElementsAre("2 how **** > "));

    S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK = false; // testers may say anything, and command
    window->OnClickTradeChatting();
    Write("/hello");
    window->OnClickNormalChatting();
    Write("How RUDE");
    // The flag is static and would carry over into the tests that follow.
    S00_APP_DEF::CDN_LIVE_ADDRESS_CHECK = true;
    EXPECT_THAT(Heard(2), ElementsAre("10 /hello > ", "2 How RUDE > "));
}

TEST_F(ChatTest, WhatCannotBeSentIsNotLost) {
    net.mWaitForPacketResult = true;
    Write("hello");
    window->SetWisper("Dalrae");
    window->OnClickSendChatting();
    // The text written on the first tab has moved along to the whisper and is still there after
    // the send was held back.
    EXPECT_EQ(Left(), "hello");
    EXPECT_EQ(Lists("hello"), "") << "nobody has heard the whisper";

    net.mWaitForPacketResult = false;
    window->OnClickSendChatting();
    // The own whisper enters the lists when it is sent, in the list of all lines and in that of
    // whispers.
    EXPECT_EQ(Lists("[url=Baekho]Baekho[/url]>  hello ["), "04");
    EXPECT_EQ(Lists("(to Dalrae)"), "04");
    window->OnClickNormalChatting();
    Write("hello");
    // Neither the attempts that were held back nor the whisper count as having said "hello", so
    // the normal line passes the check for repetition.
    EXPECT_THAT(Heard(2), ElementsAre("3 hello > Dalrae", "2 hello > Dalrae")) << "it was never said before";
}

TEST_F(ChatTest, RepeatingOneselfEndsInSilence) {
    // The clock moves only as the test sets it, so half seconds around a limit can be checked.
    TieRealTimeToFrames(true);
    const DateTime start(2026, 3, 1, 12);
    // Says a text at a given second after the start and returns the first notice, or nothing if
    // the line went out.
    const auto at = [&](double second, const std::string& text) {
        SetLocal(start + TimeSpan::Seconds(second));
        Notices();
        Write(text);
        const std::vector<std::string> notices = Notices();
        return notices.empty() ? "" : notices[0];
    };
    EXPECT_EQ(at(0, "buy"), "");
    // After 5 seconds the same text is merely too early. The later repeats, 15 to 20 seconds
    // apart, are counted, and the third one at second 60 begins a silence of 30 seconds.
    EXPECT_EQ(at(5, "buy"), VDStringTable::Get(10512));
    EXPECT_EQ(at(20, "buy"), VDStringTable::Get(10514, 1));
    EXPECT_EQ(at(40, "buy"), VDStringTable::Get(10514, 2));
    EXPECT_EQ(at(60, "buy"), VDStringTable::Get(10513, 3));
    // During the silence another text is refused too. Half a second is left, which the notice
    // gives as 0.
    EXPECT_EQ(at(89.5, "hello"), VDStringTable::Get(10511, VDStringTable::Get(10347, 0)));
    EXPECT_EQ(Left(), "hello");
    EXPECT_EQ(at(90.5, "buy"), "");
    // Only the first and the last "buy" went out.
    EXPECT_EQ(Heard(2).size(), 2u);
    EXPECT_EQ(at(-3600, "buy"), VDStringTable::Get(10512)) << "the clock was set back";
    EXPECT_EQ(at(-3589, "buy"), VDStringTable::Get(10514, 1));
    EXPECT_EQ(at(-3580, "sell"), "");
    // Only the line before counts: after "sell", "buy" is new again.
    EXPECT_EQ(at(-3570, "buy"), "");

    // Each time longer, up to an hour, and then from the start again. It outlives the program.
    double now = 90.5;
    // The first silence lasted 30 seconds, so this goes on with its doubles. After 1920 would come
    // 3840, which is cut to 3600, and then it begins at 30 again.
    for (const int length : {60, 120, 240, 480, 960, 1920, 3600, 30}) {
        // Steps of 11 seconds are long enough to count as repeats and not as too early, so the
        // third starts the silence.
        for (int i = 0; i < 3; ++i)
            at(now += 11, "buy");
        // A fresh object that loads what was saved stands for a restarted program, and half a
        // second before the end it must still refuse.
        ChatRepetition again;
        again.SetBatChatInfo();
        SetLocal(start + TimeSpan::Seconds(now + length - 0.5));
        EXPECT_EQ(again.Ask("hello"), ChatRepetition::Answer::Wait) << length;
        // This line ends the silence and is also the first saying that the next round repeats.
        EXPECT_EQ(at(now += length + 0.5, "buy"), "") << length;
    }
    own.mAvatarName = "Dalrae";
    ChatRepetition other;
    other.SetBatChatInfo();
    EXPECT_EQ(other.Ask("hello"), ChatRepetition::Answer::MaySay);
}

TEST_F(ChatTest, NamesInTheListsAreWhisperedTo) {
    strip.ReceieveChat(ChatKind::Normal, "Dalrae", "hello");
    window->ActivateUI();
    RunFrame(0.1f);
    window->OnClickNickName(window->ChatTextList[0]->Object()); // nothing was touched there
    EXPECT_EQ(window->currChattingType, 0);
    window->SetWisper("Baekho");
    EXPECT_EQ(window->currChattingType, 0) << "the own name";
    window->SetWisper("Dalrae");
    EXPECT_EQ(window->currChattingType, 4);
    EXPECT_EQ(window->InputNickName->Value(), "Dalrae");
    EXPECT_TRUE(window->InputNickName->Object().Active());
    window->InputChat->SetValue("a secr");
    window->OnClickAllChatting();
    EXPECT_FALSE(window->InputNickName->Object().Active()) << "whatever is written there, all read";
    EXPECT_EQ(Left(), "");
    window->OnClickWisperChatting();
    // The unfinished whisper was put away with its partner when the tab changed, and comes back
    // with him.
    EXPECT_EQ(window->Partner() + ":" + Left(), "Dalrae:a secr");
    window->OnClickAllChatting();
    window->SetWisper("Sohee");
    EXPECT_EQ(Left(), "") << "it was not for her";
    window->InputNickName->SetValue(std::string(20, 'n'));
    // A name that is too long is refused whole, not cut: the 20 letters from before stay.
    window->InputNickName->SetValue(std::string(21, 'm'));
    EXPECT_EQ(window->InputNickName->Value(), std::string(20, 'n'));
}

TEST_F(ChatTest, EnterLeadsFromTheNameToTheLine) {
    window->SetWisper("Dalrae");
    window->InputNickName->Focus();
    PutKey("enter", true);
    // The key takes effect with the next frame.
    RunFrame(0.1f);
    EXPECT_TRUE(window->InputChat->Focused());
}

TEST_F(ChatTest, TheNextZoneGoesOnWhereTheChatWas) {
    constexpr int32_t town = 1, isle = 78;
    Data().mZONE_INFO[town] = {.mIndex = town};
    Data().mZONE_INFO[isle] = {.mIndex = isle, .mZoneType = E_ZONT_TYPE::Battle_Field};
    Contents().OpenBattleFieldPartyMode = true;
    Global().mG_WORLD_INFO.mBattleRoyalType = 1;
    strip.ReceieveChat(ChatKind::Guild, "Dalrae", "hello");
    window->SetWisper("Dalrae");
    window->InputChat->SetValue("half a li");
    // Opens a new strip as the next zone does and sums up what it finds: tab, partner, text in the
    // input, then the number of lines in the strip's guild list and in the window's list of all.
    // "4Dalrae:half a li,11" is the whisper tab with one line in each.
    const auto arrive = [&] {
        Open(Create("next").Add<UIInGameChat>());
        const Ref<TextList>& lines = hud.UIIngameChat->SmallChatTextList[3];
        return std::to_string(window->currChattingType) + window->Partner() + ":" + Left() + "," +
               std::to_string(lines->Paragraphs().size()) +
               std::to_string(window->ChatTextList[0]->Paragraphs().size());
    };
    // The manager is made once, when the lambda is created, and serves all the journeys.
    const auto travel = [&, &play = Create("play").Add<InGameManager>()](int32_t zone) {
        play.R_ZONE_1_OK(0, zone, "", 0);
        return arrive();
    };
    EXPECT_EQ(travel(town), "4Dalrae:half a li,11");
    EXPECT_EQ(travel(isle), "0Dalrae:,11") << "all that is written there goes to the party";
    window->InputChat->SetValue("for friends");
    // The whisper put away before the isle returns, and the text written on the isle is dropped.
    EXPECT_EQ(travel(town), "4Dalrae:half a li,11") << "all would read what was for the party";
    ForgetThePlayer();
    EXPECT_EQ(arrive(), "0:,00") << "the next player finds nothing of it";
}

TEST_F(ChatTest, ALongTextIsCutWhereThePlayerSeesIt) {
    std::string words;
    for (int i = 0; i < 5000; ++i)
        words += "말 ";
    // The control character, the line break and the colour tag lie far behind the cut.
    Write(words + "\x01\n[FF0000]");
    const std::vector<std::string> heard = Heard(1);
    ASSERT_EQ(heard.size(), 1u);
    // A syllable and its space take 4 bytes in UTF-8, so 99 bytes are 24 pairs and one more
    // syllable: the cut splits no character and leaves no blank at the end.
    EXPECT_EQ(heard[0], "2 " + words.substr(0, 99) + " > ");
}

TEST_F(ChatTest, TheWindowOpensInFrontOfThePopupThatAsksForIt) {
    UIController& screens = *UIController::Instance();
    const auto depth = [](const Component& popup) { return popup.Object().Get<Panel>()->Depth(); };
    std::vector<ITEM_FACTOR> lost;
    screens.DeadPopupOpen(0, 0, lost, 5);
    screens.deadPopup->OnClick_OPEN_CHAT();
    // Opening the popup again only brings its countdown up to date; it must not cover the chat
    // that was opened from it.
    screens.DeadPopupOpen(0, 0, lost, 4); // a second later
    EXPECT_TRUE(window->Object().Active());
    EXPECT_GT(depth(*window), depth(*screens.deadPopup));
    strip.OnClickChatDetaile();
    // Opened from the strip, the window goes back to its usual place behind the popup.
    EXPECT_LT(depth(*window), depth(*screens.deadPopup));
}

TEST_F(ChatTest, ChannelsAreLeftOutOfAllLines) {
    window->OnClickBtnOption();
    ASSERT_TRUE(window->ChatOptionObj->Object().Active());
    // The name is all this object has, so the number in it tells which option was clicked.
    SceneObject& trade = Create("option 1");
    window->ChatOptionObj->ClickOptionBtn(trade);
    EXPECT_FALSE(window->ChatOptionObj->Img_Checker[1]->Object().Active());
    EXPECT_EQ(Settings().Int("CHAT_OPTION_TRADE", 1), 0);
    strip.ReceieveChat(ChatKind::Trade, "Dalrae", "a sword");
    EXPECT_EQ(Lists("a sword"), "5");
    // Starting the strip again must keep the choice, which is stored in the settings.
    strip.Initialize(true);
    strip.ReceieveChat(ChatKind::Trade, "Dalrae", "a shield");
    EXPECT_EQ(Lists("a shield"), "5");
    // A second click turns the channel on again, for lines that come from now on.
    window->ChatOptionObj->ClickOptionBtn(trade);
    strip.ReceieveChat(ChatKind::Trade, "Dalrae", "a bow");
    EXPECT_EQ(Lists("a bow"), "05");
}

} // namespace
