/*
 * Tests how an item's stats become the rows a player reads, and also the glow of weapons and the
 * notices about gains. Rows collects the kinds of ability an item has, then asks for a name and a
 * value text for each. Base values come from the item's row in the data tables, and the gains in
 * brackets from improving, smelting and jewels. The tests fill those tables through Add, and the
 * fixture supplies the texts and three jewels they rely on.
 */
#include "rules/ItemAbilities.h"
#include "core/E_STAT_TYPE.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_EARRING_INFO_DATA.h"
#include "data/MELT_INFO.h"
#include "data/REINFORCE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/ITEM_FACTOR.h"
#include "rules/EnhancementGlow.h"
#include "rules/ItemAbilityNames.h"
#include "rules/ItemAbilityRows.h"
#include "rules/ItemGain.h"
#include "rules/UpgradeEligibility.h"

#include <gmock/gmock.h>

using namespace engine;
using enum E_STAT_TYPE;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Where an item is worn, as the second number of mEquipInfo.
enum Worn { Material = 1, Cloth = 4, Gloves = 5, Animal = 8, Weapon = 9, Cap = 11, EarringSlot = 17, Costume = 26 };
enum Item { Robe = 1000, Sword, Boots, FifthSword, Hat, Earring, Bracer, Horse, RedJewel, BlueJewel, DarkStone };

class ItemAbilitiesTest : public testing::Test {
protected:
    ItemAbilitiesTest() {
        for (const auto& [text, name] :
             std::initializer_list<std::pair<int32_t, const char*>>{{100142, "Vitality"},
                                                                    {10165, "Life"},
                                                                    {10166, "Mana"},
                                                                    {100123, "Attack"},
                                                                    {100151, "Defense"},
                                                                    {100152, "Evasion"},
                                                                    {100155, "Critical"},
                                                                    {12380, "Stun"},
                                                                    {12382, "Calm"},
                                                                    {12226, "Extra"},
                                                                    {11990, "at +{0}: attack +{1}"},
                                                                    {900, "A craft"}})
            VDStringTable::Set(text, name);
        // Opens two of the five sockets.
        data.mCONTENTS_ACTIVE_INFO[409].mScales = {2};
        Add(RedJewel, Material, ITEM_DATA{.mDefensePower = 20});
        Add(BlueJewel, Material, ITEM_DATA{.mMana = 30});
        // Add writes a type of its own, so the stone's has to be set afterwards.
        Add(DarkStone, Material, ITEM_DATA{.mAttackPower = 7}).mTypeInfo = {4, 46};
    }

    // Replaces an earlier row of the same number and returns the stored one, so that a test can go
    // on changing it.
    ITEM_DATA& Add(int32_t number, Worn worn, ITEM_DATA row) {
        row.mTypeInfo = {4, 9};
        row.mEquipInfo = {1, worn};
        return data.mITEM_INFO[number] = row;
    }
    // The default argument is made anew at each call, so pieces without given sockets do not share
    // one array.
    static ITEM_FACTOR Piece(int32_t item, int32_t improve, int32_t melt, Array<int32_t> sockets = Array<int32_t>(5)) {
        ITEM_FACTOR piece;
        piece.mIndex = item;
        piece.mImprove = improve;
        piece.mMelt = melt;
        piece.mSocketInfo = sockets;
        return piece;
    }
    /// The rows as a player reads them.
    static std::vector<std::string> Rows(const ITEM_FACTOR& item, int32_t addJewel = 0) {
        UtilitySetting::Abilities kinds;
        // "No jewel to try" is 0 for this search but -1 for GetItemOption.
        UtilitySetting::FindValidAbilitiesIndex_WithJewel(kinds, item, addJewel);
        std::vector<std::string> rows;
        // GetItemOption may append kinds that jewels add, so the size is read again in each round
        // and those kinds get rows too.
        for (int32_t i = 0; i < int32_t(kinds.size()); ++i)
            rows.push_back(
                UtilitySetting::FindValidAbilitiesName(kinds[i], item.mIndex, item.mImprove, -1, item.mSocketInfo) +
                " " + UtilitySetting::GetItemOption(item, kinds, i, true, addJewel == 0 ? -1 : addJewel));
        return rows;
    }

