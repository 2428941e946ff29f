/*
 * Plays a master or deputy who hands out ranks, powers, call names and gold, names an heir and
 * summons a raid boss. A test edits the guild record in place, calls the click handlers directly
 * and compares the bytes sent or the notices shown. Where several members are served, the popup
 * sends one request at a time, so the test plays the server too: Receive delivers an answer,
 * Frames lets time pass, and the next member's request follows. Requests are held back while
 * net.mWaitForPacketResult is set; tests set it to mimic an unanswered request, and Free ends the
 * wait.
 */
#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/WrappingRows.h"
#include "tests/ui/social/guild/GuildWindow.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/UIGuildInfoTab.h"
#include "ui/social/guild/UIGuildRaidSummoner.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/members/UIGuildAuthorityItem.h"
#include "ui/social/guild/members/UIGuildAuthorityPlayerPopup.h"
#include "ui/social/guild/members/UIGuildAuthorityPopup.h"
#include "ui/social/guild/members/UIGuildMemberTab.h"
#include "ui/social/guild/members/UIGuildSubTitleInputPopup.h"
#include "ui/social/guild/members/UIGuildSubTitleItem.h"
#include "ui/social/guild/members/UIGuildSubTitlePopup.h"
#include "ui/social/guild/members/UIGuildTax.h"
#include "ui/social/guild/members/UIGuildTaxPayment.h"
#include "ui/social/guild/members/UiGuildTaxPaymentInfoItem.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

// Names without a number count on from the one before, so SetPowers is 70, SetCallName 71 and
// Delegate 72. A new name in the middle would shift those after it.
enum Request : int32_t { SetRole = 69, SetPowers, SetCallName, Delegate, StartRaid = 98, Pay = 108 };
// PowersSet is 110 and CallNameSet 111. The tests send these with a result behind them: 0 for
// done, 1 for a refusal.
enum Reply : int32_t { MembersTold = 101, RoleSet = 109, PowersSet, CallNameSet, Paid = 178 };

// Places in the record and rows on the screen differ. The record holds Baekho (the player), Sohee
// and Mujin at 0, 1 and 2, but the lists sort by rank and level and show Baekho, Mujin, Sohee. Row
// "1" is therefore Mujin until a role or level changes.
class LeadingAGuildTest : public GuildWindow {
protected:
    LeadingAGuildTest() {
        guild.mMemberPower(0, 9) = 1;
        Open("Cranes");
    }
    UIGuildInfoTab& Info() { return *window->GuildInfo->GuildInfoTab; }
    // Comes back empty once the popup is gone, which is how the payments are seen to close.
    template <class Popup> Ref<Popup> Opened() { return screens.Object().GetBelow<Popup>(); }
    // Looks the row up anew at each call, so the same place can mean another member after the list
    // is refilled. The word template before Get is needed because the popup's type is a parameter
    // here.
    template <class Row, class Popup> Ref<Row> RowOf(const Ref<Popup>& popup, const char* place) {
        return popup->wrapContent->Object().FindPath(place)->template Get<Row>();
    }
    /// Whom the requests of this kind were about, in order.
    std::string Asked(int32_t request) {
        std::string names;
        // The name starts after four bytes and ends at the first zero, which drops the padding of
        // its field. A request without a name still adds a space, so one such request reads " "
        // and none reads "".
        for (const auto& heard : Heard())
            if (heard.kind.id == request)
                names += std::string(heard.bytes.c_str() + 4) + " ";
        return names;
    }
    // Roles are 1 for the master, 2 for a deputy and 3 for a member. The player's role is kept
    // both in the guild and in the character, and the two must agree. A popup that is already open
    // needs a reply such as PowersSet before it shows the change.
    void BeDeputy() {
        guild.mMaster = "Sohee";
        guild.mMemberRole[0] = character.mGuildMemberRole = 2;
        guild.mMemberRole[1] = 1;
    }
    Ref<UIGuildAuthorityPopup> OpenRanks() {
        Info().OnClick_Authority();
        Free();
        return Opened<UIGuildAuthorityPopup>();
    }
    // The answer about the members comes before the popup is looked up. Requests made on the way
    // are dropped and the wait is ended, so that a test starts with its own payments.
    Ref<UIGuildTaxPayment> OpenPayments() {
        Info().Obj_SiegeTaxButton->Get<UIGuildTax>()->OnClickOpenTaxPaymentPopupButton();
        Receive(MembersTold, 0);
        Heard();
        Free();
        return Opened<UIGuildTaxPayment>();
    }
};

