#include "ui/hud/UICommonSkill.h"

#include "engine/base/Log.h"

void UICommonSkill::reset() {
    NOT_BUILT();
}

void UICommonSkill::OnClick_COMMONSKILL_1() {
    NOT_BUILT();
}
