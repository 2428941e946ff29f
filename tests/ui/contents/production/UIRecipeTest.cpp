/*
 * Combines a plan, its materials and a piece of equipment that is used up. The bag holds
 * everything but the sword, and each test adds the swords it needs before Open, which goes through
 * the item menu. From there Refusal presses the button and returns what the player was told, while
 * Combine also confirms the question, after which Sent shows the request. What the window knows of
 * the bag dates from its opening, so tests that change the bag open it again or expect a refusal.
 */
#include "ui/contents/production/UIRecipe.h"

#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "engine/ui/Grid.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "ui/character/panel/UIRecipe_EquipItemInfo.h"
#include "ui/character/panel/UIRecipe_EquipItemList.h"
#include "ui/contents/production/UIRecipeMaterialSlot.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace engine;

namespace {

constexpr int32_t Plan = 1561, Sword = 11103, SmeltingStone = 1048, Steel = 1021;

class UIRecipeTest : public UpgradeWindow {
protected:
    /// With all that the plan takes but the sword
    UIRecipeTest() {
        Put(0, Plan, 1);
        Put(1, SmeltingStone, 3);
        Put(2, Steel, 3);
        Put(3, 1516, 1); // as good as a dragon ball
        Put(6, 1052, 2);
        Put(9, Plan, 1);
    }
    UIRecipe& Open() {
        window.Hear(ItemDeed::Combine, 0, Plan);
        return *window.uiRecipe;
    }
    // Presses the real button, so a recipe that is not refused would leave its question open.
    std::string Refusal(UIRecipe& recipe) {
        return Told([&] { recipe.OnclickCombine(); });
    }
    /// And says that the sword may go.
    void Combine(UIRecipe& recipe) {
        recipe.OnclickCombine();
        // A failed ASSERT_TRUE leaves just this function, and it needs a void one to do so.
        ASSERT_TRUE(screens.popup);
        screens.popup->OnClickOK();
    }
    /// Among the equipment that could be used up.
    UIRecipe_EquipItemInfo& Entry(int32_t place) {
        const Ref<SceneObject> entry = window.uiRecipe->equipMaterialItemList->grid->Object().Child(place);
        EXPECT_TRUE(entry->Visible());
        return *entry->Get<UIRecipe_EquipItemInfo>();
    }
    // Slot 6 is the one for the equipment; the other slots take the materials.
    std::string EquipmentText() { return window.uiRecipe->uIRecipeMaterialSlots[6]->equipImproveLabel->Text(); }
};

TEST_F(UIRecipeTest, TakesEquipmentFromItsFortiethStep) {
    Connect();
    Put(4, Sword).mImprove = 39;
    UIRecipe& recipe = Open();
    // The label shows three for each step: 39 x 3 = 117 of the 120 that forty steps give. Once
    // that is reached, the second number goes away.
    EXPECT_EQ(EquipmentText(), "+117/120");
    EXPECT_EQ(Refusal(recipe), VDStringTable::Get(11121));
    own.mInventoryInfo[4].mImprove = 40;
    Open();
    EXPECT_EQ(EquipmentText(), "+120");
    EXPECT_FALSE(recipe.equipMaterialChangeButtonObj->Active()) << "there is no choice";
    // With two swords that both qualify, nothing is chosen until the player picks one.
    Put(5, Sword).mImprove = 50;
    Open();
    EXPECT_EQ(Refusal(recipe), VDStringTable::Get(11121)) << "which of the two?";
    recipe.OnClickEquipMaterialChange();
    // The entries follow the bag, so place 1 is the sword in slot 5, whose 50 steps read as +150.
    Entry(1).OnClick_SelectItem();
    EXPECT_EQ(EquipmentText(), "+150");
    Combine(recipe);
    EXPECT_EQ(Sent(1).front(), (std::vector<int32_t>{21, 9, 5, -1})) << "the last plan in the bag, and what was chosen";
}

TEST_F(UIRecipeTest, UsesUpOnlyWhatWasChosen) {
    Connect();
    Put(4, Sword).mImprove = 40;
    UIRecipe& recipe = Open();
    Put(4, Sword).mImprove = 50; // another one lies there now
    // The first press only tells that the sword has changed. The second one may go through, as the
    // window has by then taken up what lies in slot 4.
    EXPECT_EQ(Refusal(recipe), VDStringTable::Get(990800));
    Combine(recipe);
    EXPECT_EQ(Sent(1).front(), (std::vector<int32_t>{21, 9, 4, -1}));
}

/// A jewel counts only in what was chosen for this very recipe.
TEST_F(UIRecipeTest, ACertainRecipeKeepsJewels) {
    Connect();
    Data().mRECIPE_INFO[Plan].mRate = 1000000;
    Put(4, Sword).mImprove = 40;
    // This sword is the only one and so already chosen; its jewel alone causes the refusal.
    own.mInventoryInfo[4].mSocketInfo[3] = 40101;
    UIRecipe& recipe = Open();
    EXPECT_EQ(Refusal(recipe), VDStringTable::Get(11123));
    own.mInventoryInfo[4].mSocketInfo[3] = 0;
    own.mInventoryInfo[0].mSocketInfo[0] = 40101; // has nothing to do with it
    Combine(Open());
    EXPECT_EQ(Sent(1).front(), (std::vector<int32_t>{21, 9, 4, -1}));
}

TEST_F(UIRecipeTest, CountsNoEmptySlots) {
    constexpr int32_t unknown = 1, cloak = 8;
    // No sword is in the bag and no lock item fits, so the count must stay 0 although slots 4 and
    // 5 are empty.
    ItemTable().mITEM_INFO[Sword].mTypeInfo[1] = cloak; // there are no lock items of that kind
    ItemTable().mITEM_INFO[Plan].mCheckLock = 1;
    EXPECT_EQ(Open().uIRecipeMaterialSlots[6]->materialCountLabel->Text(), "0/1");
    window.uiRecipe->ActivateUI(unknown);
    EXPECT_EQ(Refusal(*window.uiRecipe), VDStringTable::Get(11124)) << "an empty slot is no recipe";
}

} // namespace
