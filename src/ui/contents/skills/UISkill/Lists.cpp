/*
 * Builds the list of skills for a tab and puts it in order. Fixed skills come first, looked up by
 * tribe, weapon and level, and then the learned ones that BelongsTo accepts. setSkillListSort
 * finally orders them by hot key and level. All of it reads the current avatar, so the list holds
 * only for the weapon and level at the time of the call.
 */
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/Skills.h"
#include "ui/contents/skills/UISkill.h"

using namespace UtilitySetting;

// Which skills a tab shows, and in which order.

namespace {

// One more than the number of the tab: attack is tab 1 but type 2.
enum SkillType : int32_t { Common = 1, Attack, Buff, Special };

constexpr int32_t Everybody = 1; // as a condition

bool SuitsTribe(int32_t skill) {
    const int32_t tribe = Data().GET_TRIBE_INFO_1_WITH_SKILL_DATA(skill);
    return tribe == Everybody || tribe == FindCurrCharacterSkillTribeCondition(0, skill);
}

bool SuitsCharacter(int32_t skill) {
    // Tribe and weapon must both fit, but a second condition of Everybody spares the skill the
    // weapon check.
    return SuitsTribe(skill) && (Data().GET_TRIBE_INFO_2_WITH_SKILL_DATA(skill) == Everybody || SuitsWeapon(skill));
}

/// Shown before the character has learned them, too.
std::vector<int32_t> FixedSkills(int32_t tab) {
    constexpr int32_t LevelForGreatAttacks = 40;
    const S03_DATA_OBJECT& data = Data();
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t tribe = own.mTribe[0], weapon = own.mWeapon;
    if (tab == UISkill::BUFF_SKILL)
        return {data.GetDamageSkillIndex(tribe), data.GetTribeCommonBuffSkillIndex(tribe),
                data.GetWeaponBuffSkillIndex(tribe, weapon)};
    if (tab == UISkill::SPECIAL_SKILL) {
        // The lookup gives -1 for none, which must not become a row.
        const int32_t special = data.GetAttack11SkillIndex(tribe, weapon);
        return special != -1 && SuitsWeapon(special) ? std::vector{special} : std::vector<int32_t>{};
    }
    if (tab != UISkill::ATTACK_SKILL)
        return {};
    std::vector skills = {data.GetLockSkillIndex(tribe), data.GetFreeSkillIndex(tribe),
                          data.GetAttack01SkillIndex(tribe, weapon), data.GetAttack02SkillIndex(tribe, weapon),
                          data.GetAttack03SkillIndex(tribe, weapon)};
    // At level 39 the tab has five fixed skills, from level 40 on seven.
    if (own.mLevel >= LevelForGreatAttacks)
        skills.insert(skills.end(),
                      {data.GetAttack04SkillIndex(tribe, weapon), data.GetAttack05SkillIndex(tribe, weapon)});
    return skills;
}

bool BelongsTo(int32_t tab, int32_t skill) {
    const S03_DATA_OBJECT& data = Data();
    const int32_t type = data.GET_TYPE_INFO_1_WITH_SKILL_DATA(skill);
    switch (tab) {
    case UISkill::COMMON_SKILL:
        return data.CheckPartySkillIndex(skill) || type == Common;
    case UISkill::ATTACK_SKILL:
        return type == Attack && SuitsCharacter(skill);
    case UISkill::BUFF_SKILL:
        // Common buffs pass whatever the weapon; others need the type and a fitting weapon.
        return data.CheckCommonBuffSkillIndex(skill) || (type == Buff && SuitsWeapon(skill));
    default:
        // The special tab ends here, so learned skills add nothing to its fixed one.
        return false;
    }
}

} // namespace

void UISkill::setCurrActivateSkillSetIndexs(int32_t kind) {
    std::vector<int32_t>& skills = currActivateSkillIndexs;
    skills.clear();
    // A fixed skill that is also learned keeps its first place and gets one row.
    const auto add = [&](int32_t skill) {
        if (std::ranges::find(skills, skill) == skills.end())
            skills.push_back(skill);
    };
    std::ranges::for_each(FixedSkills(kind), add);
    const Array<int32_t>& learned = GET_CURRENT_AVATAR().mSkillInfo;
    for (int32_t row = 0; row < learned.Length(0); ++row)
        if (const int32_t skill = learned(row, 0); skill >= 1 && BelongsTo(kind, skill))
            add(skill);
    setSkillListSort();
}

void UISkill::setSkillListSort() {
    // Lifts skills on a key above the rest as long as levels stay below 1000: level 3 on a key
    // counts 1003 and precedes level 20 without one.
    constexpr int32_t OnKey = 1000;
    std::vector<SkilSortlInfo> sorted;
    for (const int32_t skill : currActivateSkillIndexs)
        sorted.push_back({skill, GetCurrSkillLv(skill) + (IsContainHotkeySkillInfo(skill) ? OnKey : 0)});
    // Stable, so skills with equal points stay as they were added, fixed ones first.
    std::ranges::stable_sort(sorted, std::greater(), &SkilSortlInfo::sortPoint);
    std::ranges::transform(sorted, currActivateSkillIndexs.begin(), &SkilSortlInfo::skillIndex);
}

int32_t UISkill::getCurrSkillDataStartIndex(int32_t type) {
    const auto belongs = [&](int32_t skill) {
        const int32_t skillType = Data().GET_TYPE_INFO_1_WITH_SKILL_DATA(skill);
        if (type == ATTACK_SKILL)
            return skillType == Attack && SuitsCharacter(skill);
        // Goes by type alone, without the checks for party skills and common buffs in BelongsTo.
        return skillType == (type == COMMON_SKILL ? Common : type == BUFF_SKILL ? Buff : Special);
    };
    const Array<int32_t>& learned = GET_CURRENT_AVATAR().mSkillInfo;
    for (int32_t row = 0; row < learned.Length(0); ++row)
        if (learned(row, 0) >= 1 && belongs(learned(row, 0)))
            return row;
    // Also the answer when no row fits, the same as for a match in the first row.
    return 0;
}
