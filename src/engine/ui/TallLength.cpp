#include "engine/ui/TallLength.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/TouchArea.h"
#include "engine/ui/Widget.h"

namespace engine {

DESCRIBE(TallLength, Component, by, down, scale);

namespace {

/// What of the lengths there is room for: none in a wide picture, all on a phone, and more on a longer one.
float Share() {
    constexpr float Page = 540, Longest = Page + TallLength::Most;
    constexpr float Longer = 1.15f; // as a menu's page becomes on phones longer than 9 : 16
    const Vec2 visible = ScreenRoot::VisibleSize();
    return visible.y > visible.x ? (Longest * ScreenRoot::TallSize(Longer) - Page) / TallLength::Most : 0;
}

} // namespace

/// The copy's widgets are as long already.
void TallLength::CopyState(const Component& from) {
    const auto& original = static_cast<const TallLength&>(from);
    grown = original.grown;
    moved = original.moved;
}

void TallLength::Fit() {
    const float share = Share();
    if (scale != 1)
        Object().SetScale(Lerp(1, scale, share));
    const int more = ToInt(std::round(by * share)) - grown;
    const float further = down * share + float(grown + more) / 2 - moved; // it grows to either side
    if (more == 0 && further == 0)
        return;
    grown += more;
    moved += further;
    if (const Ref<Panel> panel = Object().Get<Panel>(); panel && more != 0) // or one without a clip would get one
        panel->SetBaseClip(panel->BaseClip() + Vec4(0, 0, 0, more));
    if (const Ref<Widget> widget = Object().Get<Widget>())
        widget->SetSize(widget->Width(), widget->Height() + more);
    if (const Ref<TouchArea> area = Object().Get<TouchArea>(); area && area->Size().y > 0)
        area->SetSize(area->Size() + Vec2(0, more));
    Object().SetPosition(Object().Position() - Vec3(0, further, 0));
}

} // namespace engine
