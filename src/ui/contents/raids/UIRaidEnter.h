#pragma once

#include "engine/Engine.h"

namespace engine {
class TweenAlpha;
}

/// The icon of the open raid. The fuller the raid, the faster it pulses; once it is full, it stands still.
class UIRaidEnter : public Component {
public:
    /// Of a raid of a type, 0 to 1.
    void SetIconTweenAlpha(int32_t type, float per);

    static void Describe(Description& d);

private:
    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Reset();

    Ref<engine::TweenAlpha> IconTweenAlpha;
    Ref<Sprite> Icon;
    float Duration = 0; // of a pulse, in seconds
};
