/*
 * Checks the alliance page and its two popups, for a guild without an ally and for one that has
 * one. Without an ally the page lists the tribe's ranking and lets the master ask, withdraw and
 * answer; with an ally it shows members and wars found by search. The own guild's record decides
 * which of the two is shown, so tests change the record first and then broadcast OwnGuildChanged
 * or feed in a reply. Requests go out one after another, which makes the order of Rank, Find and
 * Receive matter.
 */
#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "records/G_CASTLE_INFO.h"
#include "records/G_RANK_INFO.h"
#include "tests/ui/social/guild/GuildWindow.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/alliances/UIAllianceSearchItem.h"
#include "ui/social/guild/alliances/UIGuildAllianceAcceptItem.h"
#include "ui/social/guild/alliances/UIGuildAllianceAcceptPopup.h"
#include "ui/social/guild/alliances/UIGuildAllianceEnemyItem.h"
#include "ui/social/guild/alliances/UIGuildAllianceEnemyPopup.h"
#include "ui/social/guild/alliances/UIGuildAllianceTab.h"

#include <ctime>

using namespace engine;

namespace {

// The names after Ask count on from 73, so StopAsking is 74, Answer 75 and Break 76. Putting one
// in between would shift the rest.
enum Request : int32_t { DemandRanks = 31, Search = 55, Ask = 73, StopAsking, Answer, Break };
enum Told : int32_t { RanksAre = 57, Found = 94, HasAsked = 113, HasAnswered = 115 };
// Indexes guilAllianceSubInfoObj, the parts of the page of which one is shown; index 2 is the part
// for waiting.
enum SubInfo : int32_t { WithAlly, WithoutAlly };

class GuildAllianceTest : public GuildWindow {
protected:
    // Roles repeat as 3, 2, 1 down the rows and levels equal the row number, so that sorting by
    // role and level gives an order different from that of the record.
    static G_GUILD_INFO Guild(const std::string& name, int32_t members = 3) {
        auto some = Fresh<G_GUILD_INFO>();
        some.mGuildName = name;
        for (int32_t row = 0; row < members; ++row) {
            some.mMemberName[row] = "Member " + std::to_string(row);
            some.mMemberRole[row] = 3 - row % 3;
            some.mMemberLevel[row] = row;
        }
        return some;
    }
    UIGuildAllianceTab& OpenAllies() {
        UIGuildTotalInfo& pages = *Open("Cranes").GuildInfo;
        pages.OnClick_AllianceTab();
        return *pages.AllianceTab;
    }
    /// Ranked are the own guild first, then so many others: "1", "2" ...
    void Rank(int32_t others) {
        auto ranking = Fresh<G_RANK_INFO>();
        // The own guild takes place 0, and the page has to leave it out of its list.
        ranking.mRANK_TRIBE_1_GUILD_INFO[0].mGuildName = "Cranes";
        for (int32_t place = 1; place <= others; ++place)
            ranking.mRANK_TRIBE_1_GUILD_INFO[place].mGuildName = std::to_string(place);
        character.mTribe[0] = 1;
        Receive(RanksAre, 0, ranking);
    }
    // The announced count equals the number of guilds given, so the search ends at once and does
    // not wait for more.
    void Find(const std::vector<G_GUILD_INFO>& found) { FindGuilds(found, int32_t(found.size())); }
    static std::string Names(const UIGuildAllianceTab& tab) {
        std::string names;
        for (const Ref<UIAllianceSearchItem>& row : tab.SearchItems)
            if (row->Object().Active())
                names += TextOf(row->ItemNameLabel) + " ";
        return names;
    }
    static std::string Name(const char* guild) { return Bytes(wire::Put{guild, 21}); }
    // The record keeps the time in seconds, and an hour is 3600 of them.
    static int32_t HoursAgo(int32_t hours) { return int32_t(std::time(nullptr)) - hours * 3600; }
    template <class Popup> static Ref<Popup> OpenPopup() {
        return UIController::Instance()->Object().GetBelow<Popup>();
    }
};

TEST_F(GuildAllianceTest, WithoutAnAllyTheTribesRankingIsThere) {
    // This guild has asked the own one already. It is answered in the popup, so it is missing from
    // the list of those to ask and lights the dot instead.
    guild.mRecvAllianceName[1] = "2";
    VDStringTable::Set(10554, "no. {0}");
    UIGuildAllianceTab& tab = OpenAllies();
    EXPECT_EQ(Heard().back().kind.id, DemandRanks);
    EXPECT_FALSE(Shows(tab.guilAllianceSubInfoObj[WithoutAlly])) << "nobody is known whom one could ask";
    Rank(13);
    EXPECT_TRUE(Shows(tab.guilAllianceSubInfoObj[WithoutAlly]));
    EXPECT_TRUE(Shows(tab.AcceptDot));
    // Thirteen others without "2" leave twelve guilds. With five to a page that makes pages of 5,
    // 5 and 2.
    EXPECT_EQ(Names(tab), "1 3 4 5 6 ");
    EXPECT_EQ(TextOf(tab.SearchCountLabel), "1/3");
    EXPECT_NE(tab.Sp_PrevPage->Tint(), tab.Sp_NextPage->Tint()) << "one of them leads nowhere";
    // Two presses reach the last page and the third must stay there.
    for (int32_t press = 0; press < 3; ++press)
        tab.OnClickMoveNextPage();
    EXPECT_EQ(Names(tab), "12 13 ");
    // Numbers count the listed guilds, not the places in the ranking: without the own guild and
    // "2", guild "12" is the eleventh.
    EXPECT_EQ(TextOf(tab.SearchItems[0]->ItemRankLabell), "no. 11");
    EXPECT_EQ(TextOf(tab.SearchCountLabel), "3/3");
    Rank(5);
    EXPECT_EQ(Names(tab), "1 3 4 5 ") << "a shorter list has no third page";

    tab.SearchInputLabel->SetValue("4");
    tab.OnClickSearchGuild();
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"4", 21}, 1, 1));
    Find({Guild("4"), Guild("40"), Guild("5")});
    EXPECT_EQ(Names(tab), "4 5 ") << "40 has no rank";
    // A new ranking must not replace the result of a search, or a press could hit another guild
    // than the one just read.
    Rank(5); // after each request
    EXPECT_EQ(Names(tab), "4 5 ") << "nobody comes under the finger";
    tab.OnClickSearchGuild();
    Find({});
    EXPECT_EQ(Names(tab), "");
    EXPECT_EQ(TextOf(tab.SearchCountLabel), "1/0");
    // An empty search brings the whole ranking back.
    tab.SearchInputLabel->SetValue("");
    tab.OnClickSearchGuild();
    EXPECT_EQ(Names(tab), "1 3 4 5 ");
}

