/*
 * Tests dressing a war horse and enhancing its gear, from the bag to the server and back. The
 * panel opens for a worn or carried animal, lists fitting pieces and sends changes through an info
 * popup; a second popup spends stones on a piece. Tests press the buttons, compare the requests
 * and feed in answers as raw messages, so the real handlers change the animal and redraw the
 * windows. An attempt keeps its popup open until the answer has come, and only then can it be
 * closed.
 */
#include "data/ITEM_DATA.h"
#include "engine/ui/Sprite.h"
#include "rules/RidingAnimals.h"
#include "tests/ui/character/upgrade/UpgradeWindow.h"
#include "tests/ui/items/TapSlot.h"
#include "testworld/Message.h"
#include "ui/character/upgrade/UIEnhanceEffect.h"
#include "ui/character/upgrade/UIEnhanceFailEffect.h"
#include "ui/character/upgrade/UIEnhanceSuccessEffect.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/info/UIToolTipSub.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"
#include "ui/menu/companions/AnimalCam.h"
#include "ui/menu/companions/AnimalEquipSlot.h"
#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"
#include "ui/menu/companions/UISoulAnimalEquipGrid.h"
#include "ui/menu/companions/UISoulAnimalEquipPanel.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

using Ids = std::vector<int32_t>;

/// A rider with a war horse, and what it could wear.
class SoulAnimalEquipTest : public UpgradeWindow {
protected:
    // The gear is named by base index plus step, so Helmet + 12 is the helmet at step 12. The
    // tests go up to step 15, the highest.
    static constexpr int32_t Horse = 2611, Helmet = HELMET_BASE_INDEX, Saddle = SADDLE_BASE_INDEX,
                             Gloves = GLOVE_BASE_INDEX, Stone = 2060, DivineStone = 2066;

    // The gloves are higher than the rest on purpose, so that only the lowest step, 12, can
    // explain the effect of the set.
    SoulAnimalEquipTest() {
        own.mEquipInfo[7] = Grown(Horse);
        Wear(own.mEquipInfo[7], Helmet + 12, Saddle + 12, Gloves + 15);
    }
    static ITEM_FACTOR Grown(int32_t animal) {
        ITEM_FACTOR grown = Thing(animal);
        grown.mImprove = 1;
        grown.mImproveSafeDate = SOUL_ANIMAL_MAX_HUNGRY;
        return grown;
    }
    // The sockets have a fixed order, which the panel's EquipSlots and the requests share: 0
    // helmet, 1 saddle, 2 gloves. A 0 takes a piece away.
    static void Wear(ITEM_FACTOR& animal, int32_t helmet, int32_t saddle, int32_t gloves) {
        animal.mSocketInfo[0] = helmet;
        animal.mSocketInfo[1] = saddle;
        animal.mSocketInfo[2] = gloves;
    }
    // With -1 the panel dresses the worn animal, otherwise the one in that slot of the bag, which
    // must then hold a Horse.
    UISoulAnimalEquipPanel& Dress(int32_t slot = -1) {
        window.Hear(ItemDeed::OpenAnimalGear, slot, Horse);
        return *window.AnimalEquipPanel;
    }
    // Hidden rows are skipped, so at(0) is the first row that the player sees.
    static std::vector<std::string> Shown(const Array<UISoulAnimalEquipPanel::OptionLabelSet>& rows) {
        std::vector<std::string> texts;
        for (const auto& row : rows)
            if (row.root->Active())
                texts.push_back(row.label->Text() + " " + row.value->Text());
        return texts;
    }
    // Packs the fields into a message and gives its bytes to the network as if they had arrived.
    // Field types matter, because they decide how many bytes each value takes.
    template <class... Fields> static void Receive(int32_t id, const Fields&... fields) {
        const std::string message = testworld::Message(id, fields...);
        Network().Receive({reinterpret_cast<const uint8_t*>(message.data()), message.size()});
    }
};

