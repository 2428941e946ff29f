#pragma once

#include "actors/model/DetailSwitch.h"

/// Shows a part of a model by how far it is from the play scene's camera. Those without a parent look for themselves,
/// a few in each frame.
class VDAutomaticLOD : public DetailSwitch<VDAutomaticLOD> {
public:
    std::vector<float> LODDist; // where each level after the first begins, the nearest first

    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;
    int32_t LevelAt(float distanceSquared) const;

    static constexpr int32_t MAX_FRAME_CHECK_LOOP = 15;
    int32_t _FrameToCheck = 0; // of so many
};
