/*
 * Keeps game time, which moves only in AdvanceFrameClock, apart from real time, which follows the
 * steady clock or, while tied, the sum of the frames' lengths. The wall clocks are the device's
 * unless set; a set one is a moment plus the real time since, so it follows the frames too while
 * tied.
 */
#include "engine/base/Clock.h"

#include <chrono>
#include <ctime>

namespace engine {
namespace {

constexpr float LongestFrame = 1 / 3.f;

float frameTime = 0;
double gameTime = 0;
int frameNumber = 0;
float timeScale = 1;

double SecondsPassed() {
    static const auto start = std::chrono::steady_clock::now();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}
// Fixes the start during static initialisation; otherwise the count would begin at the first
// question for the time.
const double startsTheCount = SecondsPassed();

bool tied = false;
double tiedTime = 0; // real time while tied to frames
double behind = 0;   // how far real time lags after having been tied

/// A wall clock that was set, and runs on with real time from there.
struct SetClock {
    DateTime then;
    double setAt = 0;
    DateTime Now() const { return then + TimeSpan::Seconds(RealTime() - setAt); }
};
std::optional<SetClock> utc, local;

double DeviceUnixTime() {
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

/// On the wall clock, as it is set on that day.
DateTime ByDevice(DateTime utc) {
    const time_t seconds = time_t(utc.Unix());
    tm parts{};
    localtime_r(&seconds, &parts);
    return utc + TimeSpan::Seconds(double(parts.tm_gmtoff));
}

} // namespace

float FrameTime() {
    return frameTime;
}
double GameTime() {
    return gameTime;
}
int FrameNumber() {
    return frameNumber;
}
double RealTime() {
    return tied ? tiedTime : SecondsPassed() - behind;
}

DateTime UtcNow() {
    return utc ? utc->Now() : DateTime::FromUnix(DeviceUnixTime());
}

DateTime LocalNow() {
    if (local)
        return local->Now();
    return ByDevice(DateTime::FromUnix(DeviceUnixTime()));
}

DateTime ToLocal(DateTime utc) {
    // A set local clock at 20:00 with UTC at 12:00 adds eight hours to whatever moment is asked
    // about.
    return local ? utc + (local->Now() - UtcNow()) : ByDevice(utc);
}

DateTime Today() {
    const DateTime now = LocalNow();
    return DateTime(now.Year(), now.Month(), now.Day());
}

void SetTimeScale(float scale) {
    timeScale = scale;
}

void AdvanceFrameClock(float seconds) {
    seconds = std::max(seconds, 0.f);
    // The limit and the scale touch game time alone: a frame of 2 s at scale 1 adds 1/3 s here,
    // but 2 s to tiedTime.
    frameTime = std::min(seconds, LongestFrame) * timeScale;
    gameTime += frameTime;
    tiedTime += seconds;
    ++frameNumber;
}

void SetUtc(DateTime now) {
    utc = {now, RealTime()};
}
void SetLocal(DateTime now) {
    local = {now, RealTime()};
}

void TieRealTimeToFrames(bool tie) {
    if (tie == tied)
        return;
    if (tie) {
        // These three read RealTime() while it is still untied, so `tied` may change only at the
        // end.
        SetUtc(UtcNow());
        SetLocal(LocalNow());
        tiedTime = RealTime();
    } else {
        utc = local = {};
        // If 100 s have passed and tiedTime is 40, `behind` becomes 60 and RealTime() goes on from
        // 40 without a jump.
        behind = SecondsPassed() - tiedTime;
    }
    tied = tie;
}

} // namespace engine
