/*
 * These tests play castle sieges from start to end in a simulated zone and check who holds the
 * castle, which gates stand and who is let in. Script lines given to Steer move the siege on, let
 * time pass or put the player somewhere, while Ask sends the requests of a player. Answers are
 * read with Hear, which uses up the news, and the rest is read straight from the zone. Order
 * matters: after bidding, one "siege" names the attacker, the second opens the castle to both
 * sides and the third begins the war.
 */
#include "rules/CastleSiege.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Guilds.h"

using namespace testworld;

namespace {

// Castle is a zone and Baekho a character; the other three are request numbers, which go first
// into Ask.
constexpr int32_t Castle = 65, Baekho = 0, Bids = 67, MovesGate = 103, Occupies = 106;

class SiegesTest : public ZoneGuest {
protected:
    SiegesTest() {
        Come(Baekho);
        Steer("pass 0.1");
    }
    // A first number of 0 in the answer means that he is let in, and only Enter then brings him
    // there. A failed ASSERT leaves just this helper, so the calling test would run on outside the
    // castle.
    void GoToCastle() {
        Ask(5, 10, Castle, 0);
        ASSERT_EQ(Number(Hear(ZoneChanged).at(0), 0), 0);
        Enter(zone);
        Steer("pass 1");
    }
    // Does nothing if the state is already reached. Otherwise it ends because the stages come
    // round in a circle, so any real state turns up within one round.
    void GoOnTo(UtilitySetting::SiegeState state) {
        while (zone.castles.mCastleWarState != state)
            Steer("siege");
    }
    /// The last that was built.
    Monster& Piece(int32_t kind) {
        // Broken pieces stay in the list with no life, and later sieges may add more of the same
        // kind, hence the search from the back. The end is not checked for, so a piece of this
        // kind must have been built before.
        return *std::find_if(zone.monsters.rbegin(), zone.monsters.rend(),
                             [=](const Monster& monster) { return monster.seen.mIndex == kind; });
    }
    // Counts only the others: the player himself is zone.own and not among the strollers.
    int64_t Living(int32_t side) const {
        return std::ranges::count_if(
            zone.strollers, [=](const Stroller& other) { return other.side == side && other.look.mLifeInfo[1] > 0; });
    }
};

TEST_F(SiegesTest, TheHighestBidAttacksAndMayTakeTheCastle) {
    const std::string holder = zone.castles.mCastle_1_Master_GuildName;
    Ask(Bids, 7, 40, 1);
    EXPECT_EQ(Hear(CastlesAre).size(), 1u);
    Ask(Bids, 7, 400, 1);
    EXPECT_TRUE(Hear(CastlesAre).empty()) << "it has not so many tickets";
    Steer("siege");
    EXPECT_EQ(zone.castles.mCastle_1_Attack_GuildName, "Nine Peaks");
    Steer("siege");
    GoToCastle();
    Steer("siege");
    Steer("pass 100");
    EXPECT_EQ(Piece(382).Life(), 0) << "the great gate has fallen";
    EXPECT_GT(Piece(385).Life(), 0);
    Steer("place 0 147");
    Ask(Occupies);
    EXPECT_NE(Number(Hear(StandardTouched).at(0), 0), 0) << "the inner gate stands before it";
    // The blow takes exactly the life that is left, so the gate falls at once and the second
    // attempt can begin.
    Hurt(zone, Piece(385), Piece(385).Life()); // by himself, while the others storm a side gate
    // Empties the news, so that the first line heard below comes from the second attempt and not
    // from the refused one.
    Hear(NewsAre);
    Ask(Occupies);
    const std::string begins = Hear(NewsAre).at(0);
    // The last three digits carry the zone; what stands above them is not checked here.
    EXPECT_EQ(Number(begins, 54) % 1000, Castle) << "where all see how long he needs";
    // Taking the castle needs time: after 5 it still has its old master, after 5 + 6 = 11 the new
    // one.
    Steer("pass 5");
    EXPECT_EQ(zone.castles.mCastle_1_Master_GuildName, holder);
    Steer("pass 6");
    EXPECT_EQ(zone.castles.mCastle_1_Master_GuildName, "Nine Peaks");
    Steer("pass 60");
    EXPECT_EQ(zone.castles.mCastleWarState, 1) << "guilds bid again";
}

TEST_F(SiegesTest, EverySiegeHasTwoSides) {
    constexpr int32_t heukryong = 2; // of a guild that bids by itself otherwise
    std::set<std::string> holders;
    const auto isOwnTribes = [&] {
        return FindGuild(zone, zone.castles.mCastle_1_Master_GuildName)->mTribe == zone.own.mTribe[0];
    };
    // Twenty rounds are played with a guild that does not bid by itself, then twenty with one that
    // does. Each round starts and ends in state 1, when guilds bid.
    for (int siege = 0; siege < 40; ++siege) {
        if (siege == 20)
            Come(heukryong);
        EXPECT_FALSE(siege < 20 && isOwnTribes()) << siege << ": his guild could not bid";
        for (int32_t i = 0; i < zone.castles.mCastle_1_Bid_GuildName.Length(); ++i) {
            const G_GUILD_INFO* bidder = FindGuild(zone, zone.castles.mCastle_1_Bid_GuildName[i]);
            // No guild may bid more than it has. A bidder that cannot be found counts as having 0,
            // so any real bid in its name fails too.
            EXPECT_GE(bidder ? bidder->mBidMoney : 0, zone.castles.mCastle_1_Bid_Money[i]) << siege;
        }
        Steer("siege");
        EXPECT_FALSE(zone.castles.mCastle_1_Attack_GuildName.empty());
        EXPECT_NE(zone.castles.mCastle_1_Attack_GuildName, zone.castles.mCastle_1_Master_GuildName) << siege;
        // The step stands in the loop's head, so the holder is noted at every stage before moving
        // on. A master who changes with the last step is noted in the next round.
        for (; zone.castles.mCastleWarState != 1; Steer("siege"))
            holders.insert(zone.castles.mCastle_1_Master_GuildName);
    }
    EXPECT_GT(holders.size(), 1u);
    Come(Baekho);
    // The castle is handed over directly, without a siege, to see that a guild cannot bid for what
    // it holds; an answer other than 0 is a refusal.
    zone.castles.mCastle_1_Master_GuildName = "Nine Peaks";
    Ask(Bids, 7, 40, 1);
    EXPECT_NE(Number(Hear(GuildGiven).at(0), 0), 0) << "it is theirs";
}

TEST_F(SiegesTest, AFlagGathersThoseWhoStormTheCastle) {
    constexpr int32_t flag = 1533;
    // The slot is looked up anew at each use, and true means that the item was accepted. The same
    // flag must fail before the war and work in it.
    const auto raiseFlag = [&] {
        Ask(21, SlotOf(zone, flag), -1, -1);
        return Number(Hear(ItemUsed).at(0), 0) == 0;
    };
    Steer("give 1533 2");
    Steer("siege attack");
    Steer("siege");
    GoToCastle();
    EXPECT_FALSE(raiseFlag()) << "the war has not begun";
    Steer("siege");
    Steer("place 60 -140");
    EXPECT_TRUE(raiseFlag());
    int32_t gathered = 0;
    for (const Stroller& fighter : zone.strollers)
        gathered += fighter.side == zone.melee.ownSide && Distance(fighter.place, PlaceOf(zone.own)) < 10;
    // Twelve is the whole side, so nobody may be left behind, wherever he fought before.
    EXPECT_EQ(gathered, 12);
}

TEST_F(SiegesTest, ALostBidCostsNothing) {
    const auto tickets = [&] { return FindGuild(zone, "Nine Peaks")->mBidMoney; };
    // Read once for both rounds: the bid of 3 loses and leaves the sum as it was, so the winning
    // bid of 20 can still be compared with it.
    const int32_t before = tickets();
    for (const auto& [bid, cost] : {std::pair(3, 0), {20, 20}}) {
        Ask(Bids, 7, bid, 1);
        Hear(SomebodySays);
        Steer("siege");
        EXPECT_EQ(tickets(), before - cost);
        EXPECT_EQ(Hear(SomebodySays).size(), cost == 0 ? 1u : 0u) << "who has lost hears of it";
        // With the step above these make five, a full round, so that the next bid falls into the
        // time of bidding again.
        for (int stage = 0; stage < 4; ++stage)
            Steer("siege");
    }
}

TEST_F(SiegesTest, AGuildReadsOfPaidTicketsWhenItsBidIsNoneAnyMore) {
    for (const char* member : {"level 145", "level 20"}) {
        Steer(member);
        Ask(Bids, 7, 13, 1);
        zone.news.clear();
        Steer("siege");
        std::vector<int32_t> told;
        // Each message starts with its own length, and its number follows 4 bytes later. Lengths
        // of 12 and 20 would put the heads at 0 and 12 and end the walk at 32.
        for (size_t at = 0; at < zone.news.size(); at += Number(zone.news, at))
            told.push_back(Number(zone.news, at + 4));
        const auto castles = std::ranges::find(told, CastlesAre);
        ASSERT_NE(castles, told.end()) << member;
        // The order is what counts: the guild's tickets may be told only after the news that its
        // bid is gone, and exactly once.
        EXPECT_EQ(std::count(told.begin(), castles, GuildOwns), 0) << member;
        EXPECT_EQ(std::count(castles, told.end(), GuildOwns), 1) << member;
        for (int stage = 0; stage < 4; ++stage)
            Steer("siege");
    }
}

TEST_F(SiegesTest, WhoHasPaidToAttackDoesSoAfterARestart) {
    Ask(Bids, 7, 40, 1);
    Steer("siege");
    Steer("siege");
    // Forgetting the running siege stands for the restart. Who attacks must then come from
    // zone.castles, which is kept.
    zone.siege = {};
    Enter(zone);
    GoToCastle();
    Steer("siege");
    Steer("pass 100");
    EXPECT_EQ(Piece(382).Life(), 0) << "the great gate has fallen";
}

TEST_F(SiegesTest, WhoStandsAtTheStandardInTheEndKeepsTheCastle) {
    for (const auto& [place, keeps] : {std::pair("place 5 140", true), {"place 5 100", false}}) {
        Steer("siege defend");
        GoToCastle();
        while (zone.castles.mCastleWarState != UtilitySetting::SiegeWar)
            Steer("siege");
        // The war ends between 590 and 590 + 11 = 601, so he takes his place just before the end
        // and is judged by where he stands then.
        Steer("pass 590");
        EXPECT_EQ(Piece(385).Life(), 0) << "the inner gate has fallen";
        EXPECT_FALSE(Hear(SomebodySays).empty()) << "he hears what to do";
        Steer(place);
        // So much life outlasts the blows of the last moments; if he fell, his place would prove
        // nothing.
        zone.own.mLifeInfo = {1000000, 1000000};
        Steer("pass 11");
        EXPECT_EQ(zone.castles.mCastle_1_Master_GuildName == "Nine Peaks", keeps);
        Steer("pass 30");
    }
}

TEST_F(SiegesTest, EachSiegeBeginsAnewForWhoeverStaysInTheCastle) {
    constexpr int32_t defend = 1, attack = 2, each = 12, summoned = 1526;
    Steer("siege defend");
    GoToCastle();
    Steer("give " + std::to_string(summoned));
    Ask(21, SlotOf(zone, summoned), -1, -1);
    const auto guards = [&] {
        // Gates do not count, since they are still. The summoned guard is already among the seven,
        // so the same number at the end shows that he has stayed and that nobody was added.
        return std::ranges::count_if(zone.monsters, [](const Monster& m) { return !m.still && m.Life() > 0; });
    };
    EXPECT_EQ(guards(), 7);
    for (int siege = 0; siege < 4; ++siege) {
        GoOnTo(UtilitySetting::SiegeWar);
        EXPECT_EQ(Living(defend), each) << siege;
        EXPECT_EQ(Living(attack), each) << siege;
        Steer("pass 80");
        EXPECT_GT(Piece(382).Life(), 0) << siege << ": the great gate was broken in the last one";
        Steer("place 0 140");
        zone.own.mLifeInfo = {1000000, 1000000};
        // 80 + 525 = 605 leads past the end of the war, after which even the inner gate, broken
        // late in a war, has to stand again.
        Steer("pass 525");
        EXPECT_GT(Piece(385).Life(), 0) << siege << ": gates stand again";
        GoOnTo(UtilitySetting::SiegeBidding);
        Steer("pass 20");
        EXPECT_EQ(Living(attack), 0) << siege;
        EXPECT_EQ(Living(defend), each) << siege;
    }
    EXPECT_EQ(ZoneOf(zone.character), Castle);
    EXPECT_EQ(guards(), 7) << "whom he has paid stays";
}

TEST_F(SiegesTest, GuardsLeaveTheirLordAlone) {
    Steer("siege defend");
    Steer("level 124");
    GoToCastle();
    Steer("place 4 121"); // beside an archer
    Steer("pass 2");
    // The member itself is the predicate, so a single angry monster is enough to fail.
    EXPECT_TRUE(std::ranges::none_of(zone.monsters, &Monster::angry));
}

TEST_F(SiegesTest, WhoeverHasLostTheCastleIsLedHomeOnceGuildsBid) {
    Steer("siege defend");
    GoToCastle();
    GoOnTo(UtilitySetting::SiegeWar);
    Steer("pass 300");
    Steer("place 0 0");
    Steer("siege");
    // Everything below is about a loser; had his guild kept the castle, it would say nothing.
    ASSERT_NE(zone.castles.mCastle_1_Master_GuildName, "Nine Peaks");
    Steer("pass 25");
    EXPECT_EQ(ZoneOf(zone.character), Castle) << "he sees who has won";
    // He stays for 25 and is gone after 25 + 10 = 35, so he is led home somewhere between.
    Steer("pass 10");
    EXPECT_EQ(ZoneOf(zone.character), 1);
}

TEST_F(SiegesTest, WhoeverAttacksHisAllysCastleComesInFromOutside) {
    Steer("siege");
    GoOnTo(UtilitySetting::SiegeBidding);
    // The alliance is written straight into his guild. It lets him into the castle while guilds
    // bid, and his own bid then makes him its enemy, who must be put outside.
    OwnGuild(zone)->mAllianceName[0] = zone.castles.mCastle_1_Master_GuildName;
    GoToCastle();
    Steer("pass 5");
    EXPECT_EQ(ZoneOf(zone.character), Castle);
    Ask(Bids, 7, 40, 1);
    Steer("siege");
    Steer("pass 5");
    EXPECT_EQ(ZoneOf(zone.character), 1);
}

TEST_F(SiegesTest, WhoeverComesBackFindsTheGatesOpenThatWereStormed) {
    Steer("siege attack");
    Steer("siege");
    GoToCastle();
    Steer("siege");
    Hurt(zone, Piece(384), Piece(384).Life()); // by himself
    Steer("pass 200");
    Enter(zone);
    Steer("pass 1");
    // Unlike Piece, this also works when no piece of the kind was built, as may be after coming in
    // again.
    const auto stands = [&](int32_t kind) {
        return std::ranges::count_if(zone.monsters,
                                     [=](const Monster& m) { return m.seen.mIndex == kind && m.Life() > 0; }) > 0;
    };
    EXPECT_FALSE(stands(382));
    EXPECT_FALSE(stands(384));
    EXPECT_TRUE(stands(385));
}

TEST_F(SiegesTest, AlliesFightOnTheSameSide) {
    Steer("siege attack");
    // Puts another guild in the attacker's place and keeps the old name, to make sure that it
    // really was his own.
    const std::string attacker = std::exchange(zone.castles.mCastle_1_Attack_GuildName, "Old Pine");
    ASSERT_EQ(attacker, "Nine Peaks");
    // Asks only for leave and does not move him, so it can be tried before and after the alliance
    // is made.
    const auto enters = [&] {
        Ask(5, 10, Castle, 0);
        return Number(Hear(ZoneChanged).at(0), 0) == 0;
    };
    Steer("siege");
    EXPECT_FALSE(enters());
    OwnGuild(zone)->mAllianceName[0] = "Old Pine";
    EXPECT_TRUE(enters());
    Enter(zone);
    Steer("pass 1");
    Steer("siege");
    EXPECT_GT(std::ranges::count(zone.strollers, zone.melee.ownSide, &Stroller::side), 0);
    Steer("place 0 147");
    Ask(Occupies);
    EXPECT_NE(Number(Hear(StandardTouched).at(0), 0), 0) << "its master takes the castle";
}

TEST_F(SiegesTest, WhoHoldsTheCastleCommandsItsGates) {
    Ask(5, 9, Castle, 0);
    EXPECT_NE(Number(Hear(ZoneChanged).at(0), 0), 0) << "it is another's";
    Steer("siege defend");
    GoToCastle();
    // What is asked for and what the gate then shows are different numbers: opens goes into the
    // request, open is the action of a gate that stands open.
    constexpr int32_t greatGate = 1, opens = 1, open = 2;
    Ask(MovesGate, greatGate, opens);
    EXPECT_EQ(Piece(382).seen.mG_ACTION_INFO.mIndex, open);
    EXPECT_NE(Piece(385).seen.mG_ACTION_INFO.mIndex, open);
    // He dies at -120, before the gates, and must rise beyond 108, so the check cannot pass by his
    // staying where he fell.
    Steer("place 0 -120");
    Steer("die");
    Ask(11, 0);
    EXPECT_GT(PlaceOf(zone.own).z, 108) << "he rises behind all gates";
}

} // namespace
