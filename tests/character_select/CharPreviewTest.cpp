/*
 * Checks the model shown while a character is created: which part objects stand on the stage for
 * the chosen numbers, and how a motion ends. The parts are root objects and not children of the
 * preview, so the helpers find them by their names among all roots. Time passes just through Pass,
 * frame by frame.
 */
#include "character_select/creation/CharPreview.h"
#include "engine/scene/Stage.h"
#include "engine/space/ClipPlayer.h"
#include "tests/Bundles.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

class CharPreviewTest : public testing::Test {
protected:
    CharPreviewTest() { OpenSampleBundles(); }

    static std::vector<Ref<SceneObject>> Parts() {
        std::vector<Ref<SceneObject>> parts;
        for (const Ref<SceneObject>& root : RootObjects())
            if (root->Name().starts_with("C_"))
                parts.push_back(root);
        return parts;
    }
    static std::vector<std::string> Names() {
        std::vector<std::string> names;
        for (const Ref<SceneObject>& part : Parts())
            names.push_back(part->Name());
        return names;
    }
    static void Pass(float seconds) {
        for (float passed = 0; passed < seconds; passed += 0.05f)
            RunFrame(0.05f);
    }

    // Created before the constructor's body runs, so the preview exists before the bundles are
    // opened.
    CharPreview& preview = Create("preview").Add<CharPreview>();
};

TEST_F(CharPreviewTest, ShowsTheChosenPartsOfEachTribe) {
    // Tribe 1 and gender 0 appear raised by one, as C_002_001; then 2 and 3 are the numbers of
    // parts 001 and 002.
    preview.SetChacterData(1, 0, 2, 3, 1);
    EXPECT_THAT(Names(), ElementsAre("C_002_001_001_002", "C_002_001_002_003", "C_002_001_003_044", "C_002_001_004_044",
                                     "C_002_001_005_044"));
    preview.SetVagabondChacterData(3, 1, 2, 1, 1, 0);
    EXPECT_THAT(Names(),
                ElementsAre("C_003_002_001_001", "C_003_002_002_001", "C_003_002_001_003_044", "C_003_002_001_004_044"))
        << "a vagabond looks like the tribe that it left, in clothes of its own; no weapon is chosen";
    // No frame is run in between, so the parts must be gone at once.
    preview.ClearCharacterModel();
    EXPECT_TRUE(Parts().empty());
}

TEST_F(CharPreviewTest, AMotionReturnsToStandingStill) {
    preview.SetChacterData(2, 0, 1, 1, 3);
    preview.OnClick_MOTION_NUM_2();
    for (const Ref<SceneObject>& part : Parts())
        EXPECT_TRUE(part->Get<ClipPlayer>()->Playing("94")) << part->Name();
    const float length = Parts()[0]->Get<ClipPlayer>()->Length("94");
    // Without a length the wait below would not cover the motion.
    ASSERT_GT(length, 0);
    // The time beyond the end leaves room for the change back to clip 2.
    Pass(length + 1.2f);
    for (const Ref<SceneObject>& part : Parts()) {
        EXPECT_FALSE(part->Get<ClipPlayer>()->Playing("94")) << part->Name();
        EXPECT_TRUE(part->Get<ClipPlayer>()->Playing("2")) << part->Name();
    }
}

} // namespace
