/*
 * Checks how far WindowScale enlarges a window of a given width on screens of several shapes; one
 * window serves for all cases, so its scale also has to come back down to 1.
 */
#include "engine/ui/WindowScale.h"

#include "engine/scene/Stage.h"
#include "engine/ui/Input.h"
#include "engine/ui/Sprite.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(WindowScaleTest, WindowsGrowOnTallPicturesOnly) {
    SceneObject& window = Create("window");
    window.Add<Sprite>();
    window.Add<WindowScale>();
    // On 1080 x 2340 a width of 100 gets 3.85, which is 1280/720 divided by 1080/2340; 500 gets
    // 2.44, and 1270 does not grow.
    const struct {
        Vec2 screen;
        int width;
        float scale;
    } cases[] = {{{1280, 720}, 500, 1},      {{2340, 1080}, 500, 1},   {{1080, 2340}, 500, 2.44f},
                 {{1080, 2340}, 100, 3.85f}, {{960, 720}, 500, 1.33f}, {{1080, 2340}, 1270, 1},
                 {{1536, 2048}, 500, 1.83f}};
    for (const auto& [screen, width, scale] : cases) {
        SetScreenSize(screen);
        window.Get<Sprite>()->SetSize(width, 300);
        RunFrame(0.1f);
        EXPECT_NEAR(window.Scale().x, scale, 0.01f) << screen.x << " x " << screen.y << ", " << width;
    }
}

} // namespace
