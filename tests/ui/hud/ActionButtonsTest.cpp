/*
 * Touches the action buttons of the play screen, or calls their handlers, and checks the flags,
 * notices and requests that follow. World data, inventory and character state are written straight
 * into the shared globals before a button is touched or told to read them again. Asked takes out
 * all requests heard so far, so a second call reports only later ones; the fixture's Enter uses
 * this to drop what was sent on arrival. The blink test at the end needs neither the server nor
 * the play screen and builds its own objects.
 */
#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ZONE_DATA.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/Tween.h"
#include "records/G_PARTY_INFO.h"
#include "rules/Fights.h"
#include "rules/TargetFilter.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/contents/quests/UIAutoCombatTutorialPopup.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/hud/ButtonBlink.h"
#include "ui/hud/UICommonSkill.h"
#include "ui/hud/UITargetFilter.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

// Asked skips the first four bytes of a request and prints the rest as 32-bit numbers, so "9 -1 -1
// " stands for three fields.
constexpr int32_t OutlawRequest = 14, UseItemRequest = 21;

class ActionButtonsTest : public PlayScreenTest {
protected:
    ActionButtonsTest() {
        play.inputManager = std::make_shared<InputManager>();
        // play is a member declared further down, yet it is initialised before this body runs. The
        // callback is in place before Enter runs the first frames.
        play.inputManager->RESERVE_AUTOCOMBAT(
            {"On_ACTIVE_AUTOCOMBAT", PCallback(&play, &InGameManager::On_ACTIVE_AUTOCOMBAT)});
        Enter();
    }

    InGameManager& play = *InGameManager::Instance();
};

TEST_F(ActionButtonsTest, ATapHuntsAndALongPressOffersToBeAnOutlaw) {
    Tap("skills/auto");
    EXPECT_TRUE(play.mAUTO_COMBAT_STATE);
    UtilitySetting::AVATAR_IS_BATTLE_STATE = true;
    Tap("skills/auto");
    EXPECT_FALSE(screens.popup && screens.popup->Object().Active()) << "nothing comes between him and the fight";
    UtilitySetting::AVATAR_IS_BATTLE_STATE = false;
    // The tap in battle has already stopped the hunt, so it takes two more: one to start it again
    // and one to stop it outside battle.
    Tap("skills/auto");
    Tap("skills/auto");
    EXPECT_FALSE(play.mAUTO_COMBAT_STATE);
    EXPECT_TRUE(screens.popup && screens.popup->Object().Active()) << "once it is over, it asks whether to explain";
    hud->AutoCombatTutorialOK();
    // The second call must replace the explanation that is already open; the count of one below
    // would be two if it only added another.
    hud->AutoCombatTutorialOK();
    const auto explanations = UIController::Instance()->Object().All<UIAutoCombatTutorialPopup>();
    ASSERT_EQ(explanations.size(), 1u) << "it begins again in place of the first";
    explanations[0]->Close();
    hud->AutoCombatTutorialCancel();
    Tap("skills/auto");
    EXPECT_TRUE(play.mAUTO_COMBAT_STATE);
    // 0.9 seconds still counts as a tap and stops the hunt, while 1.2 seconds leaves the hunt
    // alone and opens the offer. The limit lies between the two.
    Hold("skills/auto", 0.9f);
    EXPECT_FALSE(play.mAUTO_COMBAT_STATE);
    Hold("skills/auto", 1.2f);
    EXPECT_FALSE(play.mAUTO_COMBAT_STATE);
    EXPECT_TRUE(Shows("skills/auto/offer"));

    Tap("skills/auto/offer/outlaw");
    EXPECT_EQ(Asked(OutlawRequest), "") << "the first time, it is explained";
    hud->onCallbackConfirm();
    EXPECT_EQ(Asked(OutlawRequest), "1 ");
    // Set by hand in place of the server's answer. An outlaw's long press skips the offer and asks
    // for state 0 at once.
    character.mOutlawState = 1;
    Hold("skills/auto", 1.2f);
    EXPECT_FALSE(Shows("skills/auto/offer"));
    EXPECT_EQ(Asked(OutlawRequest), "0 ");
}

