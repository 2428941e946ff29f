/*
 * Opens the options window on a play screen, presses its switches and buttons, and checks what is
 * drawn, stored and sent. Settings of the device are read back from storage right after a press.
 * Settings of the server go a longer way: the press sends a request, the test feeds in the reply
 * with Receive, and the page may turn only then. Open has to run before a page is used, since it
 * builds the window on its first call and later just changes the step.
 */
#include "ui/settings/options/UIOption.h"
#include "core/BroadCastMessenger.h"
#include "core/OptionData.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/content/Resources.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/SoundClip.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/menu/hub/UILanguageCheckBox.h"
#include "ui/settings/options/AccountOptionSetting.h"
#include "ui/settings/options/AutoHuntingOptionSetting.h"
#include "ui/settings/options/DefaultOptionSetting.h"
#include "ui/settings/options/GameOptionSetting.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class UIOptionTest : public PlayScreenTest {
protected:
    // Packet ids. What Asked returns for a request id is its numbers with a space after each, so
    // option 3 set to 0 reads "3 0 ".
    enum Request { SetCommunity = 19, SetHunting = 20, Coupon = 78, ShowCostume = 84, ShowCape = 86 };
    enum Reply { CommunitySet = 43, HuntingSet = 44 };

    UIOptionTest() {
        Data().LoadCsvData();
        Enter();
    }
    // The window is built once per test, so going to another page and back works on the same
    // objects and earlier page references stay usable. The number indexes uiObjContents directly
    // and has to match the component type given as Page.
    template <class Page> Page& Open(int32_t page) {
        if (!options) {
            options = MakeScreen<UIOption>("UIOption", root);
            InitializeScreen(*options);
            screens.AddCurrentSceneUIPrefabs(options);
            options->ActivateUI();
        }
        options->changeStep(page);
        return *options->uiObjContents[size_t(page)]->Object().Get<Page>();
    }
    // A switch counts as on by the name of its blue background alone; with another name, or none,
    // it reads as off.
    static bool IsOn(const Ref<Sprite>& background) { return background->SpriteName() == "UI_BTN_BLUE_H56"; }
    // Reads the stored settings anew instead of looking at what the page holds, so a change that
    // was drawn but not saved shows up. With nothing stored, value() throws and the test fails.
    static Options Kept() { return OptionData::Instance().LoadOptionSettingData().value(); }

    Ref<UIOption> options;
};

// The window is closed after OnClickQuestionUsSetting and opened again. Reopening must leave
// Display as the one visible page, whatever was shown last.
TEST_F(UIOptionTest, ShowsOnePageAtATime) {
    Open<DefaultOptionSetting>(UIOption::Display);
    options->OnClickQuestionUsSetting();
    options->DeActivateUI();
    options->ActivateUI();
    for (int32_t page = UIOption::Display; page <= UIOption::Account; ++page)
        EXPECT_EQ(options->uiObjContents[size_t(page)]->Object().Visible(), page == UIOption::Display) << page;
}

TEST_F(UIOptionTest, WhatStaysOnTheDeviceHoldsAndIsKeptAtOnce) {
    DefaultOptionSetting& page = Open<DefaultOptionSetting>(UIOption::Display);
    // Both starting states matter: one switch begins on and the other off, so a page that drew
    // them all alike would fail here.
    EXPECT_TRUE(IsOn(page.BattleExpEffectBGSpr));
    EXPECT_FALSE(IsOn(page.PushBtnBGSpr));
    page.OnClickBattleExpEnable();
    page.OnClickShadowEnable();
    EXPECT_FALSE(IsOn(page.BattleExpEffectBGSpr));
    // This switch was not pressed. It guards against a press that changes a neighbouring setting
    // along with its own.
    EXPECT_TRUE(IsOn(page.BattleHudEffectBGSpr));
    // The window is still open here, so saving has to happen in the press itself and not when the
    // window closes.
    EXPECT_EQ(Kept().BattleExpEffect, 0);
    EXPECT_EQ(Kept().EnableShadow, 0);
    EXPECT_EQ(Kept().BattleHudEffect, 1);
}

TEST_F(UIOptionTest, MusicThatPlaysGoesOnWhenTheOptionsOpen) {
    AudioSource& music = *Global().mBGM_SOUND;
    const Ref<SoundClip> tune = Resources().Load<SoundClip>("sounds/music_title");
    // The tune has to play before the window opens, because the test is about what opening does to
    // it: neither stop it nor put in another clip.
    music.SetClip(tune);
    music.Play();
    DefaultOptionSetting& page = Open<DefaultOptionSetting>(UIOption::Display);
    EXPECT_TRUE(music.Playing());
    EXPECT_EQ(music.Clip(), tune);
    page.OnClickBgmSoundEnable();
    EXPECT_FALSE(music.Playing());
}

