/*
 * Plays the server's side of dealings between players, such as duels, trades and invitations, and
 * checks popups, notices and the requests sent in return. Hear brings a message from another
 * player, a click or a touch answers it, and Sent runs a frame before it collects what has gone
 * out. Questions of others wait for a free moment, and their answers wait for the network lock and
 * for earlier answers. The tests therefore depend on the order of Hear, Sent and the pauses
 * between them. The later tests turn to duels, trades, death and chat.
 */
#include "actors/player/PlayerAction.h"
#include "core/OptionData.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextList.h"
#include "engine/ui/TouchArea.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/contents/battlefield/UIPvp.h"
#include "ui/economy/trade/UITrade.h"
#include "ui/framework/popups/QuestionsOfOthers.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/hud/UIDeadPopup.h"
#include "ui/hud/UIInGameActorInfo.h"
#include "ui/hud/chat/UIInGameChat.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

// Sent picks out requests of this kind. They read as a sort and two numbers: "4 11 21 " names the
// partner, while "3 2 0 " is an answer, with 1 for yes and 2 for no.
constexpr int32_t CommunityRequest = 38;

/// The other player is called 11 and 21 by the server, the own one 10 and 20.
class CommunityTest : public PlayScreenTest {
protected:
    // The last call takes away what entering the zone has told, so that a test begins without old
    // notices.
    CommunityTest() {
        Enter();
        net.UI_InGame = hud;
        VDStringTable::RESetup();
        Insert(*other, 2);
        other->AvatarInfo.mAvatarName = "Sohee";
        character.mAvatarName = own->AvatarInfo.mAvatarName = "Baekho";
        Global().mMY_OBJECT_INDEX = 10;
        Global().mMY_UNIQUE_NUMEBR = 20;
        Notices();
    }
    // The message carries the result before the sort, the reverse of the parameters here. The
    // second number follows from the first: 12 is sent with 22.
    void Hear(int32_t sort, int32_t result, int32_t index = 11) { Receive(65, result, sort, index, index + 10); }
    // Lets the time go by in a single frame: for 2 seconds the scale becomes 20, and 0.1 times 20
    // is 2. What needs several frames to happen needs several calls.
    static void Pass(double seconds) {
        SetTimeScale(float(seconds) * 10);
        RunFrame(0.1f);
        SetTimeScale(1);
    }
    /// What has been sent by now about dealings with others.
    std::string Sent() {
        // Answers are sent from a frame, not from the click itself. A frame of no length lets them
        // out without moving any waiting time forward.
        RunFrame(0);
        return Asked(CommunityRequest);
    }
    /// Until the next question may show.
    static void Pause() { Pass(QuestionsOfOthers::Pause + 0.1); }
    /// Until whoever was refused may ask again.
    static void Later() { Pass(QuestionsOfOthers::SecondsAfterRefusal + 0.1); }
};

TEST_F(CommunityTest, OnlyWhatAnswersTheOwnRequestAllowsTheNext) {
    const struct {
        int32_t sort, result;
        bool answers;
    } cases[] = {{1, 0, true},  {1, 3, true},   {2, 2, false},  {3, 1, false},  {6, 5, false}, {12, 6, true},
                 {15, 1, true}, {17, 6, false}, {1, 99, false}, {99, 0, false}, {14, 1, false}};
    for (const auto& [sort, result, answers] : cases) {
        // Every case starts with a free lock and a new request of its own, so the state afterwards
        // is due to the one message heard. Unknown sorts and results, the cases with 99, must
        // leave the lock taken.
        net.Free(~0);
        ASSERT_EQ(net.T_COMMUNITY(sort, 1, 0), 1);
        Hear(sort, result);
        EXPECT_EQ(net.mWaitForPacketResult, !answers) << sort << ": " << result;
    }
}

