#pragma once

#include "core/SERVER_INFO.h"
#include "data/Contents.h"
#include "ui/framework/UIObj.h"

#include <array>
#include <vector>

struct G_AVATAR_INFO;
class TitleConnect;
class TitleServerSelect;

/// The title's second step: the player chooses a server and is logged in.
class TITLEPanelUI : public UIObj {
public:
    void Initialize(int32_t depth) override;
    void ActivateUI() override;

    enum Step { ConnectView, ServerList, Connect };
    void ChangeStep(int32_t nextStep);

    // The list of servers (ServerList.cpp)

    /// Rows of the common table that list servers.
    static constexpr int32_t HiddenServers = 1000001, SpecialServers = 1000002, NewServers = 1000004;
    static constexpr int32_t LargeList = 2000000, Notice = 3000000;

    /// Whether the list holds the server and, but for the hidden ones, is switched on.
    static bool IsListed(int32_t list, int32_t serverNumber);
    static bool IsNormalServer(int32_t serverNumber) { return serverNumber <= 100; }
    /// How crowded a server is called: special ones have a word of their own.
    static int32_t ShownState(int32_t state, int32_t serverNumber);
    static void SetServerStateLabel(const Ref<Label>& label, int32_t state);

    void SetSelectServer(int32_t realServerNumber);
    /// The chosen row; the first when the choice is no row.
    int32_t currentSelectServerIndex();
    const std::vector<SERVER_INFO>& Servers() const { return ServerInfos; }

    // The login (Login.cpp)

    struct CreateStates { // 1: no new characters, in all or of one tribe
        int32_t total = 0;
        std::array<int32_t, 4> tribes{};
    };
    void R_LOAD_OK(int32_t result, int32_t tBlockInfo, const std::string& tG_ID,
                   const Array<G_AVATAR_INFO>& tG_AVATAR_INFO, const CreateStates& mayCreate);

    static void Describe(Description& d);

private:
    void reset();
    void ShowServers();
    /// Without servers no step leads on: asks for them first.
    Routine FindServers(int32_t nextStep);
    void setServerInfoData();
    void SetSelectedInitServer();
    void setRecommandServer();
    void ChangeServerType(E_SERVER_TYPE serverType);
    void ChooseRow(int32_t row);
    void ShowChosenServer();
    void ShowNotice();
    void OnClickServerChange();
    void OnClickBack();
    void OnClickPopupClose();
    void OnClick_Advance_Reservation();

    Routine CoServerConnect();
    /// Locks the choice of a server, and shows so, until the login has ended.
    bool checkCanConnect();
    void setCanConnect();
    void setConnectBtnColliderEnabler(bool isActive);
    /// False when the sign-in lacks what its login needs.
    void SendLogin();
    void LogIn(const std::string& account, const Array<G_AVATAR_INFO>& characters, const CreateStates& mayCreate);
    void AskToRestore(int32_t deletionTime);
    void RestoreAccount();
    void RestoreCancel();
    static void checkReVisitUser();

    Ref<::TitleConnect> TitleConnect;
    Ref<::TitleServerSelect> TitleServerSelect, TitleServerSelect_ex, selectedTitleServer;
    Ref<TouchArea> connectBtnCollider;
    Ref<Sprite> localTextSpr;
    Ref<SceneObject> NoticeObject;
    Ref<Label> NoticeTitle, NoticeSubTitle, NoticeMessage;

    std::vector<SERVER_INFO> ServerInfos;
    int32_t normalServerCount = 0;
    int32_t serverIndex = 0;     // the chosen row
    int32_t currentSelectUI = 0; // and its place in the list
    bool waitConnectResult = false;
};
