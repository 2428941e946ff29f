/*
 * Tests the popup that merges pets or animals from the bag into the worn one, using loaded tables
 * and a server played by the test. The worn one goes into mEquipInfo and the candidates into the
 * bag before Open, because the popup lists them then. Tapping a row ticks it and moves growth,
 * cost and AdditionExp. OnClickConsumeAll turns the ticked slots into a Feed request, which a Fed
 * message answers. The last test calls the gain rule directly, without a popup.
 */
#include "ui/menu/companions/UIConsumePetAndAnimalPopup.h"

#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/ui/DragScroll.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/CopyOf.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;

namespace {

class UIConsumePetAndAnimalPopupTest : public PlayScreenTest {
protected:
    enum Item { Tiger = 1002, Fox = 1012, Phoenix = 1081, Refused = 1515, Horse = 2601, Greedy = 2633 };
    // Feed is the request read back through Asked, Fed the answer handed in through Receive. Pet
    // and Animal index mEquipInfo and are also the first number of the request, as in "0 0 3" and
    // "7 0 5".
    static constexpr int32_t Feed = 109, Fed = 179, Pet = 0, Animal = 7;

    UIConsumePetAndAnimalPopupTest() {
        Data().LoadCsvData();
        VDLocalization::RESetup();
        Enter();
        character.mInventorySilverMoney = 50000000;
    }
    // Writes straight into the item table, so it has to run after LoadCsvData and before Open. The
    // atlas name is borrowed from the Fox entry.
    static void Make(int32_t item, int32_t kind, int32_t model) {
        ITEM_DATA& made = Data().mITEM_INFO[item];
        made.mIndex = item;
        made.mTypeInfo = {3, kind};
        made.m3DDataNumber = model;
        made.mAtlasName = Data().GET_ATLAS_NAME_WITH_ITEM_DATA(Fox);
    }
    void Open(ConsumeItemType type) {
        popup = MakeScreen<UIConsumePetAndAnimalPopup>("UIConsumePetAndAnimalPopup", root);
        popup->Init(type);
    }
    void Put(int32_t slot, int32_t item, int32_t experience) {
        Give(slot, item, 1);
        character.mInventoryInfo[slot].mExperience = experience;
    }
    // Finds a row by its bag slot, since its place in the list depends on the sorting. An unlisted
    // slot gives an empty Ref, so callers that dereference the result must name a listed one.
    Ref<UIInvenItem> Row(int32_t slot) const {
        for (const Ref<DragScroll>& row : popup->ItemList)
            if (const Ref<UIInvenItem> cell = row->Object().Get<UIInvenItem>(); cell->currItemInvenInfoIndex == slot)
                return cell;
        return {};
    }
    /// Taps it, and agrees if that is a pity.
    void Select(int32_t slot) {
        Row(slot)->OnSelectItem();
        if (screens.popup)
            screens.popup->OnClickOK();
    }
    std::string Growth() { return popup->ExpLabel->Text(); }

