/*
 * Cuts the time from SetRemainTime down to whole seconds.
 */
#include "core/UtilitySetting.h"

int32_t UtilitySetting::Get_RemainTime(int32_t totalLeftTime) {
    return int32_t(SetRemainTime(totalLeftTime).TotalSeconds());
}
