/*
 * Every late frame it looks whether something touchable lies where the notice, its first child,
 * should stand, and moves its own object accordingly. The notice keeps its local height, which is
 * read anew each time as the wish.
 */
#include "ui/framework/popups/ClearOfWindows.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "engine/ui/ScreenRoot.h"
#include "engine/ui/TouchArea.h"

#include <algorithm>
#include <array>

using namespace engine;

DESCRIBE(ClearOfWindows, Component, lift, margin);

void ClearOfWindows::LateFrame() {
    const Ref<SceneObject> notice = Object().Child(0);
    if (!notice || !notice->Active())
        return;
    // The holder makes up the difference: with own = -100 and lift = 150, place is 50 and the
    // holder goes to 150.
    const float own = notice->Position().y, place = own < 0 ? own + lift : own;
    Object().SetPosition({0, (IsCovered(place) ? AtEdge() : place) - own, 0});
}

bool ClearOfWindows::IsCovered(float height) const {
    constexpr float text = 300; // from its middle to its ends
    const Ref<Camera> camera = Camera::ForLayer(Object().Layer());
    const Mat4& screens = Object().Parent()->World();
    return camera && std::ranges::any_of(std::array{-text, 0.f, text}, [&](float x) {
               return bool(TouchedAt(Vec2(camera->WorldToScreen(Vec3(screens * Vec4(x, height, 0, 1))))));
           });
}

float ClearOfWindows::AtEdge() const {
    // Divided by the parent's scale, since the result is a height in the parent's units: 720
    // visible, scale 1 and margin 40 give -320.
    return margin - ScreenRoot::VisibleSize().y / 2 / Object().Parent()->Scale().y;
}
