#include "ui/hud/UIInGameExp.h"

#include "engine/base/Log.h"

void UIInGameExp::InitialzeSetData() {
    NOT_BUILT();
}

void UIInGameExp::UpdateExpData() {
    NOT_BUILT();
}
