/*
 * Puts on three pieces of a six-piece set and checks what the set panel makes of them. The fixture
 * builds the panel's parts by hand and ties them to its fields. The test calls Init with an item
 * that leaves the panel hidden, then with a piece of the set, opens the details through the click
 * handler and reads back titles, heights and positions.
 */
#include "ui/items/info/UISetItemInfo.h"

#include "data/ITEM_SET_DATA.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "tests/ui/items/SampleBag.h"

using namespace engine;

namespace {

/// Six pieces; three of them give two bonuses, four of them four, and so on.
constexpr int32_t Sword = 11103;

class SetItemInfoTest : public SampleBag {
protected:
    SetItemInfoTest() {
        panel.InfoObj = Create("info", panel.Object());
        panel.BackgroundSprite = Create("background", panel.Object()).Add<Sprite>();
        // Names and types refer to the same labels here, so the test reads them through the names
        // alone. There are eight for six pieces, which leaves numbers 6 and 7 to be hidden.
        panel.SetitemRequireItemNameLabels = panel.SetitemRequireItemTypeLabels = Labels(8, 18);
        panel.UISetItemEffectInfos = Array<Ref<UISetItemEffectInfo>>(4);
        for (Ref<UISetItemEffectInfo>& block : panel.UISetItemEffectInfos) {
            block = Create("level", panel.Object()).Add<UISetItemEffectInfo>();
            block->EffectAbilityTitle = Labels(1, 20)[0];
            block->EffectAbilityLabels = Labels(5, 18);
        }
    }
    static Array<Ref<Label>> Labels(int count, int height) {
        Array<Ref<Label>> labels(count);
        for (Ref<Label>& label : labels) {
            label = Create("label").Add<Label>();
            label->SetSize(200, height);
        }
        return labels;
    }

    UISetItemInfo& panel = Create("panel").Add<UISetItemInfo>();
};

TEST_F(SetItemInfoTest, OnlyTheLevelReachedIsGreen) {
    own.mEquipInfo[5] = Thing(Sword);
    own.mEquipInfo[2] = Thing(20103);
    own.mEquipInfo[4] = Thing(20203);
    panel.Init(36);
    EXPECT_FALSE(panel.Object().Active());
    panel.Init(Sword);
    EXPECT_TRUE(panel.Object().Active());
    EXPECT_FALSE(panel.InfoObj->Active());
    panel.OnClickChangeSetItemInfo();
    ASSERT_TRUE(panel.InfoObj->Active());

    const auto title = [&](int level) { return panel.UISetItemEffectInfos[level]->EffectAbilityTitle->Text(); };
    // Block i stands for i + 1 pieces, so index 2 is the level of three, which is reached, and
    // index 3 the level of four, which is not.
    EXPECT_FALSE(panel.UISetItemEffectInfos[1]->Object().Active()) << "two pieces give nothing";
    EXPECT_TRUE(title(2).starts_with("[04FF00](3)")) << title(2);
    EXPECT_TRUE(title(3).starts_with("[FFFFFF](4)")) << title(3);
    EXPECT_EQ(panel.UISetItemEffectInfos[2]->Height(), 20 + 33 + 21 * 2);
    EXPECT_EQ(panel.UISetItemEffectInfos[3]->Height(), 20 + 33 + 21 * 4);
    // The block above is 20 + 33 + 42 = 95 high, so this one begins 95 lower.
    EXPECT_FLOAT_EQ(panel.UISetItemEffectInfos[3]->Object().Position().y, 16.2f - 95);
    EXPECT_EQ(panel.BackgroundSprite->Height(), 180 + 95 + 137);
    EXPECT_TRUE(panel.SetitemRequireItemNameLabels[5]->Object().Active());
    EXPECT_FALSE(panel.SetitemRequireItemNameLabels[6]->Object().Active());
}

} // namespace
