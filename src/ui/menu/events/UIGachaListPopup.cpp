#include "ui/menu/events/UIGachaListPopup.h"

#include "engine/base/Log.h"

void UIGachaListPopup::SetData(int32_t) {
    NOT_BUILT();
}
