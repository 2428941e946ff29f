#pragma once

#include "engine/scene/Callback.h"
#include "ui/framework/popups/UIPopUpBase.h"

/// Asks with two buttons that say what they do. As in the message box, an action that is not given stays as it
/// was, and the buttons do not close the popup.
class UIPopUpResourceCommon : public UIPopUpBase {
public:
    Ref<Sprite> BtnIconSprite; // what a button costs
    Ref<Label> rightBtn, leftBtn;
    Callback confirmCallback, cancelCallback;

    void SetActiveConfrimPopup(const std::string& titleStr, const std::string& contentStr,
                               const std::string& leftBtnStr, const std::string& rightBtnStr, int32_t resourceType,
                               const Callback& onConfirmCallback, const Callback& onCancelCallback);
    void SetIcom(int32_t resourceType);

    void setTitleMsg(const std::string& message);
    void setContentMsg(const std::string& message);
    void setLeftBtn(const std::string& message);
    void setRightBtn(const std::string& message);
    void setActive(bool isActive);

    void OnClickOK() { confirmCallback(); }
    void OnClickCancel() { cancelCallback(); }

    static void Describe(Description& d);
};
