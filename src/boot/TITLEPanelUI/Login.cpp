#include "boot/TITLEPanelUI.h"

#include "boot/COMMONPanelUI.h"
#include "boot/LOGINPanelUI.h"
#include "boot/TitleController.h"
#include "core/ReturnToTitle.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Fights.h"
#include "ui/economy/store/AppsFlyerManager.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/UIPopUpCommon.h"

#include <algorithm>

using namespace engine;
using E_TITLESCENE_UI_TYPE = UtilitySetting::E_TITLESCENE_UI_TYPE;

namespace {

constexpr int32_t Accepted = 0, AwaitsDeletion = 14, Blocked = 8, CannotBeOpened = 15; // answers to a login

/// Why the server refused. It names the end of a block in eight digits: year, month, day and the last whole hour.
std::string Reason(int32_t result, int32_t blockInfo) {
    static constexpr int32_t texts[] = {100031, 100032, 100033, 100034, 100035, 100036, 100037,
                                        100038, 100039, 100040, 100012, 100041, 12225};
    if (result == Blocked) {
        const std::string until = Format("{0:D8}", blockInfo);
        const auto part = [&](size_t at) { return ParseInt(until.substr(at, 2), 0); };
        return VDStringTable::Get(10385) + VDStringTable::Get(100038, 2000 + part(0), part(2), part(4), part(6) + 1);
    }
    if (result == CannotBeOpened)
        return VDStringTable::Get(990620);
    return VDStringTable::Get(result >= 1 && result <= int32_t(std::size(texts)) ? texts[result - 1] : 100012);
}

/// How the account signs in; the form counts as one way of many.
E_LOGIN_TYPE SignInKind() {
    const S01_GLOBAL_OBJECT& global = Global();
    if (!S00_APP_DEF::SOCIAL_LOGIN_CHECK())
        return E_LOGIN_TYPE::E_EDITOR;
    return global.mGuest ? E_LOGIN_TYPE::E_GUEST : global.mLoginType;
}

bool SignsInByAddress() {
    const E_LOGIN_TYPE kind = SignInKind();
    return kind == E_LOGIN_TYPE::E_GOOGLE || kind == E_LOGIN_TYPE::E_FACEBOOK;
}

/// Whether the service that he signs in with has told who the player is.
bool IsKnown() {
    const S01_GLOBAL_OBJECT& global = Global();
    if (SignsInByAddress())
        return !global.SocialID.empty() && !global.UserEmailAdress.empty();
    return SignInKind() != E_LOGIN_TYPE::E_APPLE || !global.SocialID.empty();
}

std::string AccountName() {
    switch (SignInKind()) {
    case E_LOGIN_TYPE::E_EDITOR:
        return Settings().Text(LOGINPanelUI::StoredId);
    case E_LOGIN_TYPE::E_GUEST:
        return Settings().Text(LOGINPanelUI::StoredGuest);
    default:
        return Global().UserEmailAdress;
    }
}

bool CreatingClosed(const TITLEPanelUI::CreateStates& mayCreate) {
    const bool extension = Data().OnExtensionServer();
    return mayCreate.total == 1 ||
           std::ranges::count(std::span(mayCreate.tribes).first(extension ? 4 : 3), 1) == (extension ? 4 : 3);
}

} // namespace

Routine TITLEPanelUI::CoServerConnect() {
    const SERVER_INFO server = ServerInfos[size_t(currentSelectServerIndex())];
    if (server.mServerState == 1) {
        COMMONPanelUI::ShowError(10382);
        co_return;
    }
    if (!IsKnown()) {
        COMMONPanelUI::ShowError(11986);
        TitleController::Instance->ChangeTitleStep(E_TITLESCENE_UI_TYPE::LOGIN);
        co_return;
    }
    if (!checkCanConnect())
        co_return;
    setConnectBtnColliderEnabler(false);
    Global().SelectRealServerNumber = server.mServerNumber;
    S02_NETWORK_OBJECT& network = Network();
    co_await network.Connect(server.mServerIP, server.mServerPort);
    if (network.mConnectResult == 0) {
        co_await NextFrame();
        AppsFlyerManager::InitSDK();
        SendLogin();
        co_await Until([&] { return !network.mWaitForPacketResult || !network.Connected(); });
    }
    if (waitConnectResult) { // no answer has come, and a late one must not let him in
        COMMONPanelUI::ShowError(network.mConnectResult == 1 ? 100011 : 100012);
        network.Close();
        setCanConnect();
    }
    setConnectBtnColliderEnabler(true);
}

bool TITLEPanelUI::checkCanConnect() {
    if (waitConnectResult) {
        COMMONPanelUI::ShowError(12047);
        return false;
    }
    waitConnectResult = true;
    UIController::Instance()->SetActiveServerLoadingSequence(true);
    return true;
}

void TITLEPanelUI::setCanConnect() {
    waitConnectResult = false;
    UIController::Instance()->SetActiveServerLoadingSequence(false);
}

void TITLEPanelUI::setConnectBtnColliderEnabler(bool isActive) {
    UtilitySetting::SET_ENABLE_BOXCOLLIDER(isActive, connectBtnCollider);
}

