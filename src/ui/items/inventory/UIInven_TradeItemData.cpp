/*
 * Shows one place of the trade stock, either empty with a way to fill it or filled with an item
 * that can be taken back. The page above calls Initialize with the item and the number of the
 * place. Filling is handed to that page, which waits for a choice from the bag; taking back goes
 * straight to the server. The item is not kept here, so the amount is read from the avatar when it
 * is needed.
 */
#include "ui/items/inventory/UIInven_TradeItemData.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/LevelTexts.h"
#include "rules/Times.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/UIInven_Trade.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIInven_TradeItemData, Component, CurrSlotSelectSpr, ItemGradeSpr, TradeItemIconSpr, TradeItemNameLabel,
         TradeNeedItemLvLabel, TradeItemOptionLabel, RegisterStateSlot, RegisteredItemSlot, OnClickRegistrationItem,
         OnClickUnRegistrationItem);

void UIInven_TradeItemData::Initialize(const ITEM_FACTOR& itemData, int32_t slotIndex, const Ref<Atlas>& atlas) {
    // An index of 0 or below means an empty place. Its labels and icon then keep their last
    // content, and only the switches below change what is shown.
    const bool filled = itemData.mIndex > 0;
    currSlotIndex = slotIndex;
    if (filled)
        setRegisterItemData(itemData, atlas);
    SET_ACTIVE_GAMEOBJECT(!filled, RegisterStateSlot);
    SET_ACTIVE_GAMEOBJECT(filled, RegisteredItemSlot);
    SET_ACTIVE_GAMEOBJECT(filled, ItemGradeSpr);
    SET_ACTIVE_GAMEOBJECT(false, CurrSlotSelectSpr);
}

void UIInven_TradeItemData::setRegisterItemData(const ITEM_FACTOR& item, const Ref<Atlas>& atlas) {
    const Color colour = GetItemGradeColor(item.mIndex);
    const int32_t level = ItemTable().GET_LEVEL_WITH_ITEM_DATA(item.mIndex);
    SET_SPRITE(TradeItemIconSpr, atlas, ItemIcon(item.mIndex));
    SET_SPRITE_COLOR(ItemGradeSpr, colour);
    SET_LABEL(TradeItemNameLabel, ITEM_EXTENSIONS::GetName(item), colour);
    // An item without a level requirement gets a blank text, which also wipes the level of the
    // item shown here before.
    SET_LABEL(TradeNeedItemLvLabel, level > 0 ? GetLevelText(level) : "");
    SET_LABEL(TradeItemOptionLabel, Format("{0:n0}", item.mDuplication) + VDStringTable::Get(100403));
}

void UIInven_TradeItemData::OnClickRegistrationItem() {
    PlayPressSound();
    // The page is looked for above this object at each click, so a place has to lie under its page
    // in the scene to have any effect.
    if (const Ref<UIInven_Trade> page = Object().GetAbove<UIInven_Trade>())
        page->SetOnRegisterItem(currSlotIndex);
}

void UIInven_TradeItemData::OnClickUnRegistrationItem() {
    PlayPressSound();
    const int32_t slot = GetEmptyInventoryIndex();
    // The slot must lie within the size the character has now: with a size of 60, slot 59 is
    // accepted and 60 is refused with a message.
    if (slot < 0 || slot >= GET_CURRENT_AVATAR().mInventoryInfoSize)
        return Global().SHOW_MESSAGE_2(100379, Colours::Red);
    // The whole stack goes back into that one empty slot. The place stays as it is until the page
    // is drawn again.
    Network().T_TRADE_TO_INVENTORY(currSlotIndex, GET_CURRENT_AVATAR().mTradeInfo[currSlotIndex].mDuplication, slot);
}