TEST_F(LeadingAGuildTest, AGuildHasTwoDeputies) {
    const Ref<UIGuildAuthorityPopup> ranks = OpenRanks();
    // Gives one digit for each button of a row, 1 if it is active. The third digit is the button
    // for powers, the one a deputy is left with.
    const auto buttons = [&](const char* row) {
        std::string shown;
        for (const Ref<Button>& button : RowOf<UIGuildAuthorityItem>(ranks, row)->SubButtons)
            shown += button->Object().Active() ? "1" : "0";
        return shown;
    };
    EXPECT_EQ(buttons("0"), "0000") << "the master himself";
    EXPECT_EQ(buttons("1"), "1110");
    RowOf<UIGuildAuthorityItem>(ranks, "1")->OnClickSetSubMasterButton();
    // Level 99 lifts Sohee above Mujin, so row 1 changes hands between the question and the OK. A
    // popup that remembered the row instead of the name would promote Sohee.
    guild.mMemberLevel[1] = 99;
    Receive(PowersSet, 0); // the row shows somebody else now
    Free();
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(SetRole), Bytes(wire::Put{"Mujin", 21}, 2)) << "whom the question was about";

    // Fills both places for deputies, with Dalrae as a third candidate to be turned down.
    guild.mMemberRole[1] = guild.mMemberRole[2] = 2;
    guild.mMemberName[3] = "Dalrae";
    guild.mMemberRole[3] = 3;
    guild.mDelegationName = "Sohee";
    // The largest time there is keeps the handover in the future, so Sohee stays the heir for the
    // rest of the test.
    guild.mDelegationTime = std::numeric_limits<int32_t>::max();
    Receive(RoleSet, 0);
    EXPECT_EQ(Told(), "10582");
    // Row 1 is Sohee, the heir, with 1011, and row 2 is Mujin with 1010. The second digit is off
    // for both, the last one on for the heir alone.
    EXPECT_EQ(buttons("1") + buttons("2"), "10111010") << "one is to become master, and then nobody else";
    RowOf<UIGuildAuthorityItem>(ranks, "3")->OnClickSetSubMasterButton();
    EXPECT_EQ(Told(), "10577");

    BeDeputy();
    Receive(PowersSet, 0);
    EXPECT_EQ(buttons("0") + buttons("1"), "00000010") << "a deputy sees powers alone";
    // The handler is called although its button is hidden: the right is checked at the click as
    // well as in the display.
    RowOf<UIGuildAuthorityItem>(ranks, "1")->OnClickSetMasterButton();
    EXPECT_EQ(Told(), "10578");
}

TEST_F(LeadingAGuildTest, AClockRunsUntilTheHeirFollows) {
    UIGuildMemberTab& members = *window->GuildInfo->MemberTab;
    guild.mDelegationName = "Sohee";
    guild.mDelegationTime = std::numeric_limits<int32_t>::max();
    for (const bool waits : {true, false}) {
        members.ActivateUI();
        const Ref<SceneObject> clock = members.DeclereStateLabel->Object().Child("clock");
        EXPECT_EQ(clock->Visible(), waits);
        // Counts for the second pass. The heir's name and time are still in the record, but master
        // and heir are now the same, and that alone must hide the clock.
        guild.mMaster = "Sohee";
    }
}

