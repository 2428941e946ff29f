/*
 * Tests the pages that change an item at the cost of materials: enhancing, raising and smelting. A
 * test fills own, opens a page on a place, chooses a material and presses the button. The page
 * checks the bag again at that moment and then sends a request, asks a question, or tells a
 * message and sends nothing. The server's answer is played by editing own and broadcasting, after
 * which LetPlay runs the effect through to the result card. Places are a number with a flag, true
 * for what is worn; the requests 32, 33 and 34 carry the worn place first and the bag place
 * second, with -1 for the one that does not apply.
 */
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/scene/SceneObject.h"
#include "records/CopyOf.h"
#include "rules/SinItems.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/lists/UICharacterEnhanceScrollView.h"

using namespace engine;

namespace {

constexpr int32_t Sword = 11102, Other = 11202, LateSword = 11104, Astrolabe = 21102;
constexpr int32_t Stone = 1019, FineStone = 1020, RaisingStone = 1025, SmeltingStone = 1048, DragonBall = 1515;

class UpgradePanelTest : public UpgradeWindow {
protected:
    static bool Shows(const Ref<Button>& button) { return button->Object().Active(); }
    static std::string Text(int32_t id) { return VDStringTable::Get(id); }
};

TEST_F(UpgradePanelTest, EnhancesWithTheSmallestStacksFirstAndTellsTheResult) {
    Connect();
    Put(2, Sword).mImprove = 38; // takes ten
    Put(5, Stone, 8);
    Put(7, Stone, 3);
    Open(enhancing, {2, false});
    EXPECT_FALSE(Shows(enhancing.EnhanceButton));
    enhancing.OnSelectInvenItem_Material(Stone, 0, 5);
    EXPECT_EQ(enhancing.NeedMaterialCount->Text(), "x10");
    EXPECT_EQ(enhancing.EnhanceCostLabel->Text(), "50,000");
    enhancing.OnClickEnchanceBtn();
    // After the item's place comes one entry for each stone, naming the stack it is taken from.
    // The stack of 3 at place 7 is used up first, and the other seven of the ten come from place
    // 5.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{32, -1, 2, 7, 7, 7, 5, 5, 5, 5, 5, 5, 5}}));
    EXPECT_FALSE(Shows(enhancing.ExitButton));

    // The server's part: one step gained, the smaller stack gone, and 8 - 7 = 1 stone left in the
    // other.
    own.mInventoryInfo[2].mImprove = 39;
    own.mInventoryInfo[7] = Thing(0, 0);
    own.mInventoryInfo[5].mDuplication = 1;
    BroadCastMessenger::Broadcast(BCMsgID::UI_ENHANCE_ITEM, 0);
    EXPECT_FALSE(enhancing.EnhanceResult->Object().Active()); // tension first
    LetPlay();
    EXPECT_TRUE(enhancing.EnhanceResult->Object().Active());
    // Three points for a step: 38 * 3 = 114 before and 39 * 3 = 117 after.
    EXPECT_EQ(enhancing.EnhanceResult->LBLarge_Value_1->Text(), "114");
    EXPECT_EQ(enhancing.EnhanceResult->LBLarge_Value_2->Text(), "[FFF392FF]117[-]");
    enhancing.EnhanceResult->CloseResult();
    EXPECT_TRUE(Shows(enhancing.ExitButton));
    EXPECT_FALSE(Shows(enhancing.EnhanceButton)) << "one stone is not enough for another step";
}

TEST_F(UpgradePanelTest, RaisingAsksWhoCouldEnhanceItFurtherBefore) {
    Connect();
    Put(1, RaisingStone, 4);
    // At 45 the sword could still be enhanced, so the press asks; at the limit there is nothing to
    // lose and the request goes out at once.
    for (const int32_t improve : {45, UtilitySetting::MAX_LIMIT_IMPROVE}) {
        Put(0, Sword).mImprove = improve;
        Open(raising, {0, false});
        raising.OnSelectInvenItem_Material(RaisingStone, 0, 1);
        raising.OnClickUpGrade();
        if (improve == 45) {
            ASSERT_TRUE(screens.popup);
            EXPECT_EQ(
                screens.popup->LBCenterMsg->Text(),
                VDStringTable::Get(990851, VDStringTable::Get(993502, "Cold Iron Sword", 210, "Nine Peaks Sword", 99)));
            EXPECT_TRUE(server.TakeRequests().empty());
            screens.popup->OnClickOK();
        }
        // Raising takes four stones, all from the stack at place 1, so that place is named four
        // times.
        EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{33, -1, 0, 1, 1, 1, 1}}));
        // No answer comes and the bag stays as it is, so the second round can press with the same
        // four stones.
        BroadCastMessenger::Broadcast(BCMsgID::SERVER_NO_REPLY);
    }
}