TEST_F(CommunityTest, OthersAskOnlyWhomTheOptionsAllow) {
    const struct {
        int32_t sort, result, option, answer;
    } cases[] = {{1, 4, 1, 3}, {4, 4, 2, 6}, {10, 4, 3, 12}, {15, 5, 4, 17}};
    for (const bool open : {true, false}) { // to anybody at all
        OptionData::Instance().OptionSetting.SetEnableJoinRequest(open);
        for (const auto& [sort, result, option, answer] : cases)
            for (const int32_t allowed : {0, 1, 2}) {
                character.mCommunityOptionInfo[option] = allowed;
                Hear(sort, result);
                // Only the value 1 lets a question through; 0 and 2 both refuse. Sort 15 has no
                // such choice and depends on the general switch alone.
                const bool asks = open && (allowed == 1 || option == 4);
                const std::string no = std::to_string(answer) + " 2 0 ";
                EXPECT_EQ(screens.IsActiveCommunityResponsePopup(), asks) << sort << ", " << allowed;
                EXPECT_EQ(Sent(), asks ? "" : no);
                screens.ClearPopup();
                // Where a popup was open, closing it sends the refusal; where none was, the
                // refusal has gone out already and must not be sent twice.
                EXPECT_EQ(Sent(), asks ? no : "") << "a question that closes is answered, too";
                // The server confirms the refusal and the silence after it runs out. Otherwise the
                // next round would be refused for that reason and not for its option.
                Hear(answer, 2);
                Later();
            }
    }
}

TEST_F(CommunityTest, TheQuestionNamesWhoAsksAndSendsTheAnswer) {
    const struct { int32_t sort, result, answer; } cases[] = {{1, 4, 3}, {4, 4, 6}, {10, 4, 12}, {15, 5, 17}};
    character.mCommunityOptionInfo[1] = character.mCommunityOptionInfo[2] = character.mCommunityOptionInfo[3] = 1;
    for (const auto& [sort, result, answer] : cases)
        for (const bool agrees : {true, false}) {
            Hear(sort, result);
            ASSERT_TRUE(screens.popup);
            EXPECT_THAT(screens.popup->LBCenterMsg->Text(), testing::HasSubstr("Sohee"));
            agrees ? screens.popup->OnClickOK() : screens.popup->OnClickCancel();
            EXPECT_FALSE(screens.popup);
            EXPECT_EQ(Sent(), Format("{0} {1} 0 ", answer, agrees ? 1 : 2));
            // The exchange has to be over before the next round, and the long wait is needed
            // because every second round ends with a refusal.
            Hear(answer, -1);
            Later();
        }
}

TEST_F(CommunityTest, WhoHasAPartyReadsWhyHeEntersNoOther) {
    character.mPartyName = "Baekho";
    Hear(15, 5);
    Notices();
    // Even a yes is sent as a refusal here, "17 2 0 ", because the player already has a party; the
    // notice tells him why.
    screens.popup->OnClickOK();
    EXPECT_THAT(Notices(), testing::ElementsAre(VDStringTable::Get(100592)));
    EXPECT_EQ(Sent(), "17 2 0 ");
}

/// Answers name nobody.
TEST_F(CommunityTest, AYesReachesWhomItWasMeantFor) {
    constexpr int32_t yeonhwa = 12, asks = 10, answer = 12, refused = 2, agreed = 6;
    character.mCommunityOptionInfo[3] = 1;
    Hear(asks, 4, yeonhwa);
    screens.popup->OnClickCancel();
    EXPECT_EQ(Sent(), "12 2 0 ");
    Hear(answer, refused, yeonhwa);
    Pause();
    Hear(asks, 4); // Sohee
    // Yeonhwa was refused a moment ago and would be refused again at once. That refusal is held
    // back while Sohee's question is open, since the server could not tell whom it was meant for.
    Hear(asks, 4, yeonhwa);
    EXPECT_EQ(Sent(), "") << "this refusal would be Sohee's";
    net.mWaitForPacketResult = true; // for the answer to something else
    screens.popup->OnClickOK();
    RunFrame(0);
    EXPECT_TRUE(net.mWaitForPacketResult);
    // The click came while the lock was taken, so the yes is kept. This call still finds the lock
    // taken, the next one finds it free and sends the answer.
    EXPECT_EQ(Sent(), "");
    EXPECT_EQ(Sent(), "12 1 0 ") << "the lock is free now";
    EXPECT_FALSE(net.mWaitIsShown) << "he may be fighting by now";
    Notices();
    Hear(answer, agreed);
    EXPECT_EQ(Notices().size(), 1u);
    // Once Sohee's yes is settled, the refusal held back for Yeonhwa may follow.
    EXPECT_EQ(Sent(), "12 2 0 ");
    Hear(answer, refused, yeonhwa);
    EXPECT_TRUE(Notices().empty()) << "he doesn't know that she has asked again";
}

