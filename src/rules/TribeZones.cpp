/*
 * Answers here combine three sources: the current character, the zone he stands in or asks about,
 * and the state of the stone wars in the world record. Low level zones are judged by number
 * ranges, three in a row for a tribe, while hunting grounds come from the zone table. The stone
 * functions read who holds which stone and turn that into a discount.
 */
#include "rules/TribeZones.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Contents.h"
#include "data/PlacesAndPeople.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "data/ZONE_DATA.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/Parties.h"
#include "rules/TribesAndMaps.h"
#include "rules/UpgradeMaterials.h"

#include <tuple>

using namespace engine;

namespace {

bool IsLowLevelField(int32_t zone) {
    return (zone >= 4 && zone <= 12) || (zone >= 101 && zone <= 103);
}

bool IsLowLevelDungeon(int32_t zone) {
    return (zone >= 13 && zone <= 21) || (zone >= 200 && zone <= 202);
}

/// Each of the first three tribes has three zones in a row, counted from `first`; what follows from `vagabonds`
/// is the vagabonds' where they have zones.
bool IsEnemyZone(int32_t zone, int32_t first, int32_t vagabonds) {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    // For a vagabond, all these zones are hostile on normal servers; on extension servers only
    // those numbered below `vagabonds` are.
    if (AVATAR_EXTENSIONS::GetTribe1(own) == 1)
        return !Contents().OnExtensionServer() || zone < vagabonds;
    // With first = 4, tribe 2 begins at 7 and owns 7 to 9. The zones from `vagabonds` on lie
    // outside these three, so they count as hostile to the first three tribes.
    const int32_t begin = first + 3 * (AVATAR_EXTENSIONS::GetTribe0(own) - 1);
    return zone < begin || zone >= begin + 3;
}

/// A text for each tribe: coloured, plain.
struct Names {
    int32_t tribes[4][2];
    int32_t none;

    std::string For(int32_t tribe, bool coloured) const {
        // A number outside 1 to 4 gets the text for none instead of reading past the table.
        return VDStringTable::Get(tribe >= 1 && tribe <= 4 ? tribes[tribe - 1][coloured ? 0 : 1] : none);
    }
};
constexpr Names TribeNames{{{10149, 10523}, {10150, 10524}, {10151, 10525}, {12224, 12401}}, 10152};
constexpr Names MonsterStoneZones{{{10153, 12395}, {10154, 12396}, {10155, 12397}, {12595, 100666}}, 10156};
constexpr Names WarStoneZones{{{10157, 12398}, {10158, 12399}, {10159, 12400}, {10156, 10156}}, 10156};

/// Where he is at home, and in the towers, which all tribes share. They share fields, too, but fight for these.
bool MayHuntIn(const ZONE_DATA& zone) {
    const G_AVATAR_INFO& own = UtilitySetting::GET_CURRENT_AVATAR();
    // Of the common zones only dungeons are open. Other zones must belong to the home tribe and be
    // of a type up to Dungeon, so the order of the E_ZONT_TYPE values matters here.
    const bool open =
        zone.mTribeType == E_TRIBE_TYPE::Common
            ? zone.mZoneType == E_ZONT_TYPE::Dungeon
            : zone.mZoneType <= E_ZONT_TYPE::Dungeon && int32_t(zone.mTribeType) == UtilitySetting::HomeTribe(own);
    return zone.mActiveZone && open && zone.mMinLevel <= own.mLevel;
}

/// The later a place opens, the stronger its monsters are, save those around a town. A field has more room than a cave.
std::tuple<int32_t, bool, bool> RankAsGround(const ZONE_DATA& zone) {
    // Tuples compare from left to right: the level decides first, a tribe's own zone wins over a
    // common one at the same level, and a field wins only if both are equal.
    return {zone.mMinLevel, zone.mTribeType != E_TRIBE_TYPE::Common, zone.mZoneType == E_ZONT_TYPE::Field};
}

const G_WORLD_INFO& World() {
    return Global().mG_WORLD_INFO;
}

} // namespace

int32_t UtilitySetting::GetMyTribe() {
    return AVATAR_EXTENSIONS::GetTribe0(GET_CURRENT_AVATAR());
}

int32_t UtilitySetting::HuntingGround() {
    const ZONE_DATA* ground = nullptr;
    // Bound by reference, so that `ground` can point into the table after the loop has moved on.
    // Of zones with equal rank the first one stays.
    for (const auto& [number, zone] : Data().mZONE_INFO)
        if (MayHuntIn(zone) && (!ground || RankAsGround(zone) > RankAsGround(*ground)))
            ground = &zone;
    return ground ? ground->mIndex : 0;
}

