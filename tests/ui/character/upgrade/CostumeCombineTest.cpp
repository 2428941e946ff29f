/*
 * Merges two costumes on the combine page and checks what it tells, asks and shows on the way. One
 * costume is kept and another added from the shared bag, the page lists their options, and one
 * request goes out. The page then stays busy until the kept costume's new data has come, has been
 * shown and has been put away. The tests that press the combine button call Connect before it.
 */
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "tests/ui/character/upgrade/CraftScreens.h"
#include "ui/character/stats/UIStatisticsSet.h"
#include "ui/character/upgrade/UICostumeInfoPopup.h"
#include "ui/items/slots/UIInvenItem.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

class CostumeCombineTest : public CraftScreens {
protected:
    // The numbers hold one kind of option per decimal digit, counted from the left of nine. In
    // 102001000 the first digit is attack 1, the third life 2 and the sixth evasion 1, which the
    // page lists as four rows because life takes two.
    CostumeCombineTest() {
        PutCostume(0, Coat, 102001000);            // attack 1, life 2, evasion 1
        PutCostume(1, Robe, 200010000, 100000000); // attack 2, accuracy 1, critical 1
        PutCostume(2, Coat, 100000000);            // attack 1
    }
    /// Names, values and colours of a column.
    static std::vector<std::string> Rows(const Array<Ref<UIStatisticsSet>>& column) {
        std::vector<std::string> rows;
        for (const Ref<UIStatisticsSet>& row : column)
            if (row->Object().Active()) {
                // The colour is the sole sign of a change, so it becomes a word in the text and
                // one comparison covers name, value and mark.
                const Color& tint = row->statisticsValue->Tint();
                const char* change = tint == UICostumeCombine::ColorAdded    ? " new"
                                     : tint == UICostumeCombine::ColorRemove ? " lost"
                                                                             : "";
                rows.push_back(row->statisticsName->Text() + " " + row->statisticsValue->Text() + change);
            }
        return rows;
    }

    // Opened before the constructor body fills the bag, so the costumes reach the page only
    // through the later Keep and Add.
    UICostumeCombine& page = OpenPage<UICostumeCombine>("UIClothesCombine");
};

TEST_F(CostumeCombineTest, TellsWhatChangesBeforeItCombines) {
    Keep(page, 0);
    EXPECT_THAT(Rows(page._beforCostumeOptions), ElementsAre("Attack 440", "Life 880", "Life 880", "Evasion 750"));
    // The robe has attack too, so that row keeps its colour, while life and evasion, which it
    // lacks, are marked as lost.
    Add(page, 1);
    EXPECT_THAT(Rows(page._beforCostumeOptions),
                ElementsAre("Attack 440", "Life 880 lost", "Life 880 lost", "Evasion 750 lost"));
    EXPECT_THAT(Rows(page._resultCostumeOptions), ElementsAre("Attack 880", "Accuracy 750 new", "Critical +0.5 new"));
    page.SetClearSelectItem(1);
    EXPECT_THAT(Rows(page._beforCostumeOptions), ElementsAre("Attack 440", "Life 880", "Life 880", "Evasion 750"));
    EXPECT_THAT(Rows(page._resultCostumeOptions), ElementsAre());

    page.SetSelectItem(0, Coat, 2);
    EXPECT_TRUE(page._detailInfoPopup->Object().Active());
    page.DeActivateUI();
    page.ActivateUI();
    EXPECT_FALSE(page._detailInfoPopup->Object().Active()) << "it would tell of a costume that is not chosen";
}

TEST_F(CostumeCombineTest, WaitsForTheMainCostumeWhateverElseComes) {
    Connect();
    Keep(page, 0);
    Add(page, 1);
    page.OnClickCostumeCombineGo();
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{21, 0, 1, -1}}));
    // Trying to take the kept costume out while the request is under way must not stop its later
    // data from ending the wait.
    page.SetClearSelectItem(0);
    page.UpdateCostumeDataInfo(Thing(Sword)); // found meanwhile
    page.UpdateCostumeDataInfo(Thing(0, 0));  // the other has gone
    LetPlay();
    EXPECT_TRUE(page.IsAwaiting());
    page.OnClickResultCombine();
    EXPECT_TRUE(page.IsAwaiting());

    page.UpdateCostumeDataInfo(own.mInventoryInfo[0]);
    page.OnClickResultCombine(); // not before it shows
    EXPECT_TRUE(page.IsBusy());
    LetPlay();
    EXPECT_TRUE(page.resultItem->Object().Visible());
    page.OnClickResultCombine();
    EXPECT_FALSE(page.IsBusy());
    EXPECT_EQ(page.MainCostumeInvenIndex(), -1);
}

