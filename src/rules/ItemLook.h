#pragma once

#include "engine/Engine.h"

#include <string>

struct ITEM_FACTOR;

/// Grades, colours, icons and marks of items.
namespace UtilitySetting {

// How the names of the materials begin in which weapons glow.
constexpr const char* LOW_ENHANCE_EF_NAME = "Mat_weapon_Blue_";
constexpr const char* MEDIUM_ENHANCE_EF_NAME = "Mat_weapon_Purple_";
constexpr const char* HIGH_ENHANCE_EF_NAME = "Mat_weapon_Red_";
constexpr const char* MAX_ENHANCE_EF_NAME = "Mat_weapon_Red_";

/// How a grade is shown.
struct GradeLook {
    int32_t word; // a text
    Color name, slot;
    const char* tag; // colours the text after it
    bool smokes;     // behind the item
};

const GradeLook& LookOf(int32_t grade);
std::string FrameName(int32_t grade);
/// The grade of a costume, which follows from how many options it has: 1, 3 or 4.
int32_t CostumeGrade(int32_t options);
int32_t CostumeGrade(const ITEM_FACTOR& costume);

/// The name of an icon, by its number.
std::string GET_ITEM_2DSPR_NAME(int32_t sprIndex);
std::string ItemIcon(int32_t itemIndex); // the name of an item's own
/// 1 to 4; 0 for an unknown item. The second knows the grades of costumes.
int32_t GetItemGrade(int32_t itemIndex);
int32_t GetItemGrade(const ITEM_FACTOR& item);
std::string GetItemGradeBGName(int32_t itemIndex); // the frame of its slot
std::string GetItemGradeLocalMessage(int32_t itemIndex);
std::string GetItemGradeLocalMessage(const ITEM_FACTOR& item);
std::string GetItemTypeLocalMessage(int32_t itemIndex);
std::string GetItemTribeLocalMessage(int32_t itemIndex); // who may use it
Color GetItemGradeColor(int32_t itemIndex);
/// A tag that colours the text after it.
std::string GetItemGradeColor_Hex(int32_t itemIndex);

/// Whether a cap has had its look changed.
bool IsChangedCapItem(const ITEM_FACTOR& item);

// What an enhanced weapon glows in; missing below the first step
Ref<Material> WeaponEnhanceMaterial(int32_t improve);
Ref<Material> WeaponEnhanceMaterial_New(int32_t improve);
Ref<Material> WeaponSpiritMaterial(int32_t improve);
Ref<Material> WeaponSpiritMaterial_New(int32_t improve);

} // namespace UtilitySetting
