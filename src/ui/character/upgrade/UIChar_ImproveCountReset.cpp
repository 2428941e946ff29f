#include "ui/character/upgrade/UIChar_ImproveCountReset.h"

#include "engine/base/Log.h"

void UIChar_ImproveCountReset::Reset(const std::string&) {
    NOT_BUILT();
}

void UIChar_ImproveCountReset::RegistItem(int32_t, bool) {
    NOT_BUILT();
}
