/*
 * Declares a popup that keeps the states of seven days and whether today's gold waits, both
 * renewed by UpdateUI.
 */
#pragma once

#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/menu/events/UIDayAttendanceItem.h"

/// The calendar of a package that gives gold for 7 days.
class UIDay7AttendancePopup : public UISubPopupBase {
public:
    using State = UIDayAttendanceItem::State;
    static constexpr int32_t ATTENDANCE_DAY = 7;

    // May be shorter than seven or hold empty references; UpdateUI passes over those.
    Array<Ref<UIDayAttendanceItem>> AttendanceItems;
    Ref<SceneObject> ConfirmButtonObj;
    std::vector<State> AttendanceStateArr;
    // Written by GetItemStateArr as a side effect, so it is as fresh as the last UpdateUI.
    bool IsNotReceived = false; // today's gold

    void Init() { UpdateUI(); }
    void UpdateUI();
    std::vector<State> GetItemStateArr();
    void OnClickConfirmButton();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
