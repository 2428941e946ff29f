#include "ui/items/info/UIExtensionStastic.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/ItemInfoSlot.h"

using namespace UtilitySetting;

DESCRIBE(UIExtensionStastic, Component, detailDescriptionPanel, infoScrollView, toogleSpr, itemInfoSlot,
         OnClickShowDetail);

void UIExtensionStastic::Initilize(int32_t type, EXTENSION_TYPE extensionType) {
    descriptionType = type;
    mExtensionType = extensionType;
    if (itemInfoSlot)
        itemInfoSlot->SetData(type);
}

void UIExtensionStastic::SetDepth(int32_t depth) {
    if (const Ref<Panel> panel = Object().Get<Panel>())
        panel->SetDepth(depth);
    if (const Ref<Panel> panel = infoScrollView ? infoScrollView->Object().Get<Panel>() : nullptr)
        panel->SetDepth(depth + 1);
}

void UIExtensionStastic::SetSelectItemFactor(const ITEM_FACTOR& selectInfo) {
    selecItemFactor = selectInfo;
    selecItemdata.itemSlotIndex = -1;
}

void UIExtensionStastic::SetSelectItemdData(const SELECT_ITEM_DATA& selectInfo) {
    selecItemdata = selectInfo;
    selecItemFactor.mIndex = -1;
}

void UIExtensionStastic::OnClickShowDetail() {
    const bool open = detailDescriptionPanel && !detailDescriptionPanel->Active();
    SET_ACTIVE_GAMEOBJECT(open, detailDescriptionPanel);
    refresh_ToogleSpr(open);
    if (open)
        ShowDetailDescription();
}

void UIExtensionStastic::ShowDetailDescription() {
    if (mExtensionType == EXTENSION_TYPE::COMBINED_COSTUME && itemInfoSlot)
        itemInfoSlot->ResetData(descriptionType,
                                selecItemdata.itemSlotIndex == -1 ? selecItemFactor : selecItemdata.GET_ITEM_FACTOR());
}

void UIExtensionStastic::DisableDescriptionPanel() {
    SET_ACTIVE_GAMEOBJECT(false, detailDescriptionPanel);
    refresh_ToogleSpr(false);
}

void UIExtensionStastic::refresh_ToogleSpr(bool open) {
    if (mExtensionType == EXTENSION_TYPE::COMBINED_COSTUME)
        SET_SPRITE(toogleSpr, open ? "UI_CLOTHES_COMBINE_BUTTON_OFF" : "UI_CLOTHES_COMBINE_BUTTON_ON");
}
