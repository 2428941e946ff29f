/*
 * Shows one icon with a count beneath the rule that the object is visible only while the count is
 * above zero.
 */
#include "ui/hud/UIBuffSlot.h"

#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIBuffSlot, Component, mIcon, countLabel);

std::string UIBuffSlot::GetIconName(int32_t index) {
    constexpr int32_t Life = 618, Defense = 622;
    return index == Life ? "B_Life" : index == Defense ? "B_Defense" : "";
}

void UIBuffSlot::Set(int32_t index) {
    // Hidden until the count is next shown; mCount itself is kept, and only Reset empties it.
    Object().SetActive(false);
    mIndex = index;
    UtilitySetting::SET_SPRITE(mIcon, GetIconName(index));
    Object().SetName(GetIconName(index));
}

void UIBuffSlot::UpdateCount(bool isAdd) {
    Show(std::max(0, mCount + (isAdd ? 1 : -1)));
}

void UIBuffSlot::Reset() {
    Show(0);
}

void UIBuffSlot::Show(int32_t count) {
    mCount = count;
    UtilitySetting::SET_LABEL_FIXCOLOR(countLabel, std::to_string(count));
    Object().SetActive(count > 0);
}
