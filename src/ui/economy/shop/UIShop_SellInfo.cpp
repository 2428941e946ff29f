/*
 * Shows price, amount and total of the chosen item, and takes a purchase from the press to the
 * request to the server. SetActivateItemData sets the choice, and a buy press opens the key pad of
 * UIShop. The key pad answers through SetCurrSelectedItemAmounPrice, which looks for a slot and
 * runs onConfirm, where the request is sent. The choice in the list and what the key pad confirmed
 * are kept in separate fields, and ForgetChoice clears just the former.
 */
#include "ui/economy/shop/UIShop_SellInfo.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/TouchArea.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ShopPrices.h"
#include "rules/Wearing.h"
#include "ui/economy/shop/UIShop.h"
#include "ui/framework/Money.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/inventory/UIInven_Calculater.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShop_SellInfo, Component, EachItemPriceLbel, EachItemAmountLabel, TotalItemPriceLabel, ShopItemDescLabel,
         EachItemPriceValueLabel, EachItemAmountValueLabel, TotalItemPriceValueLabel, InCreaseBtnObj, DeCreaseBtnObj,
         BtnCollider, OnClickInCreaseAmount, OnClickDeCreaseAmount, OnClickBuyItem, OnClickBuyItem_New);

namespace {

int32_t PriceOf(int32_t item) {
    return ItemTable().GET_BUY_COST_WITH_ITEM_DATA(item);
}

/// Only they are bought in amounts.
bool IsConsumable(int32_t item) {
    // Goes by how the item is worn, not by its use: whatever is not worn counts as consumable.
    return HowWorn(item) == WornAs::NotWorn;
}
bool IsEquipment(int32_t item) {
    // Relies on the order of WornAs: what is added between Cloak and Weapon becomes equipment and
    // is then limited to one piece.
    return HowWorn(item) >= WornAs::Cloak && HowWorn(item) <= WornAs::Weapon;
}

} // namespace

void UIShop_SellInfo::Initialize() {
    const std::pair<Ref<Label>, int32_t> captions[] = {{EachItemPriceLbel, 100375_text},
                                                       {EachItemAmountLabel, 100376_text},
                                                       {TotalItemPriceLabel, 100377_text},
                                                       {ShopItemDescLabel, 100378_text}};
    for (const auto& [label, text] : captions)
        SET_LABEL_FIXCOLOR(label, VDStringTable::Get(text));
    Reset();
    // The panel stays hidden until SetActivateItemData has something to show.
    Object().SetActive(false);
}

// The choice

void UIShop_SellInfo::ForgetChoice() {
    // Clears the fields but not the labels, which keep their last values; Reset clears both. An
    // index of -1 means that nothing is chosen.
    buyItemAmount = 0;
    eachItemPrice = currSelectShopItemIndex = -1;
    SetAcivateBoxColliderEnable(true);
}

void UIShop_SellInfo::Reset() {
    ForgetChoice();
    ShowValues(0, 0, 0);
}

void UIShop_SellInfo::SetActivateItemData(int32_t itemIndex) {
    // Choosing the same item again keeps the amount set so far. Another item starts anew.
    if (itemIndex != currSelectShopItemIndex) {
        ForgetChoice();
        currSelectShopItemIndex = itemIndex;
    }
    eachItemPrice = PriceOf(itemIndex);
    // What is not sold in amounts is always one piece. A consumable starts at 0, with a total of
    // 0, until the player raises it.
    if (!IsConsumable(itemIndex))
        buyItemAmount = 1;
    const Ref<UIShop> shop = UIController::Find<UIShop>("UIShop");
    const bool isGold = shop && shop->GetCurrActiveShopType() == UIShop::GoldShop;
    // In the gold shop the total is the row's own gold price, with negative values shown as 0.
    // Elsewhere the product is made in 64 bits: 999 pieces at 3,000,000 make 2,997,000,000, which
    // no int32_t can hold.
    ShowValues(eachItemPrice, buyItemAmount,
               isGold ? std::max(GoldOfRow(itemIndex), 0) : int64_t(buyItemAmount) * eachItemPrice);
    Object().SetActive(true);
}

void UIShop_SellInfo::SetAcivateBoxColliderEnable(bool isEnable) {
    SET_ENABLE_BOXCOLLIDER(isEnable, BtnCollider);
}

void UIShop_SellInfo::setAmountBtnActive(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, InCreaseBtnObj);
    SET_ACTIVE_GAMEOBJECT(isActive, DeCreaseBtnObj);
}

