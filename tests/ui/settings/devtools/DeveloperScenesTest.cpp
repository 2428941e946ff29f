/*
 * Drives two developer scenes, one that fills a stage with dressed characters and one that
 * previews a single model with its weapon, animations and effects. Open loads the sample bundles
 * and the scene and returns the tool found in it; the tests then call the tool's methods directly
 * and let frames pass, since much of the work is spread over them.
 */
#include "ui/settings/devtools/PerformanceSceneRoot.h"
#include "ui/settings/devtools/ResourcesPreivew.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/content/Resources.h"
#include "engine/scene/Stage.h"
#include "engine/scene/Template.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Input.h"
#include "tests/Bundles.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class DeveloperScenesTest : public testing::Test {
protected:
    // The scene source must be set before LoadScene, which finds the scene by name through it. The
    // scene has to contain the tool, as the result is dereferenced.
    template <class Tool> static Tool& Open(const std::string& scene) {
        OpenSampleBundles();
        SetSceneSource([](const std::string& name) { return Resources().Load<Template>("scenes/" + name); });
        LoadScene(scene);
        Frames(2);
        return *FindInScenes<Tool>();
    }
    static void Frames(int count) {
        for (; count > 0; --count)
            RunFrame(1 / 30.f);
    }
};

TEST_F(DeveloperScenesTest, ACrowdComesOneByOneAndStartsOverWhole) {
    auto& scene = Open<PerformanceSceneRoot>("Performance");
    scene.loadCharacterMaxCnt = 12;
    scene.LoadAll();
    Frames(4);
    // One character comes at once and one more with each of the four frames.
    EXPECT_EQ(scene._characters.size(), 5);
    EXPECT_FALSE(scene._PendingCharList.empty());
    scene.LoadAll(); // while they are still being dressed
    // Starting over drops the five and begins again with one, so none of the first crowd is left
    // among the twelve counted later.
    EXPECT_EQ(scene.charModelRootTransform->ChildCount(), 1);
    Frames(40);
    EXPECT_EQ(scene._characters.size(), 12);
    EXPECT_TRUE(scene._PendingCharList.empty());
    EXPECT_EQ(scene.charModelRootTransform->ChildCount(), 12);
    for (const Ref<SceneObject>& character : scene.charModelRootTransform->Children())
        EXPECT_GE(character->Child("MODEL")->ChildCount(), 2) << "the skeleton and what it wears";

    const Ref<SceneObject> target = FindObject("camera target");
    PutKey("w", true);
    PutKey("a", true);
    // Thirty frames make one second, which takes the target to about 5 along x and -5 along z.
    Frames(30);
    EXPECT_NEAR(target->Position().x, 5, 0.2f);
    EXPECT_NEAR(target->Position().z, -5, 0.2f);
}

TEST_F(DeveloperScenesTest, AModelIsArmedAndMovedStepByStep) {
    constexpr int32_t place = 15, motion = 16; // in the list, and its number
    auto& scene = Open<ResourcesPreivew>("ResourcePreview");
    OpenBundle("c_001_001_effect",
               std::make_unique<MadeFiles>(std::map<std::string, std::string>{{"004.prefab", "{}"}}));
    // Called in the right order but with no character loaded, so playing has no effect.
    scene.loadWeapon();
    scene.loadAnimation();
    scene.playAnimation("A_016", place);
    EXPECT_FALSE(scene._isPlayingAni) << "nothing works without a character";

    scene.loadCharacter();
    scene.loadAnimation();
    EXPECT_TRUE(scene._animations.empty()) << "it has no weapon";
    scene.loadWeapon();
    scene.loadAnimation();
    // Counted before playing, to show later that the effect does not stay on the model.
    const int parts = scene._modelRoot->ChildCount();
    scene.playAnimation("A_016", place);
    EXPECT_EQ(scene._currPlayAniIndex, motion);
    EXPECT_TRUE(scene._effects[motion]);
    Frames(2);
    EXPECT_TRUE(scene._isPlayingAni);
    // The clip's length in frames, rounded down, with three more to be past its end.
    Frames(int(scene._objRootAni[0]->Length("A_016") * 30) + 3);
    EXPECT_FALSE(scene._isPlayingAni);
    EXPECT_EQ(scene._modelRoot->ChildCount(), parts) << "its effect has gone";

    const size_t players = scene._objRootAni.size();
    // Changing the weapon adds no second clip player and empties the animation list, which must
    // then be loaded again.
    scene.loadWeapon();
    EXPECT_EQ(scene._objRootAni.size(), players);
    EXPECT_TRUE(scene._animations.empty());
    EXPECT_EQ(ResourcesPreivew::getMotionEffectIndex(-1), -1);
    EXPECT_EQ(ResourcesPreivew::getMotionEffectIndex(1), 0);
    EXPECT_EQ(ResourcesPreivew::getMotionEffectIndex(109), 109);
}

} // namespace
