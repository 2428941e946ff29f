/*
 * Moves the camera away from objects and runs frames to see when they change their level of
 * detail. Two rules are checked: near a border the level held before decides, so that an object
 * does not flicker there, and the looks are spread over Round frames, so a new distance needs that
 * many frames to reach everybody.
 */
#include "actors/model/VDAutomaticLOD.h"

#include "engine/scene/Stage.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

constexpr int Round = 15; // frames in which everybody looks once

TEST(VDAutomaticLODTest, ChangesWithItsDistanceButNotAtABorder) {
    SceneObject& camera = Create("camera");
    Create("play").Add<InGameManager>().MainCamObj = camera.Add<S12_CAMERA_OBJECT>();
    VDAutomaticLOD& detail = Create("tree").Add<VDAutomaticLOD>();
    detail.LODDist = {10, 20};
    // The borders are 10 and 20. On the way out 20.5 still keeps level 1 and 21.5 changes it; on
    // the way back 20.5 keeps level 2 and 19.5 changes it.
    constexpr std::pair<float, int32_t> way[] = {{5, 0},  {10.5f, 0}, {15, 1},    {20.5f, 1}, {21.5f, 2},
                                                 {90, 2}, {20.5f, 2}, {19.5f, 1}, {10.5f, 1}, {9, 0}};
    for (const auto& [distance, level] : way) {
        camera.SetPosition({0, 0, distance});
        for (int frame = 0; frame < Round; ++frame)
            RunFrame(0.1f);
        EXPECT_EQ(detail.PrevLODLevel(), level) << distance;
    }
}

TEST(VDAutomaticLODTest, FewLookInTheSameFrame) {
    SceneObject& camera = Create("camera");
    Create("play").Add<InGameManager>().MainCamObj = camera.Add<S12_CAMERA_OBJECT>();
    std::vector<Ref<VDAutomaticLOD>> trees;
    // 60 objects over 15 frames make 4 changes in a frame.
    for (int i = 0; i < 4 * Round; ++i) {
        trees.push_back(Create("tree").Add<VDAutomaticLOD>());
        trees.back()->LODDist = {10};
    }
    RunFrame(0.1f); // the camera finds its place
    camera.SetPosition({0, 0, 50});
    int before = 0;
    for (int frame = 0; frame < Round; ++frame) {
        RunFrame(0.1f);
        const int simple = int(std::ranges::count(trees, 1, [](const auto& tree) { return tree->PrevLODLevel(); }));
        EXPECT_EQ(simple - before, 4);
        before = simple;
    }
}

} // namespace
