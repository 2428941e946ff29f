#pragma once

#include "core/BroadCastEnum.h"
#include "engine/Engine.h"

/// Makes a button raise an event when it has been held long enough: once a press, in the frame after.
class UIDurationPressEvent : public Component {
public:
    EBroadCastingType broadCastingType = EBroadCastingType::AutoTargetPress;

    void OnPressed();
    void OnReleased();

    static void Describe(Description& d);

private:
    void Started() override;
    void Frame() override;

    bool isPress = false, activePressEvent = false;
    float eventTime = 1, pressTime = 0; // seconds to hold, and held so far
};
