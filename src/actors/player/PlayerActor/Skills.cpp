/*
 * Tells what a character can do with a skill number and which motion goes with it. Equipment
 * skills count only while the worn weapon grants them; the rest count once UtilitySetting has
 * them. Attacks are sorted by AttackNumber, which depends on tribe and weapon, so a change of
 * weapon changes the answers. The last methods judge the moment instead: whether the target's
 * place suits the motion, whether chance lets the skill work, and whether enough monsters stand
 * near.
 */
#include "rules/Skills.h"
#include "actors/monster/EnemyActor.h"
#include "actors/player/PlayerAction.h"
#include "actors/player/PlayerActor.h"
#include "actors/player/PlayerActor/Aim.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Random.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "records/G_OBJECT_FOR_MONSTER.h"
#include "world/InGameManager.h"
#include "world/services/S04_UTILITY_OBJECT.h"

using namespace engine;

using namespace CommonSkills;

// Which skills the character has, how it moves with them, and whether they would help.

bool PlayerActor::IsGranted(int32_t skill) const {
    // The weapon comes from this actor, but the level from UtilitySetting, which is not told who
    // asks. All three tests must hold, so a granted skill of level 0 does not count.
    const int32_t weapon = AvatarInfo.mEquipInfo[S15_GAME_DEF::EQUIP_SLOT_05_WEAPON].mIndex;
    return UtilitySetting::Check_EquipmentSkill(skill) &&
           Data().GET_SKILL_ADD_LEVEL_HAVE_WITH_ITEM_DATA(weapon, skill) &&
           UtilitySetting::GetSpecialSkillLevel(skill) > 0;
}

bool PlayerActor::CheckSkillExist(int32_t tSkillIndex) const {
    return IsGranted(tSkillIndex) || UtilitySetting::HasSkill(tSkillIndex);
}

int32_t PlayerActor::GetSkillGrade(int32_t tSkillIndex) const {
    // An equipment skill may still have a level when the weapon no longer grants it; such a skill
    // gets grade 0.
    if (UtilitySetting::Check_EquipmentSkill(tSkillIndex))
        return IsGranted(tSkillIndex) ? UtilitySetting::GetSpecialSkillLevel(tSkillIndex) : 0;
    // A level below zero comes out as 0, so callers never see a negative grade.
    return std::max(UtilitySetting::GetCurrSkillLv(tSkillIndex), 0);
}

bool PlayerActor::CheckLockSkill(int32_t tSkillIndex) const {
    return UtilitySetting::HasSkill(tSkillIndex) && tSkillIndex == Data().GetLockSkillIndex(AvatarInfo.mTribe[0]);
}

bool PlayerActor::CheckFreeSkill(int32_t tSkillIndex) const {
    return UtilitySetting::HasSkill(tSkillIndex) && tSkillIndex == Data().GetFreeSkillIndex(AvatarInfo.mTribe[0]);
}

bool PlayerActor::CheckAttackSkill(int32_t tSkillIndex) const {
    // Of the equipment skills only the eleventh attack of this tribe and weapon counts, and it is
    // compared directly, without AttackNumber.
    if (UtilitySetting::Check_EquipmentSkill(tSkillIndex))
        return IsGranted(tSkillIndex) &&
               tSkillIndex == Data().GetAttack11SkillIndex(AvatarInfo.mTribe[0], AvatarInfo.mWeapon);
    return UtilitySetting::HasSkill(tSkillIndex) && AttackNumber(tSkillIndex) != 0;
}

bool PlayerActor::CheckBulletSkill(int32_t tSkillIndex) const {
    // Does not ask whether the character has the skill; callers must check that themselves.
    return AvatarInfo.mWeapon == 3 && !IsWide(AttackNumber(tSkillIndex));
}

// The callers here take 0 to mean that the skill is no attack of this tribe and weapon.
int32_t PlayerActor::AttackNumber(int32_t skill) const {
    return Data().GetSkillGradeBySkillIndex(AvatarInfo.mTribe[0], AvatarInfo.mWeapon, skill);
}