TEST_F(GuildAllianceTest, APageIsThereWithoutAnAnswer) {
    constexpr int32_t waiting = 2;
    UIGuildAllianceTab& tab = OpenAllies();
    Frames(20);
    // Twenty seconds are not enough to give up, since the ranking may still come.
    EXPECT_TRUE(Shows(tab.guilAllianceSubInfoObj[waiting])) << "the ranking is awaited yet";
    Receive(RanksAre, 1, Fresh<G_RANK_INFO>());
    Frames(1.1f);
    EXPECT_FALSE(Shows(tab.guilAllianceSubInfoObj[waiting]));
    EXPECT_EQ(TextOf(tab.whyNobody).substr(0, 5), "10807");
    Heard();
    tab.OnClickSearchGuild();
    // After a failure the search button asks for the ranking again, so the page does not stay
    // empty for good.
    EXPECT_EQ(Heard().back().kind.id, DemandRanks);
    Rank(1);
    EXPECT_EQ(Names(tab), "1 ");

    tab.RequestAllianceInfo();
    // The ally appears in the record while the ranking is still awaited. The search for the ally
    // then finds nothing, and the page must still open on the ally's side.
    guild.mAllianceName[0] = "Owls"; // they agree before the new ranking is there
    BroadCastMessenger::Broadcast(OwnGuildChanged);
    Rank(1);
    Notices();
    Find({});
    EXPECT_EQ(Told(), "10640");
    Frames(2);
    EXPECT_TRUE(Shows(tab.guilAllianceSubInfoObj[WithAlly]));
    // The name is known from the own guild's record, but the number of members would have come
    // with the search, so a question mark stands in its place.
    EXPECT_EQ(TextOf(tab.AllianceName) + TextOf(tab.AllianceMembeCountLabel), "Owls?");
    tab.OnClickGuildEnemyPopup();
    EXPECT_EQ(Told(), "10640") << "their wars are as little known";
}

