/*
 * Tests an event page where letters from the bag are exchanged for rewards, word by word, and a
 * cap is given to those without one. Hold fills the bag and the page works out which rewards to
 * cover; bag broadcasts and server messages make it count again. A click on an uncovered reward
 * sends a Uses request.
 */
#include "ui/menu/events/UIEventPage.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/ui/Label.h"
#include "records/CopyOf.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/framework/MakeScreen.h"

using namespace engine;

namespace {

constexpr int32_t Uses = 21, BagHolds = 34, Used = 46;

class UIEventPageTest : public PlayScreenTest {
protected:
    UIEventPageTest() {
        Enter();
        page = MakeScreen<UIEventPage>("UIEvent_Text", root);
        page->Initialize(20);
    }
    /// One of each letter of a word, so many of the one that stands in it twice.
    void Hold(const Array<Ref<UIEventItem>>& word, int32_t ofTwice) {
        std::ranges::fill(character.mInventoryInfo, Fresh<ITEM_FACTOR>());
        for (int32_t slot = 0; const Ref<UIEventItem>& letter : word)
            if (letter->index != 8)
                Give(3 + slot++, letter->ItemIndex, letter->ItemIndex == 3003 ? ofTwice : 1);
        page->ActivateUI();
    }
    bool IsCovered(int32_t reward) const { return page->Img_Btn_Black[reward]->Active(); }

    Ref<UIEventPage> page;
};

TEST_F(UIEventPageTest, AWholeWordIsExchanged) {
    Hold(page->Grp_Text_Vardel, 0);
    EXPECT_FALSE(IsCovered(1));
    EXPECT_TRUE(IsCovered(2));
    page->OnClickReward_03();
    EXPECT_EQ(Asked(Uses), "");
    page->OnClickReward_02();
    EXPECT_EQ(Asked(Uses), "3 -1 -1 ");
    // The letter moves from slot 3 to slot 20, and the word must still count as whole wherever its
    // letters lie.
    Give(3, 0, 0);
    Give(20, 3001, 1);
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    EXPECT_FALSE(IsCovered(1));
    // An empty item for slot 9 takes away one of the letters; the message alone has to refresh the
    // page.
    Receive(BagHolds, 0, 9, Fresh<ITEM_FACTOR>());
    EXPECT_TRUE(IsCovered(1)) << "a letter is missing";
}

TEST_F(UIEventPageTest, ALetterCanStandInAWordTwice) {
    // A word uses two of this letter, so one is not enough and a third adds nothing.
    const std::pair<int32_t, int32_t> cases[] = {{0, 0}, {1, 0}, {2, 1}, {3, 1}};
    for (const auto& [held, words] : cases) {
        Hold(page->Grp_Text_Christmas, held);
        EXPECT_EQ(page->remainCount_christmas, words) << held;
        EXPECT_EQ(page->Grp_Text_Christmas[8]->Img_BlackCover->Active(), held < 2) << held;
    }
    for (ITEM_FACTOR& letter : character.mInventoryInfo)
        letter.mDuplication = 5;
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    // Five of each letter make only two words, because the repeated one runs out first: 5 / 2 is
    // 2.
    EXPECT_EQ(page->remainCount_christmas, 2);
}

TEST_F(UIEventPageTest, TheGiftIsForWhoHasNone) {
    page->ActivateUI();
    EXPECT_FALSE(IsCovered(0));
    page->OnClickReward_01();
    EXPECT_EQ(Asked(Uses), "-1 -1 -1 ");
    Notices();
    // A result other than 0 is a refusal and leaves the gift open.
    Receive(Used, 2, -1, -1, 0);
    EXPECT_EQ(Notices().back(), VDStringTable::Get(10441));
    EXPECT_FALSE(IsCovered(0));
    auto cap = Fresh<ITEM_FACTOR>();
    cap.mIndex = 4001;
    cap.mDuplication = 1;
    Receive(BagHolds, 48, 4, cap);
    Receive(Used, 0, -1, -1, 0);
    EXPECT_TRUE(IsCovered(0));
    EXPECT_EQ(page->getItemIndex, 4001);
    Give(4, 0, 0);
    // The cap leaves the bag for an equipment slot, so looking through the bag alone would offer
    // it again.
    character.mEquipInfo[10].mIndex = 4001;
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    EXPECT_TRUE(IsCovered(0)) << "he wears it";
}

} // namespace
