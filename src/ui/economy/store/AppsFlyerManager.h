#pragma once

#include "engine/Engine.h"

/// Tells the attribution service which milestones players reach.
class AppsFlyerManager : public Component {
public:
    static AppsFlyerManager& Instance();
    static void InitSDK() { Instance(); }
    void TrackLogin();
    void TrackFirstPay(); // once on this device
    void TrackPurchase();
    void TrackLevelAchieved(int32_t level);
    void TrackTutorialsCompleted();

private:
    void Started() override;
};
