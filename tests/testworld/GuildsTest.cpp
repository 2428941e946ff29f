/*
 * Follows guilds from their founding to their end: applications, ranks, expulsion, gifts, the
 * search by name and the shop. Requests go through Reply, which gives back the zone's result,
 * while Steer plays the other people or lets time pass. A member is known to his guild by name,
 * and the tests with a slot check that a hero who comes back is matched to the right row even if
 * his name has changed. The guild is looked up by the hero's guild name, so he must be in one when
 * Own is called.
 */
#include "testworld/zone/Guilds.h"
#include "rules/GuildRoles.h"
#include "tests/testworld/ZoneGuest.h"

using namespace testworld;

namespace {

enum Hero { Master, Loner }; // of the sample account

class GuildsTest : public ZoneGuest {
protected:
    /// The reply to one request; -1 for none.
    template <class... Fields> int32_t Reply(Told reply, int32_t id, const Fields&... fields) {
        // The last answer counts, by its first number; 0 means granted.
        Ask(id, fields...);
        const std::vector<std::string> heard = Hear(reply);
        return heard.empty() ? -1 : Number(heard.back(), 0);
    }
    const G_GUILD_INFO& Own() {
        return *std::ranges::find(zone.guilds, zone.character.mGuildName, &G_GUILD_INFO::mGuildName);
    }
    static wire::Put Name(const char* name) { return {name, 21}; }
};

TEST_F(GuildsTest, OneFoundsAGuildAndEndsIt) {
    Come(Loner);
    EXPECT_EQ(Reply(GuildFounded, 54, Name("Foxes"), 7, 1), 1) << "without silver";
    zone.character.mInventorySilverMoney = 150000;
    EXPECT_EQ(Reply(GuildFounded, 54, Name("Nine Peaks"), 7, 1), 3);
    EXPECT_EQ(Reply(GuildFounded, 54, Name("Foxes"), 7, 1), 0);
    // The founding costs 100000. The refused try with a name already taken has cost nothing.
    EXPECT_EQ(zone.character.mInventorySilverMoney, 50000);
    EXPECT_EQ(zone.own.mGuildMemberRole, 1);
    EXPECT_EQ(zone.guilds.size(), 6u);
    EXPECT_EQ(Reply(AllianceAsked, 73, Name("Old Pine")), 0);
    Steer("alliance accept");
    ASSERT_EQ(Own().mAllianceName[0], "Old Pine");
    // He is the only member, so his leaving ends the guild. A master with members is refused, as
    // the next test shows.
    EXPECT_EQ(Reply(GuildLeft, 59), 0);
    EXPECT_EQ(zone.own.mGuildName, "");
    ASSERT_EQ(zone.guilds.size(), 5u);
    // The ally must be released as well, or it would stay bound to a guild that is gone.
    EXPECT_EQ(zone.guilds[3].mAllianceName[0], "") << "free for others";
}

TEST_F(GuildsTest, AGuildTakesWhoHasApplied) {
    Come(Loner);
    EXPECT_EQ(Reply(GuildAppliedTo, 56, Name("White Crane")), 1) << "it is full";
    EXPECT_EQ(Reply(GuildAppliedTo, 56, Name("Old Pine")), 0);
    EXPECT_EQ(Reply(GuildAppliedTo, 56, Name("Three Reeds")), 1) << "one at a time";
    // An open application blocks the next one, so it has to be taken back first.
    EXPECT_EQ(Reply(ApplicationTakenBack, 57), 0);
    EXPECT_EQ(Reply(GuildAppliedTo, 56, Name("Three Reeds")), 0);
    Steer("pass 20");
    EXPECT_EQ(zone.character.mGuildName, "Three Reeds");
    EXPECT_EQ(Own().mPerson, 9);
    Steer("promote 1");
    EXPECT_EQ(Own().mMaster, zone.own.mAvatarName);
    EXPECT_EQ(Reply(GuildLeft, 59), 1) << "a master stays with his members";
}

TEST_F(GuildsTest, TheMasterAnswersWhoApplies) {
    Come(Master);
    Steer("apply Nari");
    Steer("apply Garam");
    EXPECT_EQ(Reply(ApplicationAnswered, 58, Name("Nari"), 1), 0);
    // Answering uses up the application, so the same answer finds nothing the second time.
    EXPECT_EQ(Reply(ApplicationAnswered, 58, Name("Nari"), 1), 1);
    EXPECT_EQ(Reply(ApplicationAnswered, 58, Name("Garam"), 2), 0);
    // One of the two was admitted; the other was refused with answer 2 and adds nobody.
    EXPECT_EQ(Own().mPerson, 28);
    EXPECT_EQ(Reply(MemberExpelled, 60, Name("Nari")), 0);
    EXPECT_EQ(Reply(MemberExpelled, 60, Name("Baekho")), 1);
    EXPECT_EQ(Own().mPerson, 27);
}

TEST_F(GuildsTest, WhoIsExpelledHasLeftAndWhoHasANewNameHasNot) {
    enum Slot { First = 1, Second };
    const auto come = [&](Slot slot, const char* name) {
        zone.slot = slot;
        // A fresh copy each time, as if the save in that slot had just been loaded; the sample
        // itself stays as it is.
        zone.character = CopyOf(Accounts::SampleCharacters()[Loner]);
        ArriveIn(zone.character, 1);
        zone.character.mAvatarName = name;
        zone.character.mLoginTime = 1; // he has been there
        zone.character.mGuildName = "Three Reeds";
        zone.character.mGuildMemberRole = GuildMember;
        Enter(zone);
        Steer("pass 100"); // and a day of his guild
        return zone.character.mGuildName;
    };
    EXPECT_EQ(come(First, "Nari"), "Three Reeds");
    zone.royal.fame["Nari"] = 500;
    // Same slot, other name: it is the same hero, so his row in the guild and his fame have to
    // move to the new name.
    EXPECT_EQ(come(First, "Bora"), "Three Reeds");
    EXPECT_EQ(zone.royal.fame["Bora"], 500) << "nor is he forgotten elsewhere";
    const int32_t members = Own().mPerson;
    EXPECT_LT(RowOf(Own(), "Nari"), 0) << "that was he";
    // Another slot is another hero, who gets a row of his own instead of taking over Bora's.
    come(Second, "Duri");
    EXPECT_EQ(Own().mPerson, members + 1);
    Steer("promote 2");
    EXPECT_EQ(Reply(MemberExpelled, 60, Name("Duri")), 1) << "nobody expels himself";
    EXPECT_EQ(Reply(MemberExpelled, 60, Name("Bora")), 0);
    // His save still names the guild when he comes back, but he was expelled while away, so
    // entering must clear it.
    EXPECT_EQ(come(First, "Bora"), "");
}

/// Heroes of earlier versions have names that nobody may take any more.
TEST_F(GuildsTest, NobodyOfTheWorldIsTakenForAnOlderHero) {
    constexpr int32_t island = 78;
    const auto come = [&](const char* name, int32_t number = 1) {
        zone.character = CopyOf(Accounts::SampleCharacters()[Loner]);
        zone.character.mAvatarName = name;
        ArriveIn(zone.character, number);
        Enter(zone);
    };
    // The hero has the name of the guild's master. It is the one of the world who is renamed, in
    // the master's field and in the list of members alike.
    come("Baekho");
    EXPECT_EQ(Reply(GuildAppliedTo, 56, Name("Nine Peaks")), 0);
    Steer("admit");
    EXPECT_EQ(zone.own.mGuildMemberRole, GuildMember);
    EXPECT_EQ(Own().mMaster, "Old Baekho");
    EXPECT_EQ(Own().mMemberName[0], Own().mMaster);

    Steer("battle alone");
    Steer("battle");
    come("Bora", island);
    // The number stays whole: the one who shares the hero's name is there under another, not left
    // out.
    EXPECT_EQ(zone.strollers.size(), 29u);
    EXPECT_FALSE(FindStroller(zone, "Bora"));
    EXPECT_TRUE(FindStroller(zone, "Old Bora"));
}

/// He needs nothing but patience: a hero of level 51 calls its first boss, one of 124 bids for a castle.
TEST_F(GuildsTest, AFoundersGuildGetsToItsFirstRaidAndToItsFirstBid) {
    constexpr int32_t hollow = 86, callsBoss = 98, bids = 7, castle = 1, members = 10, siegeLevel = 124;
    Come(Loner);
    Steer("level 51");
    zone.character.mInventorySilverMoney = 100000;
    ASSERT_EQ(Reply(GuildFounded, 54, Name("Foxes"), 7, 1), 0);
    const auto pass = [&](int32_t minutes) {
        for (; minutes > 0; --minutes) {
            // Minute by minute, because applicants come one after another and each has to be
            // admitted before the founder looks again.
            Steer("pass 60");
            // A copy, since the answer may clear the entry that it was read from.
            const std::string applicant = Own().mPermitNameInfo[0];
            EXPECT_TRUE(applicant.empty() || Reply(ApplicationAnswered, 58, Name(applicant.c_str()), 1) == 0);
        }
    };
    ArriveIn(zone.character, hollow);
    Enter(zone);
    // The founder is alone and refused; after half an hour with ten members the same request is
    // granted.
    EXPECT_EQ(Reply(GuildRaidBegun, callsBoss), 1);
    pass(30);
    EXPECT_EQ(Own().mPerson, members);
    EXPECT_EQ(Reply(GuildRaidBegun, callsBoss), 0);

    Steer("level " + std::to_string(siegeLevel));
    pass(120);
    // The members have to grow along with their master, not stay at the level at which they
    // joined.
    for (int32_t row = 0; row < members; ++row)
        EXPECT_EQ(Own().mMemberLevel[row], siegeLevel) << row;
    EXPECT_EQ(Reply(GuildGiven, 67, bids, 1, castle), 0);
}

TEST_F(GuildsTest, WhatIsGivenBelongsToTheGuild) {
    Come(Master);
    const int32_t points = Own().mScore[1], bids = Own().mBidMoney;
    EXPECT_EQ(Reply(GuildGiven, 67, 2, 400, 0), 0);
    EXPECT_EQ(Reply(GuildGiven, 67, 2, 1000000, 0), 1);
    EXPECT_EQ(Reply(GuildGiven, 67, 6, 8, 0), 0);
    EXPECT_EQ(Reply(GuildGiven, 67, 6, 1, 0), 1) << "none is left";
    // Only the 400 and the 8 that were granted are counted; what he did not have has changed
    // nothing.
    EXPECT_EQ(Own().mScore[1], points + 400);
    EXPECT_EQ(Own().mBidMoney, bids + 8);
}

TEST_F(GuildsTest, OnlyThoseOfHisTribeAreFound) {
    Come(Loner);
    Ask(55, Name(""), 1, 1);
    EXPECT_EQ(Number(Hear(GuildsFound).at(0), 4), 5) << "strangers hold a castle, and stay to themselves";
}

TEST_F(GuildsTest, WhoLooksForOneNeedNotKnowItsCapitals) {
    constexpr int32_t ofHisTribe = 1, everywhere = 2, taken = 3;
    // Capitals and blanks around the name do not matter, but the place does: the same guild is
    // found everywhere and not among those of his tribe.
    const std::tuple<const char*, int32_t, int32_t> cases[] = {{"nine", ofHisTribe, 1},
                                                               {" NINE peaks ", everywhere, 1},
                                                               {"ember crown", everywhere, 1},
                                                               {"ember crown", ofHisTribe, 0}};
    Come(Loner);
    for (const auto& [name, where, count] : cases) {
        Ask(55, Name(name), where, 1);
        EXPECT_EQ(Number(Hear(GuildsFound).at(0), 4), count) << name << ", " << where;
    }
    for (const char* name : {"nine Peaks", "Ember Crown", "iron dunes"})
        EXPECT_EQ(Reply(GuildFounded, 54, Name(name), 7, 1), taken) << name;
}

TEST_F(GuildsTest, HisMasterCallsAMemberToAPlace) {
    constexpr int32_t granted = 0, hollow = 86, thirdChannel = 3000, nowhere = 999;
    Come(Loner);
    // The number holds channel and zone together: 3086 is zone 86 in the third channel.
    EXPECT_EQ(Reply(ZoneChanged, 92, thirdChannel + hollow), granted);
    EXPECT_NE(Reply(ZoneChanged, 92, nowhere), granted);
    // The refused call to nowhere must leave the place granted before it.
    EXPECT_EQ(ZoneOf(zone.character), hollow);
}

TEST_F(GuildsTest, AStepOfItsShopEndsWithItsTime) {
    constexpr int32_t week = 7 * 86400;
    Come(Master);
    G_GUILD_INFO& guild = *OwnGuild(zone);
    guild.mShopStep = 4;
    // A minute more than a week ago, so the step has just run out when the zone is entered.
    guild.mShopTime = int32_t(time(nullptr)) - week - 60;
    Enter(zone);
    // The guild is looked up again, because entering may have replaced the list that the reference
    // pointed into.
    EXPECT_EQ(OwnGuild(zone)->mShopStep, 2);
}

} // namespace
