/*
 * Moves a character to another tribe for gold. ChangeTribe makes all its checks before it changes
 * anything, so a refusal leaves the character as it was. It then joins the tribe, translates the
 * skills and sends the character home, in that order, since the later steps depend on the new
 * tribe.
 */
#include "testworld/TribeChange.h"

#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/TribeChange.h"
#include "testworld/zone/Travel.h"

namespace testworld {
namespace {

using TribesSkill = int32_t (S03_DATA_OBJECT::*)(int32_t tribe) const;
constexpr TribesSkill OfTribes[] = {
    &S03_DATA_OBJECT::GetRecoverySkillIndex,       &S03_DATA_OBJECT::GetRunSkillIndex,
    &S03_DATA_OBJECT::GetJumpSkillIndex,           &S03_DATA_OBJECT::GetLockSkillIndex,
    &S03_DATA_OBJECT::GetFreeSkillIndex,           &S03_DATA_OBJECT::GetDamageSkillIndex,
    &S03_DATA_OBJECT::GetTribeCommonBuffSkillIndex};

using WeaponsSkill = int32_t (S03_DATA_OBJECT::*)(int32_t tribe, int32_t weapon) const;
constexpr WeaponsSkill OfWeapons[] = {
    &S03_DATA_OBJECT::GetAttack01SkillIndex, &S03_DATA_OBJECT::GetAttack02SkillIndex,
    &S03_DATA_OBJECT::GetAttack03SkillIndex, &S03_DATA_OBJECT::GetAttack04SkillIndex,
    &S03_DATA_OBJECT::GetAttack05SkillIndex, &S03_DATA_OBJECT::GetAttack06SkillIndex,
    &S03_DATA_OBJECT::GetAttack11SkillIndex, &S03_DATA_OBJECT::GetWeaponBuffSkillIndex};

/// Each tribe has its own skill for the same purpose, with the same kind of weapon. All share the others.
int32_t SameSkill(int32_t skill, int32_t from, int32_t to) {
    // The lookup that gives this skill for the old tribe tells its purpose, and the same lookup
    // then answers for the new one. If GetRunSkillIndex gave 12 for tribe 1 and 47 for tribe 2, 12
    // would become 47. The first match wins.
    for (const TribesSkill of : OfTribes)
        if ((Data().*of)(from) == skill)
            return (Data().*of)(to);
    for (const WeaponsSkill of : OfWeapons)
        for (int32_t weapon = 1; weapon <= 3; ++weapon)
            if ((Data().*of)(from, weapon) == skill)
                return (Data().*of)(to, weapon);
    return skill;
}

void ChangeSkills(G_AVATAR_INFO& character, int32_t before) {
    constexpr int32_t forHunting = 6; // the first of those options
    const auto change = [&](int32_t& skill) { skill = SameSkill(skill, before, character.mTribe[0]); };
    // Only the first column holds skills to translate; the rest of each row moves over unchanged.
    for (int32_t row = 0; row < character.mSkillInfo.Length(0); ++row)
        change(character.mSkillInfo(row, 0));
    std::ranges::for_each(character.mSkillHotkeyInfo, change);
    std::for_each_n(character.mAutoHuntInfo.begin(), forHunting, change);
}

} // namespace

int32_t ChangeTribe(G_AVATAR_INFO& character, int32_t tribe) {
    // NotThere is 9 and NoGold 10, counting on from SameTribe.
    enum Result : int32_t { Changed, SameTribe = 8, NotThere, NoGold };
    constexpr int32_t costs = 710, admits = 710; // rows of the contents table; the second before those of the tribes
    // The old tribe is saved now because ChangeSkills needs it after joining.
    const int32_t cost = Data().GET_CONTENTS_DATA(costs).GetOption(0), before = character.mTribe[0],
                  look = AVATAR_EXTENSIONS::GetTribe_Look(character);
    if (tribe == look)
        return SameTribe;
    // A character that looks like tribe 2 is checked against row 712, whose mScales list the
    // tribes it may join.
    if (std::ranges::count(Data().GET_CONTENTS_DATA(admits + look).mScales, tribe) == 0)
        return NotThere;
    if (character.mGoldMoney < cost)
        return NoGold;
    character.mGoldMoney -= cost;
    UtilitySetting::JoinTribe(character, tribe, Data().LOAD_ITEM_EXCHANGE_CSV());
    // Must follow JoinTribe: it takes the new tribe from mTribe[0], and with the old one still
    // there every skill would map to itself.
    ChangeSkills(character, before);
    ArriveIn(character, HomeOf(character));
    return Changed;
}

} // namespace testworld
