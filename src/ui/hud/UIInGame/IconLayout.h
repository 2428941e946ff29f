#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Widget.h"

#include <vector>

/// Gives a part of a raid's icon the size and place that the table of contents has for it: width, height, x and y, the
/// last two in tenths. Without them it stays as its layout has it.
inline void LayOut(const engine::Ref<engine::SceneObject>& part, const std::vector<int32_t>& layout) {
    const engine::Ref<engine::Widget> widget = part ? part->Get<engine::Widget>() : nullptr;
    if (!widget || layout.size() < 4)
        return;
    widget->SetSize(layout[0], layout[1]);
    part->SetPosition({float(layout[2]) * 0.1f, float(layout[3]) * 0.1f, part->Position().z});
}
