/*
 * Fills a popup with a title, a text and two button captions, and keeps the actions that its
 * buttons call. SetActiveConfrimPopup does this in one call and activates the object last, when
 * the texts are in place. It makes no use of the resource type; the icon changes through SetIcom.
 */
#include "ui/framework/popups/UIPopUpResourceCommon.h"

#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"

using namespace engine;

DESCRIBE(UIPopUpResourceCommon, UIPopUpBase, BtnIconSprite, rightBtn, leftBtn, OnClickOK, OnClickCancel);

void UIPopUpResourceCommon::SetActiveConfrimPopup(const std::string& titleStr, const std::string& contentStr,
                                                  const std::string& leftBtnStr, const std::string& rightBtnStr,
                                                  int32_t, const Callback& onConfirmCallback,
                                                  const Callback& onCancelCallback) {
    // After a call with both actions, a second one with only a confirm action replaces that one
    // and leaves the first call's cancel action on its button.
    if (onConfirmCallback)
        confirmCallback = onConfirmCallback;
    if (onCancelCallback)
        cancelCallback = onCancelCallback;
    setTitleMsg(titleStr);
    setContentMsg(contentStr);
    setLeftBtn(leftBtnStr);
    setRightBtn(rightBtnStr);
    setActive(true);
}

void UIPopUpResourceCommon::SetIcom(int32_t resourceType) {
    constexpr int32_t Gold = 0;
    // Type 0 sets the coin; another type leaves the sprite as it was.
    if (resourceType == Gold)
        UtilitySetting::SET_SPRITE(BtnIconSprite, "UI_ICON_GOLD-COIN_40X40");
}

void UIPopUpResourceCommon::setTitleMsg(const std::string& message) {
    UtilitySetting::SET_LABEL(LBTitle, message);
}

void UIPopUpResourceCommon::setContentMsg(const std::string& message) {
    UtilitySetting::SET_LABEL(LBDesc_B, message);
}

void UIPopUpResourceCommon::setLeftBtn(const std::string& message) {
    UtilitySetting::SET_LABEL_FIXCOLOR(leftBtn, message);
}

void UIPopUpResourceCommon::setRightBtn(const std::string& message) {
    UtilitySetting::SET_LABEL_FIXCOLOR(rightBtn, message);
}

void UIPopUpResourceCommon::setActive(bool isActive) {
    Object().SetActive(isActive);
}