    Ref<UIConsumePetAndAnimalPopup> popup;
};

TEST_F(UIConsumePetAndAnimalPopupTest, APetStopsAtHalfItsGrowth) {
    ITEM_FACTOR& pet = character.mEquipInfo[Pet];
    pet.mIndex = Tiger;
    pet.mExperience = 16000000; // of 40
    Put(3, Fox, 7250000);       // gives 6 million
    Put(4, Tiger, 0);
    Put(8, Tiger, 100);
    Open(ConsumeItemType::PET);
    ASSERT_EQ(popup->ConsumeList.size(), 3);
    // Experience decides the order: 7250000 in slot 3, then 100 in slot 8, then 0 in slot 4.
    EXPECT_EQ(popup->ConsumeList[1].InventoryIndex, 8) << "the best first";
    Select(8);
    EXPECT_EQ(Growth(), "40%");
    EXPECT_EQ(popup->AdditionExp, 80);
    // The second tap unticks slot 8, so its 80 points are not counted along with the fox.
    Select(8);
    Select(3);
    EXPECT_EQ(Growth(), "50%");
    // 16 million plus the fox's 6 would pass 20 million, the half of 40, so only 4 million are
    // counted.
    EXPECT_EQ(popup->AdditionExp, 4000000);
    EXPECT_EQ(popup->CostLabel->Text(), "1,000,000");
    // Empties the collected notices, so that the comparison below sees only what slot 4 causes.
    Notices();
    Select(4);
    EXPECT_EQ(Notices(), std::vector<std::string>{"Merging helps it to grow up to 50% only."});
    EXPECT_FALSE(Row(4)->IsTicked());
    popup->OnClickConsumeAll();
    // After the worn slot and a 0 come ten places for bag slots, the free ones filled with -1.
    // Slots 8 and 4 are missing because neither is ticked.
    EXPECT_EQ(Asked(Feed), "0 0 3 -1 -1 -1 -1 -1 -1 -1 -1 -1 ");
}

TEST_F(UIConsumePetAndAnimalPopupTest, ASoulAnimalGrowsNoFurtherThanItIsTold) {
    ITEM_FACTOR& animal = character.mEquipInfo[Animal];
    animal.mIndex = Horse;
    animal.mImprove = 2;
    animal.mExperience = 1000;
    Put(5, Horse, 60000000);
    character.mInventoryInfo[5].mImprove = 2;
    Open(ConsumeItemType::ANIMAL);
    Select(5);
    EXPECT_EQ(Growth(), "50%");
    const auto grown = [&](int32_t more) {
        return Data().GetAnimalTotalGrowthDouble(Horse, animal.mExperience + more, animal.mImprove);
    };
    // The label could hide a rounding, so the growth is worked out again from 1000 plus the
    // addition and must be exactly 50.
    EXPECT_EQ(grown(popup->AdditionExp), 50);
}

TEST_F(UIConsumePetAndAnimalPopupTest, PreciousOnesAreTakenInOnlyAfterAQuestion) {
    character.mEquipInfo[Pet].mIndex = Tiger;
    Put(1, Fox, 0);
    Put(2, Tiger, 0);
    character.mInventoryInfo[2].mSocketInfo[0] = 2080;
    Put(3, Tiger, 500000);
    Open(ConsumeItemType::PET);
    // Tapped without Select, so a question would leave the row unticked. A fox without experience
    // raises none.
    Row(1)->OnSelectItem();
    EXPECT_TRUE(Row(1)->IsTicked());
    Row(1)->OnSelectItem();
    EXPECT_FALSE(Row(1)->IsTicked()) << "taken back";
    // Select agrees to any question, so a row that is still unticked shows a plain refusal.
    Select(2);
    EXPECT_FALSE(Row(2)->IsTicked()) << "it carries a jewel";
    Row(3)->OnSelectItem();
    EXPECT_FALSE(Row(3)->IsTicked()) << "it has grown";
    ASSERT_TRUE(screens.popup);
    screens.popup->OnClickOK();
    EXPECT_TRUE(Row(3)->IsTicked());
}

TEST_F(UIConsumePetAndAnimalPopupTest, CanBeAskedAgainUntilItHasEaten) {
    character.mEquipInfo[Animal].mIndex = Horse;
    character.mEquipInfo[Animal].mImprove = 1;
    Put(5, Horse, 0);
    Open(ConsumeItemType::ANIMAL);
    Notices();
    popup->OnClickConsumeAll();
    EXPECT_EQ(Notices(), std::vector<std::string>{"Choose first who is to be merged."});
    Select(5);
    net.mWaitForPacketResult = true; // for something else
    popup->OnClickConsumeAll();
    EXPECT_EQ(Asked(Feed), "");
    // The click before this was dropped because another answer was awaited. Only Asked stands
    // between the two, so the test relies on Asked ending the wait.
    popup->OnClickConsumeAll();
    EXPECT_EQ(Asked(Feed).substr(0, 6), "7 0 5 ");
    // The first number is the result: 0 leaves the popup ready to ask again, while 1 further down
    // ends its work.
    Receive(Fed, 0, 7, 0, 0, Fresh<ITEM_FACTOR>());
    popup->OnClickConsumeAll();
    EXPECT_EQ(Asked(Feed).substr(0, 6), "7 0 5 ") << "the server had refused";

    Receive(Fed, 1, 7, 0, 50000000, CopyOf(character.mEquipInfo[Animal]));
    EXPECT_FALSE(popup->InvenObj->Active());
    popup->OnClickConsumeAll();
    EXPECT_EQ(Asked(Feed), "");
    Frames(2.2f);
    EXPECT_FALSE(popup);
}

TEST_F(UIConsumePetAndAnimalPopupTest, NobodyIsTakenInForAnother) {
    character.mEquipInfo[Pet].mIndex = Tiger;
    Put(1, Fox, 0);
    Open(ConsumeItemType::PET);
    Select(1);
    // Slot and item number stay the same and only the experience changes, from 0 to 500000. A
    // check of the item number alone would let the wrong pet be eaten.
    Put(1, Fox, 500000); // the one that was worn until now
    popup->OnClickConsumeAll();
    EXPECT_EQ(Asked(Feed), "");
    Frames(0.1f);
    EXPECT_FALSE(popup);
}

TEST_F(UIConsumePetAndAnimalPopupTest, ListsTheFirst76InOrderOfTheBag) {
    character.mEquipInfo[Pet].mIndex = Tiger;
    for (int32_t slot = 0; slot < 80; ++slot)
        Put(slot, Tiger, slot + 1);
    Put(79, Fox, 0);
    Open(ConsumeItemType::PET);
    ASSERT_EQ(popup->ConsumeList.size(), 76);
    // The cut at 76 comes before the sorting: slot 75 leads with 76 points, although slot 78,
    // which is left out, has 79.
    EXPECT_EQ(popup->ConsumeList[0].InventoryIndex, 75);
    Notices();
    // Eleven taps: slots 0 to 9 fill the ten places and slot 10 brings the notice.
    for (int32_t slot = 0; slot < 11; ++slot)
        Select(slot);
    EXPECT_EQ(Notices(), std::vector<std::string>{"No more than ten can be merged at once."});
    EXPECT_EQ(popup->SelectedConsumeList.size(), 10);
}

TEST_F(UIConsumePetAndAnimalPopupTest, TheGreatestTakeInOnlyTheirEquals) {
    Make(Phoenix, 22, 16);
    Make(Greedy, 27, 33);
    Put(1, Phoenix, 0);
    Put(2, Tiger, 0);
    character.mEquipInfo[Pet].mIndex = Phoenix;
    character.mEquipInfo[Pet].mExperience = 320000000; // half of it
    Open(ConsumeItemType::PET);
    EXPECT_TRUE(popup->ItemList[0]->Object().Active());
    // Unused rows stay in ItemList switched off, so the tiger's absence shows as an inactive
    // second row.
    EXPECT_FALSE(popup->ItemList[1]->Object().Active());
    EXPECT_EQ(popup->TitleLabel->Text(), "Deep merge");
    Select(1);
    EXPECT_EQ(popup->AdditionExp, 200000) << "nothing stops it at half";
    EXPECT_TRUE(CompanionRules::Check_EquipmentisPhoenixPet());
}

TEST_F(UIConsumePetAndAnimalPopupTest, MostOfWhatWasLearnedIsPassedOn) {
    Make(Tiger, 22, 2);
    Data().mITEM_INFO[Tiger].mTypeInfo = {2, 22};
    auto food = Fresh<ITEM_FACTOR>(), eater = Fresh<ITEM_FACTOR>();
    food.mIndex = Tiger;
    eater.mIndex = 1082; // it can learn more than all of that
    // Four fifths, rounded down: 2.4 becomes 2, 4 stays 4 and 80000000.8 becomes 80000000. The
    // last case also guards the arithmetic, as 100000001 times 80 does not fit into 32 bits.
    for (const auto& [learned, passed] : {std::pair(3, 2), {5, 4}, {100000001, 80000000}}) {
        food.mExperience = learned;
        EXPECT_EQ(CompanionRules::GainFrom(food, eater, 0), passed);
    }
}

} // namespace
