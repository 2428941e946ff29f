/*
 * Answers questions about a zone: whose it is, its paid counterpart, its name and levels, and its
 * place on the world map. Most answers come from looking up the zone's number or lowest level in
 * the constant tables at the top. Some also depend on the current character's tribe and on whether
 * this is an extension server. The world map methods test the kind of zone before its number, so
 * the order of their tests decides the answer.
 */
#include "data/ZONE_DATA.h"

#include "assets/AssetLoad.h"
#include "core/VDStringTable.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/draw/Texture.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/Towers.h"
#include "rules/TribeZones.h"

using enum E_ZONT_TYPE;

namespace {

// One less than in TRIBE_TYPE, where COMMON takes the 1.
constexpr int32_t Vagabonds = 4;

// What the second number means depends on the table: a paid zone, a highest level or the zone that
// has the button.
struct Pair {
    int32_t zone, other;
};
/// The paid zone beside an open one.
constexpr Pair PremiumZones[] = {{5, 50},  {6, 51},    {8, 55},    {9, 56},    {11, 60},   {12, 61},  {23, 52},
                                 {24, 53}, {25, 54},   {29, 57},   {30, 58},   {31, 59},   {35, 62},  {36, 63},
                                 {37, 64}, {102, 203}, {103, 204}, {104, 110}, {105, 111}, {106, 112}};
/// The same where each tribe has its own, four apart.
constexpr Pair PremiumZonesOfTribes[] = {{115, 119}, {116, 120}, {117, 121}, {118, 122},
                                         {155, 135}, {156, 136}, {157, 137}, {158, 138}};
/// Lowest and highest level of a zone.
constexpr Pair LevelBands[] = {{20, 50},   {51, 80},   {81, 112},  {113, 123}, {124, 134}, {135, 145}, {146, 148},
                               {149, 151}, {152, 154}, {155, 157}, {158, 160}, {161, 163}, {164, 166}, {167, 169}};
/// Zones that the world map shows by the button of another.
constexpr Pair MapButtons[] = {
    {13, 4},    {14, 5},    {50, 5},    {15, 6},    {51, 6},    {16, 7},    {17, 8},    {55, 8},    {18, 9},
    {56, 9},    {19, 10},   {20, 11},   {60, 11},   {21, 12},   {61, 12},   {26, 23},   {52, 23},   {27, 24},
    {53, 24},   {28, 25},   {54, 25},   {32, 29},   {57, 29},   {33, 30},   {58, 30},   {34, 31},   {59, 31},
    {38, 35},   {62, 35},   {39, 36},   {63, 36},   {40, 37},   {64, 37},   {200, 101}, {201, 102}, {203, 102},
    {202, 103}, {204, 103}, {107, 104}, {110, 104}, {108, 105}, {111, 105}, {109, 106}, {112, 106}, {119, 115},
    {123, 115}, {127, 115}, {131, 115}, {120, 116}, {124, 116}, {128, 116}, {132, 116}, {121, 117}, {125, 117},
    {129, 117}, {133, 117}, {122, 118}, {126, 118}, {130, 118}, {134, 118}, {156, 165}, {192, 191}, {193, 191}};

// Both ends belong to the range.
struct Range {
    int32_t first, last;
    constexpr bool Has(int32_t value) const { return value >= first && value <= last; }
};
constexpr Range OwnMapButtons[] = {{1, 12},    {22, 25},   {29, 31},   {35, 37},  {44, 44},
                                   {100, 106}, {115, 118}, {155, 155}, {191, 191}};
constexpr Range KyungMaps[] = {{42, 44}, {115, 162}, {165, 172}, {186, 189}};
constexpr Range SecondMapPage[] = {{115, 134}, {139, 150}, {155, 162}};

struct LevelText {
    int32_t lowest;
    const char* levels;
    int32_t text;
};
// Found by a zone's lowest level, which must match exactly. From 113 on the levels shown start
// again at 1: the band 113 to 123 reads "1~11", 146 to 148 reads "1~3", and so does 158 to 160
// with another text.
constexpr LevelText LevelTexts[] = {{1, "1~50", 10180_text},    {20, "20~50", 10180_text},  {51, "51~80", 10180_text},
                                    {81, "81~112", 10180_text}, {113, "1~11", 10179_text},  {124, "12~22", 10179_text},
                                    {135, "23~33", 10179_text}, {146, "1~3", 12121_text},   {149, "4~6", 12121_text},
                                    {152, "7~9", 12121_text},   {155, "10~12", 12121_text}, {158, "1~3", 12122_text},
                                    {161, "4~6", 12122_text},   {164, "7~9", 12122_text},   {167, "10~12", 12122_text}};

/// 0 when the table does not name the zone.
int32_t Find(std::span<const Pair> pairs, int32_t zone) {
    // Only an exact match counts: in LevelBands 51 gives 80, but 52 gives 0. No table may
    // therefore use 0 as a second number.
    const auto found = std::ranges::find(pairs, zone, &Pair::zone);
    return found == pairs.end() ? 0 : found->other;
}

bool IsWithin(std::span<const Range> ranges, int32_t zone) {
    return std::ranges::any_of(ranges, [zone](const Range& range) { return range.Has(zone); });
}

/// Places that open for a time, and belong to no map.
bool IsInstance(E_ZONT_TYPE type) {
    const auto kinds = {Raid, Gyu_Hwan_Noe_Og, Yeong_Lim_Bi_Su, Forces_War, Siege_Warfare, Event, Battle_Field};
    return std::ranges::find(kinds, type) != kinds.end();
}

int32_t OwnTribe() {
    return AVATAR_EXTENSIONS::GetTribe_Look();
}

// The other tribes' towns have the number of their tribe: tribe 2 lives in zone 2.
int32_t OwnTown() {
    return OwnTribe() == Vagabonds ? SpecialZone::VagabondTown : OwnTribe();
}

bool OnNormalServer() {
    return !Data().OnExtensionServer();
}

} // namespace

