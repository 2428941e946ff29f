#include "boot/TITLEPanelUI.h"

#include "boot/AssetBundleManager.h"
#include "boot/COMMONPanelUI.h"
#include "boot/LOGINPanelUI.h"
#include "boot/TitleConnect.h"
#include "boot/TitleController.h"
#include "boot/TitleServerSelect.h"
#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/device/Browser.h"
#include "engine/device/Settings.h"
#include "engine/draw/Atlas.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/LOCATE_INFO.h"
#include "rules/Colours.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Scenes.h"
#include "ui/framework/Widgets.h"

#include <algorithm>

using namespace engine;
using namespace Colours;

namespace {

constexpr int32_t OfAKind = TitleServerSelect::ServersOfAKind;

// Names of stored settings
constexpr const char* ChosenPlace = "SERVER_IDX";
constexpr const char* ChosenServer = "SERVER_NUMBER"; // goes before the place, which can mean another server
constexpr const char* HasChosen = "SERVER_SUM";

struct StateLabel {
    int32_t text;
    Color color;
};
constexpr Color Green{0, 1, 0};
constexpr StateLabel StateLabels[] = {
    {0, Red},        {100022, Grey},   {100023, Green}, {100024, Yellow}, {100025, Red},
    {100026, Green}, {100026, Yellow}, {100026, Red},   {12428, Red},
};

int32_t StateOf(const LOCATE_INFO& server) {
    if (server.mActiveState == 1)
        return 1;
    if (server.mActiveState != 2 && server.mActiveState != 3)
        return 0;
    const float load = (float(server.mPlayerPresentNum) * 0.1f) / (float(server.mPlayerLimitNum) * 0.1f);
    const int32_t crowded = load >= 0.7f ? 2 : load >= 0.3f ? 1 : 0; // no number counts as none
    return (server.mActiveState == 2 ? 2 : 5) + crowded;
}

std::span<const LOCATE_INFO> KnownServers() {
    const S02_NETWORK_OBJECT& network = Network();
    return {network.mLOCATE_INFO.begin(), size_t(network.mTOTAL_LOCATE_INFO_NUM)};
}

/// The least crowded one that is open; the first of all when none is.
const LOCATE_INFO& EmptiestServer() {
    const std::span<const LOCATE_INFO> servers = KnownServers();
    const LOCATE_INFO* found = nullptr;
    for (const LOCATE_INFO& server : servers)
        if (server.mActiveState != 0 && server.mActiveState != 1 &&
            (!found || server.mPlayerPresentNum < found->mPlayerPresentNum))
            found = &server;
    return found ? *found : servers.front();
}

} // namespace

void TITLEPanelUI::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::TITLE, Object());
    reset();
    UIObj::Initialize(depth);
    if (const Ref<Atlas> texts = Data().GetTextAtlas(); localTextSpr && texts)
        localTextSpr->SetAtlas(texts);
}

void TITLEPanelUI::reset() {
    SetSelectedInitServer();
    TitleConnect->reset();
    const bool large = Data().GET_COMMON_INFO_ACTIVE_DATA(LargeList);
    selectedTitleServer = large && TitleServerSelect_ex ? TitleServerSelect_ex : TitleServerSelect;
    selectedTitleServer->reset();
    Network().Close();
    setactivate(false);
}

void TITLEPanelUI::ActivateUI() {
    S01_GLOBAL_OBJECT& global = Global();
    UIObj::ActivateUI();
    global.mPRESENT_SCENE_NUMBER = TitleScene;
    Network().Close();
    ShowServers();
    setConnectBtnColliderEnabler(true);
    E_LOGIN_SCENE_STEP& cameFor = global.changeCharacterStep;
    if (Settings().Int(AssetBundleManager::SeenTitle) < 1) {
        ChangeStep(ServerList);
        Settings().Set(AssetBundleManager::SeenTitle, 1);
    } else if (Settings().Int(HasChosen) == 0) {
        ChangeStep(ServerList);
    } else if (cameFor == E_LOGIN_SCENE_STEP::E_NONE || cameFor == E_LOGIN_SCENE_STEP::E_SERVER_SELECT) {
        ChangeStep(ConnectView);
    } else {
        if (cameFor == E_LOGIN_SCENE_STEP::E_CHARACTER_SELECT)
            cameFor = E_LOGIN_SCENE_STEP::E_SERVER_SELECT;
        ChangeStep(Connect);
    }
    ShowNotice();
}

