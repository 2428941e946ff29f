/*
 * Passes the member's name and icon type to his slot, if any.
 */
#include "ui/contents/battlefield/BattleFieldPartyData.h"

#include "ui/contents/battlefield/UIBattleFieldPartySlot.h"

void BattleFieldPartyData::MemberData::UpdateUserIconSlot(int32_t iconType) {
    if (userIconSlot)
        userIconSlot->SetSlot(userName, iconType);
}
