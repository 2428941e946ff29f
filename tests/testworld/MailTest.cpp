/*
 * Plays a guest in a zone who asks for letters by number and checks that goods arrive once, for
 * the right receiver, and that none are lost when bag or mailbox is full. The tests arrange
 * mailbox, bag and market directly in the server's state, then send requests and compare the
 * answers with that state.
 */
#include "testworld/zone/Mail.h"

#include "tests/testworld/ZoneGuest.h"
#include "testworld/zone/Bag.h"

using namespace testworld;

namespace {

class MailTest : public ZoneGuest {
protected:
    MailTest() { Come(0); }
    /// 0 when it was handed over.
    int32_t Take(int32_t place) {
        Hear(0);
        Ask(81, place, 0);
        // A missing answer fails here through at(0) instead of passing as a number.
        return Number(Hear(MailHandedOver).at(0), 0);
    }
    // Refers to the server's own mailbox, so a test both sees and changes what the next request
    // will meet.
    engine::Array<MAILBOX_FACTOR>& box = zone.mail.account.mMailboxInfo;
};

TEST_F(MailTest, GoodsAreHandedOverOnceToWhomTheyAreFor) {
    const int32_t item = box[0].mItemIndex;
    ASSERT_NE(item, 0) << "something waits for who comes for the first time";
    // Both are noted before anything is taken; the first letter must add exactly two to that slot.
    const int32_t slot = SlotOf(zone, item), before = AmountIn(zone, slot);
    EXPECT_EQ(Take(0), 0);
    EXPECT_EQ(AmountIn(zone, slot), before + 2);
    EXPECT_NE(Take(0), 0) << "it is gone";
    box[1].mReceiver = "Other";
    box[2].mLimitTime = 0;
    // Place 1 is addressed to another and place 2 has run out. The other numbers check that odd
    // places are refused as well.
    for (const int32_t refused : {1, 2, -1, 50, 2000000000})
        EXPECT_NE(Take(refused), 0) << refused;
    // Leaves no slot free, so that the letter at place 3, good in itself, can fail only for want
    // of room.
    for (ITEM_FACTOR& slot : zone.character.mInventoryInfo)
        slot.mIndex = 11101;
    EXPECT_NE(Take(3), 0) << "the bag is full";
    EXPECT_NE(box[3].mItemIndex, 0) << "it waits";
}

TEST_F(MailTest, NothingIsLostWhileTheClockIsWrong) {
    constexpr int32_t years = 3000;
    const int32_t waits = box[0].mItemIndex;
    SetClockOn(years);
    // Sent between the two changes of the clock, so its time is far from that of the letters
    // already there. It must not push out the first one.
    SendReward(zone, Item(11103));
    SetClockOn(-years);
    EXPECT_EQ(box[0].mItemIndex, waits);
    EXPECT_EQ(Take(0), 0);
}

TEST_F(MailTest, WhoeverTakesAnotherNameLeavesNothingBehind) {
    constexpr int32_t change = 2;
    const auto hindrance = [&] {
        Ask(147, change);
        return Number(Hear(ChangeChecked).at(0), 0);
    };
    // The values are the server's answers: 0, 1 and 2 in this order.
    enum { None, Goods, Mails };
    EXPECT_EQ(hindrance(), Mails);
    for (MAILBOX_FACTOR& mail : box)
        mail.mReceiver = "Other";
    EXPECT_EQ(hindrance(), None);
    // Stops the test here if there is no offer, since the next line needs the first one.
    ASSERT_FALSE(zone.market.offers.empty());
    zone.market.offers[0].mSeller = zone.character.mAvatarName;
    EXPECT_EQ(hindrance(), Goods);
}

TEST_F(MailTest, WhatFindsNoRoomComesByMailAsItIs) {
    constexpr int32_t sword = 11103, jewel = 40101, swords = 60, full = 11101;
    std::ranges::fill(zone.character.mInventoryInfo, Item(full));
    Hear(0);
    for (int32_t number = 1; number <= swords; ++number) {
        ITEM_FACTOR prize = Item(sword);
        // Serves as a mark from 1 to 60, by which each sword is recognised when it comes out, and
        // shows together with the jewel that nothing of the item was changed.
        prize.mImprove = number;
        prize.mSocketInfo[0] = jewel;
        Give(zone, prize);
    }
    EXPECT_EQ(Hear(MailHasCome).size(), size_t(swords));
    std::set<int32_t> taken;
    const auto takeAll = [&] {
        Ask(80);
        for (int32_t place = 0; place < box.Length(); ++place)
            if (!box[place].mSender.empty() && box[place].mItemIndex == sword) {
                // Frees the only slot, so the sword must land there. The one taken before is
                // thrown away; its mark is already in the set.
                zone.character.mInventoryInfo[0].Initialize();
                EXPECT_EQ(Take(place), 0);
                EXPECT_EQ(zone.character.mInventoryInfo[0].mSocketInfo[0], jewel);
                taken.insert(zone.character.mInventoryInfo[0].mImprove);
            }
    };
    takeAll();
    EXPECT_LT(taken.size(), size_t(swords)) << "some wait until the mailbox has room";
    // The first round emptied places for the swords that were still waiting, and together both
    // rounds must bring all 60.
    takeAll();
    EXPECT_EQ(taken.size(), size_t(swords));
}

/// Whoever receives all stops at one that seems to stay where it is.
TEST_F(MailTest, EqualLettersAreToldApartByTheirTime) {
    constexpr int32_t sword = 11103, swords = 60, full = 11101;
    std::ranges::fill(box, Fresh<MAILBOX_FACTOR>());
    std::ranges::fill(zone.character.mInventoryInfo, Item(full));
    for (int32_t number = 0; number < swords; ++number)
        Give(zone, Item(sword));
    // As many rounds as there are swords beyond the mailbox's length: in each, one letter leaves
    // and the next to stand first must bear another time, though all else is equal.
    for (int32_t number = 0; number < swords - box.Length(); ++number) {
        const int32_t time = box[0].mSendTime;
        zone.character.mInventoryInfo[0].Initialize();
        EXPECT_EQ(Take(0), 0);
        Ask(80);
        EXPECT_NE(box[0].mSendTime, time) << number;
    }
}

} // namespace
