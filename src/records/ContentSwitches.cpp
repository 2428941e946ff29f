#include "records/ContentSwitches.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"

bool IsBattleFieldPartyOpen() {
    return Global().OpenBattleFieldPartyMode;
}

bool IsWeaponCostumeOpen() {
    return Global().OpenWeaponCostumeSlot;
}

bool IsGuildMarkOpen() {
    return Contents().GET_CONTENTS_ACTIVE_DATA(324);
}
