/*
 * Checks how the slots of worn equipment draw what their owner wears. The fixture gives a slot the
 * sprites and labels it needs, points it at a place by number and turns what is visible into a
 * short text. Worn items live in several stores, so the tests fill these directly and then reset
 * the slot or broadcast a refresh. A second test covers the row of sockets for weapon costumes,
 * which is locked beyond a configured count.
 */
#include "ui/items/slots/ItemSlot.h"

#include "core/BroadCastMessenger.h"
#include "data/Contents.h"
#include "data/ITEM_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "tests/ui/items/SampleBag.h"
#include "ui/items/slots/UISocketSlot.h"
#include "ui/items/slots/UIWeaponCostume.h"

using namespace engine;

namespace {

class ItemSlotTest : public SampleBag {
protected:
    ItemSlotTest() {
        slot.emptyItemSpr = Create("empty").Add<Sprite>();
        slot.ItemSpr = Create("icon").Add<Sprite>();
        slot.ItemGradeSpr = Create("grade").Add<Sprite>();
        slot.ItemLevelLabel = Create("level").Add<Label>();
        slot.ItemEnhanceLabel = Create("improve").Add<Label>();
        slot.hungryObj = Create("hungry");
    }
    // The text holds the icon or "empty", then the improvement, then the level, with "-" for a
    // hidden label. "002_11101.IMG +3 Lv. 1" is a slot that shows both.
    std::string Look(int32_t place) {
        slot.Reset(place);
        std::string look = slot.emptyItemSpr->Object().Active() ? "empty" : slot.ItemSpr->SpriteName();
        for (const Ref<Label>& label : {slot.ItemEnhanceLabel, slot.ItemLevelLabel})
            look += label->Object().Active() ? " " + label->Text() : " -";
        return look + (slot.hungryObj->Active() ? " hungry" : "");
    }

    ItemSlot& slot = Create("slot").Add<ItemSlot>();
};

TEST_F(ItemSlotTest, ShowsWhatIsWorn) {
    // Places from 16 on lie in the second array, so place 20 is mEquipInfo_2[4]. The reference
    // that comes back lets the caller adjust the item where it is worn.
    const auto wear = [&](int32_t place, int32_t item) -> ITEM_FACTOR& {
        return (place < 16 ? own.mEquipInfo[place] : own.mEquipInfo_2[place - 16]) = Thing(item);
    };
    // The label shows three times mImprove, so 4 reads +12. The item in place 15 has the same 4
    // but must show no improvement.
    wear(5, 11102).mImprove = 4;
    wear(15, 21001).mImprove = 4;
    wear(3, 20501);
    // A level of 1 is still shown in place 3, while the same item in place 20 shows none.
    Data().mITEM_INFO[20501].mLevel = 1;
    wear(20, 20501);
    wear(0, 1002).mExperience = Data().GetMaxPetExperience(1002) / 4;
    wear(7, 2601);
    // Place 12 draws from mWeaponInfo and not from the equipment arrays, where nothing is put for
    // it.
    own.mWeaponInfo = Thing(11101);
    own.mWeaponInfo.mImprove = 1;
    const std::pair<int32_t, std::string> cases[] = {
        {5, "002_11102.IMG +12 Lv. 20"},
        {15, "002_21001.IMG - Lv. 100"},
        {3, "002_20501.IMG - Lv. 1"},
        {20, "002_20501.IMG - -"},
        {0, "002_01002.IMG - 25%"},
        {12, "002_11101.IMG +3 Lv. 1"},
        {8, "empty - -"},
    };
    for (const auto& [place, look] : cases)
        EXPECT_EQ(Look(place), look) << place;
    // This must be the last look before the broadcast: the slot still points at place 7, and the
    // refresh then has to clear the hungry mark without a reset.
    EXPECT_TRUE(Look(7).ends_with("hungry"));
    own.mEquipInfo[7].mImproveSafeDate = 1;
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO);
    EXPECT_FALSE(slot.hungryObj->Active());
    slot.Reset(0);
    // A quarter of the full experience was set above; doubled, it makes the 50% that the refresh
    // must bring.
    own.mEquipInfo[0].mExperience *= 2;
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO);
    EXPECT_EQ(slot.ItemLevelLabel->Text(), "50%");
}

TEST_F(ItemSlotTest, SocketsForWeaponCostumesOpenOneByOne) {
    UIWeaponCostume& row = Create("row").Add<UIWeaponCostume>();
    row.UISlotList = Create("sockets");
    row.IsInsert = Create("any");
    row.listSocketSlot = Array<Ref<UISocketSlot>>(3);
    for (Ref<UISocketSlot>& socket : row.listSocketSlot) {
        socket = Create("socket").Add<UISocketSlot>();
        socket->lockSlot = Create("lock");
        socket->icon = Create("icon").Add<Sprite>();
    }
    // The count is set before the row is initialized: one socket is open and the other two are
    // locked.
    Contents().WeaponCostumeSoketCount = 1;
    row.initialize();
    EXPECT_FALSE(row.IsInsert->Active());
    own.mEquipInfo_2[3] = Thing(6501);
    // The second socket is filled although it is locked. It has to show its icon and lock
    // together, hence "locked+", and it is enough to light IsInsert.
    own.mEquipInfo_2[3].mSocketInfo[1] = 6501;
    row.SetData();
    EXPECT_TRUE(row.IsInsert->Active());
    std::string look;
    for (const Ref<UISocketSlot>& socket : row.listSocketSlot)
        look += std::string(socket->lockSlot->Active() ? "locked" : "open") +
                (socket->icon->Object().Active() ? "+ " : " ");
    EXPECT_EQ(look, "open locked+ locked ");
    row.OnClickOpenUI();
    EXPECT_TRUE(row.UISlotList->Active());
}

} // namespace
