#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Monsters.h"

using namespace testworld;

namespace {

class QuestsTest : public ZoneGuest {
protected:
    /// What becomes of it: even numbers are good news.
    int32_t Quest(int32_t deed) {
        Ask(37, deed);
        return Number(Hear(QuestIs).back(), 4);
    }
    void Defeat(int32_t kind, int32_t times) {
        for (Monster& monster : zone.monsters)
            if (monster.seen.mIndex == kind && times-- > 0)
                Hurt(zone, monster, monster.Life());
        Steer("pass 15"); // they are back
        if (times > 0)
            Defeat(kind, times);
    }

    static constexpr int32_t Accept = 1, Speak = 2, Complete = 3;
};

TEST_F(QuestsTest, ABeginnerFollowsTheStoryThroughThreeZones) {
    for (const int32_t tribe : {1, 2, 3}) {
        SCOPED_TRACE(tribe);
        Come(tribe == 1 ? 3 : tribe == 2 ? 1 : 4);
        std::ranges::fill(zone.character.mInventoryInfo, Fresh<ITEM_FACTOR>());
        Steer("level 1");
        const int32_t town = zone.number, field = 1 + 3 * tribe, cave = 10 + 3 * tribe;
        const auto goTo = [&](int32_t next) {
            Ask(5, 2, next, 0);
            Enter(zone);
            ASSERT_EQ(zone.number, next);
        };
        const auto step = [&](const std::function<void()>& work) {
            EXPECT_EQ(Quest(Accept), 2);
            EXPECT_EQ(Quest(Accept), 1) << "one at a time";
            work();
            EXPECT_EQ(Quest(Complete), 6) << "step " << zone.character.mQuestInfo[0];
        };
        step([] {});
        step([&] {
            Defeat(1, 4);
            EXPECT_EQ(Quest(Complete), 5) << "one rat is missing";
            Defeat(1, 1);
        });
        step([&] {
            EXPECT_EQ(Quest(Complete), 5);
            goTo(field);
            EXPECT_EQ(Quest(Speak), 4);
            goTo(cave);
        });
        step([&] { Defeat(3, 1); });
        step([&] {
            Defeat(5, 1);
            goTo(town);
        });
        EXPECT_EQ(zone.character.mQuestInfo[0], 5);
        EXPECT_GE(zone.character.mLevel, 5);
        EXPECT_GE(SlotOf(zone, 1019), 0);
        EXPECT_EQ(Quest(Accept), 1) << "the next one wants more experience";
        EXPECT_EQ(Quest(9), 1);
    }
}

} // namespace
