#include "tests/testworld/ZoneGuest.h"
#include "testworld/TribeChange.h"

using namespace testworld;

namespace {

using TribesTest = ZoneGuest;

TEST_F(TribesTest, WhoChangesHisTribeKeepsWhatHeIs) {
    constexpr int32_t weapon = 5, recovery = 0, ownSkill = 3, vagabond = 4;
    Come(1);
    G_AVATAR_INFO& hero = zone.character;
    hero.mSkillInfo(ownSkill, 0) = hero.mSkillHotkeyInfo[0] = 64; // of the twin blades
    ASSERT_EQ(hero.mEquipInfo[weapon].mIndex, 12202);

    const int32_t gold = std::exchange(hero.mGoldMoney, 999);
    EXPECT_EQ(ChangeTribe(hero, 3), 10) << "he cannot pay";
    hero.mGoldMoney = gold;
    EXPECT_EQ(ChangeTribe(hero, 2), 8) << "it is his";
    EXPECT_EQ(ChangeTribe(hero, vagabond), 9) << "that way leads over the boards";
    EXPECT_EQ(hero.mGoldMoney, gold);

    EXPECT_EQ(ChangeTribe(hero, 3), 0);
    EXPECT_EQ(hero.mGoldMoney, gold - 1000);
    EXPECT_EQ(ZoneOf(hero), 3);
    EXPECT_EQ(hero.mEquipInfo[weapon].mIndex, 13202);
    EXPECT_EQ(hero.mSkillInfo(recovery, 0), 39);
    EXPECT_EQ(hero.mSkillInfo(ownSkill, 0), 70);
    EXPECT_EQ(hero.mSkillHotkeyInfo[0], 70);
}

TEST_F(TribesTest, TheWayOfTheVagabondsEndsInTheirCamp) {
    constexpr int32_t missions = 87, begin = 3, complete = 4, declare = 5, camp = 100;
    Come(1);
    Steer("level 146");
    Ask(missions, begin);
    EXPECT_EQ(Number(Hear(MissionIs).back(), 0), 1) << "the boards are empty";
    Steer("icon boards on");
    Ask(missions, begin);
    for (int32_t step = 0; step < 2; ++step) {
        Ask(missions, declare);
        EXPECT_EQ(zone.character.mTribe[1], 0) << "he has not proved himself";
        Steer("missions 20");
        Ask(missions, complete);
    }
    Ask(missions, declare);
    Hear(ZoneChanged);
    Steer("pass 5");
    EXPECT_EQ(Number(Hear(ZoneChanged).back(), 4), camp);
    Enter(zone);
    EXPECT_EQ(zone.own.mTribe[1], 1);
}

} // namespace
