#include "boot/TitleConnect.h"

#include "boot/TITLEPanelUI.h"
#include "core/S00_APP_DEF.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/Colours.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/ScreenAtlas.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void TitleConnect::reset() {
    serverStateIdx = -1;
    UtilitySetting::SET_LABEL(ServerChangeLabel, VDStringTable::Get(100021));
    UtilitySetting::SET_LABEL(CurrServerNameLabel, VDStringTable::Get(100021), Colours::Red);
    UtilitySetting::SET_LABEL(CurrServerStateLabel, VDStringTable::Get(100021), Colours::Red);
    if (!S00_APP_DEF::ASSET_BUNDLE_MODE)
        return;
    for (const auto& [sprite, name] :
         {std::pair{ServerSelectBG, "UI_BTN_MAX"}, {BttomBG, "UI_GRADATION_CENTER"}, {DivideBG, "UI_IMG_10X10"}})
        WearScreenAtlas(sprite, name);
}

void TitleConnect::SetCurrentServerInfo(const std::string& servername, int32_t serverstate, int32_t serverNum) {
    serverStateIdx = serverstate;
    UtilitySetting::SET_LABEL(CurrServerNameLabel, servername);
    TITLEPanelUI::SetServerStateLabel(CurrServerStateLabel, TITLEPanelUI::ShownState(serverstate, serverNum));
}

void TitleConnect::OnClickServerChange() {
    PlayPressSound();
    if (const Ref<TITLEPanelUI> title = UIController::Find<TITLEPanelUI>("TITLE"))
        title->ChangeStep(TITLEPanelUI::ServerList);
}

void TitleConnect::OnClickConnect() {
    PlayPressSound();
    if (serverStateIdx == 1 || serverStateIdx == 4 || serverStateIdx == 5)
        Global().SHOW_MESSAGE_2(100342, {1, 0, 0});
    else if (const Ref<TITLEPanelUI> title = UIController::Find<TITLEPanelUI>("TITLE"))
        title->ChangeStep(TITLEPanelUI::Connect);
}

DESCRIBE(TitleConnect, Component, ServerChangeLabel, CurrServerNameLabel, CurrServerStateLabel, ServerSelectBG, BttomBG,
         DivideBG, OnClickServerChange, OnClickConnect);
