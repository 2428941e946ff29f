#include "app/FramePace.h"

#include <chrono>
#include <thread>

namespace app {
namespace {

double Now() {
    return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

} // namespace

FramePace::FramePace() : last(Now()) {}

float FramePace::Next() {
    const double due = last + FrameLength;
    std::this_thread::sleep_for(std::chrono::duration<double>(due - Now()));
    // A frame that came a little late makes the next one shorter, so that their number stays right.
    const double now = Now(), turn = now < due + FrameLength ? due : now;
    return float(turn - std::exchange(last, turn));
}

} // namespace app
