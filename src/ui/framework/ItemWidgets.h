#pragma once

#include "engine/Engine.h"

struct ITEM_FACTOR;

/// Widgets that tell what an item is.
namespace UtilitySetting {

/// What an item slot marks: a combined costume, a changed cap.
enum class ITEM_MARK : int32_t { NONE, COMBINED, CAP_CHANGED };

/// What shops and slots use. The smoke behind the item takes the colour, and shows for high grades only.
Color GetShopItemGradeColor_New(int32_t itemIndex, const Ref<Sprite>& sp_smoke);
Color GetShopItemGradeColor_ForCostume(int32_t grade, const Ref<Sprite>& sp_smoke);

/// What stands for it in a list. A single one needs no amount.
void ShowItemFace(const ITEM_FACTOR& item, const Ref<Sprite>& icon, const Ref<Sprite>& frame, const Ref<Label>& name,
                  const Ref<Label>& amount);
/// Hides it for no item.
void ShowItemIcon(const Ref<Sprite>& icon, int32_t itemIndex);
/// The frame of its grade, which for costumes follows from their options.
void ShowGradeFrame(const Ref<Sprite>& frame, const ITEM_FACTOR& item);
void SetActiveItemMarkIcon(const Ref<Sprite>& iconSprite, const ITEM_FACTOR& item);
void SetActiveItemMarkIcon(const Ref<Sprite>& iconSprite, bool isActive, ITEM_MARK itemMark);
void SetCostumeGradeBgSpr(const Ref<Sprite>& spr, const ITEM_FACTOR& itemdata);
void SetCostumeGradeBgSpr(const Ref<Sprite>& spr, int32_t costumeGrade);
void SetCostumeGradeLabel(const Ref<Label>& label, const ITEM_FACTOR& itemdata);
/// Here the smoke shows for every grade.
void SetCostumeGradeSmokeBgColor(const Ref<Sprite>& spr, const ITEM_FACTOR& itemdata);

} // namespace UtilitySetting
