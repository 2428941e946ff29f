/*
 * Plays a season's events as a guest: letters are traded for a reward, a cap is given once, and
 * points from levels buy things. Reply sends a request and reads the number at the start of the
 * last answer, where 0 means success and 1 a refusal.
 */
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"

using namespace testworld;

namespace {

class SeasonTest : public ZoneGuest {
protected:
    template <class... Fields> int32_t Reply(Told reply, int32_t id, const Fields&... fields) {
        Ask(id, fields...);
        return Number(Hear(reply).back(), 0);
    }
    int32_t Use(int32_t slot) { return Reply(ItemUsed, 21, slot, -1, -1); }
};

TEST_F(SeasonTest, AWholeWordIsWorthAReward) {
    constexpr int32_t reward = 2047, twice = 3003;
    Come(3);
    // Eight letters come once each, though the word needs 3003 twice, so the first use is refused.
    for (const int32_t letter : {3002, 3003, 3004, 3008, 3009, 3010, 3011, 3012})
        Give(zone, Item(letter));
    EXPECT_EQ(Use(SlotOf(zone, 3008)), 1) << "one of the letters stands there twice";
    Give(zone, Item(twice));
    EXPECT_EQ(Use(SlotOf(zone, 3008)), 0);
    EXPECT_NE(SlotOf(zone, reward), -1);
    for (int32_t letter = 3001; letter <= 3012; ++letter)
        EXPECT_EQ(SlotOf(zone, letter), -1) << letter;
}

TEST_F(SeasonTest, EverybodyGetsOneCap) {
    Come(3);
    EXPECT_EQ(Use(-1), 0);
    EXPECT_EQ(Use(-1), 1);
}

TEST_F(SeasonTest, LevelsBringPointsThatBuyThings) {
    constexpr int32_t forPoints = 4, oats = 14, cost = 4, limit = 5;
    Come(0);
    const int32_t before = zone.character.mLevelEventPoint;
    Steer("experience 100000000");
    EXPECT_GT(zone.character.mLevelEventPoint, before);
    Steer("level-points 1000");
    // Tries 1 to 5 return 0 and the sixth 1, which leaves 1000 - 5 * 4 = 980 points.
    for (int32_t time = 1; time <= limit + 1; ++time)
        EXPECT_EQ(Reply(ThingBought, 28, forPoints, oats, 1, 0), time > limit) << time;
    EXPECT_EQ(zone.character.mLevelEventPoint, 1000 - limit * cost);
    EXPECT_EQ(Reply(ThingBought, 28, forPoints, 9, 1, 0), 1) << "his level is too low";
}

} // namespace
