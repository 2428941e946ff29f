/*
 * Checks the guild window from inside the player's own guild: who sees which button, what leaving,
 * growing, giving and a new mark require, and how lists behave while news arrives. Tests change
 * the guild record, the character or the global state, then either call a handler or broadcast a
 * message, and read the result from labels, lists, notices or request bytes. A broadcast matters
 * because edits to the record are silent; the window takes them up when told or when a page is
 * activated. Several tests change the record between a question and its OK, since others act on
 * the guild meanwhile.
 */
#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/ui/TextInput.h"
#include "records/G_CASTLE_INFO.h"
#include "rules/GuildMembers.h"
#include "tests/ui/social/guild/GuildWindow.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/UIChangeGuildIcon.h"
#include "ui/social/guild/UIGuildInfoTab.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/UIOtherGuild.h"
#include "ui/social/guild/joining/UIGuildPermitPlayerItem.h"
#include "ui/social/guild/joining/UIGuildPermitPlayerScrollView.h"
#include "ui/social/guild/joining/UIGuildPermitPopup.h"
#include "ui/social/guild/joining/UIGuildSearchScrollview.h"
#include "ui/social/guild/members/UIGuildAuthorityPopup.h"
#include "ui/social/guild/members/UIGuildMemberItem.h"
#include "ui/social/guild/members/UIGuildMemberScrollview.h"
#include "ui/social/guild/members/UIGuildMemberTab.h"
#include "ui/social/guild/members/UIGuild_Contribution.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

// Leave is 59, Banish 60, Enlarge 61 and Notice 68, counted on from the name before. Inside the
// tests Give has to be written Request::Give, because the fixture inherits a function of that name
// which hides this one.
enum Request : int32_t { Search = 55, Answer = 58, Leave, Banish, Enlarge, Give = 67, Notice, Mark = 137 };

class OwnGuildTest : public GuildWindow {
protected:
    UIGuildInfoTab& Info() { return *window->GuildInfo->GuildInfoTab; }
    UIGuildMemberTab& Members() { return *window->GuildInfo->MemberTab; }
    // Reads the list behind the rows in its order, with a star after those who are connected, as
    // in "Mujin* Sohee ".
    std::string RowsOfMembers() {
        std::string names;
        for (const GuildMemberData& member : Members().Scrollview->listMember)
            names += member.Nickname + (member.IsConnect ? "* " : " ");
        return names;
    }
    // Makes the character a plain member under Sohee but leaves the roles in the guild's own list
    // alone. Tests that depend on the order of rows set those themselves.
    void BeMember() {
        guild.mMaster = "Sohee";
        character.mGuildMemberRole = 3;
    }
};

TEST_F(OwnGuildTest, MembersSeeOnlyWhatTheyMayDo) {
    Open("Cranes");
    UIGuildInfoTab& info = Info();
    // Activates the page anew each time, so that a right changed in the record shows in the
    // buttons, and ends any wait this has caused.
    const auto buttons = [&] {
        info.ActivateUI();
        std::string shown;
        for (const auto& [name, button] : {std::pair("notice ", info.Obj_NoticeComplete),
                                           {"applications ", info.Obj_JoinPermitButton},
                                           {"grow ", info.Obj_Extend}})
            shown += Shows(button) ? name : "";
        Free();
        return shown;
    };
    EXPECT_EQ(buttons(), "notice applications grow ");
    BeMember();
    EXPECT_EQ(buttons(), "");
    // Column 1 at the player's place is the right to answer applications. It brings back that one
    // button and not the others.
    guild.mMemberPower(0, 1) = 1;
    EXPECT_EQ(buttons(), "applications ");
    info.OnClick_GuildExtend_Yes();
    EXPECT_EQ(Told(), "10226") << "the right may go while the question is open";
}

