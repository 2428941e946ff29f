/*
 * Fills two labels with a name, passed through AsWritten, and a level written in digits; one call
 * replaces both texts.
 */
#include "ui/hud/maps/UIMapSignMemberItem.h"

#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIMapSignMemberItem, Component, LBName, LBLevel);

void UIMapSignMemberItem::Set(const std::string& name, int32_t level) {
    UtilitySetting::SET_LABEL_FIXCOLOR(LBName, engine::AsWritten(name));
    UtilitySetting::SET_LABEL_FIXCOLOR(LBLevel, std::to_string(level));
}