// A press sends the option's number with the wanted value and leaves the switch as it is. For
// option 3 that is "3 0 ", then a refusal that changes nothing, then an agreement that turns it
// off, and the next press asks for "3 1 ".
TEST_F(UIOptionTest, WhatTheServerKeepsTurnsWhenItAgrees) {
    GameOptionSetting& page = Open<GameOptionSetting>(UIOption::Game);
    using Page = GameOptionSetting;
    // Ties each button to its background and its number on the wire. The numbers do not follow the
    // order of the rows, so a new row needs its own number looked up and not counted on.
    constexpr struct {
        void (Page::*press)();
        Ref<Sprite> Page::*background;
        int32_t option;
    } switches[] = {{&Page::OnClickFriendJoinRequestEnable, &Page::FriendJoinBtnBGSpr, 3},
                    {&Page::OnClickGuildJoinRequestEnable, &Page::GuildJoinBtnBGSpr, 5},
                    {&Page::OnClickGuildFlagVisibleEnable, &Page::GuildFlagVisibleBtnBGSpr, 6},
                    {&Page::OnClickPartyJoinRequestEnable, &Page::PartyJoinBtnBGSpr, 4},
                    {&Page::OnClickTradeJoinRequestEnable, &Page::TradeJoinBtnBGSpr, 2},
                    {&Page::OnClickPvpJoinRequestEnable, &Page::PvpJoinBtnBGSpr, 1}};
    constexpr int32_t done = 0, refused = 1;
    for (const auto& [press, background, option] : switches) {
        SCOPED_TRACE(option);
        (page.*press)();
        EXPECT_EQ(Asked(SetCommunity), std::to_string(option) + " 0 ");
        // The refusal names the same option and value as the agreement below. Just the first
        // number differs, so a page that ignored it would turn here.
        Receive(CommunitySet, refused, option, 0);
        EXPECT_TRUE(IsOn(page.*background));
        Receive(CommunitySet, done, option, 0);
        EXPECT_FALSE(IsOn(page.*background));
        (page.*press)();
        // This request gets no reply, and the next row's press must go out all the same.
        EXPECT_EQ(Asked(SetCommunity), std::to_string(option) + " 1 ");
    }
    // Trade is option 2. The last agreed value was 0, and the later request for 1 was never
    // answered, so 0 is what has to be stored.
    EXPECT_EQ(Kept().ReceiveJoinTradeRequest, 0);
}

// Whispers are option 0 and have three values instead of two. The presses ask for 2, then 0, then
// 1, each step starting from the value last agreed.
TEST_F(UIOptionTest, WhispersComeFromFriendsFromNobodyFromEverybody) {
    GameOptionSetting& page = Open<GameOptionSetting>(UIOption::Game);
    for (const int32_t next : {2, 0, 1}) {
        page.OnClickWisperJoinRequestEnable();
        page.OnClickWisperJoinRequestEnable(); // too early
        // Two presses have been made, yet the value has moved one step: the second may not count
        // on from a value that the server has not confirmed. The first round asks for 2, not 0.
        EXPECT_EQ(Asked(SetCommunity), "0 " + std::to_string(next) + " ");
        Receive(CommunitySet, 0, 0, next);
        // The background goes off for 2 alone; 0 and 1 both leave it on.
        EXPECT_EQ(IsOn(page.WisperJoinBtnBGSpr), next != 2);
    }
}

// These two switches wait for no reply: they turn as soon as the request is sent, and must stay as
// they are when it cannot be sent.
TEST_F(UIOptionTest, CostumeAndCapeTurnOnlyWhenTheServerHearsOfIt) {
    character.mCostumeViewState = 1;
    // The two states count in opposite directions. The costume is on at 1 and the cape at 0, so
    // both backgrounds start on, and turning them off asks for 0 and 1.
    character.mCapeViewState = 0;
    GameOptionSetting& page = Open<GameOptionSetting>(UIOption::Game);
    // While an item packet is awaited, presses are dropped. Neither background may turn then, or
    // it would show something the server was never told.
    net.mWaitForItemPacket = true;
    page.OnClickCostumeEnable();
    page.OnClickCapeEnable();
    EXPECT_TRUE(IsOn(page.CostumeJoinBtnBGSpr) && IsOn(page.CapeJoinBtnBGSpr));
    net.mWaitForItemPacket = false;
    page.OnClickCostumeEnable();
    EXPECT_EQ(Asked(ShowCostume), "0 ");
    page.OnClickCapeEnable();
    EXPECT_EQ(Asked(ShowCape), "1 ");
    EXPECT_FALSE(IsOn(page.CostumeJoinBtnBGSpr) || IsOn(page.CapeJoinBtnBGSpr));
}

