/*
 * Builds effects from small JSON templates, runs frames and checks what the components beside a
 * ParticleEffect do to it: hold it back, set its order, tint and fade it, or start the scene
 * again. Each test goes through Make, which hangs a copy of the template's root under the screen
 * before the frames run.
 */
#include "actors/world/Button_EffectPlay.h"
#include "actors/world/Delay.h"
#include "actors/world/ParticleRenderOrder.h"
#include "actors/world/RenderOrder.h"
#include "actors/world/UIEffectWidget.h"
#include "engine/content/Resources.h"
#include "engine/scene/Template.h"
#include "engine/space/ParticleEffect.h"
#include "tests/engine/ui/ScreenTest.h"

using namespace engine;

namespace {

/// What templates put beside an effect.
class EffectAidsTest : public ScreenTest {
protected:
    SceneObject& Make(const std::string& json) {
        SceneObject& made = Copy(Template::Read("effect", json, Resources())->Root());
        made.Attach(screen);
        return made;
    }
};

TEST_F(EffectAidsTest, ADelayedEffectComesOnce) {
    SceneObject& effect = Make(R"({"Delay": {"delayTime": 0.5}, "ParticleEffect": {}})");
    std::string shown;
    // Twelve frames of 0.1 s make 1.2 s. The fifth and sixth marks are left open, because sums of
    // 0.1f may land on either side of the 0.5 s delay.
    for (int tenth = 0; tenth < 12; ++tenth) {
        RunFrame(0.1f);
        shown += effect.Active() ? "+" : "-";
    }
    EXPECT_TRUE(shown.starts_with("----") && shown.ends_with("++++++")) << shown;
}

TEST_F(EffectAidsTest, TheTemplateSaysWhatLiesOver) {
    for (const char* aid : {"RenderOrder", "ParticleRenderOrder"}) {
        SceneObject& effect =
            Make(std::string("{\"") + aid + R"(": {"renderOrder": 7}, "ParticleEffect": {"order": 2}})");
        Make(std::string("{\"") + aid + "\": {}}"); // beside nothing
        Frames(1);
        // The aid's 7 has to win over the 2 that the effect brings along.
        EXPECT_EQ(effect.Get<ParticleEffect>()->order, 7) << aid;
    }
}

TEST_F(EffectAidsTest, AnEffectFadesWithItsScreen) {
    SceneObject& effect = Make(R"({"UIEffectWidget": {"tint": "#FF000080", "depth": 4}, "ParticleEffect": {}})");
    screen->Get<Panel>()->SetAlpha(0.5f);
    Frames(1);
    const Ref<ParticleEffect> particles = effect.Get<ParticleEffect>();
    EXPECT_NEAR(particles->color.a, effect.Get<UIEffectWidget>()->Alpha() / 2, 0.001f);
    EXPECT_EQ(particles->color.g, 0);
    EXPECT_EQ(particles->order, 4);
}

TEST_F(EffectAidsTest, ASceneOfEffectsStartsAgain) {
    LoadScene("effects");
    Frames(1);
    SetUp();
    const Ref<SceneObject> tool = Make(R"({"Button_EffectPlay": {}})");
    Frames(2);
    Tap({-640 + 60, 360 - 50});
    Frames(2);
    // The Ref turns false once its object is gone, which proves a reload rather than a mere
    // replay.
    EXPECT_FALSE(tool) << "all is made anew";
    EXPECT_EQ(SceneName(), "effects");
}

} // namespace
