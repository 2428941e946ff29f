/*
 * Describes the fields of the detail switch to the engine; the switching itself is in
 * DetailSwitch.
 */
#include "actors/model/VDActorLOD.h"

#include "engine/scene/Description.h"

using namespace engine;

DESCRIBE(VDActorLOD, Component, ThisRenderer, LODObjs, ParentLOD, ChildLODs);
