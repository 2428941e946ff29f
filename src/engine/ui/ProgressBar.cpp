/*
 * Holds a value between 0 and 1 and shows it as the fill of the foreground sprite; a change is
 * stored, then shown, then announced.
 */
#include "engine/ui/ProgressBar.h"

#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"

namespace engine {

void ProgressBar::SetValue(float value) {
    value = value > 0 ? std::min(value, 1.f) : 0;
    // A listener that sets the same value again ends here.
    if (this->value == value)
        return;
    this->value = value;
    ShowValue();
    changed();
}

void ProgressBar::SetForeground(const Ref<Sprite>& sprite) {
    foreground = sprite;
    ShowValue();
}

void ProgressBar::ShowValue() {
    if (foreground)
        foreground->SetFillAmount(value);
}

void ProgressBar::Created() {
    ShowValue();
}

DESCRIBE(ProgressBar, Component, value, foreground, background, changed);

} // namespace engine
