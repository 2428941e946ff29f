/*
 * Decides whether a mail's item fits into the bag, asks the server to hand it over, and draws the
 * mail as a row. The same Receive serves the row's button and the mailbox's run through all mails.
 */
#include "ui/menu/hub/UIMailItem.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/Times.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIMailItem, Component, ReceiveButton, TitleLabel, ItemNameLabel, RemainTimeLabel, ItemCountLabel, ItemSprite,
         GradeSprite, LockIconObj, OnClickReceiveButton);

// Gives the number of the message to show, or 0 if nothing is in the way. Silver has to pass its
// own limit first and then needs a slot like other items.
int32_t UIMailItemInfo::ReasonNotToReceive() const {
    constexpr int32_t silver = 1;
    if (ItemIndex == silver && !HasRoomForSilver(ItemCount))
        return 10500_text;
    return Get_InventoryEmptySlotIndex(ItemIndex, ItemCount) < 0 ? 10388_text : 0;
}

// True means only that the request returned 1, not that the item has arrived. A refusal shows its
// message and sends nothing.
bool UIMailItemInfo::Receive() const {
    if (const int32_t reason = ReasonNotToReceive()) {
        Global().SHOW_MESSAGE_1(reason);
        return false;
    }
    return Network().T_MAILBOX_TO_INVENTORY(Index, Get_InventoryEmptySlotIndex(ItemIndex, ItemCount)) == 1;
}

void UIMailItem::SetItemInfo(const UIMailItemInfo& info) {
    _ItemInfo = info;
    UpdateUI();
}

void UIMailItem::UpdateUI() {
    // RemainTime is in minutes: 90 become 5400 seconds.
    const TimeSpan left = TimeSpan::Seconds(_ItemInfo.RemainTime * 60.);
    SET_LABEL_FIXCOLOR(TitleLabel, _ItemInfo.Title);
    SET_LABEL_FIXCOLOR(ItemNameLabel, _ItemInfo.ItemName);
    SET_LABEL_FIXCOLOR(RemainTimeLabel, Length(10805_text, left));
    SET_LABEL_FIXCOLOR(ItemCountLabel, std::to_string(_ItemInfo.ItemCount));
    ShowItemIcon(ItemSprite, _ItemInfo.ItemIndex);
    SET_SPRITE(GradeSprite, GetItemGradeBGName(_ItemInfo.ItemIndex));
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::Check_ActiveLockIcon(_ItemInfo.ItemIndex), LockIconObj);
}

void UIMailItem::OnClickReceiveButton() {
    _ItemInfo.Receive();
}
