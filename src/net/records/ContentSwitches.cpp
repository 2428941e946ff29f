/*
 * Three argumentless yes-or-no questions, each of which runs only NOT_BUILT().
 */
#include "net/records/ContentSwitches.h"

#include "engine/base/Log.h"

bool IsBattleFieldPartyOpen() {
    NOT_BUILT();
}

bool IsWeaponCostumeOpen() {
    NOT_BUILT();
}

bool IsGuildMarkOpen() {
    NOT_BUILT();
}
