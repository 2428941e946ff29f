#pragma once

#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/menu/events/UIDayAttendanceItem.h"

#include <array>

/// The calendar of a package that gives gold for 20 days, and a gift for each five days in a row.
class UIDayAttendance : public UISubPopupBase {
public:
    using State = UIDayAttendanceItem::State;
    static constexpr int32_t ATTENDANCE_DAY = 20;
    static constexpr int32_t Runs = 4; // of five days
    using RunStates = std::array<State, Runs>;

    Ref<Grid> grid;
    Ref<SceneObject> ReceiveBtnObj;
    std::vector<Ref<UIDayAttendanceItem>> AttendanceItemList;
    std::vector<State> ItemStateArr;
    RunStates Reward5DaysItemStateArr{};
    Array<Ref<SceneObject>> DisableReward5DaysObj; // cover a gift that is not due yet
    Array<Ref<Sprite>> CheckReward5DaysObj, ArrowsObj;
    bool IsNotReceived = false; // today's gold

    void Init();
    void UpdateUI();
    std::vector<State> GetItemStateArr();
    void CreateItems();
    static RunStates GetReward5DaysInfo(const std::vector<State>& itemStateArr);
    void SetReward5DaysUI(const RunStates& reward5DaysInfo);
    void Confirm();
    void ClosePopup() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ServerDayGoldCheckSuccess();
    bool HasRoom() const;
};
