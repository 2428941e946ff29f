/*
 * Opens and closes the popups that the controller keeps in its own references, at most one of each
 * kind. The quit popup is made on opening and destroyed on closing, so its reference also serves
 * as the sign that it is open. The resource popup is made at its first use and filled again by
 * later calls, until ClearResourcePopup drops it.
 */
#include "ui/framework/UIController.h"

#include "ui/framework/MakeScreen.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpResourceCommon.h"

using namespace engine;

void UIController::ClearAllPopup() {
    ClearPopup();
    ClearDeadPopup();
}

// The quit popup

void UIController::OpenQuitPopup() {
    // A second request while the popup is up leaves the present one alone, so two never lie over
    // each other.
    if (objQuitPopup)
        return;
    objQuitPopup = Make("UIPopUpQuit", Object(), {0, 0, QUIT_POPUP_Z_POS});
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(true, objQuitPopup);
}

void UIController::OnCloseQuitPopup() {
    Destroy(objQuitPopup);
    // Emptied by hand so that OpenQuitPopup can make another and IsOpenUI stops counting this one.
    objQuitPopup = {};
}

// The resource popup

void UIController::SetActiveResourcePopup(const std::string& titleStr, const std::string& contentStr,
                                          const std::string& leftBtnStr, const std::string& rightBtnStr,
                                          int32_t resourceType, const Callback& onConfirmCallback,
                                          const Callback& onCancelCallback) {
    if (!PopUpResourceCommon)
        PopUpResourceCommon = MakeScreen<UIPopUpResourceCommon>("UIPopupResourceCommon", PopupRoot);
    // Tested again because making it can fail; the texts and both callbacks are then dropped, and
    // neither callback is called from here.
    if (PopUpResourceCommon)
        PopUpResourceCommon->SetActiveConfrimPopup(titleStr, contentStr, leftBtnStr, rightBtnStr, resourceType,
                                                   onConfirmCallback, onCancelCallback);
}

void UIController::ClearResourcePopup() {
    if (PopUpResourceCommon)
        Destroy(PopUpResourceCommon->Object());
    PopUpResourceCommon = {};
}
