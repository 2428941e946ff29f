#include "ui/contents/raids/UIRaidStepClearNoticePopup.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

DESCRIBE(UIRaidStepClearNoticePopup, UISubPopupBase);

void UIRaidStepClearNoticePopup::SetStep(int32_t) {
    NOT_BUILT();
}
void UIRaidStepClearNoticePopup::Set6ThStep(int32_t, int32_t) {
    NOT_BUILT();
}
