/*
 * Leads a purchase for real money from the chosen product to the card payment. BuyIAPItem and
 * BuyIAPItem_Guerilla remember the product and ask the player; the confirming callback looks the
 * product up again and calls MyCardBuy, and the cancelling one forgets it. CurrShopfactor and
 * CurrBuyItemShopIndex have room for one purchase, so both ways in first ask SellsNothingElse.
 * Failures are told in a popup whose confirmation merely closes it.
 */
#include "ui/economy/store/IAPManager.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "engine/scene/Stage.h"
#include "records/CopyOf.h"
#include "rules/ShopPrices.h"
#include "rules/ShopProducts.h"
#include "ui/economy/shop/UIShopScrollView_New.h"
#include "ui/economy/shop/UIShop_Guerilla.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"

using namespace engine;
using namespace UtilitySetting;

namespace {

/// The question has been answered.
void CloseQuestion() {
    if (const Ref<UIController> screens = UIController::Instance()) {
        screens->ClearPopup();
        screens->DeadPopupReopen();
    }
}

} // namespace

IAPManager& IAPManager::Instance() {
    return Lasting<IAPManager>("IAP_MANAGER");
}

void IAPManager::Initialize() {
    Reset();
    // Reset leaves this and the two fields below alone, so cancelling a question does not lose the
    // payment channel.
    MyCardBuillingType.clear();
    asked = Question::None;
    expected = false;
    InitializeMyCard();
}

void IAPManager::Reset() {
    CurrBuyProduct.reset();
    CurrBuyItemShopIndex = -1;
    CurrShopfactor = Fresh<SHOP_GOLD_FACTOR>();
}

int32_t IAPManager::GetShopIndex(std::string_view productID) {
    const MoneyProduct* product = FindMoneyProduct(productID);
    // An unknown product gives -1, the same value that stands for no choice in
    // CurrBuyItemShopIndex.
    return product ? product->shopIndex : -1;
}

int32_t IAPManager::GetBuyGoldMoneySize(int32_t shopIndex) {
    const MoneyProduct* product = FindMoneyProduct(shopIndex);
    // Other goods have an amount too, but it is not gold. They give 0, as an unknown index does.
    return product && product->goods == MoneyProduct::Gold ? product->amount : 0;
}

bool IAPManager::AsksForChannel(int32_t shopIndex) {
    const MoneyProduct* product = FindMoneyProduct(shopIndex);
    return product && product->asksForChannel;
}

void IAPManager::TellFailure(int32_t reason) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveGoldBuyFailedResultPopup(reason, Callback(this, &IAPManager::OnPurchaseFailConfirmCallback));
}

void IAPManager::TellInBox(int32_t title, int32_t text) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActive_OneButtonPopup(VDStringTable::Get(title), VDStringTable::Get(text), "",
                                          Callback(this, &IAPManager::OnPurchaseFailConfirmCallback));
}

void IAPManager::OnPurchaseFailConfirmCallback() {
    CloseQuestion();
}

// Products of the gold shop

void IAPManager::BuyIAPItem(const SHOP_GOLD_FACTOR& shopfactor) {
    if (SellsNothingElse())
        return;
    // A copy, because the shop may renew its list while the question is open.
    CurrShopfactor = CopyOf(shopfactor);
    CurrBuyItemShopIndex = shopfactor.mShopIndex;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveBuyGoldMoneyConfirmPopup(CurrBuyItemShopIndex,
                                                   Callback(this, &IAPManager::onConfirmBuyGoldCallback),
                                                   Callback(this, &IAPManager::onCancelBuyGoldCallback));
}

void IAPManager::onConfirmBuyGoldCallback() {
    // Starts the payment before the question is cleared. The chosen product stays remembered, as
    // TrackPurchase takes its price from CurrShopfactor.
    OnClickBuyItem();
    CloseQuestion();
}

void IAPManager::onCancelBuyGoldCallback() {
    Reset();
    CloseQuestion();
}

void IAPManager::OnClickBuyItem() {
    // An index without a product for real money starts no payment; the question closes all the
    // same.
    if (const MoneyProduct* product = FindMoneyProduct(CurrBuyItemShopIndex))
        MyCardBuy(std::string(product->id), MyCardBuillingType);
}

// Those of limited-time sales

void IAPManager::BuyIAPItem_Guerilla(const ShopItem_Info& shopfactor) {
    if (SellsNothingElse())
        return;
    // A sale's product comes as another type, so a fresh record is filled with the index, the kind
    // of payment and the price. Nothing from an earlier purchase remains in it.
    CurrShopfactor = Fresh<SHOP_GOLD_FACTOR>();
    CurrShopfactor.mShopIndex = CurrBuyItemShopIndex = shopfactor.ShopIndex;
    CurrShopfactor.mPointType = shopfactor.PointType;
    // This is the price after the reduction. The rate itself is not copied into the record.
    CurrShopfactor.mGoldMoney =
        UtilitySetting::GetDisCountGuerillaItemPrice(shopfactor.Money, shopfactor.PointType, shopfactor.DiscountRate);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveBuyGuerillaGoldMoneyConfirmPopup(CurrBuyItemShopIndex,
                                                           Callback(this, &IAPManager::onConfirmBuyGuerillaCallback),
                                                           Callback(this, &IAPManager::onCancelBuyGoldCallback));
}

void IAPManager::onConfirmBuyGuerillaCallback() {
    PlayPressSound();
    // Takes the index out and leaves -1, so that no way through this method keeps the choice. The
    // product for the payment is in the local variable from here on.
    const int32_t product = std::exchange(CurrBuyItemShopIndex, -1);
    // The sale may have ended while the question was open, so it is checked again before paying.
    // After its end no payment starts: the sale's screen tells the player, and without that screen
    // the question just closes.
    if (Global().GuerillaShopActive()) {
        OnClickBuyGuerillaItem(product);
        CloseQuestion();
    } else if (const Ref<UIShop_Guerilla> sale = UIShop_Guerilla::Instance())
        sale->GuerillaShopFinishPopup();
    else
        CloseQuestion();
}

void IAPManager::OnClickBuyGuerillaItem(int32_t guerillaIndex) {
    const SHOP_GUERILLA_DATA* product = std::as_const(Data().mSHOP_GUERILLA_DATA).Find(guerillaIndex);
    // An id of "0" in either store bars the product. With "0" for GoogleStore and a real MyCard id
    // nothing is bought, although only the MyCard id is passed on.
    if (product && product->GoogleStore_ProductID != "0" && product->MyCard_ProductID != "0")
        MyCardBuy(product->MyCard_ProductID, MyCardBuillingType);
}
