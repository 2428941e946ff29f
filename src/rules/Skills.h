#pragma once

#include "engine/Engine.h"

#include <string>

struct G_AVATAR_INFO;
struct ITEM_DATA;

/// Skills that characters of every tribe can have.
namespace CommonSkills {

constexpr int32_t GreatPartySkill = 80, Guardian = 82, HighBuff = 83, HighBuffSupport = 105;

} // namespace CommonSkills

/// Skills and their special levels.
namespace UtilitySetting {

// Of the current character

int32_t GetCurrSkillLv(int32_t skillIndex);     // -1 when it has not learned it
bool IsContainNetSkillInfo(int32_t skillIndex); // 0 asks for room to learn another
bool HasSkill(int32_t skillIndex);
// Those with a button of their own
bool HasBuffSkill(); // for the weapon in hand, or its tribe's
bool HasHighBuffSkill();
bool HasChargingSkill();
/// Whether equipment grants it.
inline bool Check_EquipmentSkill(int32_t skillIndex) {
    return skillIndex >= 143 && skillIndex <= 145;
}
/// Whether the weapon and the rest of the equipment grant this one now.
bool HasEquipmentSkill(int32_t skillIndex);
bool HasEquipmentSkill(const G_AVATAR_INFO& avatar, int32_t skillIndex);
int32_t SkillPointsForNextLevel(int32_t skillIndex);
bool IsTooWildForRiders(int32_t skillIndex);
/// Whether it lies on a hot key of the weapon in hand.
bool IsContainHotkeySkillInfo(int32_t skillIndex);
bool IsPossibleToReservationHotSKill(int32_t skillIndex);
bool IsCurrSkillTypeAttack(int32_t skillIDX);
/// What the skill table's conditions are compared with: type 0 asks for the tribe, any other for tribe and weapon.
int32_t FindCurrCharacterSkillTribeCondition(int32_t type, int32_t skillDatasIndex);
/// Whether it is for the weapon in hand; not for skills that need none.
bool SuitsWeapon(int32_t skillIndex);
/// How far it reaches, as pages tell it.
std::string RangeText(int32_t skillIndex);
std::string GET_SKILL_2DSPR_NAME(int32_t sprIndex);
std::string SkillIcon(int32_t skillIndex); // the name of its picture
/// The same skill of the second tribe.
int32_t SkillChangeIndex(int32_t index);

// Jewels in weapons raise special skills. Each has an option, 1 to 28, that belongs to one skill of one weapon.

int32_t GetSpecialSkillIndex(int32_t specialOptionIndex);
bool IsCorrectSkillInWeapon(const ITEM_DATA& weapon, int32_t specialOptionIndex);
/// The socket of the weapon that may hold the skill's jewel, and the jewel in it; 0 for none.
int32_t GetSpecialSkillWeaponJewelSlot(int32_t skillIndex);
int32_t GetSpecialSkillJewelIndex(const G_AVATAR_INFO& avatar, int32_t findSkillIndex);
int32_t GetPetJewelSkillLevel(int32_t skillIndex, const Array<int32_t>& socketInfo);
/// The levels that all equipment and jewels add to a skill.
int32_t GetSpecialSkillLevel(int32_t checkSkillIndex);
int32_t GetSpecialSkillLevel(const G_AVATAR_INFO& avatar, int32_t checkSkillIndex);
std::string GetSpecialOptionText(int32_t currentJewelIndex);

} // namespace UtilitySetting
