/*
 * Plays quests, daily missions and a tribe's event against the world, by the messages a client
 * would send. Quest sends a deed and reads the news about it, while Defeat brings down monsters
 * until a task is met. Steer sets up levels and counts and lets time pass, so the order of the
 * steps is part of each test. Checks look at the answers and at the character the world keeps.
 */
#include "data/QUEST_DATA.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Dealings.h"
#include "testworld/zone/Monsters.h"

using namespace testworld;

namespace {

class QuestsTest : public ZoneGuest {
protected:
    /// What becomes of it: even numbers are good news.
    int32_t Quest(int32_t deed) {
        // A deed that succeeds is answered with its double and one refused with an odd number:
        // Accept gives 2 or 1, Complete 6 or 5. The last answer counts.
        Ask(37, deed);
        return Number(Hear(QuestIs).back(), 4);
    }
    void Defeat(int32_t kind, int32_t times) {
        // With none of the kind about, `times` would not shrink and the calls below would not end.
        // The assertion leaves this method alone, not the test that called it.
        ASSERT_TRUE(std::ranges::any_of(zone.monsters, [&](const Monster& one) { return one.seen.mIndex == kind; }));
        for (Monster& monster : zone.monsters)
            if (monster.seen.mIndex == kind && times-- > 0)
                Hurt(zone, monster, monster.Life());
        Steer("pass 15"); // they are back
        // With four about and ten wanted, four fall and 6 are left, then 2. In the third round
        // `times` ends below 0, and so do the calls.
        if (times > 0)
            Defeat(kind, times);
    }