TEST_F(OwnGuildTest, WhoIsAloneMayOweNobodyAnything) {
    Open("Cranes");
    Info().OnClick_GuildLeave();
    EXPECT_EQ(Told(), "10600") << "the master has members";
    guild.mDelegationName = "Sohee";
    guild.mDelegationTime = std::numeric_limits<int32_t>::max();
    Info().OnClick_GuildLeave();
    EXPECT_EQ(Told(), "10625") << "who has named his heir reads when he may go";
    constexpr int32_t handOver = 99;
    // A time long past means that the handover is due. The notice is the same as before, but now
    // the request for it goes out as well.
    guild.mDelegationTime = 1;
    Info().OnClick_GuildLeave();
    EXPECT_EQ(Told(), "10625");
    EXPECT_EQ(Heard().back().kind.id, handOver);
    // Leaves the player alone in the guild, as the members would otherwise be the first obstacle.
    guild.mMemberName[1] = guild.mMemberName[2] = "";
    // All obstacles stand at once, some of them at later places such as 9 or 2, where a look at
    // the first place alone would not find them.
    guild.mRecvAllianceName[1] = guild.mAllianceName[0] = guild.mRecvWarName[2] = guild.mWarName[0] =
        guild.mSendAllianceName[0] = guild.mSendWarName[0] = guild.mPermitNameInfo[9] = "Foxes";
    Global().mG_CASTLE_INFO.mCastle_4_Master_GuildName = Global().mG_CASTLE_INFO.mCastle_3_Attack_GuildName = "Cranes";
    // The order of this table is the order of the checks. Each pass reads the first obstacle that
    // is left and clears it, which uncovers the next: 10592 until the application is gone, then
    // 10593, and so on.
    const std::pair<const char*, std::string*> debts[] = {
        {"10592", &guild.mPermitNameInfo[9]},
        {"10593", &guild.mSendWarName[0]},
        {"10594", &guild.mSendAllianceName[0]},
        {"10595", &guild.mWarName[0]},
        {"10596", &guild.mRecvWarName[2]},
        {"10597", &guild.mAllianceName[0]},
        {"10598", &Global().mG_CASTLE_INFO.mCastle_4_Master_GuildName},
        {"10599", &Global().mG_CASTLE_INFO.mCastle_3_Attack_GuildName},
        {"12101", &guild.mRecvAllianceName[1]}};
    for (const auto& [told, debt] : debts) {
        Info().OnClick_GuildLeave();
        EXPECT_EQ(Told(), told);
        debt->clear();
    }
    Info().OnClick_GuildLeave();
    screens.popup->OnClickOK();
    EXPECT_TRUE(Shows(window->Obj_Block));
    Receive(98, 1);
    EXPECT_FALSE(Shows(window->Obj_Block)) << "a refusal uncovers it too";
}

TEST_F(OwnGuildTest, GrowingHasItsPrice) {
    Open("Cranes");
    // Both prices are tried one below and exactly at the limit: 99 and 100 points, then 999999 and
    // 1000000 silver. The points are checked first.
    guild.mScore[1] = 99;
    Info().OnClick_GuildExtend_Yes();
    EXPECT_EQ(Told(), "10601");
    guild.mScore[1] = 100;
    character.mInventorySilverMoney = 999999;
    Info().OnClick_GuildExtend_Yes();
    EXPECT_EQ(Told(), "10602");
    character.mInventorySilverMoney = 1000000;
    Info().OnClick_GuildExtend_Yes();
    EXPECT_EQ(Sent(Enlarge), Bytes(1));

    guild.mScore[1] = 3499;
    // With 3499 points the step from 5 can be paid and the one from 6 cannot. Steps 7 and -1 have
    // nothing to grow to, and that is told whatever the points are.
    const std::pair<int32_t, const char*> shops[] = {{5, ""}, {6, "10601"}, {7, "10982"}, {-1, "10982"}};
    for (const auto& [step, told] : shops) {
        guild.mShopStep = step;
        Info().OnClick_GuildShopExtend_Yes();
        EXPECT_EQ(Told(), told) << step;
    }
}

