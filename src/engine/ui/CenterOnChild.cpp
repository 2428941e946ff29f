/*
 * Finds the active child nearest to the middle of the panel's clip region and starts a spring that
 * moves the panel's object until that child lies there. Without a panel or an active child nothing
 * happens.
 */
#include "engine/ui/CenterOnChild.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Spring.h"

namespace engine {

void CenterOnChild::Recenter() {
    const Ref<Panel> panel = Object().GetAbove<Panel>();
    if (!panel)
        return;
    const SceneObject& content = panel->Object();
    std::optional<Vec2> nearest;
    for (const Ref<SceneObject>& child : Object().Children()) {
        if (!child->Active())
            continue;
        // Measured in the panel's own space: with the middle at 100 and a child at 130 the way is
        // -30, so content at -100 is sent to -130.
        const Vec2 way = Vec2(panel->ClipRegion()) - Vec2(content.ToLocal(child->WorldPosition()));
        if (!nearest || glm::length(way) < glm::length(*nearest))
            nearest = way;
    }
    if (nearest)
        panel->Object().GetOrAdd<Spring>().Start(content.Position() + Vec3(*nearest, 0));
}
REGISTER_COMPONENT(CenterOnChild);

} // namespace engine
