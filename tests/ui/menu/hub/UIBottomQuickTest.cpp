/*
 * Checks a quick button of the play screen: which item it stands for, the amount it shows and when
 * a press sends a use request. InitInfo sets the item, the bag supplies the amount, and a
 * broadcast naming an item refreshes it.
 */
#include "ui/menu/hub/UIBottomQuick.h"

#include "core/BroadCastMessenger.h"
#include "engine/ui/Label.h"
#include "tests/ui/hud/PlayScreenTest.h"

using namespace engine;

namespace {

class UIBottomQuickTest : public PlayScreenTest {
protected:
    enum Item { Pill = 36, Flag = 1533, VagabondsFlag = 1556 };
    UIBottomQuickTest() { Enter(); }

    // Bound before the constructor body runs, so the hud and its quick buttons must exist before
    // Enter is called.
    UIBottomQuick& button = *hud->bottomQuicks[0];
};

TEST_F(UIBottomQuickTest, ShowsTheVersionOfTheTribeAndHowManyThereAre) {
    // Set before InitInfo, which turns 1533 into 1556 for this tribe.
    character.mTribe[1] = 1;
    Give(4, VagabondsFlag, 3);
    button.InitInfo(Flag);
    button.Active();
    EXPECT_EQ(button.itemIndex, VagabondsFlag);
    EXPECT_EQ(button.bottomAmount->Text(), "3");
    Give(5, VagabondsFlag, 2);
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE, int32_t(Pill));
    EXPECT_EQ(button.bottomAmount->Text(), "3") << "something else has changed";
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE, int32_t(VagabondsFlag));
    // The amount is summed over slots: 3 in slot 4 and 2 in slot 5.
    EXPECT_EQ(button.bottomAmount->Text(), "5");
}

TEST_F(UIBottomQuickTest, UsesOneWhereThatIsAllowed) {
    constexpr int32_t use = 21, held = 11;
    button.InitInfo(Pill);
    button.OnClick_Quick();
    EXPECT_EQ(Asked(use), "") << "there is none";
    Give(4, Pill, 3);
    button.OnClick_Quick();
    // The first number is the slot that holds the pill.
    EXPECT_EQ(Asked(use), "4 -1 -1 ");
    own->AvatarInfo.mSkillBuffInfo(held, 0) = 1;
    button.OnClick_Quick();
    EXPECT_EQ(Asked(use), "");
    own->AvatarInfo.mSkillBuffInfo(held, 0) = 0;
    Give(5, Flag, 1);
    button.InitInfo(Flag);
    button.OnClick_Quick();
    EXPECT_EQ(Asked(use), "") << "there is no siege";
}

} // namespace
