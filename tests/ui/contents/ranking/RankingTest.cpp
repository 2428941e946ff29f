/*
 * Opens the ranking window on made-up rankings and checks its pages, tabs, names and the buttons
 * on guild rows. Tests fill the ranking, call Open, which builds the window once and hands it the
 * ranking on every call, and then read rows or press parts of it. Guild buttons send requests and
 * cover the window with a lock, which an answer has to take away again. The ranking and the
 * character are shared by all steps of a test, so loops write every field a case depends on.
 */
#include "core/BroadCastMessenger.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Clock.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/WrappingRows.h"
#include "tests/ui/social/guild/GuildWindow.h"
#include "ui/contents/ranking/UIRankGuildItem.h"
#include "ui/contents/ranking/UIRankPlayerItem.h"
#include "ui/contents/ranking/UIRank_BattleField.h"
#include "ui/contents/ranking/UIRank_Guild.h"
#include "ui/contents/ranking/UIRank_New.h"
#include "ui/contents/ranking/UIRank_Player.h"
#include "ui/social/guild/UIOtherGuild.h"

using namespace engine;

namespace {

constexpr int32_t Vagabonds = 404, BattleRanks = 602; // contents
// The first three are kinds the client sends, the last three the answers it receives to them.
constexpr int32_t Search = 55, Apply = 56, TakeBack = 57, Found = 94, Applied = 95, TakenBack = 96;

/// Before Baekho of the first tribe, who has no guild.
class RankingTest : public GuildWindow {
protected:
    RankingTest() : ranking(Fresh<G_RANK_INFO>()) {
        for (const int32_t content : {Vagabonds, 600, BattleRanks})
            Contents().mCONTENTS_ACTIVE_INFO[content].mActive = true;
    }

    // Fills the list of all tribes together, whatever tribe is given. Places count from 0 here,
    // while the window shows them from 1.
    void Rank(int32_t place, const char* name, int32_t tribe = 1, bool vagabond = false) {
        RANK_AVATAR_INFO_FACTOR& character = ranking.mRANK_TRIBE_0_AVATAR_INFO[place];
        character.mAvatarName = name;
        character.mTribe_1 = tribe;
        character.mTribe_2 = vagabond;
    }
    void RankGuild(int32_t place, const char* name, int32_t members = 5, int32_t tribe = 1) {
        RANK_GUILD_INFO_FACTOR& ranked = ranking.mRANK_TRIBE_0_GUILD_INFO[place];
        ranked.mGuildName = name;
        ranked.mTribe = tribe;
        ranked.mGrade = 1;
        ranked.mPerson = members;
    }
    // Has to be called again after a change to the ranking or the character for the rows to show
    // it. The window starts on its first page each time.
    UIRank_New& Open() {
        if (!page) {
            const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad("UI_Rank");
            made->Attach(root);
            page = made->Get<UIRank_New>();
            page->Initialize(20);
        }
        page->ActivateUI(ranking);
        Frames(0.05f);
        return *page;
    }
    // The place counts within the page and not the ranking: on the second page, child 0 is the one
    // labelled 101.
    template <class Row> static Ref<Row> RowOf(const RankList& list, int32_t place) {
        return list.wrapcontent->Object().Child(place)->Get<Row>();
    }
    // Touches the screen where the part is instead of calling its handler. The shift turns a place
    // measured from the middle into one measured from a corner, so a part at the root's origin is
    // touched at (640, 360). A failed assertion leaves only this function, and the test goes on.
    void Press(const std::string& path) {
        const Ref<SceneObject> part = page->Object().FindPath(path);
        ASSERT_TRUE(part && part->Visible()) << path;
        const Vec2 place = Vec2(root.ToLocal(part->WorldPosition())) + Vec2(640, 360);
        PutTouch(0, place, Touch::Began);
        Frames(0.1f);
        PutTouch(0, place, Touch::Lifted);
        Frames(0.1f);
    }
    // Gives the digits of the active tabs, so "0123" means that only the last one is missing.
    std::string Tabs() const {
        std::string shown;
        for (const char* tab : {"0", "1", "2", "3", "4"})
            if (page->Object().FindPath(std::string("left/tribes/") + tab)->Active())
                shown += tab;
        return shown;
    }

