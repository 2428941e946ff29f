/*
 * Drives the party tab of the play screen's left menu from both ends: taps and popup handlers on
 * one side, the server's messages on the other. Hear delivers a whole party with a kind of news
 * and HearOf the state of one member; both go through Receive, so the screen changes as it would
 * in play. Places, Reads and Title turn the tab back into text to compare. Heard, Asked and
 * Notices hand over what has gathered since they were last called, which is why several tests call
 * them once just to drop what came before.
 */
#include "actors/player/PlayerAction.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "records/CopyOf.h"
#include "records/G_MEMBER_INFO.h"
#include "records/G_PARTY_INFO.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/hud/UITargetFilter.h"
#include "ui/hud/UI_LEFT_MENU.h"
#include "ui/menu/hub/UIMainMenu.h"
#include "ui/social/party/UIParty.h"
#include "ui/social/party/UIPartyDefault.h"
#include "ui/social/party/UIPartyMatching.h"

using namespace engine;

namespace {

// Numbers of the client's requests, compared with what Asked and Heard report.
constexpr int32_t Create = 39, Options = 40, Search = 42, Banish = 47;
// The number itself is sent as the kind of news, so the order must stay: Founded is 1, Found is 4,
// Enters is 6 and IsBanished is 10.
enum News : int32_t { Founded = 1, Changed, Speaks, Found, Grows, Enters, Shrinks, Leaves, Banishes, IsBanished };

/// Baekho, whom the server calls 10 and 20, before the party's tab. Sohee, 11 and 21, stands beside him.
class PartyScreenTest : public PlayScreenTest {
protected:
    PartyScreenTest() {
        Enter();
        VDStringTable::RESetup();
        net.UI_InGame = hud;
        character.mAvatarName = "Baekho";
        character.mPartyName.clear();
        own->AvatarInfo.mAvatarName = "Baekho";
        Insert(*other, 2);
        other->AvatarInfo.mAvatarName = "Sohee";
        // Tab 1 is the party's. It is chosen and the menu opened here, so that each test can tap
        // below it at once.
        hud->LeftTopMenu->Initialize();
        hud->LeftTopMenu->SetActiveTab(1);
        hud->LeftTopMenu->OnOpenMenu();
    }

    // The first name is the party's name too, which makes that member its leader. The list needs
    // at least one name and no more than mMemberName holds, as the copy checks neither.
    static G_PARTY_INFO Party(std::vector<std::string> members, int32_t most = 4) {
        G_PARTY_INFO party;
        party.Initialize();
        party.mPartyName = members[0];
        party.mMemberNum = most;
        // Two different values, so that a request which carries both rules also shows their order:
        // five places saved by the leader go out as "5 2 1 ".
        party.mItemRule = 2;
        party.mSearchRule = 1;
        std::ranges::copy(members, party.mMemberName.begin());
        return party;
    }
    // The second number is the index plus ten, so the default 10 goes with 20 and means Baekho,
    // while 11 goes with 21 and means Sohee.
    void Hear(News news, const G_PARTY_INFO& party, int32_t index = 10) { Receive(70, index, index + 10, news, party); }
    // Both names fill a fixed width of 21. The last two numbers are the greatest life and what is
    // left of it: 100 and 50 show as 50%.
    void HearOf(const std::string& party, const std::string& member, int32_t level, int32_t most, int32_t left) {
        Receive(71, wire::Put(party, 21), wire::Put(member, 21), 1, 0, level, 1, 0.f, 0.f, 0.f, most, left);
    }
    /// The places that show: "Sohee 50%, -, " with a dash for a free one.
    std::string Places() const {
        std::string places;
        // Children that are hidden or have no "held" are passed over, so the number of entries is
        // the number of places for others: a party of four gives three. A place is taken when
        // "held" is active, and a bar at 0.5 reads as 50%.
        for (const Ref<SceneObject>& place : hud->Object().FindPath(Tab + "own")->Children())
            if (place->Visible() && place->FindPath("held"))
                places += (place->FindPath("held")->Active()
                               ? place->FindPath("name")->Get<Label>()->Text() + " " +
                                     std::to_string(RoundHalfEven(
                                         100 * place->FindPath("held/life")->Get<ProgressBar>()->Value())) +
                                     "%, "
                               : "-, ");
        return places;
    }
    std::string Reads(const std::string& label) const {
        return hud->Object().FindPath(Tab + label)->Get<Label>()->Text();
    }
    std::string Title() const { return Reads("title"); }
    // Gives the first party popup directly below the screens, or an empty Ref when there is none,
    // which the tests read as "closed".
    Ref<UIPartyDefault> Popup() const {
        for (const Ref<SceneObject>& popup : screens.Object().Children())
            if (const Ref<UIPartyDefault> found = popup->Get<UIPartyDefault>())
                return found;
        return {};
    }

