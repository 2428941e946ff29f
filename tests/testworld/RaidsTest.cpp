#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"

using namespace testworld;

namespace {

constexpr int32_t Fortress = 76;

class RaidsTest : public ZoneGuest {
protected:
    RaidsTest() { Come(0); }

    /// By a stage that begins with this change of the world.
    void GoOnTo(int32_t change) {
        for (int stage = 0; stage < 20; ++stage) {
            Steer("raid");
            for (const std::string& line : Hear(WorldIs))
                if (Number(line, 0) == change)
                    return;
        }
        FAIL() << "nothing brings change " << change;
    }
    void ComeTo(int32_t zoneNumber) {
        ArriveIn(zone.character, zoneNumber);
        Enter(zone);
    }
    const Monster* Boss() { return FindMonster(zone, zone.raid.boss); }
};

TEST_F(RaidsTest, AreToldFromTenLevelsBelowTheirFirstOn) {
    for (const auto& [level, hears] : {std::pair(102, false), {103, true}}) {
        Steer("level " + std::to_string(level));
        Hear(WorldIs);
        Steer("raid");
        EXPECT_NE(Hear(WorldIs).empty(), hears) << level;
    }
}

TEST_F(RaidsTest, WhoComesLateFindsItAsTheOthersSeeIt) {
    constexpr int32_t secondStep = 53;
    GoOnTo(46);
    ComeTo(Fortress);
    GoOnTo(secondStep);
    ASSERT_TRUE(Boss());
    Hurt(zone, *FindMonster(zone, zone.raid.boss), 1000);
    Steer("pass 2");
    const int32_t life = Boss()->Life(), points = zone.character.mWarDamagePoint;
    zone.news.clear();
    ComeTo(1);
    EXPECT_TRUE(Hear(RaidDoorsAre).empty());
    ComeTo(Fortress);
    const std::string news = zone.news;
    EXPECT_EQ(Number(Hear(RaidDoorsAre).at(0), 4), secondStep);
    zone.news = news;
    EXPECT_EQ(Number(Hear(WarDamageIs).at(0), 0), points);
    ASSERT_TRUE(Boss());
    EXPECT_EQ(Boss()->Life(), life);
}

TEST_F(RaidsTest, TheHighestBidTakesIt) {
    constexpr int32_t sword = 11103, taken = 0, tooLow = 3;
    const auto bid = [&](int32_t price) {
        Ask(82, price);
        return Number(Hear(BidAnswered).at(0), 0);
    };
    GoOnTo(46);
    ComeTo(Fortress);
    GoOnTo(59);
    Steer("raid");
    Steer("raid");
    EXPECT_NE(bid(4000), taken) << "nothing is offered yet";
    Steer("pass 5");
    zone.character.mGoldMoney = 5000;
    EXPECT_EQ(bid(0), tooLow);
    EXPECT_EQ(bid(4000), taken);
    Steer("pass 31");
    EXPECT_EQ(zone.character.mGoldMoney, 1000);
    EXPECT_GE(SlotOf(zone, sword), 0);
}

TEST_F(RaidsTest, HelpersGoWithTheirBoss) {
    constexpr int32_t hall = 181, stones = 75, stone = 618;
    const auto standing = [&] {
        return std::ranges::count_if(
            zone.monsters, [](const Monster& monster) { return monster.seen.mIndex == stone && monster.Life() > 0; });
    };
    Ask(5, 13, hall, 0);
    EXPECT_NE(Number(Hear(ZoneChanged).at(0), 0), 0) << "it is closed";
    Steer("raid hall");
    ComeTo(hall);
    GoOnTo(stones);
    EXPECT_EQ(standing(), 4);
    Steer("raid");
    EXPECT_EQ(standing(), 0);
}

} // namespace
