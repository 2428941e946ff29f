#pragma once

#include "engine/space/ClipPlayer.h"

namespace engine {

/// A clip player whose clips are the states of one layer, 0: "Idle.FX_Sword_001" is the clip "FX_Sword_001".
class StateAnimator : public ClipPlayer {
public:
    /// From a moment between the state's start, 0, and its end, 1.
    void Play(std::string_view state, int layer = 0, float normalisedTime = 0);

    static void Describe(Description& d);
};

} // namespace engine
