/*
 * Picks a way to sign in and then asks the network for the servers. Initialize shows either the
 * typed form or the platform buttons, and after that ChangeStep drives the panel. One step brings
 * up the form, the other starts CoLogin, which hands over to TitleController or shows why the list
 * did not come.
 */
#include "boot/LOGINPanelUI.h"

#include "boot/AccountLogin.h"
#include "boot/COMMONPanelUI.h"
#include "boot/PlatformLogin.h"
#include "boot/TitleController.h"
#include "core/Debug.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "engine/device/Browser.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"

using namespace engine;

// Exactly one of the two roots ends up active, chosen by SOCIAL_LOGIN_CHECK. Both are initialized
// whichever is shown, as ChangeStep may swap to the form later.
void LOGINPanelUI::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    TestLoginRoot->Initialize();
    LoginRoot->Initialize();
    setactivate(false);
    UIObj::Initialize(depth);
    const bool social = S00_APP_DEF::SOCIAL_LOGIN_CHECK();
    TestLoginRoot->SetActive(!social);
    LoginRoot->SetActive(social);
}

void LOGINPanelUI::ChangeStep(int32_t nextStep) {
    switch (nextStep) {
    case AskForServers:
        // Outside bundle mode this step does nothing.
        if (S00_APP_DEF::ASSET_BUNDLE_MODE)
            Run(CoLogin());
        break;
    case ShowForm:
        TestLoginRoot->SetActive(true);
        LoginRoot->SetActive(false);
        break;
    default:
        Debug::LogFormat("!!!!! NEXT STEP INDEX ERROR !!!!! {0}", nextStep);
    }
}

Routine LOGINPanelUI::CoLogin() {
    constexpr int32_t tooOld = 4;
    co_await Network().AskForServers(true);
    const int32_t result = Network().mLocateResult;
    if (result == 0) {
        TitleController::Instance->ChangeTitleStep(UtilitySetting::E_TITLESCENE_UI_TYPE::TITLE);
        Global().PLAY_UI_EFFECT_SOUND(1);
        co_return;
    }
    COMMONPanelUI::ShowError(NET_ErrorMessage(result));
    // Result 4 gets a second popup, whose confirmation opens the download page.
    if (result == tooOld)
        UIController::Instance()->SetActiveQAPopup(QA_POPUP_TYPE::VERSION_INFO_ERROR, "",
                                                   {this, &LOGINPanelUI::onCallbackConfirmUpdateOk}, {});
}

void LOGINPanelUI::onCallbackConfirmUpdateOk() {
    OpenWebPage("page.download");
}

void LOGINPanelUI::SetAccountData(const std::string& id, const std::string& pw) {
    if (!id.empty()) {
        ID = UtilitySetting::id = id;
        Settings().Set(StoredId, id);
    }
    if (!pw.empty()) {
        PW = UtilitySetting::pw = pw;
        Credentials().Set(StoredPassword, pw);
    }
}

std::string LOGINPanelUI::NET_ErrorMessage(int32_t resultIndex) {
    static constexpr int32_t texts[] = {100011, 100012, 100013, 100014, 100012, 100015};
    // Results 1 to 6 index the table shifted by one: 3 reads texts[2], which is 100013. Zero,
    // negatives and 7 upward fall back to 100012.
    const bool known = resultIndex >= 1 && resultIndex <= int32_t(std::size(texts));
    return VDStringTable::Get(known ? texts[resultIndex - 1] : 100012);
}

DESCRIBE(LOGINPanelUI, UIObj, TestLoginRoot, LoginRoot);