TEST_F(OwnGuildTest, NobodyPaysMoreThanWasAsked) {
    Open("Cranes");
    // Points and silver are plentiful, so that a refusal can only come from the changed size.
    guild.mGrade = 1;
    guild.mScore[1] = 100000;
    character.mInventorySilverMoney = 1000000000;
    const std::pair<void (UIGuildInfoTab::*)(), int32_t*> questions[] = {
        {&UIGuildInfoTab::OnClick_GuildExtend, &guild.mGrade},
        {&UIGuildInfoTab::OnClick_GuildShopExtend, &guild.mShopStep}};
    // The counter follows the table: the request carries 1 for the guild and 2 for the shop.
    for (int32_t what = 1; const auto& [ask, size] : questions) {
        (Info().*ask)();
        // The price in the question belonged to the old size. The OK must therefore send nothing,
        // and the player has to ask again to see the new price.
        ++*size; // a deputy was faster
        screens.popup->OnClickOK();
        EXPECT_EQ(Told(), "Your guild has grown meanwhile.");
        EXPECT_FALSE(screens.popup && screens.popup->Object().Active());
        (Info().*ask)();
        screens.popup->OnClickOK();
        EXPECT_EQ(Sent(Enlarge), Bytes(what++));
        // Ends the wait for the first answer, which would hold back the request of the second
        // pass.
        Free();
    }
}

TEST_F(OwnGuildTest, ShowsTheAllyAndNoOtherGuild) {
    guild.mAllianceName[0] = "Foxes";
    // Points below zero are shown as a red 0.
    guild.mScore[1] = -5;
    Open("Cranes");
    EXPECT_EQ(TextOf(Info().Lb_Score), "[ff0000]0[-]");
    Info().ActivateUI();
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"Foxes", 21}, 1, 1));
    EXPECT_EQ(TextOf(Info().AllianceGuildName), "Foxes") << "there may be no answer";
    // The search also brings a guild whose name merely begins with "Foxes". The master shown must
    // come from the exact match.
    std::vector<G_GUILD_INFO> found(2, Fresh<G_GUILD_INFO>());
    found[0].mGuildName = "Foxes";
    found[0].mMaster = "Duri";
    found[1].mGuildName = "Foxes of the north";
    FindGuilds(found, 2);
    EXPECT_EQ(TextOf(Info().AllianceBoss), "Duri");
}

TEST_F(OwnGuildTest, WhatWasTypedSurvivesTheGuildsNews) {
    guild.mNotice = "Tonight";
    Open("Cranes");
    TextInput& input = *Info().Input_Notice;
    // Nobody has typed yet, so the input follows the guild's notice. After SetValue it holds text
    // of the player's own, which news must not overwrite; opening the page again gives it up.
    guild.mNotice = "At nine";
    BroadCastMessenger::Broadcast(OwnGuildChanged);
    EXPECT_EQ(input.Value(), "At nine");
    input.SetValue("Tomorrow");
    guild.mNotice = "At ten";
    BroadCastMessenger::Broadcast(OwnGuildChanged);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_CHANGE_NOTICE_INFO);
    EXPECT_EQ(input.Value(), "Tomorrow");
    Info().ActivateUI();
    EXPECT_EQ(input.Value(), "At ten");
    // The plain notice has lost its letters, so the Unicode one is shown where there is one.
    guild.mNotice = "?? ?", guild.mNoticeUnicode = "오늘 밤"; // as it is sent
    Info().ActivateUI();
    EXPECT_EQ(input.Value(), "오늘 밤");
}