    S03_DATA_OBJECT& data = Data();
};

TEST_F(ItemAbilitiesTest, RowsTellWhatAnItemCanDo) {
    // Of the 312 expected below, the red jewel gives 20, smelting 42 and improving the remaining
    // 250.
    Add(Robe, Cloth,
        ITEM_DATA{.mVitality = 10, .mStamina = 300, .mDefensePower = 1000, .mAttackBlock = 200, .mCritical = 5});
    EXPECT_THAT(Rows(Piece(Robe, 0, 0)),
                ElementsAre("Vitality 10", "Life 300", "Defense 1,000", "Evasion 200", "Critical 5%"));
    // The jewel is tried without sitting in a socket, and its 20 shows as a gain.
    EXPECT_THAT(Rows(Piece(Robe, 0, 0), RedJewel),
                ElementsAre("Vitality 10", "Life 300", "Defense 1,000 (+20)", "Evasion 200", "Critical 5%"));
    // Improving and smelting raise two of them: 1000 x 5 x 0.0084 is 42, not 41. Life grows from the third step on.
    EXPECT_THAT(
        Rows(Piece(Robe, 10, 5, {RedJewel, BlueJewel, 0, 0, 0})),
        ElementsAre("Vitality 10", "Life 300", "Defense 1,000 (+312)", "Evasion 200 (+58)", "Critical 5%", "Mana 30"));
    // With one socket open, the blue jewel in the second keeps its row but adds nothing.
    data.mCONTENTS_ACTIVE_INFO[409].mScales = {1};
    EXPECT_EQ(Rows(Piece(Robe, 0, 0, {RedJewel, BlueJewel, 0, 0, 0})).back(), "Mana 0") << "its socket is not open";

    // Sin items of step 3 gain by tiers as well, and say what comes next; the highest tiers need a mark.
    Add(Sword, Weapon,
        ITEM_DATA{.mStep = 3,
                  .mAttackPower = 555,
                  .mAttackPowerSET = {10, 20, 34},
                  .mAttackPowerSETVAL = {100, 200, 300},
                  .mSkillString = 900,
                  .mSkillAddLevel = {112, 2},
                  .mAbilityFix = {50}});
    // Three improvements give 555 x 3 x 0.03, cut down to 49, and mAbilityFix adds 50. The tier at
    // 10 is written as three times that, +30.
    EXPECT_THAT(Rows(Piece(Sword, 3, 0)), ElementsAre("Attack 555 (+99)", "    at +30: attack +100 ", "A craft +2"));
    // 199 from improving, the fixed 50 and 100 for the first tier make 349.
    EXPECT_THAT(Rows(Piece(Sword, 12, 0)), ElementsAre("Attack 555 (+349)", "    at +60: attack +200 ", "A craft +2"));
    // 332, 50 and 200 make 582: a tier replaces the one before it instead of adding to it.
    EXPECT_THAT(Rows(Piece(Sword, 20, 0)), ElementsAre("Attack 555 (+582)", "A craft +2"))
        << "a float of 555 x 20 x 0.03 stays just below 333";
    // The 1 in the fifth socket is the mark that reveals the tier at 34, written as +102.
    EXPECT_EQ(Rows(Piece(Sword, 20, 0, {0, 0, 0, 0, 1}))[1], "    at +102: attack +300 ");

    // For later steps, tables say what they gain.
    Add(FifthSword, Weapon, ITEM_DATA{.mStep = 5, .mAttackPower = 2000});
    // A row holds the full gain of its level, and the two tables add up: 77 and 11 make 88.
    data.mREINFORCE_INFO[FifthSword] = {{.mIndex = FifthSword, .mReinforceLevel = 7, .mAttackPower = 77}};
    data.mMELT_INFO[FifthSword] = {{.mIndex = FifthSword, .mMeltLevel = 2, .mAttackPower = 11}};
    EXPECT_THAT(Rows(Piece(FifthSword, 0, 0)), ElementsAre("Attack 2,000"));
    EXPECT_THAT(Rows(Piece(FifthSword, 7, 0)), ElementsAre("Attack 2,000 (+77)"));
    EXPECT_THAT(Rows(Piece(FifthSword, 7, 2)), ElementsAre("Attack 2,000 (+88)"));
    // Level 8 has no row, so the gain is 0, but the brackets appear, unlike at level 0.
    EXPECT_THAT(Rows(Piece(FifthSword, 8, 0)), ElementsAre("Attack 2,000 (+0)"));

    // Percentages come in hundredths, and some in thousandths.
    Add(Earring, EarringSlot, ITEM_DATA{.mStunIncrease = 150, .mCriticalDecrease = 1500}).mTypeInfo[1] = 52;
    // mStunIncrease counts in hundredths, so a gain of 50 is 0.50%; mCriticalDecrease counts in
    // thousandths, so 1500 is 1.50%.
    data.mREINFORCE_INFO[Earring] = {{.mReinforceLevel = 1, .mStunIncrease = 50}};
    EXPECT_THAT(Rows(Piece(Earring, 0, 0)), ElementsAre("Stun 1.50%", "Calm 1.50%"));
    EXPECT_THAT(Rows(Piece(Earring, 1, 0)), ElementsAre("Stun 1.50% (+0.50%)", "Calm 1.50%"));
    Add(Sword, Weapon, ITEM_DATA{.mStunIncrease = 150});
    EXPECT_THAT(Rows(Piece(Sword, 1, 0)), ElementsAre("Stun 1.50%")) << "as before it was enhanced";
    // This stat is read from the earring's own table; 250 hundredths print as 2.5%, without a
    // closing zero.
    data.mITEM_EARRING_INFO[Earring].mAddDamagePVP_Per = 250;
    UtilitySetting::Abilities fight = {E47_PVP_AttackPower_per, E46_PVP_AttackPower};
    EXPECT_EQ(UtilitySetting::GetItemOption(Piece(Earring, 1, 0), fight, 0, false, -1), "2.5%");

    // On gloves and animals critical is a plain number, while the robe showed it with a percent
    // sign.
    Add(Bracer, Gloves, ITEM_DATA{.mCritical = 4});
    EXPECT_THAT(Rows(Piece(Bracer, 1, 0)), ElementsAre("Critical 4"));
    Add(Horse, Animal, ITEM_DATA{.mCritical = 4});
    EXPECT_THAT(Rows(Piece(Horse, 1, 0)), ElementsAre("Critical 4"));
    Add(Robe, Costume, ITEM_DATA{.mVitality = 10});
    EXPECT_THAT(Rows(Piece(Robe, 1, 0)), ElementsAre("Vitality ")) << "upgrades of this kind have no texts";
}

