/*
 * Plain lookups for display and for places. Zone questions all go through TribeOf, which searches
 * one of three range tables and returns the caller's own value for a miss. A character's home
 * builds on this numbering: HomeTribe settles which tribe counts, and GetHomeTownZoneNumber turns
 * that tribe into a town. Sprite names, guild texts and colours depend on their arguments alone.
 */
#include "rules/TribesAndMaps.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/ZONE_DATA.h"
#include "engine/base/Text.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"

#include <algorithm>

using namespace engine;

namespace {

struct Zones {
    int32_t first, last;
    int32_t tribe;

    // Both ends belong to the range, so a single zone is written with the same number twice.
    bool Hold(int32_t zone) const { return zone >= first && zone <= last; }
};

// The ranges do not overlap, so their order does not affect the result. Keep it that way when
// adding zones, since the first hit wins. A number in no range, such as 69, belongs to nobody.
constexpr Zones TribeZones[] = {
    {1, 1, 1},     {4, 6, 1},   {13, 15, 1},   {23, 28, 1},   {50, 54, 1},   {65, 65, 1},
    {70, 70, 1},   {73, 73, 1}, {123, 126, 1}, {2, 2, 2},     {7, 9, 2},     {16, 18, 2},
    {29, 34, 2},   {55, 59, 2}, {66, 66, 2},   {71, 71, 2},   {74, 74, 2},   {127, 130, 2},
    {3, 3, 3},     {10, 12, 3}, {19, 21, 3},   {35, 40, 3},   {60, 64, 3},   {67, 67, 3},
    {72, 72, 3},   {75, 75, 3}, {131, 134, 3}, {68, 68, 4},   {100, 114, 4}, {135, 138, 4},
    {200, 204, 4}, {45, 46, 5}, {76, 77, 5},   {115, 118, 5}, {155, 158, 5}, {163, 163, 5},
};

/// Beside each tribe's town, whose number is the tribe's.
constexpr Zones TribeMaps[] = {{4, 6, 1}, {23, 25, 1}, {7, 9, 2}, {29, 31, 2}, {10, 12, 3}, {35, 37, 3}};

constexpr Zones HighDungeons[] = {{26, 28, 1}, {32, 34, 2}, {38, 40, 3}, {107, 109, 4}};

// `none` is chosen by the caller: 0 where the result means no owner, -1 where it is compared with
// a tribe or reported as no dungeon.
int32_t TribeOf(std::span<const Zones> zones, int32_t zone, int32_t none) {
    const auto found = std::ranges::find_if(zones, [&](const Zones& some) { return some.Hold(zone); });
    return found != zones.end() ? found->tribe : none;
}

} // namespace

const char* UtilitySetting::Get_TribeSpriteName(int32_t tribe) {
    switch (tribe) {
    case 1:
        return "UI_MARK_JUNGPA_W108X108";
    case 2:
        return "UI_MARK_SAPA_W108X108";
    case 3:
        return "UI_MARK_MAGYO_W108X108";
    case 4:
        return "UI_MARK_NANGIN_W128X128";
    }
    return "SIMBOL_32_W100X100";
}

const char* UtilitySetting::Get_TribeAmblemSpriteName(int32_t tribe) {
    switch (tribe) {
    case 2:
        return "UI_ICON_AMBLEM_PURPLE";
    case 3:
        return "UI_ICON_AMBLEM_RED";
    case 4:
        return "UI_ICON_AMBLEM_GREEN";
    }
    // Blue serves tribe 1 and also any unknown number, unlike Get_TribeSpriteName, which has a
    // separate mark for the unknown.
    return "UI_ICON_AMBLEM_BLUE";
}

const char* UtilitySetting::Get_TribeFlagSpriteName(int32_t tribe) {
    switch (tribe) {
    case 2:
        return "UI_IMG_FLAG_PURPLE";
    case 3:
        return "UI_IMG_FLAG_RED";
    case 4:
        return "UI_IMG_FLAG_GREEN";
    }
    return "UI_IMG_FLAG_BLUE";
}

std::string UtilitySetting::Get_GuildIconSpriteName(int32_t markSort) {
    // Two digits at least: mark 7 gives SIMBOL_07_W100X100.
    return Format("SIMBOL_{0:D2}_W100X100", markSort);
}

Color UtilitySetting::Get_GuildColor(int32_t colorData) {
    // 255128064 gives red 255, green 128 and blue 64.
    return Color::Bytes(uint8_t(colorData / 1'000'000), uint8_t(colorData % 1'000'000 / 1000),
                        uint8_t(colorData % 1000));
}

int32_t UtilitySetting::Get_GuildMemberMaxAmount(int32_t grade) {
    // Any grade other than 1 and 2 is treated as the third, here and in Get_GuildGradeName.
    return grade == 1 ? GUILD_DAN_MEMBERAMOUNT : grade == 2 ? GUILD_HOE_MEMBERAMOUNT : GUILD_MOON_MEMBERAMOUNT;
}

std::string UtilitySetting::Get_GuildGradeName(int32_t grade) {
    return VDStringTable::Get(grade == 1 ? 10088 : grade == 2 ? 10089 : 10090);
}

int32_t UtilitySetting::TribeByZoneNumber(int32_t zoneNum) {
    return TribeOf(TribeZones, zoneNum, 0);
}

bool UtilitySetting::IsTribeMap(int32_t tribe, int32_t mapIndex) {
    // The plain counts as a map of whichever tribe is asked about. The towns of the first three
    // tribes need no row, because their zone number equals the tribe's.
    return mapIndex == SpecialZone::DragonPlain || mapIndex == tribe || TribeOf(TribeMaps, mapIndex, -1) == tribe;
}

int32_t UtilitySetting::GetTribeDungeonPortalbyZoneNumber(int32_t nZoneNumber) {
    return TribeOf(HighDungeons, nZoneNumber, -1);
}

int32_t UtilitySetting::HomeTribe(const G_AVATAR_INFO& character) {
    const int32_t tribe = AVATAR_EXTENSIONS::GetTribe_Look(character);
    // The level needed for the town of the tribe shown decides. A vagabond still below it is sent
    // to the town of mTribe[0], since he could not enter the camp yet.
    return character.mLevel < Data().mZONE_INFO.Get(GetHomeTownZoneNumber(tribe)).mMinLevel ? character.mTribe[0]
                                                                                            : tribe;
}

int32_t UtilitySetting::GetHomeTownZoneNumber(int32_t mTribe) {
    return mTribe == 4 ? SpecialZone::VagabondTown : mTribe;
}

int32_t UtilitySetting::GetHomeTownZoneNumber() {
    return GetHomeTownZoneNumber(HomeTribe(GET_CURRENT_AVATAR()));
}

std::string UtilitySetting::FindMapName(int32_t zoneNumber) {
    // Negative numbers stand for no zone and are answered before the table is asked.
    return zoneNumber < 0 ? "" : Data().GetZoneData(zoneNumber).GetMapName();
}

void UtilitySetting::SetBGM(bool isActive) {
    S01_GLOBAL_OBJECT& global = Global();
    if (!isActive)
        return global.STOP_BGM_SOUND();
    const int32_t music = global.mZONE_DATA.mBGMIndex;
    // A zone whose music index is 0 gets number 50 instead.
    global.PLAY_BGM_SOUND(music == 0 ? 50 : music, true);
}
