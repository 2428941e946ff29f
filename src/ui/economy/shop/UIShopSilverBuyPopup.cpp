/*
 * Asks how many pieces of an item the player wants for silver and sends the purchase to the
 * server. Both ways of opening it meet in Open, which sets the item, its price, the largest amount
 * and the starting amount. The slider and the max button then change the amount through SetAmount,
 * and the buy handlers send what those fields hold, so an ActivatePopup has to come before a
 * purchase. The server's answer arrives as a broadcast, which is listened for between Shown and
 * Hidden.
 */
#include "ui/economy/shop/UIShopSilverBuyPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/InventorySearch.h"
#include "rules/ShopProducts.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Money.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIShopSilverBuyPopup, Component, equip, LbBuyAmount, LbBuySilverMoney, LbBuyTotalSilverMoney, SpGradeBg,
         SpSmoke, SliderAmount, ObjLackMoney, ObjNoLackMoney, ObjAmountGuage, itemIndex, maxAmount, buyItemAmount,
         Onclick_ClosePopup, ValueChange_ProgressAmount, Onclick_MaxButton, Onclick_BuyButton, Onclick_BuyCastleItem);

namespace {

// Goes first in the purchase request and decides which index follows it: the item's own index with
// FromShop, the castle product's mIndex with FromCastle.
enum Seller : int32_t { FromShop = 1, FromCastle = 5 };

} // namespace

void UIShopSilverBuyPopup::Init() {
    if (equip)
        equip->Initialize(-1);
}

void UIShopSilverBuyPopup::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_SHOP_ITEM_BUY_SUCCESS, this, &UIShopSilverBuyPopup::buySuccess);
}

void UIShopSilverBuyPopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// Opening

void UIShopSilverBuyPopup::ActivatePopup(int32_t itemIdx) {
    Open(itemIdx, ItemTable().GET_BUY_COST_WITH_ITEM_DATA(itemIdx), LIMIT_ITEM_MAX_DUPLICATION_AMOUNT);
}

void UIShopSilverBuyPopup::ActivatePopup(int32_t, const CastleShopItemInfo& shopItem) {
    // Kept for Onclick_BuyCastleItem, which needs the product's index, its pieces per purchase and
    // its ShopType long after this call has returned.
    mShopItem = shopItem;
    // A limited product allows what is left of its count: with 5 allowed and 3 already bought, 2
    // remain. For stacks, Open raises a negative remainder to 0.
    Open(shopItem.ItemIndex, shopItem.mBuyCost,
         shopItem.mBuyDateCount == 0 ? LIMIT_ITEM_MAX_DUPLICATION_AMOUNT // as many as one likes
                                     : shopItem.mBuyDateCount - PurchasesOf(shopItem.mIndex).count);
}

void UIShopSilverBuyPopup::Open(int32_t item, int32_t price, int32_t allowed) {
    const int32_t silver = GET_CURRENT_AVATAR().mInventorySilverMoney;
    const bool affordable = silver >= price, inStacks = isDuplication(item);
    Object().SetActive(true);
    itemIndex = item;
    itemPrice = price;
    if (equip)
        equip->SetShopItemData(true, item, ItemTable().GetItemAtlas(item), 0, UIEquipmentInfo_new::UI_9_TYPE_SHOP, -1,
                               {});
    SET_SPRITE_COLOR(SpGradeBg, GetShopItemGradeColor_New(item, SpSmoke));
    SET_ACTIVE_GAMEOBJECT(!affordable, ObjLackMoney);
    SET_ACTIVE_GAMEOBJECT(affordable, ObjNoLackMoney);
    SET_ACTIVE_GAMEOBJECT(affordable && inStacks, ObjAmountGuage);
    // The bool becomes the amount: 1 when the player can pay for one, 0 when not. It stands for
    // items that don't stack.
    maxAmount = affordable;
    // For stacks the smallest of three limits wins: with 100 silver, a price of 30 and 2 allowed,
    // silver pays for 3 and the maximum is 2. A price of 0 is caught before the division and gives
    // 0. The upper bound of the clamp can't fall below its lower one, as the silver covers at
    // least one piece here.
    if (affordable && inStacks)
        maxAmount =
            price == 0 ? 0 : std::clamp(allowed, 0, std::min(silver / price, LIMIT_ITEM_MAX_DUPLICATION_AMOUNT));
    ShowAmount(LbBuySilverMoney, price);
    // Has to follow itemPrice, which SetAmount multiplies by, and precede PlaceSlider, which reads
    // the amount and the maximum.
    SetAmount(affordable);
    PlaceSlider();
}

