/*
 * Puts a guest into simulated lands and checks how the monsters there live, fight, give up and
 * come back. Most tests enter with Come, move the guest and the clock through Steer, send requests
 * with Ask and read announcements with Hear, while the shared zone object holds the state that
 * they check and sometimes overwrite. The tests of balance send no blows as requests: they call
 * the roll functions hundreds of times and hold the averages to a range. A fight needs its order:
 * first the place, then the monster's life, then the blow, and only then time that passes.
 */
#include "data/MONSTER_DATA.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Equals.h"
#include "testworld/zone/Fights.h"

#include <map>
#include <set>
#include <stdexcept>

using namespace testworld;

namespace {

class MonstersTest : public ZoneGuest {
protected:
    // Returns a reference into zone.monsters, so a test that writes life through it changes the
    // zone's own monster. A kind that is absent throws its number instead of letting the end
    // iterator be dereferenced.
    Monster& First(int32_t kind) {
        const auto found =
            std::ranges::find(zone.monsters, kind, [](const Monster& monster) { return monster.seen.mIndex; });
        return found != zone.monsters.end() ? *found : throw std::runtime_error(std::to_string(kind) + " isn't here");
    }
    void GoTo(Spot spot) { Steer("place " + std::to_string(spot.x) + " " + std::to_string(spot.z)); }
    void Strike(const Monster& monster) {
        constexpr int32_t deals = 1, blow = 16, noSkill = 0;
        Ask(10, deals, 0.f, 0.f, 0.f, int32_t(MonsterSort), monster.index, NumberOf(monster.index), blow, noSkill);
    }
    // Both coordinates are the present place, so one leap differs from another only by its speed;
    // with 0 he leaps on the spot.
    void Leap(float speed) {
        constexpr int32_t acts = 7, leap = 51;
        const engine::Array<float>& here = zone.own.mG_ACTION_INFO.mCoord_1;
        Ask(acts, leap, 0.f, here, here, speed, 0, 0, 0, 0);
    }
    // Starts from a fresh copy of a sample character each time, so nothing gained for an earlier
    // level stays on him. zone.own is derived last, because it has to reflect what BecomeEqual has
    // changed.
    void BecomeEqualOf(int32_t level) {
        G_AVATAR_INFO& own = zone.character;
        own = CopyOf(Accounts::SampleCharacters()[4]);
        own.mTribe[0] = own.mWeapon = 1;
        BecomeEqual(own, level);
        zone.own = AsSeen(own);
    }
};

TEST_F(MonstersTest, LiveInEveryLandAndWander) {
    std::set<int32_t> kinds;
    for (const int32_t number : {1, 4, 13}) {
        Come(0, number);
        // The kinds are gathered over all three lands, so the six demanded at the end need not
        // live together in one of them.
        for (const std::string& came : Hear(MonsterComes))
            kinds.insert(Number(came, 8));
        Steer("pass 60");
        for (const Monster& monster : zone.monsters) {
            const Spot there = PlaceOf(zone, monster);
            EXPECT_LT(std::hypot(there.x - monster.home.x, there.z - monster.home.z), 5) << monster.seen.mIndex;
        }
        EXPECT_GT(Hear(ObjectActs).size(), zone.monsters.size());
        EXPECT_EQ(zone.own.mLifeInfo[1], zone.own.mLifeInfo[0]) << "nobody has been attacked";
    }
    EXPECT_GE(kinds.size(), 6u);
}

/// Automatic combat looks 20 around where it begins: before the nearest of those to whom one is led. They stroll 4.
TEST_F(MonstersTest, AllOfAKindLiveWhereAutomaticCombatFindsThem) {
    constexpr float before = 6, farthest = 20 + 4;
    for (const int32_t number : ZonesWithWays()) {
        if (LandOf(number) == Town)
            continue;
        Come(0, number);
        const Spot arrival = ArrivalIn(number);
        std::map<int32_t, std::vector<Spot>> homes;
        // Homes are grouped by kind, and summoned monsters are left out, since the rule is about
        // those that live there.
        for (const Monster& monster : zone.monsters)
            if (!monster.summoned)
                homes[monster.seen.mIndex].push_back(monster.home);
        for (const auto& [kind, spots] : homes) {
            const Spot nearest =
                *std::ranges::min_element(spots, {}, [&](Spot spot) { return Distance(arrival, spot); });
            // The post lies 6 from the nearest home, towards the arrival: if they are 30 apart,
            // that is 6 / 30 = 0.2 of the way.
            const Spot post = Between(nearest, arrival, before / Distance(nearest, arrival));
            for (const Spot& spot : spots)
                EXPECT_LT(Distance(post, spot), farthest) << "zone " << number << ", monster " << kind;
        }
    }
}

TEST_F(MonstersTest, AnEqualFellsThemWithAFewBlowsAndASipOfBroth) {
    constexpr int32_t fights = 200;
    for (const int32_t number : {4, 5, 26, 22, 101}) {
        Come(0, number);
        for (const Monster& monster : zone.monsters) {
            const MONSTER_DATA& kind = Data().mMONSTER_INFO.Get(monster.seen.mIndex);
            if (Data().CHECK_BOSS_MONSTER(kind.mIndex))
                continue;
            BecomeEqualOf(kind.mItemLevel);
            int32_t blows = 0, harm = 0;
            // Life starts anew in each fight, but blows and harm run on through all 200. At 5
            // blows a fight that makes 1000 blows, and he strikes back at numbers 0, 3, 6 and so
            // on, 334 times. Dividing by the fights gives the averages: 3.5 to 6.5 blows, and 7 to
            // 21 percent of a life lost.
            for (int32_t fight = 0; fight < fights; ++fight)
                for (int32_t life = kind.mLife; life > 0; ++blows) {
                    life -= RollForPlayer(zone, 0, {.defense = kind.mDefensePower, .block = kind.mAttackBlock}).second;
                    if (blows % 3 == 0) // he strikes three times as fast
                        harm += RollAgainstPlayer(zone, {.power = kind.mAttackPower,
                                                         .element = kind.mElementAttackPower,
                                                         .success = kind.mAttackSuccess})
                                    .second;
                }
            const int32_t life = Data().GET_LIFE_WITH_MY_CHARACTER(zone.character, zone.own);
            EXPECT_NEAR(float(blows) / fights, 5, 1.5f) << kind.mIndex;
            EXPECT_NEAR(float(harm) / float(life) / fights, 0.14f, 0.07f) << kind.mIndex;
        }
    }
}

/// With what his points have bought: a fight of half a minute or so, for which potions suffice.
TEST_F(MonstersTest, BossesNeitherFallAtOnceNorAreTheyBeyondAnEqual) {
    constexpr int32_t uses = 500;
    for (const int32_t number : {13, 12, 601, 602, 603, 604, 607, 609, 610, 611, 612, 617, 619, 621, 630, 633, 716}) {
        const MONSTER_DATA& boss = Data().mMONSTER_INFO.Get(number);
        Come(0);
        Steer("equal " + std::to_string(boss.mItemLevel));
        Enter(zone);
        const int32_t art = zone.character.mAutoHuntInfo[0], blows = Data().GET_SKILL_TOTALHIT_FRAME(art);
        const Blow against{.defense = boss.mDefensePower, .block = boss.mAttackBlock};
        int32_t plain = 0, skilled = 0, harm = 0;
        // Rolls single hits. With an art of 3 hits there are 1500 rolls of each sort: skilled /
        // uses is then the harm of a whole use, and plain / (uses * blows) that of one plain blow.
        // The boss has to last about 13 to 41 uses.
        for (int32_t i = 0; i < uses * blows; ++i) {
            plain += RollForPlayer(zone, 0, against).second;
            skilled += RollForPlayer(zone, art, against).second;
            harm += RollAgainstPlayer(zone, {.power = boss.mAttackPower,
                                             .element = boss.mElementAttackPower,
                                             .success = boss.mAttackSuccess})
                        .second;
        }
        EXPECT_NEAR(float(boss.mLife) / float(skilled / uses), 27, 14) << number;
        EXPECT_GT(skilled / uses, 2 * plain / (uses * blows)) << number << ": one use against one blow";
        EXPECT_NEAR(float(harm) / float(uses * blows * zone.own.mLifeInfo[0]), 0.1f, 0.04f) << number;
    }
}

TEST_F(MonstersTest, ComeWhenTheyAreAttackedHitFallAndAppearAgain) {
    Come(0, 1);
    Monster& boar = First(4);
    GoTo({boar.home.x + 5, boar.home.z});
    boar.seen.mLifeInfo[1] = 1000000; // the blow is not its last
    Strike(boar);
    Steer("pass 10");
    EXPECT_TRUE(CanReach(zone, boar));
    EXPECT_LT(zone.own.mLifeInfo[1], zone.own.mLifeInfo[0]);
    boar.seen.mLifeInfo[1] = 1;
    // A blow can miss, so up to 50 are tried; with one life left, the first that does harm is the
    // last.
    for (int blow = 0; blow < 50 && boar.Life() > 0; ++blow)
        Strike(boar);
    EXPECT_EQ(boar.Life(), 0);
    // Takes what has been announced so far, so that the single going counted below belongs to the
    // time after the fall, the late blow included.
    Hear(MonsterGoes);
    Strike(boar); // too late
    Steer("pass 5");
    EXPECT_EQ(Hear(MonsterGoes).size(), 1u);
    Steer("pass 10");
    EXPECT_EQ(boar.Life(), boar.seen.mLifeInfo[0]);
    EXPECT_EQ(Number(Hear(MonsterComes).at(0), 0), boar.index);
}

TEST_F(MonstersTest, BringMoreToWhomThingsTeach) {
    constexpr int32_t astrolabe = 21102, place = 14, percent = 40;
    Come(3, 4);
    Monster& viper = First(6);
    const int32_t worth = Data().mMONSTER_INFO.Get(6).mLevelExperience;
    // The astrolabe is put on at the end of the first round, so the first kill gives the plain
    // worth and the second 40 percent more: 50 becomes 50 * 140 / 100 = 70.
    for (const int32_t more : {0, percent}) {
        const int32_t before = zone.character.mExperience;
        Hurt(zone, viper, viper.Life());
        EXPECT_EQ(zone.character.mExperience - before, worth * (100 + more) / 100);
        // Gives the viper time to appear again, since the next round takes the life that it then
        // has.
        Steer("pass 20");
        zone.character.mEquipInfo[place].mIndex = astrolabe;
    }
}

TEST_F(MonstersTest, SomeAttackWhoeverComesNearUnlessHeIsFarAboveThem) {
    constexpr int32_t dog = 2, robber = 5;
    Come(0, 1);
    // The case in which the robber gets angry comes last, so its anger can't be carried into
    // another case.
    for (const auto& [kind, level, attacks] : {std::tuple(dog, 1, false), {robber, 40, false}, {robber, 1, true}}) {
        Monster& monster = First(kind);
        Steer("level " + std::to_string(level));
        GoTo({monster.home.x + 2, monster.home.z});
        Steer("pass 1");
        EXPECT_EQ(monster.angry, attacks) << kind << " " << level;
    }
}

TEST_F(MonstersTest, GiveUpWhoeverRunsFar) {
    Come(0, 1);
    Monster& dog = First(2);
    GoTo({dog.home.x + 3, dog.home.z});
    dog.seen.mLifeInfo[0] = dog.seen.mLifeInfo[1] = 1000000;
    // Strikes until a blow has really taken life. Only then does the full life found at the end
    // prove that the dog has recovered.
    while (dog.Life() == 1000000)
        Strike(dog);
    GoTo({dog.home.x + 60, dog.home.z});
    Steer("pass 60");
    EXPECT_FALSE(dog.angry);
    EXPECT_EQ(dog.Life(), 1000000);
    EXPECT_LT(std::abs(PlaceOf(zone, dog).x - dog.home.x), 5);
}

/// Who falls into water doesn't tell that his leap has ended.
TEST_F(MonstersTest, MissWhoeverLeapsAwayButNotForEver) {
    Come(0, 1);
    Monster& dog = First(2);
    dog.seen.mLifeInfo[0] = dog.seen.mLifeInfo[1] = 1000000;
    GoTo({dog.home.x + 1, dog.home.z});
    Strike(dog);
    Leap(5);
    const int32_t life = zone.own.mLifeInfo[1];
    // Nobody reports the end of the leap here. During the first 4 he loses nothing; in the 20
    // after that the zone must have ended the leap by itself, or the dog would miss him for ever.
    Steer("pass 4");
    EXPECT_EQ(zone.own.mLifeInfo[1], life);
    Steer("pass 20");
    EXPECT_LT(zone.own.mLifeInfo[1], life);
    EXPECT_NEAR(PlaceOf(zone.own).z, dog.home.z + 11, 0.1f) << "where he has come to";
}

TEST_F(MonstersTest, TheBossStrikesPlacesThatOneCanLeave) {
    Come(0, 13);
    Monster& fox = First(13);
    // After the mark he moves by away or leaps with speed; blows is how many hits should still
    // reach him.
    const struct {
        const char* what;
        float away, speed;
        int32_t blows;
    } cases[] = {
        {"stays", 0, 0, 2}, {"walks away", 12, 0, 0}, {"leaps away", 0, 20, 0}, {"leaps on the spot", 0, 0, 2}};
    for (const auto& [what, away, speed, expected] : cases) {
        fox.seen.mLifeInfo[0] = fox.seen.mLifeInfo[1] = 1000000;
        GoTo({fox.home.x + 1, fox.home.z});
        Strike(fox);
        std::vector<std::string> marks;
        // Time goes in steps of 0.1, so that he moves soon after the mark appears and before the
        // blows land on it.
        while (marks.empty()) {
            Steer("pass 0.1");
            marks = Hear(PlacesMarked);
        }
        ASSERT_EQ(Number(marks[0], 0), 5);
        EXPECT_FLOAT_EQ(Number<float>(marks[0], 4), zone.own.mG_ACTION_INFO.mCoord_1[0]);
        GoTo({fox.home.x + 1 + away, fox.home.z});
        if (std::string(what).starts_with("leaps"))
            Leap(speed);
        // Full life again, so that harm from an earlier case doesn't add up. The 35 steps that
        // follow make 3.5 in all, in which both blows must land if he has stayed.
        zone.own.mLifeInfo[1] = zone.own.mLifeInfo[0];
        int blows = 0;
        for (int i = 0; i < 35; ++i) {
            Steer("pass 0.1");
            for (const std::string& hit : Hear(HitLands))
                blows += Number(hit, 28) == 552;
        }
        EXPECT_EQ(blows, expected) << what;
    }
}

} // namespace
