#include "records/ContentSwitches.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"

bool IsBattleFieldPartyOpen() {
    return S01_GLOBAL_OBJECT::Instance().OpenBattleFieldPartyMode;
}

bool IsWeaponCostumeOpen() {
    return S01_GLOBAL_OBJECT::Instance().OpenWeaponCostumeSlot;
}

bool IsGuildMarkOpen() {
    return S03_DATA_OBJECT::Instance().GET_CONTENTS_ACTIVE_DATA(324);
}