    // Starts below the hud's object and ends with a slash, so that names can be joined to it
    // directly.
    const std::string Tab = "leftMenu/size/drawer/party/";
};

TEST_F(PartyScreenTest, ALeaderFoundsAPartyAndAsksForItsMembers) {
    Tap(Tab + "none/create");
    Popup()->OnClickPartyCreate();
    EXPECT_EQ(Asked(Create), "5 1 1 ") << "with room for all friends";
    Hear(Founded, Party({"Baekho"}, 2));
    Receive(72, 0);
    Frames(0.1f);
    EXPECT_FALSE(Popup());
    EXPECT_EQ(Places(), "-, ") << "for the others only";
    // Alone, the leader's name is put before text 10539, which gets 1 member of 2. With two
    // members text 10537 takes the name as an argument instead.
    EXPECT_EQ(Title(), "Baekho" + VDStringTable::Get(10539, 1, 2));
    EXPECT_TRUE(Shows(Tab + "own/gather"));
    // Longer than the ten seconds between two requests, so the silence comes from being alone and
    // not from too short a wait.
    Frames(11);
    EXPECT_EQ(Heard().size(), 0u) << "he is alone";

    Hear(Grows, Party({"Baekho", "Sohee"}, 2));
    EXPECT_EQ(Title(), VDStringTable::Get(10537, "Baekho", 2, 2));
    // No frame has passed since the news, so the first request goes out at once and does not wait
    // for the interval.
    EXPECT_EQ(Heard().size(), 1u);
    // Two intervals of ten seconds and a little more, hence exactly two requests.
    Frames(20.2f);
    EXPECT_EQ(Heard().size(), 2u) << "every ten seconds";
    hud->LeftTopMenu->SetActiveTab(0);
    Frames(20);
    EXPECT_EQ(Heard().size(), 0u) << "nobody looks";
}

TEST_F(PartyScreenTest, ATradeTakesThePlaceOfWhatThePlayScreenHasOpened) {
    Data().mCONTENTS_ACTIVE_INFO[326] = {.mActive = true};
    Tap(Tab + "none/create");
    hud->ShowTargetFilterUI();
    // Both have to be open first; otherwise the two checks after closing would pass without
    // showing anything.
    ASSERT_TRUE(Popup() && hud->uiTargetFilter);
    screens.closeAllUI();
    EXPECT_FALSE(Popup());
    EXPECT_FALSE(hud->uiTargetFilter);
}

TEST_F(PartyScreenTest, MembersShowWhatTheServerTellsAndWhatIsSeen) {
    // The own player stands in the middle of the list and gets no place: three members of four
    // leave two taken places and a free one.
    Hear(Enters, Party({"Yeonhwa", "Baekho", "Sohee"}));
    EXPECT_EQ(Places(), "Yeonhwa 0%, Sohee 0%, -, ");
    HearOf("Yeonhwa", "Yeonhwa", 87, 100, 50);
    // A greatest life of 0 with 50 left has no proportion; the place is expected to show 0%.
    HearOf("Yeonhwa", "Sohee", 9, 0, 50);
    // News of the own player must not end up in the place of another member.
    HearOf("Yeonhwa", "Baekho", 112, 100, 1);
    EXPECT_EQ(Places(), "Yeonhwa 50%, Sohee 0%, -, ");
    EXPECT_EQ(Reads("own/member 0/held/level"), "87 Lv");
    EXPECT_FALSE(Shows(Tab + "own/member 0/held/kick") || Shows(Tab + "own/gather")) << "he does not lead it";

    // Sohee stands in sight, so her life is taken from her actor: 25 shows after a frame without
    // any message.
    other->AvatarInfo.mLifeInfo[1] = 25;
    Frames(0.1f);
    EXPECT_EQ(Places(), "Yeonhwa 50%, Sohee 25%, -, ");
    other->AvatarInfo.mAvatarName = "Heukryong"; // takes the place that she has left
    other->AvatarInfo.mLifeInfo[1] = 75;
    // The actor is matched by its name. Once it is called otherwise, its 75 must not reach Sohee's
    // place, which keeps the 25% seen last.
    Frames(2);
    EXPECT_EQ(Places(), "Yeonhwa 50%, Sohee 25%, -, ");
}

TEST_F(PartyScreenTest, TheFirstNewsOfANewPartyOnlyNamesItsMembers) {
    // The party is put in place directly and the tab initialized after it, so the tab has to start
    // from stored data without any news.
    Global().mG_PARTY_INFO.Assign(Party({"Yeonhwa", "Baekho", "Sohee"}));
    character.mPartyName = "Yeonhwa";
    hud->LeftTopMenu->partyMachInfo->Initialize();
    // Places adds nothing to the title here, so no place shows until the first news of a member.
    EXPECT_EQ(Title() + Places(), VDStringTable::Get(10537, "Yeonhwa", 3, 4)) << "in a new zone";
    HearOf("Yeonhwa", "Yeonhwa", 87, 100, 50);
    // The message says 50 of 100, yet both places show 100%: the first one only brings the places
    // up. The second one's numbers count, and just for the member it names.
    EXPECT_EQ(Places(), "Yeonhwa 100%, Sohee 100%, -, ");
    HearOf("Yeonhwa", "Yeonhwa", 87, 100, 50);
    EXPECT_EQ(Places(), "Yeonhwa 50%, Sohee 100%, -, ");
}

TEST_F(PartyScreenTest, OnlyASearchOpensTheListOfParties) {
    HearOf("Yeonhwa", "Sohee", 9, 100, 100);
    EXPECT_FALSE(Popup());
    Tap(Tab + "none/search");
    EXPECT_EQ(Asked(Search), "");
    Hear(Found, Party({"Yeonhwa", "Sohee"}));
    // This party has two members in two places, so it is left out and the list stays at one.
    Hear(Found, Party({"Full", "House"}, 2));
    EXPECT_EQ(hud->LeftTopMenu->partyMachInfo->partyInfoList.size(), 1u);
    HearOf("Yeonhwa", "Yeonhwa", 87, 100, 100);
    ASSERT_TRUE(Popup());
    const Ref<UIPartyDefault> list = Popup();
    // Further news may refresh the list but must not replace the popup, or the player would lose
    // the one he is using.
    HearOf("Yeonhwa", "Sohee", 9, 100, 100);
    EXPECT_EQ(Popup(), list) << "it stays the same";
    const Ref<SceneObject> row = list->Object().FindPath("window/parties/rows/list/0");
    ASSERT_TRUE(row && row->Visible());
    EXPECT_EQ(row->FindPath("count")->Get<Label>()->Text(), "2/4");

    list->OnClickExit();
    Tap(Tab + "none/create");
    // The same message opened the list before. Now the settings are open, and it must not turn
    // them into the list.
    HearOf("Yeonhwa", "Sohee", 9, 100, 100);
    EXPECT_EQ(Popup()->currPopupType, UIPartyDefault::Settings) << "the player sets up his own";
}

TEST_F(PartyScreenTest, OnlyTheLeaderChoosesTheOptions) {
    for (const bool leads : {false, true}) {
        Hear(Enters, Party({leads ? "Baekho" : "Yeonhwa", leads ? "Yeonhwa" : "Baekho"}));
        // A press is refused while an answer is awaited, so the flag is cleared by hand. Heard
        // then drops what was sent so far, and Asked sees this round only.
        net.mWaitForPacketResult = false;
        Heard();
        Tap(Tab + "own/option");
        const Ref<UIPartyDefault> popup = Popup();
        popup->OnClickPartyMember5();
        popup->OnClickPartyOptionSave();
        EXPECT_EQ(Asked(Options), leads ? "5 2 1 " : "");
        // For a mere member the press on five has no effect: the count stays at the party's 4 and
        // saving sends nothing.
        EXPECT_EQ(popup->currPartyMemberCnt, leads ? 5 : 4);
        EXPECT_EQ(popup->Btns[2]->Active(), leads);
        popup->OnClickExit();
        Frames(0.1f);
        EXPECT_FALSE(Popup());
    }
}

TEST_F(PartyScreenTest, NoPartyIsOfferedFewerPlacesThanItHasMembers) {
    Hear(Enters, Party({"Baekho", "Sohee", "Yeonhwa"}));
    Tap(Tab + "own/option");
    const Array<Ref<SceneObject>>& places = Popup()->PartyMemeberCntBtns;
    // The first choice is too small for three members and is switched off; the second still holds
    // them.
    EXPECT_FALSE(places[0]->Get<Button>()->Enabled());
    EXPECT_TRUE(places[1]->Get<Button>()->Enabled());
}

TEST_F(PartyScreenTest, WhoeverIsSentAwayIsTheOneAskedAbout) {
    Hear(Founded, Party({"Baekho", "Sohee", "Yeonhwa"}));
    // Without the own player two members remain, in places 0 and 1, so place 2 is free and has
    // nobody to send away.
    EXPECT_FALSE(Shows(Tab + "own/member 2/held/kick")) << "nobody is there";
    Tap(Tab + "own/member 0/held/kick");
    // Sohee leaves while the question is still open, and Yeonhwa becomes the first of the others.
    // The request must carry the name that the question was about, not that of whoever holds the
    // place by now.
    Hear(Shrinks, Party({"Baekho", "Yeonhwa"}));
    net.mWaitForPacketResult = false;
    Heard();
    screens.popup->OnClickOK();
    const auto asked = Heard();
    ASSERT_EQ(asked.size(), 1u);
    EXPECT_EQ(asked[0].kind.id, Banish);
    EXPECT_EQ(asked[0].TextAt(4, 21), "Sohee");
}

TEST_F(PartyScreenTest, ALeaderGathersHisPartyAfterAPauseOnly) {
    Hear(Founded, Party({"Baekho", "Sohee"}));
    // Taps the button with nothing pending and earlier requests dropped, and gives the number of
    // gathering requests sent. The button has to vanish after the tap even when no request goes
    // out.
    const auto gather = [&] {
        net.mWaitForPacketResult = false;
        Asked(0);
        Tap(Tab + "own/gather");
        EXPECT_FALSE(Shows(Tab + "own/gather"));
        constexpr int32_t gathers = 41;
        const auto heard = Heard();
        return std::ranges::count(heard, gathers, [](const auto& request) { return request.kind.id; });
    };
    Notices();
    net.mWaitForPacketResult = true; // for the answer to something else
    Tap(Tab + "own/gather");
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(990204)});
    EXPECT_EQ(gather(), 1);
    // Message 69 tells what is left of the pause: with 60 the button stays away, with 0 it comes
    // back.
    Receive(69, 60);
    EXPECT_FALSE(Shows(Tab + "own/gather"));
    Hear(Grows, Party({"Baekho", "Sohee", "Yeonhwa"})); // shows all buttons again
    Notices();
    // The pause outlasts the redrawing: the button can be tapped again, but that sends nothing and
    // brings text 10535.
    EXPECT_EQ(gather(), 0);
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(10535)});
    Receive(69, 0);
    EXPECT_TRUE(Shows(Tab + "own/gather"));
}

