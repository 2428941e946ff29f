/*
 * Tests two pages of the character window, one that lowers an item and one that resets its
 * attempts, along with the panel that puts a question with a button. A page is given a place first
 * and shown afterwards; the place is a number with a flag, false for the bag and true for what is
 * worn. A press sends a request that names places, or tells why it does not, and the server's
 * answer arrives as a broadcast.
 */
#include "core/VDStringTable.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "rules/ItemLook.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "ui/character/upgrade/UIChar_DownGrade.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/character/upgrade/UIChar_UseDescription.h"

using namespace engine;

namespace {

constexpr int32_t Sword = 11103, Descent = 1115, Charm = 1127;

class ItemChangeWindowTest : public UpgradeWindow {
protected:
    static std::string Text(int32_t id) { return VDStringTable::Get(id); }

    UIChar_DownGrade& lowering = *tab.DownGradeInfo;
    UIChar_ImproveCountReset& attempts = *tab.ImproveCountInfo;
};

TEST_F(ItemChangeWindowTest, LowersWithAStoneOnly) {
    Connect();
    Put(0, Sword).mMelt = 21;
    lowering.RegistItem({0, false});
    lowering.setActivate(true);
    EXPECT_EQ(lowering.modiMelLabel->Text(), VDStringTable::Get(10412, 0)) << "such a sword holds none";
    EXPECT_EQ(lowering.picture->SpriteName(), UtilitySetting::ItemIcon(Sword));
    EXPECT_EQ(Told([&] { lowering.OnClick_MeltDown(); }), Text(10452));
    Put(4, Descent, 2);
    lowering.OnClick_MeltDown();
    // The item lies at bag place 0 and the stone at 4. The refused press before has added no
    // request of its own.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{85, -1, 0, 4, -1, -1, -1}}));

    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_DOWN_GRADE_ITEM, 1);
    EXPECT_TRUE(lowering.fxPrefab->Active());
    // Closing cuts the effect short, so the next opening has to bring back the resting picture.
    lowering.OnClick_Close(); // in the middle of it
    lowering.setActivate(true);
    EXPECT_FALSE(lowering.fxPrefab->Active());
    EXPECT_TRUE(lowering.spImageObj->Active());
}

TEST_F(ItemChangeWindowTest, NamesTheItemByItsPlace) {
    Connect();
    Put(6, Charm);
    own.mEquipInfo[5] = Thing(Sword);
    own.mEquipInfo[5].mImproveSafeNum = 9;
    attempts.RegistItem({5, true});
    attempts.setActivate(true);
    EXPECT_EQ(attempts.currentLeftLabel->Text(), VDStringTable::Get(10428, 0));
    attempts.OnClick_Reset();
    // The charm lies at place 6 and the item is worn at 5.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{21, 6, -1, 5}}));
}

TEST_F(ItemChangeWindowTest, GoesWithTheCharactersWindow) {
    // The page is left open on purpose: hiding the whole window must close it, or it would be back
    // with the next opening.
    lowering.setActivate(true);
    window.DeActivateUI();
    window.ActivateUI();
    EXPECT_FALSE(lowering.Check_ObjActive());
}

TEST_F(ItemChangeWindowTest, AQuestionDoesItsOwnActionOnly) {
    class Deeds : public Component {
    public:
        int first = 0, second = 0;
        void First() { ++first; }
        void Second() { ++second; }
    };
    Deeds& deeds = Create("deeds").Add<Deeds>();
    UIChar_UseDescription& question = *tab.useDescriptionPanel;
    question.SetUseDescription("A", "b", Callback(&deeds, &Deeds::First), "c");
    // The panel is shared, so a new question has to replace the callback of the one before. If
    // both were kept, one click would bring first and second to 1 each.
    question.SetUseDescription("A", "b", Callback(&deeds, &Deeds::Second), "c");
    question.button->clicked();
    EXPECT_EQ(deeds.first, 0);
    EXPECT_EQ(deeds.second, 1);
    EXPECT_FALSE(question.Object().Active());
}

} // namespace
