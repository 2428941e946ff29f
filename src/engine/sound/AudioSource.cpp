/*
 * Plays a clip through a voice of the mixer, yet tells from start, length and game time alone
 * whether it still plays, as there may be no voice. Play begins by stopping the former sound, even
 * if nothing new can start.
 */
#include "engine/sound/AudioSource.h"

#include "engine/base/Clock.h"
#include "engine/base/Maths.h"
#include "engine/scene/Description.h"
#include "engine/sound/Mixer.h"
#include "engine/ui/AnswersClick.h"

namespace engine {

DESCRIBE(AudioSource, Component, clip, loop, volume, playWhenShown);
void AudioSource::SetClip(const Ref<SoundClip>& clip) {
    if (this->clip == clip)
        return;
    Stop();
    this->clip = clip;
}

void AudioSource::SetLoop(bool loop) {
    if (this->loop == loop)
        return;
    // Moves the start to that of the present round. With length 3, begun at 0 and now at 7.5, it
    // becomes 6, so the sound ends at 9; otherwise it would count as over at once.
    if (Playing())
        start = GameTime() - std::fmod(GameTime() - start, length);
    this->loop = loop;
    if (voice)
        voice->loops = loop;
}

void AudioSource::SetVolume(float volume) {
    this->volume = Clamp01(volume);
    if (voice)
        voice->volume = this->volume;
}

void AudioSource::Play() {
    Stop();
    if (!clip || !Running())
        return;
    SilenceClick();
    playing = true;
    start = GameTime();
    length = clip->Length();
    voice = StartVoice(clip->Packed(), volume, loop);
}

void AudioSource::Stop() {
    if (voice && Playing()) // one whose time is over may ring out
        voice->stopped = true;
    // Letting go does not silence it: the mixer holds the voice too.
    voice = nullptr;
    playing = false;
}

bool AudioSource::Playing() const {
    return playing && (loop || GameTime() - start < length);
}

void AudioSource::Shown() {
    if (playWhenShown)
        Play();
}

void AudioSource::Hidden() {
    Stop();
}

} // namespace engine
