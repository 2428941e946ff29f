#include "ui/character/upgrade/UIChar_DownGrade.h"

#include "engine/base/Log.h"

void UIChar_DownGrade::Reset(int32_t) {
    NOT_BUILT();
}

void UIChar_DownGrade::RegistItem(int32_t, int32_t, bool) {
    NOT_BUILT();
}
