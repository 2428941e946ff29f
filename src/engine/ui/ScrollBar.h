#pragma once

#include "engine/ui/ProgressBar.h"
#include "engine/ui/TouchArea.h"

namespace engine {

/// Shows which part of something long is in view: 0 at its top or left, 1 at its end. The foreground
/// is the bar that moves along the background. Fingers move it, and the wheel of a mouse that is over it.
class ScrollBar : public ProgressBar, public TouchListener {
public:
    /// How much is in view, 0 to 1.
    float BarSize() const { return barSize; }
    void SetBarSize(float size);

    static void Describe(Description& d);

private:
    void Created() override;
    void Frame() override;
    void ShowValue() override;
    void TouchPressed(bool down) override;
    struct Track {
        bool upright;
        float length, bar;
    };
    Track Measure() const;
    float TouchedPlace() const; // from the start of the track
    void FollowTouch();

    float barSize = 1;
    float held = 0; // where the finger holds the bar, from the bar's start
};

} // namespace engine
