/*
 * Fills one row of the shop's list with an item's icon, name, type, grade and price, and reports a
 * press to the shop. SetData stores the place, the item and the kind of shop, and the press
 * handler reads them back, so a row has to be filled before a press on it means anything.
 */
#include "ui/economy/shop/UIShopSilverItem.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "rules/ItemLook.h"
#include "rules/ShopPrices.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIShopSilverItem, Component, USIcon, LBName, LBType, LBCost, SelectShopItemSpr, ItemGradeSpr,
         ItemGradeSpr_Smoke, shopItemIndex, OnClickShopItem_New);

void UIShopSilverItem::SetData(int32_t index, int32_t itemIndex, int32_t shopType) {
    currShopItemIndex = index;
    currShopType = shopType;
    shopItemIndex = itemIndex;
    setShopItemName(itemIndex);
    setShopItemSpr(itemIndex);
    setShopItemTypeLabel(itemIndex);
    setActiveItemGradeSpr(itemIndex);
    // A gold row is priced by its place in the list, other rows by their item. A negative cost
    // leaves the price label as it was.
    const int32_t cost =
        shopType == UIShop::GoldShop ? GoldOfRow(index) : ItemTable().GET_BUY_COST_WITH_ITEM_DATA(itemIndex);
    if (cost >= 0)
        setCostShopItemLabel(cost);
}

void UIShopSilverItem::setShopItemName(int32_t itemIndex) {
    // An item index of 0 or less empties the label; otherwise the grade follows the name in
    // brackets.
    SET_LABEL_FIXCOLOR(LBName, itemIndex > 0 ? ItemTable().GET_NAME_WITH_ITEM_DATA(itemIndex) + " (" +
                                                   GetItemGradeLocalMessage(itemIndex) + ")"
                                             : "");
}

void UIShopSilverItem::setShopItemSpr(int32_t itemIndex) {
    ShowItemIcon(USIcon, itemIndex);
}

void UIShopSilverItem::setShopItemTypeLabel(int32_t itemIndex) {
    SET_LABEL(LBType, itemIndex > 0 ? GetItemTypeLocalMessage(itemIndex) : "");
}

void UIShopSilverItem::setCostShopItemLabel(int32_t itemCost) {
    SET_LABEL(LBCost, Grouped(itemCost));
}

void UIShopSilverItem::setActiveItemGradeSpr(int32_t itemIndex) {
    SET_SPRITE_COLOR(ItemGradeSpr, GetShopItemGradeColor_New(itemIndex, ItemGradeSpr_Smoke));
    // Comes after the colouring, and hides the grade sprite of a row without an item.
    SET_ACTIVE_GAMEOBJECT(itemIndex > 0, ItemGradeSpr);
}

void UIShopSilverItem::OnClickShopItem_New() {
    PlayPressSound();
    // What the shop receives depends on the row: the place in the list for gold, the item index
    // for the rest. If no shop is found, the press has no effect beyond its sound.
    if (const Ref<UIShop> shop = UIController::Find<UIShop>("UIShop"))
        shop->OnCurrSelectShopItem(currShopType == UIShop::GoldShop ? currShopItemIndex : shopItemIndex);
}
