#include "ui/hud/maps/UIMap.h"

#include "engine/base/Log.h"

void UIMap::OnClickCloseButton() {
    NOT_BUILT();
}

void UIMap::UpdateNowBarrierSize(float, float, float, float) {
    NOT_BUILT();
}

void UIMap::UpdateNextBarrierSize(float, float, float, float) {
    NOT_BUILT();
}
