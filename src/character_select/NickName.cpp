/*
 * Checks whether the current character may be renamed and whether a name is acceptable, telling
 * the player what stands in the way.
 */
#include "character_select/NickName.h"

#include "boot/COMMONPanelUI.h"
#include "core/VDStringTable.h"
#include "rules/CharacterNames.h"
#include "rules/CurrentCharacter.h"
#include "ui/framework/popups/Obstacles.h"

#include <algorithm>

// The list comes by value, so the character's ties are added to a copy and the caller's own stays
// unchanged.
bool UtilitySetting::CheckCanRename(std::vector<int32_t> obstacles) {
    std::ranges::copy(TiesOf(GET_CURRENT_AVATAR(), {100591_text, 100592_text, 100593_text, 100594_text}),
                      std::back_inserter(obstacles));
    TellObstacles(501117_text, obstacles);
    return obstacles.empty();
}

bool UtilitySetting::CheckNickName(const std::string& checkName) {
    const int32_t fault = FaultOfName(checkName);
    if (fault != 0)
        COMMONPanelUI::ShowError(fault);
    return fault == 0;
}