/// The answer to an earlier press has come while he read.
TEST_F(UpgradePanelTest, TheQuestionIsAboutThePieceThatItNames) {
    Connect();
    // Eight stones pay for two raises of four, so a lack of stones cannot be what holds back the
    // request after OK.
    Put(1, RaisingStone, 8);
    Put(0, Sword);
    Open(raising, {0, false});
    raising.OnSelectInvenItem_Material(RaisingStone, 0, 1);
    raising.OnClickUpGrade();
    Put(0, Sword + 1);
    // The earlier answer turns the sword into the next one while the question is still open. An OK
    // given for the old piece must not raise the new one.
    BroadCastMessenger::Broadcast(BCMsgID::UI_UPDOWN_ITEM, 1);
    screens.popup->OnClickOK();
    EXPECT_TRUE(server.TakeRequests(0).empty());
}

TEST_F(UpgradePanelTest, UsesUpNothingThatWasNotChosen) {
    Connect();
    Put(0, Sword);
    Put(1, Stone, 1);
    Put(2, LateSword);
    Put(3, Other);
    // Each change is made after the material is chosen and before the button is pressed, so the
    // choice was valid when it was made. The number told is the message that the press has to
    // answer with.
    const struct {
        const char* name;
        UpgradePanel& page;
        int32_t item, material, slot;
        std::function<void()> change;
        int32_t told;
    } cases[] = {
        {"another item lies there", enhancing, 0, Stone, 1, [&] { Put(0, Other); }, 990800},
        {"the item has gone", enhancing, 0, Stone, 1, [&] { Put(0, 0, 0); }, 990800},
        {"a like one with a jewel lies there", enhancing, 0, Stone, 1,
         [&] {
             // The item keeps its index and differs by one socket alone, so comparing the index
             // would not notice the exchange.
             ITEM_FACTOR like = CopyOf(own.mInventoryInfo[0]);
             like.mSocketInfo[0] = 40101;
             own.mInventoryInfo[0].Assign(like);
         },
         990800},
        {"the stone has gone", enhancing, 0, Stone, 1, [&] { Put(1, Other); }, 990800},
        {"another thing where the material was", smelting, 2, Other, 3, [&] { Put(3, SmeltingStone, 5); }, 990800},
        {"the material has been enhanced since", smelting, 2, Other, 3, [&] { Put(3, Other).mImprove = 5; }, 990800},
        {"the silver has gone", enhancing, 0, Stone, 1, [&] { own.mInventorySilverMoney = 4999; }, 10418},
    };
    // Taken once the bag is filled and put back at the start of each round, so that no case sees
    // the changes of the one before.
    const G_AVATAR_INFO before = CopyOf(own);
    for (const auto& test : cases) {
        SCOPED_TRACE(test.name);
        own.Assign(before);
        Open(test.page, {test.item, false});
        test.page.OnSelectInvenItem_Material(test.material, 0, test.slot);
        test.change();
        EXPECT_EQ(Told([&] { test.page.OnClickEnchanceBtn(); }), Text(test.told));
        EXPECT_FALSE(test.page.IsBusy());
        test.page.Object().SetActive(false);
    }
    // Checked once for all the rounds: a single request from any of them would show here.
    EXPECT_TRUE(server.TakeRequests().empty());
}