bool ZONE_DATA::IsHomeTownZone(int32_t tribe) const {
    return int32_t(mTribeType) == tribe && SpecialZone::IsTown(mIndex);
}

// On a normal server vagabonds may count any zone as theirs; on an extension server they are held
// to their own and the common ones.
bool ZONE_DATA::IsMyTribeZone() const {
    return mTribeType == E_TRIBE_TYPE::Common || int32_t(mTribeType) == OwnTribe() ||
           (OnNormalServer() && OwnTribe() == Vagabonds);
}

bool ZONE_DATA::IsField() const {
    return mZoneType == Field || mZoneType == Yong_Pog_Jin;
}

// Asks the loaded table for the zone's type and level instead of using its own fields. A field
// above level 148 counts even if no pair names it, so GetPremiumZoneNumber can still give 0. The
// pairs from 102 on do not count by themselves here, though that method knows them.
bool ZONE_DATA::IsLinkPremiumZone() const {
    const ZONE_DATA& zone = Data().GetZoneData(mIndex);
    return (zone.mZoneType == Field && zone.mMinLevel > 148) || Find(PremiumZonesOfTribes, mIndex) ||
           (mIndex < 100 && Find(PremiumZones, mIndex));
}

// The table holds the number for tribe 0, and each tribe adds 4: zone 115 gives 119 + 4 * 2 = 127
// for tribe 2. A modifier of 0 means the own tribe, which is asked of a different source on normal
// servers.
int32_t ZONE_DATA::GetPremiumZoneNumber(int32_t foreceModifier) const {
    const int32_t first = Find(PremiumZonesOfTribes, mIndex);
    if (!first)
        return Find(PremiumZones, mIndex);
    const int32_t own = OnNormalServer() ? UtilitySetting::GetMyTribe() : OwnTribe();
    return first + 4 * (foreceModifier ? foreceModifier : own);
}

std::string ZONE_DATA::GetMapName() const {
    if (mIndex < 0)
        return engine::Format("[ff0000ff]Zone Number is {0}[-]", mIndex);
    if (mLoaclizationIndex == 0)
        return engine::Format("[ff0000ff]{0}[-]", VDStringTable::Get(10536));
    if (mZoneType == Hyeol_Geom_Ma_Og || mZoneType == Gyu_Hwan_Noe_Og)
        return VDStringTable::Get(mLoaclizationIndex, UtilitySetting::FloorOfTower(mIndex));
    return VDStringTable::Get(mLoaclizationIndex);
}

engine::Ref<engine::Texture> ZONE_DATA::GetMapTexture() const {
    return AssetLoad::GetMapTexture(mResourceIndex);
}

// Zones 1 to 3 end at 19 whatever their lowest level is. Elsewhere a lowest level that starts no
// band gives 0.
int32_t ZONE_DATA::GetMaxLevel() const {
    return Range{1, 3}.Has(mIndex) ? 19 : Find(LevelBands, mMinLevel);
}

// Pages count from 0, and the conditions returned here become 0 or 1. An instance gets the page of
// the own town, because GetWorldMapZoneIndex shows it by that town's button; the two methods must
// be changed together.
int32_t ZONE_DATA::GetMapPageIndex() const {
    if (IsInstance(mZoneType))
        return OwnTribe() == Vagabonds && OnNormalServer();
    if (mZoneType == Hyeol_Geom_Ma_Og || mIndex == SpecialZone::DragonShore)
        return 1;
    if (mIndex == SpecialZone::VagabondTown)
        return OnNormalServer();
    if (IsServerIntegrationFieldMap())
        return -1;
    return IsWithin(SecondMapPage, mIndex);
}

int32_t ZONE_DATA::GetWorldMapZoneIndex() const {
    if (IsInstance(mZoneType))
        return OwnTown();
    if (mZoneType == Hyeol_Geom_Ma_Og)
        return SpecialZone::DragonShore;
    // A zone with a button of its own stands for itself; others go by MapButtons, as 50 does to 5.
    // What neither table names falls back to the own town.
    if (IsWithin(OwnMapButtons, mIndex))
        return mIndex;
    const int32_t other = Find(MapButtons, mIndex);
    return other ? other : OwnTown();
}

bool ZONE_DATA::IsKyungMap() const {
    return IsWithin(KyungMaps, mIndex);
}

bool ZONE_DATA::IsServerIntegrationFieldMap() const {
    return Range{191, 193}.Has(mIndex);
}

std::string ZONE_DATA::MapLevelString() const {
    if (Range{1, 3}.Has(mIndex))
        return VDStringTable::Get(10180, "1-19");
    // Dragon plain, dragon shore and the vagabonds' town show no levels, even if their lowest
    // level is in the table.
    const auto found = std::ranges::find(LevelTexts, mMinLevel, &LevelText::lowest);
    if (found == std::end(LevelTexts) || mIndex == SpecialZone::DragonPlain || mIndex == SpecialZone::DragonShore ||
        mIndex == SpecialZone::VagabondTown)
        return "";
    return VDStringTable::Get(found->text, found->levels);
}
