/*
 * Asks the zone for its rankings, decodes the answer into a record, and checks the order, the
 * split by tribe and the mails that come as days pass. Each call of Ranking sends a new request,
 * so what a test has just changed shows in the next answer.
 */
#include "records/G_RANK_INFO.h"
#include "tests/testworld/ZoneGuest.h"

using namespace testworld;

namespace {

class RankingsTest : public ZoneGuest {
protected:
    G_RANK_INFO Ranking() {
        Ask(31);
        const std::string told = Hear(RankingIs).back();
        auto ranking = Fresh<G_RANK_INFO>();
        wire::WireReader message({reinterpret_cast<const uint8_t*>(told.data()), told.size()});
        // The record starts behind four bytes of the message.
        message.Skip(4);
        message(ranking);
        return ranking;
    }
    int32_t OwnPlace() {
        const G_RANK_INFO ranking = Ranking();
        const auto& all = ranking.mRANK_TRIBE_0_AVATAR_INFO;
        // A name that isn't on the list gives the list's length, so it counts as behind all
        // others.
        return int32_t(std::ranges::find(all, zone.own.mAvatarName, &RANK_AVATAR_INFO_FACTOR::mAvatarName) -
                       all.begin());
    }
};

TEST_F(RankingsTest, WhoGrowsStrongerClimbs) {
    Come(1);
    const int32_t before = OwnPlace();
    Steer("level 158");
    zone.character.mStrength += 500;
    EXPECT_LT(OwnPlace(), before);
}

TEST_F(RankingsTest, TribesHaveTheirOwnLists) {
    Come(0);
    const G_RANK_INFO ranking = Ranking();
    EXPECT_EQ(ranking.mRANK_TRIBE_0_GUILD_INFO[0].mGuildName, "Ember Crown");
    EXPECT_EQ(ranking.mRANK_TRIBE_1_GUILD_INFO[0].mGuildName, "Black River");
    for (const RANK_AVATAR_INFO_FACTOR& character : ranking.mRANK_TRIBE_3_AVATAR_INFO)
        EXPECT_TRUE(character.mAvatarName.empty() || (character.mTribe_1 == 3 && character.mTribe_2 == 0));
}

TEST_F(RankingsTest, TheBestHundredAreSentAGiftAWeek) {
    Come(0);
    Steer("pass 10");
    // The steps share one guest and build on each other, so they can't be reordered.
    for (const auto& [days, mails] : {std::pair(6, 0u), {1, 1u}, {-7, 0u}, {7, 0u}, {40, 1u}}) {
        SetClockOn(days);
        Hear(0);
        Steer("pass 60");
        EXPECT_EQ(Hear(MailHasCome).size(), mails) << days;
    }
}

} // namespace
