/*
 * Shows a text and switches its object off three seconds later without destroying it; a new text
 * starts the three seconds afresh.
 */
#include "actors/world/MessageClear.h"

#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

void MessageClear::SetLabel(const std::string& text) {
    constexpr float seconds = 3;
    Object().SetActive(true);
    UtilitySetting::SET_LABEL_FIXCOLOR(lb, text);
    CancelCalls(); // of the notice before
    CallLater(&MessageClear::Destroy, seconds);
}

void MessageClear::Destroy() {
    Object().SetActive(false);
}

DESCRIBE(MessageClear, Component, lb);
