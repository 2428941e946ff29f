#include "engine/space/Shape.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

/// Faces are seen from one side only, so one that is turned the wrong way leaves a hole.
TEST(ShapeTest, EveryFaceOfABodyLooksTheWayThatItsLightFalls) {
    for (const char* name : {"box", "ball", "capsule", "cylinder", "cone", "plane", "disc", "ring", "dome", "gable", "tube"}) {
        const Ref<Shape> body = Shape::Body(name);
        ASSERT_TRUE(body) << name;
        const Mesh& mesh = *body->pieces[0].mesh;
        const std::vector<uint32_t>& indices = mesh.Indices();
        int wrong = 0;
        for (size_t i = 0; i < indices.size(); i += 3) {
            const MeshVertex &a = mesh.Vertices()[indices[i]], &b = mesh.Vertices()[indices[i + 1]],
                             &c = mesh.Vertices()[indices[i + 2]];
            const Vec3 facing = glm::cross(b.position - a.position, c.position - a.position);
            wrong += glm::dot(facing, a.normal + b.normal + c.normal) < -1e-6f;
        }
        EXPECT_EQ(wrong, 0) << name;
    }
}

} // namespace
