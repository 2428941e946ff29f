/*
 * Drives the production screen through one whole making: the tab sends the request, something
 * plays, and the result window opens. The constructor fills the bag and opens the screen, so each
 * test starts with the tab ready. Sent tells what left for the server, PushResultItem and
 * VisibleResult stand for its answer, and Pass lets the seconds go by. The other tests look at the
 * limits on how many can be made and at the width of the result row.
 */
#include "ui/contents/production/UIProduction.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/ui/Input.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Slider.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "ui/contents/production/UIProductionMakeItemTab.h"
#include "ui/contents/production/UIProductionMenuItem.h"
#include "ui/contents/production/UIProductionProgress.h"
#include "ui/contents/production/UIProductionResult.h"
#include "ui/framework/MakeScreen.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;

namespace {

constexpr int32_t Steel = 1, Iron = 1019, BetterIron = 1020, BestIron = 1021; // what steel takes, and may become

class UIProductionTest : public UpgradeWindow {
protected:
    UIProductionTest() {
        Global().SelectRealServerNumber = 1;
        InitializeScreen(screen);
        // The bag is filled before ActivateUI, and the tests rely on the maximum of three without
        // refreshing the tab themselves.
        Put(0, Iron, 99);
        Put(1, BestIron, 10);
        screen.ActivateUI();
    }
    static Array<ITEM_FACTOR> Things(std::initializer_list<ITEM_FACTOR> things) { return things; }
    std::vector<std::pair<int32_t, int32_t>> Shown() const {
        std::vector<std::pair<int32_t, int32_t>> shown;
        for (const ITEM_FACTOR& item : screen.m_productionResult->m_dicResult)
            shown.emplace_back(item.mIndex, item.mDuplication);
        return shown;
    }

    // Has to stay above make: members are initialised in the order of declaration, and make is
    // bound through this screen.
    UIProduction& screen = Make<UIProduction>("UIProduction");
    UIProductionMakeItemTab& make = *screen.m_makeItemTab;
};

TEST_F(UIProductionTest, ShowsAllOnceAnswerAndSuspenseAreThere) {
    Connect();
    for (const float answeredAfter : {0.3f, 3.f}) { // seconds: before the end of what plays, and after it
        SCOPED_TRACE(answeredAfter);
        make.SetMakeCount(3);
        make.OnClickProduction();
        EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{131, Steel, 3}}));
        Pass(answeredAfter);
        // Even after 3 seconds, when the playing is over, nothing may show, because the answer has
        // not come.
        EXPECT_FALSE(screen.m_productionResult->Object().Active());
        // The answer arrives in two parts that must be added up: better iron 2 + 3 gives one entry
        // of 5, and the thing with index 0 is left out.
        screen.PushResultItem(Things({Thing(BetterIron, 2), Thing(0), Thing(BestIron)}));
        screen.PushResultItem(Things({Thing(BetterIron, 3)}));
        screen.VisibleResult();
        // In the first round this makes 0.3 + 2.5 = 2.8 seconds since the click, enough for the
        // playing to end.
        Pass(2.5f);
        EXPECT_TRUE(screen.m_productionResult->Object().Active());
        EXPECT_EQ(Shown(), (std::vector<std::pair<int32_t, int32_t>>{{BetterIron, 5}, {BestIron, 1}}));
        // Brings the tab back, without which the second round could not start like the first.
        screen.m_productionResult->Reset();
        EXPECT_TRUE(make.Object().Active());
    }
}

TEST_F(UIProductionTest, ARefusedRequestLeavesTheMaterials) {
    make.OnClickProduction(); // there is no connection
    EXPECT_TRUE(make.Object().Active());
    EXPECT_FALSE(screen.m_productionProgress->Object().Active());
}

TEST_F(UIProductionTest, MakesAsOftenAsMaterialsAndRoomAllow) {
    EXPECT_EQ(make.m_nMaxMakeCount, 3) << "of 99, 25 a piece";
    for (int32_t count = 1; count <= 3; ++count) {
        make.SetMakeCount(count);
        EXPECT_EQ(make.m_nMakeCount, count) << "the slider must not undo it";
    }
    // The slider reaches down to 0, but making none is no request, so the count stops at 1.
    make.m_sliderCount->SetValue(0);
    EXPECT_EQ(make.m_nMakeCount, 1);
    make.SetMakeCount(3);
    own.mInventoryInfoSize = 4; // two are free, and what comes may need one each time
    EXPECT_FALSE(make.IsMakeable());
    // Slots 0 and 1 are taken, which leaves three free for three pieces: just enough.
    own.mInventoryInfoSize = 5;
    EXPECT_TRUE(make.IsMakeable());
    // Five would take 5 x 25 = 125 iron of the 99, and up to five slots of the three. SetMakeCount
    // lets this pass, so IsMakeable has to refuse it and say why.
    make.SetMakeCount(5);
    EXPECT_EQ(Told([&] { make.IsMakeable(); }), VDStringTable::Get(12436));
}

TEST_F(UIProductionTest, AnyRowOfResultsFitsThePicture) {
    UIProductionResult& result = *screen.m_productionResult;
    SetScreenSize({720, 1280});
    for (const int32_t things : {1, 5}) {
        SCOPED_TRACE(things);
        // Switched off while the results change, so that showing the window again starts from the
        // new list.
        result.Object().SetActive(false);
        result.m_dicResult.clear();
        for (int32_t thing = 0; thing < things; ++thing)
            result.m_dicResult.push_back(Thing(Iron + thing));
        result.SetResultItem(things, {});
        result.Object().SetActive(true);
        const SceneObject &row = *result.m_labelTitle->Object().Parent(),
                          &last = *result.m_objectResultParent[things - 1];
        // Half the width of an unscaled entry. Its right edge lies that far from its centre, and
        // both are shrunk by the scale of the row, so an entry at 200 with scale 0.5 in a row of
        // scale 1 ends at 250.
        constexpr float halfOfOne = 100;
        const float end = row.Scale().x * (last.Position().x + halfOfOne * last.Scale().x);
        EXPECT_LE(end, ScreenRoot::VisibleSize().x / 2 + 0.01f);
        EXPECT_EQ(last.Scale().x == 1, things == 1) << "a single one is shown large";
    }
}

} // namespace
