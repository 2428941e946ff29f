#include "ui/settings/options/UIOption.h"

#include "engine/base/Log.h"

void UIOption::UpdateData() {
    NOT_BUILT();
}

void UIOption::OnClickAutoHuntingOptionSetting() {
    NOT_BUILT();
}
