#include "records/ContentSwitches.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"

bool IsBattleFieldPartyOpen() {
    return Global().OpenBattleFieldPartyMode;
}

bool IsWeaponCostumeOpen() {
    return Global().OpenWeaponCostumeSlot;
}

bool IsGuildMarkOpen() {
    return Data().GET_CONTENTS_ACTIVE_DATA(324);
}
