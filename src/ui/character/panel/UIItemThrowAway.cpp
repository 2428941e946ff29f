#include "ui/character/panel/UIItemThrowAway.h"

#include "engine/base/Log.h"

void UIItemThrowAway::UpdateSellItem() {
    NOT_BUILT();
}