    G_RANK_INFO ranking;
    Ref<UIRank_New> page;
};

TEST_F(RankingTest, AHundredStandOnAPage) {
    // A page holds a hundred: 250 names turned twice show 201 to 250, which is 50 rows. Exactly
    // 300 make three pages and not four, no names still make one, and turning past either end
    // stays there.
    const struct {
        int32_t count, turns;
        const char *label, *first;
        int32_t rows;
    } cases[] = {{0, 1, "1/1", "", 0},        {1, 0, "1/1", "", 1},       {100, 1, "1/1", "", 100},
                 {101, 1, "2/2", "101", 1},   {250, 2, "3/3", "201", 50}, {250, 5, "3/3", "201", 50},
                 {300, 2, "3/3", "201", 100}, {250, -1, "1/3", "", 100}};
    for (const auto& [count, turns, label, first, rows] : cases) {
        SCOPED_TRACE(testing::Message() << count << " " << turns);
        // All 300 places are written in every case: the empty names end the list and wipe out what
        // a longer case left behind.
        for (int32_t place = 0; place < 300; ++place)
            Rank(place, place < count ? "Sohee" : "");
        UIRank_Player& list = *Open().Rank_Player;
        for (int32_t turn = 0; turn < std::abs(turns); ++turn)
            turns > 0 ? list.Onclick_NextPage() : list.Onclick_PrevPage();
        EXPECT_EQ(TextOf(list.Lb_Page), label);
        // Both ends are included, so an empty list needs its highest one below its lowest.
        EXPECT_EQ(list.wrapcontent->highest - list.wrapcontent->lowest + 1, rows);
        EXPECT_EQ(Shows(list.Obj_EmptyList), count == 0);
        const Ref<UIRankPlayerItem> row = RowOf<UIRankPlayerItem>(list, 0);
        EXPECT_EQ(row->Object().Active(), count > 0);
        EXPECT_EQ(*first ? TextOf(row->Lb_Rank) : "", first);
    }
}

TEST_F(RankingTest, VagabondsAreNamelessToOthers) {
    Rank(0, "[b]Sohee");
    Rank(1, "Yaseo");
    Rank(2, "Danbi");
    Rank(3, "Mujin", 2, true);
    // Opens the window anew for each look, so the change of the character further down reaches the
    // rows.
    const auto row = [&](int32_t place) { return RowOf<UIRankPlayerItem>(*Open().Rank_Player, place); };
    // The row shows text 12192 instead of the name; only its first five characters are compared.
    EXPECT_EQ(TextOf(row(3)->Lb_ItemName).substr(0, 5), "12192");
    EXPECT_TRUE(row(0)->Sp_Rank->Object().Active());
    EXPECT_FALSE(row(3)->Sp_Rank->Object().Active());
    character.mTribe[1] = 1;
    EXPECT_EQ(TextOf(row(3)->Lb_ItemName), "Mujin");
}

TEST_F(RankingTest, EachListHasItsTabs) {
    Rank(0, "Sohee");
    ranking.mRANK_TRIBE_2_AVATAR_INFO[0].mAvatarName = "Yaseo";
    Open();
    EXPECT_EQ(Tabs(), "01234");
    Press("left/tribes/2/tribe 2");
    const auto best = [&] { return TextOf(RowOf<UIRankPlayerItem>(*page->Rank_Player, 0)->Lb_ItemName); };
    EXPECT_EQ(best(), "Yaseo");
    // Pressing the chosen list again must not throw the reader back from tribe 2 to all tribes.
    Press("tabs/players"); // is chosen already
    EXPECT_EQ(best(), "Yaseo");
    Press("tabs/battlefield");
    EXPECT_EQ(Tabs(), "0");
    EXPECT_TRUE(page->Rank_BattleField->Object().Active());
    BroadCastMessenger::Broadcast(BCMsgID::UI_RESET_RANKING);
    EXPECT_FALSE(page->Rank_Player->Object().Active());
    Press("tabs/players");
    EXPECT_EQ(best(), "Sohee") << "all tribes together again";
    Contents().mCONTENTS_ACTIVE_INFO[Vagabonds].mActive = false;
    Press("tabs/guilds");
    EXPECT_EQ(Tabs(), "0123");
}

TEST_F(RankingTest, AGuildIsAskedOnlyWhenItMayTakeOne) {
    constexpr int32_t now = 10000000, hour = 3600;
    SetUtc(DateTime::FromUnix(now));
    // Ten members make a guild full, and 96 hours have to pass after leaving one: 95 are refused,
    // 96 are enough. An application to this very guild can be taken back even when it is full. One
    // to another guild shows the unusable button, yet a press sends TakeBack as long as this guild
    // has room.
    const struct {
        const char *own, *asked;
        int32_t members, tribe, leftHoursAgo;
        bool usable;
        const char* told; // when it is pressed all the same
        int32_t sends;
    } cases[] = {{"", "", 5, 1, 0, true, "", Apply},          {"", "", 10, 1, 0, false, "11115", 0},
                 {"", "", 5, 2, 0, false, "11113", 0},        {"", "", 5, 1, 95, false, "11116", 0},
                 {"", "", 5, 1, 96, true, "", Apply},         {"Cranes", "", 5, 1, 0, false, "11114", 0},
                 {"", "Foxes", 10, 1, 0, true, "", TakeBack}, {"", "Owls", 5, 1, 0, false, "", TakeBack},
                 {"", "Owls", 10, 1, 0, false, "11115", 0}};
    for (const auto& [own, asked, members, tribe, leftHoursAgo, usable, told, sends] : cases) {
        SCOPED_TRACE(testing::Message() << own << " " << asked << " " << members << " " << tribe << " "
                                        << leftHoursAgo);
        character.mGuildName = own;
        character.mGuildNameForPermit = asked;
        // Zero stands for having left no guild. 95 hours are 342000 seconds, which gives 9658000.
        character.mGuildLeaveTime = leftHoursAgo ? now - leftHoursAgo * hour : 0;
        RankGuild(0, "Foxes", members, tribe);
        Open().Onclick_GuildRankMenu();
        const Ref<UIRankGuildItem> row = RowOf<UIRankGuildItem>(*page->Rank_Guild, 0);
        EXPECT_EQ(Shows(row->Obj_PermitButton[0]), usable);
        EXPECT_EQ(Shows(row->Obj_PermitButton[1]), !usable);
        row->Onclick_Permit();
        EXPECT_EQ(Told(), told);
        const auto heard = Heard();
        EXPECT_EQ(heard.empty() ? 0 : heard.back().kind.id, sends);
        // Cases that send nothing come after cases that do and expect no lock, so opening the list
        // again also clears it.
        EXPECT_EQ(Shows(page->Obj_Lock), sends != 0);
    }
}

TEST_F(RankingTest, EveryReplyUncoversTheWindow) {
    RankGuild(0, "Foxes");
    // Opened once for all replies, so each lock has to be lifted by the reply itself and not by a
    // fresh start.
    Open().Onclick_GuildRankMenu();
    const Ref<UIRankGuildItem> row = RowOf<UIRankGuildItem>(*page->Rank_Guild, 0);
    const auto tellGuild = [&] {
        auto foxes = Fresh<G_GUILD_INFO>();
        foxes.mGuildName = "Foxes";
        FindGuilds({foxes}, 1);
    };
    const auto apply = &UIRankGuildItem::Onclick_Permit, look = &UIRankGuildItem::Onclick_GuildInfo;
    const struct {
        const char* what;
        void (UIRankGuildItem::*press)();
        std::function<void()> come;
        const char* told = "";
    } replies[] = {{"refused", apply, [&] { Receive(Applied, 1); }, "10616"},
                   {"cannot be taken back", apply, [&] { Receive(TakenBack, 1); }},
                   {"the guild has gone", look, [&] { Receive(Found, 0, 0); }},
                   {"the guild", look, tellGuild},
                   {"the guild once more", look, tellGuild}};
    for (const auto& [what, press, come, told] : replies) {
        SCOPED_TRACE(what);
        Heard();
        ((*row).*press)();
        // Only a look at the guild searches for it, with the name in a field of 21 bytes; an
        // application must not send a search.
        EXPECT_EQ(Sent(Search), press == look ? Bytes(wire::Put{"Foxes", 21}, 2, 1) : "");
        EXPECT_TRUE(Shows(page->Obj_Lock));
        come();
        EXPECT_EQ(Told(), told);
        EXPECT_FALSE(Shows(page->Obj_Lock));
        // Only replies that bring the guild open this second window. It is closed so that the next
        // reply starts without it.
        if (page->OtherDetailGuildInfo) {
            EXPECT_EQ(TextOf(page->OtherDetailGuildInfo->Lb_GuildName), "Foxes");
            page->OtherDetailGuildInfo->OnClickCloseButton();
            Frames(0.05f);
        }
    }
}

} // namespace
