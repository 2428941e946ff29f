/*
 * Turns an object by dragging. Showing it restores the starting pose; after that the first touch
 * alone is followed: a press on the target arms the drag, moves turn the object, and lifting ends
 * it while the angle is kept for the next drag.
 */
#include "character_select/models/CharacterRotator.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/Camera.h"
#include "engine/space/Space.h"
#include "engine/ui/Input.h"

using namespace engine;

DESCRIBE(CharacterRotator, Component, m_vecInitPosition);

void CharacterRotator::Shown() {
    Object().SetRotation(Quat(1, 0, 0, 0));
    Object().SetPosition(m_vecInitPosition);
    m_fAngleX = m_fTempAngleX = 0;
    m_bMouseDown = false;
}

void CharacterRotator::Frame() {
    if (Touches().empty())
        return;
    const Touch& touch = Touches().front();
    switch (touch.phase) {
    case Touch::Began:
        m_bMouseDown = TouchesTarget(touch.position);
        m_vecStartPoint = touch.position;
        m_fTempAngleX = m_fAngleX;
        break;
    case Touch::Moved:
        if (!m_bMouseDown)
            break;
        // Counted from the start of the drag, not from the last frame: beginning at 30 degrees, a
        // move across a quarter of the screen gives 30 + 90 = 120.
        m_fAngleX = m_fTempAngleX + (touch.position.x - m_vecStartPoint.x) * 360 / ScreenSize().x;
        Object().SetWorldRotation(FromAngles({0, -m_fAngleX, 0}));
        break;
    case Touch::Lifted:
    case Touch::Cancelled:
        m_bMouseDown = false;
        break;
    case Touch::Resting:
        break;
    }
}

bool CharacterRotator::TouchesTarget(const Vec2& screen) const {
    constexpr float reach = 100;
    const Ref<Camera> camera = Camera::ForLayer(Object().Layer());
    if (!camera)
        return false;
    Hit hits[16];
    const int count = CastRay(camera->ScreenRay(screen), hits, reach, 1u << Object().Layer(), Triggers::Found);
    // One match among up to 16 hits is enough, whatever else the ray meets.
    return std::any_of(hits, hits + count, [](const Hit& hit) { return hit.object->Name() == "CharTouchObject"; });
}