TEST_F(LeadingAGuildTest, PowersAreGivenOneMemberAfterTheOther) {
    const Ref<UIGuildAuthorityPopup> ranks = OpenRanks();
    RowOf<UIGuildAuthorityItem>(ranks, "1")->OnClickAuthorityButton();
    UIGuildAuthorityPlayerPopup& powers = *Opened<UIGuildAuthorityPlayerPopup>();
    // Ticks the ninth power. It is then given to all others in the order of the record: Sohee
    // first, then Mujin, without the player himself.
    powers.OnClickSetWarItemAuthority();
    powers.OnClickSetAuthorityAll();
    powers.OnClickSetAuthority();
    EXPECT_TRUE(Shows(powers.BlockObj));
    Frames(0.4f);
    EXPECT_EQ(Sent(SetPowers), Bytes(wire::Put{"Sohee", 21}, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0));
    // Sohee's answer makes the list of ranks ask for the members, and that request takes the turn.
    // Mujin therefore has to wait even after 0.6 seconds, until MembersTold has arrived.
    net.mWaitForPacketResult = true;
    Receive(PowersSet, 0); // the list of ranks asks who is here, which goes first
    Frames(0.6f);
    EXPECT_EQ(Asked(SetPowers), "");
    Receive(MembersTold, 0);
    Frames(0.4f);
    EXPECT_EQ(Asked(SetPowers), "Mujin ");
    Notices();
    Receive(PowersSet, 0);
    Frames(0.1f);
    EXPECT_EQ(Told(), "10581");
    EXPECT_FALSE(Shows(powers.BlockObj));

    powers.OnClickSetAuthorityAll();
    Frames(0.4f);
    // Sohee is refused and Mujin is never asked, so the notice names both.
    Receive(PowersSet, 1);
    Frames(0.1f);
    EXPECT_FALSE(Shows(powers.BlockObj)) << "a refusal ends it";
    EXPECT_EQ(Told(), "Not confirmed for Sohee, Mujin.");
}

TEST_F(LeadingAGuildTest, APowerIsTickedForWhoHasIt) {
    constexpr int32_t mujin = 2, powers = 9;
    const Ref<UIGuildAuthorityPopup> ranks = OpenRanks();
    for (int32_t given = 1; given <= powers; ++given) {
        // Powers add up from pass to pass: after the third, the ticks must read 111000000. One
        // that landed in the wrong column would break the row of ones.
        guild.mMemberPower(mujin, given - 1) = 1;
        Receive(PowersSet, 0);
        RowOf<UIGuildAuthorityItem>(ranks, "1")->OnClickAuthorityButton();
        UIGuildAuthorityPlayerPopup& popup = *Opened<UIGuildAuthorityPlayerPopup>();
        std::string ticked;
        for (const Ref<SceneObject>& tick : popup.CheckedIcons)
            ticked += tick->Active() ? '1' : '0';
        EXPECT_EQ(ticked, std::string(size_t(given), '1') + std::string(size_t(powers - given), '0'));
        // The closed popup gets a frame to go, so that the next pass finds the newly opened one.
        popup.OnClickCloseButton();
        Frames(0.05f);
    }
}

TEST_F(LeadingAGuildTest, DeputiesGiveWhatTheyHave) {
    BeDeputy();
    // Column 4 is the power to extend the shop, the one of the two tried here that this deputy
    // holds. The notice power is refused with 10226, while the shop power turns entry 4 of the
    // list to 1.
    guild.mMemberPower(0, 4) = 1;
    const Ref<UIGuildAuthorityPopup> ranks = OpenRanks();
    RowOf<UIGuildAuthorityItem>(ranks, "2")->OnClickAuthorityButton();
    UIGuildAuthorityPlayerPopup& powers = *Opened<UIGuildAuthorityPlayerPopup>();
    powers.OnClickSetNoticeAuthority();
    EXPECT_EQ(Told(), "10226");
    powers.OnClickSetExtendShopAuthority();
    EXPECT_EQ(powers.AuthorityList, (std::vector<int32_t>{0, 0, 0, 0, 1, 0, 0, 0, 0}));
    character.mGuildMemberRole = 3;
    powers.OnClickSetExtendShopAuthority();
    powers.UpdateUI();
    EXPECT_EQ(powers.AuthorityList[4], 1) << "members only look";
    EXPECT_FALSE(Shows(powers.Buttons[0]));
    Notices();
    // Points the open popup at the player himself, with no powers ticked.
    powers.Init("Baekho", {});
    powers.OnClickSetAuthority();
    EXPECT_EQ(Told(), "You cannot change your own powers.");
}