// Goes through the reasons against asking one by one, clearing each before the next, so that the
// text told belongs to the reason just set.
TEST_F(GuildAllianceTest, TheMasterAsksWhoMayBeAsked) {
    UIGuildAllianceTab& tab = OpenAllies();
    Rank(1);
    UIAllianceSearchItem& row = *tab.SearchItems[0];
    const auto ask = [&] {
        row.OnClickSearchItemAllianceAsk();
        return Told();
    };
    // Two requests are the limit. Clearing one of them makes room again.
    guild.mSendAllianceName[0] = guild.mSendAllianceName[1] = "Owls";
    EXPECT_EQ(ask(), "10551");
    guild.mSendAllianceName[0].clear();
    guild.mWarName[2] = "1";
    EXPECT_EQ(ask(), "10552");
    guild.mWarName[2].clear();
    Global().mG_CASTLE_INFO.mCastleWarState = 7;
    // The castle war blocks the request because the guild to be asked holds a castle while the war
    // is on.
    Global().mG_CASTLE_INFO.mCastle_4_Master_GuildName = "1";
    EXPECT_EQ(ask(), "12179");
    Global().mG_CASTLE_INFO.mCastleWarState = 0;
    Contents().mCONTENTS_ACTIVE_INFO[314].mActive = true;
    // After breaking an alliance a guild must wait 96 hours. At 95 the request is refused and at
    // 96 it goes out.
    guild.mBrokenAllianceTime[0] = HoursAgo(95);
    EXPECT_EQ(ask(), "12303");
    // The broken alliance still stands at 95 hours here, yet the missing right of a member is told
    // first.
    guild.mMaster = "Sohee";
    EXPECT_EQ(ask(), "10683");
    guild.mMaster = "Baekho";
    Heard();
    guild.mBrokenAllianceTime[0] = HoursAgo(96);
    EXPECT_EQ(ask(), "");
    EXPECT_EQ(Sent(Ask), Name("1"));

    // The record has the request before the reply arrives, as the page reads from it which guilds
    // have been asked.
    guild.mSendAllianceName[0] = "1";
    Receive(HasAsked, 0);
    EXPECT_EQ(Told(), "10572");
    EXPECT_EQ(Heard().back().kind.id, DemandRanks);
    Rank(1);
    // The button for asking has given way to the one for withdrawing.
    EXPECT_TRUE(Shows(row.ButtonObjs[1]));
    row.OnClickSearchItemAllianceCancel();
    EXPECT_EQ(Sent(StopAsking), Name("1"));
}

TEST_F(GuildAllianceTest, WhoAsksIsLookedUpAndAnswered) {
    guild.mRecvAllianceName[0] = "Foxes";
    guild.mRecvAllianceName[1] = "Owls";
    UIGuildAllianceTab& tab = OpenAllies();
    Rank(2);
    // Those who ask are searched for one after the other, but their rows are there at once, named
    // by the own guild's record.
    tab.OnClickOpenAllianceAcceptPopup();
    const Ref<UIGuildAllianceAcceptPopup> popup = OpenPopup<UIGuildAllianceAcceptPopup>();
    ASSERT_TRUE(popup);
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"Foxes", 21}, 1, 1));
    EXPECT_EQ(TextOf(popup->acceptItems[0]->GuildNamelabel), "Foxes") << "as the own guild's record says";
    popup->acceptItems[0]->OnClickCancel();
    // The number after the name is the answer: 2 refuses and 1 accepts.
    EXPECT_EQ(Sent(Answer), Bytes(wire::Put{"Foxes", 21}, 2));
    // A search that fails must not stop the line, so the Owls are looked up next.
    Receive(Found, 1, 0); // they have ended
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"Owls", 21}, 1, 1));
    guild.mRecvAllianceName[0].clear();
    Find({Guild("Owls")});
    // The emptied row is hidden and the Owls stay in row 1, because closing the gap would put them
    // under a finger aimed at the Foxes.
    EXPECT_FALSE(popup->acceptItems[0]->Object().Active());
    EXPECT_EQ(TextOf(popup->acceptItems[1]->GuildNamelabel), "Owls") << "nobody moves under the finger";
    // After the reply the guilds are looked up anew, and with that result the rows may close up.
    Receive(HasAnswered, 1);
    Find({Guild("Owls")});
    EXPECT_EQ(TextOf(popup->acceptItems[0]->GuildNamelabel), "Owls") << "rows close up";
    EXPECT_FALSE(popup->acceptItems[0]->RankLabel->Object().Active()) << "the Owls have no rank";
    // The Hares take the first place in the record, ahead of the Owls, and still have to be added
    // below them.
    guild.mRecvAllianceName[0] = "Hares";
    BroadCastMessenger::Broadcast(OwnGuildChanged);
    EXPECT_EQ(TextOf(popup->acceptItems[0]->GuildNamelabel), "Owls") << "who comes later moves no row";
    EXPECT_EQ(TextOf(popup->acceptItems[1]->GuildNamelabel), "Hares");
    Notices();
    Find({Guild("Hares")});
    Find({Guild("Owls")});
    // The Hares withdraw, which empties place 0 of the record. The press on row 0 must still
    // answer the Owls, so a row goes by its guild's name and not by its number.
    guild.mRecvAllianceName[0].clear();
    popup->acceptItems[0]->OnClickCancel();
    EXPECT_EQ(Sent(Answer), Bytes(wire::Put{"Owls", 21}, 2));
    guild.mRecvAllianceName[1].clear();
    Receive(HasAnswered, 1);
    EXPECT_EQ(Told(), "10566");
    EXPECT_TRUE(Shows(popup->StatusObjs[0]));

    guild.mRecvAllianceName[0] = "Owls";
    BroadCastMessenger::Broadcast(OwnGuildChanged);
    Find({Guild("Owls")});
    popup->acceptItems[0]->OnClickAccept();
    EXPECT_EQ(Sent(Answer), Bytes(wire::Put{"Owls", 21}, 1));
    // The alliance stands in the record before the reply is read. The reply then closes the popup
    // and sends the page to look up the ally.
    guild.mAllianceName[0] = "Owls";
    Receive(HasAnswered, 0);
    EXPECT_FALSE(OpenPopup<UIGuildAllianceAcceptPopup>());
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"Owls", 21}, 1, 1)) << "the page shows the ally now";
}

