#include "ui/items/slots/UIInvenItem.h"

#include "core/BroadCastMessenger.h"
#include "data/ITEM_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"

using namespace engine;

namespace {

class UIInvenItemTest : public SampleBag {
protected:
    void Fill(int32_t slot, int32_t type = 0) {
        const ITEM_FACTOR& item = own.mInventoryInfo[slot];
        cell.SetItemData(3, type, item.mIndex, slot, item.mDuplication, Data().GetItemAtlas(item.mIndex), false, false,
                         false, {});
    }
    static std::string Shown(const Ref<Sprite>& sprite) {
        return sprite->Object().Active() ? sprite->SpriteName() : "";
    }
    static std::string Shown(const Ref<Label>& label) { return label->Object().Active() ? label->Text() : ""; }

    /// All that can be seen, in words.
    std::string Look() const {
        std::string look = Shown(cell.Icon) + " " + Shown(cell.GradeSpr);
        for (const Ref<Label>& label : {cell.EnhanceLabel, cell.AmountLabel, cell.NeedLevelLabel})
            look += " " + Shown(label);
        look += " " + Shown(cell.CostumeCombinedIcon) + " ";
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
    Put(1, 1002).mExperience = int32_t(grown * 0.99995);
    Put(2, 6001).mExperience = 100010000;
    Data().mITEM_INFO[11103].mLevel = 113;
    Put(3, 11103).mSocketInfo[4] = 1;
    Put(4, 36, 250);
    const ITEM_DATA helmet = Data().GET_ITEM_DATA(3501);
    Data().mITEM_INFO[3503] = helmet;
    Put(5, 3503);
    Put(6, 2611);
    Put(7, 21101);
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
        {8, "      "}, // empty
    };
    for (const auto& [slot, look] : cases) {
        Fill(slot);
        EXPECT_EQ(Look(), look) << slot;
    }
}

/// Notes what it hears of taps.
class Ear : public Component {
public:
    std::string heard;

    void Two(int32_t first, int32_t second) { heard = std::to_string(first) + "," + std::to_string(second); }
    void Choice(int32_t item, int32_t slot, bool chosen) {
        Two(item, slot);
        heard += chosen ? "+" : "-";
    }

private:
    void Shown() override {
        for (const auto event :
             {BCMsgID::UI_SIN_UPGRADE, BCMsgID::UI_SOUL_ANIMAL_EQUIP_SELECT, BCMsgID::UI_IMPROVETRANS_ITEM_RELEASE,
              BCMsgID::UI_IMPROVETRANS_ITEM_REGIST_POPUP, BCMsgID::UI_ENHANCE_EQUIP_MATERIAL_SLOT_SELECT})
            BroadCastMessenger::AddListener(event, this, &Ear::Two);
        BroadCastMessenger::AddListener(BCMsgID::MSG_91_LIST_ITEM_CLICK, this, &Ear::Choice);
        BroadCastMessenger::AddListener(BCMsgID::UI_SELECT_CONSUME_PET_OR_ANIMAL, this, &Ear::Choice);
    }
    void Hidden() override { BroadCastMessenger::RemoveListeners(this); }
};

TEST_F(UIInvenItemTest, ATapReachesWhoeverOwnsTheList) {
    Ear& ear = Create("ear").Add<Ear>();
    Put(5, 11102);
    const auto tap = [&](int32_t type) {
        Fill(5, type);
        ear.heard = "";
        cell.OnSelectItem();
        return ear.heard;
    };
    for (const int32_t type : {6, 14, 15, 100})
        EXPECT_EQ(tap(type), "3,5") << type;
    EXPECT_EQ(tap(16), "3,5-");
    for (const int32_t type : {-1, 0, 1, 5, 8, 11, 17}) // their screens are closed
        EXPECT_EQ(tap(type), "") << type;
    ear.heard = "";
    Fill(5, 15);
    cell.SetDimmed(true);
    cell.OnSelectItem();
    Fill(6, 6); // empty
    cell.OnSelectItem();
    EXPECT_EQ(ear.heard, "");
}

TEST_F(UIInvenItemTest, PreciousCompanionsAreUsedUpOnlyAfterAQuestion) {
    ShowNotices();
    Ear& ear = Create("ear").Add<Ear>();
    const auto tap = [&] {
        ear.heard = "";
        cell.OnSelectItem();
        return ear.heard;
    };
    Put(0, 1002);
    Fill(0, 13);
    EXPECT_EQ(tap(), "1002,0+");
    EXPECT_EQ(tap(), "1002,0-") << "taken back";
    Put(1, 1002).mSocketInfo[0] = 2080;
    Fill(1, 13);
    EXPECT_EQ(tap(), "") << "it carries a jewel";
    Put(2, 1002).mExperience = 500000;
    Fill(2, 13);
    EXPECT_EQ(tap(), "") << "it has grown";
}

} // namespace
