#include "ui/items/inventory/BagPage.h"

#include "core/BroadCastMessenger.h"
#include "core/E_SLOT_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/InventorySearch.h"
#include "rules/ItemUse.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/stats/UIStatMinimum.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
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
    ListView.OnGetItemCount = [] { return GET_CURRENT_AVATAR().mInventoryInfoSize; };
    ListView.OnUpdateItem = std::bind_front(&BagPage::ShowRow, this);
    ListView.Init(0);
    if (itemInfo)
        itemInfo->Initialize(-1);
    UIObjContents::InitializeContents();
}

void BagPage::Shown() {
    using Id = BCMsgID;
    BroadCastMessenger::AddListener(Id::MSG_91_LIST_ITEM_CLICK, this, &BagPage::Choose);
    BroadCastMessenger::AddListener(Id::UI_INVEN_ITEM_EXIT, this, &BagPage::Forget);
    PassesOn<Id::UI_CLICK_EHANCE_BUTTON>();
    PassesOn<Id::UI_CLICK_UPDOWN_BUTTON>();
    PassesOn<Id::UI_CLICK_DOWN_GRADE_BUTTON>();
    PassesOn<Id::UI_CLICK_RESET_IMPROVE>();
    PassesOn<Id::UI_USE_LOOKCHANGE_ITEM>();
    PassesOn<Id::UI_USE_RENAME_ITEM>();
    PassesOn<Id::UI_CLICK_MELT_BUTTON, int32_t>();
    PassesOn<Id::UI_USE_RECIPE_ITEM, int32_t>();
    PassesOn<Id::UI_USE_SIEGE_RECIPE_ITEM, int32_t>();
    PassesOn<Id::UI_USE_LETTER_MIX_RECIPE_ITEM, int32_t>();
    PassesOn<Id::UI_USE_JEWEL_LEVELUP, int32_t>();
    PassesOn<Id::UI_CLICK_EFFECT_BRACELET_ENCHANCE, E_SLOT_TYPE, int32_t, int32_t>();
    PassesOn<Id::UI_CLICK_EFFECT_PROTECTOR_COMPOSE, E_SLOT_TYPE, int32_t, int32_t, int32_t>();
    chosenSlot = -1;
    ListView.Reset();
    ShowChosen();
}

void BagPage::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

Ref<UIInven> BagPage::Bag() const {
    return Object().GetAbove<UIInven>();
}

void BagPage::Refresh() {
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
    constexpr int32_t type = S15_GAME_DEF::UI_ITEM_SLOT_16_LIST_ITEM_SELECT;
    const tempInvenItemFactor* entry = bag->GetCurrInvenItemData(row);
    if (!entry)
        return cell->SetItemData_New(row, -1, type, {}, nullptr, false, false, false, 0, {});
    const ITEM_FACTOR& item = entry->invenItemFactor;
    cell->SetItemData_New(row, entry->invenItemSlotIndex, type, item, Data().GetItemAtlas(item.mIndex), false,
                          entry->invenItemSlotIndex == chosenSlot, false, -1, {});
    cell->SetBetter(IsStronger(item));
}

// The chosen thing

void BagPage::Choose(int32_t row, int32_t slot, bool /*never worn*/) {
    PlayPressSound();
    chosenSlot = slot;
    SelectOnly(ListView, row);
    ShowChosen();
}

void BagPage::ShowChosen() {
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

void BagPage::Forget(int32_t type) {
    if (type != FromBag)
        return;
    chosenSlot = -1;
    SelectOnly(ListView, -1);
    ShowChosen();
}

void BagPage::OnClickWear() {
    if (itemInfo)
        itemInfo->possibleToEquipItemAction();
}

// What the character's window does

template <auto& event, class... Values> void BagPage::PassesOn() {
    BroadCastMessenger::AddListener(event, this, &BagPage::PassOn<event, Values...>);
}

template <auto& event, class... Values> void BagPage::PassOn(Values... values) {
    if (OpenCharacter())
        BroadCastMessenger::Broadcast(event, values...);
}

bool BagPage::OpenCharacter() {
    const int32_t slot = chosenSlot;
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu")) {
        menu->SetMenuClose();
        menu->SetShortCutCharacterMenuOpen();
    }
    const Ref<UIEquiment_new> tab = UIEquiment_new::Instance();
    if (Object().Visible() || !tab)
        return false;
    tab->OnSelectInvenItem(-1, -1, slot);
    return true;
}
