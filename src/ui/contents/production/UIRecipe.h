#pragma once

#include "core/SELECT_ITEM_DATA.h"
#include "ui/framework/popups/UISubPopupBase.h"

/// Makes an item by a recipe.
class UIRecipe : public UISubPopupBase {
public:
    void Init();
    void ActivateUI(int32_t recipe);
    void OnclickClose();
    void OnSelectEquipItem(const SELECT_ITEM_DATA& item);
};
