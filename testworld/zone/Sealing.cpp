/*
 * Decides whether a sealing or releasing touch works on a monster or another player, tells of the
 * hit or miss, and then holds or frees the target.
 */
#include "testworld/zone/Sealing.h"

#include "data/S03_DATA_OBJECT.h"
#include "testworld/zone/Fights.h"
#include "testworld/zone/Skills.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

/// Bosses and what is built do not feel it.
bool Feels(const Monster& monster) {
    return !monster.still && !Data().CHECK_BOSS_MONSTER(monster.seen.mIndex);
}

} // namespace

bool Touch(Zone& zone, Side target, int32_t action, int32_t skill) {
    const S03_DATA_OBJECT& data = Data();
    const int32_t tribe = zone.own.mTribe[0], grade = GradeOf(zone, skill);
    const bool seals = skill == data.GetLockSkillIndex(tribe);
    // Which skills these are depends on the tribe; one not learnt, of grade 0, is not handled here
    // either.
    if (grade == 0 || (!seals && skill != data.GetFreeSkillIndex(tribe)))
        return false;
    Monster* monster = target.sort == MonsterSort ? FindMonster(zone, target.index) : nullptr;
    Stroller* other = target.sort == PlayerSort ? FindStroller(zone, target.index) : nullptr;
    const int32_t percent = seals ? data.GetStunAttack(skill, grade) : data.GetStunDefense(skill, grade);
    const bool feels = other ? other->look.mLifeInfo[1] > 0 : monster && Feels(*monster);
    // With 30 percent, rolls of 0 to 29 work.
    const bool works = feels && int32_t(zone.chance() % 100) < percent;
    const int32_t kind = !works ? HitKind::Missed : seals ? HitKind::Locks : HitKind::Frees;
    TellHit(zone, target, kind, {PlayerSort, Zone::OwnIndex}, action, 0);
    // Freeing is a hold of 0 seconds.
    const double seconds = seals ? data.GetBuffTime(skill, grade) : 0;
    if (works)
        monster ? Hold(zone, *monster, seconds) : Hold(zone, *other, seconds);
    // True after a miss as well: the skill was dealt with.
    return true;
}

} // namespace testworld
