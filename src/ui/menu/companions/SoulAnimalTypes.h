#pragma once

#include "ui/character/upgrade/UIEnhanceEquipInfos.h"

#include <string>

/// What the list of a soul animal's things shows. The first three are also the sockets of the animal's record.
enum class ANIMAL_EQUIP_TYPE : int32_t { None = -1, HELMET, SADDLE, GLOVE, ENHANCE /* stones */ };

/// Where a piece was chosen: on the animal, or in the bag.
enum class SLOT_TYPE : int32_t { NONE = -1, EQUIPMENT = 200, INVENTORY = 201 };

/// What animals and their equipment raise; each number is also that of its name.
enum class STAT_TYPE : int32_t {
    AttackPower = 100123,
    DefensePower = 100151,
    AttackSuccess = 100124,
    AttackBlock = 100152,
    ElementAttackPower = 100153,
    ElementDefensePower = 100154,
    LifeUp = 100102,
    ManaUp = 100103,
    MAX = 100104 // none
};

std::string GetStatLabel(STAT_TYPE stat);
int32_t StatOfPiece(int32_t itemIndex, STAT_TYPE stat);

using StatTexts = std::vector<std::pair<STAT_TYPE, std::string>>;
/// One in each row; those left over are hidden.
void ShowStats(const Array<UIEnhanceEquipInfos::BaseOptionset>& rows, const StatTexts& stats);
