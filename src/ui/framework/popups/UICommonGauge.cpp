#include "ui/framework/popups/UICommonGauge.h"

#include "engine/base/Log.h"

void UICommonGauge::SetActive(bool, float, const std::string&) {
    NOT_BUILT();
}
