/*
 * Checks fighting and what surrounds it: mana, buffs, harm, death, levels, potions, dice and the
 * ways between zones. Most tests bring a hero into a zone with Come, change his state directly or
 * by script, send requests as the client would, and compare the zone's answers with the state it
 * keeps. Using a skill takes two requests, one that begins the motion and one from its middle,
 * where a buff takes hold. Harm depends on chance, so it is averaged over many rolls and compared
 * within a tolerance.
 */
#include "testworld/zone/Fights.h"
#include "actors/player/PlayerAction.h"
#include "assets/AssetLoad.h"
#include "data/ITEM_DATA.h"
#include "data/PotionKind.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Monsters.h"

#include <cmath>

using namespace testworld;

namespace {

// Holds short cuts for what the tests repeat. Life and Mana give references to the current values,
// in column 1, so tests can both read and set them; column 0 holds the greatest value.
class FightsTest : public ZoneGuest {
protected:
    /// What the player wants to do, on the spot; true if he may.
    bool Do(int32_t action, int32_t skill) {
        // Old news would spoil the count of answers below, which must belong to this request
        // alone.
        zone.news.clear();
        Ask(7, action, 0.f, engine::Array<float>(6), 0.f, skill, 0, 0, 0);
        const std::string news = zone.news;
        const bool acts = !Hear(ObjectActs).empty();
        zone.news = news;
        // Hear has used up the news, so they were put back before this second search. An action is
        // either shown or refused exactly once, never both and never neither.
        EXPECT_NE(acts, Hear(ActionRefused).size() == 1);
        return acts;
    }
    void Learn(int32_t skill) {
        zone.character.mSkillPoint = 20;
        Ask(13, 1, skill);
        EXPECT_EQ(Number(Hear(SkillPointsSpent).at(0), 0), 0);
    }
    /// As if it had been learned so far.
    void Know(int32_t skill, int32_t grade) {
        engine::Array<int32_t>& learned = zone.character.mSkillInfo;
        // The first row that holds the skill or is empty is taken, so a skill known already
        // changes its grade in place. If no row fits, nothing is learned.
        for (int32_t row = 0; row < learned.Length(0); ++row)
            if (learned(row, 0) == skill || learned(row, 0) == 0) {
                learned(row, 0) = skill;
                learned(row, 1) = grade;
                return;
            }
    }
    /// What many blows take on average.
    double Harm(int32_t skill = 0) {
        // Every roll counts, whatever its kind, so misses are part of the mean. The rolls also use
        // up things such as darts, which ThingsAddToTheDamage relies on.
        constexpr int32_t blows = 4000;
        double sum = 0;
        for (int32_t blow = 0; blow < blows; ++blow)
            sum += RollForPlayer(zone, skill, {}).second;
        return sum / blows;
    }
    void Cast(int32_t motion, int32_t skill) {
        // Plenty of mana, so that a cast is never refused for want of it.
        Mana() = 10000;
        EXPECT_TRUE(Do(motion, skill));
        Ask(8, motion, 0.f, engine::Array<float>(3));
    }
    int32_t& Life() { return zone.own.mLifeInfo[1]; }
    int32_t& Mana() { return zone.own.mManaInfo[1]; }
};

/// Far from his place a boss would give up, and heal.
TEST_F(FightsTest, GreatBlowsThrowBackAllButBosses) {
    constexpr int32_t bandit = 1, warden = 601, blows = 20;
    Come(0);
    for (const int32_t kind : {bandit, warden}) {
        Monster& monster = Summon(zone, kind, {3, 3});
        const Spot before = PlaceOf(zone, monster);
        for (int32_t blow = 0; blow < blows; ++blow, ++zone.now)
            ThrowBack(zone, monster);
        const Spot now = PlaceOf(zone, monster);
        // One line checks both kinds: the bandit must end more than 1 away from where he stood,
        // the warden must not.
        EXPECT_EQ(std::hypot(now.x - before.x, now.z - before.z) > 1, kind == bandit);
    }
}

TEST_F(FightsTest, SkillsCostManaAndCoolDown) {
    constexpr int32_t wave = 8, blow = 66, runs = 7, special = 143, prays = 131, strikes = 133, tenthPeak = 11104;
    Come(3);
    Learn(wave);
    // Were the cost 10, this would be 29: the first blow leaves 19, the second 9, and the third is
    // refused. The run towards the target must take nothing, or the second blow would fail
    // already.
    const int32_t cost = Data().GetManaSize(wave, 1), enough = 3 * cost - 1; // for two
    Mana() = enough;
    EXPECT_TRUE(Do(runs, wave)) << "up to where the skill is to be used";
    EXPECT_EQ(Mana(), enough);
    EXPECT_TRUE(Do(blow, wave));
    EXPECT_EQ(Mana(), enough - cost);
    EXPECT_TRUE(Do(blow, wave));
    EXPECT_FALSE(Do(blow, wave)) << "no mana is left for it";
    // A plain blow needs no mana, so it is still allowed.
    EXPECT_TRUE(Do(16, 0));
    Mana() = 1000;
    zone.character.mEquipInfo[5].mIndex = tenthPeak; // knows an art of its own
    EXPECT_TRUE(Do(prays, special));
    const int32_t left = Mana();
    EXPECT_LT(left, 1000);
    // The art comes in two motions and is paid for with the first; the second must leave the mana
    // as it is.
    EXPECT_TRUE(Do(strikes, special));
    EXPECT_EQ(Mana(), left) << "the prayer has paid for it";
    EXPECT_FALSE(Do(prays, special)) << "it cools down";
    Steer("pass 60");
    EXPECT_TRUE(Do(prays, special));
}

TEST_F(FightsTest, ABuffLastsItsTime) {
    constexpr int32_t weaponBuff = 11, shouts = 63;
    Come(0);
    Learn(weaponBuff);
    EXPECT_TRUE(Do(shouts, 0));
    EXPECT_EQ(zone.own.mSkillBuffInfo(1, 0), 0) << "only in the middle of the motion";
    Ask(8, shouts, 0.f, engine::Array<float>(3));
    const int32_t gain = zone.own.mSkillBuffInfo(1, 0), seconds = zone.own.mSkillBuffInfo(1, 1);
    EXPECT_GT(gain, 0);
    // If the buff lasted 60 seconds, it would be looked at after 59, when it must be whole, and
    // after 61, when it must have ended.
    Steer("pass " + std::to_string(seconds - 1));
    EXPECT_EQ(zone.own.mSkillBuffInfo(1, 0), gain);
    Steer("pass 2");
    EXPECT_LT(zone.own.mSkillBuffInfo(1, 0), gain);
}

TEST_F(FightsTest, TheGreaterBuffCountsAndOutlastsAJourney) {
    constexpr int32_t ofTribe = 7, ofWeapon = 11, shouts = 63, weak = 4, strong = 16, highest = 20;
    Come(0);
    const auto power = [&] { return zone.own.mSkillBuffInfo(1, 0); };
    Know(ofTribe, highest);
    Cast(shouts, 0);
    const int32_t lesser = power();
    // Both skills raise the same value, but they do not add up: only the greater one shows.
    Know(ofWeapon, strong);
    Cast(shouts, 0);
    const int32_t greater = power();
    EXPECT_GT(greater, lesser);
    Know(ofWeapon, weak);
    Cast(shouts, 0);
    EXPECT_EQ(power(), lesser) << "a weak one takes nothing from a strong one";
    // No cast follows. The buff that runs already counts with the grade set here, which is why the
    // greater power is expected after the journey.
    Know(ofWeapon, strong);
    const int32_t lasts = Data().GetBuffTime(ofWeapon, strong);
    Steer("pass 100");
    Enter(zone);
    EXPECT_EQ(power(), greater);
    EXPECT_EQ(zone.own.mSkillBuffInfo(1, 1), lasts - 100);
    // With the 100 seconds before the journey this makes one more than the buff lasts, so the
    // weapon's has ended while the tribe's still runs.
    Steer("pass " + std::to_string(lasts - 99));
    EXPECT_EQ(power(), lesser) << "it lasts longer";
    Steer("pass 600");
    EXPECT_EQ(power(), 0);
}

TEST_F(FightsTest, SkillsStrikeAsHardAsTheirPagesSay) {
    constexpr int32_t force = 6, gathers = 61, highest = 20;
    Come(0);
    const double plain = Harm();
    for (const int32_t skill : {8, 9, 58, 59, 85}) {
        Know(skill, highest);
        const double blows = Data().GET_SKILL_TOTALHIT_FRAME(skill);
        // The page gives the power of all hits together in percent of a plain blow. A skill of 300
        // with three hits should harm as much with each hit as a plain blow does, so the mean of
        // one hit is multiplied by the number of hits.
        EXPECT_NEAR(Harm(skill) * blows / plain, Data().GetApplyAttackPower(skill, highest) / 100, 0.3) << skill;
    }
    Know(force, highest);
    Cast(gathers, force);
    EXPECT_EQ(zone.own.mSkillBuffInfo(0, 0), Data().GetDamageUp(force, highest));
    // The condition itself strikes the blow. Each miss must leave the buff in place, and the first
    // roll that is no miss ends the loop and must have used it up.
    while (RollForPlayer(zone, 0, {}).first == HitKind::Missed)
        EXPECT_GT(zone.own.mSkillBuffInfo(0, 0), 0) << "it waits for a blow that lands";
    EXPECT_EQ(zone.own.mSkillBuffInfo(0, 0), 0);
}

TEST_F(FightsTest, ASealingTouchHoldsAMonsterUntilItIsReleased) {
    constexpr int32_t seals = 4, frees = 5, deals = 1, touches = 56, highest = 20, isHeld = 9;
    Come(0);
    Know(seals, highest);
    Know(frees, highest);
    Monster& rat = zone.monsters.front();
    // The touches may do harm as well, and the rat has to outlive up to a hundred of them for each
    // skill.
    rat.seen.mLifeInfo[1] = 1000000;
    const auto touch = [&](int32_t skill, int32_t succeeds) {
        for (int32_t tries = 0; tries < 100; ++tries) {
            // The hero is put next to the rat before each try, wherever it has gone by then.
            Steer("place " + std::to_string(PlaceOf(zone, rat).x + 1) + " " + std::to_string(PlaceOf(zone, rat).z));
            Hear(0);
            Ask(10, deals, 0.f, 0.f, 0.f, int32_t(MonsterSort), rat.index, NumberOf(rat.index), touches, skill);
            if (Number(Hear(HitLands).at(0), 12) == succeeds)
                return;
        }
        // FAIL returns from the lambda only, so the test itself would go on after it.
        FAIL() << skill << " never works";
    };
    touch(seals, HitKind::Locks);
    // The hero needs life enough to outlast the rat's blows; from here on, any loss shows that it
    // is no longer held.
    Steer("life 1000000");
    const int32_t whole = Life();
    // One second before the seal would end by itself, so that it is the other skill that releases
    // the rat.
    Steer("pass " + std::to_string(Data().GetBuffTime(seals, highest) - 1));
    EXPECT_EQ(rat.seen.mG_ACTION_INFO.mIndex, isHeld);
    EXPECT_EQ(Life(), whole);
    touch(frees, HitKind::Frees);
    Steer("pass 5");
    EXPECT_LT(Life(), whole);
}

TEST_F(FightsTest, TheDeadDoNothingUntilTheyRevive) {
    constexpr int32_t feather = 1106, normal = 0, byFeather = 1;
    Come(4);
    zone.character.mExperience = 100;
    Steer("die");
    EXPECT_EQ(Number(Hear(ReviveTimeIs).at(0), 0), 5);
    EXPECT_FALSE(Do(6, 0));
    Ask(16, 1);
    EXPECT_EQ(Life(), 0) << "no potion helps";
    Ask(11, byFeather);
    EXPECT_EQ(Life(), 0) << "there is no feather";
    // Drops what death has brought so far, so that the next check sees only what request 91
    // causes.
    Hear(0);
    Ask(91); // he has sunk into the ground
    EXPECT_TRUE(Hear(ObjectActs).empty()) << "he lies where he fell";
    // Five seconds were announced, so after six the time left must be told as 0 and he may revive.
    Steer("pass 6");
    EXPECT_EQ(Number(Hear(ReviveTimeIs).back(), 0), 0);
    Ask(11, normal);
    // The normal way gives back half of his life and costs experience; a feather gives back all of
    // it, as shown further down.
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0] / 2);
    EXPECT_LT(zone.character.mExperience, 100);
    EXPECT_EQ(zone.character.mExperiencePenalty, 0) << "a later revival would pay for it";

    zone.character.mInventoryInfo[5].mIndex = feather;
    zone.character.mExperience = 100;
    // The place is set so that one can see that a feather revives him where he fell.
    Steer("place 20 30");
    Steer("die");
    Ask(11, byFeather);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0]);
    EXPECT_EQ(zone.own.mG_ACTION_INFO.mCoord_1[0], 20);
    EXPECT_EQ(zone.character.mInventoryInfo[5].mIndex, 0);

    zone.character.mInventoryInfo[5].mIndex = feather;
    Ask(11, byFeather);
    EXPECT_EQ(zone.character.mInventoryInfo[5].mIndex, feather) << "the living pay for no revival";
}

