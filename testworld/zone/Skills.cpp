/*
 * Decides whether the player can afford a motion, applies what it does and keeps the buffs that
 * follow. PayFor comes first and takes mana and starts the cooldown; Work comes when the motion
 * takes effect and begins recovery or buffs. A cast is kept only as its time in zone.buffs, and
 * the rows the player sees are worked out from these times and the learned grades whenever
 * something is cast or runs out. Nearly everything asks GradeOf first: a skill at 0 costs no mana
 * and strengthens nothing.
 */
#include "testworld/zone/Skills.h"

#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor/Aim.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
#include "rules/Skills.h"
#include "testworld/zone/Days.h"
#include "testworld/zone/Growth.h"
#include "testworld/zone/Zone.h"

#include <cmath>

namespace testworld {
namespace {

constexpr int32_t Done = 0, Refused = 1;

// Motions that strengthen: on foot, and the same when riding
constexpr int32_t FirstBuff = 61, LastBuff = 65, FirstRidingBuff = 117, LastRidingBuff = 121;
constexpr int32_t StrongestBuff = 62, Recovers = 49;

bool IsBuff(int32_t action) {
    return (action >= FirstBuff && action <= LastBuff) || (action >= FirstRidingBuff && action <= LastRidingBuff);
}

/// What a motion uses: two of the buffs come together and without their number.
std::vector<int32_t> SkillsOf(const Zone& zone, const G_ACTION_INFO& action) {
    constexpr int32_t shield = 83, strongShield = 105;
    // The sign of the skill number is dropped: -20 and 20 are the same skill here.
    const int32_t tribe = zone.own.mTribe[0], weapon = zone.own.mWeapon, skill = std::abs(action.mSkillIndex);
    if (skill != 0 || !IsBuff(action.mIndex))
        return {skill};
    // The riding motions keep the order of those on foot, so the twin of 62 is 62 + 117 - 61 =
    // 118.
    const bool shields = action.mIndex == StrongestBuff || action.mIndex == StrongestBuff + FirstRidingBuff - FirstBuff;
    return shields
               ? std::vector{shield, strongShield}
               : std::vector{Data().GetTribeCommonBuffSkillIndex(tribe), Data().GetWeaponBuffSkillIndex(tribe, weapon)};
}

using Gain = int32_t (S03_DATA_OBJECT::*)(int32_t skill, int32_t grade) const;
/// What a skill can add, in the order of the rows in which players have it.
constexpr Gain Gains[] = {&S03_DATA_OBJECT::GetDamageUp,
                          &S03_DATA_OBJECT::GetAttackPowerUp,
                          &S03_DATA_OBJECT::GetDefensePowerUp,
                          &S03_DATA_OBJECT::GetAttackSuccessUp,
                          &S03_DATA_OBJECT::GetAttackBlockUp,
                          &S03_DATA_OBJECT::GetElementAttackPowerUp,
                          &S03_DATA_OBJECT::GetElementDefensePowerUp,
                          &S03_DATA_OBJECT::GetCriticalUp,
                          &S03_DATA_OBJECT::GetMoveSpeedUp,
                          &S03_DATA_OBJECT::GetShieldLifeUp,
                          &S03_DATA_OBJECT::GetDestroyShieldUp};

constexpr int32_t Force = 0; // the row of what the next blow spends

struct Buff {
    int32_t value = 0;
    double ends = 0;
};

/// Of all skills that still strengthen the player, the one that adds most counts.
Buff GreatestBuff(const Zone& zone, int32_t row) {
    Buff greatest;
    // A script may set rows beyond the last gain. When such a row runs out, Settle asks here, and
    // the empty answer clears it instead of reading past the table.
    if (row >= int32_t(std::size(Gains)))
        return greatest;
    const engine::Array<int32_t>& learned = zone.character.mSkillInfo;
    for (int32_t i = 0; i < learned.Length(0); ++i) {
        const int32_t skill = learned(i, 0), grade = learned(i, 1);
        const auto cast = zone.buffs.find(ForHero(zone, std::to_string(skill)));
        if (skill == 0 || cast == zone.buffs.end())
            continue;
        // The end is the time of the cast plus the duration at the present grade, so a skill
        // improved meanwhile counts with its new grade.
        const Buff buff{(Data().*Gains[row])(skill, grade), cast->second + Data().GetBuffTime(skill, grade)};
        // Value is compared before end: 20 until second 50 beats 15 until second 90, and of two
        // that add 20 the later end wins. What has run out never counts.
        if (buff.ends > zone.now && std::tie(buff.value, buff.ends) > std::tie(greatest.value, greatest.ends))
            greatest = buff;
    }
    return greatest;
}

// Declared ahead because Settle and SetBuff call each other.
void SetBuff(Zone& zone, int32_t row, const Buff& buff);

void Settle(Zone& zone, int32_t row) {
    // A row that was empty and stays so is not told. One that had a value must be set even to 0,
    // or the player would keep seeing it.
    if (const Buff buff = GreatestBuff(zone, row); buff.value != 0 || zone.own.mSkillBuffInfo(row, 0) != 0)
        SetBuff(zone, row, buff);
}

void SetBuff(Zone& zone, int32_t row, const Buff& buff) {
    // Rounded up, so that 2.3 seconds left are told as 3; an end in the past gives 0.
    const auto seconds = int32_t(std::ceil(std::max(buff.ends - zone.now, 0.)));
    zone.own.mSkillBuffInfo(row, 0) = buff.value;
    zone.own.mSkillBuffInfo(row, 1) = seconds;
    zone.buffEnds[row] = buff.ends;
    zone.Tell(BuffIs, PlayerSort, Zone::OwnIndex, Zone::OwnNumber, row, buff.value, seconds);
    // When the time is up, the row is settled anew and may fall back to a weaker buff that still
    // runs: after 20 until second 50, the 15 until second 90 takes over with 40 seconds left.
    if (buff.value != 0)
        zone.In(buff.ends - zone.now, [row, ends = buff.ends](Zone& later) {
            // The end serves as the mark of the buff this timer belongs to. Cast at 100 for 60
            // seconds and again at 130, the first timer wakes at 160, finds 190 and leaves the row
            // alone.
            if (later.buffEnds[row] == ends) // nothing has taken its place
                Settle(later, row);
        });
}

void SettleAll(Zone& zone) {
    for (int32_t row = 0; row < int32_t(std::size(Gains)); ++row)
        Settle(zone, row);
}

// Casting again overwrites the earlier time, so durations don't add up. All rows are settled,
// since one skill can add to several of them.
void Strengthen(Zone& zone, int32_t skill) {
    if (GradeOf(zone, skill) == 0)
        return;
    zone.buffs[ForHero(zone, std::to_string(skill))] = zone.now;
    SettleAll(zone);
}

/// Goes on as long as the character sits there.
void Recover(Zone& zone) {
    if (zone.own.mG_ACTION_INFO.mIndex != Recovers || zone.own.mLifeInfo[1] <= 0)
        return;
    const int32_t skill = Data().GetRecoverySkillIndex(zone.own.mTribe[0]);
    // At least 1, because the next lines divide by it.
    const int32_t seconds = std::max(Data().GetLifeRecoveryTime(skill, GradeOf(zone, skill)), 1);
    // Integer division drops the rest, so 1 is added to gain something even with a small maximum:
    // 1000 life in 30 seconds gives 34 each second.
    ChangeLife(zone, zone.own.mLifeInfo[0] / seconds + 1);
    ChangeMana(zone, zone.own.mManaInfo[0] / seconds + 1);
    zone.In(1, Recover);
}

// Learning

/// The row that holds the skill, or a free one for 0; -1 for none.
int32_t RowOf(const Zone& zone, int32_t skill) {
    const engine::Array<int32_t>& skills = zone.character.mSkillInfo;
    for (int32_t row = 0; row < skills.Length(0); ++row)
        if (skills(row, 0) == skill)
            return row;
    return -1;
}

bool SuitsTribe(const Zone& zone, const SKILL_DATA& skill) {
    // 1 in the data suits everybody; otherwise tribes count from 2 there, so tribe 0 needs a 2.
    return skill.mTribeInfo[0] == 1 || skill.mTribeInfo[0] == zone.character.mTribe[0] + 1;
}

/// Automatic combat uses the first attack that the character has learned for its weapon: one for a single foe, and one
/// that strikes all around.
void HuntWith(Zone& zone, int32_t skill) {
    const int32_t attack = Data().GetSkillGradeBySkillIndex(zone.character.mTribe[0], zone.character.mWeapon, skill);
    // Two places for each weapon, counted from 1: a wide attack of weapon 2 goes to 2 * 1 + 1 = 3.
    // A place already filled is left as it is.
    const int32_t option = 2 * (zone.character.mWeapon - 1) + IsWide(attack);
    if (attack == 0 || zone.character.mAutoHuntInfo[option] != 0)
        return;
    zone.character.mAutoHuntInfo[option] = skill;
    zone.Tell(HuntOptionSet, Done, option, skill);
}

void Learn(Zone& zone, const Request& request) {
    const int32_t skill = request.At<int32_t>(8);
    zone.Tell(SkillPointsSpent, LearnSkill(zone, skill) ? Done : Refused, skill);
}

/// Each kind of weapon has four keys of its own.
void SetHotKey(Zone& zone, const Request& request) {
    constexpr int32_t keys = 4;
    const int32_t button = request.At<int32_t>(4), skill = request.At<int32_t>(8);
    // Weapons and buttons both count from 1: weapon 2 with button 3 gives key 4 + 3 - 1 = 6. The
    // key may lie outside the array until the next line has checked both, so it must not be used
    // before.
    const int32_t key = (zone.character.mWeapon - 1) * keys + button - 1;
    const bool allowed = button >= 1 && button <= keys && zone.character.mWeapon > 0;
    if (allowed) {
        zone.character.mSkillHotkeyInfo[key] = skill;
        zone.Tell(SkillKeyIs, key, skill);
    }
    zone.Tell(SkillKeySet, allowed ? Done : Refused, button, skill);
}

/// What he has cast before a journey, or before he went away, lasts its time.
void Greet(Zone& zone) {
    zone.readyAgain.clear();
    // Cooldowns and the marks of old timers are dropped, while zone.buffs stays: SettleAll
    // restores from it what has not yet run out.
    zone.buffEnds = {};
    SettleAll(zone);
}

void SetBuffByScript(Zone& zone, const app::Arguments& with) {
    const int32_t row = int32_t(with.Number(0));
    if (row >= zone.own.mSkillBuffInfo.Length(0))
        throw engine::Failure("there is no such buff");
    // No cast stands behind this value, so the next settling of the row, such as after a real
    // cast, replaces it.
    SetBuff(zone, row, {int32_t(with.Number(1)), zone.now + with.Number(2)});
}

} // namespace

const Topic Skills{.answers = {{13, Learn}, {18, SetHotKey}},
                   .commands = {{"buff ROW VALUE SECONDS", SetBuffByScript, "a row of the own buffs"}},
                   .greet = Greet};

int32_t GradeOf(const Zone& zone, int32_t skill) {
    if (UtilitySetting::Check_EquipmentSkill(skill))
        return UtilitySetting::HasEquipmentSkill(zone.character, skill)
                   ? UtilitySetting::GetSpecialSkillLevel(zone.character, skill)
                   : 0;
    // Free rows hold skill 0, so asking RowOf for 0 would find one of them; only positive numbers
    // are looked up.
    const int32_t row = skill > 0 ? RowOf(zone, skill) : -1;
    return row >= 0 ? zone.character.mSkillInfo(row, 1) : 0;
}

Strength StrengthOf(const Zone& zone, int32_t skill) {
    const int32_t learned = GradeOf(zone, skill);
    if (learned == 0)
        return {};
    const bool granted = UtilitySetting::Check_EquipmentSkill(skill);
    // For a skill granted by equipment GradeOf has already returned the special level, so it must
    // not be added twice. A learned 10 with 3 special levels counts as 13.
    const int32_t grade = learned + (granted ? 0 : UtilitySetting::GetSpecialSkillLevel(zone.character, skill));
    const int32_t blows = std::max(Data().GET_SKILL_TOTALHIT_FRAME(skill), 1);
    // The power of the whole skill is shared among its blows: 300 in 3 blows is 100 each. The
    // element share never falls below the plain 100.
    return {Data().GetApplyAttackPower(skill, grade) / float(blows),
            std::max(Data().GetApplyElementAttackPower(skill, grade) / blows, Strength{}.element)};
}

int32_t GatheredForce(const Zone& zone) {
    return zone.own.mSkillBuffInfo(Force, 0);
}

void SpendGatheredForce(Zone& zone) {
    if (GatheredForce(zone) == 0)
        return;
    // The cast has to be forgotten too, or the next settling would find it still running and fill
    // the row again.
    zone.buffs.erase(ForHero(zone, std::to_string(Data().GetDamageSkillIndex(zone.own.mTribe[0]))));
    SetBuff(zone, Force, {});
}

bool LearnSkill(Zone& zone, int32_t number) {
    const SKILL_DATA* skill = Data().mSKILL_INFO.Find(number);
    const int32_t known = RowOf(zone, number), row = known >= 0 ? known : RowOf(zone, 0);
    G_AVATAR_INFO& character = zone.character;
    // A new skill costs its full price, every further grade a single point. An unknown number gets
    // 1 only so that the null pointer isn't read; the next check refuses it.
    const int32_t cost = known >= 0 || !skill ? 1 : skill->mNeedLearnPoint;
    // Everything is checked before anything changes, so a refusal costs nothing. The row is -1
    // when the skill is new and no row is free.
    if (!skill || row < 0 || !SuitsTribe(zone, *skill) || character.mSkillPoint < cost ||
        GradeOf(zone, number) >= skill->mMaxUpgradePoint)
        return false;
    character.mSkillPoint -= cost;
    character.mSkillInfo(row, 0) = number;
    // The points paid become the grade: a skill that needs 3 points starts at grade 3 and then
    // rises by 1.
    character.mSkillInfo(row, 1) += cost;
    zone.Tell(SkillIs, character.mSkillPoint, row, number, character.mSkillInfo(row, 1));
    HuntWith(zone, number);
    return true;
}

bool PayFor(Zone& zone, const G_ACTION_INFO& action) {
    const S03_DATA_OBJECT& data = Data();
    constexpr double lag = 0.5; // the player's clock may run a little ahead
    if (PlayerAction::IsRun(action.mIndex) || action.mIndex == PlayerAction::RunRiding)
        return true; // it only runs up to where it will use the skill
    if (action.mIndex == PlayerAction::SpecialStrike || action.mIndex == PlayerAction::SpecialStrikeRiding)
        return true; // the prayer before it was paid
    // Cooldown and mana of all skills are checked before any is charged, so that a refused motion
    // leaves both untouched.
    const std::vector<int32_t> skills = SkillsOf(zone, action);
    int32_t mana = 0;
    for (const int32_t skill : skills) {
        // A skill not used since the player arrived has no entry yet and reads as 0, which is
        // ready. With the lag, one ready at 100.4 passes at 100, one ready at 100.6 does not.
        if (zone.readyAgain[skill] > zone.now + lag)
            return false;
        mana += GradeOf(zone, skill) > 0 ? data.GetManaSize(skill, GradeOf(zone, skill)) : 0;
    }
    if (mana > zone.own.mManaInfo[1])
        return false;
    for (const int32_t skill : skills)
        if (GradeOf(zone, skill) > 0 && data.CheckSkillCoolTimeHave(skill))
            zone.readyAgain[skill] = zone.now + data.GetSkillCoolTime(skill, GradeOf(zone, skill));
    if (mana > 0)
        ChangeMana(zone, -mana);
    return true;
}

// Recovery gives its first share after a second and then repeats by itself; buffs work at once.
void Work(Zone& zone, int32_t action) {
    if (action == Recovers)
        zone.In(1, Recover);
    else if (IsBuff(action))
        for (const int32_t skill : SkillsOf(zone, zone.own.mG_ACTION_INFO))
            Strengthen(zone, skill);
}

} // namespace testworld
