#pragma once

#include "core/SELECT_ITEM_DATA.h"
#include "engine/Engine.h"

class UIRecipe;

/// One item that a recipe could use. A tap chooses it.
class UIRecipe_EquipItemInfo : public Component {
public:
    Ref<UIRecipe> recipeHandler;
    Ref<Label> enhanceLabel, levelLabel;
    Ref<Sprite> itemSprite, itemGradeSlot;
    Ref<SceneObject> isLcok;
    Array<Ref<Sprite>> jewelSlots, jewelIcons; // one a socket
    SELECT_ITEM_DATA selectItemData;

    void Set_ItemInfo(const SELECT_ITEM_DATA& item);
    void Set_ItemInfo(int32_t index); // nothing to show here
    void OnClick_SelectItem();

    static void Describe(Description& d);
};
