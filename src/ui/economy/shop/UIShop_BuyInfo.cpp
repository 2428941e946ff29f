/*
 * Shows what an item costs and whether the player has the silver and the room for it, then hands a
 * chosen amount to the shop's uiShopSellInfo. OpenBuyInfo does the full check and uses SetBuyInfo
 * for price and grade. The price and amount stay in fields between calls, so SetBuyInfo has to run
 * for an item before its amount is passed on.
 */
#include "ui/economy/shop/UIShop_BuyInfo.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "rules/InventorySearch.h"
#include "rules/Wearing.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/Widgets.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShop_BuyInfo, Component, Obj_Amount, Obj_NoLackMoney, Obj_LackMoney, Lb_ItemAmount, Lb_ItemTotalPrice,
         Lb_DisableComment, Sp_ItemGradeBg, Sp_ItemGradeSmoke, OnclickClose);

namespace {

// Whatever can't be worn counts as consumable, and gets the choice of an amount.
bool IsConsumable(int32_t item) {
    return HowWorn(item) == WornAs::NotWorn;
}

} // namespace

void UIShop_BuyInfo::Init(const Ref<UIShop>& shop) {
    // The first shop given is kept; later calls change nothing once it is set.
    if (!ownerShop)
        ownerShop = shop;
}

void UIShop_BuyInfo::OpenBuyInfo(int32_t itemIndex) {
    const bool affordable = Check_HaveSilverCoin(ItemTable().GET_BUY_COST_WITH_ITEM_DATA(itemIndex));
    const bool hasRoom = Get_InventoryEmptySlotIndex(itemIndex, 1) != -1;
    // Has to come before the lines below. For a new item it resets currSelectItemIndex to -1, and
    // it shows Obj_Amount without looking at the silver; both are then set again here.
    SetBuyInfo(itemIndex);
    currSelectItemIndex = itemIndex;
    SET_ACTIVE_GAMEOBJECT(IsConsumable(itemIndex) && affordable, Obj_Amount);
    SET_ACTIVE_GAMEOBJECT(affordable && hasRoom, Obj_NoLackMoney);
    SET_ACTIVE_GAMEOBJECT(!affordable || !hasRoom, Obj_LackMoney);
    // Room alone picks the text, so a player who lacks both silver and room is told about the
    // room.
    SET_LABEL_FIXCOLOR(Lb_DisableComment, VDStringTable::Get(hasRoom ? 10829_text : 11132_text));
}

void UIShop_BuyInfo::SetBuyInfo(int32_t itemIndex) {
    const bool consumable = IsConsumable(itemIndex);
    // Showing the same item again keeps its amount label.
    if (itemIndex != currSelectShopItemIndex)
        reset();
    currSelectShopItemIndex = itemIndex;
    itemPrice = ItemTable().GET_BUY_COST_WITH_ITEM_DATA(itemIndex);
    SET_SPRITE_COLOR(Sp_ItemGradeBg, GetShopItemGradeColor_New(itemIndex, Sp_ItemGradeSmoke));
    // Things to wear are bought singly, whatever amount an earlier consumable left behind.
    if (!consumable)
        currSelectedItemAmount = 1;
    SET_ACTIVE_GAMEOBJECT(consumable, Obj_Amount);
    // Widened before multiplying: 2 pieces at 1,500,000,000 make 3,000,000,000, more than int32_t
    // holds.
    ShowAmount(Lb_ItemTotalPrice, int64_t(itemPrice) * currSelectedItemAmount);
}

void UIShop_BuyInfo::reset() {
    currSelectItemIndex = -1;
    SET_LABEL_FIXCOLOR(Lb_ItemAmount, "0");
}

// Takes in the item index alone. Price, grade and labels stay as they were until SetBuyInfo.
void UIShop_BuyInfo::SetActivate(int32_t, bool, int32_t itemIndex, int32_t, int32_t) {
    currSelectItemIndex = itemIndex;
    Object().SetActive(true);
}

// The total price isn't recalculated here; SetBuyInfo does that from the amount stored.
void UIShop_BuyInfo::setCurrAmountLabel(int32_t amount) {
    currSelectedItemAmount = amount;
    ShowAmount(Lb_ItemAmount, amount);
}

void UIShop_BuyInfo::sendTargetOnjInfo(int32_t, int32_t currItemAmount, int32_t currItemIndex,
                                       int32_t currItemInvenslotIndex) {
    // Uses the price from the last SetBuyInfo, not one looked up for currItemIndex, so both have
    // to concern the same item. The panel closes even if there is no shop to tell.
    if (ownerShop && ownerShop->uiShopSellInfo)
        ownerShop->uiShopSellInfo->SetCurrSelectedItemAmounPrice(currItemIndex, currItemAmount, currItemInvenslotIndex,
                                                                 itemPrice * currItemAmount);
    OnclickClose();
}

void UIShop_BuyInfo::OnclickClose() {
    Object().SetActive(false);
}
