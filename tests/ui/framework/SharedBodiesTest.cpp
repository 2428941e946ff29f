/*
 * Checks small helpers shared by several screens: cost labels, rows of labels and a countdown.
 * They work on bare labels, and the costs are compared with the money of the first avatar in
 * Global().
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Label.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "ui/framework/CountDown.h"
#include "ui/framework/Money.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/lists/Rows.h"

#include <gmock/gmock.h>

using namespace engine;

namespace {

TEST(SharedBodiesTest, CostsTellWhatIsTooMuch) {
    G_AVATAR_INFO& own = Global().mG_AVATAR_INFO[0];
    own.mInventorySilverMoney = 1500, own.mGoldMoney = 10;
    Label& label = Create("cost").Add<Label>();
    // A cost equal to what is owned can still be paid, so 1500 of 1500 stays white and 1501
    // changes colour.
    ShowSilverCost(label, 1500);
    EXPECT_EQ(label.Text(), "1,500");
    EXPECT_EQ(label.Tint(), Colours::White);
    ShowSilverCost(label, 1501);
    EXPECT_EQ(label.Tint(), Colours::Fall);
    ShowGoldCost(label, 10);
    EXPECT_EQ(label.Tint(), Colours::White);
    ShowGoldCost(label, 11);
    EXPECT_EQ(label.Tint(), Colours::Fall);
}

TEST(SharedBodiesTest, RowsWithoutDataAreHidden) {
    const Array<Ref<Label>> rows{Create("0").Add<Label>(), {}, Create("2").Add<Label>(), Create("3").Add<Label>()};
    // Three entries fill rows 0 to 2. The missing label at 1 is passed over without shifting the
    // numbers, and row 3 is hidden.
    FillRows(rows, 3, [](Label& row, int32_t index) { row.SetText(std::to_string(index)); });
    EXPECT_EQ(rows[2]->Text(), "2");
    EXPECT_TRUE(rows[2]->Object().Active());
    EXPECT_FALSE(rows[3]->Object().Active());
    ShowOnly(rows, 3);
    EXPECT_FALSE(rows[0]->Object().Active());
    EXPECT_TRUE(rows[3]->Object().Active());
}

TEST(SharedBodiesTest, ACountDownEndsOnce) {
    std::vector<int32_t> shown;
    Label& owner = Create("owner").Add<Label>();
    owner.Run(CountDown(
        3, [&](int32_t left) { shown.push_back(left); }, [&] { shown.push_back(0); }));
    // Forty frames make four seconds, one more than the countdown needs, so a second call at the
    // end would show up as another 0.
    for (int32_t frame = 0; frame < 40; ++frame)
        RunFrame(0.1f);
    EXPECT_THAT(shown, testing::ElementsAre(3, 2, 1, 0));
}

} // namespace