void TITLEPanelUI::ShowServers() {
    setServerInfoData();
    SetSelectedInitServer();
    setRecommandServer();
    ShowChosenServer();
    selectedTitleServer->SetServerInfoData(ServerInfos);
    selectedTitleServer->SetSelectServer(currentSelectUI);
}

void TITLEPanelUI::ChangeStep(int32_t nextStep) {
    if (ServerInfos.empty()) {
        Run(FindServers(nextStep));
        return;
    }
    switch (nextStep) {
    case ConnectView:
    case ServerList:
        TitleConnect->SetActive(nextStep == ConnectView);
        selectedTitleServer->SetActive(nextStep == ServerList);
        break;
    case Connect:
        Run(CoServerConnect());
        break;
    default:
        Debug::LogFormat("!!!!! NEXT STEP INDEX ERROR !!!!! {0}", nextStep);
    }
}

Routine TITLEPanelUI::FindServers(int32_t nextStep) {
    constexpr int32_t none = 6;
    TitleConnect->SetActive(true); // from where the player may try again
    selectedTitleServer->SetActive(false);
    co_await Network().AskForServers(true);
    ShowServers();
    if (!ServerInfos.empty())
        ChangeStep(nextStep);
    else
        COMMONPanelUI::ShowError(
            LOGINPanelUI::NET_ErrorMessage(Network().mLocateResult != 0 ? Network().mLocateResult : none));
}

bool TITLEPanelUI::IsListed(int32_t list, int32_t serverNumber) {
    const CONTENTS_DATA& row = Data().GET_COMMON_INFO_DATA(list);
    return (row.mActive || list == HiddenServers) && std::ranges::count(row.mScales, serverNumber) > 0;
}

int32_t TITLEPanelUI::ShownState(int32_t state, int32_t serverNumber) {
    const bool matters = state == 1 || state == 4 || state == 5;
    return !matters && IsListed(SpecialServers, serverNumber) ? 8 : state;
}

void TITLEPanelUI::SetServerStateLabel(const Ref<Label>& label, int32_t state) {
    const StateLabel& shown = StateLabels[state >= 1 && state < int32_t(std::size(StateLabels)) ? state : 0];
    UtilitySetting::SET_LABEL(label, shown.text ? VDStringTable::Get(shown.text) : "", shown.color);
}

void TITLEPanelUI::setServerInfoData() {
    ServerInfos.clear();
    for (const LOCATE_INFO& server : KnownServers())
        if (server.mActiveState != 0 && !IsListed(HiddenServers, server.mServerNumber))
            ServerInfos.push_back({server.mServerNumber, server.mServerIP, server.mServerPort, StateOf(server),
                                   Data().GET_SERVER_NAME(server.mServerNumber), 0});
}

void TITLEPanelUI::setRecommandServer() {
    if (ServerInfos.empty())
        return;
    const int32_t recommended = EmptiestServer().mServerNumber;
    for (SERVER_INFO& server : ServerInfos)
        server.mServerRecomand = server.mServerNumber == recommended;
}

void TITLEPanelUI::SetSelectedInitServer() {
    normalServerCount = int32_t(std::ranges::count_if(ServerInfos, IsNormalServer, &SERVER_INFO::mServerNumber));
    const auto chosen = std::ranges::find(ServerInfos, Settings().Int(ChosenServer), &SERVER_INFO::mServerNumber);
    if (chosen != ServerInfos.end()) {
        ChooseRow(int32_t(chosen - ServerInfos.begin()));
        return;
    }
    currentSelectUI = Settings().Int(ChosenPlace);
    const bool normal = currentSelectUI < OfAKind;
    ChangeServerType(normal ? E_SERVER_TYPE::NORMAL_SERVER : E_SERVER_TYPE::EXTENSION_SERVER);
    serverIndex = normal ? (currentSelectUI < normalServerCount ? currentSelectUI : 0)
                         : normalServerCount + currentSelectUI - OfAKind;
}

