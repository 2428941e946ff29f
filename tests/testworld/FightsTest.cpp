#include "testworld/zone/Fights.h"
#include "assets/AssetLoad.h"
#include "data/ITEM_DATA.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Growth.h"

using namespace testworld;

namespace {

class FightsTest : public ZoneGuest {
protected:
    /// What the player wants to do, on the spot; true if he may.
    bool Do(int32_t action, int32_t skill) {
        zone.news.clear();
        Ask(7, action, 0.f, engine::Array<float>(6), 0.f, skill, 0, 0, 0);
        const std::string news = zone.news;
        const bool acts = !Hear(ObjectActs).empty();
        zone.news = news;
        EXPECT_NE(acts, Hear(ActionRefused).size() == 1);
        return acts;
    }
    void Learn(int32_t skill) {
        zone.character.mSkillPoint = 20;
        Ask(13, 1, skill);
        EXPECT_EQ(Number(Hear(SkillPointsSpent).at(0), 0), 0);
    }
    int32_t& Life() { return zone.own.mLifeInfo[1]; }
    int32_t& Mana() { return zone.own.mManaInfo[1]; }
};

TEST_F(FightsTest, SkillsCostManaAndCoolDown) {
    constexpr int32_t wave = 8, blow = 66, runs = 7, special = 143, prays = 131;
    Come(3);
    Learn(wave);
    Learn(special);
    Mana() = 25;
    EXPECT_TRUE(Do(runs, wave)) << "up to where the skill is to be used";
    EXPECT_EQ(Mana(), 25);
    EXPECT_TRUE(Do(blow, wave));
    EXPECT_EQ(Mana(), 15);
    EXPECT_TRUE(Do(blow, wave));
    EXPECT_FALSE(Do(blow, wave)) << "no mana is left for it";
    EXPECT_TRUE(Do(16, 0));
    Mana() = 1000;
    EXPECT_TRUE(Do(prays, special));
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
    Steer("pass " + std::to_string(seconds - 1));
    EXPECT_EQ(zone.own.mSkillBuffInfo(1, 0), gain);
    Steer("pass 2");
    EXPECT_EQ(zone.own.mSkillBuffInfo(1, 0), 0);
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
    Hear(0);
    Ask(91); // he has sunk into the ground
    EXPECT_TRUE(Hear(ObjectActs).empty()) << "he lies where he fell";
    Steer("pass 6");
    EXPECT_EQ(Number(Hear(ReviveTimeIs).back(), 0), 0);
    Ask(11, normal);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0] / 2);
    EXPECT_LT(zone.character.mExperience, 100);

    zone.character.mInventoryInfo[5].mIndex = feather;
    zone.character.mExperience = 100;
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

TEST_F(FightsTest, ExperienceBringsLevelsAndTheirPoints) {
    Come(4);
    const int32_t level = zone.character.mLevel, life = zone.own.mLifeInfo[0], points = zone.character.mStatPoint;
    Life() = 1;
    GainExperience(zone, 1000000);
    const int32_t levels = zone.character.mLevel - level;
    EXPECT_GT(levels, 2);
    EXPECT_EQ(zone.character.mStatPoint, points + 5 * levels);
    EXPECT_GT(zone.own.mLifeInfo[0], life);
    EXPECT_EQ(Life(), zone.own.mLifeInfo[0]);
    const int32_t free = zone.character.mStatPoint, strength = zone.character.mStrength;
    for (const int32_t spent : {free + 1, -5, 7, free - 7, 1}) {
        const bool allowed = spent == 7 || spent == free - 7;
        Ask(12, 0, 0, spent, 0);
        EXPECT_EQ(Number(Hear(StatPointsSpent).at(0), 0) == 0, allowed) << spent;
    }
    EXPECT_EQ(zone.character.mStrength, strength + free);
    EXPECT_EQ(zone.character.mStatPoint, 0);
    Ask(21, -2, -1, -1);
    EXPECT_GE(zone.character.mStatPoint, free) << "the stats start over";
    EXPECT_LT(zone.character.mStrength, strength + free);
    Steer("points 0 0 5");
    for (const int32_t result : {0, 1}) {
        Ask(141, 0, 4, 0, 1);
        EXPECT_EQ(Number(Hear(ElixirPointsSpent).at(0), 0), result) << "those of elixirs are kept apart";
    }
    EXPECT_EQ(zone.character.mDrugStatKi, 4);
}

TEST_F(FightsTest, ThingsAddToTheDamage) {
    Come(0);
    const auto damage = [&] {
        int32_t sum = 0;
        for (int32_t blow = 0; blow < 1000; ++blow)
            sum += RollForPlayer(zone, 0, {.defense = 0, .block = 0}).second;
        return double(sum);
    };
    const double before = damage();
    constexpr int32_t robe = 2, half = 5000;
    Data().mITEM_INFO[zone.character.mEquipInfo[robe].mIndex].mDamageIncrease = half;
    EXPECT_NEAR(damage() / before, 1.5, 0.1);
}

TEST_F(FightsTest, DiceShowTheirNumbers) {
    Come(0);
    const engine::Vec3 faces[] = {{0, 1, 0}, {0, 0, 1}, {1, 0, 0}, {-1, 0, 0}, {0, 0, -1}, {0, -1, 0}}; // of the model
    std::set<int32_t> thrown;
    for (int32_t i = 0; i < 100; ++i) {
        Ask(114);
        const std::string dice = Hear(DiceFall).at(0);
        for (const auto& [die, at] : {std::pair(1, 8), {2, 12}}) {
            const int32_t value = Number(dice, size_t(at));
            if (!thrown.insert(value * 2 + die).second)
                continue;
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
    for (const int32_t left : {1, 0, -1}) {
        Life() = 10;
        Ask(16, firstKey);
        EXPECT_EQ(Number(Hear(ItemKeyUsed).at(0), 0) == 0, left >= 0);
        EXPECT_EQ(Life() > 10, left >= 0);
        EXPECT_EQ(zone.character.mInventoryInfo[7].mDuplication, std::max(left, 0));
    }

    constexpr int32_t tea = 29, wine = 23, broth = 24;
    for (const auto& [comes, lies] : {std::pair(tea, pill), {wine, wine}, {broth, wine}}) {
        Steer("give " + std::to_string(comes));
        EXPECT_EQ(zone.character.mItemHotkeyInfo[0], lies) << "the next that gives back the same";
    }
    zone.news.clear();
    Ask(16, firstKey);
    EXPECT_EQ(zone.character.mItemHotkeyInfo[0], broth);
    std::vector<int32_t> told;
    for (size_t at = 0; at < zone.news.size(); at += Number(zone.news, at))
        if (const int32_t id = Number(zone.news, at + 4); id == ItemKeyUsed || id == ItemKeyIs)
            told.push_back(id);
    EXPECT_EQ(told, std::vector<int32_t>({ItemKeyUsed, ItemKeyIs})) << "the player counts what lay there";
}

TEST_F(FightsTest, PortalsJoinTheZones) {
    const auto refusal = [&](int32_t next) {
        Ask(5, 2, next, 0);
        return Number(Hear(ZoneChanged).back(), 0);
    };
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
