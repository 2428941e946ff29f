/*
 * Checks the block of ability rows that describes one item. The fixture builds its labels,
 * background, touch area and sockets by hand, hands an item to the block and reads the visible
 * rows back as one string. Several tests first rewrite item data to create kinds and edge cases,
 * so those edits must come before the block is filled. Besides the texts, the size of the block is
 * checked as rows are added.
 */
#include "ui/items/slots/ItemInfoSlot.h"

#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "tests/ui/items/SampleBag.h"
#include "ui/items/jewels/UIJewelSlotItemData.h"

using namespace engine;

namespace {

class ItemInfoSlotTest : public SampleBag {
protected:
    // The block is created by its member initializer before this body runs. Labels and values are
    // two arrays of eight that belong together by position; the three sockets each get a frame.
    ItemInfoSlotTest() {
        block.InfoSlotBG = Create("background").Add<Sprite>();
        block.Bcollider = Create("area").Add<TouchArea>();
        block.InfoSlotsLabel = Labels();
        block.InfoSlotValueLabel = Labels();
        block.jewelSlotData = Array<Ref<UIJewelSlotItemData>>(3);
        for (Ref<UIJewelSlotItemData>& socket : block.jewelSlotData) {
            socket = Create("socket").Add<UIJewelSlotItemData>();
            socket->jewelSlotSpr = Create("frame", socket->Object()).Add<Sprite>();
        }
    }
    static Array<Ref<Label>> Labels() {
        Array<Ref<Label>> labels(8);
        for (Ref<Label>& label : labels)
            label = Create("label").Add<Label>();
        return labels;
    }
    // Only the name label decides whether a row counts; its value is read from the same position.
    // An item without abilities gives an empty string.
    std::string Shown() const {
        std::string shown;
        for (int i = 0; i < 8; ++i)
            if (block.InfoSlotsLabel[i]->Object().Active())
                shown += block.InfoSlotsLabel[i]->Text() + "=" + block.InfoSlotValueLabel[i]->Text() + "; ";
        return shown;
    }
    // Spreads the fields of an item over the long parameter list, so a test can describe a case by
    // the item alone.
    std::string Abilities(const ITEM_FACTOR& item, int32_t growth = -1) {
        block.ResetData(0, item.mIndex, item.mImprove, item.mImproveSafeDate, item.mMelt, item.mExperience, 1, 0,
                        growth, true, item.mSocketInfo);
        return Shown();
    }

    ItemInfoSlot& block = Create("block").Add<ItemInfoSlot>();
};

TEST_F(ItemInfoSlotTest, EachKindOfItemTellsWhatItDoes) {
    ITEM_FACTOR costume = Thing(6001), siegeCostume = Thing(1544), cap = Thing(4017), animal = Thing(2611);
    costume.mExperience = 102000000; // of attack one level, of life two
    costume.mImprove = 40;
    animal.mImprove = 1;
    cap.mSocketInfo[0] = 11;
    // Gives 1544 the type and equipment numbers that this case needs. The item data is read when
    // the block is filled, so the rows below see the change.
    Data().mITEM_INFO[1544].mTypeInfo = {3, 29};
    Data().mITEM_INFO[1544].mEquipInfo = {1, 16};
    // With its own stats at zero, 21002 sends a search along mUpgradeIndex to 21003, which leads
    // back to 21002. The search has to end by itself and show no row; one without a limit would
    // hang here.
    Data().mITEM_INFO[21002].mAttackPower = Data().mITEM_INFO[21002].mDefensePower = 0;
    Data().mITEM_INFO[21002].mUpgradeIndex = 21003; // a chain without stats that turns in a circle
    Data().mITEM_INFO[21002].mCritical = 0;
    Data().mITEM_INFO[21003].mTypeInfo = {4, 50};
    Data().mITEM_INFO[21003].mUpgradeIndex = 21002;
    const struct {
        ITEM_FACTOR item;
        std::string shown;
    } cases[] = {
        {Thing(11102), "Attack=160; Accuracy=120; Critical=5%; "},
        {costume, "Attack=440; Life=880; Life=880; "},
        {siegeCostume, "Life=500; "},
        {Thing(40801), "Critical=+0.4; "},
        {Thing(21001), "Attack=120; Defence=150; "},
        {Thing(21002), ""},
        {animal, "Attack=15.00%; Life=15.00%; Elemental attack=15.00%; "},
        {Thing(3501), "Life=120; "},
        {cap, "Movement speed=6%; "},
        {Thing(36), ""},
    };
    for (const auto& [item, shown] : cases)
        EXPECT_EQ(Abilities(item), shown) << item.mIndex;
}

TEST_F(ItemInfoSlotTest, APetShowsAtOnceWhatItWillHave) {
    EXPECT_EQ(Abilities(Thing(1002), 0), "Attack=0; ");
    own.mEquipInfo[0] = Thing(1002);
    own.mEquipInfo[0].mExperience = Data().GetMaxPetExperience(1002);
    // The call passes an experience of 0, so a value other than 0 can only come from the grown pet
    // worn in place 0.
    block.ResetData(0, 1002, 0, 0, 0, 0, 0, 0, -1, true, {});
    EXPECT_NE(Shown(), "Attack=0; ") << "the one that is worn has grown";
}

TEST_F(ItemInfoSlotTest, TheBlockGrowsWithItsRows) {
    ITEM_FACTOR robe = Thing(20102);
    // One jewel in the first socket gives the single row Life=150, the smallest case for the
    // height: 110 for the background and 130 for the offset.
    robe.mSocketInfo = {40301, 0, 0, 0, 0};
    block.Set_SocketAbilities(robe.mIndex, robe.mSocketInfo);
    EXPECT_EQ(Shown(), "Life=150; ");
    EXPECT_EQ(block.InfoSlotBG->Height(), 110);
    EXPECT_EQ(block.DeltaOffset, 130) << "higher than what is drawn";
    EXPECT_EQ(block.jewelSlotData[0]->jewelSlotSpr->SpriteName(), "UI_SLOT_JEWELRY_3");
    EXPECT_FALSE(block.jewelSlotData[2]->Object().Active());

    // The numbers form five triples of from, to and percent: 1 to 20 gives 30, and 71 to 80 gives
    // 1. The fifth row therefore reads +1%, and five rows raise the height from 110 to 195.
    Data().mITEM_INFO[36].mExp = {1, 20, 30, 21, 50, 20, 51, 60, 10, 61, 70, 5, 71, 80, 1}; // no place is left free
    block.ResetData(6, 36, 0, 0, 0, 0, 0, 0, -1, true, {});
    EXPECT_EQ(block.InfoSlotBG->Height(), 195);
    EXPECT_EQ(block.Bcollider->Center().y, 140);
    EXPECT_EQ(block.InfoSlotValueLabel[4]->Text(), "+1%");
}

} // namespace
