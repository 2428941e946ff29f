#pragma once

#include "engine/sound/Voice.h"

#include <array>
#include <mutex>
#include <vector>

namespace engine {

/// Keeps a sound of left and right in turn below full volume. It hears a moment ahead, so it turns all down before
/// a peak comes, where cutting the peak off would crackle.
class Limiter {
public:
    static constexpr float Most = 0.95f;
    static constexpr size_t Ahead = 256; // samples of each side: 6 ms, by which what comes out is late

    void Soften(std::span<float> sound);

private:
    void Heed(float peak);
    void Follow();

    std::array<float, 2 * Ahead> waiting{};
    size_t place = 0;              // of the sample that has waited longest
    float gain = 1;                // of what comes out now
    float wanted = 1, descent = 0; // where the gain goes, and by how much with each sample
    size_t held = 0;               // samples until the last peak is through
};

/// All that is heard at the moment, as one sound.
class Mixer {
public:
    /// So many sounds of one clip can be told apart. With one more, the oldest gives way; what plays round and
    /// round stays.
    static constexpr size_t MostEqual = 3;
    /// What begins within so many samples, also with the next frame, is heard as one sound: as loud as the loudest.
    /// The device asks for 1024 at once, so what was heard is known no better than that.
    static constexpr size_t Together = Voice::Rate / 20;

    void Add(std::shared_ptr<Voice> voice);
    /// The next samples, of left and right in turn.
    void Mix(std::span<float> sound);

private:
    /// Whether an equal sound that has just begun stands for it, too.
    bool JoinsEqual(const Voice& voice);

    std::mutex mutex;
    std::vector<std::shared_ptr<Voice>> voices; // the oldest first
    Limiter limiter;
};

/// Makes a clip heard from now on, at the side of all others; nothing when there is no sound device.
std::shared_ptr<Voice> StartVoice(std::shared_ptr<const std::string> packed, float volume, bool loops);

} // namespace engine
