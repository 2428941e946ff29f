/*
 * Maps a tribe and a weapon to skill numbers through constant tables, and in one case maps a skill
 * back to its attack slot. Nothing here reads the loaded tables, so these methods work before any
 * CSV is loaded. The numbers have to agree with those of the skill table, since they serve as its
 * keys.
 */
#include "data/S03_DATA_OBJECT.h"

// Which skill a tribe has for what, with which weapon.

namespace {

/// Three skills of each tribe's weapon kinds, one tribe after another.
using OfWeapons = int32_t[9];
// One row for each attack slot, starting with attack 01. Within a row the values go by tribe and
// then by weapon, and their order matters: the second tribe's first two are not ascending (31,
// 27), so the rows must not be sorted.
constexpr OfWeapons Attacks[] = {
    {8, 12, 16, 31, 27, 35, 46, 50, 54},           {9, 13, 17, 32, 28, 36, 47, 51, 55},
    {10, 14, 18, 33, 29, 37, 48, 52, 56},          {58, 60, 62, 66, 64, 68, 70, 72, 74},
    {59, 61, 63, 67, 65, 69, 71, 73, 75},          {85, 87, 89, 93, 91, 95, 97, 99, 101},
    {86, 88, 90, 94, 92, 96, 98, 100, 102},        {112, 113, 114, 116, 115, 117, 118, 119, 120},
    {121, 123, 125, 129, 127, 131, 133, 135, 137}, {122, 124, 126, 130, 128, 132, 134, 136, 138},
};
// Laid out like one row of Attacks, so OfWeapon reads it too.
constexpr OfWeapons WeaponBuffs = {11, 15, 19, 34, 30, 38, 49, 53, 57};

/// Whatever is neither the first nor the second counts as the third.
int Third(int32_t number) {
    // Turns 1, 2, 3 into 0, 1, 2. Since 0, negative and larger numbers also give 2, the result is
    // always a valid position among three.
    return number == 1 || number == 2 ? number - 1 : 2;
}
int32_t OfTribe(const int32_t (&skills)[3], int32_t tribe) {
    return skills[Third(tribe)];
}
// Tribe 2 with weapon 3 gives 1 * 3 + 2 = 5, which is skill 35 in the first row of Attacks. The
// largest position is 2 * 3 + 2 = 8, the last of nine.
int32_t OfWeapon(const OfWeapons& skills, int32_t tribe, int32_t weapon) {
    return skills[Third(tribe) * 3 + Third(weapon)];
}

} // namespace

// The tribes' numbers lie 19 apart here and in the six getters that follow. An unknown tribe gets
// the third one's skill, here 39.
int32_t S03_DATA_OBJECT::GetRecoverySkillIndex(int32_t tTribe) const {
    return OfTribe({1, 20, 39}, tTribe);
}

int32_t S03_DATA_OBJECT::GetRunSkillIndex(int32_t tTribe) const {
    return OfTribe({2, 21, 40}, tTribe);
}

int32_t S03_DATA_OBJECT::GetJumpSkillIndex(int32_t tTribe) const {
    return OfTribe({3, 22, 41}, tTribe);
}

int32_t S03_DATA_OBJECT::GetLockSkillIndex(int32_t tTribe) const {
    return OfTribe({4, 23, 42}, tTribe);
}

int32_t S03_DATA_OBJECT::GetFreeSkillIndex(int32_t tTribe) const {
    return OfTribe({5, 24, 43}, tTribe);
}

int32_t S03_DATA_OBJECT::GetDamageSkillIndex(int32_t tTribe) const {
    return OfTribe({6, 25, 44}, tTribe);
}

int32_t S03_DATA_OBJECT::GetTribeCommonBuffSkillIndex(int32_t tTribe) const {
    return OfTribe({7, 26, 45}, tTribe);
}

// The attack number in the name is one more than the row used, up to attack 10 in row 9.
int32_t S03_DATA_OBJECT::GetAttack01SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[0], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack02SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[1], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack03SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[2], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack04SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[3], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack05SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[4], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack06SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[5], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack07SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[6], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack08SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[7], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack09SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[8], tTribe, tWeapon);
}

int32_t S03_DATA_OBJECT::GetAttack10SkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(Attacks[9], tTribe, tWeapon);
}

// This attack does not depend on the weapon: tribes 1 to 3 give 143 to 145. Unlike the other
// lookups, an unknown tribe gives -1 instead of the third tribe's skill.
int32_t S03_DATA_OBJECT::GetAttack11SkillIndex(int32_t tTribe, int32_t) const {
    return tTribe >= 1 && tTribe <= 3 ? 142 + tTribe : -1;
}

int32_t S03_DATA_OBJECT::GetWeaponBuffSkillIndex(int32_t tTribe, int32_t tWeapon) const {
    return OfWeapon(WeaponBuffs, tTribe, tWeapon);
}

// Looks only at the skills of the given tribe and weapon. For tribe 1 and weapon 1, skill 58
// stands in row 3 and gives 4, while skill 12 gives 0 because it belongs to weapon 2. Attack 11 is
// not in the table and gives 0 as well.
int32_t S03_DATA_OBJECT::GetSkillGradeBySkillIndex(int32_t tTribe, int32_t tWeapon, int32_t tSkillIndex) const {
    for (int slot = 0; slot < int(std::size(Attacks)); ++slot)
        if (OfWeapon(Attacks[slot], tTribe, tWeapon) == tSkillIndex)
            return slot + 1;
    return 0;
}

bool S03_DATA_OBJECT::CheckPartySkillIndex(int32_t tSkillIndex) const {
    return tSkillIndex >= 79 && tSkillIndex <= 81;
}

// The first three are the numbers GetTribeCommonBuffSkillIndex returns, so both places have to
// change together.
bool S03_DATA_OBJECT::CheckCommonBuffSkillIndex(int32_t tSkillIndex) const {
    constexpr int32_t buffs[] = {7, 26, 45, 82, 83, 105};
    return std::ranges::find(buffs, tSkillIndex) != std::end(buffs);
}
