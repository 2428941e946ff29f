/*
 * Covers which skills the own character knows, may put on hotkeys and counts as attacks, and how
 * equipment, sockets and the pet raise special skills. The tests write into the global character
 * and item table, and the rules read from there. The test of raised levels builds up one outfit
 * step by step, so each expected level includes what was put on before it, and its steps cannot be
 * reordered.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Skills.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class SkillRulesTest : public testing::Test {
protected:
    S01_GLOBAL_OBJECT& global = Global();
    S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& own = global.mG_AVATAR_INFO[0];
};

TEST_F(SkillRulesTest, TheCharacterKnowsAndAssignsSkills) {
    // A row holds the skill in column 0 and its level in column 1. An unknown skill gives level
    // -1.
    own.mSkillInfo(3, 0) = 8;
    own.mSkillInfo(3, 1) = 4;
    EXPECT_EQ(UtilitySetting::GetCurrSkillLv(8), 4);
    EXPECT_EQ(UtilitySetting::GetCurrSkillLv(9), -1);
    EXPECT_TRUE(UtilitySetting::HasSkill(8));
    EXPECT_FALSE(UtilitySetting::HasSkill(0));
    // Number 0 is found here because unused rows hold 0, whereas HasSkill does not take it for a
    // skill.
    EXPECT_TRUE(UtilitySetting::IsContainNetSkillInfo(0));

    own.mSkillHotkeyInfo[0] = 8;
    own.mSkillHotkeyInfo[4] = 9;
    // The weapon selects which part of the hotkeys is searched: with weapon 2 the key at index 4
    // is found and the one at 0 is not, and with weapon 4 neither of them is.
    own.mWeapon = 2;
    EXPECT_FALSE(UtilitySetting::IsContainHotkeySkillInfo(8));
    EXPECT_TRUE(UtilitySetting::IsContainHotkeySkillInfo(9));
    own.mWeapon = 4;
    EXPECT_FALSE(UtilitySetting::IsContainHotkeySkillInfo(9));

    // The first argument of the condition asks for the tribe with 0 and for the weapon with 1.
    // Tribe 4 gets the same tribe condition as tribe 1, which is 2, and weapon 4 has none for
    // tribe 2, hence -1.
    const struct {
        int32_t tribe, weapon, refused, allowed, forTribe, forWeapon;
    } cases[] = {
        {1, 3, 3, 20, 2, 4}, {2, 1, 22, 39, 3, 6}, {2, 4, 1, 41, 3, -1}, {3, 2, 41, 20, 4, 9}, {4, 1, 1, 20, 2, 2},
    };
    for (const auto& [tribe, weapon, refused, allowed, forTribe, forWeapon] : cases) {
        own.mTribe[0] = tribe;
        own.mWeapon = weapon;
        EXPECT_FALSE(UtilitySetting::IsPossibleToReservationHotSKill(refused)) << tribe;
        EXPECT_TRUE(UtilitySetting::IsPossibleToReservationHotSKill(allowed)) << tribe;
        EXPECT_EQ(UtilitySetting::FindCurrCharacterSkillTribeCondition(0, 0), forTribe) << tribe;
        EXPECT_EQ(UtilitySetting::FindCurrCharacterSkillTribeCondition(1, 0), forWeapon) << tribe;
    }

    own.mTribe[0] = 1;
    own.mWeapon = 1;
    for (const int32_t attack : {82, 112, data.GetAttack01SkillIndex(1, 1)})
        EXPECT_TRUE(UtilitySetting::IsCurrSkillTypeAttack(attack)) << attack;
    for (const int32_t other : {1, 80, 83, data.GetWeaponBuffSkillIndex(1, 1)})
        EXPECT_FALSE(UtilitySetting::IsCurrSkillTypeAttack(other)) << other;

    // Several skills may lead to the same second one, as 2 and 40 do to 21; a skill without a
    // second, like 30, comes back unchanged.
    const std::pair<int32_t, int32_t> moved[] = {{2, 21}, {40, 21}, {58, 64}, {70, 64}, {120, 117}, {30, 30}};
    for (const auto& [skill, second] : moved)
        EXPECT_EQ(UtilitySetting::SkillChangeIndex(skill), second) << skill;
}

TEST_F(SkillRulesTest, EachOptionOfAJewelBelongsToOneWeapon) {
    const struct {
        int32_t option, skill, weapon;
    } cases[] = {
        {1, 112, 13},  {3, 122, 13},  {9, 126, 15},  {10, 116, 17}, {11, 129, 17}, {12, 130, 17}, {13, 115, 16},
        {15, 128, 16}, {16, 117, 18}, {27, 138, 21}, {28, 83, 22},  {0, 0, 0},     {29, 0, 0},
    };
    for (const auto& [option, skill, weapon] : cases) {
        EXPECT_EQ(UtilitySetting::GetSpecialSkillIndex(option), skill) << option;
        // All types from 0 to 23 are tried, so a jewel that fits a second weapon is noticed.
        // Options 0 and 29 have no weapon and must not fit even type 0, which the check for weapon
        // != 0 covers.
        for (int32_t type = 0; type <= 23; ++type) {
            ITEM_DATA item;
            item.mTypeInfo[1] = type;
            EXPECT_EQ(UtilitySetting::IsCorrectSkillInWeapon(item, option), weapon != 0 && type == weapon)
                << option << " in " << type;
        }
    }
}

TEST_F(SkillRulesTest, EquipmentAndJewelsRaiseSpecialSkills) {
    constexpr int32_t Robe = 1000, Belt = 1001, Charm = 1002, SwordJewel = 1003, LoneJewel = 1004;
    for (const int32_t item : {Robe, Belt, Charm})
        data.mITEM_INFO[item].mSkillAddLevel = {112, 1, 123, 4};
    data.mITEM_INFO[SwordJewel].mSocketSkill = 1;
    data.mITEM_INFO[SwordJewel].mJewelSkillLevel = 10;
    data.mITEM_INFO[LoneJewel].mSocketSkill = 28;
    data.mITEM_INFO[LoneJewel].mJewelSkillLevel = 5;

    own.mEquipInfo[13].mIndex = 1553;
    EXPECT_EQ(UtilitySetting::GetSpecialSkillLevel(112), 2);
    own.mEquipInfo[2].mIndex = Robe;
    own.mEquipInfo_2[5].mIndex = Belt;
    // 2 from item 1553, 1 from the robe and 1 from the belt, which is worn in the second list.
    // Skill 123 gets 4 + 4 = 8 from the latter two.
    EXPECT_EQ(UtilitySetting::GetSpecialSkillLevel(112), 4);
    EXPECT_EQ(UtilitySetting::GetSpecialSkillLevel(123), 8);
    own.mEquipInfo_2[3].mIndex = 1;
    own.mEquipInfo_2[3].mSocketInfo = {Charm, Charm, Charm, 0, 0};
    // Three charms are set, but only the first two sockets count, so 112 rises from 4 to 6.
    Contents().WeaponCostumeSoketCount = 2;
    EXPECT_EQ(UtilitySetting::GetSpecialSkillLevel(112), 6);
    // SwordJewel carries option 1, which is skill 112, and adds 10 to the 6 so far; LoneJewel's
    // option 28 is skill 83.
    own.mEquipInfo[5].mSocketInfo = {SwordJewel, LoneJewel, 0, 0, 0};
    EXPECT_EQ(UtilitySetting::GetSpecialSkillLevel(112), 16);
    EXPECT_EQ(UtilitySetting::GetSpecialSkillLevel(83), 5);
    // The place in the sockets matters: LoneJewel gave 5 levels as the second jewel and gives none
    // as the first.
    own.mEquipInfo[5].mSocketInfo = {LoneJewel, SwordJewel, 0, 0, 0};
    EXPECT_EQ(UtilitySetting::GetSpecialSkillLevel(83), 0);

    own.mEquipInfo[0].mIndex = 1012;
    // After the first socket come pairs of jewel and levels: 1009 with 2 raises skill 123 by 2,
    // and 1008 with 1 raises 115 by 1. With 2166 in the first socket instead, the same pairs give
    // nothing.
    own.mEquipInfo[0].mSocketInfo = {2167, 1009, 2, 1008, 1};
    const std::pair<int32_t, int32_t> raised[] = {{123, 2}, {115, 1}, {122, 0}, {139, 0}};
    for (const auto& [skill, levels] : raised)
        EXPECT_EQ(UtilitySetting::GetPetJewelSkillLevel(skill, own.mEquipInfo[0].mSocketInfo), levels) << skill;
    // One level comes from the pet's jewel, the other 2 from what is worn.
    EXPECT_EQ(UtilitySetting::GetSpecialSkillLevel(115), 3);
    EXPECT_EQ(UtilitySetting::GetPetJewelSkillLevel(123, {2166, 1009, 2, 1008, 1}), 0);

    // Weapon, skill and level fill the placeholders in this order. Weapon 5 is named by text 10073
    // and skill 2 by 10174, and the level is written with a plus sign. Item 1 is no such jewel and
    // gets an empty text.
    VDStringTable::Set(10176, "{0}/{1}/{2}");
    VDStringTable::Set(10073, "saber");
    VDStringTable::Set(10174, "second");
    data.mITEM_INFO[SwordJewel].mJewelWeapon = 5;
    data.mITEM_INFO[SwordJewel].mJewelSkill = 2;
    EXPECT_EQ(UtilitySetting::GetSpecialOptionText(SwordJewel), "saber/second/+10");
    EXPECT_EQ(UtilitySetting::GetSpecialOptionText(1), "");
}

} // namespace