TEST_F(CommunityTest, TheCallOfAGuildIsNoDealingWithAPlayer) {
    // The player has to be alive, as the dead are not shown any questions.
    own->AvatarInfo.mLifeInfo[1] = 1;
    character.mLevel = 50;
    for (const bool follows : {false, true}) {
        Receive(154, 1001);
        ASSERT_TRUE(screens.popup);
        follows ? screens.popup->OnClickOK() : screens.popup->OnClickCancel();
        // Two calls are made because an answer held back by the lock would show only in the
        // second.
        EXPECT_EQ(Sent() + Sent(), "");
        follows ? Pause() : Later(); // only a refusal silences him
    }
    Receive(154, 1001);
    // The newer call takes the place of the older one, so the popup leads to 1002.
    Receive(154, 1002); // he goes on before anybody has come
    Pause();
    ASSERT_TRUE(screens.popup);
    EXPECT_EQ(screens.Parameter, 1002);
}

TEST_F(CommunityTest, AYesEndsWithItsQuestion) {
    character.mCommunityOptionInfo[1] = 1;
    Hear(1, 4);
    net.mWaitForPacketResult = true;
    screens.popup->OnClickOK();
    RunFrame(0);
    Hear(2, 2); // she has thought better of it
    EXPECT_EQ(Sent(), "");
    // The first call may have found the lock still taken. The second shows that the yes was
    // dropped and not merely delayed.
    EXPECT_EQ(Sent(), "");
}

TEST_F(CommunityTest, WhatThePlayerAsksForCanBeTakenBackWhateverOthersAsk) {
    character.mCommunityOptionInfo[1] = 1;
    hud->UIActorInfo->SetActive_PICK_PlayerActor(other, false);
    hud->UIActorInfo->OnClickTrade();
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(), "4 11 21 ");
    Hear(4, 0);
    // A question from somebody else arrives while the window for the player's own request is open.
    // It must wait, or the cancel below would refuse 12 and not take back the trade.
    Hear(1, 4, 12);
    ASSERT_TRUE(screens.popup);
    net.mWaitForPacketResult = true; // for the answer to something else
    screens.popup->OnClickCancel();
    // The window closes at once although the lock is taken; the withdrawal is kept and goes out as
    // soon as the lock is free.
    EXPECT_FALSE(screens.popup);
    net.Free(~0);
    EXPECT_EQ(Sent(), "5 11 21 ");
}

TEST_F(CommunityTest, QuestionsOfOthersTakeTurns) {
    character.mCommunityOptionInfo[1] = character.mCommunityOptionInfo[3] = 1;
    const auto asks = [&](const char* text) {
        return screens.popup && screens.popup->LBCenterMsg->Text().find(text) != std::string::npos;
    };
    const auto clear = [&] {
        screens.ClearPopup();
        Pause();
    };
    screens.OpenCommonPopup("Shop", "Sell these?", {}, {}, {});
    // Questions of 11, 12 and 13 wait behind the shop when that of 14 arrives and is turned away.
    // The withdrawal of 12 makes room for 15.
    Hear(10, 4);
    Hear(1, 4, 12);
    Hear(1, 4, 13);
    Hear(1, 4, 14); // too many
    Hear(2, 2, 12); // withdrawn
    Hear(1, 4, 15);
    EXPECT_TRUE(asks("Sell"));
    clear();
    EXPECT_TRUE(asks("Sohee"));
    // A window of the player's own pushes Sohee's question aside. That is no answer, so it comes
    // back afterwards and nothing is sent.
    screens.OpenCommonPopup("Shop", "Sold.", {}, {}, {});
    clear();
    EXPECT_TRUE(asks("Sohee")) << "she has had no answer";
    EXPECT_EQ(Sent(), "");
    clear();
    EXPECT_EQ(Sent(), "12 2 0 ");
    EXPECT_TRUE(screens.popup);
    Hear(2, 2, 13); // while it is open
    // The pause is passed in two parts: after 0.6 of it nothing may show, after 1.2 the question
    // of 15 does.
    Pass(QuestionsOfOthers::Pause * 0.6);
    EXPECT_FALSE(screens.popup) << "a finger may still be there";
    Pass(QuestionsOfOthers::Pause * 0.6);
    EXPECT_TRUE(screens.popup) << "of the last one";
    clear();
    EXPECT_FALSE(screens.popup);
    // Two refusals are due, one for 14, who was turned away, and one for 15, whose popup was just
    // closed. The second waits until the server has confirmed the first.
    EXPECT_EQ(Sent(), "3 2 0 ") << "one after the other";
    Hear(3, 2, 14);
    EXPECT_EQ(Sent(), "3 2 0 ");
}

