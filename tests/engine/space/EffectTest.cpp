/*
 * Checks how long particle effects count as playing, and that they leave the game's random numbers
 * alone. MakeHit gives an effect that starts by itself, with a child effect that waits for its
 * parent's Play. Lasts then counts frames of 0.01 s until an effect no longer plays.
 */
#include "engine/base/Random.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/ParticleEffect.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class EffectTest : public testing::Test {
protected:
    static SceneObject& MakeHit() {
        return *Copy(*Template::Read("hit", R"({
            "ParticleEffect": { "loops": false, "duration": 0.5, "burst": 3, "life": [0.2, 0.4], "speed": 1 },
            "children": [ { "name": "later", "ParticleEffect": { "loops": false, "automatic": false, "delay": 1, "duration": 0.1, "rate": 50, "life": 0.5 } } ]
        })",
                                     Resources()));
    }
    /// How long anything of it is to be seen.
    static float Lasts(const Ref<ParticleEffect>& effect) {
        int frames = 0;
        // The limit of 1000 frames, or 10 s, keeps an effect that never ends from hanging the
        // test.
        for (; effect->Playing() && frames < 1000; ++frames)
            RunFrame(0.01f);
        return float(frames) * 0.01f;
    }
};

TEST_F(EffectTest, EffectsEndWhenTheirLastParticleHasGone) {
    SceneObject& hit = MakeHit();
    const Ref<ParticleEffect> first = hit.Get<ParticleEffect>(), later = hit.Child("later")->Get<ParticleEffect>();
    EXPECT_TRUE(first->Playing()); // shown, it plays by itself
    EXPECT_FALSE(later->Playing());
    EXPECT_FLOAT_EQ(first->Duration(), 0.5f);
    // The burst is gone after 0.4 s at most, so here the duration of 0.5 s decides.
    EXPECT_NEAR(Lasts(first), 0.5f, 0.03f);

    first->Play();
    EXPECT_NEAR(Lasts(later), 1.6f, 0.05f); // its delay, its births, a life
    EXPECT_FALSE(first->Playing());

    first->Play();
    RunFrame(0.1f);
    first->Stop();
    EXPECT_TRUE(first->Playing()); // what lives ends in its time
    // At most 0.4 - 0.1 = 0.3 s of life is left, plus some tolerance.
    EXPECT_LE(Lasts(first), 0.35f);
    // It was still within its delay of 1 s, so stopping the parent stops it before any birth.
    EXPECT_FALSE(later->Playing());

    first->Play();
    hit.SetActive(false);
    EXPECT_FALSE(first->Playing());
    hit.SetActive(true);
    EXPECT_TRUE(first->Playing());
}

TEST_F(EffectTest, WhatPicturesShowDoesNotTouchTheGamesChance) {
    SeedRandom(7);
    const int next = RandomInt(0, 1'000'000);
    SeedRandom(7);
    MakeHit();
    RunFrame(0.1f);
    // The same seed must give the same number although a burst with random lives came between.
    EXPECT_EQ(RandomInt(0, 1'000'000), next);
}

} // namespace