TEST_F(UpgradePanelTest, SetsStonesAsideForOneChoiceAtATime) {
    Put(0, Sword).mImprove = 38;
    Put(1, Stone, 10);
    Put(2, FineStone, 4);
    Put(3, FineStone, 1);
    Open(enhancing, {0, false});
    UICharacterEnhanceScrollView& list = *enhancing.ScrollView_Material;
    enhancing.OnSelectInvenItem_Material(Stone, 0, 1);
    // The list shows what is left after the choice: the step takes ten stones, and 10 - 10 = 0.
    EXPECT_EQ(list.GetEhanceMaterialAmount(Stone), 0);
    EXPECT_EQ(Told([&] { enhancing.OnSelectInvenItem_Material(Stone, 0, 1); }), "") << "the same again";
    enhancing.OnSelectInvenItem_Material(FineStone, 1, 2);
    // Choosing the other kind gives the first ten back. The fine stones, 4 + 1 over two stacks,
    // are then set aside in full.
    EXPECT_EQ(list.GetEhanceMaterialAmount(Stone), 10);
    EXPECT_EQ(list.GetEhanceMaterialAmount(FineStone), 0);
    // Changed without a broadcast, so the page has to count the bag itself when a material is
    // chosen. With 9 of 10 the choice is refused and the earlier one stays.
    own.mInventoryInfo[1].mDuplication = 9;
    EXPECT_EQ(Told([&] { enhancing.OnSelectInvenItem_Material(Stone, 0, 1); }), VDStringTable::Get(10415, 10));
    EXPECT_EQ(enhancing.currMaterialIndex, FineStone);
}

TEST_F(UpgradePanelTest, ListsWhatComesWhileItIsOpen) {
    Put(0, Sword);
    Put(1, Stone, 1);
    Open(enhancing, {0, false});
    UICharacterEnhanceScrollView& list = *enhancing.ScrollView_Material;
    enhancing.OnSelectInvenItem_Material(Stone, 0, 1);
    const auto change = [&](int32_t slot, int32_t item, int32_t amount) {
        Put(slot, item, amount);
        BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE);
    };
    change(2, FineStone, 4);
    change(1, Stone, 3);
    EXPECT_EQ(list.GetEhanceMaterialAmount(FineStone), 4);
    EXPECT_EQ(list.GetEhanceMaterialAmount(Stone), 2) << "one is set aside";
    EXPECT_EQ(enhancing.currMaterialIndex, Stone);
    // The fine stones at place 2 are still there, but the page does not switch to them by itself;
    // without the chosen kind the button goes away.
    change(1, 0, 0);
    EXPECT_FALSE(Shows(enhancing.EnhanceButton)) << "it has gone";
}

/// The request would name the item that the socket belongs to, or one that was chosen before.
TEST_F(UpgradePanelTest, LeavesAloneWhatSitsInASocket) {
    constexpr int32_t clasp = 6500, costume = 6501, slot = 19;
    // Worn places from 16 on are kept in the second array, so place 19 is index 3 there.
    own.mEquipInfo_2[slot - 16] = Thing(clasp);
    own.mEquipInfo_2[slot - 16].mSocketInfo[1] = costume;
    own.mEquipInfo[5] = Thing(Sword);
    // The sword is chosen first so that an earlier choice exists which a request could name by
    // mistake.
    tab.OnSelectSlotItem(5);
    tab.OnSelectSocket(slot, 1);
    EXPECT_EQ(tab.getCurrentSelectItemIndex(), costume);
    EXPECT_EQ(Told([&] { tab.equipmentItemInfo->told(ItemDeed::Enhance, -1, costume); }), Text(12347));
    EXPECT_FALSE(enhancing.Object().Active());
}

TEST_F(UpgradePanelTest, EnchantsOnlyWhatLiesInTheBag) {
    Connect();
    Put(1, DragonBall, 3);
    // The same item lies in the bag at 4 and is worn at 14, so the place alone decides: the worn
    // one is refused and the other is sent.
    own.mEquipInfo[14] = Put(4, Astrolabe);
    Open(enhancing, {14, true});
    enhancing.OnSelectInvenItem_Material(DragonBall, 0, 1);
    EXPECT_EQ(Told([&] { enhancing.OnClickEnchanceBtn(); }), Text(12347));
    Open(enhancing, {4, false});
    enhancing.OnSelectInvenItem_Material(DragonBall, 0, 1);
    enhancing.OnClickEnchanceBtn();
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{21, -11, 4, 1}}));
}