TEST_F(CommunityTest, WhoeverAsksTheFallenWaitsForTheirRevival) {
    constexpr int32_t reviveTime = 27;
    character.mCommunityOptionInfo[1] = character.mCommunityOptionInfo[3] = 1;
    Hear(1, 4);
    Hear(10, 4);
    own->AvatarInfo.mLifeInfo[1] = 0;
    // The yes is not sent, as the player has died meanwhile. The question is kept and asked again
    // after the revival, which is why "3 1 0 " comes first below.
    screens.popup->OnClickOK(); // too late for a duel
    for (int32_t seconds = 5; seconds >= 0; --seconds) {
        Receive(reviveTime, seconds);
        Pass(1);
        EXPECT_FALSE(screens.popup) << "it would cover the way back to life";
        // One more question arrives in the middle of the countdown and has to queue behind the
        // other two.
        if (seconds == 3)
            Hear(15, 5, 12);
    }
    EXPECT_EQ(Sent(), "") << "he has refused nobody";
    // Closing the death window is not enough to let questions through; life itself must be above
    // zero.
    screens.ClearDeadPopup();
    Pass(1);
    EXPECT_FALSE(screens.popup) << "he has asked for his revival, and is dead yet";
    own->AvatarInfo.mLifeInfo[1] = 1;
    for (const char* answer : {"3 1 0 ", "12 1 0 ", "17 1 0 "}) {
        Pause();
        ASSERT_TRUE(screens.popup);
        screens.popup->OnClickOK();
        EXPECT_EQ(Sent(), answer);
    }
}

TEST_F(CommunityTest, WhoAskEachOtherAreAskedNoMore) {
    character.mCommunityOptionInfo[2] = character.mCommunityOptionInfo[3] = 1;
    // A question that crosses the player's own request is settled without being shown once the
    // other side agrees. For sort 10 it is answered with yes, for sort 4 with no.
    const struct {
        int32_t asks, answer;
        const char* sent;
    } cases[] = {{10, 12, "12 1 0 "}, {4, 6, "6 2 0 "}};
    for (const auto& [asks, answer, sent] : cases) {
        screens.OpenCommonPopup("The player", "has asked, too", {}, {}, {});
        Hear(asks, 4);
        screens.ClearPopup();
        Hear(answer, 5); // she agrees
        EXPECT_EQ(Sent(), sent);
        Notices();
        // The result of that silent answer must not be told, as the player never saw a question.
        Hear(answer, 6);
        EXPECT_TRUE(Notices().empty());
        Pause();
        EXPECT_FALSE(screens.popup);
    }
}

