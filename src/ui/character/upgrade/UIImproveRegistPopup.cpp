/*
 * Shows one bag item in a popup before it is registered for a transfer. ActiveRegistPopup copies
 * the item into popupItemInfo, which UIImproveTrans reads when a register button is pressed, so
 * the copy has to survive closing.
 */
#include "ui/character/upgrade/UIImproveRegistPopup.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "records/CopyOf.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "ui/character/upgrade/UIImproveTrans.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace UtilitySetting;

DESCRIBE(UIImproveRegistPopup, Component, improveTrans, selectItemData, dimmedObjs, OnClick_RegistPopupExit);

void UIImproveRegistPopup::Initialize() {
    if (selectItemData)
        selectItemData->Initialize(-1);
}

void UIImproveRegistPopup::ActiveRegistPopup(int32_t, int32_t inventorySlotIndex) {
    if (!improveTrans || improveTrans->IsBusy())
        return;
    popupItemInfo = CopyOf(GET_SELECT_ITEM_FACTOR(inventorySlotIndex, false));
    if (selectItemData)
        selectItemData->SetItemData_Market(true, popupItemInfo, ITEM_EXTENSIONS::Get_Atlas(popupItemInfo));
    Object().SetActive(true);
    // The ability list is refreshed only after the popup has been made active.
    if (selectItemData)
        selectItemData->refresh_AbilityScrollView();
    // With a giving item already registered, cover 0 is shown and the others are hidden, so only
    // receiving can be pressed. Without one it is the other way round.
    const bool gives = improveTrans->Check_HaveMaterialItem();
    for (int32_t i = 0; i < dimmedObjs.Length(); ++i)
        SET_ACTIVE_GAMEOBJECT(gives == (i == 0), dimmedObjs[i]);
}

void UIImproveRegistPopup::OnClick_RegistPopupExit() {
    if (selectItemData) {
        selectItemData->Reset(-1);
        selectItemData->refresh_AbilityScrollView();
    }
    Object().SetActive(false);
}
