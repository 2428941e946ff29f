/*
 * Checks the panel that puts jewels into the sockets of an item and takes them out again. A test
 * opens it for an item of the bag or the equipment, chooses a socket and then a jewel, and
 * confirms. The request goes to a test server that does not answer, so the tests change the item
 * themselves and broadcast the result. The panel must compare item and jewel with the bag again
 * before it sends anything.
 */
#include "ui/items/jewels/UIJewelManager.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/jewels/UIJewelAfterInfo.h"
#include "ui/items/jewels/UIJewelInfo.h"
#include "ui/items/jewels/UIJewelSlotInfo.h"
#include "ui/items/lists/UIJewelScrollView.h"
#include "ui/items/slots/UIInvenItem_Jewel.h"

using namespace engine;

namespace {

constexpr int32_t Sword = 11102, Robe = 20102, Pet = 1012;
constexpr int32_t Ruby = 40101, GreatRuby = 40151, Emerald = 40301, Amethyst = 40801, PetJewel = 2080,
                  GreatPetJewel = 2167, UnknownPetJewel = 2078;

class UIJewelManagerTest : public UpgradeWindow {
protected:
    // More than the 200 that taking out a jewel costs, so gold stands in the way only where a test
    // lowers it.
    UIJewelManagerTest() { own.mGoldMoney = 1000; }

