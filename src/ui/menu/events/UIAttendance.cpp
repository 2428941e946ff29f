/*
 * Carries the number of a tapped tab to the attendance window by broadcast. A tab gets its title
 * and number from SetAttendanceInfo and sends UI_EVENT_SIGN when clicked; UIAttendance listens for
 * that message only while it is shown, and its handler does nothing with the number.
 */
#include "ui/menu/events/UIAttendance.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Grid.h"
#include "ui/framework/Widgets.h"
#include "ui/menu/events/UIInfinityScrollView.h"

using namespace engine;

DESCRIBE(UIAttendance, Component, AttendanceObj, EtcScrollViewObj);
DESCRIBE(UIAttendanceBook, Component, LBTitle, Grid);
DESCRIBE(UIAttendanceInfinityList, Component, InfinityScrollView);
DESCRIBE(UIAttendanceTab, Component, LBTitle, EventTrigger, Index);
DESCRIBE(AttendanceBookItem, Component, LBCount, USIcon, USCheck, USSelect);

void UIAttendance::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_EVENT_SIGN, this, &UIAttendance::SetEventListDlg);
}

void UIAttendance::Hidden() {
    BroadCastMessenger::RemoveListener(BCMsgID::UI_EVENT_SIGN, this, &UIAttendance::SetEventListDlg);
}

void UIAttendanceInfinityList::Hidden() {
    if (InfinityScrollView)
        for (const Ref<SceneObject>& child : InfinityScrollView->Object().Children())
            Destroy(child);
}

void UIAttendanceTab::SetAttendanceInfo(const std::string& title, int32_t eventIndex) {
    UtilitySetting::SET_LABEL_FIXCOLOR(LBTitle, title);
    // SetClickEvent reads Index at the moment of the click, so calling this again changes what the
    // same button sends.
    Index = eventIndex;
    if (EventTrigger)
        EventTrigger->clicked.Set({this, &UIAttendanceTab::SetClickEvent});
}

void UIAttendanceTab::SetClickEvent() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_EVENT_SIGN, Index);
}
