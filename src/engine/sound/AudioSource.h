#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundClip.h"

#include <memory>

namespace engine {

class Voice;

/// Plays one clip at a time. It has no place in the world: whoever wants distance sets the volume.
///
/// Whether it plays is told by game time alone, so it is the same with and without a sound device.
class AudioSource : public Component {
public:
    const Ref<SoundClip>& Clip() const { return clip; }
    /// Another clip ends the present sound.
    void SetClip(const Ref<SoundClip>& clip);
    bool Loop() const { return loop; }
    /// Switched off while it plays, the sound ends with its present round.
    void SetLoop(bool loop);
    float Volume() const { return volume; }
    void SetVolume(float volume); // 0 to 1

    /// From the clip's start. Nothing happens without a clip or on a hidden object; hiding the object
    /// ends the sound.
    void Play();
    void Stop();
    bool Playing() const;

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    Ref<SoundClip> clip;
    bool loop = false;
    float volume = 1;
    bool playWhenShown = false;

    bool playing = false;
    double start = 0;  // in game time
    double length = 0; // of the clip that plays
    std::shared_ptr<Voice> voice;
};

} // namespace engine