    static constexpr int32_t Accept = 1, Speak = 2, Complete = 3;
};

TEST_F(QuestsTest, EachTribeFollowsItsStoryToTheEnd) {
    const auto goTo = [&](int32_t next) {
        if (next == zone.number)
            return;
        Ask(5, 2, next, 0);
        Enter(zone);
        ASSERT_EQ(zone.number, next);
    };
    for (const int32_t tribe : {1, 2, 3}) {
        // The characters at 3, 1 and 4 belong to tribes 1, 2 and 3.
        Come(tribe == 1 ? 3 : tribe == 2 ? 1 : 4);
        std::ranges::fill(zone.character.mInventoryInfo, Fresh<ITEM_FACTOR>());
        Steer("level 1");
        for (int32_t step = 1; step <= 19; ++step) {
            SCOPED_TRACE("tribe " + std::to_string(tribe) + ", step " + std::to_string(step));
            const QUEST_DATA& quest = Data().mQUEST_INFO.Get(Data().GET_INDEX_WITH_QUEST_DATA(tribe, step));
            if (zone.character.mLevel < quest.mLevel) {
                EXPECT_EQ(Quest(Accept), 1) << "it wants more experience";
                Steer("level " + std::to_string(quest.mLevel));
            }
            goTo(quest.mStartNPCZoneNumber);
            ASSERT_EQ(Quest(Accept), 2);
            EXPECT_EQ(Quest(Accept), 1) << "one at a time";
            // A quest with a summon zone wants defeats there: `mSolution` holds the kind and the
            // number, but for type 2 one is enough. Otherwise somebody may have to be spoken to on
            // the way. With neither, it can be completed at once.
            if (quest.mSummonInfo[0] != 0) {
                EXPECT_EQ(Quest(Complete), 5) << "nothing has been done";
                goTo(quest.mSummonInfo[0]);
                Defeat(quest.mSolution[0], quest.mType == 2 ? 1 : quest.mSolution[1]);
            } else if (quest.mProcessNPCNumber != 0) {
                EXPECT_EQ(Quest(Complete), 5);
                goTo(quest.mProcessNPCZoneNumber);
                EXPECT_EQ(Quest(Speak), 4);
            }
            goTo(quest.mEndNPCZoneNumber);
            ASSERT_EQ(Quest(Complete), 6);
        }
        EXPECT_EQ(Quest(Accept), 1) << "the story is over";
        EXPECT_EQ(Data().GET_INDEX_WITH_QUEST_DATA(tribe, 20), 0) << "clients take step 19 for its end";
        EXPECT_EQ(Quest(9), 1);
    }
}

/// Nor when he leaves the game at once: what was to come later would not.
TEST_F(QuestsTest, NoRewardIsLostWhenTheBagIsFull) {
    constexpr int32_t pills = 36;
    Come(3);
    Steer("level 1");
    Steer("quest 0");
    // No slot stays free, so the reward has to go to the mailbox while the quest still counts as
    // completed.
    for (ITEM_FACTOR& slot : zone.character.mInventoryInfo)
        slot.mIndex = 1002; // a pet each
    ASSERT_EQ(Quest(Accept), 2);
    ASSERT_EQ(Quest(Complete), 6);
    EXPECT_EQ(zone.character.mLevel, 2) << "before the next quest is looked for";
    EXPECT_TRUE(std::ranges::any_of(zone.mail.account.mMailboxInfo,
                                    [](const MAILBOX_FACTOR& mail) { return mail.mItemIndex == pills; }));
}

TEST_F(QuestsTest, WhoStopsTheKnifeThrowerIsAskedForADuel) {
    constexpr int32_t thrower = 14, asks = 4;
    Come(3);
    Steer("level 15");
    Steer("quest 5");
    ASSERT_EQ(Quest(Accept), 2);
    Defeat(thrower, 1);
    ASSERT_EQ(Quest(Complete), 6);
    // The question doesn't come with the reward but some time after it.
    Steer("pass 10");
    const std::string question = Hear(DealingAnswered).at(0);
    EXPECT_EQ(Number(question, 0), asks);
    EXPECT_EQ(Number(question, 4), AskForDuel);
}

TEST_F(QuestsTest, TheStrongFulfilMissionsDayByDay) {
    constexpr int32_t begin = 1, end = 2, seeker = 22, ghost = 23;
    const auto mission = [&](int32_t deed) {
        Ask(87, deed);
        return Number(Hear(MissionIs).back(), 0) == 0;
    };
    Come(0, 22);
    Steer("level 112");
    EXPECT_FALSE(mission(begin)) << "too weak yet";
    Steer("level 113");
    ASSERT_TRUE(mission(begin));
    EXPECT_FALSE(mission(begin));
    // The two kinds are not added up: one ghost and nine seekers make ten and are not enough, but
    // the tenth seeker is, and later ten ghosts alone are.
    Defeat(ghost, 1);
    Defeat(seeker, 9);
    EXPECT_FALSE(mission(end));
    Defeat(seeker, 1);
    const int32_t purse = zone.character.mInventorySilverMoney;
    EXPECT_TRUE(mission(end));
    EXPECT_EQ(zone.character.mInventorySilverMoney, purse + 100000);
    EXPECT_FALSE(mission(begin)) << "one a day";
    Steer("new-day");
    EXPECT_TRUE(mission(begin));
    Defeat(ghost, 10);
    EXPECT_TRUE(mission(end));
    // Entering again must not open a second mission on the same day; only the later clock does.
    for (const int32_t later : {0, 1}) { // he comes again
        SetClockOn(later);
        Enter(zone);
        EXPECT_EQ(mission(begin), later > 0);
    }
}

TEST_F(QuestsTest, ThoseWhoProveThemselvesBecomeVagabonds) {
    constexpr int32_t begin = 3, end = 4, declare = 5;
    // Gives the step he has reached, or -1 for a refusal, which no step can be mistaken for.
    const auto ask = [&](int32_t deed) {
        Ask(87, deed);
        const std::string answer = Hear(MissionIs).back();
        return Number(answer, 0) == 0 ? Number(answer, 4) : -1;
    };
    Come(0);
    Steer("level 146");
    EXPECT_EQ(ask(begin), -1) << "no board is open";
    Steer("icon boards on");
    EXPECT_EQ(ask(begin), 11) << "only then his page shows it";
    EXPECT_EQ(ask(declare), -1);
    EXPECT_EQ(ask(end), -1);
    // Twenty finish the first step and one more the second: 11 goes to 13, then to 14. Only then
    // can he declare himself, and just once.
    Steer("missions 20");
    EXPECT_EQ(ask(end), 13) << "a second step follows";
    Steer("missions 1");
    EXPECT_EQ(ask(end), 14);
    EXPECT_EQ(ask(declare), 14);
    EXPECT_EQ(zone.character.mTribe[1], 1);
    EXPECT_EQ(ask(declare), -1);
}

TEST_F(QuestsTest, TheTribesEventRewardsOnce) {
    constexpr int32_t state = 1, reward = 2;
    const auto ask = [&](int32_t what) {
        Ask(149, what);
        const std::string answer = Hear(TribeEventIs).back();
        return std::array{Number(answer, 4), Number(answer, 8), Number(answer, 16)}; // news, defeats, rewarded
    };
    Come(0);
    Steer("missions 99");
    EXPECT_EQ(ask(reward), (std::array{state, 99, 0}));
    Steer("missions 1");
    // Looked up before the reward, and again after it, because he may have had none and the slot
    // may be new.
    const int32_t slot = SlotOf(zone, 36), had = slot < 0 ? 0 : zone.character.mInventoryInfo[slot].mDuplication;
    // 99 and 1 make the 100 that it takes. Asking again gives only the state, still marked as
    // rewarded.
    EXPECT_EQ(ask(reward), (std::array{reward, 100, 1}));
    EXPECT_EQ(zone.character.mInventoryInfo[SlotOf(zone, 36)].mDuplication, had + 10);
    EXPECT_EQ(ask(reward), (std::array{state, 100, 1}));
}

} // namespace