TEST_F(ItemAbilitiesTest, CapsHaveTheirStatsInTheirSockets) {
    Add(Hat, Cap, ITEM_DATA{.m3DDataNumber = 51});
    // A cap's socket numbers select stats and are not jewels: 9 and 3 yield the 10% and the 400. A
    // kind that no socket gives has an empty text.
    const ITEM_FACTOR hat = Piece(Hat, 0, 0, {9, 3, 0, 0, 0});
    UtilitySetting::Abilities kinds = {E33_MoveSpeed, E21_C_Stamina, E5_AttackPower};
    const char* rows[] = {"10%", "400", ""};
    for (int32_t i = 0; i < 3; ++i)
        EXPECT_EQ(UtilitySetting::GetItemOption(hat, kinds, i, false, -1), rows[i]) << i;
    EXPECT_EQ(UtilitySetting::GetCapSocketStat(Piece(Hat, 0, 0, {15, 0, 0, 0, 0}), 0), 0);
}

TEST_F(ItemAbilitiesTest, AJewelRaisesOneKind) {
    const int32_t mixed = 1, none = 2, critical = 3;
    Add(mixed, Material, ITEM_DATA{.mVitality = 0, .mStamina = 50, .mCritical = 15});
    Add(none, Material, ITEM_DATA{});
    Add(critical, Material, ITEM_DATA{.mCritical = 15});
    // A jewel counts for a single kind, so where two stats are filled the order of the search
    // decides.
    EXPECT_EQ(UtilitySetting::GetFindJewelStat(mixed), E11_Critical) << "life comes last";
    EXPECT_EQ(UtilitySetting::GetFindJewelStat(none), E_None);
    // Critical is kept in tenths: 15 reads as 1.5.
    EXPECT_EQ(UtilitySetting::FindValidAbilitiesValue_Jewel(E11_Critical, critical), 1.5f);
    EXPECT_EQ(UtilitySetting::FindValidAbilitiesValue_Jewel(E33_MoveSpeed, critical), -1);
    EXPECT_EQ(UtilitySetting::FindValidAbilitiesValue_Jewel(E13_A_C_Mana, BlueJewel), 30) << "a pet's mana";

    // A dark stone raises attack power in a row of its own, or in that of the weapon.
    EXPECT_EQ(UtilitySetting::GetFindJewelStat(DarkStone), E24_J_ExtraAttackPower);
    data.mCONTENTS_ACTIVE_INFO[413].mScales = {3};
    Add(Sword, Weapon, ITEM_DATA{.mAttackPower = 100});
    // The stone's 7 shows in both rows, each time beside the sword's own 100.
    EXPECT_THAT(Rows(Piece(Sword, 0, 0, {DarkStone, 0, 0, 0, 0})), ElementsAre("Attack 100 (+7)", "Extra 100 (+7)"));

    // The caller's list is changed: the red jewel in the socket appends defense, then the blue one
    // being tried appends mana.
    UtilitySetting::Abilities kinds = {E5_AttackPower};
    UtilitySetting::GetItemOption(Piece(Sword, 0, 0, {RedJewel, 0, 0, 0, 0}), kinds, 0, true, BlueJewel);
    EXPECT_THAT(kinds, ElementsAre(E5_AttackPower, E6_Defense, E22_C_Mana)) << "the list grows by what jewels add";
}

