/*
 * Tests the screen on which eggs are laid into nests, hatch by the clock and are opened. Nest
 * contents live in the character's mEggInfo, and ActivateUI or a Nest message brings them onto the
 * slots. Tapping a nest leads to a question or to the egg selection, and agreeing sends a request
 * if gold, eggs and bag room allow it. The answers come in through Receive, and what an egg held
 * is shown by an effect object that later eggs use again. Time is driven by the tests, so
 * countdowns pass only as they direct.
 */
#include "ui/menu/companions/UISoulAnimalTrainer.h"

#include "core/BroadCastMessenger.h"
#include "core/VDLocalization.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/CopyOf.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/items/slots/UIInvenItem.h"
#include "ui/menu/companions/UISoulAnimalEffect.h"
#include "ui/menu/companions/UISoulAnimalSelectionPop.h"

using namespace engine;

namespace {

// Listener that only counts its calls, to show that a broadcast goes out once and not repeatedly.
struct Counter : Tracked {
    int times = 0;
    void Count() { ++times; }
};

class UISoulAnimalTrainerTest : public PlayScreenTest {
protected:
    using State = E_SOULANIMAL_SLOT_STATE;
    enum Message { Use = 21, Buy = 89, Bag = 34, Nest = 150, Bought = 151, Used = 46 };
    enum Item { Spotted = 2501, River = 2502, White = 2503, Horse = 2601, Oats = 1145 };
    // Now is the Unix time at which each test starts. FromBox and CameWithIt are reasons sent with
    // a Bag message: the first marks what the egg itself held, the second the extras that fill
    // ExtraSlots.
    static constexpr int32_t Now = 1000000, FromBox = 48, CameWithIt = 107;

    UISoulAnimalTrainerTest() {
        TieRealTimeToFrames(true);
        SetUtc(DateTime::FromUnix(Now));
        // Five hours ahead is more than the river egg still needs, so a countdown on local time
        // would show it as hatched.
        SetLocal(DateTime::FromUnix(Now + 5 * 3600)); // the device's zone must not matter
        Data().LoadCsvData();
        VDLocalization::RESetup();
        Enter();
        // Exactly the price of a nest; a later test takes one gold away to be refused.
        character.mGoldMoney = 500;
        // Nests 0 to 2 are open, which makes nest 3 the one for sale and leaves nest 4 locked.
        character.mEggInfoSize = 3;
        Lay(0, Spotted, Now - 1);
        Lay(1, River, Now + 3 * 3600 + 6);
        trainer = MakeScreen<UISoulAnimalTrainer>("UISoulAnimalTrainer", screens.Object());
        InitializeScreen(*trainer);
        screens.AddCurrentSceneUIPrefabs(trainer);
        trainer->ActivateUI();
    }
    // The tie between clock and frames outlives the fixture, so it has to be undone for the tests
    // that follow.
    ~UISoulAnimalTrainerTest() override { TieRealTimeToFrames(false); }

    // Column 0 holds the egg and column 1 the Unix time at which it is hatched; two zeros make an
    // empty nest. Only the record changes here, so a screen already open needs ActivateUI
    // afterwards.
    void Lay(int32_t nest, int32_t egg, int32_t time) {
        character.mEggInfo(nest, 0) = egg;
        character.mEggInfo(nest, 1) = time;
    }
    UISoulAnimalHatchingSlot& At(int32_t nest) { return *trainer->_hatchingManager->_slots[nest]; }
    void TapNest(int32_t nest) { At(nest).OnClickCurrSlot(); }
    // Needs an open popup, so a test that calls it also proves that a question was asked.
    void Answer(bool yes = true) { yes ? screens.popup->OnClickOK() : screens.popup->OnClickCancel(); }
    std::string Question() { return screens.popup ? screens.popup->LBCenterMsg->Text() : ""; }
    // The kind is a position in the selection: 1 is the river egg, 2 the white one. OnClick_Select
    // takes no argument and learns the choice from the sending button, so the Sending object must
    // stay alive until the call is over.
    void Choose(int32_t kind) {
        const Sending button(trainer->_selectionPop->eggInfos[kind]->Child("choose"));
        trainer->_selectionPop->OnClick_Select();
    }
    void Gain(int32_t reason, int32_t slot, int32_t item) {
        auto gained = Fresh<ITEM_FACTOR>();
        gained.mIndex = item;
        gained.mDuplication = 1;
        Receive(Bag, reason, slot, gained);
    }

