/*
 * Shows a frame, its list and a foot below them in pictures of several shapes, and checks that
 * they take up the extra height of a tall one and give it back in a wide one.
 */
#include "engine/ui/TallLength.h"

#include "engine/scene/Stage.h"
#include "engine/ui/Input.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(TallLengthTest, ListsReachFurtherDownWhereThereIsRoom) {
    SceneObject &frame = Create("frame"), &list = Create("list"), &foot = Create("foot");
    frame.Add<Sprite>().SetSize(100, 60);
    list.Add<Panel>().SetBaseClip({0, 0, 100, 50});
    frame.Add<TallLength>().by = list.Add<TallLength>().by = foot.Add<TallLength>().down = TallLength::Most;

    const struct {
        Vec2 picture;
        int more;
    } shapes[] = {{{1280, 720}, 0}, {{720, 1280}, 439}, {{768, 1024}, 194}, {{480, 1056}, 586}, {{1280, 720}, 0}};
    for (const auto& [picture, more] : shapes) {
        SetScreenSize(picture);
        RunFrame(0.1f);
        EXPECT_EQ(frame.Get<Sprite>()->Height(), 60 + more);
        // Half the growth, so that the upper edge stays: 60 high reaches up to 30, and so does 499
        // high at -219.5.
        EXPECT_EQ(frame.Position().y, -float(more) / 2);
        EXPECT_EQ(list.Get<Panel>()->BaseClip(), Vec4(0, 0, 100, 50 + more));
        EXPECT_EQ(list.Position().y, -float(more) / 2);
        EXPECT_NEAR(foot.Position().y, -more, 0.5f);
        // Copied when it has grown, so growing by 439 once more would give 938 instead of 499.
        SceneObject& copy = Copy(frame);
        RunFrame(0.1f);
        EXPECT_EQ(copy.Get<Sprite>()->Height(), 60 + more) << "a copy has grown already";
    }
}

} // namespace