TEST_F(UpgradePanelTest, EverybodyHearsOfARareEnchantment) {
    constexpr int32_t news = 79, rare = 21103;
    Connect();
    Put(1, DragonBall, 2);
    Put(4, Astrolabe);
    Open(enhancing, {4, false});
    const std::tuple<int32_t, int32_t, std::vector<std::vector<int32_t>>> cases[] = {
        {UIChar_Enhance::R_143_NF, Astrolabe, {}}, {UIChar_Enhance::R_141_NS, rare, {{news, 1, rare, 1, 0, -2}}}};
    for (const auto& [result, item, told] : cases) {
        enhancing.OnSelectInvenItem_Material(DragonBall, 0, 1);
        enhancing.OnClickEnchanceBtn();
        // Accounts for the enchantment's own request, so that the check after the answer concerns
        // the announcement alone: none for the first case, one for the second.
        Sent(1);
        BroadCastMessenger::Broadcast(BCMsgID::MSG_93_UI_ENCHANT_ITEM, result, Thing(item));
        LetPlay();
        EXPECT_EQ(Sent(told.size()), told) << item;
        enhancing.EnhanceResult->CloseResult();
    }
}

TEST_F(UpgradePanelTest, ClosesAtOnceForWhatCannotGoFurther) {
    constexpr int32_t higherLimits = 306;
    Contents().mCONTENTS_ACTIVE_INFO[higherLimits].mActive = false;
    // With that content switched off, 50 is as far as the sword goes, and the page closes as soon
    // as it is opened.
    Put(0, Sword).mImprove = 50;
    Open(enhancing, {0, false});
    EXPECT_FALSE(enhancing.Object().Active());
    BroadCastMessenger::Broadcast(BCMsgID::UI_ENHANCE_ITEM, 0);
    EXPECT_FALSE(enhancing.CurrSelectItemInfo->Object().Active()) << "a closed page hears nothing";
}

TEST_F(UpgradePanelTest, RaisesWhatIsWorn) {
    Connect();
    own.mEquipInfo[5] = Thing(LateSword - 1);
    Put(1, RaisingStone, 4);
    Open(raising, {5, true});
    raising.OnSelectInvenItem_Material(RaisingStone, 0, 1);
    EXPECT_EQ(raising.EnhanceCostLabel->Text(), "1,000,000");
    raising.OnClickUpGrade();
    // A worn item fills the first position, and the bag position holds -1.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{33, 5, -1, 1, 1, 1, 1}}));
    // An answer of 0 brings a message, and the page must be free for another press afterwards.
    EXPECT_EQ(Told([] { BroadCastMessenger::Broadcast(BCMsgID::UI_UPDOWN_ITEM, 0); }), Text(10439));
    EXPECT_FALSE(raising.IsBusy());
}

TEST_F(UpgradePanelTest, SmeltsWithOneStackAndKeepsAStoneChosen) {
    Connect();
    Put(0, LateSword);
    Put(1, SmeltingStone, 3);
    Put(2, Other);
    // Plays one whole round: choose, press, answer, effect, close the card. The server's part
    // takes one piece from the stack, empties the place when the count reaches 0 and adds one melt
    // step to the item.
    const auto smelt = [&](int32_t material, int32_t slot) {
        smelting.OnSelectInvenItem_Material(material, 0, slot);
        smelting.OnClickEnchanceBtn();
        Sent(1);
        if (--own.mInventoryInfo[slot].mDuplication == 0)
            own.mInventoryInfo[slot] = Thing(0, 0);
        ++own.mInventoryInfo[0].mMelt;
        BroadCastMessenger::Broadcast(BCMsgID::UI_MELT_ITEM, 0);
        LetPlay();
        smelting.EnhanceResult->CloseResult();
    };
    Open(smelting, {0, false});
    own.mInventoryInfo[0].mImprove = 3;
    // Nothing has been sent yet, so this answer belongs to no press and must not start the effect.
    BroadCastMessenger::Broadcast(BCMsgID::UI_MELT_ITEM, 0); // an answer that comes too late
    EXPECT_FALSE(smelting.IsBusy());
    smelt(SmeltingStone, 1);
    EXPECT_EQ(smelting.currMaterialIndex, SmeltingStone);
    smelting.OnSelectInvenItem_Material(Other, 0, 2);
    EXPECT_EQ(smelting.CurrSelectItemInfo->currItemIndex, LateSword) << "not what goes into the fire";
    smelt(Other, 2);
    // The smelting stone stayed chosen for the next press, with two of three left; the other item
    // is used up, so its choice is cleared.
    EXPECT_EQ(smelting.currMaterialIndex, -1);
    // The page's own copy follows the bag: two rounds of one step each.
    EXPECT_EQ(smelting.tempEquipInfo.mMelt, 2);
}

