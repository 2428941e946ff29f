/*
 * Tests the twenty-day and seven-day attendance calendars, with the clock set to noon on 10
 * January 2024. A calendar is defined by its last day, written as a number like 20240120, and by
 * the times at which days were taken. From these the popup gives each day a state, and confirming
 * sends a request for today. The server's answer, or midnight passing, changes the states of an
 * open popup.
 */
#include "ui/menu/events/UIDayAttendance.h"

#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "engine/base/Clock.h"
#include "tests/ui/hud/PlayScreenTest.h"
#include "ui/framework/MakeScreen.h"
#include "ui/menu/events/UIDay7AttendancePopup.h"

#include <gmock/gmock.h>

using namespace engine;
using enum UIDayAttendanceItem::State;
using testing::ElementsAre;

namespace {

// Four o'clock UTC is noon eight hours further east, well inside the day, so a small shift cannot
// move it to another date.
int32_t Noon(int day) {
    return int32_t(DateTime(2024, 1, day, 4).Unix()); // of the service
}

class UIDayAttendanceTest : public PlayScreenTest {
protected:
    UIDayAttendanceTest() {
        Enter();
        SetLocal(DateTime(2024, 1, 10, 12));
    }
    template <class Popup> Ref<Popup> Open(const char* name) {
        const Ref<Popup> popup = MakeScreen<Popup>(name, root);
        popup->Init();
        return popup;
    }
    // The last day fixes the first: 20240120 covers 1 to 20 January, 20240125 covers 6 to 25
    // January. The date must be set before Open, because Init works out the states.
    Ref<UIDayAttendance> Open20Days(int32_t lastDay) {
        character.mDayGoldBuyDate = lastDay;
        return Open<UIDayAttendance>("UI_DayAttendancePopup");
    }
    // Reading the requests takes them away, and lifting the wait lets the next click send again
    // without an answer.
    bool WasAsked(int32_t request) {
        const auto heard = Heard();
        net.mWaitForPacketResult = false;
        return std::ranges::any_of(heard, [&](const auto& one) { return one.kind.id == request; });
    }
    // Empties the first freeSlots slots and puts one item into each of the others, overwriting
    // what an earlier case left.
    void FillBag(int32_t freeSlots) {
        for (int32_t slot = 0; slot < character.mInventoryInfoSize; ++slot)
            Give(slot, slot < freeSlots ? 0 : 2004, slot < freeSlots ? 0 : 1);
    }
};

TEST_F(UIDayAttendanceTest, TodaysGoldIsTakenOnce) {
    // Day 8 is left out and becomes FAILED, while day 10 is today and stays AVAILABLE. The index
    // is the day less one because this calendar begins on the 1st.
    for (const int day : {1, 2, 3, 4, 5, 6, 7, 9})
        character.mDayGoldAddDate[day - 1] = Noon(day);
    const Ref<UIDayAttendance> popup = Open20Days(20240120);
    EXPECT_THAT(popup->ItemStateArr, ElementsAre(CHECKED, CHECKED, CHECKED, CHECKED, CHECKED, CHECKED, CHECKED, FAILED,
                                                 CHECKED, AVAILABLE, DISABLED, DISABLED, DISABLED, DISABLED, DISABLED,
                                                 DISABLED, DISABLED, DISABLED, DISABLED, DISABLED));
    EXPECT_TRUE(popup->ReceiveBtnObj->Visible());
    popup->Confirm();
    EXPECT_TRUE(WasAsked(83));
    Notices();
    Receive(134, 1, 0, 0);
    EXPECT_TRUE(popup->ReceiveBtnObj->Visible()) << "the server has refused";
    // Result 0 accepts; then come the index of the day, 9 for the 10th, and the time it was taken.
    Receive(134, 0, 9, Noon(10));
    EXPECT_FALSE(popup->ReceiveBtnObj->Visible());
    EXPECT_THAT(Notices(), ElementsAre(VDStringTable::Get(10390), VDStringTable::Get(10390)));
    BroadCastMessenger::Broadcast(BCMsgID::UI_DEAD);
    Frames(0.1f);
    EXPECT_FALSE(popup);
}

TEST_F(UIDayAttendanceTest, MidnightBringsTheNextDay) {
    character.mDayGoldAddDate[9] = Noon(10);
    // The week ends on the 11th, so the new day is its seventh and last, index 6.
    character.mDayGoldBuyDate_7Days = 20240111;
    const Ref<UIDayAttendance> popup = Open20Days(20240120);
    const auto week = Open<UIDay7AttendancePopup>("UI_Day7AttendancePopup");
    EXPECT_FALSE(popup->ReceiveBtnObj->Visible());
    SetLocal(DateTime(2024, 1, 11, 0, 0, 1));
    // Both popups stay open and must notice the new date by themselves within about a second.
    Frames(1.1f);
    EXPECT_TRUE(popup->ReceiveBtnObj->Visible());
    EXPECT_EQ(popup->ItemStateArr[10], AVAILABLE);
    EXPECT_EQ(week->AttendanceStateArr[6], AVAILABLE);
}

TEST_F(UIDayAttendanceTest, GiftsNeedRoom) {
    const struct {
        int32_t lastDay;
        bool allTaken; // until today
        int32_t freeSlots;
        bool asks;
    } cases[] = {{20240125, true, 0, false},
                 {20240125, true, 1, true},
                 {20240125, false, 0, true},
                 {20240110, false, 1, false},
                 {20240110, false, 2, true}};
    for (const auto& [lastDay, allTaken, freeSlots, asks] : cases) {
        SCOPED_TRACE(testing::Message() << lastDay << " " << allTaken << " " << freeSlots);
        std::ranges::fill(character.mDayGoldAddDate, 0);
        for (int day = 0; allTaken && day < 4; ++day) // the package began on the 6th
            character.mDayGoldAddDate[day] = Noon(6 + day);
        FillBag(freeSlots);
        const Ref<UIDayAttendance> popup = Open20Days(lastDay);
        Notices();
        popup->Confirm();
        EXPECT_EQ(WasAsked(83), asks);
        EXPECT_EQ(Notices().size(), asks ? 0u : 1u);
        // Closed so that the next case starts with a popup of its own.
        popup->ClosePopup();
    }
}

TEST_F(UIDayAttendanceTest, SevenDaysHaveTheirOwnCalendar) {
    // The week runs from 8 to 14 January, so today is index 2 and the two days before it are lost.
    character.mDayGoldBuyDate_7Days = 20240114;
    const auto popup = Open<UIDay7AttendancePopup>("UI_Day7AttendancePopup");
    EXPECT_THAT(popup->AttendanceStateArr,
                ElementsAre(FAILED, FAILED, AVAILABLE, DISABLED, DISABLED, DISABLED, DISABLED));
    popup->OnClickConfirmButton();
    EXPECT_TRUE(WasAsked(111));
    Receive(180, 0, 2, Noon(10));
    EXPECT_EQ(popup->AttendanceItems[2]->state, CHECKED);
    EXPECT_FALSE(popup->ConfirmButtonObj->Visible());
    // Today is already taken, so a further click must not send anything.
    popup->OnClickConfirmButton();
    EXPECT_FALSE(WasAsked(111));
}

TEST_F(UIDayAttendanceTest, ARunIsWorthItsWorstDay) {
    const std::vector<UIDayAttendanceItem::State> days = {
        CHECKED, CHECKED, CHECKED, CHECKED,   CHECKED,  CHECKED, DISABLED, FAILED,  DISABLED, DISABLED,
        CHECKED, CHECKED, CHECKED, AVAILABLE, DISABLED, CHECKED, CHECKED,  CHECKED, CHECKED,  AVAILABLE};
    // Each five days give one state, the worst winning: FAILED before DISABLED, then AVAILABLE,
    // then CHECKED. The third run has three CHECKED, an AVAILABLE and a DISABLED, and so counts as
    // DISABLED.
    EXPECT_THAT(UIDayAttendance::GetReward5DaysInfo(days), ElementsAre(CHECKED, FAILED, DISABLED, AVAILABLE));
}

} // namespace
