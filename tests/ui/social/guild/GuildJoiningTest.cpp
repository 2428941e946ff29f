/*
 * Plays the guild window for a character who founds a guild, looks for one or applies to one. The
 * tests call the click handlers of the pages directly, read the bytes of the resulting request
 * with Sent, and play the server's answer with Receive, FindGuilds or Tell. What follows is read
 * from rows, labels and notices. Sent and Told both clear the wait for an answer, so the order of
 * these calls decides whether the next click starts from a free state.
 */
#include "core/BroadCastMessenger.h"
#include "engine/base/Clock.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "tests/ui/social/guild/GuildWindow.h"
#include "ui/social/guild/UIGuildTotalInfo.h"
#include "ui/social/guild/joining/UIGuildCreate.h"
#include "ui/social/guild/joining/UIGuildCreateIconScrollview.h"
#include "ui/social/guild/joining/UIGuildIconItem.h"
#include "ui/social/guild/joining/UIGuildJoin.h"
#include "ui/social/guild/joining/UIGuildJoinCreate.h"
#include "ui/social/guild/joining/UIGuildSearchItem.h"

using namespace engine;

namespace {

// Create and Search are requests that go out and are read with Sent; the other four are messages
// that come in through Receive.
constexpr int32_t Create = 54, Search = 55, GuildInfo = 92, Created = 93, Found = 94, Applied = 95;

class GuildJoiningTest : public GuildWindow {
protected:
    /// The server's record, about the own character where the kind says so.
    void Tell(int32_t kind, const G_GUILD_INFO& about) {
        Receive(GuildInfo, 10, 20, kind, 0, about, 0, 0, wire::Put{character.mGuildNameForPermit, 21}, 0, 0);
    }
    // Tribe 1 is also the tribe of the fixture's guild, so a record with another tribe stands for
    // strangers.
    static G_GUILD_INFO Guild(const char* name, int32_t tribe = 1) {
        auto guild = Fresh<G_GUILD_INFO>();
        guild.mGuildName = name;
        guild.mTribe = tribe;
        guild.mGrade = 1;
        return guild;
    }
    static std::string Rows(const UIGuildJoin& page) {
        std::string rows;
        for (const Ref<UIGuildSearchItem>& row : page.Arr_JoinItem)
            if (row->Object().Active())
                rows += row->guildName + " ";
        return rows;
    }
};

TEST_F(GuildJoiningTest, AFoundedGuildOpensAtOnce) {
    UIGuildCreate& page = *Open("").JoinCreate->GuildCreate;
    window->JoinCreate->OnClick_GuildCreate();
    page.Scrollview->OnCurrSelectItem(7);
    page.Sp_SelectColor->SetTint({1, 0, 0});
    page.Input_Name->SetValue(" Foxes ");
    page.OnClick_CreateButton();
    // The name goes out without its outer blanks. The colour is one decimal number with three
    // digits per channel: red 1 gives 255, hence 255000000, and 0.5 is 127.5, rounded up to 128 in
    // each channel.
    EXPECT_EQ(Sent(Create), Bytes(wire::Put{"Foxes", 21}, 7, 255000000));
    page.Sp_SelectColor->SetTint({0.5f, 0.5f, 0.5f});
    page.OnClick_CreateButton();
    EXPECT_EQ(Sent(Create), Bytes(wire::Put{"Foxes", 21}, 7, 128128128));

    auto founded = Fresh<G_GUILD_INFO>();
    founded.mGuildName = "Foxes";
    founded.mMemberName[0] = "Baekho";
    Insert(*own, 2);
    // The record with the new guild comes before the answer to the request. One short frame later
    // the page for joining is gone, so the reference to its part is not used from here on.
    Tell(1, founded);
    Receive(Created, 0);
    Frames(0.05f);
    EXPECT_FALSE(window->JoinCreate);
    ASSERT_TRUE(window->GuildInfo);
    EXPECT_EQ(window->GuildInfo->tabType, UIGuildTotalInfo::GUILD_TABTYPE::INFO);
}

TEST_F(GuildJoiningTest, NamesOfGuildsHaveRules) {
    UIGuildCreate& page = *Open("").JoinCreate->GuildCreate;
    // A Latin letter counts one and a Hangul syllable two, with twelve as the limit: six syllables
    // make 12 and pass, seven make 14 and are refused. Two blanks count as no name, while a blank
    // or a comma inside a name has a refusal of its own.
    const struct {
        const char *name, *told;
    } cases[] = {{"  ", "10585"},      {"TwelveLetter", ""},        {"ThirteenLette", "10586"},
                 {"여섯글자이름", ""}, {"일곱글자이름임", "10586"}, {"Two Words", "10587"},
                 {"A,B", "10587"}};
    for (const auto& [name, told] : cases) {
        page.Input_Name->SetValue(name);
        page.OnClick_CreateButton();
        EXPECT_EQ(Told(), told) << name;
    }
    // True means too long. Eight of these runes take three bytes each in UTF-8, so 24 bytes would
    // have to go into a field of 21.
    EXPECT_TRUE(page.IsLength("ᚠᚠᚠᚠᚠᚠᚠᚠ")) << "few letters, but more bytes than their field has";
    character.mInventorySilverMoney = 99999;
    // The field still holds "A,B" from the last case, which would be refused as well, so this
    // shows that the money is checked before the name.
    page.OnClick_CreateButton();
    EXPECT_EQ(Told(), "10584") << "the first thing that speaks against it";
}

TEST_F(GuildJoiningTest, NotEverybodyMayFoundOne) {
    UIGuildJoinCreate& page = *Open("").JoinCreate;
    SetUtc(DateTime::FromUnix(1000000));
    // Each case sets all three values anew, so just one thing speaks against founding at a time.
    // Level 50 is too low and 51 is enough; 23 hours after leaving a guild is too early and 25 is
    // not. Zero stands for never having left one.
    const struct {
        int32_t level;
        const char* applied;
        int32_t leftHoursAgo;
        const char* told;
    } cases[] = {{50, "", 0, "10618"}, {51, "Foxes", 0, "10619"}, {51, "", 23, "10620"}, {51, "", 25, ""}};
    for (const auto& [level, applied, leftHoursAgo, told] : cases) {
        character.mLevel = level;
        character.mGuildNameForPermit = applied;
        character.mGuildLeaveTime = leftHoursAgo ? 1000000 - leftHoursAgo * 3600 : 0;
        page.OnClick_GuildCreate();
        EXPECT_EQ(Told(), told) << level << applied << leftHoursAgo;
    }
    EXPECT_TRUE(page.GuildCreate->Object().Active());
}

TEST_F(GuildJoiningTest, APageTurnsOnceItsGuildsAreThere) {
    UIGuildJoin& page = *Open("").JoinCreate->GuildJoin;
    window->JoinCreate->OnClick_GuildJoin();
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"", 21}, 1, 1));
    EXPECT_TRUE(Shows(window->Obj_Block));
    // A page has five places and 11 guilds make three pages. Four records are not enough to show
    // it; the fifth comes through Tell and completes it. The guild of tribe 2 counts towards the
    // five but gets no row.
    FindGuilds({Guild("Foxes"), Guild("Strangers", 2), Guild("Owls"), Guild("Hawks")}, 11);
    EXPECT_EQ(Rows(page), "");
    Tell(2, Guild("Bears"));
    EXPECT_FALSE(Shows(window->Obj_Block));
    EXPECT_EQ(Rows(page), "Foxes Owls Hawks Bears ");
    EXPECT_EQ(TextOf(page.Lb_Page), "1/3");

    page.Onclick_NextPage();
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"", 21}, 1, 6));
    // The number changes with the rows and not with the click, so until the answer is there it
    // stays on the old page.
    EXPECT_EQ(TextOf(page.Lb_Page), "1/3");
    FindGuilds({Guild("Ravens")}, 11);
    // With 11 guilds the second page expects five records and gets one. After about five seconds
    // it stops waiting and shows what has come.
    Frames(5.1f);
    EXPECT_EQ(Rows(page), "Ravens ") << "the others have ended meanwhile";
    EXPECT_EQ(TextOf(page.Lb_Page), "2/3");
    page.Input_SearchName->SetValue("Ow"); // whoever writes has not searched yet
    page.Onclick_PrevPage();
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"", 21}, 1, 1));
    // The way back to page one fails, so the page remains the second and the renewed search after
    // the application starts at rank 6.
    Receive(Found, 1, 0);
    Receive(Applied, 1);
    EXPECT_EQ(Told(), "10616");
    EXPECT_EQ(Sent(Search), Bytes(wire::Put{"", 21}, 1, 6)) << "the same guilds again, at their own ranks";
}

