#pragma once

#include <string>

/// How long frames last, smoothed so that developers can read it.
struct FrameRate {
    float deltaFPSTime = 0; // in seconds
    std::string fpsMsg;     // "16.7 ms (60 fps)"

    void UpdateFPS();
};
