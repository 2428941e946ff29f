/*
 * Checks the rules for items: where they are worn and carried, what they look like, what they are
 * worth, and how they may be upgraded, combined, traded or announced. Each test first enters rows
 * in the item table and, where needed, content switches, recipes or the player's slots, then calls
 * the static functions of UtilitySetting or ITEM_EXTENSIONS and compares results. Those calls take
 * no table as argument and read the shared state behind Data() and Global(), so the rows have to
 * be in place first. Most tests walk a table of cases whose text or number is printed when a case
 * fails.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SELECT_ITEM_DATA.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/ITEM_DATA.h"
#include "data/ITEM_ENHANCED_INFO.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/content/Bundle.h"
#include "engine/scene/Stage.h"
#include "engine/space/Material.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Costumes.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/ItemNews.h"
#include "rules/ItemSubClasses.h"
#include "rules/ItemWorth.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "rules/Wearing.h"
#include "testworld/GameServer.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

/// How items of the table are worn.
enum Worn { Used = 1, Necklace = 2, Cloak = 3, Cloth = 4, Animal = 8, Weapon = 9, Pet = 10 };

// Holds references into the shared state and small helpers that fill it. A test describes an item
// by its table row through Add, builds a single owned piece of it through Piece, and puts stacks
// in the bag through Carry.
class ItemRulesTest : public testing::Test {
protected:
    // Opens 20 bag slots, 0 to 19. Carry can still fill slots beyond them, which is how the tests
    // tell searches of open slots from searches of the whole bag.
    ItemRulesTest() { own.mInventoryInfoSize = 20; }

    // One row of the item table, with just the columns the rules here depend on. Designated
    // initializers must follow the order of declaration, so a new field belongs where its callers
    // can still name it in order.
    struct Row {
        int32_t number = 0; // a new one of its own by default
        int32_t grade = 0, type = 0;
        int32_t level = 0, step = 0, lock = 0, worn = 0, places = 0;
    };
    // Writes the row into the shared table and returns its number, which the tests then use as the
    // item's index. A number given explicitly replaces these columns of an entry that is already
    // there and does not advance the counter. Columns not set here, such as m2DDataNumber, have to
    // be written separately.
    int32_t Add(const Row& row) {
        // Zero means that no number was asked for. The counter is raised before use, so the first
        // generated number is 100001, far above the fixed numbers that some rules look for, such
        // as 2167 or 4017.
        const int32_t number = row.number ? row.number : ++last;
        ITEM_DATA& item = data.mITEM_INFO[number];
        item.mTypeInfo = {row.grade, row.type};
        item.mLevel = row.level;
        item.mStep = row.step;
        item.mCheckLock = row.lock;
        item.mEquipInfo = {1, row.worn};
        item.mSocketSkill = row.places;
        return number;
    }
    // Builds one piece with a stack of 1. The item need not be in the table, which lets tests pass
    // numbers such as 77 to see how a missing row is treated.
    static ITEM_FACTOR Piece(int32_t item, int32_t improve = 0, Array<int32_t> sockets = Array<int32_t>(5)) {
        ITEM_FACTOR piece;
        piece.mIndex = item;
        piece.mDuplication = 1;
        piece.mImprove = improve;
        piece.mSocketInfo = sockets;
        return piece;
    }
    // Fills the slot directly, without looking at the open size or at what the slot held before.
    void Carry(int32_t slot, int32_t item, int32_t amount) {
        own.mInventoryInfo[slot].mIndex = item;
        own.mInventoryInfo[slot].mDuplication = amount;
    }

    // Both are references, so changes made through them are seen at once by the functions under
    // test.
    S03_DATA_OBJECT& data = Data();
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
    int32_t last = 100000;
};

TEST_F(ItemRulesTest, AnItemReplacesItsOwnStepOrTakesAnEmptyPlace) {
    const int32_t sword = Add({.grade = 1, .type = 13}), potion = Add({.grade = 1, .type = 2});
    // Indexed by step, with element 0 left unset. The loops below start at 1 and no case reads
    // element 0.
    int32_t earring[4], buckle[5];
    for (int32_t step = 1; step <= 3; ++step)
        earring[step] = Add({.grade = 1, .type = 52, .step = step});
    for (int32_t step = 1; step <= 4; ++step)
        buckle[step] = Add({.grade = 1, .type = 56, .step = step});
    // The three places of the belt decide how many of the buckle slots from 28 on are open, here
    // 28, 29 and 30.
    const int32_t belt = Add({.grade = 1, .type = 55, .places = 3});

    const struct {
        const char* what;
        // Slots worn before the call. They are numbered from 16 here because they live in the
        // second equipment array.
        std::vector<std::pair<int32_t, int32_t>> worn; // slot and item
        // The item to put on and the slot expected for it, with -1 for an item that has no slot.
        // In the last case slot 31 holds a buckle of the same step, yet three places open only 28
        // to 30, so the answer falls back to 28.
        int32_t item, slot;
    } cases[] = {
        {"a weapon", {}, sword, 5},
        {"what cannot be worn", {}, potion, -1},
        {"the same step first", {{16, earring[2]}, {17, earring[3]}}, earring[3], 17},
        {"then an empty ear", {{16, earring[2]}}, earring[3], 17},
        {"then the first", {{16, earring[2]}, {17, earring[1]}}, earring[3], 16},
        {"without a belt", {{28, buckle[1]}}, buckle[2], 28},
        {"the third place", {{21, belt}, {28, buckle[1]}, {29, buckle[2]}}, buckle[4], 30},
        {"all open places taken",
         {{21, belt}, {28, buckle[1]}, {29, buckle[2]}, {30, buckle[3]}, {31, buckle[4]}},
         buckle[4],
         28},
    };
    for (const auto& [what, worn, item, slot] : cases) {
        // Clears what the previous case wore; otherwise its earrings and belt would change the
        // choice of slot.
        own.Initialize();
        // Slot 16 is element 0 of mEquipInfo_2, so the belt in slot 21 goes to element 5 and the
        // first buckle in slot 28 to element 12.
        for (const auto& [place, number] : worn)
            own.mEquipInfo_2[place - 16].mIndex = number;
        EXPECT_EQ(UtilitySetting::GetItemEquipmentSlotIndex(item), slot) << what;
    }
}

TEST_F(ItemRulesTest, OnlyOpenSlotsCountForMostSearches) {
    // The two stones differ only in their lock, and the value 2 is what later puts questStone
    // ahead of the plain one. The item far will lie in slot 25, beyond the 20 open slots.
    const int32_t stone = Add({.grade = 1, .type = 3}), questStone = Add({.grade = 1, .type = 3, .lock = 2});
    const int32_t sword = Add({.grade = 1, .type = 13}), far = Add({.grade = 1, .type = 3});
    Carry(2, stone, 990);
    Carry(4, stone, 20);
    Carry(5, sword, 1);
    Carry(25, far, 7);
    for (int32_t slot : {0, 1})
        Carry(slot, sword, 1);

    // These two searches look beyond the open slots and find the item in slot 25. The two after
    // them keep to the open slots and find nothing.
    EXPECT_TRUE(UtilitySetting::Check_HaveItem(far));
    EXPECT_TRUE(UtilitySetting::Get_Item(far));
    EXPECT_FALSE(UtilitySetting::Check_HaveItemInInventory(far));
    EXPECT_EQ(UtilitySetting::Get_inventoryItemTotalAmount(far), 0);
    // Adds up the stacks in slots 2 and 4: 990 + 20 = 1010.
    EXPECT_EQ(UtilitySetting::Get_inventoryItemTotalAmount(stone), 1010);
    // Slots 0, 1, 2, 4 and 5 are taken; slot 25 is not open and does not count.
    EXPECT_EQ(UtilitySetting::GetCurrInventoryCount(), 5);
    EXPECT_EQ(UtilitySetting::GetOccupiedInventorySize(), 6);
    // With 5 of 20 slots taken, 15 are free, so asking for 15 succeeds and asking for 16 fails. A
    // negative number is met by any bag.
    EXPECT_TRUE(UtilitySetting::CheckEmptyInventorySlot(15));
    EXPECT_FALSE(UtilitySetting::CheckEmptyInventorySlot(16));
    EXPECT_TRUE(UtilitySetting::CheckEmptyInventorySlot(-1));
    // Slots 2 and 4 are both one away from slot 3, and the tie goes to the lower one.
    EXPECT_EQ(UtilitySetting::FindNearestInventorySlotIndex(3, stone), 2) << "the lower of two as near";
    EXPECT_EQ(UtilitySetting::FindNearestInventorySlotIndex(5, sword), 1) << "never the slot itself";

    // Where new ones go
    EXPECT_EQ(UtilitySetting::Get_InventoryEmptySlotIndex(stone, 9), 2);
    // A stack holds at most 999. Slot 2 has 990, so 9 more fit but 10 do not, and the search moves
    // on to slot 4 with 20. For 980 that would make 1000, so the first empty slot, 3, is taken
    // instead.
    EXPECT_EQ(UtilitySetting::Get_InventoryEmptySlotIndex(stone, 10), 4);
    EXPECT_EQ(UtilitySetting::Get_InventoryEmptySlotIndex(stone, 980), 3);
    EXPECT_EQ(UtilitySetting::Get_InventoryEmptySlotIndex(sword, 1), 3);

    // Among items for the same purpose
    const std::array either = {stone, questStone};
    // Slot 4 holds 20 stones against 990 in slot 2, so the smaller stack is used up first.
    EXPECT_EQ(UtilitySetting::Get_InventoryInfoSlotIndex(either), 4) << "the smallest stack";
    Carry(9, questStone, 999);
    // The quest stone wins although its stack of 999 is the largest, so the lock is weighed before
    // the amount.
    EXPECT_EQ(UtilitySetting::Get_InventoryInfoSlotIndex(either), 9) << "the quest's first";
    own.mInventoryInfoSize = 301; // as no sound server would say
    // Slot 25 now lies within the open size, so the same search that failed above succeeds. The
    // size also goes past slot 299, so the search has to cope with more slots than a bag has.
    EXPECT_TRUE(UtilitySetting::Check_HaveItemInInventory(far));
}

TEST_F(ItemRulesTest, SlotsOfAllKindsGiveTheirItem) {
    // Two different items are set for slot 12, one in the equipment array and one in mWeaponInfo,
    // to show which source each way of reading takes.
    own.mEquipInfo[12].mIndex = 1;
    own.mWeaponInfo.mIndex = 2;
    own.mEquipInfo_2[4].mIndex = 3;
    Carry(299, 4, 1);
    const struct {
        int32_t slot;
        bool equipped;
        int32_t item;
    } cases[] = {{12, true, 2}, {20, true, 3}, {38, true, 0}, {-1, true, 0}, {299, false, 4}, {300, false, 0}};
    // Slot 12 gives the item of mWeaponInfo, slot 20 gives element 20 - 16 = 4 of the second
    // array, and slots out of range give an empty item with index 0. Bag slot 299 is read although
    // only 20 slots are open.
    for (const auto& [slot, equipped, item] : cases)
        EXPECT_EQ(SELECT_ITEM_DATA(slot, equipped).GET_ITEM_FACTOR().mIndex, item) << slot;
    // Read this way, slot 12 gives the entry of the equipment array and not mWeaponInfo.
    EXPECT_EQ(UtilitySetting::GetEquipItemFactor(12).mIndex, 1);
}

TEST_F(ItemRulesTest, CostumesTakeOverGroupsOfOptions) {
    const int32_t costume = Add({.grade = 2, .type = 29});
    // Builds a costume whose options are packed as decimal digits into mExperience and
    // mImproveSafeDate. These fields mean something else for other kinds of item.
    const auto make = [&](int32_t plain, int32_t special, int32_t improve = 0) {
        ITEM_FACTOR piece = Piece(costume, improve);
        piece.mExperience = plain;
        piece.mImproveSafeDate = special;
        return piece;
    };
    const struct {
        ITEM_FACTOR item;
        // The expected grade follows from the options, not from the table: the row of this costume
        // says grade 2, yet the cases expect 1, 3 or 4.
        int32_t type, grade;
    } cases[] = {
        {make(0, 0), 0, 1},          {make(100000000, 0), 1, 1},
        {make(3000000, 0), 0, 1}, // life knows the levels 1 and 2 only
        {make(2000000, 0), 1, 3},    {make(10, 0), 2, 1},
        {make(9, 99), 0, 1}, // digits without an option
        {make(100000010, 0), 3, 3},  {make(0, 200000000), 4, 1},
        {make(0, 200400000), 12, 4},
    };
    for (const auto& [item, type, grade] : cases) {
        EXPECT_EQ(UtilitySetting::GetCostumeType(item), type) << item.mExperience << " " << item.mImproveSafeDate;
        EXPECT_EQ(UtilitySetting::GetItemGrade(item), grade) << item.mExperience << " " << item.mImproveSafeDate;
        EXPECT_EQ(UtilitySetting::IsCombineCostume(item), type == 3 || type == 12);
    }
    // This costume is recognized by its number 6218 and takes its grade of 4 from the table, even
    // with no options in its digits.
    const ITEM_FACTOR own16 = Piece(Add({.number = 6218, .grade = 4, .type = 29}));
    EXPECT_EQ(UtilitySetting::GetCostumeType(own16), 16);
    EXPECT_EQ(UtilitySetting::GetItemGrade(own16), 4);
    // The first pair has types 16 and 0, the second types 2 and 4.
    EXPECT_TRUE(UtilitySetting::IsRegisteredCostumeCombineSameTime(own16, make(0, 0)));
    EXPECT_FALSE(UtilitySetting::IsRegisteredCostumeCombineSameTime(make(10, 0), make(0, 200000000)));

    // The digits of the main costume are all different, so the result shows which of them were
    // replaced.
    const ITEM_FACTOR main = make(123456789, 100000077, 5);
    const ITEM_FACTOR first = UtilitySetting::CostumeCombineSampleResult(main, make(201100000, 0, 7));
    // The first four digits, 2011, come from the second costume and the remaining 56789 stay. The
    // 0 within 2011 replaces a 2, so digits move in whole groups and a zero inside a used group
    // still counts.
    EXPECT_EQ(first.mExperience, 201156789);
    EXPECT_EQ(first.mImproveSafeDate, 100000077);
    EXPECT_EQ(first.mImprove, 7);
    const ITEM_FACTOR last = UtilitySetting::CostumeCombineSampleResult(main, make(0, 300000));
    EXPECT_EQ(last.mExperience, 123456789);
    // Only the group holding the 3 is taken over, which turns 100000077 into 100300077. The
    // leading 1 and the final 77 stay, since the second costume has nothing in those groups.
    EXPECT_EQ(last.mImproveSafeDate, 100300077);
    // The second costume has an improvement of 0, which does not lower the 5 of the main one.
    // Above, its 7 replaced the 5.
    EXPECT_EQ(last.mImprove, 5);

    CONTENTS_DATA& combining = data.mCONTENTS_ACTIVE_INFO[2001];
    // The scale is the price and the option the percentage taken off while the content is active:
    // 1000 less 15 percent is 850. Until mActive is set the full price applies.
    combining = {.mIndex = 2001, .mScales = {1000}, .mOptions = {15}};
    EXPECT_EQ(UtilitySetting::COSTUME_COMBINE_COST(), 1000);
    combining.mActive = true;
    EXPECT_EQ(UtilitySetting::COSTUME_COMBINE_COST(), 850);
}

TEST_F(ItemRulesTest, SixSinItemsMakeASuperPower) {
    // Indexed by step from 1 to 7, with element 0 unused.
    int32_t sin[8];
    for (int32_t step = 1; step <= 7; ++step)
        sin[step] = Add({.grade = 4, .type = 9, .step = step});
    const int32_t plain = Add({.grade = 3, .type = 9, .step = 7});
    const struct {
        const char* what;
        int32_t item, improve;       // of five
        int32_t other, otherImprove; // of the last
        // A single piece can pull down the whole set: with five pieces of step 4 at 40, a sixth at
        // 24 lowers the power from 5 to 3 and the dragons from 2 to 1. One empty place or one
        // piece of another grade leaves no power at all.
        int32_t power, dragons;
    } cases[] = {
        {"all high", sin[4], 40, sin[4], 40, 5, 2},
        {"one lower", sin[4], 40, sin[4], 24, 3, 1},
        {"level 2 with level 1", sin[3], 10, sin[1], 50, 1, 0},
        {"level 3 with level 1", sin[3], 20, sin[1], 50, 0, 0},
        {"not improved enough", sin[1], 49, sin[1], 49, 0, 0},
        {"the first step", sin[1], 50, sin[1], 50, 1, 0},
        {"an empty place", sin[7], 0, 0, 0, 0, 0},
        {"another grade", sin[7], 0, plain, 70, 0, 0},
        {"high steps need no improvement", sin[5], 0, sin[7], 0, 4, 2},
        {"the third step has two dragons later", sin[3], 30, sin[3], 29, 3, 1},
    };
    for (const auto& [what, item, improve, other, otherImprove, power, dragons] : cases) {
        G_OBJECT_FOR_AVATAR avatar;
        avatar.Initialize();
        // Five pieces are alike and the sixth goes into slot 8; slot 7 is left empty and is no
        // part of the set.
        for (int32_t slot : {2, 3, 4, 5, 6})
            avatar.mEquipInfo[slot] = Piece(item, improve);
        avatar.mEquipInfo[8] = Piece(other, otherImprove);
        EXPECT_EQ(UtilitySetting::Get_SinSetState(avatar.mEquipInfo), power) << what;
        EXPECT_EQ(UtilitySetting::GetDragonCount(avatar), dragons) << what;
    }
}

TEST_F(ItemRulesTest, LimitsAndFramesFollowStepAndMark) {
    const int32_t costume = Add({.grade = 4, .type = 29, .step = 5}),
                  earring = Add({.grade = 4, .type = 52, .step = 1});
    const int32_t pet = Add({.grade = 4, .type = 22}), jewel = Add({.number = 2167, .grade = 5, .type = 45});
    int32_t step[9];
    // Steps 1 and 2 also serve as grades 1 and 2, while steps 3 to 8 are all grade 4. That way one
    // array covers both the frames by grade and the limits by step.
    for (int32_t i = 1; i <= 8; ++i)
        step[i] = Add({.grade = i < 3 ? i : 4, .type = 13, .step = i});
    const struct {
        // The mark is stored in the fifth socket place. For step 5, mark 1 raises the limit from
        // 33 to 40 and changes the frame, compared with mark 2. Item 77 has no row and gets the
        // frame ending in 00.
        int32_t item, mark;
        int32_t most, super;
        const char* frame;
    } cases[] = {
        {step[1], 0, 70, 50, "UI_SLOT_ITEM01"},   {step[2], 1, 70, 50, "UI_SLOT_ITEM02"},
        {step[3], 0, 33, 20, "UI_SLOT_ITEM04"},   {step[5], 1, 40, 20, "UI_SLOT_ITEM05"},
        {step[5], 2, 33, 20, "UI_SLOT_ITEM04"},   {step[7], 0, 40, 9999, "UI_SLOT_ITEM04"},
        {step[8], 1, 70, 50, "UI_SLOT_ITEM05"},   {costume, 0, 40, 20, "UI_SLOT_ITEM04"},
        {earring, 0, 40, 9999, "UI_SLOT_ITEM04"}, {pet, 1, 70, 50, "UI_SLOT_ITEM04"},
        {jewel, 1, 70, 50, "UI_SLOT_ITEM04"},     {77, 0, 70, 50, "UI_SLOT_ITEM00"},
    };
    for (const auto& [item, mark, most, super, frame] : cases) {
        const ITEM_FACTOR piece = Piece(item, 0, {0, 0, 0, 0, mark});
        EXPECT_EQ(ITEM_EXTENSIONS::Get_MaxImprove(piece), most) << item << " " << mark;
        EXPECT_EQ(ITEM_EXTENSIONS::Get_SuperImproveStartValue(piece), super) << item << " " << mark;
        EXPECT_EQ(ITEM_EXTENSIONS::Get_ItemGradeSpriteName(piece), frame) << item << " " << mark;
    }

    // The label shows three times the stored improvement, so 5 becomes 15. It does not check the
    // sign, while Get_ImproveString returns an empty text for a negative value.
    EXPECT_EQ(ITEM_EXTENSIONS::Get_ImproveLabel(5), "+15");
    EXPECT_EQ(ITEM_EXTENSIONS::Get_ImproveLabel(-1), "+-3");
    EXPECT_EQ(ITEM_EXTENSIONS::Get_ImproveString(Piece(1, -1)), "");
    EXPECT_TRUE(ITEM_EXTENSIONS::Check_JewelActiveSpecialOption(Piece(1, 0, {0, 0, 1037, 0, 0})));
    // The 1037 that counted in the third place does not count in the fifth, which holds the mark,
    // and 1036 in the first place does not count either.
    EXPECT_FALSE(ITEM_EXTENSIONS::Check_JewelActiveSpecialOption(Piece(1, 0, {1036, 0, 0, 0, 1037})));
    ITEM_FACTOR tried = Piece(1);
    tried.mImproveSafeNum = 4;
    // Nine tries less the 4 already used leave 5. With mark 2 in the fifth place the result is 9
    // again, whatever was used.
    EXPECT_EQ(ITEM_EXTENSIONS::Get_LeftSafeImproveCount(tried), 5);
    tried.mSocketInfo[4] = 2;
    EXPECT_EQ(ITEM_EXTENSIONS::Get_LeftSafeImproveCount(tried), 9);
}

TEST_F(ItemRulesTest, WhoMayBeUpgraded) {
    // Lists the steps 3 and 5. That is why the cloth of step 3 upgrades without any improvement,
    // while the one of step 4 does not.
    data.mCONTENTS_ACTIVE_INFO[316] = {.mIndex = 316, .mActive = true, .mOptions = {3, 5}};
    // Scales and options are read in pairs: step 2 transcends from an improvement of 50, step 3
    // from 30 and step 4 from 20. Step 1 is not listed and does not transcend.
    data.mCONTENTS_ACTIVE_INFO[318] = {.mIndex = 318, .mActive = true, .mScales = {2, 3, 4}, .mOptions = {50, 30, 20}};
    // Enters a new item of grade 4 and type 9 on each call, so cases with equal columns still have
    // separate numbers.
    const auto sin = [&](int32_t worn, int32_t step, int32_t level, int32_t lock = 0) {
        return Add({.grade = 4, .type = 9, .level = level, .step = step, .lock = lock, .worn = worn});
    };
    const struct {
        const char* what;
        int32_t item, improve;
        bool upgrades, transcends;
        // The weapons need 2 and the cloth and cloaks 1, whatever their step or improvement. The
        // neighbouring cases mark the borders: 40 passes where 39 fails, and level 137 passes
        // where 136 fails.
        int32_t balls;
    } cases[] = {
        {"second step", sin(Weapon, 2, 137), 40, true, false, 2},
        {"second step, too little", sin(Weapon, 2, 137), 39, false, false, 2},
        {"locked", sin(Weapon, 2, 137, 1), 45, false, false, 2},
        {"locked, improved further", sin(Weapon, 2, 137, 1), 50, true, true, 2},
        {"of a low level", sin(Weapon, 2, 136), 70, false, true, 2},
        {"a listed step", sin(Cloth, 3, 1), 0, true, false, 1},
        {"a step not listed", sin(Cloth, 4, 1), 20, false, true, 1},
        {"a cloak of the first step", sin(Cloak, 1, 137), 40, true, false, 1},
        {"a cloak of the third step", sin(Cloak, 3, 137), 40, false, true, 1},
    };
    for (const auto& [what, item, improve, upgrades, transcends, balls] : cases) {
        const ITEM_FACTOR piece = Piece(item, improve);
        EXPECT_EQ(UtilitySetting::Check_CanSinUpgradeItem(piece), upgrades) << what;
        EXPECT_EQ(UtilitySetting::Check_CanTranscendenceItem(piece, 0), transcends) << what;
        EXPECT_EQ(UtilitySetting::Get_RequireDragonBall(piece), balls) << what;
    }
    // At 70 this weapon is well above the 50 needed for step 2, so the refusals below come from
    // the chosen stone and from the mark, not from too little improvement.
    const int32_t second = sin(Weapon, 2, 137);
    EXPECT_FALSE(UtilitySetting::Check_CanTranscendenceItem(Piece(second, 70), 2109)) << "this stone begins higher";
    EXPECT_FALSE(UtilitySetting::Check_CanTranscendenceItem(Piece(second, 70, {0, 0, 0, 0, 2}), 0)) << "done already";
    ITEM_FACTOR costume = Piece(Add({.grade = 2, .type = 29, .worn = 15}));
    EXPECT_FALSE(UtilitySetting::Check_CanSinUpgradeItem(costume));
    // A costume without options is refused; a value in this field gives it one and makes it
    // acceptable.
    costume.mImproveSafeDate = 1000;
    EXPECT_TRUE(UtilitySetting::Check_CanSinUpgradeItem(costume));

    EXPECT_EQ(UtilitySetting::GetCapAbility(Piece(4017, 0, {14, 13, 0, 0, 0}), E_STAT_TYPE(8)), 500);
    // The same two numbers moved one place to the right give 300 instead of 500, so the result
    // depends on the position and not just on which numbers are present.
    EXPECT_EQ(UtilitySetting::GetCapAbility(Piece(4017, 0, {0, 14, 13, 0, 0}), E_STAT_TYPE(8)), 300);
    EXPECT_EQ(UtilitySetting::GetCapAbility(ITEM_FACTOR(), E_STAT_TYPE(8)), 0);

    // Asked before any recipe for item 7 exists: the type then defaults to 3 and the cost to 0.
    EXPECT_EQ(UtilitySetting::GetItemEnhancedType(7), 3);
    EXPECT_EQ(UtilitySetting::GetItemEnhancedData(7).mSpendSilverMoney, 0);
    // Two recipes share the item, with costs of 100 and 200. The type is taken from the first
    // match and the data from the last, so the two answers can belong to different rows.
    for (int32_t row : {1, 2}) {
        data.mITEM_ENHANCED_INFO[row].mEnchantItemIndex = 7;
        data.mITEM_ENHANCED_INFO[row].mEnhanceType = row;
        data.mITEM_ENHANCED_INFO[row].mSpendSilverMoney = 100 * row;
    }
    EXPECT_EQ(UtilitySetting::GetItemEnhancedType(7), 1) << "the first recipe's";
    EXPECT_EQ(UtilitySetting::GetItemEnhancedData(7).mSpendSilverMoney, 200) << "the last recipe's";
}

TEST_F(ItemRulesTest, NobodyGivesAwayUnaskedWhatHeWouldMiss) {
    const int32_t weapon = Add({.grade = 3, .type = 13, .worn = Weapon}), stone = Add({.grade = 4, .type = 3});
    const int32_t legend = Add({.grade = 4, .type = 13, .worn = Weapon}), cap = Add({.number = 4017, .worn = 11});
    const int32_t pet = Add({.grade = 3, .type = 22, .worn = Pet}), animal = Add({.type = 27, .worn = Animal});
    // Takes the piece by value and returns the changed copy, so it can be used inside the table of
    // cases.
    const auto grown = [](ITEM_FACTOR companion) {
        companion.mExperience = 1;
        return companion;
    };
    const auto smelted = [](ITEM_FACTOR piece) {
        piece.mMelt = 1;
        return piece;
    };
    const struct {
        const char* name;
        ITEM_FACTOR item;
        // For most pieces any improvement, smelting or jewel counts. A cap's sockets hold
        // abilities and are ignored, a pet counts from its first experience, and a soul animal
        // only from an improvement of 2.
        bool isMissed;
    } cases[] = {
        {"a plain weapon", Piece(weapon), false},
        {"an enhanced one", Piece(weapon, 1), true},
        {"a smelted one", smelted(Piece(weapon)), true},
        {"one with a jewel", Piece(weapon, 0, {0, 0, 0, 40101, 0}), true},
        {"a legendary one", Piece(legend), true},
        {"a precious stone", Piece(stone), false},
        {"a cap with abilities", Piece(cap, 0, {3, 4, 0, 0, 0}), false},
        {"a new pet", Piece(pet), false},
        {"a grown pet", grown(Piece(pet)), true},
        {"a young soul animal", grown(Piece(animal, 1)), false},
        {"a grown soul animal", grown(Piece(animal, 2)), true},
        {"a plain saddle", Piece(Add({.number = 3601, .type = 41})), false},
        {"a better saddle", Piece(Add({.number = 3604, .type = 41})), true},
        {"nothing", ITEM_FACTOR(), false},
    };
    for (const auto& [name, item, isMissed] : cases)
        EXPECT_EQ(UtilitySetting::WouldBeMissed(item), isMissed) << name;
}

TEST_F(ItemRulesTest, WhatIsUsedUpOrSoldMustBePlain) {
    const int32_t weapon = Add({.grade = 3, .type = 13}), animal = Add({.grade = 3, .type = 27});
    const int32_t pet = Add({.grade = 3, .type = 22}), sinItem = Add({.grade = 4, .type = 13});
    const struct {
        // Which columns matter depends on the kind: a weapon may have experience but no
        // improvement, a pet may have improvement, and an animal may be at 1 but must have no
        // experience. A stack of 2 or an item of grade 4 is refused.
        int32_t item, improve, experience, amount;
        bool plain;
    } cases[] = {
        {weapon, 0, 9, 1, true},  {weapon, 1, 0, 1, false}, {weapon, 0, 0, 2, false}, {animal, 1, 0, 1, true},
        {animal, 2, 0, 1, false}, {animal, 1, 1, 1, false}, {pet, 5, 0, 1, true},     {sinItem, 0, 0, 1, false},
    };
    for (const auto& [item, improve, experience, amount, plain] : cases) {
        ITEM_FACTOR piece = Piece(item, improve);
        piece.mExperience = experience;
        piece.mDuplication = amount;
        EXPECT_EQ(UtilitySetting::IsSelectAvailableEqualItem(piece), plain) << item << " " << improve;
    }

    // The jewels differ only in their lock. One locked jewel in any place checked here keeps the
    // whole weapon from being registered, even beside a free one.
    const int32_t free = Add({.grade = 1, .type = 32}), bound = Add({.grade = 1, .type = 32, .lock = 1});
    EXPECT_TRUE(UtilitySetting::Check_CanRegistItem(Piece(weapon, 0, {free, 0, 0, 0, 0})));
    EXPECT_FALSE(UtilitySetting::Check_CanRegistItem(Piece(weapon, 0, {free, 0, bound, 0, 0})));
    EXPECT_FALSE(UtilitySetting::Check_CanRegistItem(Piece(weapon, 0, {77, 0, 0, 0, 0}))) << "a jewel that is missing";
    EXPECT_TRUE(UtilitySetting::Check_CanRegistItem(Piece(2167, 0, {77, 0, 0, 0, 0}))) << "a pet jewel has no jewels";

    data.mRECIPE_INFO[5].mRecipeRes = {5, 0, 7, -1};
    EXPECT_TRUE(UtilitySetting::Check_Is3Recipe(5));
    EXPECT_TRUE(ITEM_EXTENSIONS::Check_UseRecipeListData(data.GET_RECIPE_INFO(5)));
    // Recipe 6 was never entered, and an unknown recipe counts no resources.
    EXPECT_EQ(UtilitySetting::GetRecipeResourceCount(6), 0);
}

TEST_F(ItemRulesTest, CompanionsStayWithWhatTheyCarry) {
    constexpr int32_t petJewels = 403;
    const int32_t pet = Add({.number = 1006, .type = 22}), animal = Add({.type = 27}), weapon = Add({.type = 13});
    const Array<int32_t> carried{5, 0, 0, 0, 0};
    // Returns the reasons against using up, trading and selling, in that order. A 0 means nothing
    // stands against it; other values are message numbers.
    const auto reasons = [&](int32_t item, const Array<int32_t>& sockets) {
        const ITEM_FACTOR piece = Piece(item, 0, sockets);
        return std::array{UtilitySetting::ReasonNotToUseUp(piece), UtilitySetting::ReasonNotToTrade(piece),
                          UtilitySetting::ReasonNotToSell(piece)};
    };
    EXPECT_THAT(reasons(pet, Array<int32_t>(5)), ElementsAre(0, 0, 0));
    EXPECT_THAT(reasons(weapon, carried), ElementsAre(0, 0, 0));
    EXPECT_THAT(reasons(animal, carried), ElementsAre(12097, 12091, 12097));
    EXPECT_THAT(reasons(pet, carried), ElementsAre(12178, 12177, 0)) << "a jewel that nobody can take out";
    // Once this content is active, a jewel in a pet also stands against selling. Using up and
    // trading were refused before that, so only the last value changes from 0 to 12178.
    data.mCONTENTS_ACTIVE_INFO[petJewels].mActive = true;
    EXPECT_THAT(reasons(pet, carried), ElementsAre(12178, 12177, 12178));
}

TEST_F(ItemRulesTest, TimeLeftIsTheSameInEveryTimeZone) {
    // Comes before the clocks are set, so that no real time passes between setting them and
    // reading the remaining time; the comparison below is exact to the second.
    TieRealTimeToFrames(true);
    SetUtc(DateTime::FromUnix(1'700'000'000));
    for (int32_t hours : {-5, 0, 8}) {
        // Only the local clock moves. Counting from it would give 21600 seconds at -5 hours
        // instead of 3600, so the remaining time has to come from UTC.
        SetLocal(DateTime::FromUnix(1'700'000'000 + hours * 3600));
        EXPECT_EQ(UtilitySetting::Get_RemainTime(1'700'003'600), 3600) << hours;
    }
}

TEST_F(ItemRulesTest, JewelsFitByTypeAndColor) {
    // The grade is 3 unless given, which is enough for jewels in a weapon; the check below shows
    // that grade 2 is not.
    const auto worn = [&](int32_t how, int32_t grade = 3) { return Add({.grade = grade, .type = 9, .worn = how}); };
    data.mCONTENTS_ACTIVE_INFO[413] = {.mIndex = 413, .mOptions = {32, 46}};
    data.mCONTENTS_ACTIVE_INFO[19] = {.mIndex = 19, .mActive = true};
    const int32_t weapon = worn(Weapon), pet = worn(Pet), potion = worn(Used), cloth = worn(Cloth);
    EXPECT_THAT(UtilitySetting::GET_REQUIRE_JEWEL_COLOR(weapon), ElementsAre(1, 11));
    EXPECT_THAT(UtilitySetting::GET_REQUIRE_JEWEL_COLOR(pet), ElementsAre(10, 10));
    EXPECT_THAT(UtilitySetting::GET_REQUIRE_JEWEL_COLOR(potion), ElementsAre(0, 0));
    // Item 77 has no row, and its types come back as -1, whereas an item that merely takes no
    // jewels gives colors of 0.
    EXPECT_THAT(UtilitySetting::GET_REQUIRE_JEWEL_TYPE(77), ElementsAre(-1, -1));

    // One sprite serves all cases, so each call has to replace the picture of the one before. The
    // cloth, last in line, must therefore set picture 0 itself and not leave the pet's.
    Sprite& socket = Create("socket").Add<Sprite>();
    const struct {
        int32_t item, slot;
        const char* picture;
    } cases[] = {
        {weapon, 1, "UI_SLOT_JEWELRY_11"}, {weapon, 2, "UI_SLOT_JEWELRY_9"}, {weapon, 3, "UI_SLOT_JEWELRY_11"},
        {pet, 2, "UI_SLOT_JEWELRY_10"},    {cloth, 0, "UI_SLOT_JEWELRY_0"}, // the table says nothing of its sockets
    };
    for (const auto& [item, slot, picture] : cases) {
        UtilitySetting::SET_JEWEL_SLOT_SPRITE(socket, slot, item);
        EXPECT_EQ(socket.SpriteName(), picture);
    }
    EXPECT_TRUE(UtilitySetting::CHECK_CAN_JEWEL_INSTALL(weapon, false));
    EXPECT_FALSE(UtilitySetting::CHECK_CAN_JEWEL_INSTALL(worn(Weapon, 2), false));
    EXPECT_FALSE(UtilitySetting::CHECK_CAN_JEWEL_INSTALL(worn(Animal), true)) << "not open yet";
}

TEST_F(ItemRulesTest, PetsAndAnimalsGrow) {
    const struct {
        int32_t item, stage, experience;
        // The expected percentages. Item 1002 is full at 40'000'000, so 10'000'000 gives 25 and
        // one point more than full still gives 100. Negative experience gives 0. All values are
        // exact as floats, so comparing for equality works.
        float pet, animal;
    } cases[] = {
        {1002, 0, 10'000'000, 25, 0},      {1002, 0, 40'000'001, 100, 0}, {1003, 0, 10'000'000, 0, 0},
        {2601, 2, 50'000'000, 0, 46.875f}, {2601, 1, -1, 0, 0},           {2605, 3, 94'000'000, 0, 100},
        {2633, 1, 640'000'000, 0, 100},    {2611, 1, 50'000'000, 0, 0},
    };
    for (const auto& [item, stage, experience, pet, animal] : cases) {
        ITEM_FACTOR piece = Piece(item, stage);
        piece.mExperience = experience;
        EXPECT_EQ(ITEM_EXTENSIONS::Get_PetEXP(piece), pet) << item << " " << experience;
        EXPECT_EQ(ITEM_EXTENSIONS::Get_AnimalEXP(piece), animal) << item << " " << experience;
    }

    data.mCONTENTS_ACTIVE_INFO[403].mActive = true;
    Add({.number = 1012, .type = 22});
    // Add does not set this column. It is the picture used until the pet is fully grown.
    data.mITEM_INFO[1012].m2DDataNumber = 7;
    ITEM_FACTOR grown = Piece(1012, 0, {2080, 0, 0, 0, 0});
    grown.mExperience = 160'000'000;
    EXPECT_EQ(ITEM_EXTENSIONS::Get_ItemSpriteName(grown), "002_01012.IMG") << "fully grown, with a jewel";
    // At 159'000'000 the pet is no longer fully grown, and the name falls back from its own
    // number, 1012, to the picture number 7. Both are padded to five digits.
    grown.mExperience -= 1'000'000;
    EXPECT_EQ(ITEM_EXTENSIONS::Get_ItemSpriteName(grown), "002_00007.IMG");
}

/// Plain materials under these names.
class Materials : public FileTree {
public:
    explicit Materials(std::vector<std::string> names) { paths = std::move(names); }
    // Every file has the same empty content, so the materials can be told apart by name alone.
    std::string Read(size_t) override { return "{}"; }
};

TEST_F(ItemRulesTest, WeaponsGlowMoreTheFurtherTheyAreImproved) {
    const struct {
        // The rows 28 and 29 sit on both sides of the change from blue to purple, and 9 and 10 on
        // both sides of the first glow.
        int32_t improve;
        const char* material;
    } cases[] = {
        {9, ""},
        {10, "Mat_weapon_Blue_1_030"},
        {20, "Mat_weapon_Blue_1_054"},
        {28, "Mat_weapon_Blue_1_078"},
        {29, "Mat_weapon_Purple_1_084"},
        {39, "Mat_weapon_Purple_1_114"},
        {70, "Mat_weapon_Red_1_120"},
    };
    std::vector<std::string> names = {"Mat_weapon_Blue_2_000.mat"};
    for (const auto& one : cases)
        names.push_back(std::string(one.material) + ".mat");
    // The bundle must be registered under this name before the loop, because the lookups take
    // their materials from it.
    Global().New_AssetBundles["common_effect"] =
        std::make_shared<Bundle>("common_effect", std::make_unique<Materials>(names));
    for (const auto& [improve, material] : cases) {
        const Ref<Material> glow = UtilitySetting::WeaponEnhanceMaterial(improve);
        // Below 10 no material is returned, and the empty reference is compared as an empty name.
        EXPECT_EQ(glow ? glow->AssetName() : "", material) << improve;
    }
    EXPECT_TRUE(UtilitySetting::WeaponSpiritMaterial(10));
}

TEST_F(ItemRulesTest, NotableItemsAreNews) {
    S02_NETWORK_OBJECT& net = Network();
    testworld::GameServer zone(testworld::Role::Zone);
    // Stops the test at once on failure, since everything that follows depends on the connection.
    ASSERT_EQ(net.Connect_2("127.0.0.1", zone.Port()), 0);
    data.mCONTENTS_ACTIVE_INFO[1000000] = {.mIndex = 1000000, .mScales = {777}, .mOptions = {1501}};
    for (int32_t item : {1501, 1505, 2079, 5408, 3044})
        Add({.number = item, .grade = 4, .type = 3, .worn = Used});
    const int32_t plain = Add({.grade = 3, .type = 13, .worn = Weapon});
    const int32_t weapon = Add({.grade = 4, .type = 13, .worn = Weapon});
    const int32_t used = Add({.grade = 4, .type = 3, .worn = Used});
    const int32_t recipe = Add({.grade = 4, .type = 3, .worn = Used});
    // The bare lookup is there for its effect: it enters a default recipe under this number. That
    // entry is the only difference from the item named used, which makes no news while this one
    // does.
    data.mRECIPE_INFO[recipe];

    const struct {
        int32_t item, asked, kind; // 0: none is sent
    } cases[] = {
        {1501, 3, 2},  {1505, 2, 0},   {2079, 1, 1},   {5408, 2, 3}, {3044, 2, 2},
        {plain, 2, 0}, {weapon, 3, 3}, {weapon, 1, 0}, {used, 2, 0}, {recipe, 2, 2},
    };
    // Pairs of item and kind. Comparing the vectors checks the order of the requests as well as
    // their content.
    std::vector<std::pair<int32_t, int32_t>> expected, sent;
    for (const auto& [item, asked, kind] : cases) {
        UtilitySetting::Check_T_NEWS(asked, Piece(item));
        if (kind != 0)
            expected.emplace_back(item, kind);
    }
    // Takes as many requests as were expected. The last case does send one, so an unwanted request
    // from an earlier case would push an expected one out of place and show up in the comparison.
    for (const auto& request : zone.TakeRequests(expected.size()))
        sent.emplace_back(request.At<int32_t>(8), request.At<int32_t>(4));
    EXPECT_EQ(sent, expected);
    net.Close();

    // The number 777 comes from the content's scales and counts only while that content is active.
    // By contrast 2194 is accepted without being listed there, and 2188 is refused even then.
    EXPECT_FALSE(UtilitySetting::Check_InstantBroadCast(777));
    data.mCONTENTS_ACTIVE_INFO[1000000].mActive = true;
    EXPECT_TRUE(UtilitySetting::Check_InstantBroadCast(777));
    EXPECT_TRUE(UtilitySetting::Check_InstantBroadCast(2194));
    EXPECT_FALSE(UtilitySetting::Check_InstantBroadCast(2188));
}

} // namespace
