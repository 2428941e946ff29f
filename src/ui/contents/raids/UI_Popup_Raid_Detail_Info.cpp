/*
 * Shows one auction item in detail, handing the item to the equipment view and its count to the
 * amount label. Init prepares that view and comes before SetItemnfo.
 */
#include "ui/contents/raids/UI_Popup_Raid_Detail_Info.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "records/ITEM_FACTOR.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

DESCRIBE(UI_Popup_Raid_Detail_Info, Component, Equipment, Lb_Amount, OnClickClose);

void UI_Popup_Raid_Detail_Info::Init() {
    constexpr int32_t ofNoScreen = -1;
    if (Equipment)
        Equipment->Initialize(ofNoScreen);
}

void UI_Popup_Raid_Detail_Info::SetItemnfo(const ITEM_FACTOR& itemInfo) {
    if (Equipment)
        Equipment->SetItemData_Market(true, itemInfo, ITEM_EXTENSIONS::Get_Atlas(itemInfo));
    ShowAmount(Lb_Amount, itemInfo.mDuplication);
}

void UI_Popup_Raid_Detail_Info::OnClickClose() {
    // Only hides the panel, so the auction popup can show it again for another item.
    Object().SetActive(false);
}
