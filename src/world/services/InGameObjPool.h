#pragma once

#include "engine/Engine.h"

/// Keeps skeletons of each tribe and gender ready, with their motions, for players who come into view. Their pools
/// are numbered tribe * 1000 + gender.
class InGameObjPool : public Component {
public:
    /// The scene's own; made when it is first asked for.
    static InGameObjPool& Instance();
    static bool IsValid();
    static void ExplicitInit() { Instance(); }

private:
    void Created() override;
};
