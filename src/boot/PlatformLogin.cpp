/*
 * Turns taps on the sign-in buttons into either a step of the login panel or a call to
 * SocialManager. When content does not come from bundles, the Google, Facebook and guest buttons
 * lead to the typed form instead. A guest needs no outside service: his identifier is read from
 * the settings, or made after a confirmation, and To_GuestLogin puts it into the global state
 * before the servers are asked for.
 */
#include "boot/PlatformLogin.h"

#include "boot/COMMONPanelUI.h"
#include "boot/LOGINPanelUI.h"
#include "boot/LoginBtnControl.h"
#include "boot/SocialManager.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Random.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

namespace {

// The result may be null when the panel is not found, so each caller tests it before use.
Ref<LOGINPanelUI> OwnScreen() {
    return UIController::Find<LOGINPanelUI>("LOGIN");
}

/// A guest is made once, though another window may have made him meanwhile; empty for none.
std::string KnownGuest() {
    Settings().Refresh();
    return Settings().Text(LOGINPanelUI::StoredGuest);
}

void PlayTap() {
    Global().PLAY_UI_EFFECT_SOUND(1);
}

/// Without content from bundles only the form signs in.
void SignInOr(void (SocialManager::*signIn)()) {
    // The member pointer lets the Google and Facebook buttons share this choice. It is called on
    // SocialManager::instance, which Initialize has to provide first.
    if (const Ref<LOGINPanelUI> panel = OwnScreen(); panel && !S00_APP_DEF::ASSET_BUNDLE_MODE)
        panel->ChangeStep(LOGINPanelUI::ShowForm);
    else if (panel)
        ((*SocialManager::instance).*signIn)();
}

} // namespace

void PlatformLogin::Initialize() {
    IsLoginButtonClick = false;
    // The manager keeps itself across scenes, so a later visit to the title finds the former one
    // and must not add a second.
    if (!SocialManager::instance)
        Create("SocialManager").Add<SocialManager>();
    androidRoot->Object().SetActive(true);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, iosRoot);
    androidRoot->SetAndroidButtons();
}

void PlatformLogin::OnClickPlatformLogin() {
    constexpr float locked = 10;
    // The exchange sets the lock and returns its former value: the first tap gets false and goes
    // on, a second one gets true and stops here.
    if (std::exchange(IsLoginButtonClick, true))
        return;
    // Only this timer releases the lock, whatever the sign-in answers.
    CallLater(&PlatformLogin::RetryLogin, locked);
    PlayTap();
    SignInOr(&SocialManager::GPGS_Login);
}

void PlatformLogin::OnClickFacebookLogin() {
    PlayTap();
    SignInOr(&SocialManager::FacebookSignIn);
}

void PlatformLogin::OnClick_IOSLogin() {
    PlayTap();
    if (const Ref<LOGINPanelUI> panel = OwnScreen();
        panel && (!S00_APP_DEF::SOCIAL_LOGIN_CHECK() || !S00_APP_DEF::ASSET_BUNDLE_MODE))
        panel->ChangeStep(LOGINPanelUI::ShowForm);
}

void PlatformLogin::OnClickExit() {
    PlayTap();
    if (const Ref<LOGINPanelUI> panel = OwnScreen())
        panel->ChangeStep(LOGINPanelUI::ShowForm);
}

void PlatformLogin::OnClick_GuestLogin() {
    PressSilently();
    const Ref<LOGINPanelUI> panel = OwnScreen();
    if (!panel)
        return;
    // Three cases in order: the form when social login or bundles are off, an immediate login for
    // a guest already stored, and otherwise the question whether to make one.
    if (!S00_APP_DEF::SOCIAL_LOGIN_CHECK() || !S00_APP_DEF::ASSET_BUNDLE_MODE)
        panel->ChangeStep(LOGINPanelUI::ShowForm);
    else if (const std::string known = KnownGuest(); !known.empty())
        To_GuestLogin(known);
    else
        UIController::Instance()->SetActive_ConfirmPopup(VDStringTable::Get(10517), VDStringTable::Get(11985), "",
                                                         {this, &PlatformLogin::OnConfirm_CreateGuest},
                                                         {this, &PlatformLogin::OnCancle_CreateGuest});
}

void PlatformLogin::OnConfirm_CreateGuest() {
    UIController::Instance()->ClearPopup(); // first: signing in may ask something else
    // Looked up again after the question, so that a guest stored in the meantime is used and not
    // overwritten.
    if (const std::string known = KnownGuest(); !known.empty())
        return To_GuestLogin(known);
    const std::string made = RandomIdentifier();
    constexpr int32_t notStored = 990210;
    if (!Settings().Set(LOGINPanelUI::StoredGuest, made)) // the next start would not know the guest any more
        return COMMONPanelUI::ShowError(VDStringTable::Get(notStored));
    To_GuestLogin(made);
}

void PlatformLogin::OnCancle_CreateGuest() {
    Global().mGuest = false;
    UIController::Instance()->ClearPopup();
}

// The identity is complete before ChangeStep, since the login starts from there. Clearing the
// address removes what an earlier account may have left.
void PlatformLogin::To_GuestLogin(const std::string& guid) {
    S01_GLOBAL_OBJECT& global = Global();
    global.SocialID = guid;
    global.UserEmailAdress.clear();
    global.mGuest = true;
    global.mLoginType = E_LOGIN_TYPE::E_GUEST;
    if (const Ref<LOGINPanelUI> panel = OwnScreen())
        panel->ChangeStep(LOGINPanelUI::AskForServers);
}

DESCRIBE(PlatformLogin, Component, androidRoot, iosRoot, OnClickPlatformLogin, OnClickFacebookLogin, OnClick_IOSLogin,
         OnClick_GuestLogin, OnClickExit);
