#include "engine/sound/Mixer.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>

namespace engine {

void Limiter::Soften(std::span<float> sound) {
    for (size_t i = 0; i + 1 < sound.size(); i += 2, place = (place + 2) % waiting.size()) {
        Heed(std::max(std::abs(sound[i]), std::abs(sound[i + 1])));
        Follow();
        for (size_t side : {0, 1})
            sound[i + side] = gain * std::exchange(waiting[place + side], sound[i + side]);
    }
}

void Limiter::Heed(float peak) {
    if (peak <= Most)
        return;
    wanted = std::min(wanted, Most / peak);
    descent = std::max(descent, (gain - wanted) / Ahead);
    held = Ahead + 1;
}

void Limiter::Follow() {
    constexpr float recovery = 1.f / 4000; // of what is missing, a sample
    if (held > 0) {
        --held;
        gain = std::min(gain, std::max(wanted, gain - descent));
    } else {
        wanted = 1, descent = 0;
        gain += (1 - gain) * recovery;
    }
}

void Mixer::Add(std::shared_ptr<Voice> voice) {
    std::lock_guard guard(mutex);
    std::erase_if(voices, [](const auto& each) { return each->stopped && each->Heard() == 0; }); // nobody listens
    if (voice->loops || !JoinsEqual(*voice))
        voices.push_back(std::move(voice));
}

bool Mixer::JoinsEqual(const Voice& voice) {
    std::vector<Voice*> equal;
    for (const auto& other : voices)
        if (!other->loops && !other->stopped && other->SoundsLike(voice))
            equal.push_back(other.get());
    if (!equal.empty() && equal.back()->Heard() < Together) {
        equal.back()->volume = std::max(equal.back()->volume.load(), voice.volume.load());
        return true;
    }
    if (equal.size() >= MostEqual)
        equal.front()->stopped = true;
    return false;
}

void Mixer::Mix(std::span<float> sound) {
    std::ranges::fill(sound, 0.f);
    std::lock_guard guard(mutex);
    std::erase_if(voices, [&](const auto& voice) { return !voice->AddTo(sound); });
    limiter.Soften(sound);
}

namespace {

/// The sound device, which asks the mixer for samples on a thread of its own.
class Loudspeaker {
public:
    Loudspeaker() {
        SDL_InitSubSystem(SDL_INIT_AUDIO);
        Open();
    }
    ~Loudspeaker() { SDL_CloseAudioDevice(device); }

    /// One that has gone, with its headphones perhaps, is looked for again now and then.
    bool Ready() {
        if (!IsOpen() && RealTime() - sought >= rest)
            Seek();
        return IsOpen();
    }

    Mixer mixer;

private:
    bool IsOpen() const { return SDL_GetAudioDeviceStatus(device) != SDL_AUDIO_STOPPED; }

    void Seek() {
        sought = RealTime();
        if (std::exchange(device, 0) != 0) { // what has served it may have gone with it; this holds up a few frames
            SDL_QuitSubSystem(SDL_INIT_AUDIO);
            SDL_InitSubSystem(SDL_INIT_AUDIO);
        }
        if (SDL_GetNumAudioDevices(0) > 0)
            Open();
    }

    void Open() {
        SDL_AudioSpec wish{};
        wish.freq = Voice::Rate;
        wish.format = AUDIO_F32SYS;
        wish.channels = 2;
        wish.samples = 1024;
        wish.userdata = &mixer;
        wish.callback = [](void* mixer, Uint8* bytes, int size) {
            static_cast<Mixer*>(mixer)->Mix({reinterpret_cast<float*>(bytes), size_t(size) / sizeof(float)});
        };
        device = SDL_OpenAudioDevice(nullptr, 0, &wish, nullptr, 0);
        rest = device ? Rest : 2 * rest; // asked in vain, some systems write to the terminal: ever more rarely
        if (!device)
            Log(std::string("no sound: ") + SDL_GetError());
        SDL_PauseAudioDevice(device, 0);
    }

    static constexpr double Rest = 5; // seconds
    SDL_AudioDeviceID device = 0;
    double sought = 0, rest = Rest;
};

} // namespace

std::shared_ptr<Voice> StartVoice(std::shared_ptr<const std::string> packed, float volume, bool loops) {
    static Loudspeaker loudspeaker;
    if (!loudspeaker.Ready() && !loops) // what goes round will be heard once there is one
        return {};
    auto voice = std::make_shared<Voice>(std::move(packed));
    voice->volume = volume;
    voice->loops = loops;
    loudspeaker.mixer.Add(voice);
    return voice;
}

} // namespace engine
