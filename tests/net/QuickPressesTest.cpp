/*
 * Presses one button twice in quick succession and looks at which presses send a request: a
 * repeated use goes out again unless it names something to barter.
 */
#include "core/E_ITEM_TYPE.h"
#include "tests/ui/hud/PlayScreenTest.h"

using namespace engine;

namespace {

using QuickPressesTest = PlayScreenTest;

TEST_F(QuickPressesTest, EachOpensABoxButOnlyTheFirstGivesItAway) {
    constexpr int32_t use = 21, box = 900, barter = 7;
    Data().mITEM_INFO[box].mTypeInfo[1] = int32_t(E_ITEM_TYPE::E_GACHA);
    Give(0, box, 99);
    Enter();
    const Vec2 place(640, 420);
    SceneObject& button = Create("button");
    button.Attach(root);
    TouchArea& area = button.Add<TouchArea>();
    area.SetSize({200, 200});
    int32_t second = -1;
    area.clicked.Add([&] { net.T_USE_INVENTORY_ITEM(0, second, -1); });
    for (const int32_t given : {-1, barter}) {
        second = given;
        Frames(2);
        for (const bool first : {true, false}) {
            HoldAt(place, 0.1f);
            // With -1 both presses must send request 21; with 7 the second must send nothing.
            EXPECT_EQ(Asked(use).empty(), !first && given == barter) << given;
        }
    }
}

} // namespace