TEST_F(OwnGuildTest, ANoticeIsSentWhenItIsNew) {
    guild.mNotice = "Tonight";
    Open("Cranes");
    TextInput& input = *Info().Input_Notice;
    EXPECT_EQ(input.Value(), "Tonight");
    Info().Onclick_InputNotice();
    EXPECT_EQ(Told(), "10605");
    EXPECT_EQ(Sent(Notice), "");
    // An empty notice is turned down like an unchanged one, with the same text.
    input.SetValue("");
    Info().Onclick_InputNotice();
    EXPECT_EQ(Told(), "10605");
    input.Focus();
    input.SetValue("Tomorrow");
    Receive(126, 1, 2, 3, 4, 5, 0, 6); // somebody gives something meanwhile
    EXPECT_EQ(input.Value(), "Tomorrow");
    Free();
    Info().Onclick_InputNotice();
    EXPECT_EQ(Sent(Notice), Bytes(wire::Put{"Tomorrow", 241}));
}

TEST_F(OwnGuildTest, ApplicationsAreAnsweredWhileTheyStand) {
    // Nari stands twice in the record but gets one row, with the level from place 4. Row 0 is Nari
    // and row 1 Garam.
    guild.mPermitNameInfo[0] = guild.mPermitNameInfo[4] = "Nari";
    guild.mPermitNameInfo[2] = "Garam";
    guild.mPermitLevelInfo[4] = 70;
    Open("Cranes");
    Info().OnClick_PermitList();
    UIGuildPermitPlayerScrollView& list = *Info().PermitPopup->ScrollView;
    ASSERT_EQ(list.listPermitPlayer.size(), 2u);
    EXPECT_EQ(list.listPermitPlayer[0].Level, 70) << "the later one under the same name";
    const auto row = [&](int32_t index) { return list.ListView.GetItem(index)->Get<UIGuildPermitPlayerItem>(); };
    row(1)->OnClick_OK();
    EXPECT_EQ(Sent(Answer), Bytes(wire::Put{"Garam", 21}, 1));
    row(0)->OnClick_Refuse();
    EXPECT_EQ(Told(), "10628");
    // Garam withdraws while his row is still shown. Accepting him is refused, and the list shrinks
    // to Nari.
    guild.mPermitNameInfo[2].clear();
    row(1)->OnClick_OK();
    EXPECT_EQ(Told(), "10627");
    EXPECT_EQ(list.listPermitPlayer.size(), 1u) << "the list is read again";
    // Ten members fill this guild, so the remaining applicant can no longer be let in.
    for (int32_t i = 0; i < 10; ++i)
        guild.mMemberName[i] = "Somebody";
    row(0)->OnClick_OK();
    EXPECT_EQ(Told(), "10626");
}

/// The server puts newcomers into the first place that is free.
TEST_F(OwnGuildTest, NoApplicantMovesUnderTheFinger) {
    guild.mPermitNameInfo[0] = "Garam";
    guild.mPermitNameInfo[1] = "Friend";
    Open("Cranes");
    Info().OnClick_PermitList();
    UIGuildPermitPlayerScrollView& list = *Info().PermitPopup->ScrollView;
    // Sends the news first and then reads the names from the rows themselves, in the order a
    // finger would meet them.
    const auto namesAfter = [&](const auto& news) {
        BroadCastMessenger::Broadcast(news);
        std::string names;
        for (int32_t row = 0; row < std::ssize(list.listPermitPlayer); ++row)
            names += list.ListView.GetItem(row)->Get<UIGuildPermitPlayerItem>()->nickname + " ";
        return names;
    };
    guild.mPermitNameInfo[0].clear();
    EXPECT_EQ(namesAfter(OwnGuildChanged), "Garam Friend ") << "he has taken his application back";
    // The newcomer takes Garam's old place 0 in the record but is shown last. In the order of the
    // record he would slide under a finger that meant Garam.
    guild.mPermitNameInfo[0] = "Thief";
    EXPECT_EQ(namesAfter(OwnGuildChanged), "Garam Friend Thief ");
    // The point is worked out once, before the taps, so both hit the same spot whatever the list
    // does in between.
    const Vec2 accept = PlaceOf(*list.ListView.GetItem(0)->FindPath("accept"));
    for (int32_t tap = 0; tap < 2; ++tap)
        HoldAt(accept, 0.05f);
    EXPECT_EQ(Sent(Answer), "") << "the second tap meant Garam, too";
    // Now Garam's row is gone, and Friend still stands before Thief although the record has them
    // the other way round.
    EXPECT_EQ(namesAfter(OwnGuildChanged), "Friend Thief ");
}

