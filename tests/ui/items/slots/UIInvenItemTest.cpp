/*
 * Checks the cell that stands for one bag slot, made from its real layout. A test puts an item
 * into the bag, fills the cell from that slot and compares everything visible with one line of
 * text. The same cell is used for item after item, so each case also shows that nothing of the
 * former item stays behind. Taps are tested separately, as an empty cell must ignore them.
 */
#include "ui/items/slots/UIInvenItem.h"

#include "data/ITEM_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "tests/ui/items/SampleBag.h"

using namespace engine;

namespace {

class UIInvenItemTest : public SampleBag {
protected:
    // Index, amount and atlas are taken from the bag as it is now, so an item has to be put there
    // first.
    void Fill(int32_t slot) {
        const ITEM_FACTOR& item = own.mInventoryInfo[slot];
        cell.SetItemData(3, item.mIndex, slot, item.mDuplication, Data().GetItemAtlas(item.mIndex));
    }
    static std::string Shown(const Ref<Sprite>& sprite) {
        return sprite->Object().Active() ? sprite->SpriteName() : "";
    }
    static std::string Shown(const Ref<Label>& label) { return label->Object().Active() ? label->Text() : ""; }

    /// All that can be seen, in words.
    std::string Look() const {
        // Hidden parts add nothing, but the spaces between them stay, so a text in the wrong label
        // changes the result. An empty cell is therefore exactly six spaces.
        std::string look = Shown(cell.Icon) + " " + Shown(cell.GradeSpr);
        for (const Ref<Label>& label : {cell.EnhanceLabel, cell.AmountLabel, cell.NeedLevelLabel})
            look += " " + Shown(label);
        look += " " + Shown(cell.CostumeCombinedIcon) + " ";
        // Each visible socket adds the last character of its sprite name: 1393 stands for four
        // sockets. Each visible jewel then adds a star.
        for (const Ref<Sprite>& socket : cell.jewelSlots)
            if (socket->Object().Visible())
                look += Shown(socket).back();
        for (const Ref<Sprite>& jewel : cell.jewelsIcons)
            if (jewel->Object().Visible() && jewel->SpriteName() != "")
                look += "*";
        for (const Ref<Sprite>& mark : {cell.ShopIcon, cell.LockIcon, cell.jewelSkillSpr})
            look += mark->Object().Active() ? "!" : "";
        return look + (cell.IsEquipAble->Object().Active() ? "X" : "");
    }

    UIInvenItem& cell = Make<UIInvenItem>("InvenItem_new");
};

TEST_F(UIInvenItemTest, ShowsWhatMattersOfEachKindOfItem) {
    ITEM_FACTOR& sword = Put(0, 11102);
    sword.mImprove = 2;
    sword.mSocketInfo[0] = 40101;
    const int32_t grown = Data().GetMaxPetExperience(1002);
    // 99.995 percent would round to 100.00, but the cell must show 99.99: a pet is not called full
    // before it is.
    Put(1, 1002).mExperience = int32_t(grown * 0.99995);
    Put(2, 6001).mExperience = 100010000;
    // A level of 113 is shown as "1 ★" and not as "Lv. 113".
    Data().mITEM_INFO[11103].mLevel = 113;
    Put(3, 11103).mSocketInfo[4] = 1;
    Put(4, 36, 250);
    const ITEM_DATA helmet = Data().GET_ITEM_DATA(3501);
    // The entry shares all data of 3501, so the cell shows the icon of 3501, while the +2 follows
    // from the index.
    Data().mITEM_INFO[3503] = helmet;
    Put(5, 3503);
    Put(6, 2611);
    Put(7, 21101);
    Data().mITEM_INFO[11105] = Data().GET_ITEM_DATA(11102);
    Data().mITEM_INFO[11105].mLevel = 0;
    Put(9, 11105, 25);
    const struct {
        int32_t slot;
        std::string look;
    } cases[] = {
        {0, "002_11102.IMG UI_SLOT_ITEM03 +6  Lv. 20  1393*"},
        {1, "002_01002.IMG UI_SLOT_ITEM02  99.99%   "},
        {2, "002_06001.IMG UI_SLOT_ITEM03   Lv. 1 UI_hap "},
        {3, "002_11103.IMG UI_SLOT_ITEM05   1 ★  1393X"},
        {4, "002_00036.IMG UI_SLOT_ITEM01  250   "},
        {5, "002_03501.IMG UI_SLOT_ITEM02 +2 1   X"},
        {6, "002_02611.IMG UI_SLOT_ITEM04     "},
        {7, "002_21101.IMG UI_SLOT_ITEM02  1   !!"},
        {8, "      "},                                  // empty
        {9, "002_11102.IMG UI_SLOT_ITEM03  25   1393"}, // for every level, so it tells how many there are
    };
    for (const auto& [slot, look] : cases) {
        Fill(slot);
        EXPECT_EQ(Look(), look) << slot;
    }
}

TEST_F(UIInvenItemTest, AnEmptyOneTakesNoTaps) {
    int taps = 0;
    cell.tapped = [&](const UIInvenItem&) { ++taps; };
    Put(5, 11102);
    // The cell goes from filled to empty and back. Two taps out of three show that the empty one
    // is ignored and that the cell answers again once it is refilled.
    for (const int32_t slot : {5, 6, 5})
        Fill(slot), cell.OnSelectItem();
    EXPECT_EQ(taps, 2);
}

} // namespace
