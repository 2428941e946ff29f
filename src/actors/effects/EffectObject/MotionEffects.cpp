/*
 * Turns the action and skill in mG_ACTION_INFO into the number of an effect. A player's action is
 * looked up in a sorted table, apart from one that depends on the skill. For a monster a few low
 * actions depend on its kind, and the others give their own number when a list of spans contains
 * them. Neither method changes the object, so the answer rests on the record that Set copied.
 */
#include "actors/effects/EffectObject.h"
#include "core/MONSTER_EXTENSIONS.h"
#include "data/PlacesAndPeople.h"
#include "rules/Castles.h"
#include "rules/RaidZones.h"

#include <algorithm>
#include <span>

namespace {

struct PlayersEffect {
    int32_t action, effect;
};
// Must stay sorted by action, because the search below is binary. Effects may repeat: 133 and 134
// both give 133. Action 111 is missing since it is handled before the search.
constexpr PlayersEffect PlayersEffects[] = {
    {16, 4},   {17, 5},    {18, 6},    {20, 7},    {21, 8},    {22, 9},    {24, 10},   {25, 11}, {26, 12}, {32, 17},
    {34, 101}, {35, 102},  {36, 103},  {37, 104},  {38, 105},  {40, 19},   {49, 15},   {50, 50}, {51, 51}, {53, 53},
    {56, 16},  {57, 18},   {58, 60},   {59, 61},   {60, 62},   {61, 1},    {62, 21},   {63, 22}, {64, 23}, {65, 24},
    {66, 25},  {67, 26},   {68, 27},   {69, 28},   {70, 29},   {71, 66},   {72, 67},   {73, 88}, {74, 91}, {75, 92},
    {76, 30},  {77, 31},   {78, 32},   {79, 33},   {80, 34},   {81, 68},   {82, 69},   {83, 89}, {84, 93}, {85, 94},
    {86, 35},  {87, 38},   {88, 41},   {89, 42},   {90, 45},   {91, 70},   {92, 73},   {93, 90}, {94, 95}, {95, 98},
    {97, 51},  {107, 107}, {109, 109}, {110, 110}, {114, 114}, {133, 133}, {134, 133},
};

struct Span {
    int32_t first, last;
};
// Both ends belong to a span. The spans are tried one after another, so their order does not
// matter.
bool In(int32_t value, std::span<const Span> spans) {
    return std::ranges::any_of(spans, [&](const Span& span) { return value >= span.first && value <= span.last; });
}

// Actions whose effect has their own number
constexpr Span Always[] = {{8, 8},     {99, 99},   {101, 102}, {201, 203}, {301, 301}, {401, 401},
                           {501, 501}, {511, 511}, {521, 521}, {531, 531}, {541, 541}, {551, 551},
                           {561, 561}, {563, 563}, {701, 702}, {704, 705}, {711, 714}, {721, 722},
                           {724, 725}, {731, 735}, {741, 775}, {821, 821}, {823, 824}, {827, 827},
                           {830, 843}, {845, 846}, {849, 861}, {863, 864}, {866, 869}};
// A number in a gap gives no effect: 963 and 965 are listed, 964 is not, and Always ends at 869.
constexpr Span OfFieldRaids[] = {{908, 949}, {962, 963}, {965, 967}, {969, 969}, {971, 973}, {975, 978},
                                 {980, 981}, {983, 984}, {986, 988}, {990, 990}, {992, 993}, {995, 996}};
constexpr Span OfWinterRaids[] = {{781, 782}, {784, 789}, {791, 792}, {794, 797}, {799, 804}, {806, 807}, {809, 810}};
constexpr Span Of636[] = {{950, 951}, {953, 954}};

// A negative door number means that the monster is no door.
bool IsDoor(int32_t monster) {
    return UtilitySetting::CastleDoorNumber(monster) >= 0;
}

// A door appears with effect 8, the same number that action 8 gives to any monster through Always.
int32_t WhenItAppears(int32_t monster) {
    if (IsDoor(monster))
        return 8;
    return monster == MonsterKind::FirstRuler || monster == MonsterKind::SecondRuler ||
                   monster == MonsterKind::LastRuler
               ? 601
               : 0;
}

bool ShowsIdle(int32_t monster) {
    return UtilitySetting::IsCastleWall(monster) || monster == MonsterKind::Stone || monster == MonsterKind::FireZone ||
           monster == MonsterKind::Flower || MONSTER_EXTENSIONS::Check_SnowMan(monster);
}

// Differs from ShowsIdle on purpose of kind: the fire zone is listed there but not here, while
// doors, the catapult and the ram are listed here but not there.
bool ShowsDeath(int32_t monster) {
    return IsDoor(monster) || UtilitySetting::IsCastleWall(monster) || monster == MonsterKind::Catapult ||
           monster == MonsterKind::Ram || monster == MonsterKind::Stone || monster == MonsterKind::Flower;
}

// The first match wins, so a field raid monster is not tested further. The views point at
// constants that last as long as the program. Other monsters get an empty view, in which In finds
// nothing.
std::span<const Span> OwnActions(int32_t monster) {
    if (UtilitySetting::IsFieldRaidMonster(monster))
        return OfFieldRaids;
    if (UtilitySetting::IsXmasRaidMonster(monster))
        return OfWinterRaids;
    return monster == 636 ? std::span<const Span>(Of636) : std::span<const Span>();
}

} // namespace

int32_t EffectObject::GET_CHARACTER_MOTION_EFFECT() const {
    const int32_t action = mG_ACTION_INFO.mIndex, skill = mG_ACTION_INFO.mSkillIndex;
    // Skills 5 and 6 give 112; 11, 1801 and 1802 give 113; any other skill gives 111.
    if (action == 111)
        return skill == 5 || skill == 6 ? 112 : skill == 11 || skill == 1801 || skill == 1802 ? 113 : 111;
    // Finds the first entry whose action is not below the one sought, which need not be equal.
    // Action 20 finds {20, 7} and gives 7; action 19 stops at the same entry and gives 0. Past 134
    // there is no entry, so the end is tested before found is read.
    const auto found = std::ranges::lower_bound(PlayersEffects, action, {}, &PlayersEffect::action);
    return found != std::end(PlayersEffects) && found->action == action ? found->effect : 0;
}

int32_t EffectObject::GET_MONSTER_MOTION_EFFECT(int32_t monsterIndex) const {
    const int32_t action = mG_ACTION_INFO.mIndex;
    switch (action) {
    case 1:
        return WhenItAppears(monsterIndex);
    case 2:
        return ShowsIdle(monsterIndex) ? 2 : 0;
    case 5:
        // For the last ruler the skill's index itself is the effect's number.
        return monsterIndex == MonsterKind::LastRuler ? mG_ACTION_INFO.mSkillIndex : 5;
    case 7:
        return ShowsDeath(monsterIndex) ? 7 : 0;
    default:
        // Action 702 lies in {701, 702} and gives 702; 703 lies in no span and gives 0 for all
        // monsters. Actions 1, 2, 5 and 7 do not get this far, so adding them to a list would
        // change nothing.
        return In(action, Always) || In(action, OwnActions(monsterIndex)) ? action : 0;
    }
}