TEST_F(OwnGuildTest, MembersStandByRankAndLevel) {
    // Stored last but a deputy, so Dalrae comes right after the master. Mujin and Sohee share a
    // rank and are sorted by level.
    guild.mMemberName[7] = "Dalrae";
    guild.mMemberRole[7] = 2;
    Open("Cranes").GuildInfo->OnClick_MemberTab();
    EXPECT_EQ(RowsOfMembers(), "Baekho Dalrae Mujin Sohee ");
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_CONNECT_MEMBER, "Cranes", "Mujin");
    // A name that is not in the guild changes nothing.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_CONNECT_MEMBER, "Cranes", "Nobody");
    EXPECT_EQ(RowsOfMembers(), "Baekho Dalrae Mujin* Sohee ");
    const Ref<UIGuildMemberItem> row = Members().Scrollview->ListView.GetItem(3)->Get<UIGuildMemberItem>();
    EXPECT_TRUE(Shows(row->Obj_Expel));
    row->OnClick_Expel();
    Free();
    // Sohee rises above Mujin, and row 3 changes hands before the OK. The request must keep the
    // name from the question.
    guild.mMemberLevel[1] = 99;
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_EXPEL_SUCCESS); // the row shows Mujin now
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(Banish), Bytes(wire::Put{"Sohee", 21})) << "whom the question was about";
}

TEST_F(OwnGuildTest, ADeputyExpelsOthersButNeitherHimselfNorTheMaster) {
    BeMember();
    guild.mMemberRole[0] = 2;
    guild.mMemberRole[1] = 1;
    // Gives the deputy the right to expel, so that a hidden button is due to the rank or to the
    // player himself and not to a lack of power.
    guild.mMemberPower(0, UtilitySetting::ExpelMembers) = 1;
    Open("Cranes").GuildInfo->OnClick_MemberTab();
    ASSERT_EQ(RowsOfMembers(), "Sohee Baekho Mujin ");
    std::string expelled;
    for (int32_t row = 0; row < 3; ++row) {
        const Ref<UIGuildMemberItem> member = Members().Scrollview->ListView.GetItem(row)->Get<UIGuildMemberItem>();
        // Joins the names of the rows that offer the button, so a single extra one would show in
        // the comparison.
        expelled += Shows(member->Obj_Expel) ? member->nickName : "";
    }
    EXPECT_EQ(expelled, "Mujin");
}

/// Others give, join and leave all the time.
TEST_F(OwnGuildTest, NewsShowAtOnceAndCloseNothing) {
    Open("Cranes");
    const auto arrive = [] { BroadCastMessenger::Broadcast(OwnGuildChanged); };
    const std::string members = TextOf(Info().Lb_MemberAmount);
    Info().OnClick_Contribution();
    Info().OnClick_PermitList();
    guild.mMemberName[7] = "Dalrae";
    guild.mGoldSafe = 1234;
    arrive();
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_MONEY_SAFE_INFO);
    EXPECT_NE(TextOf(Info().Lb_MemberAmount), members);
    EXPECT_EQ(TextOf(Info().RewardLabel), "1,234");
    EXPECT_TRUE(Shows(Info().Obj_Contribution->Object()));
    EXPECT_TRUE(Shows(Info().PermitPopup->Object()));

    window->GuildInfo->OnClick_MemberTab();
    // Who is connected is told by messages and not by the record. The star has to survive the
    // refill that Haneul's arrival causes.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_CONNECT_MEMBER, "Cranes", "Mujin");
    guild.mMemberName[8] = "Haneul";
    arrive();
    EXPECT_THAT(RowsOfMembers(), testing::AllOf(testing::HasSubstr("Mujin* "), testing::HasSubstr("Haneul ")));
}