TEST_F(CommunityTest, WhoeverAsksAgainAndAgainKeepsNobodyFromAnything) {
    character.mCommunityOptionInfo[1] = 0;
    // Forty questions lead to one refusal, not forty, as long as the server has not replied to it.
    // It takes no lock either, so the player's own requests go on.
    for (int time = 0; time < 40; ++time)
        Hear(1, 4);
    EXPECT_EQ(Sent(), "3 2 0 ");
    EXPECT_FALSE(net.mWaitForPacketResult || net.mWaitIsShown);
    Hear(3, 2);
    character.mCommunityOptionInfo[1] = 1;
    Hear(1, 4);
    screens.ClearPopup();
    Pause();
    Hear(3, 2);
    Hear(1, 4);
    EXPECT_FALSE(screens.popup) << "she has just been told";
    Later();
    Hear(3, 2);
    Hear(1, 4);
    ASSERT_TRUE(screens.popup);
    // A button that isn't running takes no touches. The popup is visible from the start, but its
    // button wakes up only after the first moment.
    const auto takesTaps = [&] { return screens.popup->OKBtn->Get<TouchArea>()->Running(); };
    EXPECT_FALSE(takesTaps()) << "the finger was on its way to something else";
    Pass(QuestionsOfOthers::FirstMoment + 0.1);
    EXPECT_TRUE(takesTaps());
}

TEST_F(CommunityTest, WhoeverWasRefusedAsksForNothingElseForAWhile) {
    constexpr int32_t yeonhwa = 12;
    character.mCommunityOptionInfo[1] = character.mCommunityOptionInfo[2] = character.mCommunityOptionInfo[3] = 1;
    Hear(1, 4);
    Hear(10, 4);
    screens.popup->OnClickCancel();
    RunFrame(0);
    // One click on cancel refuses both of Sohee's questions, the one on show and the one still
    // waiting.
    EXPECT_EQ(Heard().size(), 2u) << "both are answered";
    Pause();
    EXPECT_FALSE(screens.popup);
    // This wait is not long enough after a refusal: her next question, though of another sort, is
    // refused without a popup.
    Pass(QuestionsOfOthers::SecondsToAskAgain);
    Hear(4, 4);
    EXPECT_FALSE(screens.popup);
    EXPECT_EQ(Sent(), "6 2 0 ");
    Hear(4, 4, yeonhwa);
    EXPECT_TRUE(screens.popup) << "he has refused nobody else";
}

TEST_F(CommunityTest, WhoWasMissedMayTryAgain) {
    constexpr float timeToAnswer = 11;
    character.mCommunityOptionInfo[2] = 1;
    Hear(4, 4);
    // Nobody touches the popup, so it closes by itself and sends a refusal. Unlike a no from the
    // player, this does not silence her, and a short pause is enough before she may ask again.
    Pass(timeToAnswer);
    EXPECT_FALSE(screens.popup);
    EXPECT_EQ(Sent(), "6 2 0 ");
    Hear(6, 2);
    Pause();
    Hear(4, 4);
    EXPECT_TRUE(screens.popup) << "the player may have had no hand free";
}

TEST_F(CommunityTest, AQuestionOfOthersCoversNothingButItsPlace) {
    character.mCommunityOptionInfo[1] = 1;
    // Touches are looked up from the root, so the popup has to hang there to be found by its path.
    screens.Object().Attach(root);
    const auto isCovered = [&](const Vec2& place) {
        const Ref<TouchArea> top = TouchedAt(place);
        return top && top->Object().Path().find("UIPopUpCommon") != std::string::npos;
    };
    const Vec2 potion = PlaceOf(*hud->Object().FindPath("potions/life"));
    Hear(1, 4);
    // The button takes no touches before the first moment is over; checked earlier, its place
    // would not count as covered.
    Frames(QuestionsOfOthers::FirstMoment + 0.1f);
    ASSERT_TRUE(screens.popup);
    const Vec2 yes = PlaceOf(*screens.popup->OKBtn);
    EXPECT_TRUE(isCovered(yes));
    EXPECT_FALSE(isCovered(potion));
    EXPECT_FALSE(screens.IsOpenUI()) << "the stick goes on";
    UIController::ClosePopup();
    EXPECT_TRUE(screens.popup) << "another window has closed, with whatever it had asked";
    // An ordinary popup, in contrast, covers the whole screen and counts as an open window.
    screens.OpenCommonPopup("Shop", "Sell these?", {}, {}, {});
    EXPECT_TRUE(isCovered(potion));
    EXPECT_TRUE(screens.IsOpenUI());
}

