/*
 * Checks the number pad with which an amount is chosen for trading, offering or discarding.
 * SetActivate opens it for a purpose and a stack, then digits, the maximum button or the slider
 * change currSelectedItemAmount, and OnClickConfirm either sends a request or tells why not. The
 * stack in the bag holds 120, which the expected amounts rest on.
 */
#include "ui/items/inventory/UIInven_Calculater.h"

#include "core/VDStringTable.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "tests/Notices.h"
#include "tests/ui/items/SampleBag.h"
#include "testworld/GameServer.h"

using namespace engine;

namespace {

constexpr int32_t Potion = 24, BagSlot = 3, TradeSlot = 2;

class UIInven_CalculaterTest : public SampleBag {
protected:
    UIInven_CalculaterTest() {
        ShowNotices();
        pad.CurrAmountLabel = Create("amount").Add<Label>();
        pad.Progress_Value = Create("slider").Add<Slider>();
        pad.Initialize();
        Put(BagSlot, Potion, 120);
    }
    void Open(int32_t purpose) { pad.SetActivate(purpose, true, Potion, BagSlot, TradeSlot); }
    // Older notices are dropped first, so the text belongs to this confirmation. An empty result
    // means that nothing was objected to.
    std::string Refusal() {
        Notices();
        pad.OnClickConfirm();
        const std::vector<std::string> told = Notices();
        return told.empty() ? "" : told[0];
    }

    UIInven_Calculater& pad = Create("pad").Add<UIInven_Calculater>();
};

TEST_F(UIInven_CalculaterTest, TakesDigitsOneByOne) {
    Open(UIInven_Calculater::TradeItem);
    pad.OnClick_No1();
    pad.OnClick_No2();
    pad.OnClick_No0();
    EXPECT_EQ(pad.CurrAmountLabel->Text(), "120");
    pad.OnClickBackSpace();
    // Backspace cuts off the last digit, 120 / 10 = 12. The third of the following presses finds 0
    // and has to leave it there.
    EXPECT_EQ(pad.currSelectedItemAmount, 12);
    pad.OnClickBackSpace();
    pad.OnClickBackSpace();
    pad.OnClickBackSpace();
    EXPECT_EQ(pad.currSelectedItemAmount, 0);
    EXPECT_EQ(Refusal(), VDStringTable::Get(100347));
    // Eleven nines do not fit into 32 bits, so the amount stops at the largest int32_t instead of
    // running over into negative numbers.
    for (int i = 0; i < 11; ++i)
        pad.OnClick_No9();
    EXPECT_EQ(pad.CurrAmountLabel->Text(), "2,147,483,647");
    EXPECT_EQ(Refusal(), VDStringTable::Get(100370));
}

TEST_F(UIInven_CalculaterTest, AsksForNoMoreThanThereIs) {
    testworld::GameServer zone(testworld::Role::Zone);
    ASSERT_EQ(Network().Connect_2("127.0.0.1", zone.Port()), 0);
    Open(UIInven_Calculater::TradeItem);
    pad.OnClickMax();
    // The maximum was taken at 120. Confirming has to compare it with the stack as it is now, and
    // a new press of the button then gives 100.
    own.mInventoryInfo[BagSlot].mDuplication = 100;
    EXPECT_EQ(Refusal(), VDStringTable::Get(100370)) << "the bag has changed since";
    pad.OnClickMax();
    EXPECT_EQ(Refusal(), "");
    const auto requests = zone.TakeRequests(1);
    ASSERT_EQ(requests.size(), 1u);
    EXPECT_EQ(std::tuple(requests[0].At<int32_t>(4), requests[0].At<int32_t>(8), requests[0].At<int32_t>(12)),
              std::tuple(BagSlot, 100, TradeSlot));
    EXPECT_TRUE(pad.IsActivateCalculater()) << "for the next slot";
    Network().Free(~0);
    pad.OnClickClear();
    pad.OnClick_No1();
    EXPECT_EQ(Refusal(), "") << "one is enough";
    EXPECT_EQ(zone.TakeRequests(1).at(0).At<int32_t>(8), 1);

    pad.Reset();
    own.mInventorySilverMoney = 2100000000;
    pad.SetActivate(UIInven_Calculater::DiscardSilver, true, -1, -1, 0);
    pad.OnClickMax();
    // The maximum for silver is capped at 2,000,000,000, below the 2,100,000,000 that are there.
    EXPECT_EQ(pad.currSelectedItemAmount, 2000000000);
    EXPECT_EQ(Refusal(), "");
    EXPECT_FALSE(pad.IsActivateCalculater());
}

TEST_F(UIInven_CalculaterTest, FollowsTheSlider) {
    Open(UIInven_Calculater::OfferItem);
    // The amount is the slider's share of 120, rounded up: 0.501 * 120 = 60.12 gives 61. At 0 it
    // is still one piece, never none.
    for (const auto& [value, amount] : {std::pair{0.f, 1}, {0.5f, 60}, {0.501f, 61}, {1.f, 120}}) {
        pad.Progress_Value->SetValue(value);
        pad.OnValueChange_Slider();
        EXPECT_EQ(pad.currSelectedItemAmount, amount) << value;
    }
}

TEST_F(UIInven_CalculaterTest, StaysShutForSlotsThatDoNotExist) {
    pad.SetActivate(UIInven_Calculater::TradeItem, true, Potion, 60, 0);
    EXPECT_FALSE(pad.IsActivateCalculater());
    pad.SetActivate(UIInven_Calculater::TradeItem, true, Potion, BagSlot, -1);
    EXPECT_FALSE(pad.IsActivateCalculater());
    // One notice for the bag slot and one for the trade place.
    EXPECT_EQ(Notices().size(), 2u);
}

} // namespace
