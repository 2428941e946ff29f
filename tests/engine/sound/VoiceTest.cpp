/*
 * Plays clips through Voice and checks the mixed samples themselves. Hear lets a voice add to a
 * silent buffer in which left and right samples alternate, and Loudest reduces a stretch of it to
 * its peak. A voice keeps its place between calls of Hear, so a second call goes on where the
 * first stopped. Damaged bytes are given both to the clip reader and straight to a voice.
 */
#include "engine/sound/Voice.h"
#include "engine/base/Failure.h"
#include "engine/base/Log.h"
#include "engine/content/Resources.h"
#include "engine/sound/SoundClip.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// All that is heard of a voice within some seconds; the rest stays silent.
std::vector<float> Hear(Voice& voice, double seconds, bool* ended = nullptr) {
    std::vector<float> mix(size_t(seconds * Voice::Rate) * 2);
    bool on = true;
    for (size_t at = 0; at < mix.size() && on; at += 2048)
        on = voice.AddTo(std::span(mix).subspan(at, std::min<size_t>(2048, mix.size() - at)));
    if (ended)
        *ended = !on;
    return mix;
}

float Loudest(std::span<const float> mix) {
    float loudest = 0;
    for (float sample : mix)
        loudest = std::max(loudest, std::abs(sample));
    return loudest;
}

TEST(VoiceTest, PlaysAClipOnceOrRoundAndRound) {
    Ref<SoundClip> tap = Resources().Load<SoundClip>("sounds/tap");
    ASSERT_TRUE(tap);
    EXPECT_NEAR(tap->Length(), 0.12, 0.001);

    bool ended;
    Voice once(tap->Packed());
    std::vector<float> heard = Hear(once, 0.5, &ended);
    EXPECT_TRUE(ended);
    EXPECT_GT(Loudest(std::span(heard).first(4410)), 0.3f);
    EXPECT_EQ(Loudest(std::span(heard).subspan(size_t(0.13 * Voice::Rate) * 2)), 0);

    Voice round(tap->Packed());
    round.loops = true;
    std::vector<float> looped = Hear(round, 0.5, &ended);
    EXPECT_FALSE(ended);
    // Index 200 is the left sample of frame 100, and 5292 frames are one round of 0.12 s. The
    // first round is at a quarter of its level there; from index 800 on it must equal the second.
    EXPECT_NEAR(looped[200], looped[200 + 2 * 5292] / 4, 0.01) << "it fades in";
    for (size_t i = 800; i < 9000; i += 100) // a round lasts exactly as long as the clip
        EXPECT_NEAR(looped[i], looped[i + 2 * 5292], 1e-4) << i;
    round.loops = false;
    // After 0.5 s, 22050 frames have played, so the fifth round has 4410 left, or 0.1 s; 0.2 s is
    // enough to reach its end.
    Hear(round, 0.2, &ended);
    EXPECT_TRUE(ended) << "it ends with the present round";
}

TEST(VoiceTest, FollowsItsVolumeAndStopsWithoutAClick) {
    Ref<SoundClip> tune = Resources().Load<SoundClip>("sounds/music_title");
    ASSERT_TRUE(tune);
    Voice full(tune->Packed()), half(tune->Packed());
    half.volume = 0.5f;
    std::vector<float> loud = Hear(full, 0.5), soft = Hear(half, 0.5);
    for (size_t i = 0; i < loud.size(); i += 999)
        EXPECT_NEAR(soft[i], loud[i] / 2, 1e-5);

    full.stopped = true;
    bool ended;
    std::vector<float> rest = Hear(full, 0.1, &ended);
    EXPECT_TRUE(ended);
    // The last left sample heard before the stop; a jump from it would click.
    EXPECT_NEAR(rest[0], loud[loud.size() - 2], 0.02);
    EXPECT_EQ(Loudest(std::span(rest).subspan(2000)), 0);
}

TEST(SoundClipTest, RefusesWhatIsNoSound) {
    std::string whole = *Resources().Load<SoundClip>("sounds/tap")->Packed();
    auto read = [](const std::string& bytes) { SoundClip::Read("broken.ogg", bytes, Resources()); };
    for (const std::string& bytes : {std::string(), std::string("OggS"), std::string(5000, 'x'), whole.substr(0, 3000)})
        EXPECT_THROW(read(bytes), Failure) << bytes.size();

    std::string scratched = whole;
    // The clip must have more than 3700 bytes for this.
    for (size_t i = 3400; i < 3700; ++i)
        scratched[i] = char(i * 7);
    Guard("scratched", [&] { // may be refused or play with a gap, and must end
        Voice voice(std::make_shared<std::string>(scratched));
        Hear(voice, 1);
    });
}

} // namespace
