/*
 * Plays clips through an AudioSource and checks when it counts as playing. Time is passed by
 * running frames of 0.01 s, so the results depend on game time and not on how long the test takes.
 * The last test takes SDL's audio away and checks that the device is opened again after a while.
 */
#include "engine/sound/AudioSource.h"
#include "engine/base/Clock.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"

#include <SDL.h>
#include <gtest/gtest.h>

using namespace engine;

namespace {

class AudioSourceTest : public testing::Test {
protected:
    // Pass(0.7f) runs about 70 frames; a last part shorter than a frame is run as a whole one.
    static void Pass(float seconds) {
        for (int frame = 0; frame < seconds * 100; ++frame)
            RunFrame(0.01f);
    }

    Ref<SoundClip> confirm = Resources().Load<SoundClip>("sounds/confirm"); // 0.75 s
    AudioSource& source = Create("source").Add<AudioSource>();
};

TEST_F(AudioSourceTest, IsBusyForItsClipsLengthInGameTime) {
    source.Play();
    EXPECT_FALSE(source.Playing()) << "there is no clip";
    source.SetClip(confirm);
    EXPECT_FALSE(source.Playing()) << "a clip alone plays nothing";

    source.Play();
    Pass(0.7f);
    EXPECT_TRUE(source.Playing());
    // Without the restart the clip of 0.75 s would be over long before 1.4 s. With it, 0.7 s is
    // still inside and 0.8 s is past the end.
    source.Play(); // again from the start
    Pass(0.7f);
    EXPECT_TRUE(source.Playing());
    Pass(0.1f);
    EXPECT_FALSE(source.Playing());

    source.SetLoop(true);
    source.Play();
    Pass(1.f);
    EXPECT_TRUE(source.Playing());
    // After 1 s of looping the second round is at 0.25 s. Its remaining 0.5 s are still played, so
    // 0.6 s later it is silent.
    source.SetLoop(false);
    EXPECT_TRUE(source.Playing()) << "the present round goes to its end";
    Pass(0.6f);
    EXPECT_FALSE(source.Playing());

    source.Play();
    source.SetClip(Resources().Load<SoundClip>("sounds/tap"));
    EXPECT_FALSE(source.Playing());
}

TEST_F(AudioSourceTest, FallsSilentWithItsObject) {
    source.SetClip(confirm);
    source.Play();
    ASSERT_TRUE(source.Playing());
    source.Object().SetActive(false);
    EXPECT_FALSE(source.Playing());
    // Playing on a hidden object has no effect and is not remembered: the source is still silent
    // when the object is shown again.
    source.Play();
    EXPECT_FALSE(source.Playing());
    source.Object().SetActive(true);
    EXPECT_FALSE(source.Playing());
}

TEST_F(AudioSourceTest, StartsWhenShownIfItsTemplateSaysSo) {
    auto firework = Template::Read(
        "firework", R"({"name": "f", "AudioSource": {"clip": "sounds/hit", "volume": 0.5, "playWhenShown": true}})",
        Resources());
    Ref<AudioSource> shown = Copy(firework->Root()).Get<AudioSource>();
    ASSERT_TRUE(shown);
    EXPECT_TRUE(shown->Playing());
    EXPECT_EQ(shown->Volume(), 0.5f);
}

TEST_F(AudioSourceTest, ASoundDeviceThatHasGoneIsLookedForAgain) {
    constexpr SDL_AudioDeviceID first = 2;
    // Asks SDL and not the source, since the source counts its clip in game time whether or not a
    // device is open.
    const auto isHeard = [&] {
        source.Play();
        return SDL_GetAudioDeviceStatus(first) == SDL_AUDIO_PLAYING;
    };
    source.SetClip(confirm);
    TieRealTimeToFrames(true);
    source.Play();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    Pass(10);
    EXPECT_TRUE(isHeard());
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
    // The device was lost a moment ago, so this Play does not look for it yet; after ten more
    // seconds the next one does.
    EXPECT_FALSE(isHeard()) << "not with each sound";
    Pass(10);
    EXPECT_TRUE(isHeard());
}

} // namespace
