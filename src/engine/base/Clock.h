#pragma once

#include "engine/base/DateTime.h"

namespace engine {

/// Seconds since the last frame, at most 1/3 however long a call blocked; scaled by the time scale.
float FrameTime();
/// Seconds of frames since the start: stands still between frames.
double GameTime();
int FrameNumber();

/// Seconds since the program started, as they truly pass.
double RealTime();

DateTime UtcNow();
/// The device's own wall clock.
DateTime LocalNow();
/// What that clock showed at the moment, or will show.
DateTime ToLocal(DateTime utc);
/// The midnight with which the day began by that clock.
DateTime Today();

/// How fast game time runs; 1 unless set.
void SetTimeScale(float scale);

/// The frame loop tells the clocks that a frame begins which lasts this long.
void AdvanceFrameClock(float seconds);

/// Tests and scripts set the clocks; from there they run on.
void SetUtc(DateTime now);
void SetLocal(DateTime now);
/// Real time that passes only through AdvanceFrameClock, so that a scripted run is repeatable; the wall
/// clocks go with it. Untied again, all clocks are the device's own.
void TieRealTimeToFrames(bool tied);

} // namespace engine