TEST_F(OwnGuildTest, GivesHaveTheirLimits) {
    Open("Cranes");
    UIGuild_Contribution& gifts = *Info().Obj_Contribution;
    character.mContributionPoint = 500;
    // Five tickets are the most this player can bid, which the bids below run into.
    PlayScreenTest::Give(0, 1525, 5);
    // Types an amount, runs the handler and returns the notice. An empty string means that the
    // gift was accepted.
    const auto give = [&](int32_t kind, const char* amount, void (UIGuild_Contribution::*operation)()) {
        gifts.ContributionLabel[kind]->SetText(amount);
        (gifts.*operation)();
        return Told();
    };
    const auto points = &UIGuild_Contribution::OnClick_ContributionRequest;
    EXPECT_EQ(give(0, "0", points), "10555");
    EXPECT_EQ(give(0, "501", points), "10556");
    // Cut to 32 bits this would be 100, less than the 500 points at hand, and would pass. The
    // number has to be compared before it is narrowed.
    EXPECT_EQ(give(0, "4294967396", points), "10556") << "100 more than fits into 32 bits";
    EXPECT_EQ(Sent(Request::Give), "");
    EXPECT_EQ(give(0, "500", points), "");
    EXPECT_EQ(Sent(Request::Give), Bytes(2, 500, 0));
    EXPECT_EQ(give(1, "1", &UIGuild_Contribution::OnClick_ContributionRaidTicketPointRequest), "10559");

    const auto bids = &UIGuild_Contribution::OnClickSiegeTicketRequest;
    EXPECT_EQ(give(2, "1", bids), "10560");
    // Bids are taken only in this state of the castle war; before it the answer was 10560.
    Global().mG_CASTLE_INFO.mCastleWarState = 1;
    BeMember();
    // A member may bid 10 in all. Of the 5 tickets he cannot give 6; 3 would make 11 and are
    // refused; 2 make exactly 10 and go through. Once he stands at 10, even 1 more has its own
    // notice.
    guild.mMemberBidMoney[0] = 8;
    EXPECT_EQ(give(2, "6", bids), "10561");
    EXPECT_EQ(give(2, "3", bids), "10563");
    EXPECT_EQ(give(2, "2", bids), "");
    EXPECT_EQ(Sent(Request::Give), Bytes(6, 2, 0));
    guild.mMemberBidMoney[0] = 10;
    EXPECT_EQ(give(2, "1", bids), "10562");
    // For the master the limit of 10 does not hold, although his bids already stand there.
    guild.mMaster = "Baekho";
    EXPECT_EQ(give(2, "5", bids), "") << "the master gives as much as he has";
}

TEST_F(OwnGuildTest, ANewMarkCostsPoints) {
    guild.mMarkSort = 16;
    guild.mMarkColor = 10020030;
    Open("Cranes");
    Info().OnClick_ChangeIcon();
    UIChangeGuildIcon& choice = *Info().uiChangeGuildIcon;
    ASSERT_TRUE(choice.Object().Active());
    // One point short is refused, the exact cost is enough. The OK then sends the mark and colour
    // the guild has already, as nothing else was picked.
    guild.mScore[1] = choice.cost - 1;
    choice.OnClick_Change_Icon_Button();
    EXPECT_EQ(Told(), "10632");
    ++guild.mScore[1];
    choice.OnClick_Change_Icon_Button();
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(Mark), Bytes(16, 10020030)) << "what was not touched stays";
    BeMember();
    choice.OnClick_Change_Icon_Button();
    EXPECT_EQ(Told(), "10576");
}