TEST_F(FightsTest, WhoeverHasFallenLiesThereWhenHeComesBack) {
    constexpr int32_t normal = 0, field = 4, whole = 0;
    Come(4, field);
    float& kept = zone.character.mLogoutInfo[LifeLeft];
    // Zero stands for nothing noted, not for a dead hero: he must come in with full life.
    kept = whole; // a newcomer has it, and who fell in an earlier version
    Enter(zone);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0]);
    zone.character.mExperience = 100;
    Steer("die");
    const int32_t lost = zone.character.mExperiencePenalty;
    Hear(0);
    Enter(zone);
    EXPECT_EQ(Life(), 0);
    EXPECT_EQ(zone.own.mG_ACTION_INFO.mIndex, int32_t(PlayerAction::Die));
    EXPECT_EQ(zone.character.mExperiencePenalty, lost) << "a feather still gives it back";
    // The time to wait still runs out after he has come back, or he could never revive.
    Steer("pass 8");
    EXPECT_EQ(Number(Hear(ReviveTimeIs).back(), 0), 0) << "he may choose";
    Ask(11, normal);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0] / 2);
    // Life that is neither full nor gone must come through a journey, too.
    Enter(zone);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0] / 2);

    Steer("die");
    SendTo(zone, 1);
    Enter(zone);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0]) << "he was led away from a battle";

    // Here he is sent away first and dies before he enters the next zone, the other order from
    // above; both must end with full life.
    SendTo(zone, field);
    Steer("die");
    Enter(zone);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0]) << "nobody falls who has left already";
}

