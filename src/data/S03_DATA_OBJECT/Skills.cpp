/*
 * Loads the skill, hit frame and boss skill tables and works out what a skill is worth at a given
 * grade. Most skill values are stored as two numbers, one for the grade at which the skill is
 * learned and one for its highest grade. The getters ending in _1 and _2 return these raw, while
 * those taking a grade go through Rise, which interpolates between them, and differ mainly in how
 * they treat the fraction. Item skill options are also read here, but they are written into the
 * item table, which has to be loaded before them.
 */
#include "assets/AssetLoad.h"
#include "core/VDStringTable.h"
#include "data/BOSS_SKILL_INFO.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/SKILL_DATA.h"
#include "data/SKILL_HIT_FRAME_DATA.h"
#include "engine/content/TextAsset.h"

using namespace engine;

namespace {

/// Of two rows of values, one in a row; places count from 1.
template <int count> int32_t Value(const Fixed<int32_t, count>& rows, int row, int32_t place) {
    // Both rows share one flat list, so each takes half of it: a count of 6 makes rows of three,
    // and row 2, place 1 is slot 3.
    const int width = count / 2;
    // A place past the width has to be refused, as it would otherwise read on into the second row
    // or past the end of the list. The row itself is not checked and must be 1 or 2.
    return place < 1 || place > width ? 0 : rows[(row - 1) * width + place - 1];
}

/// How far a value has come at a grade, on a straight line that goes on past the highest one.
float Rise(const SKILL_DATA& skill, int32_t first, int32_t last, int32_t grade) {
    // The number of steps between the learning grade and the highest grade, over which the whole
    // change is spread.
    const int32_t grades = skill.mMaxUpgradePoint - skill.mNeedLearnPoint;
    // Grades up to the learning grade have not risen at all. The second test keeps a skill whose
    // two grades are equal from dividing by zero; such a skill stays at its first value at every
    // grade.
    if (grade <= skill.mNeedLearnPoint || grades == 0)
        return 0;
    // Going from 100 to 200 between grades 1 and 11, grade 6 has risen by 100 / 10 * 5 = 50 and
    // grade 13 by 120. The conversion to float comes before the division, which would otherwise
    // drop the remainder. A value that falls gives a negative rise.
    return float(last - first) / float(grades) * float(grade - skill.mNeedLearnPoint);
}

// The member pointer picks which pair of the skill to read, so one function serves all of them.
// Only the rise is made whole, before the first value is added.
int32_t AtGrade(const SKILL_DATA& skill, SKILL_DATA::Pair SKILL_DATA::*value, int32_t grade) {
    const auto& [first, last] = (skill.*value).items;
    return first + ToInt(Rise(skill, first, last, grade));
}

// Keeps the fraction. It takes the two values separately because those of mAttackInfo are not
// stored as a Pair.
float ExactAtGrade(const SKILL_DATA& skill, int32_t first, int32_t last, int32_t grade) {
    return Rise(skill, first, last, grade) + float(first);
}

// Holds one row of the option CSV only until its values have been copied to the item.
struct SkillOption {
    int32_t item = 0, description = 0, critical = 0;

    // The values are read in the order of the CSV's cells, so the arguments must keep that order.
    // The skip has to come first, or each value would be taken from a cell too early.
    void Read(TableReader& cell) {
        cell.Skip();
        cell(item, description, critical);
    }
};

} // namespace

void S03_DATA_OBJECT::LOAD_SKILL_INFO_FROM_CSV() {
    Load(mSKILL_INFO, {.name = "SKILL_INFO", .width = 37, .loader = "LOAD_SKILL_INFO_FROM_CSV", .lowest = 1});
}

// The name is stored as a string table number in text form. Find lets an unknown skill give an
// empty text.
std::string S03_DATA_OBJECT::GET_NAME_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    const SKILL_DATA* skill = mSKILL_INFO.Find(tSkillNumber);
    return skill ? VDStringTable::Get(ParseInt(skill->mName, 0)) : "";
}

const std::string& S03_DATA_OBJECT::GET_DESCRIPTION_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tLineNumber) const {
    // The method returns a reference, so its empty fallback has to outlive the call; a local or
    // temporary string would leave the caller with a dangling reference.
    static const std::string none;
    const auto& lines = mSKILL_INFO.Get(tSkillNumber).mDescription;
    // Lines count from 1, and the test covers both ends before the slot is read.
    return tLineNumber < 1 || tLineNumber > lines.Length() ? none : lines[tLineNumber - 1];
}

