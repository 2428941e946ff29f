/*
 * Checks the popup that takes a player to a chosen dungeon floor: where it starts, how far the
 * arrows go, what the trip costs and what may refuse it. Open sets the zone and the popup's parts
 * before Init, which works out the floor from the zone.
 */
#include "ui/hud/UIDragonWarDungeon.h"

#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/ui/Button.h"
#include "tests/ui/hud/maps/MapTest.h"

using namespace engine;

namespace {

class DragonWarDungeonTest : public MapTest {
protected:
    UIDragonWarDungeon& Open(int32_t zone, DUNGEON_KIND kind = DUNGEON_KIND::GAP_DUNGEON) {
        world.mZONE_NUMBER = zone;
        UIDragonWarDungeon& popup = Create("popup").Add<UIDragonWarDungeon>();
        popup.BlockConfirmObj = Create("here");
        popup.LeftArrowBtn = Create("down").Add<Button>();
        popup.RightArrowBtn = Create("up").Add<Button>();
        popup.Init(kind);
        return popup;
    }
};

TEST_F(DragonWarDungeonTest, TellsThePriceOfEachFloor) {
    Contents().mCONTENTS_ACTIVE_INFO[307] = {.mIndex = 307, .mScales = {15}, .mOptions = {}};
    // Nine steps up in the last case stop at floor 3, not 8: server number 2 matches the second
    // option and so takes the second scale.
    Contents().mCONTENTS_ACTIVE_INFO[308] = {.mIndex = 308, .mScales = {8, 3}, .mOptions = {1, 2}};
    const struct {
        int32_t zone;
        DUNGEON_KIND kind;
        int32_t steps, floor, cost;
    } cases[] = {{2, DUNGEON_KIND::GAP_DUNGEON, 2, 3, 600000},     {44, DUNGEON_KIND::GAP_DUNGEON, 1, 2, 200000},
                 {90, DUNGEON_KIND::GAP_DUNGEON, 2, 7, 200000},    {90, DUNGEON_KIND::GAP_DUNGEON, 20, 15, 1000000},
                 {41, DUNGEON_KIND::GAP_DUNGEON, -20, 1, 1400000}, {22, DUNGEON_KIND::KYUNG_DUNGEON, 9, 3, 900000}};
    world.SelectRealServerNumber = 2;
    for (const auto& [zone, kind, steps, floor, cost] : cases) {
        UIDragonWarDungeon& popup = Open(zone, kind);
        for (int i = 0; i < std::abs(steps); ++i)
            steps > 0 ? popup.OnClickRightArrowBtn() : popup.OnClickLeftArrowBtn();
        EXPECT_EQ(popup.Floor, floor) << zone;
        EXPECT_EQ(popup.GetWarpCost(), cost) << zone;
        EXPECT_EQ(popup.LeftArrowBtn->Enabled(), floor > 1) << floor;
        EXPECT_EQ(popup.RightArrowBtn->Enabled(), floor < popup.MaxFloor) << floor;
    }
    EXPECT_TRUE(Open(90).BlockConfirmObj->Active());
    EXPECT_FALSE(Open(1).BlockConfirmObj->Active());
    // The popup does not survive Init in this zone, so its reference is empty.
    const Ref<UIDragonWarDungeon> elsewhere = Open(50);
    EXPECT_FALSE(elsewhere);
}

TEST_F(DragonWarDungeonTest, GoesWhereMoneyAndLevelAllow) {
    Data().mZONE_INFO[41] = {.mIndex = 41, .mMinLevel = 101};
    Connect();
    UIDragonWarDungeon& popup = Open(90);
    popup.Floor = 15;
    popup.OnClickedConfirmBtn();
    EXPECT_EQ(Told({10528}), 10528);
    // This is exactly the price from floor 5 to 15, and it is enough. The level is asked about
    // after the money, so the notice changes from 10528 to 10022.
    character.mInventorySilverMoney = 1000000;
    popup.OnClickedConfirmBtn();
    EXPECT_EQ(Told({10022}), 10022);
    character.mLevel = 101;
    popup.OnClickedConfirmBtn();
    EXPECT_EQ(Journey(), "2 41 1");
}

} // namespace