void TITLEPanelUI::SendLogin() {
    const E_LOGIN_TYPE kind = SignInKind();
    const std::string password = kind == E_LOGIN_TYPE::E_EDITOR ? Credentials().Text(LOGINPanelUI::StoredPassword)
                                                                : S00_APP_DEF::PlatformPassword();
    Network().T_LOAD(S00_APP_DEF::mVERSION_VALUE, kind, AccountName(), SignsInByAddress() ? Global().SocialID : "",
                     password);
}

void TITLEPanelUI::R_LOAD_OK(int32_t result, int32_t tBlockInfo, const std::string& tG_ID,
                             const Array<G_AVATAR_INFO>& tG_AVATAR_INFO, const CreateStates& mayCreate) {
    setConnectBtnColliderEnabler(true);
    setCanConnect();
    if (result == AwaitsDeletion) {
        AskToRestore(tBlockInfo);
    } else if (result != Accepted) {
        COMMONPanelUI::ShowError(Reason(result, tBlockInfo));
        Network().Close();
    } else {
        try {
            LogIn(tG_ID, tG_AVATAR_INFO, mayCreate);
        } catch (const Failure&) { // the tables of this kind of server cannot be used
            COMMONPanelUI::ShowError(UtilitySetting::SetNetworkErrorMessage(-3));
            throw; // which ends the connection
        }
    }
}

void TITLEPanelUI::LogIn(const std::string& account, const Array<G_AVATAR_INFO>& characters,
                         const CreateStates& mayCreate) {
    Data().LoadCsvData();
    TitleController::Instance->LoadPanels();

    S01_GLOBAL_OBJECT& global = Global();
    global.mG_ID = account;
    Array<G_AVATAR_INFO>& own = global.mG_AVATAR_INFO;
    for (int i = 0; i < std::min(own.Length(), characters.Length()); ++i)
        own[i].Assign(characters[i]);
    global.LimitTotalCreateState = mayCreate.total;
    global.LimiTribe1_CreateState = mayCreate.tribes[0];
    global.LimiTribe2_CreateState = mayCreate.tribes[1];
    global.LimiTribe3_CreateState = mayCreate.tribes[2];
    global.LimiTribe4_CreateState = mayCreate.tribes[3];

    UtilitySetting::USE_HOSIN_SKILL_DELAY_T_INITIATE = false;
    UtilitySetting::DELTA_HOSIN_USE_T = 0;
    UtilitySetting::HOSIN_UI_AMOUNT = 0;
    checkReVisitUser();

    const auto exists = [&](int slot) { return slot < own.Length() && !own[slot].mAvatarName.empty(); };
    int slot = std::max(UtilitySetting::GetSavedAvatarSlot() - 1, 0);
    for (int first = 0; !exists(slot) && first < own.Length(); ++first)
        if (exists(first))
            slot = first;
    if (exists(slot)) {
        UtilitySetting::SetCurrAvatarSlot(slot + 1);
        TitleController::Instance->ChangeTitleStep(E_TITLESCENE_UI_TYPE::CHAR_SELECT);
    } else if (CreatingClosed(mayCreate)) {
        COMMONPanelUI::ShowError(10384);
        Network().Close();
    } else {
        UtilitySetting::SetCurrAvatarSlot(1);
        TitleController::Instance->ChangeTitleStep(E_TITLESCENE_UI_TYPE::CHAR_CREATE);
    }
}

/// For who has signed in with the wrong service or account.
void TITLEPanelUI::OnClickBack() {
    PlayPressSound();
    if (!waitConnectResult)
        LogOut();
}

void TITLEPanelUI::AskToRestore(int32_t deletionTime) {
    constexpr float patience = 180;
    CallLater(&TITLEPanelUI::RestoreCancel, patience);
    const Callback leave(this, &TITLEPanelUI::RestoreCancel);
    if (DateTime::FromUnix(deletionTime) < UtcNow())
        UIController::Instance()->SetActiveQAPopup(QA_POPUP_TYPE::MEMBERSHIP_DELETED, "", leave, leave);
    else
        UIController::Instance()->SetActiveQAPopup(QA_POPUP_TYPE::MEMBERSHIP_RESTORE, "",
                                                   {this, &TITLEPanelUI::RestoreAccount}, leave);
}

void TITLEPanelUI::RestoreAccount() {
    CancelCalls(&TITLEPanelUI::RestoreCancel);
    Network().T_RESTORE_ACCOUNT(AccountName());
}

void TITLEPanelUI::RestoreCancel() {
    Network().Close();
    Quit();
}

/// Some days after a player made his first character the makers want to know that he is still there.
void TITLEPanelUI::checkReVisitUser() {
    const std::vector<std::string> first = Split(Settings().Text("FIRST_CONNECT_DAYTIME"), '_');
    const int32_t day = first.size() > 2 ? ParseInt(first[2], 0) : 0;
    if (day == 0)
        return;
    for (const auto& [days, name] : {std::pair{1, "DAY_2"}, {2, "DAY_3"}, {4, "DAY_5"}, {6, "DAY_7"}})
        if (LocalNow().Day() - day == days)
            Global().SetFirebaseLogEvent(3, name);
}