TEST_F(FightsTest, ExperienceBringsLevelsAndTheirPoints) {
    Come(4);
    const int32_t level = zone.character.mLevel, life = zone.own.mLifeInfo[0], points = zone.character.mStatPoint;
    // Nearly dead, so that full life afterwards can only come from the new levels.
    Life() = 1;
    GainExperience(zone, 1000000);
    const int32_t levels = zone.character.mLevel - level;
    EXPECT_GT(levels, 2);
    EXPECT_EQ(zone.character.mStatPoint, points + 5 * levels);
    EXPECT_GT(zone.own.mLifeInfo[0], life);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0]);
    const int32_t free = zone.character.mStatPoint, strength = zone.character.mStrength;
    // With 15 points free, 16 and -5 are refused, 7 leaves 8, 8 leaves none, and the last 1 is
    // refused. Refusals must take nothing, or the sum below would be wrong.
    for (const int32_t spent : {free + 1, -5, 7, free - 7, 1}) {
        const bool allowed = spent == 7 || spent == free - 7;
        Ask(12, 0, 0, spent, 0);
        EXPECT_EQ(Number(Hear(StatPointsSpent).at(0), 0) == 0, allowed) << spent;
    }
    EXPECT_EQ(zone.character.mStrength, strength + free);

    Steer("level 169");
    // Nine times 300,000,000 is 2,700,000,000, more than an int32_t can hold, so experience has to
    // stop at the bar's end instead of running over.
    for (int victory = 0; victory < 9; ++victory)
        GainExperience(zone, 300000000);
    EXPECT_EQ(zone.character.mExperience, Data().GET_LEVEL_UP_EXPERIENCE_WITH_LEVEL_DATA(169)) << "the bar is full";
    EXPECT_EQ(zone.character.mStatPoint, 0);
    Ask(21, -2, -1, -1);
    EXPECT_GE(zone.character.mStatPoint, free) << "the stats start over";
    EXPECT_LT(zone.character.mStrength, strength + free);
    Steer("points 0 0 5");
    // Of five elixir points four are spent; the second request for four finds only one left and is
    // refused.
    for (const int32_t result : {0, 1}) {
        Ask(141, 0, 4, 0, 1);
        EXPECT_EQ(Number(Hear(ElixirPointsSpent).at(0), 0), result) << "those of elixirs are kept apart";
    }
    EXPECT_EQ(zone.character.mDrugStatKi, 4);
}

