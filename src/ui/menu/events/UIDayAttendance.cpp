/*
 * Runs a calendar of twenty daily gold gifts with a further gift for each block of five days.
 * UpdateUI is the hub: it takes the day states from the gold package, makes the day items when
 * there are none yet, draws them, and folds the states into four block states for the gift marks.
 * Confirm checks the bag against those block states before it asks the server, and the server's
 * success message brings a redraw and a message to the player.
 */
#include "ui/menu/events/UIDayAttendance.h"

#include "core/BroadCastMessenger.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/GoldPackage.h"
#include "rules/InventorySearch.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIDayAttendance, UISubPopupBase, grid, ReceiveBtnObj, DisableReward5DaysObj, CheckReward5DaysObj, ArrowsObj,
         Confirm, ClosePopup);

namespace {

// Gives an empty reference past the end, so a scene with fewer than four marks is not indexed out
// of range.
template <class Part> Ref<Part> At(const Array<Ref<Part>>& parts, int32_t place) {
    return place < parts.Length() ? parts[place] : Ref<Part>();
}

} // namespace

void UIDayAttendance::Shown() {
    UISubPopupBase::Shown(); // closes it when the character dies
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_DAYGOLD_CHECK_SUCCESS, this,
                                    &UIDayAttendance::ServerDayGoldCheckSuccess);
    CallEvery(&UIDayAttendance::UpdateUI, 1, 1); // midnight brings the next day
}

void UIDayAttendance::Hidden() {
    CancelCalls();
    BroadCastMessenger::RemoveListener(BCMsgID::SERVER_R_SHOP_DAYGOLD_CHECK_SUCCESS, this,
                                       &UIDayAttendance::ServerDayGoldCheckSuccess);
    UISubPopupBase::Hidden();
}

void UIDayAttendance::Init() {
    Object().SetActive(true);
    UpdateUI();
}

std::vector<UIDayAttendance::State> UIDayAttendance::GetItemStateArr() {
    // Also sets IsNotReceived, which UpdateUI uses for the receive button.
    return UIDayAttendanceItem::StatesOf(GoldPackage::Of20Days(), IsNotReceived);
}

void UIDayAttendance::CreateItems() {
    const std::string folder = S00_APP_DEF::ASSET_BUNDLE_MODE ? "" : "AttendanceItems/";
    // Without a grid nothing is made and the list stays empty, so the next UpdateUI tries again.
    for (int32_t day = 0; grid && day < ATTENDANCE_DAY; ++day)
        if (const auto item = MakeScreen<UIDayAttendanceItem>(folder + "AttendanceItem", grid->Object()))
            AttendanceItemList.push_back(item);
    if (grid)
        grid->Layout();
}

void UIDayAttendance::UpdateUI() {
    constexpr int32_t goldADay = 200;
    ItemStateArr = GetItemStateArr();
    if (AttendanceItemList.empty())
        CreateItems();
    for (size_t day = 0; day < std::min(AttendanceItemList.size(), ItemStateArr.size()); ++day)
        AttendanceItemList[day]->UpdateUI(int32_t(day) + 1, goldADay, ItemStateArr[day], "");
    SET_ACTIVE_GAMEOBJECT(IsNotReceived, ReceiveBtnObj);
    Reward5DaysItemStateArr = GetReward5DaysInfo(ItemStateArr);
    SetReward5DaysUI(Reward5DaysItemStateArr);
}

// Needs at least 20 states, because each block reads five places from run * 5 on: run 2 reads days
// 10 to 14, counted from 0.
UIDayAttendance::RunStates UIDayAttendance::GetReward5DaysInfo(const std::vector<State>& itemStateArr) {
    constexpr int32_t days = 5;
    RunStates runs;
    for (int32_t run = 0; run < Runs; ++run) {
        const auto has = [&, first = itemStateArr.begin() + run * days](State state) {
            return std::find(first, first + days, state) != first + days;
        };
        State& whole = runs[size_t(run)] = State::CHECKED;
        // The order is the rule. Four CHECKED and one AVAILABLE give AVAILABLE, but two CHECKED,
        // one AVAILABLE and two DISABLED give DISABLED, and a single FAILED spoils the block
        // whatever else is in it. So AVAILABLE means that today's gold completes the block.
        for (const State state : {State::FAILED, State::DISABLED, State::AVAILABLE}) // the first that is there decides
            if (has(state)) {
                whole = state;
                break;
            }
    }
    return runs;
}

void UIDayAttendance::SetReward5DaysUI(const RunStates& reward5DaysInfo) {
    constexpr Color waiting(1, 0.92156863f, 0.015686275f, 1);
    for (int32_t run = 0; run < Runs; ++run) {
        const State state = reward5DaysInfo[size_t(run)];
        const bool isOver = state == State::CHECKED || state == State::FAILED;
        SET_SPRITE_COLOR(At(ArrowsObj, run), state == State::AVAILABLE ? waiting : Color());
        SET_ACTIVE_GAMEOBJECT(state == State::DISABLED, At(DisableReward5DaysObj, run));
        SET_ACTIVE_GAMEOBJECT(isOver, At(CheckReward5DaysObj, run));
        if (isOver)
            SET_SPRITE(At(CheckReward5DaysObj, run), state == State::CHECKED ? "UI_IMG_CHECK" : "UI_IMG_CANCLE");
    }
}

/// For the gift that today brings, and on the last day for what comes with it.
bool UIDayAttendance::HasRoom() const {
    constexpr int32_t gifts[Runs] = {1120, 1119, 1046, 1032}, slotsOnLastDay = 2;
    // Only the block that today completes is AVAILABLE, so at most one gift is looked up: on day
    // 9, counted from 0, that is gifts[1], 1119.
    for (size_t run = 0; run < Runs; ++run)
        if (Reward5DaysItemStateArr[run] == State::AVAILABLE && Get_InventoryEmptySlotIndex(gifts[run], 1) == -1)
            return false;
    // Today counts from 0, so the last day is 19; on other days this part asks for no free slots.
    return GoldPackage::Of20Days().Today() != ATTENDANCE_DAY - 1 || CheckEmptyInventorySlot(slotsOnLastDay);
}

void UIDayAttendance::Confirm() {
    if (!HasRoom())
        return Global().SHOW_MESSAGE_1(10388);
    Network().T_DAY_GOLD(); // refused while another answer is awaited
}

void UIDayAttendance::ServerDayGoldCheckSuccess() {
    // Comes first because the count below reads the ItemStateArr that it renews. All 20 days must
    // be CHECKED for message 10389; one missed day leads to 10390.
    UpdateUI();
    const bool hasAll = std::ranges::count(ItemStateArr, State::CHECKED) == ATTENDANCE_DAY;
    Global().SHOW_MESSAGE_1(hasAll ? 10389 : 10390);
}
