#include "core/S01_GLOBAL_OBJECT.h"

#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Log.h"

using enum E_ZONT_TYPE;

namespace {

ZONE_DATA Zone(int32_t number) {
    return S03_DATA_OBJECT::Instance().GetZoneData(number);
}

bool IsOneOf(E_ZONT_TYPE type, std::initializer_list<E_ZONT_TYPE> types) {
    return std::ranges::find(types, type) != types.end();
}

/// A field or dungeon for these levels.
bool IsOpenLand(const ZONE_DATA& zone, int32_t lowest, int32_t highest) {
    return IsOneOf(zone.mZoneType, {Field, Dungeon}) && zone.mMinLevel >= lowest && zone.mMinLevel <= highest;
}

bool IsField(const ZONE_DATA& zone, int32_t level) {
    return zone.mZoneType == Field && zone.mMinLevel == level;
}

} // namespace

bool S01_GLOBAL_OBJECT::Check_Paid_Dungeon() const {
    return Zone(mZONE_NUMBER).mZoneType == Paid_Dungeon;
}

bool S01_GLOBAL_OBJECT::Check_Low_Level_Zone_Battle() const {
    return IsOpenLand(Zone(mZONE_NUMBER), 1, 81);
}

bool S01_GLOBAL_OBJECT::Check_High_Level_Zone_Battle() const {
    return IsOpenLand(Zone(mZONE_NUMBER), 113, 135);
}

bool S01_GLOBAL_OBJECT::Check_Tribe_Town_Zone() const {
    return mZONE_NUMBER == 100 || IsField(Zone(mZONE_NUMBER), 1);
}

bool S01_GLOBAL_OBJECT::Check_MinLv81_Field_Zone() const {
    return IsField(Zone(mZONE_NUMBER), 81);
}

bool S01_GLOBAL_OBJECT::Check_MinLv113_Field_Zone(int32_t zoneNum) const {
    return IsField(Zone(zoneNum), 113);
}

bool S01_GLOBAL_OBJECT::Check_StoneWarZone(int32_t zoneNum) const {
    return IsOpenLand(Zone(zoneNum), 20, 81);
}

bool S01_GLOBAL_OBJECT::CheckTribeWarZone() const {
    return mZONE_DATA.mZoneType == Forces_War;
}

bool S01_GLOBAL_OBJECT::CheckIsUseSummonZone() const {
    return IsOneOf(mZONE_DATA.mZoneType,
                   {Paid_Dungeon, Raid, Yeong_Lim_Bi_Su, Forces_War, Siege_Warfare, Battle_Field});
}

bool S01_GLOBAL_OBJECT::CHECK_SAFE_REGION(float, float) const {
    NOT_BUILT();
}
