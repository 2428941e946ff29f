#include "engine/ui/TallLength.h"

#include "engine/scene/Stage.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(TallLengthTest, ListsReachFurtherDownOnTallPicturesOnly) {
    SceneObject &frame = Create("frame"), &list = Create("list"), &foot = Create("foot");
    frame.Add<Sprite>().SetSize(100, 60);
    list.Add<Panel>().SetBaseClip({0, 0, 100, 50});
    for (SceneObject* object : {&frame, &list, &foot})
        object->Add<TallLength>().by = 40;
    for (const bool tall : {false, true, false}) {
        SetScreenSize(tall ? Vec2(720, 1280) : Vec2(1280, 720));
        RunFrame(0.1f);
        const int more = tall ? 40 : 0;
        EXPECT_EQ(frame.Get<Sprite>()->Height(), 60 + more);
        EXPECT_EQ(frame.Position().y, -more / 2);
        EXPECT_EQ(list.Get<Panel>()->BaseClip(), Vec4(0, 0, 100, 50 + more));
        EXPECT_EQ(list.Position().y, -more / 2);
        EXPECT_EQ(foot.Position().y, -more);
    }
}

} // namespace
