#include "ui/character/panel/UICharacterPanel.h"

#include "core/BroadCastMessenger.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "tests/ui/character/CharacterWindow.h"
#include "ui/character/panel/UIBroadCast.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;
using UtilitySetting::PREV_USE_ITEM_INDEX;

namespace {

class UICharacterPanelTest : public CharacterWindow {
protected:
    /// The server adds what the box holds, then answers its use.
    std::string Open(int32_t box, int32_t things, int32_t result = 0) {
        PREV_USE_ITEM_INDEX = box;
        for (int32_t i = 0; i < things; ++i)
            BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_ADDED_GACHA_ITEM_NOTICE, Thing(506));
        return Told([&] { BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, result); });
    }
};

TEST_F(UICharacterPanelTest, TellsWhatABoxGaveUnlessAScreenDoes) {
    constexpr int32_t plain = 2003, many = 2047, big = 2079;
    const std::string gained = VDStringTable::Get(10440, Data().GET_NAME_WITH_ITEM_DATA(506));
    EXPECT_EQ(Open(plain, 1), gained);
    EXPECT_EQ(PREV_USE_ITEM_INDEX, -1);
    EXPECT_EQ(Open(plain, 3), "") << "three lie on cards";
    EXPECT_EQ(Open(big, 1), "") << "it has an opening of its own";
    EXPECT_EQ(Open(plain, 1, 2), VDStringTable::Get(10441));
    EXPECT_TRUE(window.gachaItemList.empty());
    PREV_USE_ITEM_INDEX = many;
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_ADDED_GACHA_ITEM_NOTICE, Thing(506));
    EXPECT_EQ(window.gachaItemInfo.size(), 1u);
    BroadCastMessenger::Broadcast(BCMsgID::UI_USE_INVEN_ITEM, 0);
    EXPECT_TRUE(window.gachaItemInfo.empty());
}

TEST_F(UICharacterPanelTest, TapsOnlyReachTheTabThatShows) {
    own.mEquipInfo[15] = Thing(21001);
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
    window.equipMentContents->OnSelectInvenItem(-1, -1, 4);
    UIBroadCast& opening = Create("opening", window.equipMentContents->equipmentItemInfo->Object()).Add<UIBroadCast>();
    opening.itemKey = 2079;
    opening.rootObj = Create("picture");
    Put(3, 11102);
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
    opening.Object().SetActive(true);
    EXPECT_EQ(opening.optainInvenIndex, -1);
}

} // namespace
