#pragma once

#include "engine/Engine.h"

/// Turns its object with the finger that is drawn across it: once around for the width of the picture. Only a drag
/// that begins on the object's touch target counts.
class CharacterRotator : public Component {
public:
    static void Describe(Description& d);

private:
    void Shown() override;
    void Frame() override;
    bool TouchesTarget(const Vec2& screen) const;

    Vec3 m_vecInitPosition{0};
    Vec2 m_vecStartPoint{0};
    float m_fAngleX = 0, m_fTempAngleX = 0; // now, and when the drag began
    bool m_bMouseDown = false;
};
