/*
 * Sets a value on whichever component of an object carries it, so callers need not know what the
 * object shows. Where several kinds could take it, the first one found does, widgets before the
 * others.
 */
#include "engine/ui/Appearance.h"

#include "engine/scene/SceneObject.h"
#include "engine/space/Visual.h"
#include "engine/ui/Panel.h"
#include "engine/ui/Sprite.h"

namespace engine {

void ShowAlpha(SceneObject& object, float alpha) {
    if (Ref<Widget> widget = object.Get<Widget>())
        widget->SetAlpha(alpha);
    else if (Ref<Visual> visual = object.Get<Visual>())
        visual->color.a = alpha;
    else if (Ref<Panel> panel = object.Get<Panel>())
        panel->SetAlpha(alpha);
}

// The whole colour is replaced on a visual, alpha included, so an earlier ShowAlpha does not
// survive this.
void ShowColor(SceneObject& object, const Color& color) {
    if (Ref<Widget> widget = object.Get<Widget>())
        widget->SetTint(color);
    else if (Ref<Visual> visual = object.Get<Visual>())
        visual->color = color;
}

void ShowFill(SceneObject& object, float amount) {
    if (Ref<Sprite> sprite = object.Get<Sprite>())
        sprite->SetFillAmount(amount);
}

void ShowSize(SceneObject& object, const Vec2& size) {
    if (Ref<Widget> widget = object.Get<Widget>())
        widget->SetSize(RoundHalfEven(size.x), RoundHalfEven(size.y));
}

} // namespace engine
