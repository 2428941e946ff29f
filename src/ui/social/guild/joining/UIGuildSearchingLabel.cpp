/*
 * Cycles a label through one, two and three dots, restarting at one whenever it is shown.
 */
#include "ui/social/guild/joining/UIGuildSearchingLabel.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIGuildSearchingLabel, Component, strLabel, repeatTime, Lb_Str);

void UIGuildSearchingLabel::Shown() {
    // Taken only while strLabel is empty, so a later showing does not take text that already ends
    // in dots.
    if (strLabel.empty() && Lb_Str)
        strLabel = Lb_Str->Text();
    index = 0;
    SetLabel();
}

void UIGuildSearchingLabel::Frame() {
    constexpr int32_t most = 3;
    if (engine::GameTime() - startTime <= repeatTime)
        return;
    index = (index + 1) % most;
    SetLabel();
}

void UIGuildSearchingLabel::SetLabel() {
    startTime = engine::GameTime();
    UtilitySetting::SET_LABEL_FIXCOLOR(Lb_Str, strLabel + std::string(size_t(index) + 1, '.'));
}