TEST_F(ItemAbilitiesTest, AWeaponCostumeCanDoWhatItsWeaponCan) {
    const int32_t costume = 1, circle = 2;
    Add(Sword, Weapon, ITEM_DATA{.mAttackPower = 100});
    // mUpgradeIndex names the weapon whose abilities the costume takes over.
    Add(costume, Costume, ITEM_DATA{.mUpgradeIndex = Sword});
    // Points at itself, so following the index has to end instead of going round for ever.
    Add(circle, Costume, ITEM_DATA{.mUpgradeIndex = circle});
    // The leftover kind shows that the search empties the list before it fills it.
    UtilitySetting::Abilities kinds = {E6_Defense};
    UtilitySetting::FindValidAbilitiesIndex(kinds, costume, 0, false, 0);
    EXPECT_THAT(kinds, ElementsAre(E5_AttackPower));
    UtilitySetting::FindValidAbilitiesIndex(kinds, circle, 0, false, 0);
    EXPECT_THAT(kinds, IsEmpty());
}

TEST_F(ItemAbilitiesTest, PetJewelsKeepTwoOptions) {
    // Behind the item's number stand two pairs of option and value: 1009 with 5 gives a row that
    // reads +5, 9999 with 0 gives none.
    const Array<int32_t> sockets = {2167, 1009, 5, 9999, 0};
    UtilitySetting::Abilities kinds;
    UtilitySetting::FindValidAddAbilitiesIndex_withPetJewel(kinds, 2167, sockets);
    ASSERT_THAT(kinds, ElementsAre(E44_Skill_First_Add_Option_Pet_Jwel));
    VDStringTable::Set(302358, "Second arts");
    EXPECT_EQ(UtilitySetting::FindValidAbilitiesName(kinds[0], 2167, 0, 0, sockets), "Second arts");
    EXPECT_EQ(UtilitySetting::GetItemOption(Piece(2167, 0, 0, sockets), kinds, 0, false, -1), "+5");
    EXPECT_EQ(UtilitySetting::FindValidAbilitiesValue(kinds[0], 2167, {}), -1);
}

