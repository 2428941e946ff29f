#include "ui/hud/UIBuffSlot.h"

#include "engine/scene/Description.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIBuffSlot, Component, mIcon);

std::string UIBuffSlot::GetIconName(int32_t index) {
    constexpr int32_t Life = 618, Defense = 622;
    return index == Life ? "B_Life" : index == Defense ? "B_Defense" : "";
}

void UIBuffSlot::Set(int32_t index) {
    Object().SetActive(false);
    mIndex = index;
    UtilitySetting::SET_SPRITE(mIcon, GetIconName(index));
    Object().SetName(GetIconName(index));
}

void UIBuffSlot::UpdateCount(bool isAdd) {
    mCount = std::max(0, mCount + (isAdd ? 1 : -1));
    Object().SetActive(mCount > 0);
}

void UIBuffSlot::Reset() {
    mCount = 0;
    Object().SetActive(false);
}