bool UtilitySetting::CheckInEnemyTribeLowLevelZone(int32_t zoneNum) {
    return IsLowLevelField(zoneNum) && IsEnemyZone(zoneNum, 4, 101);
}

bool UtilitySetting::CheckInEnemyTribeLowLevelDungeon(int32_t zoneNum) {
    return IsLowLevelDungeon(zoneNum) && IsEnemyZone(zoneNum, 13, 200);
}

std::string UtilitySetting::GetTribeName(int32_t tribeNum, bool haveBaseColor) {
    return TribeNames.For(tribeNum, haveBaseColor);
}

std::string UtilitySetting::GetTransferMonsterStoneZoneName(int32_t tribeNum, bool haveBaseColor) {
    return MonsterStoneZones.For(tribeNum, haveBaseColor);
}

std::string UtilitySetting::GetTransferWarStoneZoneName(int32_t tribeNum, bool haveBaseColor) {
    return WarStoneZones.For(tribeNum, haveBaseColor);
}

int32_t UtilitySetting::GetMonsterStoneBuffRemainTime() {
    return Get_RemainTime(World().mMonsterStoneWarRewardTime);
}

int32_t UtilitySetting::GetWarStoneBuffRemainTime() {
    return Get_RemainTime(World().mTribeStoneWarRewardTime);
}

std::array<int32_t, 4> UtilitySetting::TribeStones() {
    const G_WORLD_INFO& world = World();
    // Elsewhere the fourth place reads 0, which stands for no tribe, so it adds nothing to a count
    // of stones held.
    return {world.mTribeStone_1, world.mTribeStone_2, world.mTribeStone_3,
            Contents().OnExtensionServer() ? world.mTribeStone_4 : 0};
}

float UtilitySetting::GetStoneBuffDisCountPer() {
    constexpr float each = -0.05f;
    // This reward comes first and is flat: the discount for tribe stones is not added to it.
    if (HasMonsterStoneBuff())
        return each;
    if (!HasWarStoneBuff()) // so its own stone is among those that the tribe holds
        return 0;
    float sum = 0;
    // A tribe that holds three stones gets three times -0.05, so about -0.15.
    for (const int32_t holder : TribeStones())
        if (holder == AVATAR_EXTENSIONS::GetTribe_Look())
            sum += each;
    return sum;
}

bool UtilitySetting::IsStoneWarZone() {
    const S01_GLOBAL_OBJECT& global = Global();
    return global.Check_MinLv113_Field_Zone() || global.mZONE_NUMBER == SpecialZone::DragonPlain;
}

bool UtilitySetting::CheckExpertReviveInMonsterStoneWar() {
    return World().mMonsterStoneWarState == 1 && Global().Check_MinLv113_Field_Zone();
}

bool UtilitySetting::CheckExpertReviveInTribeStoneWar() {
    // Revival needs state 2 exactly, while IsEnemyLowLevelZoneInTribeStoneWar accepts any state
    // but 0.
    return World().mTribeStoneWarState == 2 && IsLowLevelField(Global().mZONE_NUMBER);
}

bool UtilitySetting::IsEnemyLowLevelZoneInTribeStoneWar() {
    // Tribe 1 gets 4 and tribe 3 gets 10, the first of their three fields. Fields 101 to 103 lie
    // beyond all of these and count as hostile.
    const int32_t zone = Global().mZONE_NUMBER, own = 3 * GetMyTribe() + 1;
    return World().mTribeStoneWarState != 0 && IsLowLevelField(zone) && (zone < own || zone >= own + 3);
}

bool UtilitySetting::IsEnemyHighLevelZoneInMonsterStoneWar() {
    const int32_t tribe = TribeByZoneNumber(Global().mZONE_NUMBER);
    // Zones without a tribe count as hostile, and so do the shared ones, whose number 5 is that of
    // no single tribe.
    return World().mMonsterStoneWarState == 1 && (tribe == 0 || tribe != AVATAR_EXTENSIONS::GetTribe_Look());
}

int32_t UtilitySetting::GetWarDamagePoint() {
    return GET_CURRENT_AVATAR().mWarDamagePoint;
}

bool UtilitySetting::CanViewVegabond(int32_t tribe) {
    // The second entry is the vagabond mark that JoinTribe sets; the first one still names the
    // tribe of origin.
    return tribe == S15_GAME_DEF::Vagabond && GET_CURRENT_AVATAR().mTribe[1] != 1;
}

int32_t UtilitySetting::GetMoveOrJumpLayer() {
    // Only in the vagabonds' town do the walls depend on the tribe.
    if (Global().mZONE_NUMBER != SpecialZone::VagabondTown)
        return S15_GAME_DEF::LM_CHECK_MOVE;
    return S15_GAME_DEF::WallsOfTribe(AVATAR_EXTENSIONS::GetTribe_Look());
}
