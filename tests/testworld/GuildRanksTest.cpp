/*
 * Checks what a guild's master may do: give out ranks and powers, pay from the safe, buy in the
 * guild's shop and call a boss. The tests send requests as the master and read the result code,
 * then look at the guild, the hero or the raid in the zone. Refused requests are tried next to
 * granted ones, and the sums afterwards show that they took nothing.
 */
#include "testworld/zone/GuildRanks.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Guilds.h"

using namespace testworld;

namespace {

/// Before the master of a guild with two deputies.
class GuildRanksTest : public ZoneGuest {
protected:
    void SetUp() override { Come(0, 86); }
    G_GUILD_INFO& Own() { return *OwnGuild(zone); }
    template <class... Fields> int32_t Reply(Told reply, int32_t id, const Fields&... fields) {
        Ask(id, fields...);
        const std::vector<std::string> heard = Hear(reply);
        return heard.empty() ? -1 : Number(heard.back(), 0);
    }
    // The name is read when the request is made, so after an expulsion the same row may mean
    // somebody else.
    wire::Put Member(int32_t row) { return {Own().mMemberName[row], 21}; }
};

TEST_F(GuildRanksTest, TheMasterLeads) {
    EXPECT_EQ(Reply(MemberRoleSet, 69, Member(5), 2), 1) << "there are two deputies";
    // This takes a deputy's rank away, which makes room for the one refused before.
    EXPECT_EQ(Reply(MemberRoleSet, 69, Member(1), 3), 0);
    EXPECT_EQ(Reply(MemberRoleSet, 69, Member(5), 2), 0);
    // One number for each of the ten powers; only the second is granted.
    EXPECT_EQ(Reply(MemberPowersSet, 70, Member(5), 0, 1, 0, 0, 0, 0, 0, 0, 0, 0), 0);
    EXPECT_EQ(UtilitySetting::GuildPowersOf(Own(), Own().mMemberName[5]),
              (std::vector<int32_t>{0, 1, 0, 0, 0, 0, 0, 0, 0, 0}));
    EXPECT_EQ(Reply(CallNameSet, 71, Member(0), wire::Put{"Gatekeeper", 21}), 0);
    EXPECT_EQ(zone.own.mGuildMemberCallName, "Gatekeeper");

    EXPECT_EQ(Reply(GuildHandedOver, 72, Member(4)), 0);
    EXPECT_EQ(Reply(MemberExpelled, 60, Member(4)), 0);
    // The heir has been expelled, so the guild must forget him and wait for another to be named.
    EXPECT_EQ(Own().mDelegationName, "") << "nobody else of that name follows";
    EXPECT_EQ(Reply(GuildHandedOver, 72, Member(5)), 0);
    Steer("heir");
    Ask(99);
    EXPECT_EQ(Own().mMaster, Own().mMemberName[5]);
    // The old master becomes a plain member, and with that he loses the right to give ranks.
    EXPECT_EQ(zone.own.mGuildMemberRole, 3);
    EXPECT_EQ(Reply(MemberRoleSet, 69, Member(2), 3), 1) << "he leads no longer";
}

TEST_F(GuildRanksTest, TheSafePaysWhatItHolds) {
    Steer("safe 5 100");
    // Asking for more than the 5 in the safe pays nothing, so all 5 are still there for the next
    // request.
    EXPECT_EQ(Reply(MemberPaid, 108, Member(3), 6), 1);
    EXPECT_EQ(Reply(MemberPaid, 108, Member(3), 5), 0);
    EXPECT_EQ(Own().mGoldSafe, 0);
}

TEST_F(GuildRanksTest, TheShopSellsItsStep) {
    constexpr int32_t guildShop = 3, ofThisStep = 2004, ofAnother = 24;
    const int32_t points = zone.character.mContributionPoint;
    EXPECT_EQ(Reply(ThingBought, 28, guildShop, ofAnother, 20, 0), 1);
    EXPECT_EQ(Reply(ThingBought, 28, guildShop, ofThisStep, 1, 0), 0);
    EXPECT_EQ(Reply(ThingBought, 28, guildShop, ofThisStep, 1, 0), 1) << "one a day";
    // Three requests, but only the granted one costs points.
    EXPECT_EQ(zone.character.mContributionPoint, points - 2500);
}

TEST_F(GuildRanksTest, ACalledBossBringsAChest) {
    Steer("safe 0 150");
    EXPECT_EQ(Reply(GuildRaidBegun, 98), 0);
    EXPECT_EQ(Reply(GuildRaidBegun, 98), 1) << "one at a time";
    // A raid costs 100 of the 150; the second, refused one takes nothing.
    EXPECT_EQ(Own().mMoneySafe[1], 50);
    Monster* boss = FindMonster(zone, zone.guildRaid.boss);
    ASSERT_TRUE(boss);
    EXPECT_EQ(boss->seen.mIndex, 607);
    // A blow of all the life it has left ends the boss at once; the zone gives the reward in the
    // seconds after.
    Hurt(zone, *boss, boss->Life());
    Steer("pass 2");
    EXPECT_EQ(zone.guildRaid.zone, 0);
    EXPECT_EQ(std::ranges::count(zone.character.mInventoryInfo, 2032, &ITEM_FACTOR::mIndex), 1);
}

TEST_F(GuildRanksTest, ABossWhomNobodyBeatsGoesWithoutReward) {
    Steer("safe 0 150");
    Ask(98);
    // A raid lasts an hour: 3599 seconds leave the boss standing, and two more carry it over the
    // end.
    Steer("pass 3599");
    const int32_t boss = zone.guildRaid.boss, experience = zone.character.mExperience;
    const size_t things = zone.things.size();
    // Forgets monsters that went earlier, so that the boss is the only one counted below.
    Hear(MonsterGoes);
    Steer("pass 2");
    EXPECT_FALSE(FindMonster(zone, boss));
    EXPECT_EQ(Hear(MonsterGoes).size(), 1u);
    EXPECT_EQ(zone.character.mExperience, experience);
    EXPECT_EQ(zone.things.size(), things);
}

} // namespace
