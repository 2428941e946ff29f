/*
 * Covers guild wars from both sides of the window: the tab with the running wars and the list of
 * guilds on which war can be declared. The tests write names, times and rights straight into the
 * own guild's record, press a button of a row and compare the notice or the bytes sent. Answers of
 * the server are played by FindGuilds, Tell and Receive. Several actions go through a popup, and
 * the record may change between its opening and its OK, so the rules have to hold at the second
 * moment too.
 */
#include "core/VDStringTable.h"
#include "engine/device/Settings.h"
#include "engine/ui/TextInput.h"
#include "tests/ui/social/guild/GuildWindow.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/wars/UIGuildSubDeclare.h"
#include "ui/social/guild/wars/UIGuildSubWarState.h"
#include "ui/social/guild/wars/UIGuildWarSearchItem.h"
#include "ui/social/guild/wars/UIGuildWarStateItem.h"
#include "ui/social/guild/wars/UIGuildWarTab.h"

#include <ctime>

using namespace engine;

namespace {

// TakeBack, Accept and Surrender count on from Declare as 64, 65 and 66, so their order is part of
// the protocol.
enum Request : int32_t { Search = 55, Declare = 63, TakeBack, Accept, Surrender };
enum Told : int32_t { GuildIs = 92, GuildsFound = 94, WarPointIs = 120 };
using State = UIGuildWarSearchItem::GUILD_WAR_SEARCH_STATE;

/// The Cranes are large enough for a war.
class GuildWarsTest : public GuildWindow {
protected:
    GuildWarsTest() {
        Fill(guild, 10);
        // Column 6 is the right to declare war and take part in its diplomacy; column 7, used
        // further down, is the right to surrender.
        guild.mMemberPower(0, 6) = 1;
    }
    // Fills empty places and keeps names that are there, so the own guild keeps its three members
    // and gets seven more.
    static void Fill(G_GUILD_INFO& some, int32_t members) {
        for (int32_t row = 0; row < members; ++row)
            if (some.mMemberName[row].empty())
                some.mMemberName[row] = "Somebody";
    }
    static G_GUILD_INFO Guild(const std::string& name, int32_t members = 10) {
        auto some = Fresh<G_GUILD_INFO>();
        some.mGuildName = name;
        some.mMaster = name + "' master";
        Fill(some, members);
        return some;
    }
    UIGuildWarTab& OpenWars() {
        UIGuildTotalInfo& pages = *Open("Cranes").GuildInfo;
        pages.OnClick_WarTab();
        return *pages.WarTab;
    }
    /// The list for declarations, with what the server has found.
    UIGuildSubDeclare& OpenList(const std::vector<G_GUILD_INFO>& found, int32_t count) {
        UIGuildWarTab& wars = OpenWars();
        wars.Onclick_SubWarDeclare();
        FindGuilds(found, count);
        // A page waits about five seconds for missing records. Tests that hand over fewer than the
        // count promises need this time to pass before the rows show.
        Frames(5.1f); // for those of the page that do not come
        return *wars.WarDeclareTab;
    }
    void Tell(int32_t kind, const G_GUILD_INFO& about) {
        Receive(GuildIs, 10, 20, kind, 0, about, 0, 0, wire::Put("", 21), 0, 0);
    }
    // Uses the machine's real time, so these tests rely on the clock not being set by hand.
    static int32_t HoursAgo(int32_t hours) { return int32_t(std::time(nullptr)) - hours * 3600; }
    static std::string Asks(const char* name, int32_t sort, int32_t rank) {
        return Bytes(wire::Put{name, 21}, sort, rank);
    }
    std::string Ask(UIGuildWarSearchItem& row, void (UIGuildWarSearchItem::*operation)()) {
        (row.*operation)();
        return Told();
    }
};

TEST_F(GuildWarsTest, EnemiesAreAskedAboutOneAfterAnother) {
    guild.mWarName[0] = "Foxes";
    guild.mWarName[2] = "Owls";
    guild.mWarPoint(2, 0) = 34;
    // Texts otherwise show as their numbers; the template lets the label show both values.
    VDStringTable::Set(10697, "{0}:{1}");
    UIGuildWarTab& wars = OpenWars();
    const auto row = [&](int32_t place) { return wars.WarStateTab->Arr_WarStateItem[place]; };
    EXPECT_TRUE(Shows(window->Obj_Block));
    EXPECT_FALSE(Shows(row(1)->Obj_NotEmptyInfo));
    // The enemies are looked up by name, one request at a time. The next one goes out after the
    // answer to the last, and the empty slot 1 is passed over.
    EXPECT_EQ(Sent(Search), Asks("Foxes", 2, 1));
    // A success with no guilds in it must not stop the round; the cover stays until the Owls have
    // been answered as well.
    Receive(GuildsFound, 0, 0); // that guild has ended
    EXPECT_EQ(Sent(Search), Asks("Owls", 2, 1));
    EXPECT_TRUE(Shows(window->Obj_Block));
    FindGuilds({Guild("Owls")}, 1);
    EXPECT_EQ(Sent(Search), "");
    EXPECT_FALSE(Shows(window->Obj_Block));
    EXPECT_EQ(TextOf(row(2)->Lb_GuildBoss), "Owls' master");

    EXPECT_EQ(TextOf(row(2)->Lb_KillDeath), "34:0");
    // Slot 2, column 1, new value 21. The 34 in column 0 remains, which makes 34:21.
    Receive(WarPointIs, 2, 1, 21);
    EXPECT_EQ(TextOf(row(2)->Lb_KillDeath), "34:21");
    guild.mWarName[2].clear();
    Tell(23, CopyOf(guild));
    EXPECT_FALSE(Shows(row(2)->Obj_NotEmptyInfo)) << "they have surrendered";
}

TEST_F(GuildWarsTest, AWarThatBeginsDuringASearchIsAskedAboutAfterIt) {
    guild.mWarName[0] = "Foxes";
    OpenWars();
    guild.mWarName[1] = "Owls";
    // The new record arrives while the search for the Foxes is still open. That answer is taken
    // first, then the round starts over with the Foxes and reaches the Owls.
    Tell(20, CopyOf(guild));
    Heard();
    FindGuilds({Guild("Foxes")}, 1);
    EXPECT_EQ(Sent(Search), Asks("Foxes", 2, 1));
    FindGuilds({Guild("Foxes")}, 1);
    EXPECT_EQ(Sent(Search), Asks("Owls", 2, 1));
    FindGuilds({Guild("Owls")}, 1);
    EXPECT_FALSE(Shows(window->Obj_Block));
}

TEST_F(GuildWarsTest, AWarLastsADayBeforeAnybodySurrenders) {
    guild.mWarName[1] = "Foxes";
    guild.mWarTime[1] = HoursAgo(23);
    UIGuildWarStateItem& war = *OpenWars().WarStateTab->Arr_WarStateItem[1];
    Free();
    // The click opens the popup and OK carries the surrender out, so the notice read here belongs
    // to the OK.
    const auto surrender = [&] {
        war.Onclick_Surrender();
        screens.popup->OnClickOK();
        return Told();
    };
    EXPECT_EQ(surrender(), "10699");
    guild.mWarTime[1] = HoursAgo(25);
    EXPECT_EQ(surrender(), "");
    EXPECT_EQ(Sent(Surrender), Bytes(wire::Put{"Foxes", 21}));
    // The popup is opened for the war with the Foxes, and the Owls take over slot 1 before OK. The
    // surrender must not reach the new enemy, so nothing is sent. The time of 25 hours still
    // stands and is not what refuses it.
    war.Onclick_Surrender();
    guild.mWarName[1] = "Owls"; // another war begins in its place
    war.Set_WarStateItem("Owls", 1);
    screens.popup->OnClickOK();
    EXPECT_EQ(Told(), "10698");
    EXPECT_EQ(Sent(Surrender), "");

    guild.mMaster = "Sohee";
    war.Onclick_Surrender();
    EXPECT_EQ(Told(), "10226");
    // Without being the master, this right is enough to surrender.
    guild.mMemberPower(0, 7) = 1;
    EXPECT_EQ(surrender(), "");
    EXPECT_EQ(Sent(Surrender), Bytes(wire::Put{"Owls", 21}));
}

TEST_F(GuildWarsTest, ARowOffersWhatTheGuildCanDo) {
    guild.mRecvWarName[0] = "Hawks";
    guild.mSendWarName[0] = "Owls";
    guild.mAllianceName[0] = "Bears";
    UIGuildSubDeclare& list =
        OpenList({Guild("Cranes"), Guild("Hawks", 9), Guild("Owls"), Guild("Foxes"), Guild("Bears")}, 11);
    // Writes a state for each row, with a dash unless exactly one button shows. For the five
    // guilds that is 5 for the own one, 3 for one that has declared war on it, 2 for one it has
    // declared war on, 1 for one that can be challenged and 0 for the ally.
    const auto states = [&] {
        list.Set_SearchItem();
        std::string states;
        for (const Ref<UIGuildWarSearchItem>& row : list.Arr_SearchItem) {
            int32_t shown = 0;
            for (const Ref<SceneObject>& button : row->Obj_Button)
                shown += Shows(button);
            states += std::to_string(int32_t(row->searchState)) + (shown == 1 ? " " : "- ");
        }
        return states;
    };
    EXPECT_EQ(states(), "5- 3 2 1 0 ");
    guild.mWarName[1] = "Ravens";
    // Hawks, Owls and Ravens make three, so the Foxes can no longer be challenged.
    EXPECT_EQ(states(), "5- 3 2 0 0 ") << "three are enough";
    guild.mSendWarName[0].clear();
    guild.mMemberPower(0, 6) = 0;
    // With the Owls' declaration gone there would be room again, but without the right both Owls
    // and Foxes stay at 0.
    EXPECT_EQ(states(), "5- 3 0 0 0 ") << "even for the master";
    guild.mWarName[1] = "Foxes";
    EXPECT_EQ(states(), "5- 3 0 4 0 ");
}

TEST_F(GuildWarsTest, ThePagesAreThoseOfAllGuilds) {
    guild.mMaster = "Sohee";
    guild.mMemberPower(0, 6) = 0;
    OpenWars().Onclick_SubWarDeclare();
    EXPECT_EQ(Told(), "10226");
    guild.mMemberPower(0, 6) = 1;
    UIGuildSubDeclare& list = OpenList({Guild("Foxes")}, 11);
    EXPECT_EQ(TextOf(list.Lb_Page), "1/3");
    EXPECT_FALSE(Shows(window->Obj_Block));
    Heard();
    list.Onclick_PrevPage();
    EXPECT_EQ(Sent(Search), "");
    list.Onclick_NextPage();
    EXPECT_EQ(Sent(Search), Asks("", 2, 6));
    EXPECT_TRUE(Shows(window->Obj_Block));
    // Now there are six guilds in all. The second page starts at rank 6 and expects a single
    // record, so it is complete at once and needs no waiting.
    FindGuilds({Guild("Owls")}, 6);
    EXPECT_FALSE(Shows(window->Obj_Block));
    EXPECT_EQ(TextOf(list.Lb_Page), "2/2");
    EXPECT_EQ(list.Arr_SearchItem[0]->guildName, "Owls");
    EXPECT_FALSE(list.Arr_SearchItem[1]->Object().Active());
    guild.mSendWarName[0] = "Owls"; // somebody else has declared it meanwhile
    EXPECT_EQ(Ask(*list.Arr_SearchItem[0], &UIGuildWarSearchItem::Declare_Yes), "10688");
    Heard();
    // This answer about one guild carries a count of one. It refreshes the row's 27 members but
    // must not be taken for the size of the whole list, so the page stays 2/2.
    FindGuilds({Guild("Owls", 27)}, 1);
    EXPECT_EQ(TextOf(list.Lb_Page), "2/2");
    EXPECT_EQ(TextOf(list.Arr_SearchItem[0]->Lb_MemberAmount).substr(0, 3), "27/");

    list.Input_SearchName->SetValue("Bear");
    list.Onclick_Search();
    EXPECT_EQ(Sent(Search), Asks("Bear", 2, 1)) << "what is found stands on the first page";
    // A failed search lifts the cover and leaves page and number as they were.
    Receive(GuildsFound, 1, 0);
    EXPECT_FALSE(Shows(window->Obj_Block));
    EXPECT_EQ(TextOf(list.Lb_Page), "2/2");
}

TEST_F(GuildWarsTest, RulesAreCheckedAgainWhenAButtonIsPressed) {
    UIGuildWarSearchItem& row = *OpenList({Guild("Foxes")}, 1).Arr_SearchItem[0];
    Heard();
    const auto declare = &UIGuildWarSearchItem::Declare_Yes, accept = &UIGuildWarSearchItem::Onclick_AcceptWar,
               takeBack = &UIGuildWarSearchItem::Onclick_CancelDeclare;
    const auto fill = [](Array<std::string>& names, const std::string& name) { std::ranges::fill(names, name); };
    // Foxes is the guild of the row, and Owls stands for another guild that takes up the places.
    // Filling the whole array with Owls therefore means either that there is no room left or that
    // the Foxes are not in it. The fourth case fills the row's own record of the Foxes instead of
    // the guild's.
    const struct {
        void (UIGuildWarSearchItem::*press)();
        const char* told;
        // A reference, since each case has to change the live record. It is emptied after the
        // press, or the next case could run into the rule of this one.
        Array<std::string>& names; // all of which are this one
        const char* name;
    } refusals[] = {
        {declare, "10688", guild.mSendWarName, "Foxes"},  {declare, "10689", guild.mRecvWarName, "Foxes"},
        {declare, "10690", guild.mWarName, "Foxes"},      {declare, "10691", row.guildInfo.mRecvWarName, "Owls"},
        {declare, "10692", guild.mSendWarName, "Owls"},   {declare, "10692", guild.mWarName, "Owls"},
        {declare, "10693", guild.mAllianceName, "Foxes"}, {takeBack, "10686", guild.mWarName, "Foxes"},
        {takeBack, "10687", guild.mSendWarName, "Owls"},  {accept, "10694", guild.mRecvWarName, "Owls"}};
    for (const auto& [press, told, names, name] : refusals) {
        SCOPED_TRACE(told);
        fill(names, name);
        EXPECT_EQ(Ask(row, press), told);
        fill(names, "");
    }
    Heard();
    row.Onclick_Declare();
    guild.mRecvWarName[0] = "Foxes"; // they were faster
    screens.popup->OnClickOK();
    EXPECT_EQ(Told(), "10689");
    // The popup closes even if its OK was refused.
    EXPECT_FALSE(screens.popup && screens.popup->Object().Active());
    guild.mRecvWarName[0].clear();
    row.Onclick_Declare();
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(Declare), Bytes(wire::Put{"Foxes", 21}));

    guild.mSendWarName[2] = "Foxes";
    guild.mSendWarTime[2] = HoursAgo(23);
    EXPECT_EQ(Ask(row, takeBack), "10685");
    // Exactly 24 hours are enough, while 23 are refused. Name and time share slot 2.
    guild.mSendWarTime[2] = HoursAgo(24);
    EXPECT_EQ(Ask(row, takeBack), "");
    EXPECT_EQ(Sent(TakeBack), Bytes(wire::Put{"Foxes", 21}));

    guild.mRecvWarName[0] = "Foxes";
    // The Foxes have declared war, but the places for wars are all taken, so the acceptance is
    // refused for lack of room.
    fill(guild.mWarName, "Owls");
    EXPECT_EQ(Ask(row, accept), "10696");
    fill(guild.mWarName, "");
    const std::string remembered = UtilitySetting::EncodingPlayerPrefs_Hangeul("Foxes");
    // An entry under a key made from the guild's name has to be gone once the war with it is
    // accepted.
    Settings().Set(remembered, 1);
    EXPECT_EQ(Ask(row, accept), "");
    EXPECT_EQ(Sent(Accept), Bytes(wire::Put{"Foxes", 21}));
    EXPECT_FALSE(Settings().Has(remembered));
}

} // namespace
