/*
 * Shows the given items as a scrolling list, reusing the entries made for earlier openings. Reset
 * adds entries where they are too few, fills or hides each one, and then lays out the grid and
 * scrolls to the start.
 */
#include "ui/character/panel/UIRecipe_EquipItemList.h"

#include "engine/scene/Description.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Grid.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "ui/character/panel/UIRecipe_EquipItemInfo.h"

using namespace engine;

DESCRIBE(UIRecipe_EquipItemList, Component, equipItem, scroll, grid, OnClick_ScrollViewClose);

void UIRecipe_EquipItemList::Reset(const std::vector<SELECT_ITEM_DATA>& items) {
    AddEntries(items.size());
    // Runs over the entries, not the items: with 8 entries and 5 items, entries 5 to 7 are hidden.
    for (size_t i = 0; i < equipMaterialItemList.size(); ++i) {
        UIRecipe_EquipItemInfo& entry = *equipMaterialItemList[i];
        if (i < items.size())
            entry.Set_ItemInfo(items[i]);
        else
            entry.Set_ItemInfo(int32_t(i));
        // Clears the choice left from the last opening.
        if (const Ref<Toggle> toggle = entry.Object().Get<Toggle>())
            toggle->SetOn(false);
    }
    Object().SetActive(true);
    ToStart();
}

void UIRecipe_EquipItemList::AddEntries(size_t count) {
    while (grid && equipItem && equipMaterialItemList.size() < count) {
        const Ref<SceneObject> made = Copy(*equipItem);
        made->Attach(grid->Object());
        const Ref<UIRecipe_EquipItemInfo> entry = made->Get<UIRecipe_EquipItemInfo>();
        // Without this stop the list would never grow and the loop would copy forever.
        if (!entry)
            return;
        equipMaterialItemList.push_back(entry);
    }
}

void UIRecipe_EquipItemList::ToStart() {
    if (grid)
        grid->Layout();
    if (scroll)
        scroll->ResetToStart();
}

void UIRecipe_EquipItemList::OnClick_ScrollViewClose() {
    ToStart();
    Object().SetActive(false);
}