/// An accomplice may ask to hide what the partner exchanges.
TEST_F(CommunityTest, WhoeverAsksATraderWaitsForTheEndOfTheTrade) {
    constexpr int32_t yeonhwa = 12;
    character.mCommunityOptionInfo[1] = 1;
    Hear(1, 4, yeonhwa);
    ASSERT_TRUE(screens.popup);
    // The trade begins and takes the open question off the screen. It stays in the queue,
    // unanswered, until the trade ends with sort 7.
    Hear(6, 6);
    Pause();
    EXPECT_FALSE(screens.popup);
    Hear(7, 2);
    Pause();
    EXPECT_TRUE(screens.popup);
    EXPECT_EQ(Sent(), "") << "nobody was refused";
}

/// Whoever taps the ground is asked, and goes on.
TEST_F(CommunityTest, AFingerThatGoesOnTappingAnswersNothing) {
    constexpr int32_t yeonhwa = 12;
    character.mCommunityOptionInfo[1] = 1;
    screens.Object().Attach(root);
    Hear(1, 4, yeonhwa);
    // The place is remembered while the popup is open, so that the taps below land where the
    // button will appear again.
    const Vec2 yes = PlaceOf(*screens.popup->OKBtn);
    screens.popup->OnClickCancel();
    EXPECT_EQ(Sent(), "3 2 0 ");
    Hear(3, 2, yeonhwa);
    Pause();
    for (int tap = 0; tap < 10; ++tap) {
        HoldAt(yes, 0.1f);
        // The question comes after the second tap, so eight more hit its button without an answer.
        // Half a second without touches has to pass before a tap counts.
        if (tap == 1)
            Hear(1, 4);
    }
    EXPECT_EQ(Sent(), "");
    ASSERT_TRUE(screens.popup);
    Frames(0.5f);
    HoldAt(yes, 0.1f);
    EXPECT_EQ(Sent(), "3 1 0 ");
}

/// "Agree" stands where "lock" has been, as soon as the server has answered.
TEST_F(CommunityTest, ADoubleTapLocksAnOfferAndAgreesToNothing) {
    screens.Object().Attach(root);
    Hear(6, 6);
    const Ref<UITrade> trade = UIController::Find<UITrade>("UITrade");
    ASSERT_TRUE(trade);
    // One place serves for both steps, as the same button first locks the offer and later agrees
    // to the trade.
    const Vec2 goOn = PlaceOf(trade->TradeBtnLabel->Object());
    HoldAt(goOn, 0.1f);
    EXPECT_EQ(Sent(), "8 11 21 ");
    Hear(8, 0);
    // Both sides are now locked, and the trade window learns it through the two updates. From here
    // on a tap would mean agreement.
    own->AvatarInfo.mCommunityObjectInfo[1] = other->AvatarInfo.mCommunityObjectInfo[1] = 1;
    trade->UpdateTradeState(0);
    trade->UpdateTradeState(1);
    HoldAt(goOn, 0.1f);
    EXPECT_EQ(Sent(), "");
    // A tap right after the change is ignored; after 1.3 seconds the same tap sends sort 9.
    Frames(1.3f);
    HoldAt(goOn, 0.1f);
    EXPECT_EQ(Sent(), "9 11 21 ");
}

TEST_F(CommunityTest, ADuelIsCountedDownAndNamesItsWinner) {
    const auto shows = [&](const char* part) { return Shows(std::string("duel/") + part); };
    Hear(3, 7);
    EXPECT_TRUE(shows("start"));
    for (int32_t result = 8; result < 12; ++result) {
        Hear(3, result);
        // The results count upwards and the pictures downwards: 8 shows number 4, and 11 shows
        // number 1.
        EXPECT_EQ(hud->UIpvpInfo->CountSpr[0]->SpriteName(), "UI_IMG_COUNT" + std::to_string(12 - result));
    }
    Hear(3, 12);
    for (const int32_t winner : {10, 11}) {
        // Set anew for each winner, so that the end of combat is seen to come from the message.
        own->CombatMode = true;
        Hear(3, 13, winner);
        EXPECT_FALSE(own->CombatMode);
        EXPECT_EQ(shows("victory"), winner == 10);
        EXPECT_EQ(shows("defeat"), winner == 11);
    }
}

