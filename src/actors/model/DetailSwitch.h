#pragma once

#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/MeshRenderer.h"

#include <algorithm>
#include <vector>

/// Shows a part of a model in full (level 0) or more simply. Switch is the class itself.
template <class Switch> class DetailSwitch : public Component {
public:
    Ref<engine::MeshRenderer> ThisRenderer; // the part in full
    std::vector<Ref<SceneObject>> LODObjs;  // the simpler ones, by level; the first never shows
    Ref<Switch> ParentLOD;
    std::vector<Ref<Switch>> ChildLODs; // change with it

    void SetLOD(int32_t level) {
        if (level == _PrevLODLevel)
            return;
        _PrevLODLevel = level;
        const int32_t simpler = std::clamp(level, 0, std::max(int32_t(LODObjs.size()) - 1, 0));
        if (ThisRenderer)
            ThisRenderer->SetEnabled(simpler == 0);
        for (int32_t i = 0; i < int32_t(LODObjs.size()); ++i)
            if (LODObjs[i])
                LODObjs[i]->SetActive(i > 0 && i == simpler);
        for (const Ref<Switch>& child : ChildLODs)
            if (child)
                child->SetLOD(level);
    }
    /// The same, even when it has that level already.
    void InitLOD(int32_t level) {
        _PrevLODLevel = -1;
        SetLOD(level);
    }
    int32_t PrevLODLevel() const { return _PrevLODLevel; } // -1 when it is to be applied anew

protected:
    void Created() override { InitLOD(0); }
    void Shown() override { _PrevLODLevel = -1; }

private:
    int32_t _PrevLODLevel = -1;
};
