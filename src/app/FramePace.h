#pragma once

namespace app {

/// How long one frame lasts, in seconds.
constexpr float FrameLength = 1 / 30.f;

/// Lets frames follow each other in real time, asleep in between.
class FramePace {
public:
    FramePace();
    /// Returns when the next frame's turn has come, with the seconds since the last one's.
    float Next();

private:
    double last;
};

} // namespace app
