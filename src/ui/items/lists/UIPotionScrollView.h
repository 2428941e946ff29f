#pragma once

#include "ui/items/lists/ItemSlots.h"

class UIInven;

/// The potions of the bag, then empty slots, as many as the bag has. It stands three objects below the bag's page.
class UIPotionScrollView : public Component {
public:
    UIListView ListView;

    UIPotionScrollView() { ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_INVEN_USE_ITEM_REGISTRATION; }

    void Initialize();
    void Reset();
    void OnCurrSelectItem(int32_t index) { SelectOnly(ListView, index); }

    static void Describe(Description& d);

private:
    void OnUpdateItem(int32_t index, const Ref<SceneObject>& row);

    Ref<UIInven> uiInvenPanel;
};
