/*
 * Draws a seven-day gold calendar and asks the server for today's gold. Each refresh works the day
 * states out anew from the gold package, which also sets IsNotReceived; that flag decides whether
 * the confirm button shows and whether a click sends anything. While shown, the popup refreshes on
 * a repeating call and on the server's success message.
 */
#include "ui/menu/events/UIDay7AttendancePopup.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/GoldPackage.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIDay7AttendancePopup, UISubPopupBase, AttendanceItems, ConfirmButtonObj, OnClickConfirmButton,
         OnClickCloseButton);

void UIDay7AttendancePopup::Shown() {
    UISubPopupBase::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_DAYGOLD_7_CHECK_SUCCESS, this,
                                    &UIDay7AttendancePopup::UpdateUI);
    CallEvery(&UIDay7AttendancePopup::UpdateUI, 1, 1); // midnight brings the next day
}

void UIDay7AttendancePopup::Hidden() {
    CancelCalls();
    BroadCastMessenger::RemoveListener(BCMsgID::SERVER_R_SHOP_DAYGOLD_7_CHECK_SUCCESS, this,
                                       &UIDay7AttendancePopup::UpdateUI);
    UISubPopupBase::Hidden();
}

std::vector<UIDay7AttendancePopup::State> UIDay7AttendancePopup::GetItemStateArr() {
    return UIDayAttendanceItem::StatesOf(GoldPackage::Of7Days(), IsNotReceived);
}

void UIDay7AttendancePopup::UpdateUI() {
    constexpr int32_t goldADay = 600;
    // Has to come before the button is set below, because it also writes IsNotReceived.
    AttendanceStateArr = GetItemStateArr();
    // The first item gets the ending "2" for its mark, so once taken it shows UI_IMG_CHECK2.
    for (int32_t day = 0; day < std::min(AttendanceItems.Length(), ATTENDANCE_DAY); ++day)
        if (const Ref<UIDayAttendanceItem>& item = AttendanceItems[day])
            item->UpdateUI(day + 1, goldADay, AttendanceStateArr[size_t(day)], day == 0 ? "2" : "");
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(IsNotReceived, ConfirmButtonObj);
}

void UIDay7AttendancePopup::OnClickConfirmButton() {
    if (IsNotReceived)
        Network().T_DAY_GOLD_7DAYS(); // refused while another answer is awaited
}
