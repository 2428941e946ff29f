/*
 * True while the current zone's data gives its type as Battle_Field.
 */
#include "core/UtilitySetting.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/ZONE_DATA.h"

bool UtilitySetting::IsBattleFieldZone() {
    return S01_GLOBAL_OBJECT::Instance().mZONE_DATA.mZoneType == E_ZONT_TYPE::Battle_Field;
}
