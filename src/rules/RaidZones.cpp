/*
 * Holds the table of raid steps and answers from it which zones are entrances or raids, which raid
 * the character can enter and which levels it admits. Lookups by tribe go through ZoneOf, and most
 * questions about a raid's state through RaidState, which check their ranges so that unknown
 * tribes give -1 or 0. Tribes and channels count from 1, steps and the world's arrays from 0. The
 * last functions are plain geometry: which boss place a position belongs to, and whether a point
 * lies in the rectangle before a monster.
 */
#include "rules/RaidZones.h"

#include "core/Debug.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/BossPlaces.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_WORLD_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/TribeZones.h"
#include "rules/TribesAndMaps.h"

#include <algorithm>

using namespace engine;

namespace {

/// A step of the raids: by tribe where one enters and where it takes place, and what it asks for.
struct Step {
    // Indexed by tribe less 1. A raid that all tribes share repeats its zone four times, so that
    // searches by zone work for it too.
    int32_t entrances[4], raids[4];
    int32_t content; // holds the levels that it admits
    int32_t bidDamage;
};
constexpr Step Steps[] = {
    {{26, 32, 38, 107}, {70, 71, 72, 113}, 501, 500'000},
    {{27, 33, 39, 108}, {73, 74, 75, 114}, 502, 1'000'000},
    {{76, 76, 76, 76}, {76, 76, 76, 76}, 503, 5'000'000},
    {{181, 181, 181, 181}, {181, 181, 181, 181}, 504, 10'000'000},
};
constexpr int32_t Last = int32_t(std::size(Steps)) - 1;
// A place reaches just under 50 units, compared as a square.
constexpr float AreaDistanceSquared = 2500;

using StepZones = int32_t (Step::*)[4];

/// Only the first two steps have a zone for each tribe.
int32_t ZoneOf(StepZones zones, int32_t tribe, int32_t step) {
    // The tribe is checked only where it is used. Tribe 3 at step 1 gives entrance 39, while step
    // 2 gives 76 even for tribe 0.
    if (step < 0 || step > Last || (step < 2 && (tribe < 1 || tribe > 4)))
        return -1;
    return (Steps[step].*zones)[step < 2 ? tribe - 1 : 0];
}

/// How a step of a tribe's raids stands: 1 open, 2 can be entered now, 0 for what the world does not know.
int32_t RaidState(int32_t tribe, int32_t channel, int32_t step) {
    const Array<int32_t>& states = Global().mG_WORLD_INFO.mDungeonRaidState;
    // Only tribe and channel are checked; the step must already lie within 0 to Last, as it does
    // for all callers here.
    const bool known = tribe >= 1 && tribe <= states.Length(0) && channel >= 1 && channel <= states.Length(1);
    return known ? states(tribe - 1, channel - 1, step) : 0;
}

bool IsOpen(int32_t tribe, int32_t step) {
    // Looks at the first channel, wherever the character is. State 1 is enough here, while
    // entering takes 2.
    const int32_t state = RaidState(tribe, 1, step);
    return state == 1 || state == 2;
}

bool SuitsOwnLevel(int32_t tribe, int32_t step) {
    return UtilitySetting::SuitsRaid(UtilitySetting::GET_CURRENT_AVATAR().mLevel,
                                     ZoneOf(&Step::entrances, tribe, step));
}

int32_t LevelBound(int32_t zone, int32_t scale, int32_t otherwise) {
    // Searches entrances, not the raids themselves. Zone 26 finds content 501, but zone 70, where
    // that raid takes place, gets the fallback.
    for (const Step& step : Steps)
        if (std::ranges::count(step.entrances, zone) > 0)
            return Data().GET_CONTENTS_DATA(step.content).GetScale(scale);
    return otherwise;
}

int32_t AreaOf(Vec3 place, std::span<const Vec3> points) {
    // Takes the first point in range, not the nearest, so the order of the points matters where
    // their areas overlap.
    const auto near =
        std::ranges::find_if(points, [&](Vec3 point) { return DistanceSquared(place, point) < AreaDistanceSquared; });
    return near != points.end() ? int32_t(near - points.begin()) : -1;
}

} // namespace

bool UtilitySetting::IsRaidZone(int32_t zoneIndex) {
    return IsLowLevelRaidZone(zoneIndex) || IsMiddleLevelRaidZone(zoneIndex) || IsHighLevelRaidZone(zoneIndex) ||
           Is6thRaidZone(zoneIndex);
}

bool UtilitySetting::IsBrotherHoodRaidZone(int32_t zoneIndex) {
    return IsLowLevelRaidZone(zoneIndex) || IsHighLevelRaidZone(zoneIndex);
}

bool UtilitySetting::IsLowLevelRaidZone(int32_t zoneIndex) {
    return std::ranges::count(Steps[0].raids, zoneIndex) > 0;
}

bool UtilitySetting::IsMiddleLevelRaidZone(int32_t zoneIndex) {
    return std::ranges::count(Steps[1].raids, zoneIndex) > 0;
}

bool UtilitySetting::IsEnterRaidZone(int32_t zoneIndex) {
    // Zone 119 counts as an entrance even without a tribe's dungeon portal.
    return GetTribeDungeonPortalbyZoneNumber(zoneIndex) != -1 || zoneIndex == 119;
}

bool UtilitySetting::IsFieldRaidMonster(int32_t _nIndex) {
    return (_nIndex >= 630 && _nIndex <= 636) || (_nIndex >= 1109 && _nIndex <= 1114);
}

int32_t UtilitySetting::GetZoneIndexDungeonEnterRaid(int32_t nTribe, int32_t nRaidstep) {
    return ZoneOf(&Step::entrances, nTribe, nRaidstep);
}

int32_t UtilitySetting::GetZoneIndexRaid(int32_t nTribe, int32_t nRaidstep) {
    return ZoneOf(&Step::raids, nTribe, nRaidstep);
}

// Vagabonds have raids of their own on extension servers only. Elsewhere they join those of the tribes.

bool UtilitySetting::IsZoneIndexDungeonEnterRaid(int32_t nTribe, int32_t nRaidstep, int32_t nCurrentZone) {
    // An unknown step or tribe has zone -1, which would otherwise match a negative current zone.
    if (nCurrentZone < 0)
        return false;
    if (nTribe == 4 && !Data().OnExtensionServer())
        return std::ranges::any_of(std::array{1, 2, 3}, [&](int32_t tribe) {
            return GetZoneIndexDungeonEnterRaid(tribe, nRaidstep) == nCurrentZone;
        });
    return GetZoneIndexDungeonEnterRaid(nTribe, nRaidstep) == nCurrentZone;
}

bool UtilitySetting::IsZoneIndexRaid(int32_t nTribe, int32_t nRaidstep, int32_t nRaidTribe, int32_t nCurrentZone) {
    const bool joins = nTribe == 4 && !Data().OnExtensionServer();
    // The vagabonds' own zones of the first two steps don't count where they join the tribes. From
    // step 2 on the raid is shared and the tribe makes no difference.
    if (nCurrentZone < 0 || (joins && nRaidstep < 2 && nRaidTribe == 4))
        return false;
    // Who joins is measured by the tribe that holds the raid: a vagabond with nRaidTribe 2 at step
    // 0 belongs in zone 71, not 113.
    return GetZoneIndexRaid(joins ? nRaidTribe : nTribe, nRaidstep) == nCurrentZone;
}

int32_t UtilitySetting::GetRaidStep_PossibleEnter() {
    const int32_t tribe = GetMyTribe(), channel = Global().mCHANNEL_NUMBER;
    // The lowest step wins when several can be entered at once.
    for (int32_t step = 0; step <= Last; ++step)
        if (RaidState(tribe, channel, step) == 2)
            return step;
    return -1;
}

bool UtilitySetting::IsPossibleRaidEnter_RaidState() {
    const S01_GLOBAL_OBJECT& global = Global();
    const int32_t step = GetRaidStep_PossibleEnter();
    // The step is found by the stored tribe, the entrance by the look, and the character must
    // already stand in that entrance zone.
    return global.mCHANNEL_NUMBER == 1 && step != -1 &&
           IsZoneIndexDungeonEnterRaid(AVATAR_EXTENSIONS::GetTribe_Look(), step, global.mZONE_NUMBER);
}

int32_t UtilitySetting::GetZoneIndexRaidEnterDungeonIcon() {
    const int32_t own = Data().OnExtensionServer() ? AVATAR_EXTENSIONS::GetTribe_Look() : GetMyTribe();
    // Tries raids that suit the character's level before all others, and within each round the own
    // tribe before tribe 1, under which the state of shared raids is kept. The entrance returned
    // is still the own one: for tribe 3, with only step 2 of tribe 1 open, it is 76.
    for (const bool suits : {true, false}) // nobody is led past his own raid to one that refuses him
        for (const int32_t tribe : {own, 1})
            for (int32_t step = 0; step <= Last; ++step)
                if (IsOpen(tribe, step) && (!suits || SuitsOwnLevel(own, step)))
                    return GetZoneIndexDungeonEnterRaid(own, step);
    // Reached when neither tribe has an open step; the caller then gets 0 instead of a zone.
    Debug::LogError("던전 입장 인덱스가 잘못 처리 되었습니다.");
    return 0;
}

bool UtilitySetting::IsGapRaidEnterIcon() {
    const Array<int32_t>& states = Global().mG_WORLD_INFO.mDungeonRaidState;
    const int32_t tribe = GetMyTribe();
    if (!states)
        Debug::LogError("널");
    else if (tribe < 1)
        Debug::LogErrorFormat("세력 없음 //세력 : {0}", tribe);
    else if (states.Length() == 0)
        Debug::LogErrorFormat("던전스테이트 길이 빵//배열 길이 : {0}", states.Length());
    // The checks above only write to the log. A tribe below 1 still ends in false, because
    // RaidState answers 0 for it. The last step is not counted here.
    return std::ranges::any_of(std::array{0, 1, 2},
                               [=](int32_t step) { return IsOpen(tribe, step) && SuitsOwnLevel(tribe, step); });
}

int32_t UtilitySetting::GetRaidAuctionProceedStandardDmg(int32_t raidStep) {
    return raidStep >= 0 && raidStep <= Last ? Steps[raidStep].bidDamage : 0;
}

float UtilitySetting::HowFullIsHighRaid() {
    constexpr int32_t step = 2;
    const G_WORLD_INFO& world = Global().mG_WORLD_INFO;
    const int32_t most = world.mDungeonRaidMaxPerson(0, 0, step);
    // A share of 1, so 30 of 40 gives 0.75. A maximum of 0 gives 0 and avoids the division.
    return most > 0 ? float(world.mDungeonRaidNowPerson(0, 0, step)) / float(most) : 0;
}

int32_t UtilitySetting::GetRaidMinLevel(int32_t zoneIndex) {
    // Expects the zone of an entrance; any other zone gets 113 here and 151 as its maximum.
    return LevelBound(zoneIndex, 0, 113);
}

int32_t UtilitySetting::GetRaidMaxLevel(int32_t zoneIndex) {
    return LevelBound(zoneIndex, 1, 151);
}

int32_t UtilitySetting::GetFieldRaidArea(Vec3 bossPosition) {
    const Fixed<Vec3, 6>* points = Data().GetRaidBossPos(Global().mZONE_NUMBER);
    // Zones without boss places give -1, the same as a boss that is near none of them.
    return points ? GetFieldRaidArea(bossPosition, *points) : -1;
}

int32_t UtilitySetting::GetFieldRaidArea(Vec3 bossPosition, std::span<const Vec3> points) {
    // The height of the boss is dropped but that of the points is not, so points should have a
    // height of 0. GetXmasRaidArea compares the full position instead.
    return AreaOf({bossPosition.x, 0, bossPosition.z}, points);
}

int32_t UtilitySetting::GetXmasRaidArea(Vec3 bossPosition) {
    return AreaOf(bossPosition, BossPlaces::WinterRaid);
}

bool UtilitySetting::IsInside(Vec2 target, std::span<const Vec2, 4> rectAngle) {
    // A line from the point toward positive x leaves the shape as often as it enters it, unless it begins inside.
    bool inside = false;
    for (size_t i = 0; i < rectAngle.size(); ++i) {
        // The last corner is joined to the first, which closes the outline.
        const Vec2 from = rectAngle[i], to = rectAngle[(i + 1) % rectAngle.size()];
        // Only edges with one end above the target's height and the other not are counted. Level
        // edges drop out, so the division below can't be by zero, and a corner shared by two edges
        // isn't counted twice.
        if ((target.y < from.y) != (target.y < to.y) &&
            target.x < from.x + (target.y - from.y) * (to.x - from.x) / (to.y - from.y))
            inside = !inside;
    }
    return inside;
}

bool UtilitySetting::IsInsideMonsterRectangle(float fTargetX, float fTargetZ, float fMonsterX, float fMonsterZ,
                                              float fFront, float mDirectionRadius, float mSideRadius) {
    const float angle = glm::radians(fFront);
    const Vec2 monster(fMonsterX, fMonsterZ);
    // An angle of 0 looks along positive Z and 90 degrees along positive X. The second coordinate
    // of these vectors is Z.
    const Vec2 ahead = Vec2(std::sin(angle), std::cos(angle));
    const Vec2 side = Vec2(ahead.y, -ahead.x) * mSideRadius, reach = ahead * mDirectionRadius;
    // The rectangle starts at the monster and reaches forward only. From the origin with angle 0,
    // mDirectionRadius 10 and mSideRadius 3, it covers X from -3 to 3 and Z from 0 to 10. The
    // corners must follow the outline, since IsInside joins each to the next.
    return IsInside({fTargetX, fTargetZ},
                    std::array{monster + side, monster + side + reach, monster - side + reach, monster - side});
}
