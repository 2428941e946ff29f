#pragma once

#include "engine/Engine.h"

#include <vector>

namespace engine {
class MeshRenderer;
}

/// Shows a part of a model in full (level 0) or more simply, as its owner says.
class VDActorLOD : public Component {
public:
    Ref<engine::MeshRenderer> ThisRenderer; // the part in full
    std::vector<Ref<SceneObject>> LODObjs;  // the simpler ones, by level; the first never shows
    Ref<VDActorLOD> ParentLOD;
    std::vector<Ref<VDActorLOD>> ChildLODs; // change with it

    void SetLOD(int32_t level);
    /// The same, even when it has that level already.
    void InitLOD(int32_t level);
    int32_t PrevLODLevel() const { return _PrevLODLevel; } // -1 when it is to be applied anew

    static void Describe(Description& d);

private:
    void Created() override { InitLOD(0); }
    void Shown() override { _PrevLODLevel = -1; }

    int32_t _PrevLODLevel = -1;
};