    Ref<UISoulAnimalTrainer> trainer;
};

TEST_F(UISoulAnimalTrainerTest, NestsShowWhatTheRecordSays) {
    const State states[] = {State::HATCHING_COMPLETE, State::HATCHING, State::OPEN, State::CAN_OPEN, State::NOT_OPEN};
    for (int32_t nest = 0; nest < int32_t(std::size(states)); ++nest)
        EXPECT_EQ(At(nest).GetSlotState(), states[nest]) << nest;
    EXPECT_EQ(At(0)._eggIcon->SpriteName(), "002_02501_3.IMG");
    EXPECT_EQ(At(1)._remainHatchingTimeLabel->Text(), "03:00:05");
    EXPECT_EQ(At(3)._slotLockIcon->SpriteName(), "UI_IMG_EGG_OPEN");
    // A nest that is still hatching and one that is not yet for sale both ignore the tap.
    for (const int32_t idle : {1, 4}) {
        TapNest(idle);
        EXPECT_FALSE(screens.popup || trainer->_selectionPop->Object().Active());
    }
    // The egg is due 6 seconds after the three hours. One second of frames makes 4, still too
    // early, and another 2.5 make 6.5.
    SetUtc(DateTime::FromUnix(Now + 3 * 3600 + 3));
    Frames(1);
    EXPECT_EQ(At(1).GetSlotState(), State::HATCHING);
    Frames(2.5f);
    EXPECT_EQ(At(1).GetSlotState(), State::HATCHING_COMPLETE);

    // The size must not be taken as a count of slots to walk through, since the screen has far
    // fewer.
    character.mEggInfoSize = 2000000000; // whatever the server says
    Lay(9, 77, Now);
    trainer->ActivateUI();
    EXPECT_EQ(At(9).GetSlotState(), State::HATCHING_COMPLETE);
    TapNest(9);
    EXPECT_FALSE(screens.popup) << "nobody knows that egg";
}

TEST_F(UISoulAnimalTrainerTest, BuysANestForGold) {
    TapNest(3);
    EXPECT_NE(Question().find("500"), std::string::npos);
    Answer(false);
    EXPECT_FALSE(screens.popup || net.mWaitForPacketResult);
    TapNest(3);
    Answer();
    EXPECT_FALSE(screens.popup);
    EXPECT_TRUE(net.mWaitForPacketResult);
    // A Nest message carries the number of open nests, the nest, its egg and its time. Four open
    // nests mean that nest 3 is bought and nest 4 is next for sale.
    Receive(Nest, 4, 3, 0, 0);
    Receive(Bought, 0);
    EXPECT_EQ(At(3).GetSlotState(), State::OPEN);
    EXPECT_EQ(At(4).GetSlotState(), State::CAN_OPEN);

    // Clears old requests and notices, so that the checks below see only the failed purchase.
    Asked(0);
    Notices();
    character.mGoldMoney = 499;
    TapNest(4);
    Answer();
    EXPECT_EQ(Notices().size(), 1);
    EXPECT_FALSE(net.mWaitForPacketResult);
}

TEST_F(UISoulAnimalTrainerTest, LaysTheChosenEgg) {
    Give(6, River, 2);
    TapNest(2);
    EXPECT_TRUE(trainer->_selectionPop->Object().Active());
    EXPECT_EQ(trainer->_selectionPop->_remainCounts[1]->Text(), "2");
    Choose(2);
    Notices();
    Answer();
    EXPECT_EQ(Notices(), std::vector<std::string>{"You have no white egg."});
    TapNest(2);
    Choose(1);
    Answer();
    // Bag slot 6, where the river eggs lie, and then nest 2.
    EXPECT_EQ(Asked(Use), "6 2 -1 ");

    Counter counter;
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_AMOUNT_EGG, &counter, &Counter::Count);
    Receive(Nest, 3, 2, int32_t(River), Now + 3600);
    EXPECT_EQ(At(2).GetSlotState(), State::HATCHING);
    // The broadcast is given half a second to arrive, which would also expose one repeated every
    // frame.
    Frames(0.5f);
    EXPECT_EQ(counter.times, 1);