TEST_F(SoulAnimalEquipTest, APressAsksForAChangeWithTheAnimalsOwnSlot) {
    Connect();
    // The carried horse needs a helmet of its own, or the last case would have nothing to take
    // off.
    Put(3, Horse).mSocketInfo[0] = Helmet;
    Put(4, Helmet + 2);
    const struct {
        int32_t animal, chosen; // a slot of the bag; -1 for the helmet that it wears
        // The fields are the animal's slot, the piece, a 0 and whether it is put on. When putting
        // on, the piece is a bag slot; when taking off, it is the socket, here 0 for the helmet.
        Ids request;
    } cases[] = {{-1, 4, {-1, 4, 0, 1}}, {-1, -1, {-1, 0, 0, 0}}, {3, 4, {3, 4, 0, 1}}, {3, -1, {3, 0, 0, 0}}};
    for (const auto& [animal, chosen, request] : cases) {
        UISoulAnimalEquipPanel& panel = Dress(animal);
        EXPECT_FALSE(window.Object().Active());
        if (chosen == -1)
            panel.EquipSlots[0]->OnClickButton();
        else
            TapSlot(panel.EquipGrid, chosen);
        panel.EquipInfoPopup->OnClickBtn_Upward();
        const auto sent = server.TakeRequests(1);
        ASSERT_EQ(sent.size(), 1u);
        EXPECT_EQ(sent[0].kind.id, 118);
        // A header of 4 bytes, three numbers of 4 and one flag make 4 + 12 + 1 = 17.
        EXPECT_EQ(sent[0].bytes.size(), 17u);
        EXPECT_EQ((Ids{sent[0].At<int32_t>(4), sent[0].At<int32_t>(8), sent[0].At<int32_t>(12), sent[0].At<bool>(16)}),
                  request);
        // The answer closes only the info popup. The character window, hidden since the panel
        // opened, comes back when the panel is closed.
        Receive(184, 0);
        EXPECT_FALSE(panel.EquipInfoPopup->Object().Active());
        panel.OnClickClose();
        EXPECT_TRUE(window.Object().Active());
    }
}

TEST_F(SoulAnimalEquipTest, WithoutRoomNothingIsTakenOff) {
    Connect();
    UISoulAnimalEquipPanel& panel = Dress();
    // Fills every open slot, as a piece that is taken off needs a free one.
    for (int32_t slot = 0; slot < own.mInventoryInfoSize; ++slot)
        Put(slot, 11101);
    panel.EquipSlots[0]->OnClickButton();
    EXPECT_EQ(Told([&] { panel.EquipInfoPopup->OnClickBtn_Upward(); }), VDStringTable::Get(10477));
    panel.EquipInfoPopup->told(ItemDeed::WearAnimalGear, 3, 11101); // no piece at all
    // An unrelated request is sent last. If it is the first to arrive, neither the refused press
    // nor the deed with a wrong item has sent anything.
    Network().T_NEWS(0, 0, 0, 0, 0);
    EXPECT_EQ(server.TakeRequests(1).at(0).kind.id, 79) << "the first that is sent";
}

TEST_F(SoulAnimalEquipTest, TheLowestPieceDecidesOnTheSet) {
    const struct {
        int32_t helmet, saddle, gloves;
        const char* attack;
        int32_t title; // of the hint; 0 when there is no such effect
    } cases[] = {{Helmet + 12, Saddle + 12, Gloves + 15, "Attack 15.00%(+1%)", 12046},
                 {Helmet + 15, Saddle + 15, Gloves + 15, "Attack 15.00%(+3%)", 11371},
                 {Helmet + 9, Saddle + 15, Gloves + 15, "Attack 15.00%", 0},
                 {Helmet + 15, Saddle + 15, 0, "Attack 15.00%", 0}};
    for (const auto& [helmet, saddle, gloves, attack, title] : cases) {
        Wear(own.mEquipInfo[7], helmet, saddle, gloves);
        UISoulAnimalEquipPanel& panel = Dress();
        EXPECT_EQ(Shown(panel.OptionLabels).at(0), attack);
        EXPECT_EQ(panel.SetOption->Object().Active(), title != 0);
        // Pressing the mark may open the hint only when the set has an effect; otherwise the
        // tooltip must stay hidden.
        panel.OnPress_SetOption();
        EXPECT_EQ(panel.Tooltip->Object().Active(), title != 0);
        if (title != 0) {
            EXPECT_EQ(panel.Tooltip->Lb_Title->Text(), VDStringTable::Get(title));
        }
        panel.OnClickClose();
    }
}

TEST_F(SoulAnimalEquipTest, EquipmentAddsUp) {
    // A large value brings the sum over a thousand, which also tests the separator: 1000 from the
    // gloves and 120 from the helmet make 1,120. The empty saddle socket adds nothing.
    Data().mITEM_INFO[Gloves].mStamina = 1000;
    Wear(own.mEquipInfo[7], Helmet, 0, Gloves);
    EXPECT_EQ(Shown(Dress().EquipLabels), (std::vector<std::string>{"Life + 1,120", "Attack + 45"}));
}

