#pragma once

#include "core/SELECT_ITEM_DATA.h"
#include "engine/Engine.h"

#include <vector>

class UIRecipe_EquipItemInfo;

/// The pieces of equipment that a recipe could use, worn or in the bag, to choose one of them.
class UIRecipe_EquipItemList : public Component {
public:
    Ref<SceneObject> equipItem; // copied for each
    Ref<ScrollView> scroll;
    Ref<Grid> grid;

    void Reset(const std::vector<SELECT_ITEM_DATA>& items);
    void OnClick_ScrollViewClose();

    static void Describe(Description& d);

private:
    void AddEntries(size_t count);
    void ToStart();

    std::vector<Ref<UIRecipe_EquipItemInfo>> equipMaterialItemList; // kept for the next opening
};
