/*
 * Counts the worn pieces of item sets, adds up the bonuses these sets give, and compares the rows
 * and effects that the set window shows. The fixture fills the item table with pieces of two sets,
 * and each test that needs equipment writes item numbers into the own character's slots. The rules
 * find items and sets through the same global data, so a test prepares records first and asks
 * afterwards. The search for a set's place works on a list of its own and needs none of this.
 */
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_SET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "rules/ITEM_EXTENSIONS.h"

#include <gmock/gmock.h>

using namespace engine;
using enum E_STAT_TYPE;
using testing::ElementsAre;
using testing::Pair;

namespace {

constexpr int32_t Tiger = 7, Crane = 3; // sets

class ItemSetsTest : public testing::Test {
protected:
    ItemSetsTest() {
        for (int32_t type = 9; type <= 14; ++type) { // a piece of each set for cloth, gloves, ring, boots and weapon
            AddItem(100 + type, type, Tiger);
            AddItem(200 + type, type, Crane);
        }
    }

    // The fixture numbers its pieces by 100 or 200 plus the type, so 109 is Tiger's piece of type
    // 9 and 210 is Crane's of type 10.
    void AddItem(int32_t number, int32_t type, int32_t set) {
        data.mITEM_INFO[number].mTypeInfo = {4, type};
        data.mITEM_INFO[number].mSetUsed = set;
    }
    S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
};

TEST_F(ItemSetsTest, BonusesOfAllSetsAddUp) {
    // The index is the number of worn pieces less one: two Tiger pieces reach entry 1, a single
    // Crane piece entry 0.
    data.mITEM_SET_INFO[Tiger].setEffectRealStat[1] = {{E5_AttackPower, 10}, {E6_Defense, 4}, {E11_Critical, 5}};
    data.mITEM_SET_INFO[Crane].setEffectRealStat[0] = {{E5_AttackPower, 10}, {E6_Defense, -4}};
    // Item 99 belongs to neither set, so the filled slot 5 must not add to a count.
    const std::pair<int32_t, int32_t> worn[] = {{1, 109}, {2, 209}, {4, 110}, {5, 99}};
    for (const auto& [slot, item] : worn)
        own.mEquipInfo[slot].mIndex = item;

    std::vector<std::pair<int32_t, int32_t>> sets;
    for (const G_AVATAR_SET_INFO& set : AVATAR_EXTENSIONS::Get_AvatarSetInfo(own))
        sets.emplace_back(set.mSetKey, set.mSetAmount);
    EXPECT_THAT(sets, ElementsAre(Pair(Tiger, 2), Pair(Crane, 1)));
    // Attack power is 10 + 10 = 20. Defence is 4 - 4 = 0, and a sum of zero is left out of the
    // result.
    EXPECT_THAT(AVATAR_EXTENSIONS::Get_AvatarTotalSetStatInfo(own),
                ElementsAre(Pair(E5_AttackPower, 20), Pair(E11_Critical, 5)));
}

TEST_F(ItemSetsTest, ASetHasItsPlaceInAList) {
    Array<G_AVATAR_SET_INFO> sets(3);
    sets[0].mSetKey = 5;
    sets[2].mSetKey = 9;
    // The order matters, as the calls share one list. Key 4 is new and takes the free place 1,
    // where the second call finds it again; then the list is full and 6 gets -1.
    const std::pair<int32_t, int32_t> places[] = {{5, 0}, {9, 2}, {4, 1}, {4, 1}, {6, -1}};
    for (const auto& [set, place] : places)
        EXPECT_EQ(AVATAR_EXTENSIONS::Get_SetIndex(sets, set), place) << set;
}

TEST_F(ItemSetsTest, TheWindowShowsPiecesAndStoredValues) {
    ITEM_SET_DATA& set = data.mITEM_SET_INFO[Tiger];
    set.mIndex = Tiger;
    set.mSetGroupArrayList[0] = {109, 209};
    set.mSetGroupArrayList[1] = {110};
    set.mSetGroupArrayList[2] = {-1};
    own.mEquipInfo[2].mIndex = 209; // counts as the first piece
    // A Crane piece that no group lists, so the count stays at 1 until 310, a Tiger piece, takes
    // this slot.
    own.mEquipInfo[4].mIndex = 210;
    EXPECT_EQ(ITEM_EXTENSIONS::Get_FindSetItemEquipCount(Tiger), 1);
    EXPECT_EQ(ITEM_EXTENSIONS::Get_FindSetItemEquipCount(99), 0);
    AddItem(310, 10, Tiger);
    own.mEquipInfo[4].mIndex = 310;
    EXPECT_EQ(ITEM_EXTENSIONS::Get_FindSetItemEquipCount(Tiger), 2) << "it gives its bonus, listed or not";

    // The name is the number of a text, so this item is shown as text 900.
    data.mITEM_INFO[109].mName = "900";
    VDStringTable::Set(900, "Tiger Robe");
    VDStringTable::Set(100131, "Robe");
    VDStringTable::Set(12265, "Soon");
    const Array<std::string> rows = ITEM_EXTENSIONS::Get_ElementItemInfos(set, true);
    ASSERT_EQ(rows.Length(0), 3);
    EXPECT_EQ(rows(0, 0) + rows(0, 1), "[04FF00]Tiger Robe[-][04FF00]Robe[-]");
    EXPECT_EQ(rows(2, 1), "[FFFFFF][Soon][-]");
    EXPECT_EQ(ITEM_EXTENSIONS::Get_ElementItemInfos(set, false)(0, 1), "[FFFFFF]Robe[-]");
    VDStringTable::Init();

    // The level is the index into these lists. Level 0 has a count of 0 and gives null; level 1
    // has a count but only zero values, so its list exists and is empty; level 2 lists each value
    // that is not zero, the negative one too.
    set.mSetCount = {0, 1, 1};
    set.mAttackPower = {0, 0, 30};
    set.mStamina = {0, 0, -1};
    set.mHiddenSetCount = {0, 0, 1};
    const auto shown = [&](int32_t level) {
        return ITEM_EXTENSIONS::Get_SetItemEffectedInfoListFromEffectNumber(set, level);
    };
    EXPECT_EQ(shown(0), nullptr);
    ASSERT_NE(shown(1), nullptr);
    EXPECT_TRUE(shown(1)->empty());
    EXPECT_THAT(*shown(2), ElementsAre(SStatContainer(E12_A_C_Stamina, -1), SStatContainer(E5_AttackPower, 30),
                                       SStatContainer(E100_Set_HiddenEffect, 1)));
    // Compares pointers, not contents: asking twice for a level must hand out the same list.
    EXPECT_EQ(shown(2), shown(2));
}

} // namespace
