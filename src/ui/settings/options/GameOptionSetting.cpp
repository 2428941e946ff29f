#include "ui/settings/options/GameOptionSetting.h"

#include "engine/base/Log.h"

void GameOptionSetting::UpdataOptionData(int32_t, int32_t) {
    NOT_BUILT();
}
