#include "ui/hud/UIInGameMenuUIControl.h"

#include "engine/base/Log.h"

void UIInGameMenuUIControl::SetActiveUI() {
    NOT_BUILT();
}

void UIInGameMenuUIControl::BTest() {
    NOT_BUILT();
}