TEST_F(LeadingAGuildTest, CallNamesAreShortAndPlain) {
    // Fills places 3 to 11, which makes twelve members with the three already there. The selection
    // must count them all, not just the rows that exist on the screen.
    for (int32_t i = 3; i < 12; ++i) // more than there are rows
        guild.mMemberName[i] = "Member" + std::to_string(i);
    Info().OnClick_GuildCallName();
    Receive(MembersTold, 0);
    const Ref<UIGuildSubTitlePopup> chosen = Opened<UIGuildSubTitlePopup>();
    chosen->OnClickAllSelectMembers();
    chosen->OnClickSelectMembers();
    EXPECT_EQ(Opened<UIGuildSubTitleInputPopup>()->SelectedList.size(), 12u) << "those out of view, too";
    Opened<UIGuildSubTitleInputPopup>()->Close();
    Frames(0.05f);
    chosen->OnClickAllSelectCancel();
    Notices();
    chosen->OnClickSelectMembers();
    EXPECT_EQ(Told(), "Choose whom to give a call name.");
    RowOf<UIGuildSubTitleItem>(chosen, "0")->OnClickChecked();
    RowOf<UIGuildSubTitleItem>(chosen, "1")->OnClickChecked();
    chosen->OnClickSelectMembers();
    UIGuildSubTitleInputPopup& input = *Opened<UIGuildSubTitleInputPopup>();
    Heard();
    // The limits differ by script. Thirteen Latin letters are one too many, as the twelve of
    // "Gatekeeper12" pass in the next test. Seven Korean syllables take 21 bytes in UTF-8 and nine
    // single letters 27, while the name's field in the request has 21. Spaces and punctuation have
    // a notice of their own.
    const std::pair<const char*, const char*> faults[] = {
        {"Gatekeepers13", "10679"},
        {"문지기문지기문", "10675"},
        {"Gate keeper", "10677"},
        {"Gate!", "10677"},
        {"ㄱㄱㄱㄱㄱㄱㄱㄱㄱ", "10675"}}; // too many bytes for the request
    for (const auto& [name, told] : faults) {
        Notices();
        input.Input->SetValue(name);
        input.OnClickInputButton();
        EXPECT_EQ(Told(), told) << name;
    }
    Frames(0.1f);
    EXPECT_EQ(Asked(SetCallName), "");
}

