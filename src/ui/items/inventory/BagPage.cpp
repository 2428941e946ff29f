/*
 * Shows the bag as a list together with the details of the chosen thing. The list's marks, the
 * details and the buttons all follow chosenSlot, a slot of the bag or -1 for none; chosenItem
 * remembers what lay there, so that Refresh notices when it has changed. Taps on cells arrive
 * through Choose and deeds from the details through Hear, which handles closing and gaining here
 * and hands the others to the character's window.
 */
#include "ui/items/inventory/BagPage.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/InventorySearch.h"
#include "rules/ItemUse.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/stats/UIStatMinimum.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/lists/Rows.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/UIInven.h"
#include "ui/items/lists/ItemSlots.h"
#include "ui/items/slots/UIInvenItem.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(BagPage, UIObjContents, ListView, itemInfo, hint, wearButton, wearBarred, OnClickWear);

namespace {

constexpr int32_t FromBag = UIEquipmentInfo_new::UI_1_TYPE_INVENTORY;

bool CanBeWorn(int32_t item) {
    return Data().CHECK_EQUIP_ITEM_INDEX(item) && GetItemEquipmentSlotIndex(item) >= 0;
}

} // namespace

void BagPage::InitializeContents() {
    // A function and not a number, so the size of the bag is read whenever the list asks.
    ListView.OnGetItemCount = [] { return GET_CURRENT_AVATAR().mInventoryInfoSize; };
    ListView.OnUpdateItem = std::bind_front(&BagPage::ShowRow, this);
    ListView.Init(0);
    if (itemInfo) {
        itemInfo->told = std::bind_front(&BagPage::Hear, this);
        itemInfo->Initialize(-1);
    }
    UIObjContents::InitializeContents();
}

void BagPage::Shown() {
    // Cleared before the list is reset, because ShowRow marks the cell whose slot equals
    // chosenSlot.
    chosenSlot = -1;
    ListView.Reset();
    ShowChosen();
}

Ref<UIInven> BagPage::Bag() const {
    return Object().GetAbove<UIInven>();
}

void BagPage::Refresh() {
    // While a box is being opened only the list is renewed; the choice and the details stay, even
    // if the box has left its slot.
    if (itemInfo && itemInfo->IsOpeningBox())
        return ListView.Refresh();
    // What was shown may be used up, sold, or something else by now.
    if (chosenSlot >= 0 && GET_SELECT_ITEM_FACTOR(chosenSlot, false).mIndex != chosenItem)
        chosenSlot = -1;
    ListView.Refresh();
    ShowChosen();
}

void BagPage::ShowRow(int32_t row, const Ref<SceneObject>& object) {
    const Ref<UIInvenItem> cell = object->Get<UIInvenItem>();
    const Ref<UIInven> bag = Bag();
    if (!cell || !bag)
        return;
    // The bag's own list decides which slot stands at which row, so the slot is taken from the
    // entry and not from the row.
    const tempInvenItemFactor* entry = bag->GetCurrInvenItemData(row);
    if (!entry)
        return cell->SetItemData_New(row, -1, {}, nullptr);
    const ITEM_FACTOR& item = entry->invenItemFactor;
    // Reads the slot from the cell at the moment of the tap, so a cell that has been filled anew
    // reports its present thing.
    cell->tapped = [this](const UIInvenItem& tapped) { Choose(tapped.currItemInvenInfoIndex); };
    cell->SetItemData_New(row, entry->invenItemSlotIndex, item, Data().GetItemAtlas(item.mIndex), -1,
                          entry->invenItemSlotIndex == chosenSlot);
    cell->SetBetter(IsStronger(item));
}

// The chosen thing

void BagPage::Choose(int32_t slot) {
    chosenSlot = slot;
    // Changes the marks on the cells in place without filling them again. The test of isActivate
    // keeps empty cells unmarked when slot is -1.
    ForEachRow<UIInvenItem>(ListView, [&](UIInvenItem& cell, int32_t) {
        cell.SetActiveSelectSpr(cell.isActivate && cell.currItemInvenInfoIndex == slot);
    });
    ShowChosen();
}

void BagPage::ShowChosen() {
    // No choice and an empty slot both end as 0, which brings back the hint and resets the
    // details.
    chosenItem = chosenSlot < 0 ? 0 : GET_SELECT_ITEM_FACTOR(chosenSlot, false).mIndex;
    const bool shown = chosenItem > 0;
    SET_ACTIVE_GAMEOBJECT(!shown, hint);
    SET_ACTIVE_GAMEOBJECT(shown && CanBeWorn(chosenItem), wearButton);
    SET_ACTIVE_GAMEOBJECT(IsAvailableItem(chosenItem), wearBarred);
    if (!itemInfo)
        return;
    if (!shown)
        return itemInfo->Reset(-1);
    itemInfo->SetActivate(true, FromBag, GetItemEquipmentSlotIndex(chosenItem), chosenSlot,
                          Data().GetItemAtlas(chosenItem), false);
    itemInfo->SetUISetItem();
}

void BagPage::OnClickWear() {
    if (itemInfo)
        itemInfo->possibleToEquipItemAction();
}

// What belongs to the character's window is done there, with the same thing chosen.

void BagPage::Hear(ItemDeed deed, int32_t slot, int32_t item) {
    switch (deed) {
    case ItemDeed::Closed:
        return Choose(-1);
    case ItemDeed::Gained:
        return Choose(slot);
    default:
        // Without the character's window there is nobody to carry out the deed, and it is dropped.
        if (const Ref<UIEquiment_new> tab = OpenCharacter(slot))
            tab->Hear(deed, slot, item);
    }
}

Ref<UIEquiment_new> BagPage::OpenCharacter(int32_t slot) {
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu")) {
        menu->SetMenuClose();
        menu->SetShortCutCharacterMenuOpen();
    }
    const Ref<UIEquiment_new> tab = UIEquiment_new::Instance();
    // Asked after the menu has been told to switch: if this page can still be seen, the
    // character's window did not take its place.
    if (Object().Visible() || !tab)
        return nullptr;
    // Chooses the same slot over there, so that the deed passed on by Hear meets the same thing.
    tab->OnSelectInvenItem(-1, -1, slot);
    return tab;
}