/// Mails are looked for now and then, whatever the player does.
TEST_F(PartyScreenTest, WhatTheClientAsksByItselfRefusesNoPress) {
    Hear(Founded, Party({"Baekho", "Sohee"}));
    net.Free(~0);
    Heard();
    Notices();
    // The mailbox request is still unanswered when the player taps. His request must go out all
    // the same, so two are heard and the second is 41.
    EXPECT_EQ(net.T_GET_MAILBOX_INFO(false), 1);
    Tap(Tab + "own/gather");
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(990478)});
    const auto heard = Heard();
    ASSERT_EQ(heard.size(), 2u);
    EXPECT_EQ(heard[1].kind.id, 41);
    // The mailbox's answer ends its own wait only. The flag stays set until message 74 answers the
    // gathering.
    Receive(128, 0, Fresh<G_MEMBER_INFO>());
    EXPECT_TRUE(net.mWaitForPacketResult) << "the party has not answered";
    Receive(74, 0);
    EXPECT_FALSE(net.mWaitForPacketResult);
}

TEST_F(PartyScreenTest, WhoeverLeavesStopsWaitingForTheOthers) {
    // Any result but 0 means a refusal: with 1 both the party and the gathering action stay. With
    // 0 the names are cleared and the actor stops gathering.
    for (const int32_t refused : {1, 0}) {
        Hear(Enters, Party({"Yeonhwa", "Baekho"}));
        own->AvatarInfo.mG_ACTION_INFO.mIndex = PlayerAction::GatherParty;
        Receive(79, refused);
        EXPECT_EQ(Global().mG_PARTY_INFO.mMemberName[0], refused ? "Yeonhwa" : "");
        EXPECT_EQ(own->AvatarInfo.mG_ACTION_INFO.mIndex == PlayerAction::GatherParty, refused == 1);
    }
}

