/*
 * Plays the battle on the island and the wars of the tribes without waiting for real time:
 * "battle" and "war" move a fight to its next stage, and "pass" lets seconds go by. Getting into a
 * fight takes two steps, a request that chooses the zone and Enter that brings the player there.
 * The tests then wound strollers directly and compare the world's state, the points and the
 * announcements. Since most steps depend on the stage reached before, their order cannot be
 * changed freely.
 */
#include "core/E_BATTLE_FIELD_STATE.h"
#include "tests/testworld/ZoneGuest.h"

using namespace testworld;

namespace {

constexpr int32_t Island = 78, Baekho = 0;

class BattlesTest : public ZoneGuest {
protected:
    BattlesTest() { Come(Baekho); }

    // Puts the player into a zone without asking, so the rules of entry that GoesTo meets do not
    // apply.
    void ComeTo(int32_t number) {
        ArriveIn(zone.character, number);
        Enter(zone);
    }
    // Tells whether the request was granted. That settles the zone he belongs to, but Enter must
    // follow before he is there.
    bool GoesTo(int32_t how, int32_t number) {
        Ask(5, how, number, 0);
        return Number(Hear(ZoneChanged).at(0), 0) == 0;
    }
    // Goes on second by second, so that the test stops close to the change of state. If the
    // seconds run out first, the expectation fails.
    void PassUntil(E_BATTLE_FIELD_STATE state, int32_t seconds) {
        for (; zone.world.mBattleRoyalState != int32_t(state) && seconds > 0; --seconds)
            Steer("pass 1");
        EXPECT_EQ(zone.world.mBattleRoyalState, int32_t(state));
    }
    Stroller& Fighter(int32_t place) { return zone.strollers[place]; }
    // Counts the others who still live. The player is not among the strollers, so thirty fighters
    // give 29 at the start.
    int64_t Standing() const {
        return std::ranges::count_if(zone.strollers, [](const Stroller& other) { return other.look.mLifeInfo[1] > 0; });
    }
};

TEST_F(BattlesTest, ThirtyFightUntilOneIsLeft) {
    constexpr int32_t entry = 14;
    EXPECT_FALSE(GoesTo(entry, Island));
    Steer("battle alone");
    EXPECT_TRUE(GoesTo(entry, Island));
    ComeTo(Island);
    PassUntil(E_BATTLE_FIELD_STATE::START, 250);
    EXPECT_FALSE(GoesTo(entry, Island)) << "it has begun";
    EXPECT_EQ(Standing(), 29);
    zone.own.mLifeInfo = {1000000, 1000000}; // the player only looks on
    Steer("pass 20");
    const std::string news = zone.news;
    // Fewer than 29 standing without a word of anybody's fall would mean that somebody vanished
    // unannounced.
    EXPECT_FALSE(Hear(SomebodyFalls).empty() && Standing() < 29);
    Steer("place 80 80");
    Steer("pass 2");
    EXPECT_FALSE(Hear(CircleHurts).empty());
    PassUntil(E_BATTLE_FIELD_STATE::END, 600);
    // Nobody else may be left at all if the player is the one who remains.
    EXPECT_LE(Standing(), 1);
    EXPECT_EQ(Hear(BattleIsWonBy).size(), 1u);
    Ask(138);
    const std::string ranks = Hear(BattleRanksAre).at(0);
    EXPECT_GT(Number(ranks, 62), 0) << "the best has points";
}

TEST_F(BattlesTest, WhoComesAgainFindsThoseWhoStand) {
    constexpr int32_t town = 1;
    Steer("battle alone");
    ComeTo(Island);
    Steer("battle");
    Steer("battle");
    zone.own.mLifeInfo = {1000000, 1000000};
    Steer("pass 60");
    const int64_t standing = Standing();
    EXPECT_LT(standing, 29);
    // Entering again must find the field as it was, without filling the gaps of the fallen.
    Enter(zone);
    EXPECT_EQ(Standing(), standing);
    Hear(0);
    // Whoever comes back has to be told again that the battle is on, and this must happen within a
    // second and a half.
    Steer("pass 1.5");
    bool begins = false;
    for (const std::string& change : Hear(WorldIs))
        begins |= Number(change, 0) == 98;
    EXPECT_TRUE(begins);

    Steer("die");
    Enter(zone);
    Steer("pass 5");
    EXPECT_EQ(ZoneOf(zone.character), town) << "the fallen fight no more";
}

TEST_F(BattlesTest, TheVictorIsKnownAtHome) {
    // The points lie behind 4 bytes, a text of 101 and a name of 21, at byte 126.
    constexpr int32_t points = 4 + 101 + 21, greatestCrown = 50;
    Steer("battle alone");
    ComeTo(Island);
    // Three stages bring the battle to its end with no time passing, so the player is the victor.
    for (int stage = 0; stage < 3; ++stage)
        Steer("battle");
    Hear(BattleIsWonBy);
    ComeTo(1);
    const std::string news = zone.news;
    const std::string winners = Hear(BattleWinnersAre).at(0);
    EXPECT_STREQ(winners.c_str() + 4 + 101, "Baekho");
    EXPECT_EQ(Number(winners, points), greatestCrown);
    zone.news = news;
    EXPECT_EQ(Number(Hear(OwnBattleRankIs).at(0), 0), 1) << "he may wear the costume of the best";
    zone.own.mTribe[1] = 1;
    Ask(138);
    const std::string ranks = Hear(BattleRanksAre).at(0);
    constexpr int32_t row = 66, vagabond = 4;
    // The list ends with the player's own rank, 8 bytes before its end. Ranks count from 1 and a
    // row has 66 bytes, so rank 2 is read from byte 66 + 4 = 70.
    const int32_t own = Number(ranks, ranks.size() - 8);
    EXPECT_EQ(Number(ranks, row * (own - 1) + vagabond), 1) << "he ranks as what he is";
}

TEST_F(BattlesTest, WhoDefeatsSomebodyIsStrongerForAWhile) {
    Steer("battle alone");
    ComeTo(Island);
    Steer("battle");
    EXPECT_EQ(GiftsOfArena(zone).attack, 0) << "before it begins";
    Steer("battle");
    // What the player has at the beginning, before he has defeated anybody; the gains below are
    // measured against it.
    const ArenaGifts all = GiftsOfArena(zone);
    EXPECT_GT(all.attack, 0);
    for (int32_t place = 0; place < 20; ++place)
        Wound(zone, Fighter(place), Fighter(place).look.mLifeInfo[1], Zone::OwnIndex);
    const ArenaGifts gifts = GiftsOfArena(zone);
    // Twenty defeats raise attack and defense by one apiece, but the critical gift stands at 10.
    // It is also the one that is gone after 46 seconds.
    EXPECT_EQ(gifts.attack, all.attack + 20);
    EXPECT_EQ(gifts.defense, all.defense + 20);
    EXPECT_EQ(gifts.critical, 10);
    Steer("pass 46");
    EXPECT_EQ(GiftsOfArena(zone).critical, 0);
}

TEST_F(BattlesTest, FriendsAreSparedAndWatched) {
    enum Answer : int32_t { Watches, Refused };
    Steer("battle parties");
    ComeTo(Island);
    Steer("battle");
    Steer("battle");
    const auto watch = [&](const std::string& name) {
        Ask(142, wire::Put{name, 21});
        return Number(Hear(WatchAnswered).at(0), 0);
    };
    // The first three strollers are the player's companions, and the fourth belongs to another
    // party.
    Stroller &friendly = Fighter(0), &enemy = Fighter(3);
    EXPECT_FALSE(IsEnemy(zone, friendly));
    EXPECT_TRUE(IsEnemy(zone, enemy));
    Steer("die");
    EXPECT_TRUE(Hear(PlayerIsOut).empty()) << "while friends stand";
    EXPECT_EQ(watch(friendly.look.mAvatarName), Watches);
    EXPECT_EQ(watch(enemy.look.mAvatarName), Refused);
    // He is out when the last companion has fallen, and that is told once.
    for (int32_t place = 0; place < 3; ++place)
        Wound(zone, Fighter(place), Fighter(place).look.mLifeInfo[1], enemy.index);
    EXPECT_EQ(Hear(PlayerIsOut).size(), 1u);
}

/// The client knows which battle is the player's by his level, and where it is fought.
TEST_F(BattlesTest, EveryLevelHasItsFront) {
    constexpr int32_t toWar = 5, open = 1, own = 1, vagabonds = 4, theirFirst = 6;
    constexpr struct {
        int32_t level, front, battle;
    } cases[] = {{20, 80, 0}, {112, 82, 2}, {145, 85, 5}, {146, 42, 6}, {157, 42, 6}, {158, 198, 10}, {169, 198, 10}};
    for (const auto& [level, front, battle] : cases) {
        // From battle 6 on the player must be a vagabond, and this is set anew for each case
        // because the character is kept.
        zone.character.mTribe[1] = battle >= theirFirst;
        ComeTo(1);
        zone.character.mLevel = level;
        Steer("war");
        EXPECT_EQ(zone.world.mTribeLevelBattleState[battle], open) << level;
        EXPECT_TRUE(GoesTo(toWar, 0));
        EXPECT_EQ(ZoneOf(zone.character), front) << level;
        Enter(zone);
        Steer("war");
        EXPECT_EQ(zone.melee.ownSide, battle >= theirFirst ? vagabonds : own);
        // Longer than the ten minutes of a war, so the next case does not begin in the middle of
        // this one.
        Steer("pass 620");
    }
}

TEST_F(BattlesTest, VagabondsRankAsSuch) {
    constexpr int32_t ranking = 13;
    zone.character.mTribe[1] = 1;
    ComeTo(1);
    Steer("level 150");
    Steer("war");
    Ask(5, 5, 0, 0);
    Enter(zone);
    Steer("war");
    Stroller& enemy = *std::ranges::find_if(zone.strollers, [&](const Stroller& s) { return IsEnemy(zone, s); });
    Hear(0);
    Wound(zone, enemy, enemy.look.mLifeInfo[1], Zone::OwnIndex);
    // News of other kinds passes. News of the ranking must carry a 1 at byte 8, which marks the
    // best as a vagabond.
    for (const std::string& news : Hear(NewsAre))
        EXPECT_TRUE(Number(news, 0) != ranking || Number(news, 8) == 1) << "the best is one";
}

TEST_F(BattlesTest, TribesFightForTenMinutes) {
    constexpr int32_t toWar = 5, front = 85, fighting = 2, seconds = 600;
    // A reference, so the expectations below see the state as it is at that moment.
    const auto& state = zone.world.mTribeLevelBattleState[front - 80];
    EXPECT_FALSE(GoesTo(toWar, 0));
    Steer("war");
    EXPECT_TRUE(GoesTo(toWar, 0));
    EXPECT_EQ(ZoneOf(zone.character), front);
    Enter(zone);
    Steer("war");
    EXPECT_EQ(state, fighting);
    // These steps carry a siege elsewhere to its end while the war goes on here.
    for (int part = 0; part < 5; ++part)
        Steer("siege");
    ASSERT_TRUE(zone.melee.runs) << "a siege that ends elsewhere ends no other fight";
    Stroller& enemy = *std::ranges::find_if(zone.strollers, [&](const Stroller& s) { return IsEnemy(zone, s); });
    Wound(zone, enemy, enemy.look.mLifeInfo[1], Zone::OwnIndex);
    EXPECT_EQ(zone.world.mTribeLevelBattlePoint(front - 80, zone.character.mTribe[0] - 1), 10);
    EXPECT_EQ(zone.character.mKillPlayerPoint[0], 1);
    EXPECT_EQ(zone.character.mKillPlayerPoint[1], 0) << "it would close raids to him";
    EXPECT_EQ(Number(Hear(OutlawIs).at(0), 12), 1) << "his page shows it";
    zone.character.mExperiencePenalty = 100; // of an earlier death
    Steer("die");
    EXPECT_EQ(zone.character.mExperiencePenalty, 0) << "nothing is lost here for which a feather would go";
    EXPECT_FALSE(Hear(ReviveTimeIs).empty());
    Steer("pass 10");
    EXPECT_GT(enemy.look.mLifeInfo[1], 0) << "he is back";
    // With the 10 seconds above this makes 598 of 600, so the war still runs; the next 3 carry it
    // past its end.
    Steer("pass " + std::to_string(seconds - 12));
    EXPECT_EQ(state, fighting);
    Steer("pass 3");
    EXPECT_NE(state, fighting);
}

} // namespace