TEST_F(FightsTest, ThingsAddToTheDamage) {
    Come(0);
    const double before = Harm();
    constexpr int32_t robe = 2, half = 5000, dragonDarts = 45, percent = 38;
    // This is the item table behind Data(), not a copy of the worn thing, so what is changed here
    // must be taken back before the next measurement and the next test.
    ITEM_DATA& worn = Data().mITEM_INFO[zone.character.mEquipInfo[robe].mIndex];
    worn.mDamageIncrease = half;
    EXPECT_NEAR(Harm() / before, 1.5, 0.1);
    worn.mDamageIncrease = 0;
    // An element as strong as a whole plain blow raises the harm by half of it, hence 1.5 again.
    worn.mElementAttackPower += int32_t(before);
    EXPECT_NEAR(Harm() / before, 1.5, 0.1) << "half of the element";
    worn.mElementAttackPower -= int32_t(before);

    constexpr int32_t key = 3;
    // Other darts are thrown away first and the key is emptied, so that the new ones are laid on
    // it by themselves.
    for (ITEM_FACTOR& held : zone.character.mInventoryInfo)
        if (ItemTable().GET_POTION_TYPE_1_WITH_ITEM_DATA(held.mIndex) == PotionKind::Darts)
            held.Initialize();
    zone.character.mItemHotkeyInfo[key - 1] = 0;
    Steer("give " + std::to_string(dragonDarts) + " 900");
    EXPECT_EQ(zone.character.mItemHotkeyInfo[key - 1], dragonDarts);
    Ask(17, key, dragonDarts);
    EXPECT_NEAR(Harm() / before, 1 + percent / 100., 0.1);
    const int32_t slot = SlotOf(zone, dragonDarts);
    // Harm has struck 4000 blows, which at one dart for twenty takes about 200 of 900. The use
    // goes by chance, hence the tolerance.
    EXPECT_NEAR(AmountIn(zone, slot), 700, 60) << "one is used for twenty blows";
    // The single dart left is gone after about twenty of the 4000 blows, too few to raise the
    // mean, so it falls back to that of bare hands.
    TakeFrom(zone, slot, AmountIn(zone, slot) - 1);
    EXPECT_NEAR(Harm() / before, 1, 0.1);
    EXPECT_EQ(zone.character.mBulletState, 0) << "none are left";
}

