/*
 * Collects still objects and combines them once, at the end of the frame in which the component
 * starts. Objects added after that stay in the list but are not combined.
 */
#include "actors/model/VDSBCombiner.h"

#include "core/S00_APP_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/Routine.h"
#include "engine/space/Still.h"

using namespace engine;

DESCRIBE(VDSBCombiner, Component, _StaticObjList);

void VDSBCombiner::AddStaticObj(const Ref<SceneObject>& go) {
    if (go && go->Get<Still>())
        _StaticObjList.push_back(go);
}

void VDSBCombiner::Started() {
    Run(Combine());
}

Routine VDSBCombiner::Combine() {
    co_await EndOfFrame(); // others may still add to the list
    if (S00_APP_DEF::ASSET_BUNDLE_MODE)
        CombineStill(_StaticObjList, Object());
}
