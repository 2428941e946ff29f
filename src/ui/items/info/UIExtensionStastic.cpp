/*
 * Shows a costume's options in a fold-out description under the facts of the item popup. Opening
 * it cuts the facts' visible area from below and lays the description into the freed space;
 * closing gives the whole area back. StandBelow comes first, since it notes that whole area and
 * makes the slot that Initilize and the later calls fill.
 */
#include "ui/items/info/UIExtensionStastic.h"

#include "engine/scene/Description.h"
#include "engine/scene/Template.h"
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
    // The list lies one above its own panel, so 309 gives 310.
    if (const Ref<Panel> panel = infoScrollView ? infoScrollView->Object().Get<Panel>() : nullptr)
        panel->SetDepth(depth + 1);
}

void UIExtensionStastic::StandBelow(const Ref<Panel>& facts, const Ref<SceneObject>& block) {
    this->facts = facts;
    // Kept uncut, so that FitFacts starts from the same area each time and repeated opening
    // doesn't shrink it further.
    if (facts)
        wholeFacts = facts->BaseClip();
    if (!block || !infoScrollView)
        return;
    SceneObject& own = engine::Copy(*block, infoScrollView->Object());
    own.SetActive(true);
    itemInfoSlot = own.Get<ItemInfoSlot>();
}

void UIExtensionStastic::Shown() {
    FitFacts(detailDescriptionPanel && detailDescriptionPanel->Active());
}

void UIExtensionStastic::FitFacts(bool open) {
    if (!facts || !itemInfoSlot)
        return;
    constexpr float spare = 16; // every block ends with an empty row
    const engine::Vec4& whole = wholeFacts;
    // With a DeltaOffset of 216 and a whole height of 600 this is 200; with 500 it would be 484
    // and is held to half, 300.
    const float height = open ? std::min(itemInfoSlot->DeltaOffset - spare, whole.w / 2) : 0;
    // The clip is given by centre and size, so the centre rises by half the cut and the top edge
    // stays. Centred at 0 with height 600 and cut by 200, it becomes 400 high around 100, from 300
    // down to -100.
    facts->SetBaseClip({whole.x, whole.y + height / 2, whole.z, whole.w - height});
    if (open)
        LayBelowFacts(height);
}

void UIExtensionStastic::LayBelowFacts(float height) {
    // Read after the cut, so its lower edge is where the description begins.
    const engine::Vec4 above = facts->ClipRegion();
    const float width = above.z;
    detailDescriptionPanel->SetWorldPosition(facts->Object().ToWorld({above.x, above.y - above.w / 2, 0}));
    if (const Ref<Sprite> edge = detailDescriptionPanel->GetBelow<Sprite>())
        edge->SetSize(int(width), edge->Height());
    if (const Ref<Sprite>& ground = itemInfoSlot->InfoSlotBG)
        ground->SetSize(ground->Width(), int(height));
    // The list hangs down from its origin: a height of 200 puts the centre at -100.
    infoScrollView->Object().Get<Panel>()->SetBaseClip({0, -height / 2, width, height});
    infoScrollView->ResetToStart();
}

void UIExtensionStastic::SetSelectItemFactor(const ITEM_FACTOR& selectInfo) {
    selecItemFactor = selectInfo;
    // -1 marks the other source as unused; ShowDetailDescription tests this one to choose between
    // them.
    selecItemdata.itemSlotIndex = -1;
}

void UIExtensionStastic::SetSelectItemdData(const SELECT_ITEM_DATA& selectInfo) {
    selecItemdata = selectInfo;
    selecItemFactor.mIndex = -1;
}

void UIExtensionStastic::OnClickShowDetail() {
    const bool open = detailDescriptionPanel && !detailDescriptionPanel->Active();
    SET_ACTIVE_GAMEOBJECT(open, detailDescriptionPanel);
    // The slot is filled before the switch is refreshed, because FitFacts takes the height from
    // it.
    if (open)
        ShowDetailDescription();
    refresh_ToogleSpr(open);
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
    // Each change of the switch also refits the facts, so closing restores their full height.
    FitFacts(open);
    if (mExtensionType == EXTENSION_TYPE::COMBINED_COSTUME)
        SET_SPRITE(toogleSpr, open ? "UI_CLOTHES_COMBINE_BUTTON_OFF" : "UI_CLOTHES_COMBINE_BUTTON_ON");
}
