/*
 * Opens a chest from the bag page and checks that the request names the chest's own slot, and that
 * the item it gave is shown afterwards. The test plays the server's part itself: it puts the won
 * sword into the bag and broadcasts the notice and the update. Frames have to run in between,
 * since the page is read only after it had time to react.
 */
#include "ui/items/inventory/BagPage.h"

#include "core/BroadCastMessenger.h"
#include "engine/ui/Button.h"
#include "tests/ui/character/CharacterWindow.h"
#include "tests/ui/items/TapSlot.h"
#include "ui/character/panel/UIBroadCast.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/UIInven.h"

using namespace engine;

namespace {

constexpr int32_t Potion = 506, Chest = 2079, Sword = 11102;

/// The bag, while something else is chosen in the character's window.
class BagPageTest : public CharacterWindow {
protected:
    BagPageTest() {
        Put(0, Potion, 3);
        Put(1, Chest, 2);
        window.equipMentContents->OnSelectInvenItem(-1, -1, 0);
        bag.Object().Attach(screens.Object());
        bag.Initialize(20);
        screens.AddCurrentSceneUIPrefabs(bag);
        bag.ActivateUI();
    }

    UIInven& bag = Make<UIInven>("UIInven");
    // Read while the members are built, before the constructor's body initializes the bag. It has
    // to stay declared after bag.
    const Ref<BagPage> page = bag.uiObjContents[0]->Object().Get<BagPage>();
};

TEST_F(BagPageTest, OpensOneChestAfterTheOther) {
    Connect();
    TapSlot(page, 1);
    const Ref<UIBroadCast> chest = page->itemInfo->Object().GetBelow<UIBroadCast>();
    ASSERT_TRUE(chest && chest->Object().Visible());
    RunFrame(0.1f);
    chest->Object().Find("open")->Get<Button>()->clicked();
    EXPECT_EQ(server.TakeRequests(1).at(0).At<int32_t>(4), 1)
        << "the slot of the chest, not of what is chosen elsewhere";

    Put(2, Sword);
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_ADDED_GACHA_ITEM_NOTICE_INVEN_INFO, Thing(Sword), 2, Chest);
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    for (float seconds = 0; seconds < 2; seconds += 0.1f)
        RunFrame(0.1f);
    EXPECT_EQ(page->itemInfo->currItemIndex, Sword) << "what it gave shows here";
    // Nothing took a chest out of slot 1, so tapping it must bring the opening panel back in place
    // of the sword.
    TapSlot(page, 1);
    EXPECT_TRUE(chest->Object().Visible());
}

} // namespace
