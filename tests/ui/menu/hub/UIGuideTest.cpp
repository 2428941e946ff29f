/*
 * Checks the guide, both as the tour a newcomer is led through and as a menu of topics. The hud's
 * Initialize starts the tour unless SeenSave is stored, and Page tells the tests which of the five
 * pages shows.
 */
#include "ui/menu/hub/UIGuide.h"

#include "engine/device/Settings.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/menu/hub/UIGuideWindow.h"

using namespace engine;

namespace {

class UIGuideTest : public PlayScreenTest {
protected:
    /// The page that shows; -1 for none.
    int32_t Page() const {
        // The window is tested before each page is read, since it is gone once the tour has ended.
        for (int32_t page = 0; hud->Guide->GuideWindow && page < 5; ++page)
            if (hud->Guide->GuideWindow->Obj_Guide[page]->Visible())
                return page;
        return -1;
    }
};

TEST_F(UIGuideTest, LeadsNewcomersThroughAllPagesOnce) {
    hud->Initialize();
    for (int32_t page = 0; page < 5; ++page) {
        EXPECT_EQ(Page(), page);
        EXPECT_FALSE(Settings().Has(UIGuideWindow::SeenSave)) << "who leaves before the end begins again";
        EXPECT_FALSE(hud->Guide->GuideWindow->CloseBtn->Visible());
        hud->Guide->GuideWindow->OnClickNext_GuideTutorial();
    }
    EXPECT_FALSE(hud->Guide->GuideWindow);
    hud->Initialize();
    EXPECT_EQ(Page(), -1);
}

TEST_F(UIGuideTest, OpensAtEachTopic) {
    // Marks the tour as seen beforehand, so Initialize does not open it.
    Settings().Set(UIGuideWindow::SeenSave, 1);
    hud->Initialize();
    hud->OnClickGuide();
    EXPECT_TRUE(Shows("guideMenu"));
    hud->Guide->OnClickCharacter();
    EXPECT_EQ(Page(), 3);
    UIGuideWindow& window = *hud->Guide->GuideWindow;
    // Five pages have the numbers 0 to 4; 5 and -1 lie just outside and leave page 3 showing.
    window.SelectGuideMenu(5);
    window.SelectGuideMenu(-1);
    EXPECT_EQ(Page(), 3);
    EXPECT_TRUE(window.CloseBtn->Visible());
    window.OnClickClose_GuideWindow();
    EXPECT_EQ(Page(), -1);
    hud->Guide->OnClickPotion();
    EXPECT_EQ(Page(), 1);
    hud->Guide->OnClickClose_GuideMenu();
    EXPECT_FALSE(hud->Guide->GuideWindow || Shows("guideMenu"));
}

} // namespace
