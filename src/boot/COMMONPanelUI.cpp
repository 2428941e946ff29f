#include "boot/COMMONPanelUI.h"

#include "engine/base/Log.h"

void COMMONPanelUI::SetLabelText(const std::string&, const Color&) {
    NOT_BUILT();
}