TEST_F(FightsTest, DiceShowTheirNumbers) {
    Come(0);
    // For each value, counted from 0, the direction that must point upwards when the die has come
    // to rest.
    const engine::Vec3 faces[] = {{0, 1, 0}, {0, 0, 1}, {1, 0, 0}, {-1, 0, 0}, {0, 0, -1}, {0, -1, 0}}; // of the model
    std::set<int32_t> thrown;
    // A hundred throws, so that each of the six values turns up on both dice.
    for (int32_t i = 0; i < 100; ++i) {
        Ask(114);
        const std::string dice = Hear(DiceFall).at(0);
        for (const auto& [die, at] : {std::pair(1, 8), {2, 12}}) {
            const int32_t value = Number(dice, size_t(at));
            // Value and die make one key: value 0 gives 1 and 2, value 5 gives 11 and 12. A pair
            // seen before is skipped, as its model has been checked.
            if (!thrown.insert(value * 2 + die).second)
                continue;
            // The name counts from 1: value 2 of the first die is Dice_001_03.
            const auto model = AssetLoad::CreateDropItem(engine::Format("Dice_00{0}_0{1}", die, value + 1));
            ASSERT_TRUE(model) << value;
            model->Get<engine::ClipPlayer>()->Show("Roll", 1);
            EXPECT_GT((model->Find("cube")->WorldRotation() * faces[value]).y, 0.99f) << value;
        }
    }
    EXPECT_EQ(thrown.size(), 12u);
}

