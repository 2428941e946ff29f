/*
 * Describes the marker component to the engine with its one field, ParentBone.
 */
#include "actors/model/PCPartsFx.h"

#include "engine/scene/Description.h"

using namespace engine;

DESCRIBE(PCPartsFx, Component, ParentBone);