TEST_F(CostumeCombineTest, SaysWhatIsMissing) {
    Connect();
    // Taking the added costume out again gives another notice than never adding one. The last case
    // alters slot 1 for good, so a case put after it would find the changed robe there.
    const struct {
        std::function<void()> choose;
        int32_t told;
    } cases[] = {
        {[&] {}, 100576},
        {[&] { Add(page, 1); }, 100576},
        {[&] { Keep(page, 0); }, 100577},
        {[&] { Keep(page, 0), Add(page, 1), page.SetClearSelectItem(1); }, 100583},
        {[&] { Keep(page, 0), Add(page, 1), own.mGoldMoney = 499; }, 100578},
        {[&] { Keep(page, 0), Add(page, 1), own.mInventoryInfo[1].mExperience = 1000; }, 990800},
    };
    for (const auto& [choose, told] : cases) {
        // Exactly the price, so the 499 of one case is a single coin short.
        own.mGoldMoney = 500;
        // Opening again empties both places; otherwise the costumes of the case before would still
        // be chosen.
        page.ActivateUI();
        choose();
        EXPECT_EQ(Told([&] { page.OnClickCostumeCombineGo(); }), VDStringTable::Get(told));
        EXPECT_FALSE(page.IsBusy());
    }
}

TEST_F(CostumeCombineTest, TakesTwoWithDifferentKindsOfOptions) {
    // Attack 3 and attack 1 differ in amount but not in kind, so the pair is refused and the
    // second place stays at -1.
    PutCostume(3, Robe, 300000000); // attack alone, as the one in slot 2
    Keep(page, 2);
    EXPECT_EQ(Told([&] { Add(page, 2); }), VDStringTable::Get(100582));
    EXPECT_EQ(Told([&] { Add(page, 3); }), VDStringTable::Get(100584));
    EXPECT_EQ(page.MainCostumeInvenIndex(), 2);
    EXPECT_EQ(page.MaterialCostumeInvenIndex(), -1);
}

TEST_F(CostumeCombineTest, CostsLessDuringASale) {
    EXPECT_EQ(page._combineCostLabel->Text(), "500");
    EXPECT_FALSE(page.saleObj->Active());
    CONTENTS_DATA& sale = Contents().mCONTENTS_ACTIVE_INFO[2001];
    sale.mActive = true;
    sale.mOptions = {10};
    // The sale is set before this second page opens: 10 percent of 500 is 50, which leaves 450.
    const UICostumeCombine& again = OpenPage<UICostumeCombine>("UIClothesCombine");
    EXPECT_EQ(again._combineCostLabel->Text(), "450");
    EXPECT_EQ(again.saleLabel->Text(), "10%");
    EXPECT_TRUE(again.saleObj->Active());
}

TEST_F(CostumeCombineTest, TheOldLookShowsTheEmptyPlacesForAMoment) {
    Connect();
    Contents().mCONTENTS_ACTIVE_INFO[328].mActive = false;
    UICostumeCombine& old = OpenPage<UICostumeCombine>("Costume_recipe");
    Keep(old, 0);
    Add(old, 1);
    EXPECT_TRUE(old._costumeSprIcon[1]->Object().Active());
    old.OnClickCostumeCombineGo();
    Sent(1);
    old.UpdateCostumeDataInfo(own.mInventoryInfo[0]);
    LetPlay();
    old.OnClickResultCombine();
    // Putting the result away leaves this look busy a little longer, where the other page is free
    // at once.
    EXPECT_TRUE(old.IsBusy());
    EXPECT_FALSE(old._costumeSprIcon[1]->Object().Active());
    LetPlay();
    EXPECT_FALSE(old.IsBusy());
}

} // namespace