TEST_F(LeadingAGuildTest, ACallNameIsGivenOnceTheServerHasSaidSo) {
    // Skips the choice of members and hands the popup its three names directly.
    const auto give = [&] {
        const Ref<UIGuildSubTitleInputPopup> popup =
            MakeScreen<UIGuildSubTitleInputPopup>("UIGuildSubTitleInputPopup", screens.Object());
        popup->Init({"Baekho", "Sohee", "Mujin"});
        popup->Input->SetValue("Gatekeeper12");
        popup->OnClickInputButton();
        return popup;
    };
    // Takes the request first and marks the net as waiting afterwards. The other way round, the
    // popup would hold its request back and nothing would be read.
    const auto sent = [&] {
        Frames(0.1f);
        const std::string bytes = Sent(SetCallName);
        net.mWaitForPacketResult = true;
        return bytes;
    };
    net.mWaitForPacketResult = true;
    Ref<UIGuildSubTitleInputPopup> popup = give();
    EXPECT_EQ(sent(), "") << "something else is awaited";
    Free();
    for (const char* member : {"Baekho", "Sohee", "Mujin"}) {
        EXPECT_EQ(sent(), Bytes(wire::Put{member, 21}, wire::Put{"Gatekeeper12", 21}));
        // The name is settled by the first click. Typing "Guard" and clicking again in the middle
        // of the round neither sends anything nor changes what the later members get.
        popup->Input->SetValue("Guard"); // for the next time
        popup->OnClickInputButton();
        EXPECT_EQ(sent(), "");
        EXPECT_THAT(Notices(), testing::IsEmpty());
        Receive(CallNameSet, 0);
    }
    Frames(0.1f);
    EXPECT_EQ(Told(), "10671");
    EXPECT_FALSE(popup);

    popup = give();
    sent();
    // Baekho's request is already on its way, so the notice names those who were not asked yet.
    popup->OnClickCloseButton();
    Frames(0.1f);
    EXPECT_EQ(Told(), "Not confirmed for Sohee, Mujin.");
    popup = give();
    // Closing the popup did not end the wait for Baekho's answer, and the new popup could not send
    // before that.
    Free();
    sent();
    Receive(CallNameSet, 1);
    Frames(0.1f);
    EXPECT_EQ(Told(), "10673");
    EXPECT_FALSE(popup);
}

TEST_F(LeadingAGuildTest, TickedMembersArePaidAlike) {
    guild.mGoldSafe = 5;
    UIGuildTaxPayment& payments = *OpenPayments();
    const auto row = [&](const char* place) {
        return RowOf<UiGuildTaxPaymentInfoItem>(Ref<UIGuildTaxPayment>(&payments), place);
    };
    payments.OnClickConfirmPayment();
    EXPECT_EQ(Told(), "10665");
    row("0")->OnClickAddGolds();
    row("0")->OnClickAddGolds();
    EXPECT_EQ(TextOf(row("0")->TaxPaymentLabel), "2");
    row("0")->OnClickReduceGold();
    EXPECT_EQ(TextOf(row("0")->TaxPaymentLabel), "1");
    // A tick sets the amount back to 0, and ticked members without gold are refused with 10666,
    // unlike the 10665 for no choice at all.
    row("0")->OnClickChecked();
    EXPECT_EQ(TextOf(row("0")->TaxPaymentLabel), "0") << "amounts begin anew with each tick";
    payments.OnClickConfirmPayment();
    EXPECT_EQ(Told(), "10666");
    payments.OnClickSelectAll();
    // With all ticked, adding to one row adds to every row. Two clicks on different rows give 2 to
    // each of three members, which makes 6 and is more than the 5 in store.
    row("1")->OnClickAddGolds();
    row("2")->OnClickAddGolds();
    EXPECT_EQ(TextOf(row("0")->TaxPaymentLabel), "2");
    payments.OnClickConfirmPayment();
    EXPECT_EQ(Told(), "10667");
    Frames(0.3f);
    EXPECT_EQ(Asked(Pay), "");

    // Six is just enough. The joined text "62" is the 6 in store followed by the 2 chosen for the
    // first row.
    guild.mGoldSafe = 6;
    BroadCastMessenger::Broadcast(OwnGuildChanged);
    EXPECT_EQ(TextOf(payments.RewardLabel) + TextOf(row("0")->TaxPaymentLabel), "62") << "what was chosen stays";
    payments.OnClickConfirmPayment();
    Frames(0.3f);
    EXPECT_EQ(Sent(Pay), Bytes(wire::Put{"Baekho", 21}, 2));
    net.mWaitForPacketResult = true;
    // This message tells of something other than a payment, so it must not count as Baekho's
    // answer. Paid alone moves the round on.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_MEMBER_SUCCESS);
    Frames(0.3f);
    EXPECT_EQ(Asked(Pay), "") << "nobody has been paid yet";
    for (const char* next : {"Mujin ", "Sohee "}) {
        Receive(Paid, 0);
        Frames(0.3f);
        EXPECT_EQ(Asked(Pay), next);
    }
    Notices();
    Receive(Paid, 0);
    Frames(0.1f);
    EXPECT_EQ(Told(), "10664");
    EXPECT_FALSE(Opened<UIGuildTaxPayment>());
}