TEST_F(SoulAnimalEquipTest, TheListHasOneKindTheBestFirst) {
    for (const auto& [slot, item] : {std::pair(0, Helmet), {1, Saddle}, {2, Helmet + 15}, {3, Helmet}, {4, Stone}})
        Put(slot, item);
    Put(59, Helmet + 3);
    Put(60, Helmet + 4); // a place that is not open yet
    UISoulAnimalEquipPanel& panel = Dress();
    const auto listed = [&] {
        Ids slots;
        for (const auto& row : panel.EquipGrid->SortItemList())
            slots.push_back(row.inventoryInfoIndex);
        return slots;
    };
    // Steps 15, 3, 0 and 0: the higher step comes first, and of the two equal helmets the later
    // slot, 3, precedes 0. The saddle, the stone and the closed slot 60 are left out.
    EXPECT_EQ(listed(), (Ids{2, 59, 3, 0}));
    // News about a saddle switches the list from helmets to saddles, so only slot 1 remains.
    BroadCastMessenger::Broadcast(BCMsgID::UI_INVENTORY_UPDATE, Saddle);
    EXPECT_EQ(listed(), Ids{1}) << "what changes comes into sight";
}

/// What the popup tells of an attempt, and whether it can go on.
TEST_F(SoulAnimalEquipTest, EveryResultOfAnAttemptCanBePutAway) {
    Connect();
    const struct {
        const char* name;
        int32_t stone, from, result, becomes;
        int32_t now;      // what the saddle is afterwards
        const char* step; // that the result tells; none when the server refuses
        bool goesOn;
    } cases[] = {
        {"better", Stone, Saddle + 3, 1, Saddle + 4, Saddle + 4, "4", true},
        {"the best", Stone, Saddle + 14, 1, Saddle + 15, Saddle + 15, "15", false},
        {"lost", Stone, Saddle + 3, 0, 0, 0, "Lost", false},
        {"kept", DivineStone, Saddle + 3, 0, 0, Saddle + 3, "3", true},
        {"refused", Stone, Saddle + 3, -1, 0, Saddle + 3, nullptr, true},
    };
    UISoulAnimalEquipPanel& panel = Dress();
    for (const auto& [name, stone, from, result, becomes, now, step, goesOn] : cases) {
        SCOPED_TRACE(name);
        // The row before may have changed or lost the saddle and used stones, so both are set
        // again and the panel is redrawn before the next press.
        own.mEquipInfo[7].mSocketInfo[1] = from;
        Put(6, stone, 5);
        panel.Refreash();
        panel.EquipSlots[1]->OnClickButton();
        panel.EquipInfoPopup->OnClickBtn_Ehance();
        UISoulAnimalEquipEnhance& popup = *window.AnimalEquipEnhance;
        EXPECT_FALSE(panel.AnimalCam->Object().Active());
        TapSlot(window.AnimalEquipEnhance->MaterialGrid, 6);
        popup.OnClickButton_Enhance();
        // An ordinary stone can cost the piece, so the player is asked first and nothing is sent
        // before the OK. The divine one goes out without a question.
        if (stone != DivineStone) {
            EXPECT_TRUE(server.TakeRequests().empty());
            EXPECT_EQ(screens.popup->LBCenterMsg->Text(), VDStringTable::Get(990806));
            screens.popup->OnClickOK();
        }
        popup.OnClickButton_Close();
        EXPECT_TRUE(popup.Object().Active()) << "not before the answer";
        // The -1 is the worn animal, 1 the socket of the saddle and 6 the slot of the stone.
        EXPECT_EQ(Sent(1).at(0), (Ids{119, -1, 1, 6}));
        Receive(186, result, -1, 1, 900000, becomes);
        Pass(3);
        EXPECT_EQ(own.mEquipInfo[7].mSocketInfo[1], now);
        const bool succeeds = result == 1;
        // A refusal has no step to tell, so neither effect may appear.
        EXPECT_EQ(popup.EffectSuccess->Object().Active(), step && succeeds);
        EXPECT_EQ(popup.EffectFail->Object().Active(), step && !succeeds);
        const Ref<Label> told = succeeds ? popup.EffectSuccess->levelafterLabel : popup.EffectFail->afterLabel;
        EXPECT_TRUE(!step || told->Text() == step) << told->Text();
        const UIEnhanceEffect::Slot& piece = succeeds ? popup.EffectSuccess->slot : popup.EffectFail->slot;
        EXPECT_TRUE(!step || piece.equipmentMark->Active()) << "the animal wears it";
        popup.OnClickButton_EffectBack();
        // Leaving the effect returns to the popup while the piece can still rise. A piece that is
        // lost or at step 15 closes the popup at once, and closing it again must do no harm.
        EXPECT_EQ(popup.Object().Active(), goesOn);
        popup.OnClickButton_Close();
        EXPECT_FALSE(popup.Object().Active());
        EXPECT_TRUE(panel.AnimalCam->Object().Active());
        // Reaching step 15 sends one extra request and the other rows none. It is taken here so
        // that the next row finds only its own.
        server.TakeRequests(now == Saddle + 15); // the news of it
    }
}

