#pragma once

#include "engine/Engine.h"

/// The device's network and battery, in a corner of the play screen.
class UIInGameInternetStatus : public Component {
public:
    Ref<Sprite> SPInternetDynamic, SPBatteryStatus;
    Ref<Label> LBInterNetStatus; // the battery's percentage
    float Amount = 1;            // the network's strength that is shown, 0 to 1

    void UpdateBatteryUI();

    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;

    static constexpr float BatterySeconds = 30;
    float Inverval = BatterySeconds; // since the battery was read
};
