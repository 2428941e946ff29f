/*
 * Checks that options are stored in the character unless the zone refuses, and that coupons answer
 * with the right outcome.
 */
#include "core/E_LOGIN_TYPE.h"
#include "records/Wire.h"
#include "tests/testworld/ZoneGuest.h"

#include <gmock/gmock.h>

using namespace testworld;

namespace {

class WorldOptionsTest : public ZoneGuest {
protected:
    int32_t Redeem(const std::string& coupon) {
        Ask(78, wire::Put(coupon, 24));
        return Number(Hear(CouponAnswered).at(0), 0);
    }
};

TEST_F(WorldOptionsTest, RemembersWhatItDoesNotRefuse) {
    Come(0);
    Ask(19, int32_t(3), int32_t(0));
    EXPECT_EQ(zone.character.mCommunityOptionInfo[3], 0);
    Steer("refuse");
    Ask(20, int32_t(6), int32_t(1));
    EXPECT_EQ(zone.character.mAutoHuntInfo[6], 2) << "who never chose moves about";
    // The refusal held for one request, so the same one is accepted now.
    Ask(20, int32_t(6), int32_t(1));
    EXPECT_EQ(zone.character.mAutoHuntInfo[6], 1);
}

TEST_F(WorldOptionsTest, ACouponBringsThingsOnce) {
    // In the order of the numbers that the answer carries.
    enum { Done, Unknown, Used, Over };
    Come(0);
    // Blanks around it and small letters do not matter, so the next line is the same coupon again.
    EXPECT_EQ(Redeem(" welcome "), Done);
    EXPECT_EQ(Redeem("WELCOME"), Used);
    EXPECT_EQ(Redeem("SPRING"), Over);
    EXPECT_EQ(Redeem("\xFF\x01'; --"), Unknown);
}

} // namespace