// An unknown skill sets both outputs to -1, so they are written in either case and a caller can
// tell that the skill was not found.
void S03_DATA_OBJECT::GET_TYPE_INFO_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t& type, int32_t& subType) const {
    const SKILL_DATA* skill = mSKILL_INFO.Find(tSkillNumber);
    type = skill ? skill->mTypeInfo[0] : -1;
    subType = skill ? skill->mTypeInfo[1] : -1;
}

// Goes through Get and so lacks the explicit -1 for an unknown skill that
// GET_TYPE_INFO_WITH_SKILL_DATA gives.
int32_t S03_DATA_OBJECT::GET_TYPE_INFO_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mTypeInfo[0];
}

int32_t S03_DATA_OBJECT::GET_TYPE_INFO_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mTypeInfo[1];
}

int32_t S03_DATA_OBJECT::GET_2D_DATA_NUMBER_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).m2DDataNumber;
}

int32_t S03_DATA_OBJECT::GET_TRIBE_INFO_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mTribeInfo[0];
}

int32_t S03_DATA_OBJECT::GET_TRIBE_INFO_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mTribeInfo[1];
}

// This grade is where interpolation starts: at or below it a skill has its first values.
int32_t S03_DATA_OBJECT::GET_NEED_LEARN_POINT_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mNeedLearnPoint;
}

// This grade is where the second values are reached, but it is no limit, as nothing here clamps a
// higher grade.
int32_t S03_DATA_OBJECT::GET_MAX_UPGRADE_POINT_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mMaxUpgradePoint;
}

// The radius is stored in tenths; GetAttackRadius converts it.
int32_t S03_DATA_OBJECT::GET_RADIUS_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mRadius;
}

// tSort is a place counted from 1 within the first row, and a place outside the row gives 0.
int32_t S03_DATA_OBJECT::GET_RECOVER_INFO_1_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tSort) const {
    return Value(mSKILL_INFO.Get(tSkillNumber).mRecoverInfo, 1, tSort);
}

int32_t S03_DATA_OBJECT::GET_RECOVER_INFO_2_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tSort) const {
    return Value(mSKILL_INFO.Get(tSkillNumber).mRecoverInfo, 2, tSort);
}

// Row 1 holds the values at the learning grade and row 2 those at the highest grade. Place 1 is
// the attack power and place 2 the element attack power, as the GetApply methods read them.
int32_t S03_DATA_OBJECT::GET_ATTACK_INFO_1_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tSort) const {
    return Value(mSKILL_INFO.Get(tSkillNumber).mAttackInfo, 1, tSort);
}

int32_t S03_DATA_OBJECT::GET_ATTACK_INFO_2_WITH_SKILL_DATA(int32_t tSkillNumber, int32_t tSort) const {
    return Value(mSKILL_INFO.Get(tSkillNumber).mAttackInfo, 2, tSort);
}

// The raw value at the learning grade; its _2 partner is the one at the highest grade. The pairs
// that follow work the same way, and GetManaSize and its kind give the value in between.
int32_t S03_DATA_OBJECT::GET_MANA_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mMana[0];
}

int32_t S03_DATA_OBJECT::GET_MANA_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mMana[1];
}

// Stored in tenths, so a caller wanting the real speed should use GetRunSpeed.
int32_t S03_DATA_OBJECT::GET_FAST_RUN_SPEED_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mFastRunSpeed[0];
}

int32_t S03_DATA_OBJECT::GET_FAST_RUN_SPEED_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mFastRunSpeed[1];
}

int32_t S03_DATA_OBJECT::GET_STUN_ATTACK_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mStunAttack[0];
}

int32_t S03_DATA_OBJECT::GET_STUN_ATTACK_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mStunAttack[1];
}

int32_t S03_DATA_OBJECT::GET_STUN_DEFENSE_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mStunDefense[0];
}

int32_t S03_DATA_OBJECT::GET_STUN_DEFENSE_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mStunDefense[1];
}

int32_t S03_DATA_OBJECT::GET_BUFF_TIME_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mBuffTime[0];
}

int32_t S03_DATA_OBJECT::GET_BUFF_TIME_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mBuffTime[1];
}

// GetDamageUp interpolates this pair, although its name leaves out the charging.
int32_t S03_DATA_OBJECT::GET_CHARGING_DAMAGE_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mChargingDamageUp[0];
}

