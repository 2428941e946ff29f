#pragma once

#include "engine/ui/ProgressBar.h"
#include "engine/ui/TouchArea.h"

namespace engine {

/// A progress bar that the player sets, by a touch anywhere on it. Its thumb, if it has one, stands
/// at the end of the filled part.
class Slider : public ProgressBar, public TouchListener {
public:
    static void Describe(Description& d);

private:
    void Created() override;
    void ShowValue() override;
    void TouchPressed(bool down) override;
    void FollowTouch();

    Ref<SceneObject> thumb;
};

} // namespace engine