TEST_F(ItemAbilitiesTest, WeaponsGlowByImprovementAndStep) {
    // For step 3, improvement 7 gives effect 6 and 8 gives 7, and at 41 there is -1 for no glow.
    // Step 4 also depends on the level, and step 1 begins to glow at 10. Model 201 glows even at
    // 41, where other weapons of step 3 do not.
    const struct {
        ITEM_DATA weapon;
        Worn worn;
        int32_t improve, effect;
    } cases[] = {
        {{.mStep = 3}, Weapon, 7, 6},
        {{.mStep = 3}, Weapon, 8, 7},
        {{.mStep = 3}, Weapon, 34, 19},
        {{.mStep = 3}, Weapon, 41, -1},
        {{.mLevel = 152, .mStep = 4}, Weapon, 20, 18},
        {{.mLevel = 154, .mStep = 4}, Weapon, 19, 32},
        {{.mLevel = 149, .mStep = 4}, Weapon, 0, 10},
        {{.mStep = 1}, Weapon, 9, -1},
        {{.mStep = 1}, Weapon, 10, 1},
        {{.mStep = 1}, Weapon, 29, 2},
        {{.mStep = 1}, Weapon, 40, 4},
        {{.m3DDataNumber = 201, .mStep = 3}, Weapon, 41, 205},
        {{.m3DDataNumber = 17}, Costume, 20, 174},
        {{.m3DDataNumber = 17}, Costume, -1, -1},
    };
    for (const auto& [weapon, worn, improve, effect] : cases) {
        Add(Sword, worn, weapon);
        EXPECT_EQ(UtilitySetting::GetImproveEffectIndex(improve, Sword, false), effect)
            << "step " << weapon.mStep << ", model " << weapon.m3DDataNumber << ", improved " << improve;
    }
    // No row is added for 3804; its effect depends on the item number itself.
    EXPECT_EQ(UtilitySetting::GetImproveEffectIndex(0, 3804, false), 22);
}

TEST_F(ItemAbilitiesTest, ANoticeNamesWhatWasGained) {
    // Texts are templates: 10060 joins opening word, colour and kind in turn, while 10083 puts the
    // colour, {1}, before the kind, {0}.
    VDStringTable::Set(10059, "{0}");
    VDStringTable::Set(10060, "{0}{1}{2}");
    VDStringTable::Set(10079, "weapon ");
    VDStringTable::Set(10061, "ornament ");
    VDStringTable::Set(10070, "sword");
    VDStringTable::Set(12353, "bracelet");
    VDStringTable::Set(10082, "other");
    VDStringTable::Set(10083, "{1}{0}, new");
    VDStringTable::Set(100131, "robe");
    VDStringTable::Set(10085, "{0} {1}");
    VDStringTable::Set(900, "Salt");
    // The place worn picks the opening word, the grade the colour and the type the kind. Place 38
    // yields no notice at all. A negative count is a loss, told by the item's name and the grouped
    // number.
    const struct {
        int32_t worn, grade, type, count;
        const char* notice;
    } cases[] = {
        {1, 1, 2, 1, "Salt"},
        {9, 3, 13, 1, "weapon [EEC30CFF]sword"},
        {9, 0, 22, 1, "weapon "},
        {15, 2, 48, 1, "[0CEE21FF]robe, new"},
        {14, 1, 50, 1, "ornament [FFFFFFFF]bracelet"},
        {14, 1, 22, 1, "ornament [FFFFFFFF]other"},
        {38, 1, 47, 1, ""},
        {9, 3, 13, -1200, "Salt -1,200"},
    };
    for (const auto& [worn, grade, type, count, notice] : cases) {
        // mName holds the number of a text, here 900, which reads "Salt".
        ITEM_DATA& item = Add(Sword, Worn(worn), ITEM_DATA{.mName = "900"});
        item.mTypeInfo = {grade, type};
        EXPECT_EQ(UtilitySetting::GetItemMsg(Piece(Sword, 0, 0), count), notice) << worn << ", type " << type;
    }
}

} // namespace