    UIJewelManager& Open(SELECT_ITEM_DATA item) {
        window.OnClick_Jewel(item.isEquip, item.itemSlotIndex);
        return *window.jewelManager;
    }
    static void Choose(UIJewelManager& sockets, int32_t socket) {
        sockets.OnClick_JewelSlot(sockets.jewelSlotInfo[socket]->Object());
    }
    static bool Shows(const Ref<Component>& part) { return part->Object().Active(); }
    static std::string Text(int32_t id) { return VDStringTable::Get(id); }
    // Stops with a failure if no popup is asking, instead of reaching through an empty reference.
    void Answer(bool confirms) {
        ASSERT_TRUE(screens.popup);
        confirms ? screens.popup->OnClickOK() : screens.popup->OnClickCancel();
    }
};

TEST_F(UIJewelManagerTest, AJewelGoesIntoAnItemOfTheBag) {
    Connect();
    Put(3, Sword);
    Put(5, Ruby, 2);
    UIJewelManager& sockets = Open({3, false});
    // No jewels are offered until a socket is chosen, because the socket decides which ones fit.
    EXPECT_EQ(sockets.jewelScrollView->GetListCount(), 0);
    EXPECT_EQ(sockets.lb_NeedSelectSlot->Text(), Text(10773));
    Choose(sockets, 0);
    EXPECT_EQ(sockets.jewelScrollView->GetListCount(), 1);
    sockets.jewelScrollView->ListView.GetItem(0)->Get<UIInvenItem_Jewel>()->OnClick_Jewel();
    EXPECT_TRUE(Shows(sockets.nextInfo));
    EXPECT_NE(sockets.nextInfo->Lb_OptionValue[0]->Text(), sockets.Lb_OptionValue[0]->Text());
    sockets.jewelInfo->OnClick_Action();
    // After the kind of the request come the equipment slot, the bag slot and the slot of the
    // jewel; -1 says that the item is not worn.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{34, -1, 3, 5}}));

    // The jewel is entered by hand before the result is broadcast, since the panel reads the
    // sockets again from the item.
    own.mInventoryInfo[3].mSocketInfo[0] = Ruby;
    BroadCastMessenger::Broadcast(BCMsgID::UI_MELT_ITEM, 0);
    EXPECT_EQ(sockets.jewelSlotInfo[0]->currentJewelIndex, Ruby);
    EXPECT_TRUE(sockets.jewelSlotInfo[0]->extractBtn->Active());
    EXPECT_FALSE(Shows(sockets.jewelInfo));
    Choose(sockets, 0); // it is full
    EXPECT_EQ(sockets.selectedItemJewelSlot, -1);
}

TEST_F(UIJewelManagerTest, SocketsTakeOnlyWhatFits) {
    Connect();
    // Fills the fourth socket, which then refuses every jewel with a text of its own.
    Put(0, Sword).mSocketInfo[3] = Emerald;
    Put(1, Robe);
    const int32_t jewels[] = {Ruby, Emerald, Amethyst, PetJewel};
    for (int32_t i = 0; i < 4; ++i)
        Put(10 + i, jewels[i]);
    // Jewels lie in slots 10 to 13 in the order of the array above. The third socket of the sword,
    // for example, takes slots 10, 11 and 12 but not the pet's jewel in 13.
    const struct {
        int32_t item, socket;
        std::vector<int32_t> fitting; // the slots of their jewels
        int32_t told;
    } cases[] = {
        {0, 0, {10}, 10777}, {0, 1, {11}, 10777}, {0, 2, {10, 11, 12}, 10777},
        {0, 3, {}, 10776},   {1, 0, {11}, 10777}, {1, 1, {12}, 10777},
    };
    for (const auto& test : cases)
        for (int32_t slot = 10; slot < 14; ++slot) {
            SCOPED_TRACE(Format("{0}: {1} takes {2}", test.item, test.socket, slot));
            UIJewelManager& sockets = Open({test.item, false});
            const bool fits = std::ranges::count(test.fitting, slot) > 0;
            EXPECT_EQ(Told([&] { EXPECT_EQ(sockets.set_JewelInstall(test.socket, slot), fits); }),
                      fits ? "" : Text(test.told));
            // Takes the expected request away, so that one left over at the end belongs to a jewel
            // that should have been refused.
            if (fits)
                Sent(1);
            sockets.OnClose();
        }
    EXPECT_TRUE(server.TakeRequests().empty());
}

TEST_F(UIJewelManagerTest, UsesUpNothingThatWasNotChosen) {
    Connect();
    // Each change comes between choosing and confirming: another item, none, a jewel in a
    // different socket, another jewel, none. Any of them must stop the request, even where the
    // chosen socket is still free.
    const std::function<void()> changes[] = {
        [&] { Put(0, Robe); },      [&] { Put(0, 0, 0); }, [&] { Put(0, Sword).mSocketInfo[1] = Ruby; },
        [&] { Put(5, GreatRuby); }, // it would fit as well
        [&] { Put(5, 0, 0); },
    };
    for (const auto& change : changes) {
        // Both slots are set back, as the change before may have emptied or replaced them.
        Put(0, Sword);
        Put(5, Ruby);
        UIJewelManager& sockets = Open({0, false});
        Choose(sockets, 0);
        sockets.OnClick_Jewel(5, Ruby, 0);
        change();
        EXPECT_EQ(Told([&] { sockets.jewelInfo->OnClick_Action(); }), Text(990800));
        sockets.OnClose();
    }
    EXPECT_TRUE(server.TakeRequests().empty());
}

TEST_F(UIJewelManagerTest, TakingOutCostsGoldAndIsAskedFirst) {
    Connect();
    own.mEquipInfo[5] = Thing(Sword);
    own.mEquipInfo[5].mSocketInfo[1] = Emerald;
    UIJewelManager& sockets = Open({5, true});
    sockets.OnClick_JewelExtract(0); // there is nothing in it
    sockets.jewelSlotInfo[1]->OnClick_Extract();
    Answer(false);
    // Cancelling forgets the socket, so no later confirmation can refer to it.
    EXPECT_EQ(sockets.extractJewelSlot, -1);

    sockets.jewelSlotInfo[1]->OnClick_Extract();
    // One less than the price of 200. The gold is counted when the question is answered, not when
    // it is asked.
    own.mGoldMoney = 199;
    EXPECT_EQ(Told([&] { Answer(true); }), Text(10633));
    EXPECT_TRUE(server.TakeRequests().empty());
    own.mGoldMoney = 200;
    // The same question is confirmed again; the refusal before did not use it up.
    Answer(true);
    // The item is worn in equipment slot 5, so the bag slot is -1 here, and the last number is the
    // socket.
    EXPECT_EQ(Sent(1), (std::vector<std::vector<int32_t>>{{35, 5, -1, 1}}));
    own.mEquipInfo[5].mSocketInfo[1] = 0;
    BroadCastMessenger::Broadcast(BCMsgID::UI_MELT_ITEM, 0);
    EXPECT_EQ(sockets.selectedItemJewelSlot, 1) << "another one can go in at once";
    EXPECT_FALSE(sockets.IsBusy());
}

TEST_F(UIJewelManagerTest, APetHasOneSocketOfItsOwn) {
    Connect();
    own.mEquipInfo[0] = Thing(Pet);
    Put(0, Pet);
    ITEM_FACTOR& jewel = Put(4, GreatPetJewel);
    jewel.mSocketInfo[1] = 1008;
    // This 3 comes back in the preview below as 0(+3).
    jewel.mSocketInfo[2] = 3;
    UIJewelManager& sockets = Open({0, false});
    // A pet has its own row of sockets, and the ordinary ones must be hidden for it.
    EXPECT_TRUE(Shows(sockets.petJewelSlotInfo[0]));
    EXPECT_FALSE(Shows(sockets.jewelSlotInfo[0]));
    EXPECT_EQ(Told([&] { sockets.set_JewelInstall(0, 4); }), Text(990820)) << "only the one at the character's side";

    Open({0, true});
    sockets.OnClick_Jewel(4, GreatPetJewel, 0);
    const Array<Ref<Label>>& after = sockets.nextInfo->Lb_OptionValue;
    EXPECT_TRUE(
        std::any_of(after.begin(), after.end(), [](const Ref<Label>& value) { return value->Text() == "0(+3)"; }));
    sockets.OnClick_Jewel(6, UnknownPetJewel, 1);
    EXPECT_TRUE(Shows(sockets.jewelInfo));
    EXPECT_FALSE(Shows(sockets.nextInfo)) << "nobody knows what it will become";
    // Chooses the known jewel again, so the request has to name slot 4 and not the slot 6 chosen
    // in between.
    sockets.OnClick_Jewel(4, GreatPetJewel, 0);
    sockets.jewelInfo->OnClick_Action();
    const auto sent = server.TakeRequests(1);
    EXPECT_EQ(sent[0].At<int32_t>(0), 123);
    EXPECT_EQ(sent[0].At<int32_t>(8), 4);
    EXPECT_TRUE(sent[0].At<bool>(16));
    // The panel stays busy until the pet jewel's own message arrives; ordinary sockets are
    // answered by another one.
    EXPECT_TRUE(sockets.IsBusy());
    BroadCastMessenger::Broadcast(BCMsgID::UI_PET_JEWEL, 0);
    EXPECT_FALSE(sockets.IsBusy());
}

TEST_F(UIJewelManagerTest, AGrownPetShinesWhenItsJewelChangesItsLook) {
    Data().mITEM_INFO[Pet].m2DDataNumber = 1002; // until then
    own.mEquipInfo[0] = Thing(Pet);
    own.mEquipInfo[0].mExperience = Data().GetMaxPetExperience(Pet);
    UIJewelManager& sockets = Open({0, true});
    // The light is looked for as the first child of the item's sprite. It may not have been made
    // yet, so an empty list counts as no light.
    const auto shines = [&] {
        const auto& lights = sockets.equipItemSpr->Object().Children();
        return !lights.empty() && lights[0]->Active();
    };
    own.mEquipInfo[0].mSocketInfo[0] = PetJewel;
    BroadCastMessenger::Broadcast(BCMsgID::UI_PET_JEWEL, 0);
    EXPECT_TRUE(shines());
    // The light is a short effect and has to be gone after 1.2 seconds, while the jewel stays in.
    Pass(1.2f);
    EXPECT_FALSE(shines());
}

} // namespace