TEST_F(PartyScreenTest, NewsChangeThePartyOfWhomeverTheyConcern) {
    const G_PARTY_INFO& party = Global().mG_PARTY_INFO;
    // Index 11 is Sohee, so her actor gets the party's name while the own party and character stay
    // without one.
    Hear(Founded, Party({"Sohee"}), 11);
    EXPECT_EQ(other->AvatarInfo.mPartyName, "Sohee");
    EXPECT_EQ(party.mPartyName + character.mPartyName, "");
    Hear(Enters, Party({"Sohee", "Baekho"}));
    EXPECT_EQ(own->AvatarInfo.mPartyName + character.mPartyName, "SoheeSohee");
    // Index 999 belongs to neither player here; the list of members must grow nonetheless.
    Hear(Grows, Party({"Sohee", "Baekho", "Yeonhwa"}), 999);
    EXPECT_EQ(party.mMemberName[2], "Yeonhwa") << "whoever came";
    Tap(Tab + "own/option");
    EXPECT_TRUE(Popup());
    Notices();
    Hear(IsBanished, Party({"Sohee", "Yeonhwa"}));
    EXPECT_EQ(party.mPartyName + character.mPartyName, "");
    // Only the party's name is cleared. The members stay as they were before, so place 1 still
    // holds Baekho and not the Yeonhwa sent along; whether there is a party has to be told by its
    // name.
    EXPECT_EQ(party.mMemberName[1], "Baekho");
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(10538)});
    Frames(0.1f);
    EXPECT_FALSE(Popup()) << "there is nothing left to change";
    EXPECT_TRUE(Shows(Tab + "none/create"));
    hud->OpenMainMenu();
    hud->Mainmenu->OpenPartyPage();
    const UIParty& page = *UIController::Find<UIParty>("UIParty");
    // The page counts nobody although old names are still in the list.
    EXPECT_EQ(page.tempPartyCnt, 0);
    Hear(Enters, Party({"Sohee", "Baekho"}));
    EXPECT_EQ(page.tempPartyCnt, 2) << "while it is open";
}

TEST_F(PartyScreenTest, TheMenusPageLeadsToThisTab) {
    // Starting from another tab with the menu closed, the page has to do three things: close the
    // main menu, open the left one and switch its tab.
    hud->LeftTopMenu->SetActiveTab(UI_LEFT_MENU::Quests);
    hud->LeftTopMenu->OnCloseMenu();
    hud->OpenMainMenu();
    hud->Mainmenu->OpenPartyPage();
    UIController::Find<UIParty>("UIParty")->OnClickSearch();
    EXPECT_TRUE(hud->Mainmenu->IsClosed());
    EXPECT_TRUE(hud->LeftTopMenu->IsActiveMenu);
    EXPECT_TRUE(Shows(Tab + "none/search"));
    // This message opens a popup only after a search, so the popup proves that the page's button
    // has started one.
    HearOf("Yeonhwa", "Sohee", 9, 100, 100);
    EXPECT_TRUE(Popup()) << "it has searched";
}

} // namespace
