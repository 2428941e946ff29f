#include "ui/hud/UIItemHotBtn.h"

#include "engine/base/Log.h"

void UIItemHotBtn::CantUsePotion(float) {
    NOT_BUILT();
}

void UIItemHotBtn::SetActiveLockUsePoionIcon(bool) {
    NOT_BUILT();
}

void UIItemHotBtn::SetActiveLockUsePoionIcon2(bool) {
    NOT_BUILT();
}
