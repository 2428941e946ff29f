#pragma once

#include "engine/Engine.h"

#include <span>

enum class E_STAT_TYPE : int32_t;
struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;
struct ITEM_FACTOR;

/// Riding animals, models of vehicles, equipment of soul animals.
namespace UtilitySetting {

// Soul animals

constexpr int32_t SOUL_ANIMAL_MAX_HUNGRY = 100000; // fed to the full
int32_t FeedSlot();                                // of the bag, where something to feed them with lies; -1 for none

/// Whether it is a soul animal's helmet, saddle or gloves.
bool IsValidSoulAnimalEquip(int32_t itemIndex);

bool IsRidingAnimal(int32_t itemIndex); // the item is an animal that can be ridden
bool IsRidingAnimal(const ITEM_FACTOR& animal, int32_t animalSummonState);
bool IsRidingAnimal(const G_AVATAR_INFO& avatarInfo);
bool IsRidingAnimal(const G_OBJECT_FOR_AVATAR& avatarInfo);
bool IsRidingAnimal(); // the current character

// Models. An animal looks like another item when it is a war horse or fully equipped; -1 stands for no model.

int32_t GetAnimalModelType(int32_t itemIndex);
int32_t GetVehicleModelType(int32_t itemIndex);

// An animal's helmet, saddle and gloves, item types 40 to 42, in its first three sockets: their numbers, from the plain
// one to the best

constexpr int32_t HELMET_BASE_INDEX = 3501, HELMET_MAX_INDEX = 3516;
constexpr int32_t SADDLE_BASE_INDEX = 3601, SADDLE_MAX_INDEX = 3616;
constexpr int32_t GLOVE_BASE_INDEX = 3701, GLOVE_MAX_INDEX = 3716;
constexpr int32_t BestAnimalEquip = HELMET_MAX_INDEX - HELMET_BASE_INDEX; // improve

inline bool IsValidSoulAnimalEquipByType(int32_t typeNum) {
    return typeNum >= 40 && typeNum <= 42;
}
bool IsValidSoulAnimalEquip(int32_t type, int32_t itemID);
int32_t GetSoulAnimalEquipImprove(int32_t itemID);               // 0 for any other item
int32_t GetSoulAnimalEquipImprove(int32_t type, int32_t itemID); // -1 for any other item
int32_t GetMaxEnhancedAnimalEquipIndex(int32_t typeNum);
bool IsCanEnhancedSoulAnimalEquip(int32_t itemID);
bool IsEnhanceableAnimalEquip(int32_t itemIndex);
int32_t GetSoulAnimalEquipEnhancedID(int32_t itemID, int32_t addedLv);
int32_t GetSoulAnimalEquipEnhancedImprove(int32_t itemID, int32_t addedLv);
/// What enhances them. A failure with a divine one leaves the piece as it was.
bool IsAnimalEquipStone(int32_t itemIndex);
bool IsDivineAnimalEquipStone(int32_t itemIndex);
int32_t GetSoulAnimalMinimumEquipImprove(const Array<int32_t>& socket);
int32_t GetSoulAnimalMinimumEquipImprove(const ITEM_FACTOR& animal);
bool IsSoulAnimalHasEquipment(const ITEM_FACTOR& animal);
bool IsCanUseSaddle(const ITEM_FACTOR& animal);

/// What the animal adds to a stat whatever the character has; -1 for a stat that it never adds to.
int32_t GetFixedAnimalStatValue(E_STAT_TYPE type, const ITEM_FACTOR& itemFactor);
int32_t GetFixedAnimalStatValue(E_STAT_TYPE type, int32_t itemIndex, int32_t improve, int32_t experience,
                                int32_t hungry);
std::span<const E_STAT_TYPE> Get_AnimalStatHave(int32_t animalIndex);

} // namespace UtilitySetting
