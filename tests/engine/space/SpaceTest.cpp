/*
 * Casts rays and spheres against colliders that each test sets up, and checks the name of what is
 * met, in places also its distance and surface normal. The fixture's helpers shorten this: one
 * makes a named box on a layer, the others turn a cast into a name that can be compared as a
 * string. No frame is run between a change and the next cast, so the queries themselves have to
 * take up moves, new sizes, switches and destruction.
 */
#include "engine/space/Space.h"

#include "engine/scene/Stage.h"
#include "engine/space/BoxCollider.h"
#include "engine/space/CapsuleCollider.h"
#include "engine/space/MeshCollider.h"
#include "engine/space/SphereCollider.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class SpaceTest : public testing::Test {
protected:
    // The size is the full length of the edges, centred on the object, so a box of size 1 at
    // height 0 has its top at 0.5.
    static SceneObject& Box(const std::string& name, const Vec3& at, const Vec3& size = Vec3(1), int layer = 0) {
        SceneObject& object = Create(name);
        object.SetPosition(at);
        object.SetLayer(layer);
        object.Add<BoxCollider>().SetSize(size);
        return object;
    }
    // A miss becomes a word of its own, so it compares like any name and the object of an empty
    // hit is not read.
    static std::string NameOf(const Hit& hit) { return hit ? hit.object->Name() : "nothing"; }
    static std::string Below(const Vec3& from, uint32_t layers = AllLayers) {
        return NameOf(CastRay({from, {0, -1, 0}}, Endless, layers));
    }
};

// The bodies stand ten units apart along x, so each ray can meet one of them alone. The ball's
// radius of 1 is doubled by its scale: from height 10 the ray meets it after 8.
TEST_F(SpaceTest, EveryBodyIsMetWhereItsSurfaceIs) {
    SceneObject& ball = Create("ball");
    ball.SetPosition({10, 0, 0});
    ball.SetScale(2);
    ball.Add<SphereCollider>().SetRadius(1);
    SceneObject& capsule = Create("capsule");
    capsule.SetPosition({20, 0, 0});
    capsule.SetAngles({0, 0, 90});
    // Laid on its side it reaches from x 18 to 22, with the centre of its round end at 21.5. At x
    // 21.9 that is 0.4 off the centre, so the surface is 0.3 high: the distance is 9.7 and the
    // normal (0.8, 0.6, 0).
    capsule.Add<CapsuleCollider>().SetSize(0.5f, 4);
    SceneObject& slope = Create("slope");
    slope.SetPosition({30, 0, 0});
    slope.SetAngles({0, 0, 45});
    slope.SetScale({10, 1, 10});
    slope.Add<MeshCollider>().SetShape(Shape::Body("plane"));
    // The top is at 1.5, hence a distance of 8.5. Turned by 45 degrees, its corners reach 1.414
    // along x, while the point (0.9, 0.9), 1.27 from the middle, now lies beyond a side that is 1
    // away.
    Box("box", {0, 0, 0}, {2, 3, 2}).SetAngles({0, 45, 0});

    // Distances are in units however long the direction is: the one of length 5 gives 8.5 as well.
    // A sphere's distance is the way of its centre, so radius 1 meets the slope 1.414 earlier,
    // which leaves 1 at right angles to it. From below, the slope's normal points down, toward the
    // ray. A direction of zero length meets nothing.
    const struct {
        Ray ray;
        float radius;
        const char* name;
        float distance;
        Vec3 normal;
    } cases[] = {
        {{{0, 10, 0}, {0, -1, 0}}, 0, "box", 8.5f, {0, 1, 0}},
        {{{1.4f, 10, 0}, {0, -5, 0}}, 0, "box", 8.5f, {0, 1, 0}}, // only a turned box reaches so far
        {{{0.9f, 10, 0.9f}, {0, -1, 0}}, 0, "nothing", 0, {}},
        {{{0, 10, 0}, {0, -1, 0}}, 1, "box", 7.5f, {0, 1, 0}},
        {{{10, 10, 0}, {0, -1, 0}}, 0, "ball", 8, {0, 1, 0}},
        {{{21.9f, 10, 0}, {0, -1, 0}}, 0, "capsule", 9.7f, {0.8f, 0.6f, 0}},
        {{{22.1f, 10, 0}, {0, -1, 0}}, 0, "nothing", 0, {}},
        {{{30, 10, 0}, {0, -1, 0}}, 0, "slope", 10, {-0.707f, 0.707f, 0}},
        {{{31, -10, 0}, {0, 1, 0}}, 0, "slope", 11, {0.707f, -0.707f, 0}},
        {{{30, 10, 0}, {0, -1, 0}}, 1, "slope", 10 - 1.414f, {-0.707f, 0.707f, 0}},
        {{{0, 10, 0}, {0, 0, 0}}, 0, "nothing", 0, {}},
    };
    for (const auto& test : cases) {
        SCOPED_TRACE(std::string(test.name) + " from x " + std::to_string(test.ray.origin.x));
        const Hit hit = test.radius > 0 ? CastSphere(test.ray, test.radius) : CastRay(test.ray);
        ASSERT_EQ(NameOf(hit), test.name);
        // A miss has no distance or normal to compare.
        if (!hit)
            continue;
        EXPECT_NEAR(hit.distance, test.distance, 0.002f);
        EXPECT_LT(glm::distance(hit.normal, test.normal), 0.02f);
    }
}

