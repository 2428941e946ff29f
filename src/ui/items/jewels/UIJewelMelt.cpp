#include "ui/items/jewels/UIJewelMelt.h"

#include "engine/base/Log.h"

void UIJewelMelt::Init() {
    NOT_BUILT();
}

void UIJewelMelt::ActivateUI(int32_t) {
    NOT_BUILT();
}

void UIJewelMelt::OnClick_ForceClose() {
    NOT_BUILT();
}