int32_t S03_DATA_OBJECT::GET_CHARGING_DAMAGE_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mChargingDamageUp[1];
}

int32_t S03_DATA_OBJECT::GET_ATTACK_POWER_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mAttackPowerUp[0];
}

int32_t S03_DATA_OBJECT::GET_ATTACK_POWER_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mAttackPowerUp[1];
}

int32_t S03_DATA_OBJECT::GET_DEFENSE_POWER_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mDefensePowerUp[0];
}

int32_t S03_DATA_OBJECT::GET_DEFENSE_POWER_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mDefensePowerUp[1];
}

int32_t S03_DATA_OBJECT::GET_ATTACK_SUCCESS_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mAttackSuccessUp[0];
}

int32_t S03_DATA_OBJECT::GET_ATTACK_SUCCESS_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mAttackSuccessUp[1];
}

int32_t S03_DATA_OBJECT::GET_ATTACK_BLOCK_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mAttackBlockUp[0];
}

int32_t S03_DATA_OBJECT::GET_ATTACK_BLOCK_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mAttackBlockUp[1];
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mElementAttackPowerUp[0];
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_ATTACK_POWER_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mElementAttackPowerUp[1];
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mElementDefensePowerUp[0];
}

int32_t S03_DATA_OBJECT::GET_ELEMENT_DEFENSE_POWER_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mElementDefensePowerUp[1];
}

// GetCriticalUp interpolates this pair with a rounding of its own, so working it out from the raw
// values in another way can be off by one.
int32_t S03_DATA_OBJECT::GET_CRITICAL_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mCriticalUp[0];
}

int32_t S03_DATA_OBJECT::GET_CRITICAL_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mCriticalUp[1];
}

int32_t S03_DATA_OBJECT::GET_MOVE_SPEED_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mMoveSpeedUp[0];
}

int32_t S03_DATA_OBJECT::GET_MOVE_SPEED_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mMoveSpeedUp[1];
}

int32_t S03_DATA_OBJECT::GET_SHIELD_LIFE_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mShieldLifeUp[0];
}

int32_t S03_DATA_OBJECT::GET_SHIELD_LIFE_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mShieldLifeUp[1];
}

int32_t S03_DATA_OBJECT::GET_DESTROY_SHIELD_UP_1_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mDestroyShieldUp[0];
}

int32_t S03_DATA_OBJECT::GET_DESTROY_SHIELD_UP_2_WITH_SKILL_DATA(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mDestroyShieldUp[1];
}

// A skill counts as having a cool time once its pair differs from a default one, whatever the
// grade.
bool S03_DATA_OBJECT::CheckSkillCoolTimeHave(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mCoolTime != SKILL_DATA::Pair();
}

// The result keeps its fraction. A cool time falling from 30 to 15 between grades 1 and 11 is 30 -
// 1.5 * 3 = 25.5 at grade 4.
float S03_DATA_OBJECT::GetSkillCoolTime(int32_t tSkillNumber, int32_t tSkillGrade) const {
    const SKILL_DATA& skill = mSKILL_INFO.Get(tSkillNumber);
    return ExactAtGrade(skill, skill.mCoolTime[0], skill.mCoolTime[1], tSkillGrade);
}

bool S03_DATA_OBJECT::CheckSkillActiveRateHave(int32_t tSkillNumber) const {
    return mSKILL_INFO.Get(tSkillNumber).mActiveRate != SKILL_DATA::Pair();
}

