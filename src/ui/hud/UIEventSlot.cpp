/*
 * Hands one line of text on to the slot's single label.
 */
#include "ui/hud/UIEventSlot.h"

#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIEventSlot, Component, uiLabel);

void UIEventSlot::SetLabel(const std::string& text) {
    UtilitySetting::SET_LABEL_FIXCOLOR(uiLabel, text);
}