// The page has two skill slots, but the server keeps two for each of the three weapons. The page
// must translate its slot into the server's number with the weapon in hand.
TEST_F(UIOptionTest, EachKindOfWeaponHuntsWithItsOwnSkills) {
    AutoHuntingOptionSetting& page = Open<AutoHuntingOptionSetting>(UIOption::AutoHunting);
    for (const int32_t weapon : {1, 2, 3}) {
        SCOPED_TRACE(weapon);
        character.mWeapon = weapon;
        // Weapon 1 uses options 0 and 1, weapon 2 uses 2 and 3, and weapon 3 uses 2 * (3 - 1) = 4
        // and 5.
        const int32_t first = 2 * (weapon - 1);
        // Removing a skill is sent as skill 0 for that slot.
        page.OnClickRemoveAttackSkillSlot_1();
        EXPECT_EQ(Asked(SetHunting), std::to_string(first + 1) + " 0 ");
        page.SendNetworkOptionChangeData(0, 9);
        EXPECT_EQ(Asked(SetHunting), std::to_string(first) + " 9 ");
        Receive(HuntingSet, 0, first, 9);
        // The first slot has its skill from the reply, while the second was never given one and
        // has to stay empty.
        EXPECT_FALSE(page.ReservationSkillSprs[0]->SpriteName().empty());
        EXPECT_TRUE(page.ReservationSkillSprs[1]->SpriteName().empty());
    }
    // Without a weapon there is no pair of slots. The rule above would give 2 * (0 - 1) = -2, so
    // nothing may be sent.
    character.mWeapon = 0;
    page.OnClickRemoveAttackSkillSlot_0();
    EXPECT_EQ(Asked(SetHunting), "");

    Open<DefaultOptionSetting>(UIOption::Display);
    character.mWeapon = 1; // the two weapons have changed places
    character.mAutoHuntInfo[0] = 0;
    // Coming back to the page must read the record again; the icon from the earlier reply would
    // otherwise still be drawn in the emptied slot.
    Open<AutoHuntingOptionSetting>(UIOption::AutoHunting);
    EXPECT_TRUE(page.ReservationSkillSprs[0]->SpriteName().empty());
}

TEST_F(UIOptionTest, ChoicesForHuntingShowWhatTheServerHasSet) {
    AutoHuntingOptionSetting& page = Open<AutoHuntingOptionSetting>(UIOption::AutoHunting);
    page.OnClickMoveHuntingEnable();
    EXPECT_EQ(Asked(SetHunting), "6 2 ");
    // The old choice stays marked until the reply arrives, as with the switches of the Game page.
    EXPECT_TRUE(page.AutoAttackPlanToggleBGSprs[0]->Object().Active());
    Receive(HuntingSet, 0, 6, 2);
    EXPECT_FALSE(page.AutoAttackPlanToggleBGSprs[0]->Object().Active());
    EXPECT_TRUE(page.AutoAttackPlanToggleBGSprs[1]->Object().Active());
    page.OnClickTargetMonsterCNT_4();
    // For option 7 the value sent is the number in the button's name.
    EXPECT_EQ(Asked(SetHunting), "7 4 ");

    for (const char* asked : {"9 1 ", "9 2 ", "9 1 "}) { // a grade that was never chosen is picked up
        page.OnClickItemLootingCondition_2();
        EXPECT_EQ(Asked(SetHunting), asked);
        // The value is the third character of the text: "9 2 " gives 2. The reply repeats it, so
        // each press starts from an agreed state; 1 marks the grade and 2 clears it.
        const int32_t value = asked[2] - '0';
        Receive(HuntingSet, 0, 9, value);
        EXPECT_EQ(page.ItemLootingConditionBGSprs[1]->Object().Active(), value == 1);
    }
    // Nothing is checked afterwards. The call just has to return when it is given an option number
    // the page has no choice for.
    page.UpdataOptionData(12, 1); // there is none
}

