#include "ui/settings/options/AutoHuntingOptionSetting.h"

#include "engine/base/Log.h"

void AutoHuntingOptionSetting::UpdataOptionData(int32_t, int32_t) {
    NOT_BUILT();
}
