#pragma once

#include "engine/scene/Callback.h"

namespace engine {

class Sprite;

/// A value from 0 to 1 that shows as the filled part of a sprite.
class ProgressBar : public Component {
public:
    float Value() const { return value; }
    /// Held in 0..1; no number counts as 0. Calls `changed` before it returns; set again from there,
    /// it only takes the value.
    void SetValue(float value);

    const Ref<Sprite>& Foreground() const { return foreground; }
    void SetForeground(const Ref<Sprite>& sprite);
    const Ref<Sprite>& Background() const { return background; }

    Callbacks changed;

    static void Describe(Description& d);

protected:
    void Created() override;
    virtual void ShowValue();

    float value = 0;
    Ref<Sprite> foreground, background;
};

} // namespace engine