TEST_F(GuildJoiningTest, NothingStaysCovered) {
    Open("").JoinCreate->OnClick_GuildJoin();
    Receive(Found, 1, 0);
    EXPECT_FALSE(Shows(window->Obj_Block)) << "after a failure";
    window->JoinCreate->OnClick_GuildJoin();
    EXPECT_TRUE(Shows(window->Obj_Block));
    window->DeActivateUI();
    // The answer arrives while the window is closed and cannot lift the cover, so the cover must
    // be gone when the window opens again.
    Receive(Found, 0, 5); // nobody listens
    window->ActivateUI();
    EXPECT_FALSE(Shows(window->Obj_Block)) << "after it was closed meanwhile";
}

TEST_F(GuildJoiningTest, OneAppliesToOneGuildAtATime) {
    Open("");
    const UIGuildSearchItem& row = *window->JoinCreate->GuildJoin->Arr_JoinItem[0];
    enum { Closed = 0, May = 1, Applied = 3 };
    const struct {
        const char *applied, *name;
        bool full;
        int32_t state;
    } cases[] = {{"", "Foxes", false, May},
                 {"", "Foxes", true, Closed},
                 {"Foxes", "Foxes", false, Applied},
                 {"Foxes", "Foxes", true, Applied}, // otherwise he could never apply elsewhere
                 {"Foxes", "Owls", false, Closed}};
    for (const auto& [applied, name, full, state] : cases) {
        character.mGuildNameForPermit = applied;
        EXPECT_EQ(row.Get_JoinStateIndex(name, 0, full), state) << applied << name << full;
    }
    // The application to the Foxes is still set from the last case and would give Applied by
    // itself; being in a guild outranks it.
    character.mGuildName = "Cranes";
    EXPECT_EQ(row.Get_JoinStateIndex("Foxes", 0, false), Closed);
}

