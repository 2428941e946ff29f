/*
 * Reports login, payments, levels and the finished tutorial to the attribution service, which is
 * started in Started. Apart from purchases, the events carry the current character's level. Those
 * that must not repeat are guarded by a value in the device's settings.
 */
#include "ui/economy/store/AppsFlyerManager.h"

#include "engine/base/Text.h"
#include "engine/device/Analytics.h"
#include "engine/device/Device.h"
#include "engine/device/Settings.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/ShopPrices.h"
#include "ui/economy/store/IAPManager.h"

using namespace engine;

namespace {

void TellLevel(std::string_view event) {
    RecordMilestone(event, {{"af_level", Format("{0}", UtilitySetting::GET_CURRENT_AVATAR().mLevel)}});
}

/// False when it is stored there already.
bool Remember(const std::string& key, int32_t value) {
    // The value is stored before the caller reports the event, so a report that gets lost is not
    // repeated.
    return Settings().Int(key) != value && (Settings().Set(key, value), true);
}

} // namespace

AppsFlyerManager& AppsFlyerManager::Instance() {
    return Lasting<AppsFlyerManager>("AppsFlyerManager");
}

void AppsFlyerManager::Started() {
    StartAttribution(StartOption("attribution.key"), DeviceId());
}

void AppsFlyerManager::TrackLogin() {
    TellLevel("af_login");
}

void AppsFlyerManager::TrackFirstPay() {
    if (Remember("af_firstpay", 1))
        TellLevel("af_firstpay");
}

void AppsFlyerManager::TrackPurchase() {
    // Reads the product that IAPManager holds at this moment, so call it before IAPManager::Reset
    // empties that record.
    const int32_t price = UtilitySetting::GetDisCountGoldShopItemPrice(IAPManager::Instance().CurrShopfactor);
    RecordMilestone("af_purchase", {{"af_revenue", Format("{0}", price)}});
}

void AppsFlyerManager::TrackLevelAchieved(int32_t level) {
    constexpr int32_t milestones[] = {5, 10, 15, 20, 30, 50, 100, 112, 113, 122, 132, 142, 145};
    const std::string& name = UtilitySetting::GET_CURRENT_AVATAR().mAvatarName;
    // One key per character name holds the last reported level: 10 twice in a row is reported
    // once, and 15 after it is reported again.
    if (std::ranges::count(milestones, level) > 0 && Remember(Format("af_level_achieved_{0}", name), level))
        TellLevel("af_level_achieved");
}

void AppsFlyerManager::TrackTutorialsCompleted() {
    TellLevel("af_tutorials_completed");
}
