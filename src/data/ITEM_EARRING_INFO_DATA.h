#pragma once

#include "data/Table.h"

/// What an earring adds in fights against players (PVP) and monsters (PVE): flat, and in percent.
struct ITEM_EARRING_INFO_DATA {
    int32_t mIndex = -1; // the item
    int32_t mAddDamagePVP = 0, mAddDamagePVP_Per = 0;
    int32_t mAddDamagePVE = 0, mAddDamagePVE_Per = 0;
    int32_t mAddDamageDefensePVP = 0, mAddDamageDefensePVP_Per = 0;
    int32_t mAddDamageDefensePVE = 0, mAddDamageDefensePVE_Per = 0;

    void Read(TableReader& cell) {
        cell.Key(mIndex);
        cell(mAddDamagePVP, mAddDamagePVP_Per, mAddDamagePVE, mAddDamagePVE_Per);
        cell(mAddDamageDefensePVP, mAddDamageDefensePVP_Per, mAddDamageDefensePVE, mAddDamageDefensePVE_Per);
    }
};
