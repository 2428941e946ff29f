/*
 * Keeps a running average of the frame time and turns it into text at each call.
 */
#include "ui/settings/devtools/FrameRate.h"

#include "engine/base/Clock.h"
#include "engine/base/Text.h"

void FrameRate::UpdateFPS() {
    constexpr float share = 0.1f; // of the newest frame
    // With 20 ms so far, a frame of 30 ms moves the average to 21 ms.
    deltaFPSTime += (engine::FrameTime() - deltaFPSTime) * share;
    fpsMsg = engine::Format("{0:0.0} ms ({1:0.} fps)", deltaFPSTime * 1000, 1 / deltaFPSTime);
}
