#include "records/ContentSwitches.h"

#include "data/Contents.h"

bool IsBattleFieldPartyOpen() {
    return Contents().OpenBattleFieldPartyMode;
}

bool IsWeaponCostumeOpen() {
    return Contents().OpenWeaponCostumeSlot;
}

bool IsGuildMarkOpen() {
    return Contents().GET_CONTENTS_ACTIVE_DATA(324);
}
