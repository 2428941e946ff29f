#pragma once

#include "engine/sound/VorbisReader.h"

#include <atomic>
#include <span>

namespace engine {

/// One sound on its way to the loudspeaker. The main thread steers it, the sound device's thread asks
/// it for samples.
class Voice {
public:
    static constexpr int Rate = 44100;

    explicit Voice(std::shared_ptr<const std::string> packed) : clip(packed.get()), reader(std::move(packed)) {}

    std::atomic<float> volume = 1;
    std::atomic<bool> loops = false;
    std::atomic<bool> stopped = false; // fades out quickly, so that it does not click

    /// One recording may be packed under several names.
    bool SoundsLike(const Voice& other) const { return clip == other.clip || *clip == *other.clip; }
    size_t Heard() const { return heard; } // samples of each side so far

    /// Adds the next samples to a mix of left and right in turn, at Rate. False once it has ended.
    bool AddTo(std::span<float> mix);

private:
    bool Step(); // to the next sample of the clip; false at its end

    const std::string* clip; // as its reader holds it
    VorbisReader reader;
    float** stretch = nullptr;
    int length = 0, next = 0;
    float before[2] = {0, 0}, after[2] = {0, 0}; // the clip's samples on both sides of the present moment
    double between = 1;
    size_t heard = 0;
    float gain = 0; // follows the volume
};

} // namespace engine