TEST_F(OwnGuildTest, TabsOpenForWhomTheyMeanSomething) {
    Contents().mCONTENTS_ACTIVE_INFO[330].mScales = {0, 1, 4};
    UIGuildTotalInfo& pages = *Open("Cranes").GuildInfo;
    std::string buttons;
    // The mark sits inside its tab's button, so the parent tells whether the tab can be seen. Of
    // the seven, the first, second and fifth are there.
    for (const Ref<SceneObject>& mark : pages.Arr_SelectObj)
        buttons += mark->Parent()->Active() ? "1" : "0";
    EXPECT_EQ(buttons, "1100100");
    pages.OnClick_WarTab();
    EXPECT_EQ(Told(), "10684");
    pages.OnClick_RaidTab();
    EXPECT_EQ(Told(), "10682");
    // Without an ally a member is turned away and stays on the first page. As soon as one is in
    // the record, the same click opens the page and hides the other.
    BeMember();
    pages.OnClick_AllianceTab();
    EXPECT_EQ(Told(), "10683");
    EXPECT_EQ(pages.tabType, UIGuildTotalInfo::GUILD_TABTYPE::INFO);
    guild.mAllianceName[0] = "Foxes";
    pages.OnClick_AllianceTab();
    EXPECT_EQ(pages.tabType, UIGuildTotalInfo::GUILD_TABTYPE::ALLIANCE);
    EXPECT_FALSE(Info().Object().Active());
}

TEST_F(OwnGuildTest, WhoIsBanishedLosesThePopupsOfTheGuild) {
    Open("Cranes");
    Info().OnClick_Authority();
    ASSERT_TRUE(screens.Object().GetBelow<UIGuildAuthorityPopup>());
    // The name is cleared before the message, so that the window finds the player without a guild
    // and offers to join or create one.
    character.mGuildName = "";
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_EXPEL);
    EXPECT_TRUE(window->JoinCreate);
    EXPECT_FALSE(screens.Object().GetBelow<UIGuildAuthorityPopup>());
}

TEST_F(OwnGuildTest, AnotherGuildHasAPopupOfItsOwn) {
    UIGuildTotalInfo& pages = *Open("Cranes").GuildInfo;
    auto other = Fresh<G_GUILD_INFO>();
    other.mGuildName = "Foxes";
    other.mMaster = other.mMemberName[0] = "Nari";
    // For this tribe the label shows a text number instead of the master's name.
    other.mTribe = 4; // of vagabonds, who have no names for others
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_OTHER_GUILD_INFO, other);
    ASSERT_TRUE(pages.OtherDetailInfo);
    EXPECT_EQ(TextOf(pages.OtherDetailInfo->Lb_GuildName), "Foxes");
    EXPECT_EQ(TextOf(pages.OtherDetailInfo->Lb_GuildBoss), "12192_!S");
    BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD);
    EXPECT_FALSE(pages.OtherDetailInfo);
}

TEST_F(OwnGuildTest, OpponentsAreLargeOrFightAlready) {
    Open("Cranes");
    UIGuildSearchScrollview& list = Create("list").Add<UIGuildSearchScrollview>();
    // Set before the list is filled, as the kind of list decides which guilds are kept.
    list.ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_GUILD_DECLARE_LIST;
    std::vector<G_GUILD_INFO> guilds;
    // Foxes are dropped for having 9 members, and Hawks stay with 10. Owls have 9 as well but are
    // kept for their entry in mRecvWarName. Cranes are the player's own guild and are left out
    // despite their 50.
    for (const auto& [name, members] : {std::pair("Foxes", 9), {"Owls", 9}, {"Hawks", 10}, {"Cranes", 50}}) {
        guilds.push_back(Fresh<G_GUILD_INFO>());
        guilds.back().mGuildName = name;
        std::fill_n(guilds.back().mMemberName.begin(), members, "Somebody");
    }
    guilds[1].mRecvWarName[2] = "Foxes";
    list.Reset(guilds);
    ASSERT_EQ(list.listSearchGuildInfo.size(), 2u);
    EXPECT_EQ(list.listSearchGuildInfo[0].mGuildName, "Owls");
    EXPECT_EQ(list.listSearchGuildInfo[1].mGuildName, "Hawks");
}

} // namespace
