#include "engine/sound/Voice.h"

#include "engine/base/Log.h"

#include <SDL.h>

#include <mutex>

namespace engine {
namespace {

/// The sound device, with all that is heard at the moment.
class Mixer {
public:
    Mixer() {
        SDL_AudioSpec wish{};
        wish.freq = Voice::Rate;
        wish.format = AUDIO_F32SYS;
        wish.channels = 2;
        wish.samples = 1024;
        wish.userdata = this;
        wish.callback = [](void* mixer, Uint8* bytes, int size) {
            static_cast<Mixer*>(mixer)->Mix({reinterpret_cast<float*>(bytes), size_t(size) / sizeof(float)});
        };
        if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0)
            device = SDL_OpenAudioDevice(nullptr, 0, &wish, nullptr, 0);
        if (!device)
            Log(std::string("no sound: ") + SDL_GetError());
        SDL_PauseAudioDevice(device, 0);
    }
    ~Mixer() { SDL_CloseAudioDevice(device); }

    bool Ready() const { return device != 0; }
    void Add(std::shared_ptr<Voice> voice) {
        std::lock_guard guard(mutex);
        voices.push_back(std::move(voice));
    }

private:
    void Mix(std::span<float> mix) {
        std::ranges::fill(mix, 0.f);
        std::lock_guard guard(mutex);
        std::erase_if(voices, [&](const auto& voice) { return !voice->AddTo(mix); });
        for (float& sample : mix)
            sample = std::clamp(sample, -1.f, 1.f);
    }

    SDL_AudioDeviceID device = 0;
    std::mutex mutex;
    std::vector<std::shared_ptr<Voice>> voices;
};

} // namespace

bool Voice::Step() {
    if (next == length) {
        length = reader.Next(stretch);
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
    constexpr float fade = 1.f / 400; // of full volume, a sample
    if (gain < 0)
        gain = volume;
    double step = double(reader.Rate()) / Rate;
    for (size_t i = 0; i + 1 < mix.size(); i += 2, between += step) {
        for (; between >= 1; between -= 1)
            if (!Step())
                return false;
        float wanted = stopped ? 0 : volume.load();
        gain += std::clamp(wanted - gain, -fade, fade);
        if (stopped && gain == 0)
            return false;
        for (int side : {0, 1})
            mix[i + side] += gain * std::lerp(before[side], after[side], float(between));
    }
    return true;
}

std::shared_ptr<Voice> StartVoice(std::shared_ptr<const std::string> packed, float volume, bool loops) {
    static Mixer mixer;
    if (!mixer.Ready())
        return {};
    auto voice = std::make_shared<Voice>(std::move(packed));
    voice->volume = volume;
    voice->loops = loops;
    mixer.Add(voice);
    return voice;
}

} // namespace engine
