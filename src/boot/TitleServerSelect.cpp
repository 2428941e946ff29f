/*
 * Fills the title's server list from the server records, marks the chosen row and opens the list
 * over a background. Filling works in two passes: the slots are blanked first, then the servers
 * that fit the present layout are written in, so a shorter list leaves no rows from the last one.
 * Leaving the list hands control back to the title panel, which moves to its connect view.
 */
#include "boot/TitleServerSelect.h"

#include "assets/AssetLoad.h"
#include "boot/ServerInfoUI.h"
#include "boot/TITLEPanelUI.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "engine/base/Random.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void TitleServerSelect::reset() {
    UtilitySetting::SET_LABEL_FIXCOLOR(ServerSelectLabel, VDStringTable::Get(100021));
    for (const Ref<::ServerInfoUI>& slot : ServerInfoUI)
        slot->reset();
}

void TitleServerSelect::SetServerInfoData(const std::vector<SERVER_INFO>& serverInfos) {
    const bool large = Contents().GET_COMMON_INFO_ACTIVE_DATA(TITLEPanelUI::LargeList);
    for (const Ref<::ServerInfoUI>& slot : ServerInfoUI)
        slot->SetServerInfoData(0, 0, "", 8, false, -1);
    // The large layout deals normal servers into slots 0 to 5 and the others from slot 6 on. In
    // the small layout the slot is the server's position in the list, so a server that is not
    // normal uses up a position and its slot stays blank.
    int32_t normal = 0, extension = ServersOfAKind, row = 0;
    for (const SERVER_INFO& server : serverInfos) {
        const bool isNormal = TITLEPanelUI::IsNormalServer(server.mServerNumber);
        const int32_t slot = !large ? row++ : isNormal ? normal++ : extension++;
        const int32_t end = large && isNormal ? ServersOfAKind : ServerInfoUI.Length();
        // Servers beyond the end of their range are dropped.
        if (slot < end && slot < ServerInfoUI.Length() && (large || isNormal))
            ServerInfoUI[slot]->SetServerInfoData(server.mServerRecomand, 1, server.mServerName, server.mServerState,
                                                  true, server.mServerNumber);
    }
}

// An index that matches no slot, such as -1, clears the mark everywhere.
void TitleServerSelect::SetSelectServer(int32_t index) {
    for (int i = 0; i < ServerInfoUI.Length(); ++i)
        ServerInfoUI[i]->SetActiveSelectSpr(i == index);
}

void TitleServerSelect::SetActive(bool isActive) {
    // The background is drawn anew at each opening, before the object becomes visible.
    if (isActive && uiBgTexture)
        uiBgTexture->SetTexture(AssetLoad::LoadResource<Texture>(RandomInt(0, 1) == 0
                                                                     ? "03_2DUI_IMAGE/M00_COMMON/BACKGROUND_006"
                                                                     : "03_2DUI_IMAGE/M00_COMMON/BACKGROUND_007"));
    Object().SetActive(isActive);
}

void TitleServerSelect::OnClickExit() {
    PlayPressSound();
    if (const Ref<TITLEPanelUI> title = UIController::Find<TITLEPanelUI>("TITLE"))
        title->ChangeStep(TITLEPanelUI::ConnectView);
}

DESCRIBE(TitleServerSelect, Component, ServerSelectLabel, ServerInfoUI, uiBgTexture, OnClickExit);