TEST_F(ActionButtonsTest, ANewOutlawStateEndsTheHunt) {
    for (const int32_t state : {1, 0}) {
        // Set anew in each pass, since the pass before has ended the hunt.
        play.mAUTO_COMBAT_STATE = true;
        hud->SetActivateOutLawBtn(state);
        EXPECT_FALSE(play.mAUTO_COMBAT_STATE) << "without a question";
        EXPECT_EQ(play.IsCao, state == 1);
    }
}

TEST_F(ActionButtonsTest, TheBestScrollLeadsHome) {
    Global().mZONE_NUMBER = 4;
    hud->IsShowWarpBtnActive();
    EXPECT_FALSE(Shows("bottomGrid/buttons/warp"));
    Give(3, 1041, 1);
    Give(5, 1030, 1);
    Give(9, 1050, 1);
    hud->IsShowWarpBtnActive();
    // Neither slot nor item number decides the order: 1050 in slot 9 goes first, then 1030 in slot
    // 5, then 1041 in slot 3.
    for (const char* asked : {"9 -1 -1 ", "5 -1 -1 ", "3 -1 -1 "}) {
        Tap("bottomGrid/buttons/warp");
        EXPECT_EQ(Asked(UseItemRequest), asked);
        // atoi stops at the first space, so "9 -1 -1 " gives slot 9. Emptying that slot makes the
        // next tap choose the next best scroll.
        character.mInventoryInfo[std::atoi(asked)].mIndex = 0;
    }
}

TEST_F(ActionButtonsTest, YoungVagabondsComeHomeFromTheLandOfTheirTribe) {
    Data().mZONE_INFO[100].mMinLevel = 146; // their camp
    Global().mZONE_NUMBER = 4;
    Give(3, 1030, 1);
    // Tap requires a visible part, so the button is brought up before the level is varied.
    hud->IsShowWarpBtnActive();
    character.mTribe[1] = 1;
    // The camp's lowest level is the border: at 145 the scroll in slot 3 is asked for, at 146
    // nothing is sent.
    for (const auto& [level, asked] : {std::pair(145, "3 -1 -1 "), {146, ""}}) {
        character.mLevel = level;
        Tap("bottomGrid/buttons/warp");
        EXPECT_EQ(Asked(UseItemRequest), asked) << level;
    }
}

TEST_F(ActionButtonsTest, WhoseHorseHasLeftCanJumpAgain) {
    constexpr int32_t horse = 2611, slot = 7, summoned = 148;
    Data().mITEM_INFO[horse].mTypeInfo[1] = 27;
    character.mEquipInfo[slot].mIndex = horse;
    // State 1 comes first, so that the pass with 0 proves the block is lifted and not merely
    // absent.
    for (const int32_t state : {1, 0}) {
        Receive(summoned, 0, own->ObjectIndex, own->UniqueNumber, state);
        EXPECT_EQ(Shows("skills/jump/blocked"), state == 1);
        EXPECT_EQ(Shows("sideButtons/emotions"), state == 0);
    }
}

TEST_F(ActionButtonsTest, AForbiddenJumpSaysSo) {
    VDStringTable::Set(10714, "not here");
    const auto jump = [&](bool allowed) {
        Global().mZONE_DATA.mActiveJamp = allowed;
        // The key takes up the changed zone flag on reset, so this has to come before the look at
        // the block.
        hud->UICommonSKills->reset();
        EXPECT_EQ(Shows("skills/jump/blocked"), !allowed);
        // Drops older notices, so that the list returned holds only those of this tap.
        Notices();
        Tap("skills/jump");
        return Notices();
    };
    EXPECT_THAT(jump(false), testing::ElementsAre("not here"));
    EXPECT_THAT(jump(true), testing::IsEmpty());
}

TEST_F(ActionButtonsTest, APartySkillSaysWhatItLacks) {
    const auto refusal = [&] {
        Notices();
        Tap("skills/party 0/look");
        const std::vector<std::string> told = Notices();
        return told.empty() ? "" : told[0];
    };
    // Each text is its own number, which lets the notice tell which refusal was chosen.
    for (const int32_t text : {100588, 100589, 100590})
        VDStringTable::Set(text, std::to_string(text));
    EXPECT_FALSE(Shows("skills/party 0/look")) << "there is no key for what he has not learned";
    character.mSkillInfo(0, 0) = 79;
    hud->UICommonSKills->reset();
    Frames(0.1f);
    EXPECT_EQ(refusal(), "100588");
    character.mPartyName = "party";
    // He is the only member entered in his party, which changes the refusal from 100588 to 100589.
    Global().mG_PARTY_INFO.mMemberName[0] = character.mAvatarName = "me";
    EXPECT_EQ(refusal(), "100589");
}

