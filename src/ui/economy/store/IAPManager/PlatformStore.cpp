/*
 * Takes the store's reports and carries a purchase from its receipt to its confirmation. Bought
 * reads the purchase token and leaves gold, product and token in the global object, with a copy in
 * CurrBuyProduct. OnConfirmIAP hands that copy back to the store and drops it, so it must run only
 * after delivery.
 */
#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "ui/economy/store/IAPManager.h"

#include <nlohmann/json.hpp>

using namespace engine;

void IAPManager::StoreFailed(int reason, const std::string& message) {
    Log(Format("the store is not ready: {0} {1}", reason, message));
    Initialize();
}

std::string IAPManager::getPurchaseToken(const StoreProduct& product) {
    std::string token;
    Guard("a receipt", [&] { // a text in a text in a text
        const Json payload = ParseJson(ParseJson(product.receipt).at("Payload").get<std::string>());
        // Assigned last, so a receipt that fails to parse at either outer level or here leaves the
        // token empty.
        token = ParseJson(payload.at("json").get<std::string>()).at("purchaseToken").get<std::string>();
    });
    return token;
}

/// Whatever it is, the store keeps it until OnConfirmIAP: a purchase that was given up here would be lost.
bool IAPManager::Bought(const StoreProduct& product) {
    constexpr int32_t notSold = 2; // a reason
    const int32_t shopIndex = GetShopIndex(product.id);
    if (shopIndex == -1 || AsksForChannel(shopIndex)) {
        Log(Format("ProcessPurchase: FAIL. Unrecognized product: '{0}'", product.id));
        CurrBuyProduct.reset();
        TellFailure(notSold);
        return false;
    }
    if (const std::string token = getPurchaseToken(product); !token.empty()) {
        // Zero, for goods other than gold, still counts as pending: SellsNothingElse lets the
        // player buy only while this is negative.
        Global().Set_mBUY_GOLD_MONEY_SIZE(GetBuyGoldMoneySize(shopIndex));
        Global().Set_mBUY_PRODUCT_ID(product.id);
        Global().Set_mBUY_PURCHASE_TOKEN(token);
        CurrBuyProduct = product;
    }
    return false;
}

void IAPManager::NotBought(const StoreProduct& product, int reason) {
    Log(Format("{0} was not bought: {1}", product.title, reason));
    TellFailure(reason);
}

void IAPManager::OnConfirmIAP() {
    if (CurrBuyProduct && platformStore)
        platformStore->Confirm(*CurrBuyProduct);
    CurrBuyProduct.reset();
}
