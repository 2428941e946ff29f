/*
 * Offers Initialize and SetActive to the login panel, while the taps arrive at private handlers
 * that Describe lists. Two button sets are held, one for each platform.
 */
#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"

class LoginBtnControl;

/// The ways to sign in without typing.
class PlatformLogin : public Component {
public:
    void Initialize();
    void SetActive(bool isActive) { Object().SetActive(isActive); }

    static void Describe(Description& d);

private:
    void OnClickPlatformLogin(); // Google
    void OnClickFacebookLogin();
    void OnClick_IOSLogin();
    void OnClick_GuestLogin();
    void OnClickExit();

    // Called by the timer that OnClickPlatformLogin starts, not by the sign-in's answer.
    void RetryLogin() { IsLoginButtonClick = false; }
    void OnConfirm_CreateGuest();
    void OnCancle_CreateGuest();
    void To_GuestLogin(const std::string& guid);

    Ref<LoginBtnControl> androidRoot, iosRoot;
    bool IsLoginButtonClick = false; // the Google button is locked
};
