/*
 * Hands a few boxes to a combiner, runs one frame and checks that the solid boxes of one colour
 * were merged into one mesh while their own renderers went off.
 */
#include "actors/model/VDSBCombiner.h"

#include "engine/scene/Stage.h"
#include "engine/space/MeshRenderer.h"
#include "engine/space/Still.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(VDSBCombinerTest, DrawsWhatLooksAlikeTogether) {
    SceneObject& scene = Create("scene");
    // Scene and boxes share z 100, so the merged mesh must be relative to the scene: its z runs
    // from -0.5 to 0.5, not around 100.
    scene.SetPosition({0, 0, 100});
    VDSBCombiner& combiner = scene.Add<VDSBCombiner>();
    const auto box = [&](const Color& color, float x, Surface::Blend blend = Surface::Solid) -> MeshRenderer& {
        SceneObject& object = Create("box");
        object.SetPosition({x, 0, 100});
        object.Add<Still>();
        MeshRenderer& renderer = object.Add<MeshRenderer>();
        renderer.shape = Shape::Body("box");
        renderer.Own().blend = blend;
        renderer.color = color;
        combiner.AddStaticObj(object);
        return renderer;
    };
    const Color red{1, 0, 0}, blue{0, 0, 1};
    const MeshRenderer &first = box(red, -5), &second = box(red, 5), &other = box(blue, 0);
    const MeshRenderer& glass = box(red, 1, Surface::Transparent);
    // A negative scale turns the winding of the triangles round. The merged mesh has to make up
    // for it, which the loop at the end checks by comparing the direction of each triangle with
    // its normal.
    second.Object().SetScale({-1, 1, 1});
    // Without a Still it is not taken in, so four of the five objects are listed.
    combiner.AddStaticObj(Create("moves"));
    EXPECT_EQ(combiner.StaticObjList().size(), 4);
    RunFrame(0.1f);

    EXPECT_FALSE(first.Enabled() || second.Enabled() || other.Enabled());
    EXPECT_TRUE(glass.Enabled()) << "its place in the order depends on the camera";
    // One mesh holds the two red boxes and one the blue; the transparent red box stays out of
    // both.
    ASSERT_EQ(scene.ChildCount(), 2);
    const Mesh& reds = *scene.Child(0)->Get<MeshRenderer>()->shape->pieces[0].mesh;
    EXPECT_EQ(reds.Lowest(), Vec3(-5.5f, -0.5f, -0.5f));
    EXPECT_EQ(reds.Highest(), Vec3(5.5f, 0.5f, 0.5f));
    for (size_t i = 0; i < reds.Indices().size(); i += 3) { // the mirrored one, too, is seen from outside
        const MeshVertex &a = reds.Vertices()[reds.Indices()[i]], &b = reds.Vertices()[reds.Indices()[i + 1]],
                         &c = reds.Vertices()[reds.Indices()[i + 2]];
        EXPECT_GT(glm::dot(glm::cross(b.position - a.position, c.position - a.position), a.normal), 0);
    }
}

} // namespace
