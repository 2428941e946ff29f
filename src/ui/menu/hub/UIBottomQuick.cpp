#include "ui/menu/hub/UIBottomQuick.h"

#include "engine/base/Log.h"

void UIBottomQuick::InitInfo(int32_t) {
    NOT_BUILT();
}
