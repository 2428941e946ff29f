#include "ui/economy/store/IAPManager.h"

#include "engine/base/Log.h"
#include "engine/scene/Stage.h"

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

bool IAPManager::BuyGoldMoneyForMyCardInfo() {
    NOT_BUILT();
}

bool IAPManager::BuyGoldMoneyForMyCard() {
    NOT_BUILT();
}

void IAPManager::MyCardInitData(bool) {
    NOT_BUILT();
}
