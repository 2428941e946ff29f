/*
 * Picks the network icon once, on creation, and refreshes the battery's colour, filling and
 * percentage from time to time in Frame.
 */
#include "ui/hud/UIInGameInternetStatus.h"

#include "engine/base/Clock.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIInGameInternetStatus, Component, SPInternetDynamic, SPBatteryStatus, LBInterNetStatus, Amount);

void UIInGameInternetStatus::Created() {
    const engine::Reachability network = engine::NetworkReachability();
    if (network == engine::Reachability::None)
        return;
    // An Amount of 0.03 gives one bar, 0.5 two and the default of 1 three, so a carrier network
    // then shows UI_IMG_LTE_03.
    const int bars = Amount < 0.04f ? 1 : Amount < 1 ? 2 : 3;
    const char* kind = network == engine::Reachability::Carrier ? "LTE" : "WAFI";
    UtilitySetting::SET_SPRITE(SPInternetDynamic, engine::Format("UI_IMG_{0}_0{1}", kind, bars));
}

void UIInGameInternetStatus::Frame() {
    // Inverval starts at its limit, so the battery is read as soon as any time has passed.
    Inverval += engine::FrameTime();
    if (Inverval > BatterySeconds)
        UpdateBatteryUI();
}

void UIInGameInternetStatus::UpdateBatteryUI() {
    constexpr float Low = 0.3f;
    // Starting again here means that a call from elsewhere also puts off the next timed reading.
    Inverval = 0;
    const float level = engine::BatteryLevel();
    UtilitySetting::SET_SPRITE_COLOR(SPBatteryStatus, level < Low ? Color{1, 0, 0} : Color{0, 1, 0.17254902f});
    if (SPBatteryStatus)
        SPBatteryStatus->SetFillAmount(level);
    UtilitySetting::SET_LABEL_FIXCOLOR(LBInterNetStatus, engine::Format("{0}%", level * 100));
}
