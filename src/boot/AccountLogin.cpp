/*
 * Reads an id and a password from two input fields, asks the network for the server list and, if
 * that succeeds, hands the account to the login panel and moves the title on. A click does the
 * checks that need no waiting; SignIn runs as a routine for the rest. Refusals from both end in
 * Refuse, which shows the reason and returns the title to its login step.
 */
#include "boot/AccountLogin.h"

#include "boot/BGPanelUI.h"
#include "boot/COMMONPanelUI.h"
#include "boot/LOGINPanelUI.h"
#include "boot/TitleController.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Settings.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextInput.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/ScreenAtlas.h"
#include "ui/framework/UIController.h"

using namespace engine;

void AccountLogin::Initialize() {
    Network().Close();
    if (const Ref<Atlas> texts = Data().GetTextAtlas(); logoSprite && texts)
        logoSprite->SetAtlas(texts);
    IdInput->SetValue(Settings().Text(LOGINPanelUI::StoredId));
    PwInput->SetValue(Credentials().Text(LOGINPanelUI::StoredPassword));
    if (S00_APP_DEF::ASSET_BUNDLE_MODE)
        setBGSprite();
}

void AccountLogin::setBGSprite() {
    for (const auto& [sprite, name] :
         {std::pair{IDBG, "UI_IMG_10X10"}, {PWBG, "UI_IMG_10X10"}, {LOGINBG, "UI_BTN_MAX"}})
        WearScreenAtlas(sprite, name);
}

// Only showing touches the background. Index 2 is BACKGROUND_004 in BGPanelUI's list, and hiding
// this panel leaves that picture in place.
void AccountLogin::SetActive(bool isActive) {
    Object().SetActive(isActive);
    if (const Ref<BGPanelUI> background = UIController::Find<BGPanelUI>("BG"); background && isActive)
        background->ChangeBgTexture(2);
}

void AccountLogin::OnClickAccountLogin() {
    Global().PLAY_UI_EFFECT_SOUND(1);
    const std::string id = IdInput->Value(), password = PwInput->Value();
    if (id.empty())
        return Refuse(VDStringTable::Get(100005));
    if (password.empty())
        return Refuse(VDStringTable::Get(100006));
    Run(SignIn(id, password));
}

// Both strings are taken by value, because the routine goes on after OnClickAccountLogin and its
// locals have gone.
Routine AccountLogin::SignIn(std::string id, std::string password) {
    co_await Network().AskForServers(true);
    // mLocateResult is read only after this wait; 0 lets the sign-in go on, and other values are
    // turned into a message.
    if (Network().mLocateResult != 0) {
        Refuse(LOGINPanelUI::NET_ErrorMessage(Network().mLocateResult));
        co_return;
    }
    S01_GLOBAL_OBJECT& global = Global();
    global.mLoginType = E_LOGIN_TYPE::E_EDITOR;
    global.mGuest = false;
    if (const Ref<LOGINPanelUI> panel = UIController::Find<LOGINPanelUI>("LOGIN"))
        panel->SetAccountData(id, password);
    TitleController::Instance->ChangeTitleStep(UtilitySetting::E_TITLESCENE_UI_TYPE::TITLE);
}

// The message is set before the step changes. COMMONPanelUI spares a line that is new since its
// last frame, so a fade in the same frame does not wipe out the reason.
void AccountLogin::Refuse(const std::string& message) {
    COMMONPanelUI::ShowError(message);
    TitleController::Instance->ChangeTitleStep(UtilitySetting::E_TITLESCENE_UI_TYPE::LOGIN);
}

DESCRIBE(AccountLogin, Component, logoSprite, IdInput, PwInput, IDBG, PWBG, LOGINBG, OnClickAccountLogin);
