#include "ui/economy/store/IAPManager.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/UIController.h"

using namespace engine;

IAPManager& IAPManager::Instance() {
    return Lasting<IAPManager>("IAP_MANAGER");
}

void IAPManager::Initialize() {
    NOT_BUILT();
}

void IAPManager::Reset() {
    NOT_BUILT();
}

int32_t IAPManager::GetShopIndex(const std::string&) const {
    NOT_BUILT();
}

void IAPManager::StartMyCardSDK(int32_t) {
    NOT_BUILT();
}

bool IAPManager::BuyGoldMoneyForMyCardInfo() {
    NOT_BUILT();
}

bool IAPManager::BuyGoldMoneyForMyCard() {
    return Network().T_BUY_GOLD_MONEY_FOR_MYCARD_UNPAID() == 1;
}

void IAPManager::MyCardInitData(bool success) {
    if (success)
        return;
    Global().mGET_AUTH_CODE = false;
    Global().Set_mBUY_GOLD_MONEY_SIZE(-1);
    Global().Set_mBUY_PRODUCT_ID("");
    Global().Set_mBUY_PURCHASE_TOKEN("");
    if (const Ref<UIController> screens = UIController::Instance())
        screens->SetActiveServerLoadingSequence(false);
}
