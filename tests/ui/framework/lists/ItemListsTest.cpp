/*
 * Checks which items of the bag the various item lists show, in what order, and how they follow
 * changes. A test fills the bag first, builds a list with MakeList, calls its Initialize and then
 * picks a group, tab or kind; Shown reads the result back from the visible rows. The lists read
 * the bag and the item tables that the fixture shares with them, so a change to a slot has to be
 * made there before the list is told of it.
 */
#include "data/ITEM_DATA.h"
#include "data/ITEM_ENCHANT_DATA.h"
#include "data/ITEM_IMPROVE_TRANS_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "tests/ui/items/SampleBag.h"
#include "ui/character/upgrade/UICostumeCombine.h"
#include "ui/character/upgrade/UIImproveTrans.h"
#include "ui/economy/trade/UITradeScrollView_New.h"
#include "ui/items/lists/UICharacterEnhanceScrollView.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"
#include "ui/items/lists/UIImproveTransScrollView.h"
#include "ui/items/lists/UIJewelScrollView.h"
#include "ui/items/slots/UIInvenItem.h"
#include "ui/items/slots/UIInvenItem_Jewel.h"

using namespace engine;
using Group = UICharacterItemScrollView_new::INVEN_TYPE;

namespace {

using Items = std::vector<int32_t>;

/// Lists in a view of 400 × 300, which shows four slots a line.
class ItemListsTest : public SampleBag {
protected:
    // Panel, ScrollView and list sit on one object, which is also the container for the rows.
    // Initialize is left to the caller, because its arguments differ between the lists and some
    // need further fields set first.
    template <class List> static List& MakeList(E_UI_DETAIL_TYPE type) {
        SceneObject& object = Create("list");
        object.Add<Panel>().SetBaseClip({0, 0, 400, 300});
        object.Add<ScrollView>();
        List& list = object.Add<List>();
        list.ListView.E_UI_DetilType = type;
        list.ListView.m_ItemList = object;
        list.ListView.m_Item = *Copy(AssetLoad::CreateUIPrefabLoad_NEW("InvenItem_new"));
        list.ListView.m_ItemPadding = {10, 10};
        return list;
    }
    /// The items in view, in their order.
    static Items Shown(const UIListView& list) {
        Items items;
        // There can be more rows than items. Those left over are switched off and must not be read
        // as part of the result.
        for (const ListViewItem& row : list.GetList())
            if (row.m_RowObject->Active()) {
                // Rows of the jewel list carry a different component, so a missing UIInvenItem
                // means that the number is taken from there.
                const Ref<UIInvenItem> cell = row.m_RowObject->Get<UIInvenItem>();
                items.push_back(cell ? cell->currItemIndex : row.m_RowObject->Get<UIInvenItem_Jewel>()->itemtableIndex);
            }
        return items;
    }
    // The position in the list given is the slot number, which the tests use later to reach single
    // items through mInventoryInfo.
    void Fill(const Items& items) {
        for (int32_t slot = 0; slot < int32_t(items.size()); ++slot)
            Put(slot, items[slot]);
    }
};

TEST_F(ItemListsTest, EachGroupShowsItsOwnTheBestFirst) {
    Fill({11101, 36, 1002, 3501, 11202, 506, 20101, 20401, 11103, 24, 21001, 40101, 20601, 2080, 301, 2601, 33, 11102});
    // Opens slots 0 to 17, exactly those filled above.
    own.mInventoryInfoSize = 18;
    Put(18, 11104); // in a slot that is still closed
    auto& list = MakeList<UICharacterItemScrollView_new>(E_UI_DETAIL_TYPE::E_CHARACTER_EQUIPMENT);
    list.Initialize();
    // The groups share out all 18 items, 4 + 3 + 5 + 6, so none is lost or listed twice. The order
    // does not follow the item numbers: 11202 stands between 11103 and 11102.
    const std::pair<Group, Items> cases[] = {
        {Group::WEAPON, {11103, 11202, 11102, 11101}},
        {Group::ARMOR, {20601, 3501, 20101}},
        {Group::JEWELRY, {21001, 2601, 2080, 1002, 20401}},
        {Group::ETC, {506, 24, 33, 40101, 301, 36}},
        {Group::PROTECTOR, {}},
    };
    for (const auto& [group, items] : cases) {
        list.SetInvenScrollView(group);
        EXPECT_EQ(Shown(list.ListView), items) << int(group);
    }
    list.SetInvenScrollView(12); // the second weapon's slot
    EXPECT_EQ(Shown(list.ListView).size(), 4u);
}

TEST_F(ItemListsTest, TradesLeaveOutWhatIsLocked) {
    Fill({11101, 36, 20601, 301, 11103, 24, 21001, 1002});
    // Locks the item in the table, and so for all slots that hold it, before the list is set up.
    Data().mITEM_INFO[301].mCheckLock = 1;
    auto& list = MakeList<UITradeScrollView_New>(E_UI_DETAIL_TYPE::E_CHARACTER_EQUIPMENT);
    list.Initialize();
    // Tab 99 has no group of its own and shows the same as tab 15. It comes last, so it is still
    // chosen when the locked item is reported as changed below.
    const std::pair<int32_t, Items> tabs[] = {{5, {11103, 11101}}, {2, {20601}}, {8, {21001, 1002}},
                                              {15, {24, 36}},      {16, {}},     {99, {24, 36}}};
    for (const auto& [tab, items] : tabs) {
        list.SetCurrSelectItemTypeSort(tab);
        EXPECT_EQ(Shown(list.ListView), items) << tab;
    }
    list.Update_ScrollView(Put(3, 301), 3);
    EXPECT_EQ(Shown(list.ListView), (Items{24, 36})) << "nor does it come in later";
}

TEST_F(ItemListsTest, TheVisibleRowsFollowTheBag) {
    // Each amount is one more than its slot, so a label tells which slot a row stands for.
    for (int32_t slot = 0; slot < 50; ++slot)
        Put(slot, 36, slot + 1);
    auto& list = MakeList<UICharacterItemScrollView_new>(E_UI_DETAIL_TYPE::E_CHARACTER_EQUIPMENT);
    list.Initialize();
    list.SetInvenScrollView(Group::ETC);
    // Rows exist just around the visible part, so the view has to be moved before the rows near
    // index 25 can be read.
    list.Object().Get<Panel>()->Scroll({0, 500});

    // The bag is changed before the list hears of it, so that both agree when the list looks
    // things up.
    const auto change = [&](int32_t slot, const ITEM_FACTOR& item) {
        own.mInventoryInfo[slot].Assign(item);
        list.Update_ScrollView(item, slot);
    };
    const auto amountAt = [&](int32_t index) { return SlotAt(list.ListView, index)->AmountLabel->Text(); };
    EXPECT_EQ(amountAt(25), "26");
    int fills = 0;
    // The old callback is copied into fill when the lambda is created, before the assignment
    // replaces it, so the wrapper does not call itself.
    list.ListView.OnUpdateItem = [&, fill = list.ListView.OnUpdateItem](int32_t index, const Ref<SceneObject>& row) {
        ++fills;
        fill(index, row);
    };
    change(25, Thing(36, 999));
    EXPECT_EQ(amountAt(25), "999");
    EXPECT_EQ(fills, 1) << "the others stay as they are";
    // An emptied slot leaves the list. Slot 25 with its 999 moves from index 25 to 24.
    change(24, Thing(0, 0));
    EXPECT_EQ(amountAt(24), "999") << "the next one moves up";
    // Two of the fifty entries are gone now. Index 25 stands for slot 27, whose amount is 28.
    change(26, Thing(11101)); // no longer of this group
    EXPECT_EQ(list.SortItemList().size(), 48u);
    EXPECT_EQ(amountAt(25), "28");
    // A new item is added at the end, although a freshly sorted list puts 24 before 36, as the
    // test of the groups shows.
    change(50, Thing(24, 7));
    EXPECT_EQ(list.SortItemList().back().inventoryInfoItemIndex, 24);
    // Neither 4000 nor -1 is an entry of the list; both must be passed over.
    list.OnCurrCheckerItem(4000, true);
    list.OnCurrCheckerItem(-1, true);
    list.OnCurrCheckerItem(25, true);
    EXPECT_TRUE(list.OnCurrSwitchCheckerItem(25));
    // The view was scrolled down for the long list. Changing the group has to take it back, or the
    // single weapon would lie outside it.
    list.SetInvenScrollView(Group::WEAPON);
    EXPECT_EQ(Shown(list.ListView), Items{11101}) << "back at the beginning";
    EXPECT_EQ(list.Object().Get<Panel>()->ClipOffset(), Vec2(0, 0));
}

TEST_F(ItemListsTest, MaterialsAreCountedByKind) {
    Put(2, 1020, 12);
    Put(3, 1019, 5);
    Put(7, 1020, 30);
    Put(8, 1021, 1);
    Put(9, 1025, 4);
    auto& list = MakeList<UICharacterEnhanceScrollView>(E_UI_DETAIL_TYPE::E_INVEN_ENHANCE_MATERIAL);
    list.Initialize(0);
    // The two piles of 1020 become one entry of 12 + 30 = 42, which keeps the first of their
    // slots, 2. Item 1025 is not a material of this kind and is left out.
    list.Reset(0, -1, false);
    EXPECT_EQ(Shown(list.ListView), (Items{1020, 1019, 1021}));
    EXPECT_EQ(list.GetEhanceMaterialAmount(1020), 42);
    EXPECT_EQ(SlotAt(list.ListView, 0)->currItemInvenInfoIndex, 2);
    list.TempChange_Enhance_Material_Amount(1020, -2);
    // Changing the amount of an item that is not listed must not create an entry: asking for it
    // still gives -1.
    list.TempChange_Enhance_Material_Amount(1025, -2);
    list.ReFreshScrollView();
    EXPECT_EQ(SlotAt(list.ListView, 0)->AmountLabel->Text(), "40");
    EXPECT_EQ(list.GetEhanceMaterialAmount(1025), -1);
    list.Reset(3, -1, false);
    EXPECT_EQ(Shown(list.ListView), Items{1021});
    list.Reset(4, -1, false);
    EXPECT_EQ(Shown(list.ListView), (Items{1020, 1019}));

    // Takes the first row of the table instead of fixed numbers, so the item and its material
    // belong together whatever the data holds.
    const auto& [enchanted, enchant] = *Data().mITEM_ENCHANT_DATA.begin();
    Put(10, enchanted);
    Put(11, enchant.GetMaterials().at(0), 3);
    // The second argument is a slot of the bag. Slot 10 holds the item to be enchanted, and just
    // its material in slot 11 is shown; slot 2 holds a stone, which has no row in the table.
    list.Reset(5, 10, false);
    EXPECT_EQ(Shown(list.ListView), Items{enchant.GetMaterials()[0]});
    list.Reset(5, 2, false);
    EXPECT_EQ(Shown(list.ListView), Items{}) << "a stone cannot be enchanted";
}

TEST_F(ItemListsTest, WhatSmeltsStandsBehindTheStones) {
    Fill({20102, 1048, 11102, 11103, 20402, 1048, 20101, 301});
    own.mInventoryInfo[4].mImprove = 1;
    auto& list = MakeList<UICharacterEnhanceScrollView>(E_UI_DETAIL_TYPE::E_INVEN_MELT_MATERIAL);
    list.Initialize(2);
    // Slot 2 is named in the call and does not offer itself as material, and the improved item in
    // slot 4 is left out as well. The two 1048 stay separate entries here, unlike the merged piles
    // of materials.
    list.Reset(2, 2, false);
    EXPECT_EQ(Shown(list.ListView), (Items{11103, 1048, 1048, 20102}));
}

TEST_F(ItemListsTest, CombinedCostumesComeFirst) {
    Fill({6001, 6190, 11101, 6001});
    Put(70, 6190).mExperience = 100010000; // all slots count
    own.mInventoryInfo[3].mExperience = 100010000;
    // With this type the costume in slot 5 is kept out of the list.
    Data().mITEM_INFO[6217].mTypeInfo = {3, 29};
    Put(5, 6217);
    UICostumeCombine& screen = Create("screen").Add<UICostumeCombine>();
    screen._registerdCombineItemInfoIndexs[0].inventoryInfoIndex = 3;
    auto& list = MakeList<UICostumeCombineScrollView>(E_UI_DETAIL_TYPE::E_COSTUME_COMBINE_LIST);
    list.Initialize(screen);
    list.ResetSortItemListData();
    // The two with mExperience set, from slots 3 and 70, stand before the plain ones from slots 0
    // and 1. Within both pairs 6001 precedes 6190.
    EXPECT_EQ(Shown(list.ListView), (Items{6001, 6190, 6001, 6190}));
    EXPECT_EQ(list.FindCurrSelectedItemIndex(6190, 70), 1);
    // Item and slot both have to match; the right item with the wrong slot is not found.
    EXPECT_EQ(list.FindCurrSelectedItemIndex(6190, 69), -1);
    // Slot 3 is registered in the screen, so its entry is ticked. The list reads this from the
    // screen it was initialised with.
    EXPECT_TRUE(IsTicked(list.ListView, 0));
    EXPECT_FALSE(IsTicked(list.ListView, 1));
}

TEST_F(ItemListsTest, ImprovementsMoveOnlyWhereTheyMay) {
    const auto& [gives, row] = *Data().mIMPROVE_TRANS_INFO.begin();
    const int32_t takes = row.mTransitem[0];
    // If the receiving item could give as well, the dark and light entries expected below would no
    // longer follow.
    ASSERT_FALSE(Data().mIMPROVE_TRANS_INFO.Has(takes));
    Fill({takes, gives, gives, 36});
    own.mInventoryInfo[2].mMelt = 1;
    UIImproveTrans& screen = Create("screen").Add<UIImproveTrans>();
    auto& list = MakeList<UIImproveTransScrollView>(E_UI_DETAIL_TYPE::E_INVEN_IMPROVE_TRANS);
    list.improveTrans = screen;
    list.Initialize();
    const auto dark = [&](int32_t index) { return SlotAt(list.ListView, index)->dimmedObj->Object().Active(); };
    // Of the two giving items just the one in slot 2 is listed, since the other has no improvement
    // to hand over. The receiver is dark until a giver has been chosen.
    EXPECT_EQ(Shown(list.ListView), (Items{gives, takes}));
    EXPECT_FALSE(dark(0));
    EXPECT_TRUE(dark(1));
    // Registers the giver from slot 2. After the refresh the receiver comes first and is light,
    // and the chosen giver is ticked behind it.
    screen.registedEquipment[0] = {0, 2, gives};
    list.Refresh_CurrentList();
    EXPECT_EQ(Shown(list.ListView), (Items{takes, gives}));
    EXPECT_FALSE(dark(0));
    EXPECT_TRUE(IsTicked(list.ListView, 1));
}

TEST_F(ItemListsTest, JewelsAreListedByType) {
    Fill({40101, 40302, 36, 40151, 40102, 2080, 40802});
    auto& list = MakeList<UIJewelScrollView>(E_UI_DETAIL_TYPE::E_INVEN_JEWEL);
    // Drops the template set by MakeList, so the list has to bring its own kind of row when it is
    // initialised.
    list.ListView.m_Item = nullptr;
    list.Initialize();
    // Type 0 stands for all jewels, 34 picks out one, and -1 matches none. Items 36 and 2080 are
    // not jewels and do not appear at all.
    const std::pair<int32_t, Items> cases[] = {{0, {40151, 40102, 40302, 40802, 40101}}, {34, {40302}}, {-1, {}}};
    for (const auto& [type, items] : cases) {
        list.SetSelectJewelType(type);
        EXPECT_EQ(Shown(list.ListView), items) << type;
        EXPECT_EQ(list.GetListCount(), int32_t(items.size()));
    }
}

} // namespace
