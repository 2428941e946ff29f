#include "ui/hud/UIAnyItemHotBtn.h"

#include "engine/base/Log.h"

void UIAnyItemHotBtn::IsShowSummonBtn() {
    NOT_BUILT();
}