TEST_F(CommunityTest, ADuelIsTakenBackWhenItsOwnPartnersAreApart) {
    const auto cancelled = [&](int32_t ownState, int32_t stateOfOther) {
        own->AvatarInfo.mCommunityObjectInfo[0] = ownState;
        other->AvatarInfo.mCommunityObjectInfo[0] = stateOfOther;
        own->Logic(0.01f);
        other->Logic(0.01f);
        return Asked(CommunityRequest);
    };
    character.mCommunityOptionInfo[1] = 1;
    // The partners stand 11 apart, which is too far for a duel; at 9, further down, they are near
    // enough.
    other->AvatarInfo.mG_ACTION_INFO.SetPlace(own->GetCoord1() + Vec3(11, 0, 0));
    hud->UIActorInfo->SetActive_PICK_PlayerActor(other, false);
    EXPECT_EQ(cancelled(0, 1), "") << "somebody else's";
    Hear(1, 4, 12); // one who is not in sight asks
    EXPECT_EQ(cancelled(2, 0), "") << "with somebody else";
    screens.ClearPopup();
    Hear(1, 4);
    Pause();
    // Throws away what was sent so far, such as the refusal of 12, so that only the withdrawal is
    // compared.
    Sent();
    EXPECT_EQ(cancelled(2, 1), "2 11 21 ");
    other->AvatarInfo.mG_ACTION_INFO.SetPlace(own->GetCoord1() + Vec3(9, 0, 0));
    EXPECT_EQ(cancelled(2, 1), "");
}

TEST_F(CommunityTest, WhoWasPickedCanBeAskedAfterADuel) {
    UIInGameActorInfo& panel = *hud->UIActorInfo;
    panel.SetActive_PICK_PlayerActor(other, false);
    Hear(3, 13, 10);
    Frames(5); // the banners have gone
    panel.OnClickTrade();
    ASSERT_TRUE(screens.popup);
    // The panel forgets whom it showed before the popup is confirmed. The request must still reach
    // 11, so the popup cannot rely on the panel for the name.
    panel.reset();
    screens.popup->OnClickOK();
    EXPECT_EQ(Asked(CommunityRequest), "4 11 21 ");
}

TEST_F(CommunityTest, TheDeadSeeTheirDeathAgainAfterATrade) {
    for (const int32_t life : {1, 0}) {
        own->AvatarInfo.mLifeInfo[1] = life;
        // The end of a trade shows the death window again, but only to a player with no life left
        // who has also arrived in the zone.
        Hear(7, 2);
        EXPECT_EQ(screens.deadPopup && screens.deadPopup->Object().Active(), life == 0);
    }
    screens.ClearDeadPopup();
    own->mValidState = false;
    Hear(7, 2);
    EXPECT_FALSE(screens.deadPopup->Object().Active()) << "who has not arrived is not dead";
}

TEST_F(CommunityTest, WhoeverGetsNotAllOfHisGoodsBackReadsWhereTheyAre) {
    const auto timesTold = [] { return std::ranges::count(Notices(), VDStringTable::Get(994201)); };
    // Silver taken for the offer is told by a message of its own. It counts as returned if the
    // trade ends after it, but not if it arrives when the trade is already over.
    const auto takeSilver = [&] { Receive(51, 0, -1, 500, -1); };
    Global().TradePartner = {11, 21};
    takeSilver();
    Hear(7, 2);
    EXPECT_EQ(timesTold(), 0) << "all came back";
    takeSilver();
    EXPECT_EQ(timesTold(), 1) << "the partner had left when it was offered";
    // Goods still in the offer when the trade ends lead to the notice, be it an item in a slot or,
    // further down, silver.
    character.mTradeInfo[4].mIndex = 36;
    Hear(7, 2);
    EXPECT_EQ(timesTold(), 1);
    character.mTradeInfo[4].mIndex = 0;
    character.mTradeSilverMoney = 500;
    Hear(7, 2);
    EXPECT_EQ(timesTold(), 1);
}

