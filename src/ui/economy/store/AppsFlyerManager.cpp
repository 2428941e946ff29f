#include "ui/economy/store/AppsFlyerManager.h"

#include "engine/base/Log.h"
#include "engine/device/Analytics.h"
#include "engine/device/Device.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"

using namespace engine;

AppsFlyerManager& AppsFlyerManager::Instance() {
    return Lasting<AppsFlyerManager>("AppsFlyerManager");
}

void AppsFlyerManager::Started() {
    StartAttribution(StartOption("attribution.key"), DeviceId());
}

void AppsFlyerManager::TrackLogin() {
    NOT_BUILT();
}

void AppsFlyerManager::TrackFirstPay() {
    NOT_BUILT();
}

void AppsFlyerManager::TrackPurchase() {
    NOT_BUILT();
}

void AppsFlyerManager::TrackLevelAchieved(int32_t) {
    NOT_BUILT();
}

void AppsFlyerManager::TrackTutorialsCompleted() {
    NOT_BUILT();
}