TEST_F(LeadingAGuildTest, WhoClosesThePaymentsReadsWhoIsLeftOut) {
    guild.mGoldSafe = 9;
    const Ref<UIGuildTaxPayment> payments = OpenPayments();
    payments->OnClickSelectAll();
    RowOf<UiGuildTaxPaymentInfoItem>(payments, "1")->OnClickAddGolds();
    payments->OnClickConfirmPayment();
    Frames(0.3f);
    EXPECT_EQ(Asked(Pay), "Baekho ");
    Notices();
    // Baekho's payment has been sent and is left out of the notice, although no answer has come.
    payments->OnClickCloseButton();
    Frames(0.1f);
    EXPECT_EQ(Told(), "Not confirmed for Mujin, Sohee.");
}

TEST_F(LeadingAGuildTest, ARefusedPaymentEndsThem) {
    guild.mGoldSafe = 9;
    UIGuildTaxPayment& payments = *OpenPayments();
    // Nobody is ticked here, so each click raises its own row: Mujin and Sohee get 1 each and
    // Baekho nothing.
    RowOf<UiGuildTaxPaymentInfoItem>(Ref<UIGuildTaxPayment>(&payments), "1")->OnClickAddGolds();
    RowOf<UiGuildTaxPaymentInfoItem>(Ref<UIGuildTaxPayment>(&payments), "2")->OnClickAddGolds();
    payments.OnClickConfirmPayment();
    EXPECT_TRUE(Shows(payments.BlockObj));
    Frames(0.3f);
    Heard();
    // Mujin's refusal also stops Sohee's payment, hence both names in the notice.
    Receive(Paid, 1);
    Frames(0.5f);
    EXPECT_FALSE(Shows(payments.BlockObj));
    EXPECT_EQ(Asked(Pay), "");
    EXPECT_EQ(Told(), "Not confirmed for Mujin, Sohee.");
}

TEST_F(LeadingAGuildTest, ABossCostsRaidTickets) {
    const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UIGuildRaid");
    made->Attach(root);
    UIGuildRaidSummoner& page = *made->Get<UIGuildRaidSummoner>();
    page.Initialize(30);
    Global().mZONE_NUMBER = 41;
    page.ActivateUI();
    // Compares the number of the text, as more follows it in the label.
    EXPECT_EQ(TextOf(page.bossDescriptionLabel).substr(0, 5), "10705");
    EXPECT_TRUE(Shows(page.bossObjs[2]));
    guild.mMoneySafe[1] = 99;
    page.OnClick_Summon();
    EXPECT_EQ(Told(), "10706");
    // One boss costs 100, and 99 was too few. With the price covered, the raid already running is
    // what stops the summons.
    guild.mMoneySafe[1] = 100;
    Global().IsGuildRaidPlaying = true;
    page.OnClick_Summon();
    EXPECT_EQ(Told(), "10191");
    Global().IsGuildRaidPlaying = false;
    Global().mZONE_NUMBER = 1;
    // The page is activated again after each change of zone, so that it takes up the boss of the
    // new one.
    page.ActivateUI();
    page.OnClick_Summon();
    EXPECT_EQ(Told(), "10706") << "there is no boss";
    Global().mZONE_NUMBER = 86;
    page.ActivateUI();
    Heard();
    page.OnClick_Summon();
    EXPECT_EQ(Asked(StartRaid), " ");
    EXPECT_FALSE(page.Object().Active());
}

} // namespace
