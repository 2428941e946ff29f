/*
 * Switches a toggle by tap or code; turning one on turns off the others of its group under the
 * same panel.
 */
#include "engine/ui/Toggle.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"

namespace engine {

void Toggle::SetOn(bool on) {
    if (this->on == on)
        return;
    std::vector<Ref<Toggle>> changing{this};
    if (on && group != 0)
        if (const Ref<Panel> panel = Object().GetAbove<Panel>())
            for (const Ref<Toggle>& other : panel->Object().All<Toggle>())
                if (other != this && other->group == group && other->on)
                    changing.insert(changing.begin(), other);
    // All take their new state before the first callback runs, so each callback sees the group as
    // it will be. A callback may end a toggle, hence the check below.
    for (const Ref<Toggle>& toggle : changing)
        toggle->Show(toggle == this && on);
    for (const Ref<Toggle>& toggle : changing)
        if (toggle)
            toggle->changed();
}

void Toggle::Show(bool on) {
    this->on = on;
    if (mark)
        mark->SetActive(on);
}

void Toggle::Created() {
    Object().GetOrAdd<TouchArea>();
    Show(on);
}

void Toggle::TouchClicked() {
    if (!on || group == 0)
        SetOn(!on);
}

DESCRIBE(Toggle, Component, on, group, mark, changed);

} // namespace engine
