/*
 * Fills one row of a shop where event points are exchanged for items, and reports presses on it.
 * Set_ItemBuyCount must come first: it keeps the table's record in eventData and the count already
 * taken in nBuyCount, and Refresh then draws from both. Points and level are read anew from the
 * current character at each check. A press buys nothing here, it only broadcasts eventData.
 */
#include "ui/menu/events/UILevelAchieveItem.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/LevelTexts.h"
#include "rules/SinItems.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UILevelAchieveItem, Component, requireLevelLabel, itemNameLabel, itemImproveLabel, itemAmountLabel,
         itemBuyCount, requirePointLabel, itemIconSprite, itemGradeSprite, exchangeBtn, itemLockObject, fadePanelObj,
         lockIconObj, OnClick_Exchange, OnClick_ShowItemInfo);

// While the row is shown, a change of the points redraws the button alone, since the other labels
// don't depend on them. Hidden takes the listener away again.
void UILevelAchieveItem::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_AMOUNT_EVENT_POINT, this,
                                    &UILevelAchieveItem::refresh_ExchangeBtn);
}

void UILevelAchieveItem::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// What is left is the limit less what was taken, but at least 0: with a limit of 3 and 5 taken the
// label gets 0, not -2.
void UILevelAchieveItem::Set_ItemBuyCount(int32_t index, int32_t currentBuyCount) {
    indexID = index;
    nBuyCount = currentBuyCount;
    eventData = Data().GET_LVEVENT_DATA(index);
    SET_LABEL_FIXCOLOR(itemBuyCount, VDStringTable::Get(12477, std::max(eventData.mBuyLimit - nBuyCount, 0)));
}

void UILevelAchieveItem::Refresh() {
    constexpr Color left{0.839f, 0.353f, 0.011f};
    refresh_ItemData();
    refresh_ExchangeData();
    if (itemBuyCount)
        itemBuyCount->SetTint(IsUsedUp() ? Colours::Red : left);
}

void UILevelAchieveItem::refresh_ItemData() {
    constexpr int32_t lastOfFirstTier = 112;
    const int32_t item = eventData.mItemIndex;
    // The limit belongs to the first tier: level 112 is still written in FFE763, level 113 in
    // B346F1.
    const char* level = eventData.mLevel > lastOfFirstTier ? "[B346F1FF]{0}[-]" : "[FFE763FF]{0}[-]";
    SET_LABEL_FIXCOLOR(requireLevelLabel, Format(level, GET_LEVEL_STRING(eventData.mLevel)));
    SET_LABEL_FIXCOLOR(itemNameLabel, ItemTable().GET_NAME_WITH_ITEM_DATA(item));
    ShowItemIcon(itemIconSprite, item);
    SET_SPRITE(itemGradeSprite, GetItemGradeBGName(item));
    SET_ACTIVE_GAMEOBJECT(ItemTable().GET_ITEM_CHECK_LOCK(item) != 0, itemLockObject);
    ShowAmount();
    SET_LABEL_FIXCOLOR(requirePointLabel, std::to_string(eventData.mBuyCost));
    refresh_ExchangeBtn();
}

/// Of what is worn there is always one: it tells the level that it takes.
void UILevelAchieveItem::ShowAmount() {
    const int32_t item = eventData.mItemIndex;
    // Decorations count as worn, so they show a required level instead of an amount, but their
    // improvement label stays hidden.
    const bool isDecoration = CHECK_IS_DECO1_ITEM(item), isWorn = isDecoration || CHECK_IS_EQUIP_ITEM(item);
    if (isWorn)
        SET_LABEL(itemAmountLabel, GET_ITEM_REQUIRE_LEVEL(item), levelColor);
    else
        SET_LABEL(itemAmountLabel, std::to_string(eventData.mBuyCount));
    SET_LABEL_FIXCOLOR(itemImproveLabel, Format("+{0:n0}", eventData.mItemImprove * EHANCE_MULTIPLE_VALUE));
    SET_ACTIVE_GAMEOBJECT(isWorn && !isDecoration, itemImproveLabel);
}

void UILevelAchieveItem::refresh_ExchangeBtn() {
    if (!exchangeBtn)
        return;
    // Red only warns. The button is not disabled, so that a press can still tell the player what
    // is missing.
    const char* ground = !check_EnoughPoint() || IsUsedUp() ? "UI_BTN_RED_H56" : "UI_BTN_BLUE_H56";
    exchangeBtn->SetSprite(ground);
    if (const Ref<Button> button = exchangeBtn->Object().Get<Button>()) {
        // The button has sprites of its own for its states; both must follow, or hovering could
        // bring back the other colour.
        button->SetNormalSprite(ground);
        button->SetSprite(Button::Hovered, ground);
    }
}

void UILevelAchieveItem::refresh_ExchangeData() {
    SET_ACTIVE_GAMEOBJECT(check_LockItem(), fadePanelObj);
    SET_ACTIVE_GAMEOBJECT(check_LockItem(), lockIconObj);
}

bool UILevelAchieveItem::check_EnoughPoint() const {
    return GET_CURRENT_AVATAR().mLevelEventPoint >= eventData.mBuyCost;
}

bool UILevelAchieveItem::check_LockItem() const {
    return GET_CURRENT_AVATAR().mLevel < eventData.mLevel;
}

// The checks run in a fixed order: too low a level ends the press without sound or message, then
// points are checked, then the limit. Someone who lacks points for a used up offer therefore reads
// only 10798.
void UILevelAchieveItem::OnClick_Exchange() {
    if (check_LockItem())
        return;
    PlayPressSound();
    if (!check_EnoughPoint())
        Global().SHOW_MESSAGE_1(10798);
    else if (IsUsedUp())
        Global().SHOW_MESSAGE_1(12478);
    else
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_LEVEL_ACHIEVE_POINT_EXCHANGE, eventData);
}

void UILevelAchieveItem::OnClick_ShowItemInfo() {
    if (check_LockItem())
        return;
    PlayPressSound();
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_LEVEL_ACHIEVE_SHOW_ITEM, eventData);
}
