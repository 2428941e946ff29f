/*
 * Listens for SERVER_SOCIAL_LINK_FINISH while the popup is shown and hides it when that arrives.
 * The Facebook button only starts the sign-in and leaves the popup open until then.
 */
#include "ui/settings/options/UIAccountLinkPopup.h"

#include "boot/SocialManager.h"
#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"

DESCRIBE(UIAccountLinkPopup, UISubPopupBase, OnClickFacebookLinkButton, OnClickGoogleLinkButton, OnClickIOSLinkButton,
         OnClickBackButton);

void UIAccountLinkPopup::Shown() {
    UISubPopupBase::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_SOCIAL_LINK_FINISH, this, &UIAccountLinkPopup::DeActive);
}

void UIAccountLinkPopup::Hidden() {
    UISubPopupBase::Hidden();
    // Pairs with AddListener in Shown; without it, each showing would add a listener to those left
    // from before.
    BroadCastMessenger::RemoveListeners(this);
}

void UIAccountLinkPopup::OnClickFacebookLinkButton() {
    if (SocialManager::instance)
        SocialManager::instance->FacebookSignInLink();
}

void UIAccountLinkPopup::DeActive() {
    Object().SetActive(false);
}
