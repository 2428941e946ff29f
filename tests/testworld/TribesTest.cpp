/*
 * Checks what a change of tribe does to a character and his things. One test pays for a change
 * through ChangeTribe and looks at refusals, price, weapon and skills; another sends the table's
 * items of three tribes through UtilitySetting::JoinTribe and compares them with what comes out.
 * The last goes by requests to the running zone instead, where missions have to be completed
 * before a declaration moves the character to another zone.
 */
#include "data/ITEM_DATA.h"
#include "data/Items.h"
#include "data/MELT_INFO.h"
#include "data/REINFORCE_INFO.h"
#include "rules/ItemKinds.h"
#include "rules/TribeChange.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/TribeChange.h"

using namespace testworld;

namespace {

using TribesTest = ZoneGuest;

/// Of the last enhancement and smelting, where tables tell them.
std::pair<int32_t, int32_t> GainsOf(int32_t item) {
    return {Data().GET_ITEM_REINFORCE_INFO(item, 40).mAttackPower, Data().GET_ITEM_MELT_INFO(item, 24).mAttackPower};
}

TEST_F(TribesTest, WhoChangesHisTribeKeepsWhatHeIs) {
    constexpr int32_t weapon = 5, recovery = 0, ownSkill = 3, sabres = 2, vagabond = 4; // the options of that weapon
    Come(1);
    G_AVATAR_INFO& hero = zone.character;
    // The same number goes into the skill, its hotkey and the automatic hunt, so that the checks
    // at the end show whether the change translates the three alike.
    hero.mSkillInfo(ownSkill, 0) = hero.mSkillHotkeyInfo[0] = hero.mAutoHuntInfo[sabres] = 64;
    ASSERT_EQ(hero.mEquipInfo[weapon].mIndex, 12202);

    // One short of the price, as the change below takes 1000. The old amount is kept to be put
    // back.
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
    const int32_t same = Data().GetAttack04SkillIndex(3, hero.mWeapon);
    EXPECT_EQ(hero.mSkillInfo(ownSkill, 0), same);
    EXPECT_EQ(hero.mSkillHotkeyInfo[0], same);
    EXPECT_EQ(hero.mAutoHuntInfo[sabres], same);
}

TEST_F(TribesTest, NothingOfTheOldTribeIsLeft) {
    const std::vector<ITEM_EXCHANGE_INFO> sameThings = Data().LOAD_ITEM_EXCHANGE_CSV();
    for (int32_t from = 1; from <= 3; ++from)
        for (const auto& [number, item] : ItemTable().mITEM_INFO) {
            // Items store their tribe one higher, so tribe 1 looks for 2; other items are passed
            // over.
            if (item.mEquipInfo[0] != from + 1)
                continue;
            // The two other tribes: 1 gives 2 and 3, 2 gives 3 and 1, 3 gives 1 and 2.
            for (const int32_t to : {from % 3 + 1, (from + 1) % 3 + 1}) {
                G_AVATAR_INFO hero = Fresh<G_AVATAR_INFO>();
                hero.mTribe[0] = from;
                hero.mWeaponInfo.mIndex = hero.mInventoryInfo[299].mIndex = hero.mTradeInfo[0].mIndex = number;
                UtilitySetting::JoinTribe(hero, to, sameThings);
                for (const ITEM_FACTOR& held : {hero.mWeaponInfo, hero.mInventoryInfo[299], hero.mTradeInfo[0]}) {
                    const ITEM_DATA& now = ItemTable().GET_ITEM_DATA(held.mIndex);
                    EXPECT_EQ(now.mEquipInfo[0], to + 1) << number;
                    EXPECT_EQ(UtilitySetting::WeaponKind(now.mIndex), UtilitySetting::WeaponKind(number)) << number;
                    EXPECT_EQ(now.mLevel, item.mLevel) << number;
                    EXPECT_EQ(GainsOf(now.mIndex), GainsOf(number)) << number;
                }
            }
        }
}

TEST_F(TribesTest, TheWayOfTheVagabondsEndsInTheirCamp) {
    constexpr int32_t missions = 87, begin = 3, complete = 4, declare = 5, camp = 100;
    Come(1);
    Steer("level 146");
    Ask(missions, begin);
    EXPECT_EQ(Number(Hear(MissionIs).back(), 0), 1) << "the boards are empty";
    Steer("icon boards on");
    Ask(missions, begin);
    // Two rounds are needed: the declaration in the second still fails after one completion, and
    // the one after the loop succeeds.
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
