/*
 * Checks how the bag lists its slots, sorts them, follows changes and offers things for trade.
 * Tests of the plain list fill the slots, call Initialize and read the entries through the bag's
 * accessors. Tests of what is seen make the whole window, activate it and let a frame run after a
 * broadcast before they look. The trade test also connects to a test server and compares the
 * requests that arrive there.
 */
#include "ui/items/inventory/UIInven.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/GameServer.h"
#include "ui/economy/trade/UITradeScrollView_New.h"
#include "ui/framework/UIController.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/BagPage.h"
#include "ui/items/inventory/UIInvenList.h"
#include "ui/items/inventory/UIInven_Calculater.h"
#include "ui/items/inventory/UIInven_TradeItemData.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;

namespace {

class UIInvenTest : public SampleBag {
protected:
    // Goes through the bag's own count and accessor, so the result has the order in which the bag
    // lists its items, not the order of the slots.
    std::vector<int32_t> Items() const {
        std::vector<int32_t> items;
        for (int32_t i = 0; i < bag.GetCurrInvenItemCnt(); ++i)
            items.push_back(bag.GetCurrInvenItemData(i)->invenItemFactor.mIndex);
        return items;
    }
    using List = std::vector<int32_t>;

    UIInven& bag = Create("UIInven").Add<UIInven>();
};

TEST_F(UIInvenTest, ListsWhatOpenSlotsHold) {
    // Slots 0 to 5 are open, which makes slot 6 the first one whose item must not be listed.
    own.mInventoryInfoSize = 6;
    Put(0, 24, 5);
    Put(2, 11102);
    Put(4, 1002);
    Put(6, 11101); // closed
    bag.Initialize(0);
    EXPECT_EQ(Items(), (List{24, 11102, 1002}));
    ASSERT_EQ(bag.GetCurrPotionItemCnt(), 1);
    EXPECT_EQ(bag.GetCurrPotionItemData(0)->Amount, 5);
    // Both ends are checked: with three entries, -1 and 3 lie just outside and give null.
    EXPECT_EQ(bag.GetCurrInvenItemData(-1), nullptr);
    EXPECT_EQ(bag.GetCurrInvenItemData(3), nullptr);

    // Sorting moves one kind to the front and leaves the rest in the order of their slots: 1002
    // from slot 4 comes first, then slots 0 and 2.
    bag.ReSortItemListType(6);
    EXPECT_EQ(Items(), (List{1002, 24, 11102}));
    bag.ReSortItemListType(1);
    EXPECT_EQ(Items(), (List{11102, 24, 1002}));
    own.mTribe[0] = 4; // has no weapons of its own
    bag.ReSortItemListType(1);
    EXPECT_EQ(Items(), (List{24, 11102, 1002}));
}

TEST_F(UIInvenTest, FollowsSingleSlots) {
    Put(0, 24, 5);
    bag.Initialize(0);
    bag.ActivateUI();
    // A second stack of 24 gets an entry of its own instead of being added to the first. The entry
    // of slot 0 then changes its kind and keeps its place.
    bag.UpdateInventory(3, Put(3, 24, 7));
    bag.UpdateInventory(0, Put(0, 36, 2));
    EXPECT_EQ(Items(), (List{36, 24})) << "one more of a kind that is there already";
    // An amount of 0 takes the entry out. For slot 9, which has no entry, the same call must
    // change nothing.
    bag.UpdateInventory(0, Put(0, 36, 0));
    bag.UpdateInventory(9, Thing(36, 0));
    EXPECT_EQ(Items(), List{24});
}

TEST_F(UIInvenTest, WhatIsGoneIsNoLongerToldAbout) {
    Put(0, 24, 5);
    Put(1, 11102);
    UIInven& window = Make<UIInven>("UIInven");
    window.Initialize(0);
    window.ActivateUI();
    const Ref<BagPage> page = window.uiObjContents[0]->Object().Get<BagPage>();
    // Gives 0 while the info panel is hidden, so an item index left over in it does not count as a
    // choice.
    const auto chosen = [&] { return page->itemInfo->Object().Active() ? page->itemInfo->currItemIndex : 0; };
    page->ListView.GetItem(1)->Get<UIInvenItem>()->OnSelectItem();
    EXPECT_EQ(chosen(), 11102);
    EXPECT_TRUE(page->wearButton->Active());
    // A change in another slot must refresh that row and leave the choice alone.
    Put(0, 24, 4);
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    RunFrame(0.03f);
    EXPECT_EQ(page->ListView.GetItem(0)->Get<UIInvenItem>()->AmountLabel->Text(), "4");
    EXPECT_EQ(chosen(), 11102);
    // The slot is still filled, but with another sword. The choice must not pass over to it, so
    // the panel closes and the hint returns.
    Put(1, 11101);
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    RunFrame(0.03f);
    EXPECT_EQ(chosen(), 0);
    EXPECT_TRUE(page->hint->Active());
}

TEST_F(UIInvenTest, WhatShallStandFirstIsInView) {
    own.mInventoryInfoSize = 60;
    for (int32_t slot = 0; slot < 60; ++slot)
        Put(slot, 24, 1);
    UIInven& window = Make<UIInven>("UIInven");
    window.Initialize(0);
    window.ActivateUI();
    const Ref<SceneObject> list = window.uiObjContents[0]->Object().Get<BagPage>()->ListView.m_ItemList;
    const float start = list->Position().y;
    list->Get<ScrollView>()->SetAmount({0, 1});
    // Makes sure the list really was scrolled down; otherwise the check after sorting would hold
    // without any movement.
    EXPECT_GT(list->Position().y, start + 100);
    window.ReSortItemListType(1);
    EXPECT_NEAR(list->Position().y, start, 1);
}

TEST_F(UIInvenTest, OffersStonesOfAllSlotsTheBestFirst) {
    // Only slots 0 to 2 are open, yet the stone in slot 5 has to be offered too.
    own.mInventoryInfoSize = 3;
    // The second stone is a copy of the first with a higher mStep, and it lies in the later slot.
    // Coming first, it shows that the order is not that of the slots.
    const ITEM_DATA stone = Data().GET_ITEM_DATA(2109);
    Data().mITEM_INFO[2110] = stone;
    Data().mITEM_INFO[2110].mStep = 2;
    Put(1, 2109);
    Put(2, 24);
    Put(5, 2110);
    SceneObject& view = Create("list");
    view.Add<Panel>().SetBaseClip({0, 0, 400, 300});
    view.Add<ScrollView>();
    UIInvenList& list = view.Add<UIInvenList>();
    list.ListView.m_ItemList = view;
    list.ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_ITEM_VIEW;
    list.Initialize();
    list.FindItem();
    // Without a view type the search finds nothing, although both stones are there.
    EXPECT_EQ(list.OnGetItemCount(), 0);
    list.listViewType = E_LIST_VIEW_TYPE::TranscendenceStone;
    list.FindItem();
    ASSERT_EQ(list.OnGetItemCount(), 2);
    EXPECT_EQ(list.sortItemList[0].slotIndex, 5);
}

TEST_F(UIInvenTest, APlaceForTradesWaitsForItsThing) {
    UIController& screens = ShowNotices();
    testworld::GameServer server(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", server.Port()), 0);
    Put(0, 24, 5);
    Put(1, 36, 9);
    own.mTradeInfo[1].Assign(Thing(506, 3));
    own.mTradeSilverMoney = 70;
    UIInven& window = Make<UIInven>("UIInven");
    window.Object().Attach(screens.Object());
    window.Object().SetName("UIInven");
    window.Initialize(20);
    screens.AddCurrentSceneUIPrefabs(window);
    window.ActivateUI();
    window.OnClickTrande();
    UIInven_Trade& page = *window.tradeContents;
    const auto tap = [&](int32_t row) { SlotAt(page.ScrollView->ListView, row)->OnSelectItem(); };
    // No reply comes from the test server, so the wait for one is ended by hand before the next
    // request. The result holds the kind of the request and its first three numbers.
    const auto asked = [&] {
        Network().mWaitForItemPacket = false;
        const auto request = server.TakeRequests(1).at(0);
        return std::vector{request.kind.id, request.At<int32_t>(4), request.At<int32_t>(8), request.At<int32_t>(12)};
    };
    tap(1);
    EXPECT_FALSE(page.Calculater->IsActivateCalculater()) << "no place waits";
    page.TradeDatas[2]->OnClickRegistrationItem();
    tap(1);
    page.Calculater->OnClick_No4();
    page.Calculater->OnClickConfirm();
    // Bag slot 1, amount 4, trade place 2.
    EXPECT_EQ(asked(), (std::vector{25, 1, 4, 2}));

    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    RunFrame(0.1f);
    EXPECT_FALSE(page.Calculater->IsActivateCalculater());
    EXPECT_EQ(page.currSelectedTradeItemSlotIndex, -1);
    page.TradeDatas[1]->OnClickUnRegistrationItem();
    // The three potions of trade place 1 go to bag slot 2, the first free one, as slots 0 and 1
    // are taken.
    EXPECT_EQ(asked(), (std::vector{26, 1, 3, 2}));
    page.OnClickGetSilverMoney();
    // Money has no slot on either side, so both are -1 around the amount of 70.
    EXPECT_EQ(asked(), (std::vector{26, -1, 70, -1}));

    // Now the two open slots are both full, and taking something back is refused with a notice.
    own.mInventoryInfoSize = 2;
    Notices();
    page.TradeDatas[1]->OnClickUnRegistrationItem();
    EXPECT_EQ(Notices(), std::vector{VDStringTable::Get(100379)});
}

} // namespace