TEST_F(GuildAllianceTest, AnAllyShowsItsMembersAndItsWars) {
    guild.mAllianceName[0] = "Owls";
    UIGuildAllianceTab& tab = OpenAllies();
    G_GUILD_INFO owls = Guild("Owls", 8);
    // The war stands in row 1 of the ally's record with row 0 empty. The popup has to show it in
    // its first row, with the score from column 1.
    owls.mWarName[1] = "Bears";
    owls.mWarPoint(1, 0) = 7;
    owls.mWarPoint(1, 1) = 12;
    Heard();
    Find({owls});
    EXPECT_TRUE(Shows(tab.guilAllianceSubInfoObj[WithAlly]));
    EXPECT_FALSE(Shows(tab.guilAllianceSubInfoObj[WithoutAlly]));
    std::string members;
    // Skips the seven characters of "Member " and keeps the number.
    for (const GuildMemberData& member : tab.AllianceMemberInfos)
        members += member.Nickname.substr(7) + " ";
    // Role 1 comes first, and within a role the higher level: rows 5 and 2, then 7, 4 and 1 with
    // role 2, then 6, 3 and 0 with role 3.
    EXPECT_EQ(members, "5 2 7 4 1 6 3 0 ");
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"Bears", 21}, 2, 1));
    // The answer about an enemy must not be taken for the ally, so the page stays as it is.
    Find({Guild("Bears")});
    EXPECT_TRUE(Shows(tab.guilAllianceSubInfoObj[WithAlly]));
    tab.OnClickGuildEnemyPopup();
    const Ref<UIGuildAllianceEnemyPopup> wars = OpenPopup<UIGuildAllianceEnemyPopup>();
    ASSERT_TRUE(wars);
    EXPECT_EQ(TextOf(wars->enemyItem[0]->GuildNameLabel) + TextOf(wars->enemyItem[0]->DeathLabel), "Bears12");
    EXPECT_FALSE(wars->enemyItem[1]->Object().Active());
    wars->OnClickCloseButton();

    Global().mG_CASTLE_INFO.mCastleWarState = 7;
    Global().mG_CASTLE_INFO.mCastle_1_Attack_GuildName = "Owls";
    // An ally that takes part in a castle war cannot be left while the war is on.
    tab.OnClickAllianceBreak();
    EXPECT_EQ(Told(), "12179");
    Global().mG_CASTLE_INFO.mCastleWarState = 0;
    tab.OnClickAllianceBreak();
    // The alliance ends while the question is open. Confirming must cope with an empty name and
    // just close the popup.
    guild.mAllianceName[0].clear(); // they were faster
    screens.popup->OnClickOK();
    EXPECT_FALSE(screens.popup);
    guild.mAllianceName[0] = "Owls";
    tab.OnClickAllianceBreak();
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(Break), Name("Owls"));
    guild.mMaster = "Sohee";
    tab.OnClickAllianceBreak();
    EXPECT_EQ(Told(), "10570");
}

} // namespace