TEST_F(ActionButtonsTest, OneTribeIsLeftToFight) {
    Data().mCONTENTS_ACTIVE_INFO[326] = Data().mCONTENTS_ACTIVE_INFO[404] = {.mActive = true};
    hud->ShowTargetFilterUI();
    UITargetFilter& filter = *hud->uiTargetFilter;
    const auto on = [&] {
        std::string on;
        for (const Ref<Toggle>& toggle : filter.filterToggles)
            on += toggle->On() ? '1' : '0';
        return on;
    };
    EXPECT_EQ(on(), "11111");
    filter.OnClick_Jeong();
    // 2147483646 is 2147483647 less 1: of the 31 low bits only the lowest is cleared. The first
    // toggle goes out along with the one clicked, since no longer all are chosen.
    EXPECT_EQ(UtilitySetting::TargetFilter(), 2147483646);
    EXPECT_EQ(on(), "00111");
    filter.OnClick_Ma();
    filter.OnClick_Na();
    EXPECT_EQ(on(), "00100");
    filter.OnClick_All();
    EXPECT_EQ(on(), "11111");
}

TEST_F(ActionButtonsTest, ADoubleTapDuringWhichTheAnimalComesDoesNotSendItAway) {
    constexpr int32_t summonRequest = 88, draws = 10, stands = 2;
    ITEM_FACTOR& animal = character.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL];
    animal.mIndex = 2620;
    animal.mImproveSafeDate = 100; // it is not hungry
    Data().mITEM_INFO[animal.mIndex].mTypeInfo = {1, int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL)};
    const Vec2 button = PlaceOf(*hud->Object().FindPath("bottomGrid/buttons/vehicle"));
    own->AvatarInfo.mG_ACTION_INFO.mIndex = draws;
    // HoldAt presses at once, whereas Tap would first wait until a press counts there and so miss
    // the quick second tap.
    HoldAt(button, 0.1f);
    own->AvatarInfo.mG_ACTION_INFO.mIndex = stands;
    character.mAnimalSummonState = 1; // it was called once the weapon was drawn, and is there
    HoldAt(button, 0.1f);
    EXPECT_EQ(Asked(summonRequest), "");
    // A separate tap after the double tap does send the animal away, which shows that the button
    // was not simply dead.
    Tap("bottomGrid/buttons/vehicle");
    EXPECT_EQ(Asked(summonRequest), "0 ");
}

TEST(ButtonBlinkTest, AButtonBlinksWhileItsStateHolds) {
    ButtonBlink& button = Create("button").Add<ButtonBlink>();
    InGameManager& play = Create("play").Add<InGameManager>();
    button.TAFastRunColor = Create("shine").Add<TweenAlpha>();
    // The state is changed while the button is inactive; switching it on again makes it judge the
    // new state.
    const auto blinks = [&](int32_t state) {
        button.Object().SetActive(false);
        button.buttonBlinkStateID = state;
        button.Object().SetActive(true);
        return button.TAFastRunColor->Object().Active();
    };
    play.mFAST_RUN_STATE = true;
    EXPECT_TRUE(blinks(BCMsgID::UI_FAST_RUN));
    EXPECT_FALSE(blinks(BCMsgID::UI_AUTO_COMBAT));
    EXPECT_FALSE(blinks(BCMsgID::UI_TOGGLE_SPAWN_SOUL_ANIMAL));

    blinks(BCMsgID::UI_FAST_RUN);
    // The flag must change before the broadcast, because the message carries no value and the
    // button has to look the state up.
    play.mFAST_RUN_STATE = false;
    BroadCastMessenger::Broadcast(BCMsgID::UI_FAST_RUN);
    EXPECT_FALSE(button.TAFastRunColor->Object().Active());
}

} // namespace
