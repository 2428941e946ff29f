/*
 * Writes the panel's depth and the described field together, so that Depth() agrees with what
 * SetDepth last gave the panel.
 */
#include "ui/framework/popups/UIPrefabInfo.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"

DESCRIBE(UIPrefabInfo, Component, depth);

void UIPrefabInfo::SetDepth(int32_t depth) {
    Object().GetOrAdd<Panel>().SetDepth(depth);
    this->depth = depth;
}
