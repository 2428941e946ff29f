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

void UIExtensionStastic::StandBelow(const Ref<Panel>& facts) {
    this->facts = facts;
    if (facts)
        wholeFacts = facts->BaseClip();
}

void UIExtensionStastic::Shown() {
    FitFacts(detailDescriptionPanel && detailDescriptionPanel->Active());
}

void UIExtensionStastic::FitFacts(bool open) {
    constexpr float gap = 4;
    const Ref<Sprite> sheet = open && detailDescriptionPanel ? detailDescriptionPanel->GetBelow<Sprite>() : nullptr;
    if (!facts)
        return;
    engine::Vec4 region = wholeFacts;
    if (sheet) {
        const float end = facts->Object().ToLocal(sheet->Object().ToWorld({0, sheet->Bounds().w, 0})).y + gap;
        const float start = region.y + region.w / 2, now = end - facts->ClipOffset().y; // however far it is scrolled
        region.y = (start + now) / 2;
        region.w = start - now;
    }
    facts->SetBaseClip(region);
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
    FitFacts(open);
    if (mExtensionType == EXTENSION_TYPE::COMBINED_COSTUME)
        SET_SPRITE(toogleSpr, open ? "UI_CLOTHES_COMBINE_BUTTON_OFF" : "UI_CLOTHES_COMBINE_BUTTON_ON");
}
