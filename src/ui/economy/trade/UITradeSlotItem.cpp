/*
 * Shows one offered thing and keeps its record. A tap is broadcast to the places on show in both
 * offers; each compares the number with its own ItemIndex, so the tapped one takes the mark and
 * tells the trade window while the others lose theirs. The numbers must therefore differ across
 * both offers. A place listens only while it is shown.
 */
#include "ui/economy/trade/UITradeSlotItem.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/Wearing.h"
#include "ui/economy/trade/UITrade.h"
#include "ui/framework/ItemSockets.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace UtilitySetting;

DESCRIBE(UITradeSlotItem, Component, ItemIndex, itemBgSpr, itemIconSpr, ItemCheckSpr, CostumeCombineIconSpr, changed,
         ItemCount, jewelGrid, jewelsIcons, jewelSlots, OnClickItem);

namespace {

std::string WhatTellsApart(const ITEM_FACTOR& item) {
    // The amount comes first: a stack of 5 shows "5". With 0 or 1, a companion shows its growth
    // and anything else its improvement.
    if (item.mDuplication > 1)
        return std::to_string(item.mDuplication);
    return IsCompanion(item.mIndex) ? GrowthOf(item) : ImproveText(item);
}

} // namespace

void UITradeSlotItem::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_TRADE_REGIST_ITEM_CLICK, this, &UITradeSlotItem::OnTradeItemClick);
}

void UITradeSlotItem::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UITradeSlotItem::Reset() {
    CurrItemInfo.Initialize();
    for (const Ref<Sprite>& sprite : {itemBgSpr, itemIconSpr, ItemCheckSpr, CostumeCombineIconSpr})
        SET_ACTIVE_GAMEOBJECT(false, sprite);
    SET_ACTIVE_GAMEOBJECT(false, ItemCount);
    SET_ACTIVE_GAMEOBJECT(false, jewelGrid);
}

void UITradeSlotItem::SetRegisterItem(const ITEM_FACTOR& iteminfo, const Ref<Atlas>& atlas) {
    // Read before Reset, which hides the check mark.
    const bool isLookedAt = ItemCheckSpr && ItemCheckSpr->Object().Active();
    Reset();
    // The place is empty at this point, so the window is given a thing of number 0 and closes its
    // page. After Assign, this would open a page about the new thing instead.
    if (isLookedAt)
        OnTradeItemClick(ItemIndex);
    if (iteminfo.mIndex <= 0)
        return;
    CurrItemInfo.Assign(iteminfo);
    if (ITEM_EXTENSIONS::Check_IsCostume(iteminfo))
        SetCostumeGradeBgSpr(itemBgSpr, iteminfo);
    else
        SET_SPRITE(itemBgSpr, ITEM_EXTENSIONS::Get_ItemGradeSpriteName(iteminfo));
    SET_ACTIVE_GAMEOBJECT(true, itemBgSpr);
    SET_SPRITE(itemIconSpr, atlas, ITEM_EXTENSIONS::Get_ItemSpriteName(iteminfo));
    // Without an atlas the icon stays hidden, though the background and the text still show.
    SET_ACTIVE_GAMEOBJECT(bool(atlas), itemIconSpr);
    SetActiveItemMarkIcon(CostumeCombineIconSpr, iteminfo);
    SET_LABEL_FIXCOLOR(ItemCount, WhatTellsApart(iteminfo));
    SET_ACTIVE_GAMEOBJECT(true, ItemCount);
    constexpr float jewelScale = 0.4f;
    ShowSockets(jewelGrid, jewelSlots, jewelsIcons, iteminfo.mIndex, iteminfo.mSocketInfo, jewelScale);
}

// The tapped place alone is marked.

void UITradeSlotItem::OnClickItem() {
    SET_ACTIVE_GAMEOBJECT(false, changed);
    BroadCastMessenger::Broadcast(BCMsgID::UI_TRADE_REGIST_ITEM_CLICK, ItemIndex);
}

void UITradeSlotItem::OnTradeItemClick(int32_t index) {
    SET_ACTIVE_GAMEOBJECT(index == ItemIndex && CheckRegisterItem(), ItemCheckSpr);
    if (const Ref<UITrade> trade = index == ItemIndex ? Object().GetAbove<UITrade>() : nullptr)
        trade->ShowOffered(CurrItemInfo);
}