int32_t TITLEPanelUI::currentSelectServerIndex() {
    if (serverIndex >= 0 && serverIndex < int32_t(ServerInfos.size()))
        return serverIndex;
    ChangeServerType(E_SERVER_TYPE::NORMAL_SERVER);
    return 0;
}

void TITLEPanelUI::SetSelectServer(int32_t realServerNumber) {
    if (waitConnectResult)
        return;
    const StoredValues::Together together(Settings());
    Settings().Set(HasChosen, 1);
    const auto chosen = std::ranges::find(ServerInfos, realServerNumber, &SERVER_INFO::mServerNumber);
    if (chosen != ServerInfos.end()) {
        ChooseRow(int32_t(chosen - ServerInfos.begin()));
        Settings().Set(ChosenPlace, currentSelectUI);
        Settings().Set(ChosenServer, realServerNumber);
    }
    selectedTitleServer->SetSelectServer(currentSelectUI);
    ShowChosenServer();
    Global().SelectRealServerNumber = realServerNumber;
    ChangeStep(ConnectView);
}

/// Its place in the list counts the rows of its own kind before it.
void TITLEPanelUI::ChooseRow(int32_t row) {
    const bool normal = IsNormalServer(ServerInfos[size_t(row)].mServerNumber);
    const auto before = std::ranges::count_if(
        ServerInfos.begin(), ServerInfos.begin() + row,
        [&](int32_t number) { return IsNormalServer(number) == normal; }, &SERVER_INFO::mServerNumber);
    serverIndex = row;
    currentSelectUI = int32_t(before) + (normal ? 0 : OfAKind);
    ChangeServerType(normal ? E_SERVER_TYPE::NORMAL_SERVER : E_SERVER_TYPE::EXTENSION_SERVER);
}

void TITLEPanelUI::ChangeServerType(E_SERVER_TYPE serverType) {
    S03_DATA_OBJECT& data = Data();
    if (data.ServerType() == serverType)
        return;
    data.SetServerType(serverType);
    if (TitleController::Instance)
        TitleController::Instance->RemovePanels();
}

void TITLEPanelUI::ShowChosenServer() {
    if (ServerInfos.empty())
        return;
    const SERVER_INFO& server = ServerInfos[size_t(currentSelectServerIndex())];
    TitleConnect->SetCurrentServerInfo(server.mServerName, server.mServerState, server.mServerNumber);
}

void TITLEPanelUI::ShowNotice() {
    bool& shownBefore = Global().TiltePopupOpened;
    const bool shows = Data().GET_COMMON_INFO_ACTIVE_DATA(Notice) && !shownBefore;
    if (shows) {
        UtilitySetting::SET_LABEL_FIXCOLOR(NoticeTitle, VDStringTable::Get(100421));
        UtilitySetting::SET_LABEL_FIXCOLOR(NoticeSubTitle, VDStringTable::Get(12649));
        UtilitySetting::SET_LABEL_FIXCOLOR(NoticeMessage, VDStringTable::Get(12650));
        shownBefore = true;
    }
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(shows, NoticeObject);
}

void TITLEPanelUI::OnClickServerChange() {
    PlayPressSound();
    ChangeStep(ServerList);
}

void TITLEPanelUI::OnClickPopupClose() {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(false, NoticeObject);
}

void TITLEPanelUI::OnClick_Advance_Reservation() {
    OpenWebPage("page.reservation");
}

DESCRIBE(TITLEPanelUI, UIObj, TitleConnect, TitleServerSelect, TitleServerSelect_ex, connectBtnCollider, localTextSpr,
         NoticeObject, NoticeTitle, NoticeSubTitle, NoticeMessage, OnClickServerChange, OnClickBack, OnClickPopupClose,
         OnClick_Advance_Reservation);
