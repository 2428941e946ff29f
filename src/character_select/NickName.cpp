#include "character_select/NickName.h"

#include "boot/COMMONPanelUI.h"
#include "rules/CharacterNames.h"

bool UtilitySetting::CheckNickName(const std::string& checkName) {
    const int32_t fault = FaultOfName(checkName);
    if (fault != 0)
        COMMONPanelUI::ShowError(fault);
    return fault == 0;
}
