/*
 * Follows the story quests and the mission of the day through the drawer, the dialogue and the
 * player's record. Tests tap as a player would, read the request with Asked, and play the server's
 * reply with Tell or Receive, which changes the record and what is shown. Resume writes a running
 * quest straight into the record instead. Leads and Arrive stand for the way to a person and the
 * talk that opens there, so a talk goes Arrive, next, then accept or complete. What the tracker
 * shows may need a frame to catch up after a direct change.
 */
#include "ui/contents/quests/UIQuestInfo.h"

#include "actors/player/Route.h"
#include "actors/world/NPCActor.h"
#include "core/BroadCastMessenger.h"
#include "data/QUEST_DATA.h"
#include "data/ZONE_DATA.h"
#include "records/G_OBJECT_FOR_NPC.h"
#include "rules/Quests.h"
#include "tests/ui/contents/quests/QuestScreenTest.h"
#include "ui/contents/quests/UIQuest.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"

#include <gmock/gmock.h>

using namespace UtilitySetting;

namespace {

constexpr int32_t Rats = 5, Elder = 101, Armourer = 102;
const std::string Story = "leftMenu/size/drawer/quests/story/", Dialogue = "questDialogue/";

class UIQuestInfoTest : public QuestScreenTest {
protected:
    // Accepted is 2, Done 6 and Advanced 7. The server also sends 3, which SaysThatTheBagIsFull
    // uses as a plain number.
    enum News : int32_t { NotAccepted = 1, Accepted, NotDone = 5, Done, Advanced };

    UIQuestInfoTest() { hud->LeftTopMenu->CheckAnyQuest(); }

    // The leading 0 means that the server agreed. From step on, the fields have the same order as
    // mQuestInfo: step, running, type, a 0 and the count.
    void Tell(News news, int32_t step, int32_t running, int32_t type = 0, int32_t count = 0) {
        Receive(63, 0, news, step, running, type, 0, count);
    }
    /// As if the character came with a quest that it had accepted before.
    void Resume(int32_t step, int32_t type, int32_t count = 0) {
        const int32_t progress[] = {step, 1, type, 0, count};
        std::ranges::copy(progress, character.mQuestInfo.begin());
        // The record was written past the server's news, so the tracker has to be told to read it.
        quests.Initialize();
    }
    /// Whom the tracker leads to; 0 for a place.
    int32_t Leads() {
        // This is a real tap that sets off the way, and the answer is read from the shared target.
        // Tests in which the tap may start nothing clear that target first.
        Tap(Story + "go/button");
        const S01_GLOBAL_OBJECT& global = Global();
        return global.mAUTO_MOVE_DEST_SORT == ToPerson ? global.mAUTO_MOVE_DEST_NPC_INDEX : 0;
    }
    void Arrive() { hud->LeftTopMenu->QuestInfoSetActiveDetail(true); }

