#include "ui/economy/store/IAPManager.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SHOP_GUERILLA_DATA.h"
#include "engine/scene/Stage.h"
#include "records/CopyOf.h"
#include "rules/ShopPrices.h"
#include "ui/economy/shop/UIShopScrollView_New.h"
#include "ui/economy/shop/UIShop_Guerilla.h"
#include "ui/framework/UIController.h"

using namespace engine;

namespace {

struct Product {
    int32_t shopIndex;
    const char* id; // in the store
    int32_t gold = 0;
};
constexpr Product Products[] = {
    {10101, "vardelm_1000", 100},   {10102, "vardelm_1001", 550},   {10103, "vardelm_1002", 1400},
    {10105, "vardelm_1003", 2200},  {10106, "vardelm_1004", 4500},  {10107, "vardelm_1005", 5500},
    {10014, "vardelm_1006", 200},   {10016, "vardelm_1007", 1100},  {10018, "vardelm_1008", 2800},
    {10015, "vardelm_1009", 4400},  {10017, "vardelm_1010", 9000},  {10020, "vardelm_1011", 11000},
    {10108, "vardelm_1012", 18000}, {10109, "vardelm_1013", 36500}, {10021, "vardelm_1014", 36000},
    {10022, "vardelm_1015", 73000}, {10012, "vardelm_2000"},        {10013, "vardelm_2001"},
    {12017, "vardelm_2002"},        {12016, "vardelm_2003"},        {10009, "vardelm_5000"},
    {10010, "vardelm_5001"},        {10011, "vardelm_5002"},        {10006, "vardelm_5003"},
    {10007, "vardelm_5004"},        {10008, "vardelm_5005"},
};

/// While it does, the store sells nothing else.
bool PaidPurchaseWaits() {
    return Global().mBUY_GOLD_MONEY_SIZE() >= 0;
}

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
    MyCardBuillingType.clear();
    InitializeMyCard();
}

void IAPManager::Reset() {
    CurrBuyProduct.reset();
    CurrBuyItemShopIndex = -1;
    CurrShopfactor = Fresh<SHOP_GOLD_FACTOR>();
}

int32_t IAPManager::GetShopIndex(std::string_view productID) {
    const auto* found = std::ranges::find(Products, productID, &Product::id);
    return found == std::end(Products) ? -1 : found->shopIndex;
}

int32_t IAPManager::GetBuyGoldMoneySize(int32_t shopIndex) {
    const auto* found = std::ranges::find(Products, shopIndex, &Product::shopIndex);
    return found == std::end(Products) ? 0 : found->gold;
}

bool IAPManager::AsksForChannel(int32_t shopIndex) {
    constexpr int32_t products[] = {10021, 10022, 10108, 10109};
    return std::ranges::count(products, shopIndex) > 0;
}

void IAPManager::TellFailure(int32_t reason) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveGoldBuyFailedResultPopup(reason, Callback(this, &IAPManager::OnPurchaseFailConfirmCallback));
}

void IAPManager::OnPurchaseFailConfirmCallback() {
    CloseQuestion();
}

// Products of the gold shop

void IAPManager::BuyIAPItem(const SHOP_GOLD_FACTOR& shopfactor) {
    if (PaidPurchaseWaits())
        return;
    CurrShopfactor = CopyOf(shopfactor);
    CurrBuyItemShopIndex = shopfactor.mShopIndex;
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveBuyGoldMoneyConfirmPopup(CurrBuyItemShopIndex,
                                                   Callback(this, &IAPManager::onConfirmBuyGoldCallback),
                                                   Callback(this, &IAPManager::onCancelBuyGoldCallback));
}

void IAPManager::onConfirmBuyGoldCallback() {
    OnClickBuyItem();
    CloseQuestion();
}

void IAPManager::onCancelBuyGoldCallback() {
    Reset();
    CloseQuestion();
}

void IAPManager::OnClickBuyItem() {
    const auto* found = std::ranges::find(Products, CurrBuyItemShopIndex, &Product::shopIndex);
    if (found != std::end(Products))
        MyCardBuy(found->id, MyCardBuillingType);
}

// Those of limited-time sales

void IAPManager::BuyIAPItem_Guerilla(const ShopItem_Info& shopfactor) {
    if (PaidPurchaseWaits())
        return;
    CurrShopfactor = Fresh<SHOP_GOLD_FACTOR>();
    CurrShopfactor.mShopIndex = CurrBuyItemShopIndex = shopfactor.ShopIndex;
    CurrShopfactor.mPointType = shopfactor.PointType;
    CurrShopfactor.mGoldMoney =
        UtilitySetting::GetDisCountGuerillaItemPrice(shopfactor.Money, shopfactor.PointType, shopfactor.DiscountRate);
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveBuyGuerillaGoldMoneyConfirmPopup(CurrBuyItemShopIndex,
                                                           Callback(this, &IAPManager::onConfirmBuyGuerillaCallback),
                                                           Callback(this, &IAPManager::onCancelBuyGoldCallback));
}

void IAPManager::onConfirmBuyGuerillaCallback() {
    Global().PLAY_UI_EFFECT_SOUND(3);
    const int32_t product = std::exchange(CurrBuyItemShopIndex, -1);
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
    if (product && product->GoogleStore_ProductID != "0" && product->MyCard_ProductID != "0")
        MyCardBuy(product->MyCard_ProductID, MyCardBuillingType);
}
