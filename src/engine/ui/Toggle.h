#pragma once

#include "engine/scene/Callback.h"
#include "engine/ui/TouchArea.h"

namespace engine {

/// On or off; a tap changes it. Of the toggles of one group under the same panel only one is on, and
/// a tap on that one leaves it on.
class Toggle : public Component, public TouchListener {
public:
    bool On() const { return on; }
    /// Calls `changed`, but no click.
    void SetOn(bool on);
    int Group() const { return group; }
    void SetGroup(int group) { this->group = group; } // 0: none

    Callbacks changed;

    static void Describe(Description& d);

private:
    void Created() override;
    void TouchClicked() override;

    void Show(bool on);

    bool on = false;
    int group = 0;
    Ref<SceneObject> mark; // shown while it is on
};

} // namespace engine
