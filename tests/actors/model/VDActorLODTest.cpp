/*
 * Sets one level after another and checks that a single shape shows: the object's own renderer at
 * level 0 or below, otherwise the entry of LODObjs for that level, with levels past the end taking
 * the last.
 */
#include "actors/model/VDActorLOD.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Stage.h"
#include "engine/space/MeshRenderer.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

TEST(VDActorLODTest, ShowsOneOfItsShapes) {
    SceneObject& part = Create("part");
    VDActorLOD& detail = part.Add<VDActorLOD>();
    VDActorLOD& child = Create("child", part).Add<VDActorLOD>();
    detail.ThisRenderer = part.Add<MeshRenderer>();
    // Entry 0 must stay hidden, as the object's own renderer stands for level 0.
    detail.LODObjs = {Create("never", part), Create("simpler", part), Create("simplest", part)};
    detail.ChildLODs = {child, detail}; // a template's mistake must not hang the game
    const struct {
        int32_t level;
        const char* shown;
    } cases[] = {{0, "full"}, {1, "simpler"}, {5, "simplest"}, {-1, "full"}, {2, "simplest"}};
    for (const auto& [level, shown] : cases) {
        detail.SetLOD(level);
        std::string seen = detail.ThisRenderer->Enabled() ? "full" : "";
        for (const Ref<SceneObject>& shape : detail.LODObjs)
            seen += shape->Active() ? shape->Name() : "";
        EXPECT_EQ(seen, shown) << level;
        // The child receives the level as given, 5 or -1, not cut to the range.
        EXPECT_EQ(child.PrevLODLevel(), level);
    }
}

} // namespace
