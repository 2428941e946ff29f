#pragma once

#include "engine/Engine.h"

/// Holds a notice that should cover no window: while one lies where the notice stands, it goes to the lower edge of
/// the picture, below all windows. One that would stand below the middle is lifted over the character there.
class ClearOfWindows : public Component {
public:
    static void Describe(Description& d);

private:
    void LateFrame() override;
    bool IsCovered(float height) const;
    float AtEdge() const;

    float lift = 0;
    float margin = 0; // between the edge and the middle of the notice
};