TEST_F(SoulAnimalEquipTest, WhoeverClosesAFailureAtOnceSeesWhatIsLost) {
    Connect();
    Put(6, Stone, 5);
    UISoulAnimalEquipPanel& panel = Dress();
    panel.EquipSlots[1]->OnClickButton();
    panel.EquipInfoPopup->OnClickBtn_Ehance();
    TapSlot(window.AnimalEquipEnhance->MaterialGrid, 6);
    UISoulAnimalEquipEnhance& popup = *window.AnimalEquipEnhance;
    popup.OnClickButton_Enhance();
    screens.popup->OnClickOK();
    Receive(186, 0, -1, 1, 900000, 0);
    // Long enough for the failure to appear, but earlier than the 3 seconds the other tests give
    // it, so it is closed while it plays.
    Pass(1.3f);
    ASSERT_TRUE(popup.EffectFail->Object().Active());
    popup.OnclickButton_FailBack();
    EXPECT_FALSE(popup.Object().Active());
    // The panel has to be redrawn even when the effect is cut short, or the lost saddle would
    // still be shown.
    EXPECT_EQ(panel.EquipSlots[1]->ItemIndex(), 0);
}

TEST_F(SoulAnimalEquipTest, TheBestGearSaysThatItGoesNoFurther) {
    Put(0, Helmet + 15);
    tab.ItemScrollView->ShowGroup(BagInGroups::INVEN_TYPE::ARMOR);
    TapSlot(tab.ItemScrollView, 0);
    EXPECT_EQ(Told([&] { tab.equipmentItemInfo->OnClickBtn_Ehance(); }), VDStringTable::Get(10446));
}

TEST_F(SoulAnimalEquipTest, AnAttemptNeedsAStoneSilverAndRoom) {
    Connect();
    // Two helmets lie in one stack, so the improved one cannot stay in its slot and needs room
    // elsewhere. That is what the last check is about.
    Put(0, Helmet, 2);
    Put(1, Stone, 5);
    tab.ItemScrollView->ShowGroup(BagInGroups::INVEN_TYPE::ARMOR);
    TapSlot(tab.ItemScrollView, 0);
    tab.equipmentItemInfo->OnClickBtn_Ehance();
    UISoulAnimalEquipEnhance& popup = *window.AnimalEquipEnhance;
    const auto told = [&] { return Told([&] { popup.OnClickButton_Enhance(); }); };
    // One obstacle is removed at a time, which fixes the order of the checks: the stone, then the
    // silver, where 99999 is one too few, then room in the bag.
    EXPECT_EQ(told(), VDStringTable::Get(10421));
    TapSlot(window.AnimalEquipEnhance->MaterialGrid, 1);
    own.mInventorySilverMoney = 99999;
    EXPECT_EQ(told(), VDStringTable::Get(10418));
    own.mInventorySilverMoney = 100000;
    for (int32_t slot = 2; slot < own.mInventoryInfoSize; ++slot)
        Put(slot, 11101);
    EXPECT_EQ(told(), VDStringTable::Get(10793));
    // Replaces one of the fillers. The bag is still full, but the improved helmet can stack here,
    // so the attempt goes through.
    Put(7, Helmet + 1); // the better one joins this
    EXPECT_EQ(told(), "");
    // For a piece in the bag the animal field is -2, followed by the slot of the piece and that of
    // the stone.
    EXPECT_EQ(Sent(1).at(0), (Ids{119, -2, 0, 1}));
}

TEST_F(SoulAnimalEquipTest, AnAttemptWaitsUntilTheConnectionIsFree) {
    Connect();
    Put(0, Helmet);
    Put(1, Stone, 5);
    window.Hear(ItemDeed::EnhanceAnimalGear, 0, Helmet);
    TapSlot(window.AnimalEquipEnhance->MaterialGrid, 1);
    // While the connection waits for another answer the request is held back. The second press
    // must not add another.
    Network().mWaitForPacketResult = true;
    window.AnimalEquipEnhance->OnClickButton_Enhance();
    window.AnimalEquipEnhance->OnClickButton_Enhance();
    Pass(1);
    EXPECT_TRUE(server.TakeRequests().empty());
    // The held attempt counts as running even though nothing has been sent.
    EXPECT_TRUE(window.AnimalEquipEnhance->OnEnhance());
    Network().mWaitForPacketResult = false;
    Pass(0.5f);
    // Once the connection is free the request goes out by itself, one for the two presses.
    EXPECT_EQ(Sent(1).size(), 1u);
}

} // namespace