TEST_F(GuildJoiningTest, WhoHasJustLeftAGuildReadsWhyHeCannotApply) {
    UIGuildJoinCreate& page = *Open("").JoinCreate;
    SetUtc(DateTime::FromUnix(1000000));
    // Applying takes a longer wait than founding: 95 hours after leaving is still too early, 97 is
    // enough. The last number is the expected state of the row, 0 for closed and 1 for open.
    for (const auto& [hours, told, mayApply] : {std::tuple(95, "11116", 0), std::tuple(97, "10613", 1)}) {
        character.mGuildLeaveTime = 1000000 - hours * 3600;
        page.OnClick_GuildJoin();
        EXPECT_EQ(TextOf(page.GuildJoin->Lb_PermitName).substr(0, 5), told);
        EXPECT_EQ(page.GuildJoin->Arr_JoinItem[0]->Get_JoinStateIndex("Foxes", 0, false), mayApply);
    }
}

TEST_F(GuildJoiningTest, OnlyTheChosenMarkIsFramed) {
    Open("").JoinCreate->OnClick_GuildCreate();
    UIGuildCreateIconScrollview& marks = *window->JoinCreate->GuildCreate->Scrollview;
    // Collects the framed marks of the whole list, so a frame left behind on the former mark would
    // show up as a second number.
    const auto framed = [&] {
        std::string framed;
        for (const ListViewItem& item : marks.ListView.GetList())
            if (const Ref<UIGuildIconItem> row = item.m_RowObject->Get<UIGuildIconItem>(); Shows(row->Obj_Select))
                framed += std::to_string(row->IconIndex()) + " ";
        return framed;
    };
    EXPECT_EQ(framed(), "1 ");
    marks.OnCurrSelectItem(7);
    EXPECT_EQ(framed(), "7 ");
    marks.Reset(4);
    EXPECT_EQ(framed(), "4 ");
}

} // namespace
