/*
 * Checks that trading with another player neither loses nor doubles goods, however a trade ends.
 * Begin opens a trade with Sohee, Ask moves goods or silver in and out of it, and Deal locks or
 * approves. Own and AfterTrade count everything the player has and would have, so a test compares
 * whole possessions instead of single slots. AfterTrade has to be taken before the deed that may
 * complete the trade, since it reads the offers still lying there.
 */
#include "testworld/zone/Trades.h"
#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Dealings.h"
#include "testworld/zone/Fights.h"

using namespace testworld;

namespace {

/// How many there are of each thing; silver has number 0.
using Possessions = std::map<int32_t, int64_t>;

class TradesTest : public ZoneGuest {
protected:
    TradesTest() { Come(0); }

    // The script makes Sohee ask, and the player says yes; without both there is no partner.
    void Begin() {
        constexpr int32_t yes = 1;
        Steer("ask trade Sohee");
        Ask(38, int32_t(TradeAnswer), yes, 0);
    }
    void Deal(DealingSort sort) {
        const int32_t partner = FindStroller(zone, "Sohee")->index;
        Ask(38, int32_t(sort), partner, NumberOf(partner));
    }
    // Things without a count are taken as one. Entries that come to 0 are erased, because a map
    // with a thing counted 0 would differ from one without it.
    template <class Items> static void Add(Possessions& sum, const Items& items, int64_t sign) {
        for (const ITEM_FACTOR& item : items)
            if (item.mIndex != 0)
                sum[item.mIndex] += sign * std::max(item.mDuplication, 1);
        std::erase_if(sum, [](const auto& entry) { return entry.second == 0; });
    }
    // What lies ready for trade still belongs to him, so moving it there and back leaves the sum
    // unchanged.
    Possessions Own() const {
        Possessions own{{0, zone.character.mInventorySilverMoney + zone.character.mTradeSilverMoney}};
        Add(own, zone.character.mInventoryInfo, 1);
        Add(own, zone.character.mTradeInfo, 1);
        return own;
    }
    /// What the trade would make of it.
    Possessions AfterTrade() const {
        // Own silver on offer goes and the partner's comes: of 1000 with 300 offered against 77,
        // 777 remain. Goods follow the same way, first his own taken off, then the offers added.
        Possessions own = Own();
        own[0] += zone.trade.silver - zone.character.mTradeSilverMoney;
        Add(own, zone.character.mTradeInfo, -1);
        Add(own, zone.trade.offers, 1);
        return own;
    }
    // Uses up the answers it looks through, so it can be asked only once after each deed.
    bool IsCompleted() {
        constexpr int32_t completed = 3;
        return std::ranges::any_of(Hear(DealingAnswered), [](const std::string& answer) {
            return Number(answer, 0) == completed && Number(answer, 4) == Approval;
        });
    }
};

TEST_F(TradesTest, WhoeverIsTornFromATradeHasHisGoodsBack) {
    constexpr int32_t puts = 25, iron = 1019;
    const int32_t slot = SlotOf(zone, iron), amount = AmountIn(zone, slot);
    Ask(puts, slot, 3, 0);
    Enter(zone);
    // Goods laid out without a trade survive coming in again; only a trade that is broken off
    // gives them back.
    EXPECT_EQ(zone.character.mTradeInfo[0].mDuplication, 3) << "it lay ready without a trade";
    Begin();
    Ask(puts, slot, 4, 1);
    Enter(zone);
    // The 3 from before the trade return together with the 4 put in during it.
    EXPECT_EQ(AmountIn(zone, slot), amount);
    EXPECT_EQ(zone.character.mTradeInfo[1].mIndex, 0);
}

TEST_F(TradesTest, ABlowEndsItAndSaysSo) {
    constexpr int32_t puts = 25, iron = 1019, somebodyWasHit = 3;
    const int32_t slot = SlotOf(zone, iron), amount = AmountIn(zone, slot);
    const Side own{PlayerSort, Zone::OwnIndex}, robber{MonsterSort, 0};
    Begin();
    Ask(puts, slot, 4, 0);
    // Clears the answers from the beginning of the trade, so that the first one below tells of the
    // blow.
    Hear(DealingAnswered);
    // Neither a miss nor a blow that the player deals himself ends the trade; only the third,
    // which hits him, does.
    TellHit(zone, own, HitKind::Missed, robber, 5, 0);
    TellHit(zone, robber, HitKind::Plain, own, 16, 9);
    EXPECT_NE(zone.trade.partner, 0);
    TellHit(zone, own, HitKind::Plain, robber, 5, 9);
    EXPECT_EQ(zone.trade.partner, 0);
    EXPECT_EQ(AmountIn(zone, slot), amount);
    EXPECT_EQ(Number(Hear(DealingAnswered).at(0), 0), somebodyWasHit);
}

TEST_F(TradesTest, NothingIsLostOrDoubledWhoeverLeavesWhenever) {
    std::mt19937 chance(7);
    // Gives 0 up to and including most, so any(6) - 1 runs from -1 to 5 and also tries a slot that
    // does not exist.
    const auto any = [&](int32_t most) { return int32_t(chance() % (most + 1)); };
    // Locking and approving stand here several times to be drawn more often; otherwise few trades
    // would ever be completed.
    const std::function<void()> deeds[] = {
        [&] { Ask(25, any(60), any(3), any(6) - 1); },
        [&] { Ask(25, -1, any(300000), -1); },
        [&] { Ask(26, any(6) - 1, any(3), any(60)); },
        [&] { Ask(26, -1, any(300000), -1); },
        [&] { Deal(LockGoods); },
        [&] { Deal(LockGoods); },
        [&] { Deal(Approval); },
        [&] { Deal(Approval); },
        [&] { Deal(any(8) == 0 ? StopTrading : Approval); },
        [&] { testworld::Steer(zone, "trade adds 11102"); },
        [&] { testworld::Steer(zone, "trade takes-back " + std::to_string(any(5))); },
        [&] { testworld::Steer(zone, any(8) == 0 ? "trade leaves" : "trade pays 77"); },
        [&] { any(20) == 0 ? Enter(zone) : Steer("pass 0.5"); }, // the line was lost, and the player comes again
        [&] { Steer("pass 0.5"); },
        [&] { Steer("pass 0.5"); },
    };
    int completed = 0;
    for (int i = 0; i < 4000; ++i) {
        if (zone.trade.partner == 0)
            Begin();
        Hear(0);
        // Both are taken before the deed: afterwards either nothing may have changed or exactly
        // the whole trade has happened, with nothing between.
        const Possessions before = Own(), traded = AfterTrade();
        deeds[any(std::size(deeds) - 1)]();
        const bool isCompleted = IsCompleted();
        completed += isCompleted;
        ASSERT_EQ(Own(), isCompleted ? traded : before) << "after " << i;
    }
    // If hardly any trade were completed, the loop would have tested only that nothing changes.
    EXPECT_GT(completed, 20);
}

TEST_F(TradesTest, WhoHasNoRoomGetsNothingAndKeepsHisOwn) {
    Begin();
    Steer("trade adds 11102");
    // Fills each free slot after the trade has begun, so the offered item finds no place. The
    // filling is done before the possessions are counted.
    for (int32_t slot = 0; slot < zone.character.mInventoryInfoSize; ++slot)
        if (zone.character.mInventoryInfo[slot].mIndex == 0)
            zone.character.mInventoryInfo[slot] = Item(11101);
    const Possessions before = Own();
    Deal(LockGoods);
    Steer("pass 2");
    Hear(0);
    Deal(Approval);
    constexpr int32_t noRoom = 2;
    EXPECT_EQ(Number(Hear(DealingAnswered).at(0), 0), noRoom);
    EXPECT_EQ(Own(), before);
    EXPECT_NE(zone.trade.partner, 0) << "room can still be made";
}

TEST_F(TradesTest, OthersPayWhatTheSmithDoes) {
    constexpr int32_t puts = 25, takesBack = 26, iron = 1019;
    const int32_t smith = ItemTable().GET_SELL_COST_WITH_ITEM_DATA(iron);
    Begin();
    const auto paid = [&] {
        Steer("pass 2");
        return zone.trade.silver;
    };
    // The partner reckons anew as time passes: 3 pieces bring three times the smith's price, 2
    // more make it five, and taking 3 back leaves two.
    EXPECT_EQ(paid(), 0) << "nothing for nothing";
    Ask(puts, SlotOf(zone, iron), 3, 0);
    EXPECT_EQ(paid(), 3 * smith);
    Ask(puts, SlotOf(zone, iron), 2, 1);
    EXPECT_EQ(paid(), 5 * smith);
    Ask(takesBack, 0, 3, 0);
    EXPECT_EQ(paid(), 2 * smith);
}

TEST_F(TradesTest, ThingsAreExchangedWhileThereIsEnough) {
    constexpr int32_t ironToDark = 1011, iron = 1019, darkIron = 1020;
    const int32_t slot = SlotOf(zone, iron),
                  before = zone.character.mInventoryInfo[SlotOf(zone, darkIron)].mDuplication;
    zone.character.mInventoryInfo[slot].mDuplication = 20;
    std::string results;
    for (int i = 0; i < 3; ++i) {
        Ask(21, slot, ironToDark, -1);
        results += std::to_string(Number(Hear(ItemUsed).at(0), 0));
    }
    // 0 is success and 1 a refusal. Of 20, two exchanges can be paid but not a third, which must
    // then give nothing: the other kind grows by 2 only.
    EXPECT_EQ(results, "001") << "they are enough for two";
    EXPECT_EQ(zone.character.mInventoryInfo[SlotOf(zone, darkIron)].mDuplication, before + 2);
}

} // namespace
