/*
 * Switches the market's bag between its item groups. A tab press, or Reset, goes through Choose,
 * which remembers the group, has the scroll view list it and highlights its tab. An update message
 * lists the remembered group again and leaves the tabs alone.
 */
#include "ui/economy/market/UIMarketInven.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "ui/framework/BagTabs.h"
#include "ui/framework/Tabs.h"

DESCRIBE(UIMarketInven, Component, Grp_Right_Btns_4, Grp_Right_Btns_5, Sp_ItemType, Sp_ItemType_5, Lb_ItemType,
         Lb_ItemType_5, MarketScrollview, OnclickInvenType);

void UIMarketInven::Init() {
    if (MarketScrollview)
        MarketScrollview->Initialize();
    InitSlotUI();
}

void UIMarketInven::InitSlotUI() {
    // Remembers which of the two tab layouts is in use. SetItemType picks its sprites and labels
    // by it, so this must run before a tab is first highlighted.
    IsTab5 = KeepBagTabs(Grp_Right_Btns_4, Grp_Right_Btns_5);
}

void UIMarketInven::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_MARKETINVEN_UPDATE, this, &UIMarketInven::MarketInven_Update);
}

void UIMarketInven::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIMarketInven::Reset() {
    if (MarketScrollview)
        MarketScrollview->Reset();
    Choose(int32_t(INVEN_TYPE::WEAPON));
}

void UIMarketInven::Choose(int32_t group) {
    selectInvenType = INVEN_TYPE(group);
    SetInvenTypeScrollList(group);
    SetItemType(group);
}

void UIMarketInven::SetInvenTypeScrollList(int32_t index) {
    // PROTECTOR is the last group accepted; for other numbers the list stays as it is.
    if (MarketScrollview && index >= 0 && index <= int32_t(INVEN_TYPE::PROTECTOR))
        MarketScrollview->SetCurrSelectItemTypeSort(INVEN_TYPE(index));
}

void UIMarketInven::SetItemType(int32_t index) {
    DressTabs(IsTab5 ? Sp_ItemType_5 : Sp_ItemType, IsTab5 ? Lb_ItemType_5 : Lb_ItemType, index);
}

void UIMarketInven::OnclickInvenType(const Ref<SceneObject>& button) {
    const int32_t group = button ? BagTabInName(button->Name()) : -1;
    // -1 stands for a button that names no group. The group already shown is not built again.
    if (group != -1 && INVEN_TYPE(group) != selectInvenType)
        Choose(group);
}

void UIMarketInven::MarketInven_Update() {
    SetInvenTypeScrollList(int32_t(selectInvenType));
}
