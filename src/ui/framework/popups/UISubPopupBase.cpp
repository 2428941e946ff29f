/*
 * Closes the popup on UI_DEAD, for which it listens only while shown, and lets eCloseType decide
 * whether closing deactivates the object or destroys it.
 */
#include "ui/framework/popups/UISubPopupBase.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"

using namespace engine;

DESCRIBE(UISubPopupBase, Component, eCloseType);

void UISubPopupBase::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_DEAD, this, &UISubPopupBase::OnDeadPopup);
}

void UISubPopupBase::Hidden() {
    BroadCastMessenger::RemoveListener(BCMsgID::UI_DEAD, this, &UISubPopupBase::OnDeadPopup);
}

void UISubPopupBase::Close() {
    if (eCloseType == CloseType::DEACTIVE)
        Object().SetActive(false);
    else
        SafeDestroy(Object());
}
