/*
 * Feeds packed clips to the mixer without a sound device and judges the samples that come out.
 * Voices are added between calls of Mix, and each call fills the next piece of a buffer, as a
 * device would ask for it. The tests check how equal sounds are limited or merged, and that the
 * Limiter turns loud passages down without flattening their peaks.
 */
#include "engine/sound/Mixer.h"
#include "engine/base/Files.h"
#include "engine/content/Resources.h"
#include "engine/sound/SoundClip.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

#include <numbers>
#include <numeric>
#include <random>

using namespace engine;

namespace {

// The two channels alternate, so this is 1024 moments of sound.
constexpr size_t Stretch = 2 * 1024; // samples that the device asks for at once

using Clip = std::shared_ptr<const std::string>;

Clip Sound(const char* name) {
    return Resources().Load<SoundClip>(std::string("sounds/") + name)->Packed();
}
/// What a rat says when it appears (1), strikes (5), is thrown back (6) and dies (7).
Clip OfRat(int motion) {
    return std::make_shared<std::string>(
        *ReadFile(SampleBundles() / "m001" / ("M_001_00" + std::to_string(motion) + ".ogg")));
}

/// The samples at which a peak was cut off: full, or as high as their neighbours.
int CutPeaks(std::span<const float> sound) {
    int cut = 0;
    // Begins and ends four samples inside, so that the neighbours looked at below always exist.
    for (size_t i = 4; i + 4 < sound.size(); ++i) {
        const float here = std::abs(sound[i]);
        // The neighbours are two samples away because the one next to it belongs to the other
        // channel. Three equal values in a row above 0.8 mean a flattened top.
        cut += here >= 1 || (here > 0.8f && sound[i] == sound[i - 2] && sound[i] == sound[i + 2]);
    }
    return cut;
}

float Loudest(std::span<const float> sound) {
    // Needs at least one sample. The search compares magnitudes but returns the sample itself,
    // which may be negative, hence the second abs.
    return std::abs(*std::ranges::max_element(sound, {}, [](float sample) { return std::abs(sample); }));
}

TEST(LimiterTest, LeavesQuietSoundsAndTurnsLoudOnesDownWithoutCuttingThem) {
    const auto tone = [](float loudness, size_t i) {
        // Halving i gives both channels of a moment the same value.
        return loudness * std::sin(float(i / 2) * 2 * std::numbers::pi_v<float> * 220 / Voice::Rate);
    };
    Limiter limiter;
    std::vector<float> sound(4 * Voice::Rate);
    // The buffer holds 2 s, and the tone is eight times as loud from 0.5 s to 1 s. That leaves
    // quiet sound on both sides to compare with.
    const auto isLoud = [&](size_t i) { return i > sound.size() / 4 && i < sound.size() / 2; };
    for (size_t i = 0; i < sound.size(); ++i)
        sound[i] = tone(isLoud(i) ? 4 : 0.5f, i);
    limiter.Soften(sound);

    EXPECT_EQ(CutPeaks(sound), 0);
    EXPECT_LE(Loudest(sound), Limiter::Most + 1e-4);
    // The limiter looks ahead and so delays the sound by Limiter::Ahead moments, twice as many
    // samples. One place lies before the loud part and one long after it, when the loudness must
    // have recovered.
    for (size_t i : {size_t(20000), sound.size() - 20000})
        EXPECT_NEAR(sound[i], tone(0.5f, i - 2 * Limiter::Ahead), 0.01) << "the rest is as loud as before";
    EXPECT_GT(Loudest(std::span(sound).subspan(sound.size() / 3, 2000)), 0.7f) << "no quieter than it must be";
}

TEST(MixerTest, FewSoundsOfOneClipPlayAtOnce) {
    constexpr size_t step = 3 * Stretch; // from one to the next
    // Starts one more voice at each step until `voices` are running, and returns all steps in one
    // row.
    const auto hear = [clip = Sound("reward")](size_t voices, size_t steps) {
        Mixer mixer;
        std::vector<float> sound(steps * step);
        for (size_t i = 0; i < steps; ++i) {
            if (i < voices) {
                auto voice = std::make_shared<Voice>(clip);
                voice->volume = 0.1f;
                mixer.Add(voice);
            }
            mixer.Mix(std::span(sound).subspan(i * step, step));
        }
        return sound;
    };
    const std::vector<float> one = hear(1, Mixer::MostEqual), ten = hear(10, 10);
    // The odd stride of 99 visits both channels in turn.
    for (size_t i = step / 2; i < step; i += 99) { // until then the fourth fades out
        float few = 0;
        // In the tenth step the newest voice is in its first step, the one before it in its
        // second, and so on. Adding up the first MostEqual steps of a lone voice therefore gives
        // exactly what may still be heard; older voices must be silent.
        for (size_t voice = 0; voice < Mixer::MostEqual; ++voice)
            few += one[voice * step + i];
        EXPECT_NEAR(ten[9 * step + i], few, 1e-4) << i;
    }
}

TEST(MixerTest, EqualSoundsThatBeginTogetherAreAsLoudAsTheLoudest) {
    const auto loudnessOf = [](std::vector<float> volumes, const char* name, bool loops = false) {
        Mixer mixer;
        for (const float volume : volumes) {
            auto voice =
                std::make_shared<Voice>(std::make_shared<std::string>(*Sound(name))); // each under its own name
            // Every voice gets a copy of the packed data, so equality has to be found in the
            // content and not in the address.
            voice->volume = volume;
            voice->loops = loops;
            mixer.Add(voice);
        }
        std::vector<float> sound(8 * Stretch);
        mixer.Mix(sound);
        return Loudest(sound);
    };
    // The three would add up to 0.6 if they were merely mixed; only the loudest, 0.3, may remain.
    EXPECT_EQ(loudnessOf({0.1f, 0.3f, 0.2f}, "blow"), loudnessOf({0.3f}, "blow"));
    EXPECT_NEAR(loudnessOf({0.1f, 0.1f, 0.1f}, "water", true), 3 * loudnessOf({0.1f}, "water", true), 0.01)
        << "each pond has its own place";
}

TEST(MixerTest, APressAndTheWindowThatOpensWithTheNextFrameAreOneSound) {
    // The beginnings are counted in stretches. The result is the sum of squares over the whole
    // buffer, so a second sound shows even where it does not raise the peak.
    const auto loudnessOf = [tap = Sound("tap")](std::vector<size_t> beginnings) {
        Mixer mixer;
        std::vector<float> sound(8 * Stretch);
        for (size_t at = 0; at < sound.size(); at += Stretch) {
            if (std::ranges::count(beginnings, at / Stretch) != 0)
                mixer.Add(std::make_shared<Voice>(tap));
            mixer.Mix(std::span(sound).subspan(at, Stretch));
        }
        return std::inner_product(sound.begin(), sound.end(), sound.begin(), 0.f);
    };
    // Two stretches apart, the second tap must add nothing at all; four apart it is a sound of its
    // own.
    EXPECT_EQ(loudnessOf({0, 2}), loudnessOf({0})) << "at 30 frames a second";
    EXPECT_GT(loudnessOf({0, 4}), 1.5f * loudnessOf({0}));
}

TEST(MixerTest, AMinuteAmongTenRatsIsNeverCutOff) {
    const Clip rat[] = {OfRat(1), OfRat(5), OfRat(6), OfRat(7)};
    const Clip swing = Sound("swing"), whirl = Sound("whirl"), blow = Sound("blow"), critical = Sound("critical");
    Mixer mixer;
    const auto play = [&](const Clip& clip) { mixer.Add(std::make_shared<Voice>(clip)); };
    // A fixed seed, so each run hears the same minute.
    std::mt19937 chance(3);
    // Dividing and multiplying by Stretch rounds the minute down to whole stretches, so the last
    // subspan does not reach past the end.
    std::vector<float> sound(60 * 2 * Voice::Rate / Stretch * Stretch);
    for (size_t at = 0, beat = 0; at < sound.size(); at += Stretch, ++beat) {
        for (int i = 0; i < 10; ++i) // each strikes every 1.5 s
            if (chance() % 64 == 0)
                play(rat[1]), play(blow);
        if (beat % 40 == 0) // the hero strikes around himself, and some fall together
            play(swing), play(whirl), play(critical);
        // The hardest moment: ten blows and ten voices of rats begin in the same stretch, eight
        // beats after the hero's own three sounds.
        if (beat % 40 == 8)
            for (int i = 0; i < 10; ++i)
                play(blow), play(rat[chance() % 2 ? 2 : 3]);
        if (beat % 160 == 80)
            for (int i = 0; i < 10; ++i)
                play(rat[0]);
        mixer.Mix(std::span(sound).subspan(at, Stretch));
    }
    EXPECT_EQ(CutPeaks(sound), 0);
    // Silence would pass the check for cut peaks as well, so something must also be heard.
    EXPECT_GT(Loudest(sound), 0.3f);
}

} // namespace