TEST_F(SpaceTest, QueriesSeeTheWorldAsItIsAtThatMoment) {
    SceneObject& carrier = Create("carrier");
    SceneObject& box = Box("box", {0, 0, 0});
    EXPECT_EQ(Below({0, 5, 0}), "box");
    box.SetParent(carrier);
    carrier.SetPosition({50, 0, 0}); // a parent takes it along
    EXPECT_EQ(Below({0, 5, 0}), "nothing");
    EXPECT_EQ(Below({50, 5, 0}), "box");
    // Nine wide around x 50, the box now ends at 54.5, so x 54 is over it.
    box.Get<BoxCollider>()->SetSize({9, 1, 1});
    EXPECT_EQ(Below({54, 5, 0}), "box");
    // The centre is an offset from the object: the box now covers z 2.5 to 3.5 and leaves z 0
    // free.
    box.Get<BoxCollider>()->SetCenter({0, 0, 3});
    EXPECT_EQ(Below({54, 5, 0}), "nothing");
    EXPECT_EQ(Below({54, 5, 3}), "box");

    box.Get<BoxCollider>()->SetEnabled(false);
    EXPECT_EQ(Below({50, 5, 3}), "nothing");
    box.Get<BoxCollider>()->SetEnabled(true);
    // Switching off the parent must hide the collider too, though the box's own switches stay on.
    carrier.SetActive(false);
    EXPECT_EQ(Below({50, 5, 3}), "nothing");
    carrier.SetActive(true);
    EXPECT_EQ(Below({50, 5, 3}), "box");
    Destroy(Ref<SceneObject>(box));
    EXPECT_EQ(Below({50, 5, 3}), "nothing");
}

// The water's top is at 3.5, so a ray from height 10 needs 6.5 to reach it: 6.4 falls short and
// 6.6 is enough, although the direction has length 2.
TEST_F(SpaceTest, LayersTriggersAndLengthsChooseWhatCounts) {
    Box("water", {0, 3, 0}, Vec3(1), 11);
    Box("ground", {0, 0, 0}, Vec3(1), 9);
    // As the highest of the three it would be met first, but a cast passes triggers over unless it
    // asks for them.
    Box("door", {0, 6, 0}, Vec3(1), 31).Get<BoxCollider>()->trigger = true;
    const Ray down{{0, 10, 0}, {0, -2, 0}};
    EXPECT_EQ(NameOf(CastRay(down)), "water");
    EXPECT_EQ(NameOf(CastRay(down, Endless, 1 << 9)), "ground");
    EXPECT_EQ(NameOf(CastRay(down, Endless, 1u << 31, Triggers::Found)), "door");
    EXPECT_EQ(NameOf(CastRay(down, 6.4f)), "nothing");
    EXPECT_EQ(NameOf(CastRay(down, 6.6f)), "water");
    EXPECT_EQ(NameOf(CastLine({0, 2, 0}, {0, -2, 0})), "ground");
    EXPECT_EQ(NameOf(CastLine({0, 2, 0}, {0, 1, 0})), "nothing");

    Hit hits[2];
    EXPECT_EQ(CastRay(down, hits), 2);
    // The order of the hits is left open; they just have to be two different bodies.
    EXPECT_NE(NameOf(hits[0]), NameOf(hits[1]));
    EXPECT_EQ(CastRay(down, hits, 6.6f), 1);
    // Three bodies would count here, but the span has room for one, and the result is the number
    // written.
    EXPECT_EQ(CastRay(down, std::span(hits, 1), Endless, AllLayers, Triggers::Found), 1);
}

