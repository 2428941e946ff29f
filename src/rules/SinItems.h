#pragma once

#include "engine/Engine.h"

struct G_AVATAR_INFO;
struct G_OBJECT_FOR_AVATAR;
struct ITEM_FACTOR;

/// Sin items, the state of sets, super power.
namespace UtilitySetting {

// Upgrades. The sin grades are counted from 1.

constexpr int32_t SIN_1 = 1, SIN_2 = 2, SIN_3 = 3, SIN_4 = 4, SIN_5 = 5, SIN_6 = 6, SIN_7 = 7;
constexpr int32_t EHANCE_MULTIPLE_VALUE = 3; // what players see of an improve step: "+3"
constexpr int32_t MAX_LIMIT_IMPROVE = 70;
constexpr int32_t MAX_LIMIT_IMPROVE_3SIN_SET = 33;
constexpr int32_t MAX_LIMIT_IMPROVE_3SIN_T1_SET = 40;
constexpr int32_t MAX_LIMIT_40_IMPROVE_COSTUME = 40;
constexpr int32_t SUPER_IMPROVE_VALUE = 50;
constexpr int32_t SUPER_IMPROVE_VALUE_3_SET = 20;
constexpr int32_t SUPER_IMPROVE_3SIN_TWO_DRAGON_EFFECT = 30;
constexpr int32_t SUPER_IMPROVE_4SIN_TWO_DRAGON_EFFECT = 25;
constexpr int32_t JEWEL_EXTRACT_COST = 200;
constexpr int32_t JEWEL_MELT_COST = 100000;
constexpr int32_t MAX_MELT_JEWEL_AMOUNT = 8;
constexpr int32_t MELT_JEWEL_STEP_7 = 7;
constexpr int32_t SUPER_MELT_STEP_8 = 8;

bool Check_3SinItem(const ITEM_FACTOR& item);
bool Check_4SinItem(const ITEM_FACTOR& item); // of the steps 4 to 6
bool Check_7SinItem(const ITEM_FACTOR& item);
bool IsWeaponCostumeEquipment(int32_t itemIndex);
/// The super level of one item, 0 to 5.
int32_t Get_SuperSinItem(const ITEM_FACTOR& itemInfo);
/// What six sin items worn together make: 0 nothing, 1 to 5 a super power.
int32_t Get_SinSetState(const Array<ITEM_FACTOR>& items);
int32_t Get_SinSetState(const G_AVATAR_INFO& tG_AVATAR_INFO);
int32_t Get_ActiveSuperPowerIndex(const Array<ITEM_FACTOR>& items);
int32_t Get_ActiveSuperPowerIndex(); // of the current character
/// Whether the weapon glows with it.
bool IsActiveSuperPower(const Array<ITEM_FACTOR>& equipInfo);
/// The dragons that the higher powers bring, 0 to 2.
int32_t GetDragonCount(const G_OBJECT_FOR_AVATAR& avatarInfo);
/// A new effect for the character's body; missing without a power, and on a mount.
Ref<SceneObject> LoadSuperPowerBodyEffect(const Array<ITEM_FACTOR>& itemInfos, int32_t tribe, bool isRiding);

/// A sin item's grade, which is its step; 0 for any other item.
int32_t Get_SinLevelState(int32_t itemIndex);

} // namespace UtilitySetting