    // With 500 gold the same egg was accepted above; 299 is too little.
    character.mGoldMoney = 299;
    Lay(2, 0, 0);
    trainer->ActivateUI();
    TapNest(2);
    Choose(1);
    Answer();
    EXPECT_EQ(Notices(), std::vector<std::string>{"You have too little gold to hatch the river egg."});
}

TEST_F(UISoulAnimalTrainerTest, ShowsWhatWasInAnEggAndThenInTheNext) {
    TapNest(0);
    Answer();
    // Opening sends -3 in the place where laying sends a bag slot, followed by the nest.
    EXPECT_EQ(Asked(Use), "-3 0 -1 ");
    Gain(FromBox, 5, Horse);
    const Ref<UISoulAnimalEffect> result = trainer->_soulAnimalEffect;
    ASSERT_TRUE(result);
    Gain(CameWithIt, 6, Oats);
    Gain(CameWithIt, 7, Oats);
    Receive(Nest, 3, 0, 0, 0);
    Notices();
    Receive(Used, 0, 0, 0, 0);
    EXPECT_TRUE(Notices().empty()) << "nothing tells it before the egg opens";
    EXPECT_EQ(result->_egg->SpriteName(), "UI_img_pet_egg");
    EXPECT_TRUE(result->_effectEggObj->Active());
    Frames(2.5f);
    EXPECT_TRUE(result->_resultObjs->Active()) << "the clip ends by showing it";
    const auto animals = [&] { return result->_resultObjs->ChildCount() - 1; }; // beside the page
    EXPECT_EQ(animals(), 1);
    EXPECT_EQ(result->ExtraSlots.size(), 2);
    // The horse has three abilities, so the fourth label stays hidden.
    EXPECT_TRUE(result->animalAbilityLabels[2]->Object().Active());
    EXPECT_TRUE(result->animalAbilityLabels[0]->Text().find('%') != std::string::npos) << "how much it gives";
    EXPECT_FALSE(result->animalAbilityLabels[3]->Object().Active());

    Lay(0, White, Now - 1);
    trainer->ActivateUI();
    TapNest(0);
    Answer();
    Gain(FromBox, 8, Horse);
    // The second egg arrives while the first result is still open and must reuse that object,
    // clearing out the earlier animal.
    EXPECT_EQ(trainer->_soulAnimalEffect, result);
    EXPECT_EQ(result->_eggPieces[7]->SpriteName(), "3_piece03");
    EXPECT_EQ(animals(), 1) << "not one over the other";
    Gain(FromBox, 9, Oats);
    EXPECT_EQ(animals(), 0) << "an item alone";
    EXPECT_TRUE(result->invenItem->Object().Active());
    Gain(CameWithIt, 10, Oats);
    // The two slots made for the first egg are kept. With a single extra now, the second is hidden
    // and not removed.
    EXPECT_EQ(result->ExtraSlots.size(), 2);
    EXPECT_FALSE(result->ExtraSlots[1]->Object().Active());
    result->OnClickMoveToSoulAnimalTrainer();
    Frames(0.1f);
    EXPECT_FALSE(trainer->_soulAnimalEffect);
    EXPECT_TRUE(trainer->Object().Active());
}

TEST_F(UISoulAnimalTrainerTest, AFullBagKeepsTheEggClosed) {
    // 297 filled slots of 300 leave three free, which is not enough. Emptying slot 0 makes four,
    // and the same egg can be opened.
    character.mInventoryInfoSize = 300;
    for (int32_t slot = 0; slot < 297; ++slot)
        Give(slot, Oats, 1);
    TapNest(0);
    Answer();
    EXPECT_EQ(Asked(Use), "");
    Give(0, 0, 0);
    TapNest(0);
    Answer();
    EXPECT_EQ(Asked(Use), "-3 0 -1 ");
}

} // namespace
