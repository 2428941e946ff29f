/*
 * Copies its number to the Visual beside it when it starts, if there is one.
 */
#include "actors/world/RenderOrder.h"

#include "engine/scene/Description.h"
#include "engine/space/Visual.h"

using namespace engine;

void RenderOrder::Started() {
    if (const Ref<Visual> shown = Object().Get<Visual>())
        shown->order = renderOrder;
}

DESCRIBE(RenderOrder, Component, renderOrder);
