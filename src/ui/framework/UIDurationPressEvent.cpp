/*
 * Measures how long a button is held and broadcasts its event type when the hold reaches
 * eventTime. OnPressed starts the count and Frame adds to it; on reaching the limit Frame ends the
 * press and sets activePressEvent, which the next Frame turns into the broadcast.
 */
#include "ui/framework/UIDurationPressEvent.h"

#include "core/Debug.h"
#include "data/CONTENTS_DATA.h"
#include "data/Contents.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "rules/Fights.h"

using namespace engine;

template <> constexpr std::string_view engine::EnumNames<EBroadCastingType>[] = {"", "AutoTargetPress"};

DESCRIBE(UIDurationPressEvent, Component, broadCastingType, OnPressed, OnReleased);

void UIDurationPressEvent::Started() {
    eventTime = float(Contents().GET_CONTENTS_DATA(326).GetScale(0));
}

void UIDurationPressEvent::OnPressed() {
    isPress = true;
    // A new press also cancels an event that is waiting for its frame.
    activePressEvent = false;
    pressTime = 0;
}

void UIDurationPressEvent::OnReleased() {
    isPress = false;
    pressTime = 0;
}

void UIDurationPressEvent::Frame() {
    if (activePressEvent) {
        activePressEvent = false;
        Debug::LogFormat("이벤트 실행 : {0}", EnumNames<EBroadCastingType>[int32_t(broadCastingType)]);
        return BroadCastMessenger_Enum::Broadcast(broadCastingType);
    }
    if (!isPress)
        return;
    pressTime += FrameTime() * UtilitySetting::GLOBAL_DELTA_T;
    if (pressTime < eventTime)
        return;
    // Ends the count, so holding on raises nothing more until OnPressed comes again. It leaves
    // activePressEvent alone, so letting go before the next frame does not stop the event.
    OnReleased();
    activePressEvent = true;
}
