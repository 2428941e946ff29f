/*
 * Runs a single countdown for an idle player and asks for a move to the tribe's own zone when it
 * ends. StartInputTimer arms it in a war or raid zone, CountAnew restarts it, and StopInputTimer
 * disarms it, after which restarts do nothing until the next start.
 */
#include "ui/hud/UIInputTimer.h"

#include "actors/player/PlayerActor.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "core/ZoneMove.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/RaidZones.h"
#include "ui/framework/UIController.h"
#include "world/InGameManager.h"
#include "world/input/MoveController.h"

using namespace engine;

namespace {

constexpr int32_t RaidSeconds = 300, WarSeconds = 60, WarnedSeconds = 30;

bool InRaid() {
    return UtilitySetting::IsRaidZone(Global().mZONE_NUMBER);
}

} // namespace

UIInputTimer& UIController::InputTimer() {
    return Object().GetOrAdd<UIInputTimer>();
}

void UIInputTimer::CountAnew() {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->InputTimer().ResumeInputTimer();
}

void UIInputTimer::StartInputTimer() {
    // An armed timer stays armed here, but ResumeInputTimer checks the zone again and starts no
    // countdown elsewhere.
    m_bActivate |= Global().CheckTribeWarZone() || InRaid();
    ResumeInputTimer();
}

void UIInputTimer::StopInputTimer() {
    m_bActivate = false;
    PauseInputTimer();
}

void UIInputTimer::ResumeInputTimer() {
    if (!m_bActivate)
        return;
    // The old countdown must stop before the stick is checked: while the stick is held none runs,
    // and a later call begins a full one.
    PauseInputTimer();
    if (MoveController::Instance && MoveController::Instance->mMOVE_TOUCH_STATE)
        return;
    if (Global().CheckTribeWarZone())
        m_InputTimer = Run(TimerCoroutine(WarSeconds, 12084_text));
    else if (InRaid())
        m_InputTimer = Run(TimerCoroutine(RaidSeconds, 12088_text));
}

Routine UIInputTimer::TimerCoroutine(int32_t _nStartTime, int32_t _nMessage) {
    // In war the routine waits 60 - 30 = 30 seconds, shows 30, waits 10, shows 20, and so on down
    // to 1. The final 0 is never shown; it only gives the last warning its one second of waiting.
    constexpr int32_t Warnings[] = {WarnedSeconds, 20, 10, 5, 4, 3, 2, 1, 0};
    co_await Seconds(_nStartTime - WarnedSeconds);
    for (size_t i = 0; i + 1 < std::size(Warnings); ++i) {
        Global().SHOW_MESSAGE_1(_nMessage, Warnings[i]);
        co_await Seconds(Warnings[i] - Warnings[i + 1]);
    }
    Network().T_ZONE_1(ZoneMove::Led, InGameManager::GET_TRIBE_ZONE(UtilitySetting::GET_CURRENT_AVATAR().mTribe), 0);
}