TEST_F(FightsTest, PotionsOnTheirKeysAreUsedUp) {
    constexpr int32_t pill = 36, firstKey = 1;
    Come(4);
    zone.character.mInventoryInfo[7].mIndex = pill;
    zone.character.mInventoryInfo[7].mDuplication = 2;
    Ask(17, firstKey, pill);
    EXPECT_EQ(Number(Hear(ItemKeyIs).at(0), 4), pill);
    // Two pills lie there: the first use leaves one, the second none, and the third must be
    // refused and heal nothing.
    for (const int32_t left : {1, 0, -1}) {
        Life() = 10;
        Ask(16, firstKey);
        EXPECT_EQ(Number(Hear(ItemKeyUsed).at(0), 0) == 0, left >= 0);
        EXPECT_EQ(Life() > 10, left >= 0);
        EXPECT_EQ(zone.character.mInventoryInfo[7].mDuplication, std::max(left, 0));
    }

    constexpr int32_t tea = 29, wine = 23, broth = 24, stag = 25, elixir = 37;
    // Each thing comes into the bag in turn. A key whose stock has run out takes a new thing only
    // if it is of the fitting kind, and one that is still in stock keeps its place.
    for (const auto& [comes, lies] :
         {std::pair(tea, pill), {elixir, pill}, {wine, wine}, {stag, wine}, {broth, wine}}) {
        Steer("give " + std::to_string(comes));
        EXPECT_EQ(zone.character.mItemHotkeyInfo[0], lies) << "the next that gives back the same";
    }
    zone.news.clear();
    Ask(16, firstKey);
    EXPECT_EQ(zone.character.mItemHotkeyInfo[0], broth);
    std::vector<int32_t> told;
    // Each message starts with its length, followed by its id, so adding the length leads to the
    // next one. Hear would not show the order of two kinds.
    for (size_t at = 0; at < zone.news.size(); at += Number(zone.news, at))
        if (const int32_t id = Number(zone.news, at + 4); id == ItemKeyUsed || id == ItemKeyIs)
            told.push_back(id);
    EXPECT_EQ(told, std::vector<int32_t>({ItemKeyUsed, ItemKeyIs})) << "the player counts what lay there";
    for (int i = 0; i < 3; ++i)
        Ask(16, firstKey);
    // After the last of these the key must stay with this one and not move on to the elixir, which
    // is still in the bag.
    EXPECT_EQ(zone.character.mItemHotkeyInfo[0], stag);
    EXPECT_GE(SlotOf(zone, elixir), 0) << "what costs gold the player lays there himself";
}

TEST_F(FightsTest, PortalsJoinTheZones) {
    const auto refusal = [&](int32_t next) {
        Ask(5, 2, next, 0);
        return Number(Hear(ZoneChanged).back(), 0);
    };
    // Each way starts in the zone where the one before it ended, so their order matters. One
    // arrives just inside the portal that leads back: who leaves the second zone at x 80 and
    // returns comes out there at x 69.
    const struct {
        int32_t next;
        Spot portal, arrival;
    } ways[] = {{4, {0.5f, 80}, {0.5f, -69}}, {13, {80, 0.5f}, {0.5f, -69}}, {4, {0.5f, -80}, {69, 0.5f}}};
    Come(0);
    EXPECT_NE(refusal(999), 0) << "there is no such zone";
    for (const auto& [next, portal, arrival] : ways) {
        Steer("place " + std::to_string(portal.x) + " " + std::to_string(portal.z));
        EXPECT_EQ(refusal(next), 0);
        Enter(zone);
        EXPECT_EQ(zone.number, next);
        EXPECT_NEAR(PlaceOf(zone.own).x, arrival.x, 0.1);
        EXPECT_NEAR(PlaceOf(zone.own).z, arrival.z, 0.1);
    }
    // With 1 instead of 2 the request asks for a channel, here the third, and not for a portal.
    Ask(5, 1, 3, 0);
    const Spot before = PlaceOf(zone.own);
    Enter(zone);
    EXPECT_EQ(zone.channel, 3);
    EXPECT_EQ(PlaceOf(zone.own).x, before.x) << "another channel shows the same place";

    Steer("level 1");
    Steer("place 80 0");
    EXPECT_EQ(refusal(13), 3) << "for a beginner";
}

} // namespace
