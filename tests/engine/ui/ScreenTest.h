#pragma once

#include "engine/scene/Stage.h"
#include "engine/space/Camera.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScreenRoot.h"

#include <gtest/gtest.h>

namespace engine {

/// A screen of 1280 × 720 pixels, where a unit is a pixel and the origin lies in the middle.
class ScreenTest : public testing::Test {
protected:
    static constexpr float Step = 1 / 30.f;

    void SetUp() override {
        SetScreenSize({1280, 720});
        Camera& camera = Create("Camera").Add<Camera>();
        camera.flat = true;
        camera.nearClip = -10;
        screen = Create("Screen");
        screen->Add<ScreenRoot>();
        screen->Add<Panel>();
    }

    static void Frames(int count) {
        while (count-- > 0)
            RunFrame(Step);
    }

    /// Moves a finger over the screen in a few frames; places are in the screen's units.
    static void Drag(const Vec2& from, const Vec2& way, int frames = 4) {
        const Vec2 start = from + Vec2(640, 360);
        PutTouch(0, start, Touch::Began);
        Frames(1);
        for (int i = 1; i <= frames; ++i) {
            PutTouch(0, start + way * float(i) / float(frames), Touch::Moved);
            Frames(1);
        }
        PutTouch(0, start + way, Touch::Lifted);
        Frames(1);
    }
    static void Tap(const Vec2& at) { Drag(at, {0, 0}, 0); }

    Ref<SceneObject> screen;
};

} // namespace engine
