#include "ui/hud/UIInGameBottomUIControl.h"

#include "engine/base/Log.h"

void UIInGameBottomUIControl::SetActiveUI() {
    NOT_BUILT();
}