    UIQuestInfo& quests = *hud->LeftTopMenu->questInfo;
};

TEST_F(UIQuestInfoTest, LeadsFromOneQuestToTheNext) {
    Enter();
    EXPECT_EQ(Reads(Story + "title"), "A Face in Town");
    EXPECT_EQ(Leads(), Elder);
    // Reading the quest anew must keep the purpose he is on, yet not open the dialogue before he
    // arrives.
    quests.Initialize(); // in the next zone
    EXPECT_TRUE(Global().IsCurrQuestPurpose);
    EXPECT_FALSE(Shows(Dialogue + "next"));
    Arrive();
    // Accepting is offered on the last page only, next to the rewards.
    EXPECT_FALSE(Shows(Dialogue + "accept"));
    Tap(Dialogue + "next");
    EXPECT_FALSE(Shows(Dialogue + "pages/0"));
    EXPECT_EQ(Reads(Dialogue + "pages/2/12"), "Our armourer has a word for you.");
    EXPECT_EQ(Reads(Dialogue + "rewards/0/experience/amount"), "60");
    EXPECT_EQ(Reads(Dialogue + "rewards/1/silver/amount"), "200");
    EXPECT_EQ(Reads(Dialogue + "rewards/2/item/amount"), "3");
    Tap(Dialogue + "accept");
    // Request 37 carries 1 to accept and 3 to complete; a talk on the way, as with the forester
    // further down, carries 2.
    EXPECT_EQ(Asked(37), "1 ");
    // A quest of type 7 is fulfilled as soon as it runs, so the tracker leads straight to the
    // person who completes it.
    Tell(Accepted, 1, 1, 7);
    EXPECT_FALSE(Shows(Dialogue + "leave"));

    EXPECT_EQ(Leads(), Armourer);
    Arrive();
    Tap(Dialogue + "next");
    Tap(Dialogue + "complete");
    EXPECT_EQ(Asked(37), "3 ");
    // Running is 0 after the end, and the step stays 1 as the last one done. The tracker therefore
    // offers quest 2 without having accepted it.
    Tell(Done, 1, 0);
    EXPECT_EQ(Reads(Story + "title"), "Rats in the Granary");
    EXPECT_EQ(quests.currQuestInfoStep, 0);
}

TEST_F(UIQuestInfoTest, ATalkLeavesItsQuestInTheDrawer) {
    Enter();
    // The party takes the drawer before the talk begins, and accepting must still end with the
    // story in view.
    hud->LeftTopMenu->ShowParty();
    Arrive();
    Tap(Dialogue + "next");
    Tap(Dialogue + "accept");
    Tell(Accepted, 1, 1, 7);
    EXPECT_FALSE(Shows(Dialogue + "leave"));
    EXPECT_TRUE(Shows(Story + "title"));
}

TEST_F(UIQuestInfoTest, WhomItAsksForAnswersATap) {
    Enter();
    const auto leadsTo = [&](int32_t npc) {
        // Any way from an earlier call would look like an answer to this tap.
        Global().InitAutoMoveCoord();
        NPCActor& person = engine::Create("person").Add<NPCActor>();
        person.NpcInfo.mIndex = npc;
        person.NpcInfo.mG_ACTION_INFO.SetPlace({0, 0, 24}); // across the square, where newcomers see him first
        InGameManager::Instance()->SetPickingTarget(InGameManager::NpcSort, person.Object());
        return Global().mAUTO_MOVE_STATE ? Global().mAUTO_MOVE_DEST_NPC_INDEX : 0;
    };
    // The armourer matters only once the elder's quest is accepted, so for now a tap on him starts
    // no way.
    EXPECT_EQ(leadsTo(Armourer), 0);
    EXPECT_EQ(leadsTo(Elder), Elder);
    Arrive();
    EXPECT_EQ(leadsTo(Elder), 0) << "he speaks already";
    Tell(Accepted, 1, 1, 7);
    EXPECT_EQ(leadsTo(Elder), 0);
    EXPECT_EQ(leadsTo(Armourer), Armourer);
    Resume(2, 1);
    EXPECT_EQ(leadsTo(Elder), 0) << "there are rats to fell first";
}

TEST_F(UIQuestInfoTest, TheMenusPageFollowsTheStoryAndTheLevel) {
    // Set before Enter, so that the second quest is out of reach at level 9 and within it at 10.
    Data().mQUEST_INFO[2].mLevel = 10;
    Enter();
    hud->OpenQuestList();
    SceneObject& page = UIController::Find<UIQuest>("UIQuest")->Object();
    const auto title = [&] { return page.FindPath("left/title")->Get<Label>()->Text(); };
    EXPECT_EQ(title(), "A Face in Town");
    character.mLevel = 9;
    Tell(Done, 1, 0);
    EXPECT_EQ(title(), Text(100448)) << "none for his level";
    character.mLevel = 10;
    // Raising the level in the record tells nobody; the page learns of it through this message.
    BroadCastMessenger::Broadcast(BCMsgID::UI_DAILY_MISSION_UPDATE, true);
    EXPECT_EQ(title(), "Rats in the Granary");
}

/// Whoever leaves a raid cannot come back.
TEST_F(UIQuestInfoTest, LeadsOutOfARaidOnlyWhoAgrees) {
    Enter();
    // Number and data of the zone belong together, and both must say that this is the raid.
    Global().mZONE_NUMBER = 70;
    Global().mZONE_DATA = Data().GetZoneData(70);
    Global().InitAutoMoveCoord();
    // Called for its tap alone, as the question has to come before any way starts.
    Leads();
    EXPECT_FALSE(Global().mAUTO_MOVE_STATE);
    // Keeps hold of the question itself, since answering it empties the place where open ones are
    // found.
    const Ref<UIPopUpCommon> question = UIController::Instance()->popup;
    ASSERT_TRUE(question);
    EXPECT_EQ(question->LBCenterMsg->Text(), Text(990485));
    question->OnClickOK();
    EXPECT_TRUE(Global().mAUTO_MOVE_STATE);
    EXPECT_EQ(Global().mAUTO_MOVE_DEST_NPC_INDEX, Elder);
    EXPECT_FALSE(screens.popup);
}

/// Taps of a question's first moment go to what lies below.
TEST_F(UIQuestInfoTest, LeadsWithoutRefusingWhoeverAsksJustThen) {
    Enter();
    character.mCommunityOptionInfo[3] = 1;
    Receive(65, 4, 10, 11, 21); // for friendship
    ASSERT_TRUE(screens.popup);
    // The tap must neither wait for an answer nor give one: the way starts, and the question is
    // still open afterwards.
    EXPECT_EQ(Leads(), Elder);
    EXPECT_TRUE(Global().mAUTO_MOVE_STATE);
    EXPECT_TRUE(screens.popup);
}

TEST_F(UIQuestInfoTest, TellsAtWhichLevelTheNextQuestWaits) {
    constexpr int32_t last = 19;
    Data().mQUEST_INFO[3].mLevel = 10;
    Enter();
    character.mLevel = 9;
    // After quest 2 the next one asks for level 10, and he has 9. After quest 19 no story is left,
    // so the text names the first master level instead.
    for (const auto& [done, level] : {std::pair(2, "Lv. 10"), {last, "Master Lv. 1"}}) {
        Tell(Done, done, 0);
        for (int way = 0; way < 2; ++way) { // after the quest, and whenever the tracker opens
            EXPECT_TRUE(Reads(Story + "task").ends_with("\n" + VDStringTable::Get(990203, level)))
                << Reads(Story + "task");
            quests.SetActiveVisible(true);
        }
    }
}

TEST_F(UIQuestInfoTest, NamesAPlaceForTheLevelBetweenQuests) {
    constexpr int32_t here = 990206, name = 740000;
    // The text for a zone is 740000 plus its number, so level 50 goes to zone 4, level 51 to zone
    // 5 and level 112 to zone 26. At level 7 he stays in zone 1, where the text says "here"
    // instead of a name.
    const struct {
        int32_t level, vagabond, text;
    } cases[] = {{7, 0, here}, {50, 0, name + 4}, {51, 0, name + 5}, {112, 0, name + 26}, {50, 1, name + 4}};
    Global().mZONE_NUMBER = 1;
    for (const auto& [level, vagabond, text] : cases) {
        FinishStory(level);
        character.mTribe[1] = vagabond;
        quests.SetActiveVisible(true);
        EXPECT_THAT(Reads(Story + "task"), testing::HasSubstr(Text(text))) << level;
        Global().InitAutoMoveCoord();
        Leads();
        EXPECT_EQ(Global().mAUTO_MOVE_DEST_SORT, ToKind) << level;
        // Takes the zone back out of the text: 740026 - 740000 = 26.
        EXPECT_EQ(Global().mAUTO_MOVE_DEST_ZONE_NUMBER, text == here ? 1 : text - name) << level;
    }
}

TEST_F(UIQuestInfoTest, FollowsTheCountByItself) {
    Resume(2, 1);
    for (const int32_t count : {0, 3, Rats}) {
        // No news comes with this change; the tracker has to notice it within the next frames.
        character.mQuestInfo[4] = count;
        Frames(0.05f);
        const std::string state = std::to_string(count) + " / 5" + (count == Rats ? "\nReturn to Elder Baek." : "");
        EXPECT_TRUE(Reads(Story + "task").ends_with(state)) << Reads(Story + "task");
        // Up to four rats the way leads to a place, for which Leads gives 0. With the fifth it
        // leads back to the elder.
        EXPECT_EQ(Leads(), count < Rats ? 0 : Elder);
    }
    EXPECT_EQ(Global().mAUTO_MOVE_DEST_ZONE_NUMBER, 1);
    // The player is told at the fifth rat, not at the fourth.
    for (const int32_t count : {Rats - 1, Rats}) {
        Tell(Advanced, 2, 1, 1, count);
        EXPECT_EQ(Said().starts_with("Done!"), count == Rats) << Said();
    }
    // With a single leader to defeat, the task is shown without a count such as "0 / 1".
    for (const auto& [felled, task] : {std::pair(0, "Defeat Gwak the Knife Thrower."), {1, "Return to Elder Baek."}}) {
        Resume(6, 5, felled); // a leader, of whom there is one
        Frames(0.05f);
        EXPECT_EQ(Reads(Story + "task"), task);
    }
}

TEST_F(UIQuestInfoTest, SaysThatTheBagIsFull) {
    constexpr int32_t silk = 3, seize = 2, notTold = 3;
    Resume(silk, seize);
    Tell(Advanced, silk, 1, seize);
    // The same news with room in the bag must not complain; only then does the complaint below
    // prove anything.
    EXPECT_NE(Said(), Text(10190));
    FillBag(300);
    for (const int32_t news : {int32_t(Advanced), notTold}) {
        Tell(News(news), silk, 1, seize);
        EXPECT_EQ(Said(), Text(10190)) << news;
        Tell(Accepted, silk, 1, seize);
    }
}

TEST_F(UIQuestInfoTest, KeepsTheQuestWhenARequestFails) {
    Enter();
    Arrive();
    Tap(Dialogue + "next");
    net.mWaitForItemPacket = true; // for something else
    Tap(Dialogue + "accept");
    EXPECT_EQ(quests.currQuestInfoStep, 0) << "not sent";
    net.mWaitForItemPacket = false;
    Tap(Dialogue + "accept");
    // This time the request did leave, and the server said no. The quest must be as open as
    // before.
    Tell(NotAccepted, 0, 0);
    EXPECT_EQ(quests.currQuestInfoStep, 0) << "refused";
    EXPECT_EQ(Leads(), Elder);

    quests.OnClickQuestExit();
    // All five rats are felled already, so the talk offers to complete the quest.
    Resume(2, 1, Rats);
    Arrive();
    Tap(Dialogue + "next");
    net.mWaitForItemPacket = true;
    Tap(Dialogue + "complete");
    // Nothing was sent, so the quest does not move on; a request that leaves moves this index to 3
    // before the answer is there.
    EXPECT_EQ(quests.currQuestingStartIndex, 2);
    net.mWaitForItemPacket = false;
    Frames(0.05f);
    // Kept to compare with later, because neither frames nor a new level may change the text while
    // the answer is awaited.
    const std::string task = Reads(Story + "task");
    Tap(Dialogue + "complete");
    Frames(0.05f);
    BroadCastMessenger::Broadcast(BCMsgID::UI_DAILY_MISSION_UPDATE, true); // a new level
    EXPECT_EQ(Reads(Story + "title"), "Rats in the Granary");
    EXPECT_EQ(Reads(Story + "task"), task) << "until the server has answered";
    EXPECT_EQ(quests.currQuestingStartIndex, 3);
    // Silence takes the early step back from 3 to 2, just as the refusal below must leave it at 2.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_NO_REPLY);
    EXPECT_EQ(quests.currQuestingStartIndex, 2) << "he may try again";
    Tell(NotDone, 2, 1, 1, Rats);
    EXPECT_EQ(quests.currQuestingStartIndex, 2);
    Frames(0.05f);
    EXPECT_EQ(Reads(Story + "title"), "Rats in the Granary");
    Tell(Done, 2, 0); // by itself
    EXPECT_EQ(quests.currQuestInfoStep, 0);
}

TEST_F(UIQuestInfoTest, KnowsWhoMayGoOn) {
    // Each tribe has its own stretch of 250 in the table, so step 3 lies at 3, 250 + 3 = 253 and
    // 500 + 3 = 503.
    Data().mQUEST_INFO[3].mLevel = 40; // the third step of each tribe
    Data().mQUEST_INFO[253].mLevel = 20;
    Data().mQUEST_INFO[503].mLevel = 30;
    // With state 0 the step is done and the next one counts: tribe 2 at step 2 needs level 20 from
    // entry 253. With state 1 the step itself is running and its own level counts. Tribe 4 has no
    // story, and after step 19 nothing follows, so even level 99 does not help there.
    const struct {
        int32_t tribe, step, state, level;
        bool may;
    } cases[] = {{1, 2, 0, 39, false}, {1, 2, 0, 40, true},  {1, 3, 1, 39, false}, {2, 2, 0, 19, false},
                 {2, 2, 0, 20, true},  {2, 3, 1, 20, true},  {3, 2, 0, 29, false}, {3, 2, 0, 30, true},
                 {4, 0, 0, 99, false}, {1, 19, 0, 99, false}};
    for (const auto& [tribe, step, state, level, may] : cases) {
        character.mTribe[0] = tribe;
        character.mQuestInfo[0] = step;
        character.mQuestInfo[1] = state;
        character.mLevel = level;
        EXPECT_EQ(quests.IsPossibleToQuestProceed(), may) << tribe << " " << step << " " << state << " " << level;
    }
}

TEST_F(UIQuestInfoTest, TurnsThePagesOfLongSpeeches) {
    for (const int32_t lines : {6, 7, 13}) {
        QUEST_DATA& quest = Data().mQUEST_INFO[1];
        // Empties the speech first, or lines of a longer one would remain behind the new ones.
        quest.mStartSpeech = QUEST_DATA::Speech();
        for (int32_t line = 0; line < lines; ++line)
            quest.mStartSpeech[line] = "line " + std::to_string(line);
        quests.Initialize();
        quests.OnClickQuestAction();
        Arrive();
        const auto pages = [&] {
            std::string shown;
            for (const char* page : {"0", "1", "2"})
                shown += Shows(Dialogue + "pages/" + page) ? page : "";
            return shown;
        };
        EXPECT_EQ(pages(), "0");
        quests.OnClickSetNextPage();
        // The last page also carries the rewards. It joins the page before it when it has no lines
        // of its own, so six lines end with "02", seven with "12" and thirteen with "2" alone.
        EXPECT_EQ(pages(), lines == 6 ? "02" : "1");
        quests.OnClickSetNextPage();
        EXPECT_EQ(pages(), lines == 6 ? "02" : lines == 7 ? "12" : "2");
    }
}

TEST_F(UIQuestInfoTest, TellsWhomToAskOnTheWay) {
    constexpr int32_t forester = 104, hermit = 105, map = 301;
    Enter();
    character.mLevel = 20;
    Resume(7, 4);
    EXPECT_EQ(Leads(), forester);
    Arrive();
    // Takes away the requests made so far, so that the next look shows just what the tap sends.
    Asked(37);
    Tap(Dialogue + "next");
    EXPECT_EQ(Asked(37), "2 ") << "the forester has told everything";
    // The map is what the quest wanted, and holding it turns the way from the forester to the
    // hermit.
    Give(0, map, 1);
    EXPECT_EQ(Leads(), hermit);
}

TEST_F(UIQuestInfoTest, OffersTheMissionOfTheDayAfterTheStory) {
    const std::string mission = "leftMenu/size/drawer/quests/mission/";
    Enter();
    // The mission appears only after the story, so that has to be finished first.
    FinishStory(113);
    character.mDayQuestInfo[0] = 1;
    quests.SetActiveVisible(true);
    Tap(mission + "start");
    EXPECT_EQ(Asked(87), "1 ");
    // Message 145 runs like the one for the story: a 0 for agreement, the news, the step, its
    // stage, and the count at the end.
    const auto tell = [&](int32_t news, int32_t stage, int32_t count) { Receive(145, 0, news, 1, stage, 0, 0, count); };
    tell(2, 1, 9);
    EXPECT_TRUE(Shows(mission + "info"));
    EXPECT_FALSE(Shows(mission + "complete"));
    constexpr int32_t plain = 22;
    EXPECT_EQ(Reads(mission + "info/state"), "Plain of the Dragon Stone");
    Tap(mission + "info/way");
    EXPECT_TRUE(Global().mAUTO_MOVE_STATE);
    EXPECT_EQ(std::pair(Global().mAUTO_MOVE_DEST_SORT, Global().mAUTO_MOVE_DEST_ZONE_NUMBER),
              std::pair(int32_t(ToKind), plain));
    tell(5, 1, 10);
    FillBag(300);
    Tap(mission + "complete");
    EXPECT_EQ(Said(), Text(11080));
    // One free slot is enough for this reward, and only now may the request leave.
    character.mInventoryInfo[299].mIndex = 0;
    Tap(mission + "complete");
    EXPECT_EQ(Asked(87), "2 ");
    // Stage 2 ends the mission for the day, and the tracker goes back to its own text in place of
    // the title.
    tell(4, 2, 10);
    EXPECT_EQ(Said(), Text(11097));
    EXPECT_EQ(Reads(Story + "title"), Text(11082));
    EXPECT_FALSE(Shows(mission + "info"));
}

TEST_F(UIQuestInfoTest, SaysWhatIsDoneWithAQuest) {
    constexpr int32_t first = 600, other = 35;
    // The solution {600, 5} is read by type. Types 1 and 5 are done at a count of 5, and 4 of them
    // is too few for type 1. Type 4 wants item 600, types 2 and 6 want item 5, and type 3 wants
    // item 35, whatever the solution names. Type 7 wants nothing, and type 8 is unknown and stays
    // undone even with both things in the bag.
    const struct {
        int32_t type, count;
        std::vector<int32_t> items;
        bool done;
    } cases[] = {{1, 4, {}, false},        {1, 5, {}, true},       {2, 0, {first}, false}, {2, 0, {5}, true},
                 {3, 0, {first}, false},   {3, 0, {other}, true},  {4, 0, {other}, false}, {4, 0, {first}, true},
                 {5, 5, {}, true},         {6, 0, {first}, false}, {6, 0, {5}, true},      {7, 0, {}, true},
                 {8, 5, {first, 5}, false}};
    QUEST_DATA quest;
    quest.mSolution = {{first, 5}};
    for (const auto& [type, count, items, done] : cases) {
        character.mQuestInfo[4] = count;
        // Both slots are written each time; index 0 clears what the case before had put there.
        for (int32_t slot = 0; slot < 2; ++slot)
            Give(slot, slot < int32_t(items.size()) ? items[size_t(slot)] : 0, 1);
        EXPECT_EQ(IsQuestFulfilled(quest, type), done) << type;
        // Each known type has some text to show, done or not; only the unknown one has none.
        EXPECT_EQ(QuestProgressText(quest, type).empty(), type == 8);
    }
}

TEST_F(UIQuestInfoTest, ServerRefusalsChangeNothing) {
    // The leading 1 is a refusal, so the 5 behind it must not get into the record, although the
    // news itself says Done.
    Receive(63, 1, Done, 5, 1, 1, 0, 0);
    EXPECT_EQ(character.mQuestInfo[0], 0);
    Receive(145, 1, 4, 5, 1, 1, 0, 0);
    EXPECT_EQ(character.mDayQuestInfo[0], 0);
    // With a leading 0 the same fields are taken over. News 9 writes the mission of the day and
    // news 10 the declared one, each without touching the other.
    Receive(145, 0, 9, 5, 1, 1, 0, 0);
    Receive(145, 0, 10, 6, 1, 1, 0, 0);
    EXPECT_EQ(character.mDayQuestInfo[0], 5);
    EXPECT_EQ(character.mDeclareQuestInfo[0], 6);
}

} // namespace
