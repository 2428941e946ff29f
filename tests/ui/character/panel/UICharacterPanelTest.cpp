/*
 * Checks what the character window does when boxes are opened and equipment is tapped. One test
 * hands it an answer directly, while others go through the network or a broadcast, so that the way
 * to the window is tested too. The things from a box are reported apart from the answer to its
 * use, and the window has to bring the two together.
 */
#include "ui/character/panel/UICharacterPanel.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "rules/LastItemUse.h"
#include "tests/ui/character/CharacterWindow.h"
#include "testworld/Message.h"
#include "ui/character/panel/UIBroadCast.h"
#include "ui/economy/gacha/UIGacha_Six.h"
#include "ui/economy/gacha/UIGuildGacha.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;

namespace {

class UICharacterPanelTest : public CharacterWindow {
protected:
    /// The server answers the use of a box.
    std::string Open(int32_t box, int32_t things, int32_t result = 0) {
        return Told([&] { window.ShowUse(result, {box, 0, std::vector(size_t(things), Thing(506))}); });
    }
};

TEST_F(UICharacterPanelTest, TellsWhatABoxGaveUnlessAScreenDoes) {
    constexpr int32_t plain = 2003, big = 2079;
    const std::string gained = VDStringTable::Get(10440, Data().GET_NAME_WITH_ITEM_DATA(506));
    EXPECT_EQ(Open(plain, 1), gained);
    EXPECT_EQ(Open(plain, 3), "") << "three lie on cards";
    EXPECT_EQ(Open(big, 1), "") << "it has an opening of its own";
    // With a result of 2 another text comes, although a thing is listed.
    EXPECT_EQ(Open(plain, 1, 2), VDStringTable::Get(10441));
}

TEST_F(UICharacterPanelTest, AnAnswerIsNotTakenForThatOfAnOlderBox) {
    constexpr int32_t gate = 2042, newStart = -2, used = 46, bagIs = 34, fromBox = 48;
    const auto receive = [](const std::string& message) {
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    };
    const auto use = [&](int32_t slot) {
        Network().mWaitForItemPacket = false; // nobody waits for the last answer any more
        ASSERT_EQ(Network().T_USE_INVENTORY_ITEM(slot, -1, -1), 1);
    };
    int32_t held = 0;
    // Plays the server up to its answer, which is left to the caller. held grows with each box, so
    // the slots from 10 on have news every time although the same thing comes.
    const auto open = [&](int32_t things) {
        use(3);
        ++held;
        for (int32_t slot = 10; slot < 10 + things; ++slot)
            receive(testworld::Message(bagIs, fromBox, slot, Thing(506, held)));
    };
    Connect();
    Put(3, gate, 5);
    open(6); // its answer is lost
    // The answer to this other use must not pick up the six things that the first box left
    // unclaimed.
    use(newStart);
    receive(testworld::Message(used, 0, newStart, -1, 0));
    EXPECT_FALSE(window.Check_ActiveSubPanel());

    open(6);
    receive(testworld::Message(used, 0, 3, -1, 0));
    ASSERT_TRUE(window.uiGacha_Six);
    // Six things were reported for the lost answer and six for this one, so 12 would mean that the
    // first had been kept.
    EXPECT_EQ(window.uiGacha_Six->gachaItems.size(), 6u) << "none of the older one's";
    open(4); // the bag had no room for more
    receive(testworld::Message(used, 0, 3, -1, 0));
    // Four things have another screen than six, and the one that was open must give way.
    EXPECT_FALSE(window.uiGacha_Six->Object().Active());
    EXPECT_TRUE(window.uIGuildGacha->Object().Active());
}

TEST_F(UICharacterPanelTest, TapsOnlyReachTheTabThatShows) {
    own.mEquipInfo[15] = Thing(21001);
    // On this tab the tap must select nothing. pos2 is hidden by the tab here and by the selection
    // at the end, which is why it has to be seen in between.
    window.OnClickStatMenu();
    window.SetSelectEquipSlot(15);
    EXPECT_NE(window.equipMentContents->currSelectItemEquipInfoSlotIndex, 15);
    EXPECT_FALSE(window.pos2->Active());
    window.ActivateUI();
    EXPECT_TRUE(window.pos2->Active());
    window.SetSelectEquipSlot(15);
    EXPECT_EQ(window.equipMentContents->currSelectItemEquipInfoSlotIndex, 15);
    EXPECT_FALSE(window.pos2->Active()) << "the item covers the character";
    window.DeActivateUI();
    EXPECT_FALSE(window.Object().Active());
}

TEST_F(UICharacterPanelTest, ABigBoxPlaysItsOpeningAndShowsWhatItGave) {
    Put(4, 506);
    // Another item is selected first, so that 11102 in the panel can only come from the box.
    window.equipMentContents->OnSelectInvenItem(-1, -1, 4);
    UIBroadCast& opening = Create("opening", window.equipMentContents->equipmentItemInfo->Object()).Add<UIBroadCast>();
    opening.itemKey = 2079;
    opening.rootObj = Create("picture");
    Put(3, 11102);
    // Ends the animation by hand, so no frames have to run. Only a box equal to itemKey counts:
    // 2003 leaves the picture up, 2079 takes it away.
    const auto give = [&](int32_t box) {
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_ADDED_GACHA_ITEM_NOTICE_INVEN_INFO, own.mInventoryInfo[3], 3,
                                      box);
        opening.AnimFinish();
    };
    give(2003);
    EXPECT_TRUE(opening.rootObj->Active());
    give(2079);
    EXPECT_FALSE(opening.rootObj->Active());
    EXPECT_EQ(window.equipMentContents->equipmentItemInfo->currItemIndex, 11102);
    opening.Object().SetActive(false);
    // Shown again, the opening must have forgotten the slot of the last box; -1 means none.
    opening.Object().SetActive(true);
    EXPECT_EQ(opening.optainInvenIndex, -1);
}

} // namespace