// The first match wins, and 0 means that there is no motion. Skills that need no weapon must stay
// above the weapon test.
int32_t PlayerActor::GetSkillMotionIndex(int32_t tSkillIndex) const {
    const S03_DATA_OBJECT& data = Data();
    const int32_t tribe = AvatarInfo.mTribe[0], weapon = AvatarInfo.mWeapon;
    const auto motion = [&](int32_t onFoot, int32_t riding) { return mVehicleActor ? riding : onFoot; };
    if (tSkillIndex == data.GetRecoverySkillIndex(tribe))
        return motion(48, 0);
    if (tSkillIndex == data.GetRunSkillIndex(tribe))
        return motion(PlayerAction::RunFast, 0);
    if (tSkillIndex == data.GetJumpSkillIndex(tribe))
        return motion(PlayerAction::LongJump, 0);
    if (tSkillIndex == data.GetLockSkillIndex(tribe))
        return motion(PlayerAction::LockTarget, 0);
    if (tSkillIndex == data.GetFreeSkillIndex(tribe))
        return motion(57, 0);
    if (data.CheckPartySkillIndex(tSkillIndex))
        return motion(58, 0);
    if (tSkillIndex == data.GetDamageSkillIndex(tribe))
        return motion(61, 117);
    if (tSkillIndex == Guardian || tSkillIndex == HighBuff || tSkillIndex == HighBuffSupport)
        return motion(62, 118);
    if (weapon == 0)
        return 0; // all others take one
    // Weapon 2 gives 64 on foot and 120 riding. Weapon 0 would land on 62, the motion of the
    // skills above, but has already returned.
    if (tSkillIndex == data.GetWeaponBuffSkillIndex(tribe, weapon) || data.CheckCommonBuffSkillIndex(tSkillIndex))
        return motion(62 + weapon, 118 + weapon);
    if (tSkillIndex == data.GetAttack11SkillIndex(tribe, weapon))
        return motion(PlayerAction::SpecialSkill, PlayerAction::SpecialSkillRiding);

    const int32_t attack = AttackNumber(tSkillIndex);
    if (attack == 0)
        return 0;
    // Attacks 1, 4, 6 and 9 take the first motion; 2, 3, 5, 7, 8 and 10 the second.
    const bool first = attack % 5 == 1 || attack % 5 == 4; // of the two motions on horseback
    const int32_t riding = IsWide(attack) ? 0 : first ? (weapon == 3 ? 124 : 123) : (weapon == 3 ? 125 : 106);
    // Ten numbers per weapon: weapon 1 has 66 for attack 1 and 75 for attack 10, and weapon 2 goes
    // on with 76.
    return motion(10 * weapon + 55 + attack, riding);
}

bool PlayerActor::CheckVaildTargetState(int32_t motionIndex, int32_t targetSort, int32_t targetServerNum,
                                        int32_t targetUniqueNum) const {
    constexpr float Highest = 6.5f;
    if (motionIndex != PlayerAction::SpecialSkill && motionIndex != PlayerAction::SpecialSkillRiding)
        return true;
    const Vec3 target = GetTargetLocate(targetSort, targetServerNum, targetUniqueNum);
    // The height may differ by 6.5 up or down, the limit included.
    return std::abs(target.y - GetCoord1().y) <= Highest &&
           !S04_UTILITY_OBJECT::Instance().IsCurrCheckOnWater(target, GetObjectHeight());
}

// The sign carries the outcome: a negative number means that the skill does not work this time.
// Actors other than the own player get it without a draw.
int32_t PlayerActor::GetSkillActiveIndex(int32_t skillIndex) const {
    const S03_DATA_OBJECT& data = Data();
    if (!IsOwn())
        return -skillIndex;
    // Skills without a rate work without a draw. The rate is in percent: at 30, a draw of 29.9
    // works and one of 30 does not.
    const bool works =
        !data.CheckSkillActiveRateHave(skillIndex) ||
        RandomFloat(0, 100) < data.GetSkillActiveRate(skillIndex, UtilitySetting::GetSpecialSkillLevel(skillIndex));
    return works ? skillIndex : -skillIndex;
}

bool PlayerActor::REGION_ATTACK_POSSIBLE_FOR_AUTO_HUNT(float tAttackRadius, int32_t tLimitAttackObjectNum) const {
    constexpr int32_t Neutral = 10; // a main type of guards
    if (!IsOwn() || AvatarInfo.mLifeInfo[1] < 1 || IsInMatch())
        return false;
    const S03_DATA_OBJECT& data = Data();
    const bool outlaw = AvatarInfo.mOutlawState != 0;
    int32_t count = 0;
    for (const Ref<EnemyActor>& monster : InGameManager::Instance()->Enemys) {
        const int32_t number = monster->MonsterInfo.mIndex;
        // Measured to the monster's edge: radius 10 and a monster of 2 reach 12, compared as 144
        // to spare the root.
        const float reach = tAttackRadius + monster->ObjectRadius;
        // Adds 1 or 0. Guards count only for outlaws, unless they are of the neutral type.
        count += monster->mValidState && monster->MonsterInfo.mLifeInfo[1] >= 1 &&
                 DistanceSquared(GetCoord1(), monster->GetCoord1()) <= reach * reach &&
                 (outlaw || data.GetMonsterMainType(number) == Neutral || !data.CHECK_GUARD_MONSTER(number));
        // Tested inside the loop, so without monsters the answer is false even for a limit of 0.
        if (count >= tLimitAttackObjectNum)
            return true;
    }
    return false;
}