TEST_F(SpaceTest, ManyComeMoveAndGo) {
    std::vector<Ref<SceneObject>> boxes;
    // A field of 30 by 30 with gaps of one unit: number 31 stands at x 2, z 2.
    for (int i = 0; i < 900; ++i)
        boxes.push_back(Box(std::to_string(i), {float(i % 30) * 2, 0, float(i / 30) * 2}));
    const auto above = [](int i) { return Vec3(float(i % 30) * 2, 5, float(i / 30) * 2); };
    for (int i = 0; i < 900; ++i)
        ASSERT_EQ(Below(above(i)), std::to_string(i));
    for (int i = 0; i < 900; i += 3)
        Destroy(boxes[i]);
    // The field is 58 deep, so a shift by 100 puts these clear of all the old places.
    for (int i = 1; i < 900; i += 3)
        boxes[i]->SetPosition(boxes[i]->Position() + Vec3(0, 0, 100));
    // Some that lie nowhere at all, as a broken file may have it.
    for (float strange : {std::nanf(""), Endless, -Endless, 3e38f})
        for (int i = 0; i < 100; ++i)
            Box("strange", {strange, float(i), 0}, {1, strange, 1});
    // Of each three, the first is gone, the second is found at its new place and the third where
    // it was. The strange boxes must neither be hit nor keep the others from being found.
    for (int i = 0; i < 900; ++i) {
        ASSERT_EQ(Below(above(i)), i % 3 == 2 ? std::to_string(i) : "nothing");
        ASSERT_EQ(Below(above(i) + Vec3(0, 0, 100)), i % 3 == 1 ? std::to_string(i) : "nothing");
    }
}

/// A character that touches a wall or stands in one must be able to walk on.
TEST_F(SpaceTest, WhatTheStartTouchesIsPassedOver) {
    Box("wall", {1, 0, 0}, {1, 10, 100}); // its face stands at 0.5
    Box("end", {0, 0, 5}, {1, 1, 1});
    SceneObject& floor = Create("floor");
    // A sphere of radius 0.5 around height 0 just touches this floor.
    floor.SetPosition({0, -0.5f, 0});
    floor.SetScale(100);
    floor.Add<MeshCollider>().SetShape(Shape::Body("plane"));
    // At 0 the sphere touches the wall's face, at 0.2 it reaches into it, and at 0.6 its centre is
    // inside.
    for (float x : {0.f, 0.2f, 0.6f}) {
        SCOPED_TRACE(x);
        EXPECT_EQ(NameOf(CastSphere({{x, 0, 0}, {0, 0, 1}}, 0.5f, 10)), "end"); // along the wall and the floor
        // Mere touching still stops a move straight into the wall; a sphere that already overlaps
        // it may go on.
        EXPECT_EQ(NameOf(CastSphere({{x, 0, 0}, {1, 0, 0}}, 0.5f, 0.2f)), x == 0 ? "wall" : "nothing");
    }
    EXPECT_EQ(NameOf(CastRay({{1, 0, 0}, {1, 0, 0}})), "nothing"); // from inside the wall
}

TEST_F(SpaceTest, NowhereIsNothing) {
    Box("ground", {0, 0, 0});
    // The last is a finite number, but its square no longer fits into a float.
    for (const float number : {NAN, INFINITY, 1e38f}) {
        EXPECT_EQ(Below({number, 5, 0}), "nothing");
        EXPECT_EQ(NameOf(CastRay({{0, 5, 0}, {0, NAN, number}})), "nothing");
        EXPECT_EQ(NameOf(CastLine({0, 5, 0}, {number, 5, 0})), "nothing");
        EXPECT_EQ(NameOf(CastSphere({{0, number, 0}, {0, -1, 0}}, 1)), "nothing");
    }
}

} // namespace
