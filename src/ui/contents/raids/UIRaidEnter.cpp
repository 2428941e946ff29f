/*
 * Turns how full a raid is into the pulse of an icon. While the icon is shown it listens for the
 * player count, and each message picks a pulse length and adjusts the tween. Hiding it stops the
 * tween and removes the listener.
 */
#include "ui/contents/raids/UIRaidEnter.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"

using namespace engine;

DESCRIBE(UIRaidEnter, Component);

namespace {

float PulseOf(float full) {
    constexpr struct { float upTo, seconds; } pulses[] = {{0, 3}, {0.31f, 2}, {0.61f, 1}, {0.91f, 0.5f}};
    // The first row that reaches the value wins: 0.5 gives 1 second, 0.95 fits no row and gives 0,
    // which means no pulse.
    const auto* pulse = std::ranges::find_if(pulses, [&](const auto& row) { return full <= row.upTo; });
    return pulse == std::end(pulses) ? 0 : pulse->seconds;
}

} // namespace

void UIRaidEnter::Created() {
    IconTweenAlpha = Object().Get<TweenAlpha>();
    Icon = Object().Get<Sprite>();
}

void UIRaidEnter::Shown() {
    Reset();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_HIGH_RAID_PLAYER_COUNT, this, &UIRaidEnter::SetIconTweenAlpha);
}

void UIRaidEnter::Hidden() {
    Reset();
    BroadCastMessenger::RemoveListeners(this);
}

void UIRaidEnter::Reset() {
    if (IconTweenAlpha)
        IconTweenAlpha->SetEnabled(false);
}

void UIRaidEnter::SetIconTweenAlpha(int32_t type, float per) {
    constexpr int32_t highRaid = 2;
    const float before = std::exchange(Duration, PulseOf(per));
    if (!IconTweenAlpha)
        return;
    IconTweenAlpha->style = Tween::Style::PingPong;
    if (Duration == 0) {
        IconTweenAlpha->SetEnabled(false);
        if (Icon)
            Icon->SetAlpha(1);
        return;
    }
    // This precedes the comparison below because Reset stops the tween but keeps Duration: after
    // showing again, an equal value would otherwise leave it off.
    if (type == highRaid)
        IconTweenAlpha->SetEnabled(true);
    if (Duration == before)
        return;
    IconTweenAlpha->duration = Duration;
    IconTweenAlpha->PlayForward();
}
