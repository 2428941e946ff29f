#pragma once

#include <cstdint>

struct G_AVATAR_INFO;
struct ITEM_FACTOR;

/// Equipment slots, and what the inventory holds.
namespace UtilitySetting {

/// Where an item is worn by the current character; -1 when it cannot be. An earring or a decoration takes the
/// place of one of its own step, else an empty place, else the first.
int32_t GetItemEquipmentSlotIndex(int32_t itemIndex);
int32_t GetEarring2SlotIndex(int32_t itemIndex);
/// The second number is the first slot behind the holder, the third the same within mEquipInfo_2.
int32_t GetEquip2SlotIndex(int32_t itemIndex, int32_t equipSlotDefalutIndex, int32_t startIndex);
/// The socket that a weapon costume takes: that of the one with its own step, else the first empty one; -1 for none.
int32_t GetWeaponCostumeSocket(int32_t itemIndex);
/// The slot of a decoration, by its place in mEquipInfo_2.
int32_t GetInnerEquipmentSlotIndex(int32_t equipInfo_2_Index);
ITEM_FACTOR GetEquipItemFactor(const G_AVATAR_INFO& avata, int32_t equipSlotIndex);
ITEM_FACTOR GetEquipItemFactor(int32_t equipSlotIndex);
/// Whether that inventory slot holds the item; slot 0 asks for any that is open.
bool IsContainInventoryInfo(int32_t itemIndex, int32_t invenIndex);
/// Over all slots, locked ones included.
int32_t GetOccupiedInventorySize();
void ForceToEmptyItem(int32_t itemInfoSlotIndex);
bool IsWristType(int32_t typeNum);

} // namespace UtilitySetting