// Also unrounded, so a rate can lie between two whole numbers.
float S03_DATA_OBJECT::GetSkillActiveRate(int32_t tSkillNumber, int32_t tSkillGrade) const {
    const SKILL_DATA& skill = mSKILL_INFO.Get(tSkillNumber);
    return ExactAtGrade(skill, skill.mActiveRate[0], skill.mActiveRate[1], tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetNeedLearnPoint(int32_t tSkillNumber) const {
    return GET_NEED_LEARN_POINT_WITH_SKILL_DATA(tSkillNumber);
}

int32_t S03_DATA_OBJECT::GetMaxUpgradePoint(int32_t tSkillNumber) const {
    return GET_MAX_UPGRADE_POINT_WITH_SKILL_DATA(tSkillNumber);
}

// Mana going from 10 to 45 between grades 1 and 11 rises by 3.5 a grade, so grade 3 costs 10 + 7 =
// 17. The AtGrade getters that follow differ only in the pair they name.
int32_t S03_DATA_OBJECT::GetManaSize(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mMana, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetStunAttack(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mStunAttack, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetStunDefense(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mStunDefense, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetBuffTime(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mBuffTime, tSkillGrade);
}

// Reads the charging damage pair, not the attack power one.
int32_t S03_DATA_OBJECT::GetDamageUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mChargingDamageUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetAttackPowerUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mAttackPowerUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetDefensePowerUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mDefensePowerUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetAttackSuccessUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mAttackSuccessUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetAttackBlockUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mAttackBlockUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetElementAttackPowerUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mElementAttackPowerUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetElementDefensePowerUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mElementDefensePowerUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetMoveSpeedUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mMoveSpeedUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetShieldLifeUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mShieldLifeUp, tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetDestroyShieldUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return AtGrade(mSKILL_INFO.Get(tSkillNumber), &SKILL_DATA::mDestroyShieldUp, tSkillGrade);
}

/// From 20 down to 10, whatever the skill recovers.
int32_t S03_DATA_OBJECT::GetLifeRecoveryTime(int32_t tSkillNumber, int32_t tSkillGrade) const {
    // The rise runs from 0 to 10 and is taken off 20: with grades 1 to 11, grade 6 gives 20 - 5 =
    // 15. Grades past the highest go on below 10. An unknown skill gives 0, which Find makes
    // possible to tell apart.
    const SKILL_DATA* skill = mSKILL_INFO.Find(tSkillNumber);
    return skill ? 20 - ToInt(Rise(*skill, 0, 10, tSkillGrade)) : 0;
}

// Mana recovers on the same schedule as life, so a change to one changes both.
int32_t S03_DATA_OBJECT::GetManaRecoveryTime(int32_t tSkillNumber, int32_t tSkillGrade) const {
    return GetLifeRecoveryTime(tSkillNumber, tSkillGrade);
}

/// The two ways from tenths differ in the last bit.
float S03_DATA_OBJECT::GetRunSpeed(int32_t tSkillNumber, int32_t tSkillGrade) const {
    const SKILL_DATA& skill = mSKILL_INFO.Get(tSkillNumber);
    // Speeds are stored in tenths. Up to the learning grade the first value is multiplied by 0.1f,
    // above it the interpolated whole number is divided by 10. Merging the two branches would
    // change some results slightly.
    if (tSkillGrade <= skill.mNeedLearnPoint)
        return float(skill.mFastRunSpeed[0]) * 0.1f;
    // The value is made whole while still in tenths, so the speed moves in steps of 0.1. From 15
    // to 25 between grades 1 and 11, grade 6 gives 20 / 10 = 2.
    return float(AtGrade(skill, &SKILL_DATA::mFastRunSpeed, tSkillGrade)) / 10;
}

// Interpolates between place 1 of both rows and leaves the fraction in, unlike the element attack
// power below.
float S03_DATA_OBJECT::GetApplyAttackPower(int32_t tSkillNumber, int32_t tSkillGrade) const {
    const SKILL_DATA& skill = mSKILL_INFO.Get(tSkillNumber);
    return ExactAtGrade(skill, Value(skill.mAttackInfo, 1, 1), Value(skill.mAttackInfo, 2, 1), tSkillGrade);
}

int32_t S03_DATA_OBJECT::GetApplyElementAttackPower(int32_t tSkillNumber, int32_t tSkillGrade) const {
    const SKILL_DATA& skill = mSKILL_INFO.Get(tSkillNumber);
    // The two ends are place 2 of each row. As they are not a Pair, AtGrade cannot read them, and
    // its calculation is repeated here.
    const int32_t first = Value(skill.mAttackInfo, 1, 2), last = Value(skill.mAttackInfo, 2, 2);
    return first + ToInt(Rise(skill, first, last, tSkillGrade));
}

int32_t S03_DATA_OBJECT::GetCriticalUp(int32_t tSkillNumber, int32_t tSkillGrade) const {
    const SKILL_DATA& skill = mSKILL_INFO.Get(tSkillNumber);
    const auto& [first, last] = skill.mCriticalUp.items;
    // Halves go to the even neighbour, so a rise of 2.5 adds 2 and one of 3.5 adds 4. ToInt is
    // used for the other whole-number values, so this must not be folded into AtGrade.
    return first + RoundHalfEven(Rise(skill, first, last, tSkillGrade));
}

// Skill number 0 stands for an attack without a skill, whose reach depends on weapon and tribe.
// Any other number takes the skill's own radius, where a stored 25 means 2.5, and ignores both.
float S03_DATA_OBJECT::GetAttackRadius(int32_t tTribe, int32_t tWeapon, int32_t tSkillNumber) const {
    if (tSkillNumber != 0)
        return float(GET_RADIUS_WITH_SKILL_DATA(tSkillNumber)) * 0.1f;
    // Weapon 2 reaches equally far for every tribe, so it is settled before the tribe matters.
    if (tWeapon == 2)
        return 2.5f;
    // Comparing the two tests gives 1.5 when both hold or neither does. Tribe 2 gets 1.5 with
    // weapon 1 and 2 with the remaining weapons; the other tribes get 2 with weapon 1 and 1.5 with
    // the rest.
    return (tWeapon == 1) == (tTribe == 2) ? 1.5f : 2;
}

// The other tribes' icons lie 95 and 190 after the first one's, so 101 and 196 both become 6. An
// index outside these sets comes back unchanged.
int32_t S03_DATA_OBJECT::GetSKillIconIndex(int32_t skillIconIndex) const {
    // Each tribe has icons of its own for these, but players know the first tribe's.
    for (int32_t shared : {1, 6, 11, 16, 21})
        if (skillIconIndex == shared + 95 || skillIconIndex == shared + 190)
            return shared;
    return skillIconIndex;
}

void S03_DATA_OBJECT::LOAD_SKILL_HIT_FRAME() {
    Load(mSKILL_HIT_FRAME_DATA, {.name = "SKILL_HIT_FRAME_INFO",
                                 .width = 4,
                                 .loader = "LOAD_SKILL_HIT_FRAME",
                                 .tooLow = "<{1}> Invalid index({0})!!",
                                 .taken = "<{1}> Index({0}) is already exist!!"});
}

void S03_DATA_OBJECT::LOAD_BOSS_SKILL_INFO_FROM_CSV() {
    Load(mBOSS_SKILL_INFO,
         {.name = "BOSS_SKILL_INFO", .width = 7, .loader = "LOAD_BOSS_SKILL_INFO_FROM_CSV", .lowest = 1});
}

// Merges the options into items already loaded instead of keeping a table of its own, so it must
// run after mITEM_INFO is filled. Loading the items anew would call for running this again.
void S03_DATA_OBJECT::LOAD_ITEM_SKILL_OPTION_INFO_CSV() {
    constexpr TableKind kind = {
        .name = "ITEM_SKILL_OPTION_INFO", .width = 5, .numbered = true, .tooLow = "<{1}> Invalid mSeqNo({0})!!"};
    // Without the CSV the items keep the option values they have.
    if (!AssetLoad::CSVLoad(kind.name))
        return;
    // The rows are collected in a local list, which is dropped once the items have been updated.
    std::vector<SkillOption> options;
    Load(options, kind);
    for (const SkillOption& option : options) {
        // An option for an item that does not exist is passed over. If several rows name the same
        // item, the last one stays.
        if (ITEM_DATA* item = mITEM_INFO.Find(option.item)) {
            item->mSkillOptionDesc = option.description;
            item->mAddSkillCritical = option.critical;
        }
    }
}

// The stated number of hits is capped at the length of the frame list, so a total of 5 with three
// frames gives 3. A caller can loop up to this number over GET_SKILL_HIT_FRAMES without reading
// past its end.
int32_t S03_DATA_OBJECT::GET_SKILL_TOTALHIT_FRAME(int32_t mSkillIndex) const {
    return std::min(mSKILL_HIT_FRAME_DATA.Get(mSkillIndex).mTotalHit, GET_SKILL_HIT_FRAMES(mSkillIndex).Length());
}

// Returns the row's own list, not a copy, so the reference must not outlive the row.
const Fixed<int32_t, 3>& S03_DATA_OBJECT::GET_SKILL_HIT_FRAMES(int32_t mSkillIndex) const {
    return mSKILL_HIT_FRAME_DATA.Get(mSkillIndex).mHitFrame;
}

const BOSS_SKILL_INFO& S03_DATA_OBJECT::GET_BOSS_SKILL_INFO(int32_t skillIndex) const {
    return mBOSS_SKILL_INFO.Get(skillIndex);
}
