/*
 * Checks two helpers for laying out screens. RelativeDepth shifts the widgets below its object by
 * the depth of the nearest widget above, and SafeAreaTools gives the corners of what a flat camera
 * sees.
 */
#include "ui/framework/RelativeDepth.h"
#include "engine/device/StartOptions.h"
#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/SafeAreaTools.h"

#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

class RelativeDepthTest : public testing::Test {
protected:
    static Sprite& Widget(const char* name, const Ref<SceneObject>& above, int depth) {
        Sprite& widget = Create(name, above).Add<Sprite>();
        widget.SetDepth(depth);
        return widget;
    }
};

TEST_F(RelativeDepthTest, CountsFromTheWidgetAbove) {
    Sprite& panel = Widget("panel", {}, 10);
    SceneObject& part = Create("part", panel.Object());
    const Sprite *low = &Widget("low", part, 0), *middle = &Widget("middle", part, 1), *high = &Widget("high", part, 5);
    const auto depths = [&] { return std::vector{low->Depth(), middle->Depth(), high->Depth()}; };

    // Adding the component is enough to apply it: with the panel at 10, the depths 0, 1 and 5
    // become 10, 11 and 15.
    RelativeDepth& relative = part.Add<RelativeDepth>();
    EXPECT_THAT(depths(), ElementsAre(10, 11, 15));
    panel.SetDepth(20);
    part.SetActive(false);
    part.SetActive(true);
    EXPECT_THAT(depths(), ElementsAre(10, 11, 15)) << "once is enough";
    // An explicit call counts again from the remembered depths, so 5 becomes 25 and not 35.
    // ClearCache then puts the first depths back.
    relative.SetDepth();
    EXPECT_THAT(depths(), ElementsAre(20, 21, 25));
    relative.ClearCache();
    EXPECT_THAT(depths(), ElementsAre(0, 1, 5));

    RelativeDepth& alone = Widget("alone", {}, 3).Object().Add<RelativeDepth>();
    // With no widget above there is nothing to count from, so the component switches itself off.
    EXPECT_FALSE(alone.Enabled());
    EXPECT_EQ(alone.Object().Get<Sprite>()->Depth(), 3);
}

TEST_F(RelativeDepthTest, TheWholeScreenIsSafe) {
    SetStartOption("device.display", "1280x720");
    SetScreenSize({1280, 720});
    Camera& camera = Create("camera").Add<Camera>();
    camera.nearClip = 0;
    camera.farClip = 10;
    EXPECT_EQ(SafeAreaTools::SafeAreaConers(camera)[0], Vec3(0, 0, 0)) << "it is not flat";
    camera.flat = true;
    // Half a height of 9 on a 16:9 screen makes half a width of 16, and the corners lie at 5,
    // midway between the clip planes.
    camera.halfHeight = 9;
    EXPECT_THAT(SafeAreaTools::SafeAreaConers(camera),
                ElementsAre(Vec3(16, -9, 5), Vec3(16, 9, 5), Vec3(-16, 9, 5), Vec3(-16, -9, 5)));
}

} // namespace
