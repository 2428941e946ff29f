/*
 * Drives raids, auctions, guardians and the stone through their stages and checks what the world
 * tells and keeps. Steer moves the world on, Hear takes out the news, and GoOnTo joins the two
 * until a given change is told. ComeTo places the hero without asking for admission, while Ask
 * goes through the rules that a client meets. Since Hear uses up the news, many tests clear or
 * save it before a step whose own news matters.
 */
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
        // Stops right after the stage that told of the change, so the test goes on from there.
        // Twenty stages without it fail the test, but FAIL returns from this method alone.
        for (int stage = 0; stage < 20; ++stage) {
            Steer("raid");
            for (const std::string& line : Hear(WorldIs))
                if (Number(line, 0) == change)
                    return;
        }
        FAIL() << "nothing brings change " << change;
    }
    // No rule is asked here, so closed places can be reached as well.
    void ComeTo(int32_t zoneNumber) {
        ArriveIn(zone.character, zoneNumber);
        Enter(zone);
    }
    // Looked up anew at each call, since monsters come and go with the stages; null while there is
    // none.
    const Monster* Boss() { return FindMonster(zone, zone.raid.boss); }
};

TEST_F(RaidsTest, WhomTheyDontAdmitTakesOverHowTheyStandWithoutAWord) {
    constexpr int32_t announced = 44, opens = 46, wholeRecord = 0, step = 2;
    // One level makes the difference: at 134 he gets the whole record both times, at 135 the
    // announcement and then the opening. The state is 2 for both in the end.
    for (const auto& [level, change] : {std::pair(134, wholeRecord), {135, opens}}) {
        zone.raid = {};
        zone.character.mLevel = level;
        Steer("raid fortress");
        EXPECT_EQ(Number(Hear(WorldIs).at(0), 0), level < 135 ? wholeRecord : announced);
        Steer("raid");
        EXPECT_EQ(Number(Hear(WorldIs).at(0), 0), change);
        EXPECT_EQ(zone.world.mDungeonRaidState(0, 0, step), 2);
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
    // Kept for later, because he leaves the fortress and both must be the same when he is back.
    const int32_t life = Boss()->Life(), points = zone.character.mWarDamagePoint;
    zone.news.clear();
    ComeTo(1);
    EXPECT_TRUE(Hear(RaidDoorsAre).empty());
    ComeTo(Fortress);
    // Hear empties all news whatever kind it looks for, so it is put back for the second question.
    const std::string news = zone.news;
    EXPECT_EQ(Number(Hear(RaidDoorsAre).at(0), 4), secondStep);
    zone.news = news;
    EXPECT_EQ(Number(Hear(WarDamageIs).at(0), 0), points);
    ASSERT_TRUE(Boss());
    EXPECT_EQ(Boss()->Life(), life);
}

/// Who comes again finds the way out of the waiting room open, though another ruler has come since.
TEST_F(RaidsTest, TheHallStaysOpenForWhoSignsInAgain) {
    constexpr int32_t hall = 181, opens = 67, secondRuler = 75;
    Steer("level 155");
    Steer("raid hall");
    ComeTo(hall);
    GoOnTo(secondRuler);
    // What he heard on the way here must go, for the list below has to hold just what entering
    // tells, in this order.
    zone.news.clear();
    Enter(zone);
    std::vector<int32_t> told;
    for (const std::string& line : Hear(WorldIs))
        told.push_back(Number(line, 0));
    EXPECT_EQ(told, (std::vector{opens, secondRuler}));
}

TEST_F(RaidsTest, OthersLeaveAPlace) {
    constexpr int32_t step = 2;
    GoOnTo(46);
    Steer("pass 59");
    // Still open, yet with room left: those who come in by themselves must not fill it before he
    // can.
    EXPECT_EQ(zone.world.mDungeonRaidState(0, 0, step), 2);
    EXPECT_LT(zone.world.mDungeonRaidNowPerson(0, 0, step), zone.world.mDungeonRaidMaxPerson(0, 0, step));
}

TEST_F(RaidsTest, GoldIsSetAsideForABidUntilSomebodyOutbidsIt) {
    constexpr int32_t bid = 82, high = 4000; // more than others pay
    const int32_t gold = zone.character.mGoldMoney;
    const auto offer = [&] {
        // Begins an auction and runs it until bids can be made, which is when `seconds` is no
        // longer 0.
        for (BeginAuction(zone); zone.auction.seconds == 0;)
            RunAuction(zone);
    };
    offer();
    Ask(bid, 120);
    EXPECT_EQ(zone.character.mGoldMoney, gold - 120);
    // Runs on only while he leads. Were he to win, his gold would stay away and the check below
    // would fail.
    while (zone.auction.seconds > 0 && zone.auction.bidder == zone.character.mAvatarName)
        RunAuction(zone);
    EXPECT_EQ(zone.character.mGoldMoney, gold);
    for (const bool ends : {false, true}) {
        offer();
        Ask(bid, high);
        EXPECT_EQ(zone.character.mGoldMoney, gold - high);
        // More than he has left after 4000 are set aside. The last check holds only if this second
        // bid takes nothing.
        Ask(bid, gold - 1);
        // A lost auction gives the 4000 back when he enters, which also restores his purse for the
        // second round. One that ends with him as winner keeps them.
        if (!ends)
            zone.auction = {}; // the world has started anew
        else
            while (zone.auction.seconds > 0)
                RunAuction(zone);
        Enter(zone);
        EXPECT_EQ(zone.character.mGoldMoney, ends ? gold - high : gold);
    }
}

TEST_F(RaidsTest, OthersBidLessThanTheShopsAsk) {
    constexpr int32_t sells = 24;
    for (int auction = 0; auction < 20; ++auction)
        for (BeginAuction(zone); RunAuction(zone);)
            ;
    int sold = 0;
    for (const std::string& news : Hear(NewsAre))
        if (Number(news, 0) == sells) {
            // The price is read from the end of the message, eight bytes before it. An amount of 0
            // counts as one piece.
            const int32_t item = Number(news, 4), amount = Number(news, 8), price = Number(news, news.size() - 8);
            EXPECT_LT(price, GoldForPiece(item) * std::max(amount, 1)) << item;
            ++sold;
        }
    // Without this the test would pass if nothing were sold. Over 20 auctions it takes more than
    // two sales each on average.
    EXPECT_GT(sold, 40);
}

TEST_F(RaidsTest, AKeyOpensTheFortressOnce) {
    constexpr int32_t toFortress = 12, key = 1547;
    const auto goes = [&] {
        Ask(5, toFortress, Fortress, 0);
        return Number(Hear(ZoneChanged).at(0), 0) == 0;
    };
    GoOnTo(46);
    Steer("give " + std::to_string(key));
    zone.channel = 2;
    EXPECT_TRUE(goes());
    EXPECT_EQ(zone.channel, 1) << "where all hear of it";
    EXPECT_LT(SlotOf(zone, key), 0);
    // Back outside and without a key he is refused, though he was let in before.
    ComeTo(1);
    EXPECT_FALSE(goes());
}

TEST_F(RaidsTest, ASignEndsWithItsRaidWhoeverPlaysMeanwhile) {
    constexpr int32_t ofOtherTribe = 1, announced = 1, open = 2, court = 0;
    // Reads the sign of whoever plays now, so after Come it looks at another tribe's.
    const auto state = [&] { return zone.world.mDungeonRaidState(zone.character.mTribe[0] - 1, 0, court); };
    Steer("level 100");
    Steer("raid court");
    Come(ofOtherTribe);
    EXPECT_EQ(state(), announced) << "his tribe is called, too";
    Steer("raid");
    EXPECT_EQ(state(), open);
    Come(0);
    // The time passes while the first hero plays; the sign of the other tribe has to end as well.
    Steer("pass 1000");
    Come(ofOtherTribe);
    EXPECT_EQ(state(), 0);
}

TEST_F(RaidsTest, ItsSignLeadsToItsChannel) {
    constexpr int32_t throughGate = 2, bySign = 4, dungeon = 26, first = 1, own = 2;
    constexpr struct {
        size_t stage; // of the court's raid, which calls from the second on
        int32_t way, channel;
    } cases[] = {{0, bySign, own}, {1, throughGate, own}, {1, bySign, first}};
    Steer("level 100");
    for (const auto& [stage, way, channel] : cases) {
        // Sets the stage directly and puts him on channel 2 again, as the case before may have
        // moved him.
        zone.raid = {.raid = 2, .stage = stage};
        zone.channel = own;
        zone.leaves = false;
        Ask(5, way, dungeon, 0);
        EXPECT_EQ(zone.channel, channel) << stage << ", " << way;
    }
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
    // Set just before the bids: 5000 less 4000 leave the 1000 checked below.
    zone.character.mGoldMoney = 5000;
    EXPECT_EQ(bid(0), tooLow);
    EXPECT_EQ(bid(4000), taken);
    Steer("pass 31");
    EXPECT_EQ(zone.character.mGoldMoney, 1000);
    EXPECT_GE(SlotOf(zone, sword), 0);

    EXPECT_GT(zone.character.mWarDamagePoint, 0);
    // Uses up older news, so that the 0 at the end must come from the stages that follow.
    Hear(WarDamageIs);
    for (int stage = 0; stage < 3 && zone.character.mWarDamagePoint > 0; ++stage)
        Steer("raid");
    EXPECT_EQ(zone.character.mWarDamagePoint, 0) << "the next raid counts anew";
    EXPECT_EQ(Number(Hear(WarDamageIs).at(0), 0), 0);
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
    // All four stones stand before their boss's stage ends; the next one must take them away
    // without a blow.
    EXPECT_EQ(standing(), 4);
    Steer("level 157");
    Steer("raid");
    EXPECT_EQ(standing(), 0);
    // In percent 70000000 would become 7000000000, while int32_t ends at 2147483647.
    EXPECT_GT(zone.character.mExperience, 70000000) << "so much in percent is more than a number holds";
}

TEST_F(RaidsTest, StonesHealTheSerpentAndFlowersProtectTheLord) {
    constexpr int32_t hall = 181, stones = 75, flowers = 80, flower = 622;
    Steer("raid hall");
    ComeTo(hall);
    GoOnTo(stones);
    Steer("pass 1");
    // Half its life is taken, so that there is something to heal.
    Hurt(zone, *FindMonster(zone, zone.raid.boss), Boss()->Life() / 2);
    const int32_t life = Boss()->Life();
    Steer("pass 5");
    EXPECT_GT(Boss()->Life(), life);
    EXPECT_GE(zone.character.mWarDamagePoint, life) << "what was earned stays";
    GoOnTo(flowers);
    // While the flowers stand, a tenth at most of a blow gets through; with the last of them gone
    // it is the whole.
    EXPECT_LE(ShareOfHarm(zone, *Boss()), 10);
    for (Monster& monster : zone.monsters)
        if (monster.seen.mIndex == flower)
            Hurt(zone, monster, monster.Life());
    EXPECT_EQ(ShareOfHarm(zone, *Boss()), 100);
}

TEST_F(RaidsTest, EachTribeHasCourtsOfItsOwnForTheirLevels) {
    const auto opens = [&](int32_t zoneNumber) {
        Ask(5, 13, zoneNumber, 0);
        return Number(Hear(ZoneChanged).at(0), 0) == 0;
    };
    const struct {
        // `next` is the raid that should follow for a hero of that level: at 120 it is the lower
        // court again, at 140 already the fortress.
        int32_t character, court, foreign;
        const char *level, *raid;
        int32_t token;
        size_t next; // for that level
    } cases[] = {{1, 71, 70, "90", "court", 1514, 2},
                 {2, 72, 71, "90", "court", 1514, 2},
                 {1, 74, 73, "120", "lower-court", 1518, 3},
                 {2, 75, 74, "140", "lower-court", 1518, 0}};
    for (const auto& [character, court, foreign, level, raid, token, next] : cases) {
        Come(character);
        Steer(std::string("level ") + level);
        Steer(std::string("raid ") + raid);
        EXPECT_FALSE(opens(court)) << "it is only announced";
        Steer("raid");
        EXPECT_FALSE(opens(court)) << "he has no token";
        // Two are given and one is paid, so the refusal once the fight has begun cannot come from
        // a lack of tokens.
        Steer("give " + std::to_string(token) + " 2");
        EXPECT_TRUE(opens(court));
        EXPECT_EQ(AmountIn(zone, SlotOf(zone, token)), 1);
        ComeTo(court);
        Steer("raid");
        Steer("raid");
        ASSERT_TRUE(Boss()) << "of zone " << court;
        EXPECT_FALSE(opens(court)) << "the fight has begun";
        ComeTo(foreign);
        EXPECT_FALSE(Boss());
        // Ends as soon as the raid is back at stage 0, where the next one is already chosen.
        for (int stage = 0; stage < 10 && zone.raid.stage != 0; ++stage)
            Steer("raid");
        EXPECT_EQ(zone.raid.raid, next) << "after zone " << court;
    }
}

TEST_F(RaidsTest, WhoeverRisesPastOneIsCalledToTheNext) {
    constexpr size_t lowerCourt = 3, fortress = 0;
    Steer("level 145");
    // Begins in the wait before the lower court, counted from now. The level rises during that
    // wait, and the fortress has to be announced in its place.
    zone.raid = {.raid = lowerCourt, .since = zone.now};
    Steer("level 150");
    Steer("pass 1505");
    EXPECT_EQ(zone.raid.raid, fortress);
    EXPECT_EQ(zone.raid.stage, 1u);
}

TEST_F(RaidsTest, GuardiansCountDamageAndReturnAfterAWhile) {
    constexpr int32_t isle = 77, place = 5;
    const auto boss = [&]() -> Monster* { return FindMonster(zone, zone.guardians[2].index); };
    ComeTo(isle);
    ASSERT_TRUE(boss());
    const int32_t first = boss()->seen.mIndex;
    Hurt(zone, *boss(), 1000);
    // Throws away the news so far, so that the next damage told is that of the one blow above.
    Hear(DamageOnWinterIsleIs);
    Steer("pass 1");
    const std::string damage = Hear(DamageOnWinterIsleIs).at(0);
    EXPECT_EQ(Number(damage, 0), place);
    EXPECT_EQ(Number(damage, 4), 1000);
    Hurt(zone, *boss(), boss()->Life());
    Steer("pass 60");
    ComeTo(1);
    ComeTo(isle);
    // A minute is too short for its return, and entering again must not shorten the wait. Ten more
    // minutes are enough.
    EXPECT_FALSE(boss()) << "coming again does not bring it back";
    Steer("pass 600");
    ASSERT_TRUE(boss());
    EXPECT_EQ(boss()->seen.mIndex, first + 1) << "they come in turn";

    constexpr int32_t shore = 44;
    ComeTo(shore);
    Hurt(zone, *FindMonster(zone, zone.guardians[1].index), 1000);
    Steer("pass 1");
    EXPECT_EQ(Number(Hear(DamageOnShoreIs).back(), 0), 0) << "its only place";
}

TEST_F(RaidsTest, WhoStaysAtTheStoneWinsIt) {
    constexpr int32_t plain = 22, lost = 14, won = 16;
    const auto hears = [&](int32_t change) {
        return std::ranges::any_of(Hear(WorldIs), [&](const std::string& line) { return Number(line, 0) == change; });
    };
    ComeTo(plain);
    Steer("stone");
    Steer("stone");
    Steer("place 58 409");
    // Time gathered here must be lost when he steps away. If it counted, 100 and 170 would make
    // 270 and he would have won at the check below, although 185 after his return are enough.
    Steer("pass 100");
    Steer("place 58 390");
    Steer("pass 2");
    EXPECT_TRUE(hears(lost));
    Steer("place 58 409");
    zone.own.mLifeInfo[0] = zone.own.mLifeInfo[1] = 100000000; // his rivals cannot drive him away
    Steer("pass 170");
    EXPECT_FALSE(hears(won)) << "what came before counts no more";
    Steer("pass 15");
    EXPECT_TRUE(hears(won));
    EXPECT_EQ(zone.world.mTribeOccupationBattleWinAvatarName, zone.own.mAvatarName);
    EXPECT_EQ(zone.world.mTribeOccupationBattleState, 0);
    EXPECT_EQ(ExperienceByStone(zone), 20);
    // The stone's 20 hold only for some hours of the day, so at another time of the clock the same
    // winner gets 0.
    SetClockOn(0.5);
    EXPECT_EQ(ExperienceByStone(zone), 0) << "for two hours";
}

} // namespace