TEST_F(UpgradePanelTest, AsksBeforeALegendaryPieceOrAJewelIsSmelted) {
    Connect();
    Put(0, LateSword);
    Put(1, LateSword);
    Put(2, Other).mSocketInfo[0] = 40101;
    Open(smelting, {0, false});
    // Place 1 holds the legendary piece and place 2 the one with a jewel. Both bring up the
    // question, and cancelling sends nothing.
    for (const int32_t slot : {1, 2}) {
        smelting.OnSelectInvenItem_Material(own.mInventoryInfo[slot].mIndex, 0, slot);
        smelting.OnClickEnchanceBtn();
        ASSERT_TRUE(screens.popup) << slot;
        screens.popup->OnClickCancel();
    }
    EXPECT_TRUE(server.TakeRequests().empty());
    // Cancelling has kept the choice of place 2, so the button can be pressed again without
    // choosing anew.
    smelting.OnClickEnchanceBtn();
    own.mInventoryInfo[2].mSocketInfo[1] = 40101; // another one by now
    EXPECT_EQ(Told([&] { screens.popup->OnClickOK(); }), Text(990800));
    // Choosing again accepts the piece as it is now, with both jewels, and this time OK sends the
    // request.
    smelting.OnSelectInvenItem_Material(Other, 0, 2);
    smelting.OnClickEnchanceBtn();
    screens.popup->OnClickOK();
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{34, -1, 0, 2}}));
}

/// Light and announcements of an enhancement, by what it reached.
TEST_F(UpgradePanelTest, TheCardTellsMilestones) {
    Connect();
    constexpr int32_t thirdStep = 11103, earring = 20701, costume = 6001;
    // The light and the announcement are decided apart: the earring at 40 is announced without the
    // light, the costume at 40 has the light without being announced. One step past a milestone
    // brings neither, and an unchanged value counts as a failure.
    const struct {
        int32_t item, before, after;
        bool isMilestone, isNews;
    } cases[] = {
        {thirdStep, 19, 20, true, true},   {thirdStep, 20, 21, false, false}, {Sword, 49, 50, true, false},
        {Sword, 50, 51, false, false},     {earring, 39, 40, false, true},    {costume, 39, 40, true, false},
        {thirdStep, 19, 19, false, false},
    };
    UIInven_EffectEnhance& card = *enhancing.EnhanceResult;
    for (const auto& test : cases) {
        SCOPED_TRACE(Format("{0} from {1} to {2}", test.item, test.before, test.after));
        ITEM_FACTOR before = Thing(test.item);
        // The card holds the earlier improvement in a field of its own, so it has to be set along
        // with the item passed in. The bag already holds the value reached.
        before.mImprove = card.prevItemImprove = test.before;
        Put(0, test.item).mImprove = test.after;
        card.SetInfo(test.after > test.before, before, {0, false});
        EXPECT_EQ(card.Success_Efect_Max->Active(), test.isMilestone);
        EXPECT_EQ(card.Fail_Efect_Change->Active(), test.after == test.before);
        // The flag converts to the number of requests expected, 1 for news and 0 otherwise.
        EXPECT_EQ(Sent(test.isNews).size(), test.isNews ? 1u : 0u);
    }
}

} // namespace
