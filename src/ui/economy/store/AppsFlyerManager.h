#pragma once

#include "engine/Engine.h"

/// Tells the attribution service which milestones players reach.
class AppsFlyerManager : public Component {
public:
    static AppsFlyerManager& Instance();
    static void InitSDK() { Instance(); }
    void TrackLogin();
    /// Once on this device.
    void TrackFirstPay();
    /// With the price of what is being bought.
    void TrackPurchase();
    /// Only some levels, each once in a row for a character's name.
    void TrackLevelAchieved(int32_t level);
    void TrackTutorialsCompleted();

private:
    void Started() override;
};
