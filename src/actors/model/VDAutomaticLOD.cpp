/*
 * Picks a level of detail from the squared distance to the main camera and hands it to SetLOD,
 * which passes it on to the children. Roots take turns over a cycle of 15 frames.
 */
#include "actors/model/VDAutomaticLOD.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "world/InGameManager.h"
#include "world/camera/S12_CAMERA_OBJECT.h"

using namespace engine;

DESCRIBE(VDAutomaticLOD, Component, ThisRenderer, LODObjs, ParentLOD, ChildLODs, LODDist);

void VDAutomaticLOD::Created() {
    constexpr int32_t MAX_LOD_CHECKS_PER_FRAME = 4;
    static int32_t roots = 0;
    // Roots 0 to 3 check in frame 0 of the cycle, 4 to 7 in frame 1; root 60 starts again at frame
    // 0.
    if (!ParentLOD)
        _FrameToCheck = roots++ / MAX_LOD_CHECKS_PER_FRAME % MAX_FRAME_CHECK_LOOP;
    DetailSwitch::Created();
}

void VDAutomaticLOD::Frame() {
    if (ParentLOD || LODDist.empty() || FrameNumber() % MAX_FRAME_CHECK_LOOP != _FrameToCheck)
        return;
    const Ref<InGameManager> play = InGameManager::Instance();
    if (play && play->MainCamObj)
        SetLOD(LevelAt(DistanceSquared(Object().WorldPosition(), play->MainCamObj->Object().WorldPosition())));
}

/// Just behind a border it stays as it is, so that nothing flickers there.
int32_t VDAutomaticLOD::LevelAt(float distanceSquared) const {
    constexpr float border = 1;
    const auto behind = [&](float distance) { return distanceSquared > distance * distance; };
    int32_t level = int32_t(LODDist.size());
    while (level > 0 && !behind(LODDist[level - 1]))
        --level;
    // With borders at 10 and 20, a distance of 10.5 gives level 1 but is not past 11, so a part at
    // level 0 stays at 0 and one at level 1 stays at 1.
    if (level == 0 || behind(LODDist[level - 1] + border))
        return level;
    // After Shown the previous level is -1, which the clamp turns into the nearer of the two.
    return std::clamp(PrevLODLevel(), level - 1, level);
}