void UIShop_SellInfo::ShowValues(int32_t price, int32_t amount, int64_t total) {
    ShowAmount(EachItemPriceValueLabel, price);
    ShowAmount(EachItemAmountValueLabel, amount);
    ShowAmount(TotalItemPriceValueLabel, total);
}

// How many

void UIShop_SellInfo::ChangeAmount(int32_t amount) {
    const int32_t most = IsEquipment(currSelectShopItemIndex) ? 1 : LIMIT_ITEM_MAX_DUPLICATION_AMOUNT;
    PlayPressSound();
    // Lowering 0 gives -1, which becomes 0 again, and raising stops at the limit. The buttons
    // therefore need no checks of their own.
    buyItemAmount = std::clamp(amount, 0, most);
    ShowValues(eachItemPrice, buyItemAmount, int64_t(buyItemAmount) * eachItemPrice);
}

void UIShop_SellInfo::OnClickInCreaseAmount() {
    ChangeAmount(buyItemAmount + 1);
}

void UIShop_SellInfo::OnClickDeCreaseAmount() {
    ChangeAmount(buyItemAmount - 1);
}

// Changes the amount and the total while the label of the amount stays as it was.
void UIShop_SellInfo::SetPriceLabel(int32_t amount) {
    buyItemAmount = amount;
    ShowAmount(TotalItemPriceValueLabel, int64_t(amount) * eachItemPrice);
}

// Buying

void UIShop_SellInfo::OnClickBuyItem() {
    if (PriceOf(currSelectShopItemIndex) >= GET_CURRENT_AVATAR().mInventorySilverMoney)
        return Global().SHOW_MESSAGE_2(100388, Colours::Red);
    AskHowMany(LIMIT_ITEM_MAX_DUPLICATION_AMOUNT);
}

// Shows the amount that the key pad confirmed last, which is 0 before the first time. ForgetChoice
// does not touch that value.
void UIShop_SellInfo::OnClickBuyItem_New() {
    AskHowMany(currSelectItemAmount);
}

void UIShop_SellInfo::AskHowMany(int32_t shownAmount) {
    const int32_t item = currSelectShopItemIndex, price = PriceOf(item), slot = GetEmptyInventoryIndex();
    PlayPressSound();
    // A missing slot stops only consumables here. onConfirm checks the slot for all items, once
    // the amount is known.
    if (IsConsumable(item) && slot == -1)
        return Global().SHOW_MESSAGE_2(100379, Colours::Red);
    // Affects the labels only; buyItemAmount stays as it is until the key pad answers.
    ShowValues(price, shownAmount, int64_t(shownAmount) * price);
    const Ref<UIShop> shop = UIController::Find<UIShop>("UIShop");
    if (shop && shop->CalculaterInfo)
        shop->CalculaterInfo->SetActivate(UIInven_Calculater::Buy, true, item, slot, -1);
}

void UIShop_SellInfo::SetCurrSelectedItemAmounPrice(int32_t itemIndex, int32_t itemAmount, int32_t, int32_t) {
    currSelectItemIndex = itemIndex;
    currSelectItemAmount = itemAmount;
    // The slot passed in is ignored and searched anew, because which slot fits depends on the item
    // and the confirmed amount.
    currSelectItemNewInventorySlotIndex = Get_InventoryEmptySlotIndex(itemIndex, itemAmount);
    ShowValues(PriceOf(itemIndex), itemAmount, int64_t(itemAmount) * PriceOf(currSelectShopItemIndex));
    // The key pad's answer is final: the request goes out without a further question.
    onConfirm();
}

void UIShop_SellInfo::onConfirm() {
    const int32_t slot = currSelectItemNewInventorySlotIndex;
    // Slots count from 0, so a size of 64 allows 0 to 63. On this way out the choice is kept, and
    // the player can try again.
    if (slot == -1 || slot >= GET_CURRENT_AVATAR().mInventoryInfoSize)
        return Global().SHOW_MESSAGE_2(10830, Colours::Red);
    PlayPressSound();
    // An amount of 0 sends nothing, yet the choice is forgotten below as after a purchase.
    if (currSelectItemIndex > 0 && currSelectItemAmount > 0)
        Network().T_SHOP_TO_INVENTORY(1, currSelectItemIndex, currSelectItemAmount, slot);
    ForgetChoice();
}

// Sends nothing to the server. The labels keep their numbers, since ForgetChoice leaves them
// alone.
void UIShop_SellInfo::onCancel() {
    PlayPressSound();
    UIController::ClosePopup();
    ForgetChoice();
}
