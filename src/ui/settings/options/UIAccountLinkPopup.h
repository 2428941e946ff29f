#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

/// Where a guest ties his account to one of another service, so that it is not lost with the device.
class UIAccountLinkPopup : public UISubPopupBase {
public:
    void Init() {}
    void OnClickFacebookLinkButton();
    // These services do not link accounts yet.
    void OnClickGoogleLinkButton() {}
    void OnClickIOSLinkButton() {}
    void OnClickBackButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void DeActive();
};
