#pragma once

#include <cstdint>
#include <string>

struct ITEM_FACTOR;

/// Using items: potions, skill books, restrictions, melting, pet models.
namespace UtilitySetting {

bool IsCurrSelectItemIsStatPotion(int32_t itemIndex);
// Each kind of potion that raises a stat for good can be drunk a limited number of times.
int32_t GetStatPotion(int32_t itemIndex); // how many the current character has drunk of its kind
bool IsPossibleToUseStatPotion(int32_t itemIndex);
/// Whether it raises a stat, and he has drunk as many of its kind as anybody can.
bool HasDrunkEnough(int32_t itemIndex);
bool IsCurrSelectItemSkillBook(int32_t itemIndex);
bool IsSkillBookTribeMatch(int32_t itemIndex);
/// Whether the current character has the points to learn what the book teaches.
bool IsPossibleToUseSkillBook(int32_t itemIndex);
/// True when the current character may NOT use the item: its slot is marked then.
bool IsAvailableItem(int32_t ItemIndex);

bool IsPossibleMelt(int32_t itemIndex, int32_t currMelt);
/// What remains of a melt when the item turns into this one.
int32_t Get_MeltLimit(int32_t resultItemIndex, int32_t currMelt);

std::string GetMystic3dDataPath(int32_t pet3DIndex, int32_t modelIndex);
/// Which model a pet shows, 1 to 6, when it has grown so many percent.
int32_t GetMysticModelName(const ITEM_FACTOR& petData, double petExpreience);
bool CHECK_CAN_PET_JEWEL_INSTALL(int32_t itemIndex);

} // namespace UtilitySetting
