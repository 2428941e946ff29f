#include "actors/model/VDActorLOD.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/MeshRenderer.h"

using namespace engine;

void VDActorLOD::SetLOD(int32_t level) {
    if (level == _PrevLODLevel)
        return;
    _PrevLODLevel = level;
    const int32_t simpler = std::clamp(level, 0, std::max(int32_t(LODObjs.size()) - 1, 0));
    if (ThisRenderer)
        ThisRenderer->SetEnabled(simpler == 0);
    for (int32_t i = 0; i < int32_t(LODObjs.size()); ++i)
        if (LODObjs[i])
            LODObjs[i]->SetActive(i > 0 && i == simpler);
    for (const Ref<VDActorLOD>& child : ChildLODs)
        if (child)
            child->SetLOD(level);
}

void VDActorLOD::InitLOD(int32_t level) {
    _PrevLODLevel = -1;
    SetLOD(level);
}

DESCRIBE(VDActorLOD, Component, ThisRenderer, LODObjs, ParentLOD, ChildLODs);
