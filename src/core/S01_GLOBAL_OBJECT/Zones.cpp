/*
 * Moves the client's record of its zone to the next one and answers questions about zones and safe
 * ground. Some tests look the zone up in the table by number, which also lets them judge another
 * zone; others read mZONE_DATA, the copy that SetNextZone makes. Number and copy must therefore
 * change together, or the tests would speak of different zones.
 */
#include "core/S01_GLOBAL_OBJECT.h"

#include "core/Debug.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"

using enum E_ZONT_TYPE;

namespace {

const ZONE_DATA& Zone(int32_t number) {
    return Data().GetZoneData(number);
}

bool IsOneOf(E_ZONT_TYPE type, std::initializer_list<E_ZONT_TYPE> types) {
    return std::ranges::find(types, type) != types.end();
}

/// A field or dungeon for these levels.
bool IsOpenLand(const ZONE_DATA& zone, int32_t lowest, int32_t highest) {
    // Only the zone's minimum level is compared, and both ends count: for 1 to 81, a zone from
    // level 81 passes and one from 82 does not.
    return IsOneOf(zone.mZoneType, {Field, Dungeon}) && zone.mMinLevel >= lowest && zone.mMinLevel <= highest;
}

bool IsField(const ZONE_DATA& zone, int32_t level) {
    return zone.mZoneType == Field && zone.mMinLevel == level;
}

// A rectangle on the ground, left to right along x and near to far along z, edges included.
struct SafePlace {
    int32_t zone;
    float left, right, near, far;
};
// Rectangles of one zone may overlap, and their order does not matter. In zone 1 the point (0,
// 200) lies beyond the first, which ends at z 150, but inside the fifth.
constexpr SafePlace SafePlaces[] = {
    {1, -170, 190, -260, 150},    {1, 150, 225, -65, 65},      {1, 170, 262.5f, -125, -95},    {1, -240, -145, 55, 85},
    {1, -17.5f, 17.5f, 120, 230}, {2, -200, 160, -200, 230},   {2, -35, -5, 180, 262.5f},      {2, -275, -145, 70, 95},
    {2, 110, 235, 70, 95},        {3, -180, 190, -290, 120},   {3, -220, -140, -12.5f, 12.5f}, {3, -12, 12, 80, 170},
    {3, 140, 220, -13.5f, 12},    {100, -150, 150, -116, 295},
};

/// The attackers' camp: a round place and the ground before it.
bool IsSafeInSiege(float x, float z) {
    const float dx = x + 75.3f, dz = z + 376.5f;
    // 2162.25 is 46.5 squared, which avoids a square root. The point (-20, -330) is outside the
    // circle but inside the rectangle, so it is safe.
    return dx * dx + dz * dz < 2162.25f || (x >= -79.58f && x <= -15.5f && z >= -417.1f && z <= -321.2f);
}

} // namespace

bool S01_GLOBAL_OBJECT::SetNextZone(int32_t number, const std::string& address, int32_t port) {
    // Looked up before anything is assigned, so that an unknown number cannot leave a half-changed
    // zone.
    const ZONE_DATA* zone = Data().mZONE_INFO.Find(number);
    if (!zone) {
        Debug::LogErrorFormat("the server names a zone {0} that does not exist", number);
        return false;
    }
    mZONE_NUMBER = number;
    // Copies the table's record into the one that mZONE_DATA is bound to; the table itself is not
    // shared.
    mZONE_DATA = *zone;
    mZONE_IP = address;
    mZONE_PORT = port;
    return true;
}

bool S01_GLOBAL_OBJECT::Check_Paid_Dungeon() const {
    return Zone(mZONE_NUMBER).mZoneType == Paid_Dungeon;
}

bool S01_GLOBAL_OBJECT::Check_Low_Level_Zone_Battle() const {
    return IsOpenLand(Zone(mZONE_NUMBER), 1, 81);
}

bool S01_GLOBAL_OBJECT::Check_High_Level_Zone_Battle() const {
    // Starts one level above MAX_SEONG_LV, the same level that Check_MinLv113_Field_Zone asks for,
    // so both follow that constant.
    return IsOpenLand(Zone(mZONE_NUMBER), S15_GAME_DEF::MAX_SEONG_LV + 1, 135);
}

bool S01_GLOBAL_OBJECT::Check_Tribe_Town_Zone() const {
    // The vagabonds' town is recognised by its number, before its type or level is looked at.
    return mZONE_NUMBER == SpecialZone::VagabondTown || IsField(Zone(mZONE_NUMBER), 1);
}

bool S01_GLOBAL_OBJECT::Check_MinLv81_Field_Zone() const {
    return IsField(Zone(mZONE_NUMBER), 81);
}

bool S01_GLOBAL_OBJECT::Check_MinLv113_Field_Zone(int32_t zoneNum) const {
    return IsField(Zone(zoneNum), S15_GAME_DEF::MAX_SEONG_LV + 1);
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

bool S01_GLOBAL_OBJECT::CHECK_SAFE_REGION(float tX, float tZ) const {
    // Comes before the rectangles, so while entry 25 is inactive no place in a town is safe.
    if (SpecialZone::IsTown(mZONE_NUMBER) && !Data().GET_CONTENTS_ACTIVE_DATA(25))
        return false;
    if (std::ranges::any_of(SafePlaces, [&](const SafePlace& place) {
            return place.zone == mZONE_NUMBER && tX >= place.left && tX <= place.right && tZ >= place.near &&
                   tZ <= place.far;
        }))
        return true;
    // The camp is tied to the zone's type, not to a number, so it holds in every siege zone.
    return mZONE_DATA.mZoneType == Siege_Warfare && IsSafeInSiege(tX, tZ);
}
