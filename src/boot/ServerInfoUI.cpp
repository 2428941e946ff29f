/*
 * Fills one row of the server list and passes a tap on it to the title panel. SetServerInfoData
 * sets the mark, name, state and touch area together and remembers the server's number, which
 * OnClickServerSelect later hands to TITLEPanelUI. The lists of special and new servers are also
 * TITLEPanelUI's, so the row only looks its number up there.
 */
#include "boot/ServerInfoUI.h"

#include "boot/TITLEPanelUI.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TouchArea.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace engine;

void ServerInfoUI::reset() {
    setRecommand(1, -1);
    SetActiveSelectSpr(true);
    UtilitySetting::SET_LABEL_FIXCOLOR(NameLabel, "A");
    // With its touch area off, the row takes no taps until SetServerInfoData enables it.
    UtilitySetting::SET_ENABLE_BOXCOLLIDER(false, Object().Get<TouchArea>());
}

void ServerInfoUI::SetServerInfoData(int32_t recommnad, int32_t select, const std::string& name, int32_t state,
                                     bool isActivateCollider, int32_t ServerNum) {
    setRecommand(recommnad, ServerNum);
    SetActiveSelectSpr(select == 1);
    UtilitySetting::SET_LABEL_FIXCOLOR(NameLabel, name);
    // An empty name hides the name and the state, so an empty slot shows neither.
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!name.empty(), NameLabel);
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!name.empty(), StateLabel);
    TITLEPanelUI::SetServerStateLabel(StateLabel, TITLEPanelUI::ShownState(state, ServerNum));
    UtilitySetting::SET_ENABLE_BOXCOLLIDER(isActivateCollider, Object().Get<TouchArea>());
    // Kept for the tap, which reports the server's own number and not the row's position.
    realServerNum = ServerNum;
}

void ServerInfoUI::SetActiveSelectSpr(bool select) {
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(select, SelectSpr);
}

void ServerInfoUI::setRecommand(int32_t recommand, int32_t realServerNum) {
    // Special goes before new, and new before recommended. A server in both lists gets the special
    // icon without a caption. One that is only new gets text 12529, and one with recommand 1 alone
    // gets 12100. With none of these the icon is hidden, whatever sprite was set.
    const bool special = TITLEPanelUI::IsListed(TITLEPanelUI::SpecialServers, realServerNum);
    const bool isNew = !special && TITLEPanelUI::IsListed(TITLEPanelUI::NewServers, realServerNum);
    UtilitySetting::SET_SPRITE(RecommandSpr, special ? "UI_ICON_CHARACTER_50X50"
                                             : isNew ? "UI_ICON_NEW_SREVER"
                                                     : "UI_ICON_RECOMMEND_2");
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(special || isNew || recommand == 1, RecommandSpr);
    UtilitySetting::SET_LABEL_FIXCOLOR(LbRecommand, VDStringTable::Get(isNew ? 12529 : 12100));
    UtilitySetting::SET_ACTIVE_GAMEOBJECT(!special, LbRecommand);
}

void ServerInfoUI::OnClickServerSelect() {
    PlayPressSound();
    if (const Ref<TITLEPanelUI> title = UIController::Find<TITLEPanelUI>("TITLE"))
        title->SetSelectServer(realServerNum);
}

DESCRIBE(ServerInfoUI, Component, RecommandSpr, LbRecommand, SelectSpr, NameLabel, StateLabel, OnClickServerSelect);
