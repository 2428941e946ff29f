#include "engine/ui/TallLength.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/Widget.h"

namespace engine {

DESCRIBE(TallLength, Component, by);

void TallLength::Fit() {
    const Vec2 visible = ScreenRoot::VisibleSize();
    const float more = (visible.y > visible.x ? by : 0) - grown;
    if (more == 0)
        return;
    grown += more;
    const Ref<Panel> panel = Object().Get<Panel>();
    const Ref<Widget> widget = Object().Get<Widget>();
    if (panel)
        panel->SetBaseClip(panel->BaseClip() + Vec4(0, 0, 0, more));
    if (widget)
        widget->SetSize(widget->Width(), widget->Height() + int(more));
    const float down = panel || widget ? more / 2 : more; // both grow to either side
    Object().SetPosition(Object().Position() - Vec3(0, down, 0));
}

} // namespace engine