// The lists are built from the learned skills: those of another weapon and those that are no
// attacks are left out, the doubled 9 appears once, and the order of learning is kept.
TEST_F(UIOptionTest, OffersTheLearnedAttacksOfTheWeaponInHand) {
    constexpr int32_t learned[] = {10, 9, 8, 9, 12, 1, 112}; // 12 is another weapon's, 1 no attack
    for (int32_t row = 0; const int32_t skill : learned) {
        character.mSkillInfo(row, 0) = skill;
        // The row moves on in this second write, so that both columns are filled for the same
        // skill.
        character.mSkillInfo(row++, 1) = 1;
    }
    // Skill 8 sits in the first slot before the page opens, which makes it the one that cannot be
    // registered again below.
    character.mAutoHuntInfo[0] = 8;
    AutoHuntingOptionSetting& page = Open<AutoHuntingOptionSetting>(UIOption::AutoHunting);
    UIOptionSkillList& list = *page.UiOptionSkillList;
    EXPECT_FALSE(list.Object().Visible());
    page.OnClickMultiTargetSkillSet();
    EXPECT_THAT(list.attackSkillList, ElementsAre(10, 112));
    page.OnClickOneTargetSkillSet();
    EXPECT_THAT(list.attackSkillList, ElementsAre(9, 8));
    EXPECT_FALSE(page.SkillSelectedSprs[1]->Object().Active()) << "only one is being chosen";

    // Throws away earlier notices, so that the check after the next press sees just what that
    // press caused.
    Notices();
    // Choosing the skill that is already in the slot sends nothing and tells the player so.
    list.SetRegistrationCurrSkill(8);
    EXPECT_EQ(Asked(SetHunting), "");
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(100339)));
    list.SetRegistrationCurrSkill(9);
    EXPECT_EQ(Asked(SetHunting), "0 9 ");
    Receive(HuntingSet, 0, 0, 9);
    // The list closes after the server's reply to the request.
    EXPECT_FALSE(list.Object().Visible());
}

TEST_F(UIOptionTest, CouponsOfUpTo23BytesGoOut) {
    AccountOptionSetting& page = Open<AccountOptionSetting>(UIOption::Account);
    // Returns the coupon as it went out, or an empty text when no packet was sent. The text is
    // read from byte 4 of the packet over 24 bytes.
    const auto redeem = [&](const std::string& coupon) {
        page.CupponInput->SetValue(coupon);
        page.OnClickCupponInputConfirm();
        const auto heard = Heard();
        // No reply is fed in here, so the wait is ended by hand; the next coupon must find the
        // line free.
        net.mWaitForPacketResult = false;
        return heard.empty() ? "" : heard[0].TextAt(4, 24);
    };
    Notices();
    EXPECT_EQ(redeem(""), "");
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(990580)));
    EXPECT_EQ(redeem("ABCDEFGHIJKLMNOPQRSTUVW"), "ABCDEFGHIJKLMNOPQRSTUVW");
    // Brackets, quotes, braces, percent signs and backslashes have to arrive unchanged, so the
    // text may not pass through anything that reads markup or formats.
    EXPECT_EQ(redeem("[url=\"{0}\"]%s\\"), "[url=\"{0}\"]%s\\");
    // A Korean syllable takes three bytes in UTF-8. Eight make 24, one more than fits, so the last
    // is dropped whole and 21 bytes go out; cutting at byte 23 would split a character.
    EXPECT_EQ(redeem("여덟글자쿠폰번호"), "여덟글자쿠폰번") << "the input takes no more";
}

TEST_F(UIOptionTest, TheAgeRatingGoesWithItsPage) {
    AccountOptionSetting& page = Open<AccountOptionSetting>(UIOption::Account);
    page.OnClickGradeInfo();
    EXPECT_TRUE(page.GradeInfoImg->Visible());
    // Hiding the page has to close the rating as well, or it would be there again when the page
    // returns.
    page.SetActiveContents(false);
    page.SetActiveContents(true);
    EXPECT_FALSE(page.GradeInfoImg->Visible());
}

TEST_F(UIOptionTest, AGuestCanLinkHisAccountOnce) {
    Global().mGuest = true;
    AccountOptionSetting& page = Open<AccountOptionSetting>(UIOption::Account);
    EXPECT_TRUE(page.AccountLinkButtonObj->Visible());
    // The flag changes before the message goes out, because the message itself carries no state
    // and the page has to look the flag up.
    Global().mGuest = false;
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_SOCIAL_LINK_FINISH);
    EXPECT_FALSE(page.AccountLinkButtonObj->Visible());
}

TEST_F(UIOptionTest, AnotherLanguageIsAskedForAndKept) {
    // Saved before the page opens, so that both the page and Kept start from English, which is 10
    // here.
    OptionData::Instance().OptionSetting.Language = 10;
    OptionData::Instance().SaveOptionSettingData();
    AccountOptionSetting& page = Open<AccountOptionSetting>(UIOption::Account);
    UILanguageCheckBox &english = *page.LanguageCheckBoxs[0], &korean = *page.LanguageCheckBoxs[1];
    EXPECT_TRUE(english.IsChecked);
    english.OnClickChangeLanguageEN();
    EXPECT_FALSE(screens.popup) << "it is spoken already";

    korean.OnClickChangeLanguageKR();
    // Choosing a language opens a question first. Cancelling it must leave the stored language
    // alone.
    screens.popup->OnClickCancel();
    EXPECT_EQ(Kept().Language, 10);
    korean.OnClickChangeLanguageKR();
    screens.popup->OnClickOK();
    EXPECT_EQ(Kept().Language, 23);
    // The string table gives Korean text right after the answer, without a restart.
    EXPECT_EQ(VDStringTable::Get(100208), "화면");
}

} // namespace