void UIShopSilverBuyPopup::Onclick_ClosePopup() {
    Object().SetActive(false);
}

// How many

void UIShopSilverBuyPopup::SetAmount(int32_t amount) {
    buyItemAmount = amount;
    SET_LABEL_FIXCOLOR(LbBuyAmount, std::to_string(amount));
    // The product stays within int32_t, because the amounts passed in never cost more than the
    // silver the player had when the popup opened.
    ShowAmount(LbBuyTotalSilverMoney, amount * itemPrice);
}

// The slider holds a share of the maximum, so 2 of 8 puts it at 0.25. A maximum of 0 is handled
// apart to avoid dividing by zero.
void UIShopSilverBuyPopup::PlaceSlider() {
    if (SliderAmount)
        SliderAmount->SetValue(maxAmount == 0 ? 0 : float(buyItemAmount) / float(maxAmount));
}

void UIShopSilverBuyPopup::ValueChange_ProgressAmount() {
    // The fraction is cut off: a slider at 0.5 with a maximum of 5 gives 2.
    const int32_t amount = SliderAmount ? int32_t(SliderAmount->Value() * float(maxAmount)) : 0;
    // The upper limit is applied last, so a maximum of 0 gives 0 and not 1.
    SetAmount(std::min(std::max(amount, 1), maxAmount));
    // The handle was dragged below one piece while the amount stayed at the least allowed, so it
    // is moved back to match.
    if (amount < 1)
        PlaceSlider();
}

void UIShopSilverBuyPopup::Onclick_MaxButton() {
    PlayPressSound();
    SetAmount(maxAmount);
    PlaceSlider();
}

// Buying

void UIShopSilverBuyPopup::Onclick_BuyButton() {
    PlayPressSound();
    // The request names the slot that the goods go to, so room for the whole amount is sought
    // first. Without it the player gets a message and nothing is sent.
    const int32_t slot = Get_InventoryEmptySlotIndex(itemIndex, buyItemAmount);
    if (slot == -1)
        return Global().SHOW_MESSAGE_1(10301);
    Network().T_SHOP_TO_INVENTORY(FromShop, itemIndex, buyItemAmount, slot);
}

void UIShopSilverBuyPopup::Onclick_BuyCastleItem() {
    PlayPressSound();
    // One purchase can bring several pieces: 3 purchases of 10 need room for 30. The request below
    // still carries the 3, not the 30.
    const int32_t slot = Get_InventoryEmptySlotIndex(itemIndex, mShopItem.mBuyCount * buyItemAmount);
    const int32_t refusal = slot == -1 ? 10301_text : ClothesRefusal();
    if (refusal != 0)
        return Global().SHOW_MESSAGE_1(refusal);
    Network().T_SHOP_TO_INVENTORY(FromCastle, mShopItem.mIndex, buyItemAmount, slot);
}

/// The castle has clothes for masters of guilds, and others for all the rest.
int32_t UIShopSilverBuyPopup::ClothesRefusal() const {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    if (!IsCastleShopClothes(mShopItem.ShopType))
        return 0;
    // A return value other than 0 is the text that tells the player why; this block is checked
    // before guild rank.
    if (IsBlockClothes(own))
        return 11142_text;
    const bool isMaster = Check_IsGuildMaster(own.mAvatarName);
    // Rank and clothes have to agree, both for masters or both not. A master choosing ordinary
    // clothes gets the first text below, anyone else choosing a master's clothes the second.
    if (isMaster == IsCastleShopClothesMaster(mShopItem.ShopType, own.mTribe[0]))
        return 0;
    return isMaster ? 11143_text : 11144_text;
}

// Called for failures too: 0 means bought and closes the popup, while any other result leaves it
// open with the chosen amount.
void UIShopSilverBuyPopup::buySuccess(int32_t result, int32_t) {
    Global().SHOW_MESSAGE_1(result == 0 ? 10339 : 10340);
    if (result == 0)
        Onclick_ClosePopup();
}