TEST_F(CommunityTest, DeathIsToldWhicheverOfItsMessagesComesFirst) {
    own->AvatarInfo.mLifeInfo[1] = 1;
    // The time until revival arrives while life is still above zero, so nothing opens yet. The
    // message with life 0 completes the pair.
    Receive(27, 5);
    EXPECT_FALSE(screens.IsDeadPopupOpen());
    Receive(18, InGameManager::PlayerSort, 10, 20, 100, 0);
    EXPECT_TRUE(screens.IsDeadPopupOpen());
}

TEST_F(CommunityTest, TheDeadMayAskAgainWhenTheirRevivalIsRefused) {
    own->AvatarInfo.mLifeInfo[1] = 0;
    Receive(27, 0);
    ASSERT_TRUE(screens.IsDeadPopupOpen());
    net.T_REVIVE(0);
    ASSERT_FALSE(screens.IsDeadPopupOpen());
    Hear(7, 2);
    EXPECT_FALSE(screens.IsDeadPopupOpen()) << "a second press would cost another feather";
    // Refuses the revival. This brings the window back, while the end of a trade did not as long
    // as the request was pending.
    Receive(15);
    EXPECT_TRUE(screens.IsDeadPopupOpen());
    Receive(18, InGameManager::PlayerSort, 10, 20, 100, 50); // a friend has revived him
    EXPECT_FALSE(screens.IsDeadPopupOpen());
}

TEST_F(CommunityTest, TheDeadAskForNothingButTheirRevival) {
    // Takes the lock, so that the change of zone after it has to wait and is still pending when
    // the player dies.
    net.T_GUILD_MEMBER();
    EXPECT_EQ(net.T_ZONE_1(4, 2, 0), 1) << "it waits";
    Receive(18, InGameManager::PlayerSort, 10, 20, 100, 0);
    G_ACTION_INFO death;
    death.Initialize();
    death.mIndex = PlayerAction::Die;
    Receive(16, InGameManager::PlayerSort, 10, 20, death);
    Receive(101, 1); // which it has waited for
    Tell(*own, 2);   // the server has moved him, and he stands there
    PlayScreenTest::Pass(*own, 20);
    own->DO_GREET();
    Frames(1);
    std::vector<int32_t> asked;
    for (const auto& request : Heard())
        asked.push_back(request.kind.id);
    // A single request has reached the server. The waiting change of zone, the move and the
    // greeting have all been dropped because of the death.
    EXPECT_THAT(asked, testing::ElementsAre(62));
    EXPECT_EQ(net.T_REVIVE(0), 1);
}

TEST_F(CommunityTest, TradersAreKnownByWhatTheyDo) {
    const auto tell = [&](int32_t unique) {
        Receive(64, 11, unique, 6, 1, 10, 20, wire::Put("Baekho", 21), 1.f, 2.f, 3.f);
    };
    // The index 11 is right, but the unique number is not, so the message must not touch the
    // actor. Both have to match.
    tell(99);
    EXPECT_EQ(other->AvatarInfo.mCommunityObjectInfo[0], 0);
    tell(21);
    EXPECT_EQ(other->AvatarInfo.mCommunityObjectInfo[1], 1);
    EXPECT_EQ(other->AvatarInfo.mCommunityObjectName, "Baekho");
    EXPECT_EQ(other->AvatarInfo.mCommunityCoordInfo[2], 3);
}

TEST_F(CommunityTest, TheOwnLoginBeginsTheChatAnew) {
    UIInGameChat& chat = *hud->UIIngameChat;
    const auto lines = [&] { return chat.SmallChatTextList[0]->Paragraphs().size(); };
    chat.AddTextList("one");
    chat.AddTextList("two");
    Receive(67, wire::Put("Sohee", 21), 1);
    // The login of somebody else leaves the chat as it was; the player's own clears both lines and
    // leaves one.
    EXPECT_EQ(lines(), 2u);
    Receive(67, wire::Put("Baekho", 21), 1);
    EXPECT_EQ(lines(), 1u);
}

} // namespace
