/*
 * Plays a clip into the device's mix at another rate. AddTo moves through the clip by a fraction
 * of a sample for each output pair, and Step shifts the two clip samples that it blends, fetching
 * a new stretch from the reader when one is used up.
 */
#include "engine/sound/Voice.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace engine {

bool Voice::Step() {
    if (next == length) {
        length = reader.Next(stretch);
        // Asked only once more after the rewind, so a clip that yields nothing ends instead of
        // looping forever.
        if (length == 0 && loops) {
            reader.Rewind();
            length = reader.Next(stretch);
        }
        next = 0;
    }
    before[0] = after[0], before[1] = after[1];
    if (length == 0)
        return false;
    after[0] = stretch[0][next];
    after[1] = stretch[reader.Channels() - 1][next];
    ++next;
    return true;
}

bool Voice::AddTo(std::span<float> mix) {
    constexpr float fade = 1.f / 400;     // of full volume, a sample
    if (heard == 0 && !stopped && !loops) // what goes round may begin in the middle of a tone
        gain = volume;
    heard += mix.size() / 2;
    const float share = reader.Channels() == 1 ? std::numbers::sqrt2_v<float> / 2 : 1; // two sides are as loud as one
    // A 22050 Hz clip gives 0.5, so each of its samples spans two output pairs.
    const double step = double(reader.Rate()) / Rate;
    for (size_t i = 0; i + 1 < mix.size(); i += 2, between += step) {
        for (; between >= 1; between -= 1)
            if (!Step())
                return false;
        float wanted = stopped ? 0 : volume.load();
        // The clamp lands exactly on the wanted value, so a stopped voice does reach 0, at most
        // 400 pairs after full volume.
        gain += std::clamp(wanted - gain, -fade, fade);
        if (stopped && gain == 0)
            return false;
        for (int side : {0, 1})
            mix[i + side] += share * gain * std::lerp(before[side], after[side], float(between));
    }
    return true;
}

} // namespace engine
