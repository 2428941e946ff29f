/*
 * Keeps the item and its amount for the life, mana and dart keys, and hands both to the buttons
 * that draw them. ShowKey takes the item from the character's hot key record and counts it in the
 * inventory, while Reset works from what was kept before. Server messages about potions are heard
 * only between Shown and Hidden. Key numbers start at 0 inside and at 1 in Reset and Use, so those
 * two subtract one first.
 */
#include "ui/hud/UIInGameUseItem.h"

#include "core/BroadCastMessenger.h"
#include "data/Contents.h"
#include "data/PotionKind.h"
#include "engine/scene/Description.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "ui/hud/UISecondaryWeaponSet.h"

using namespace UtilitySetting;

DESCRIBE(UIInGameUseItem, Component, ItemHotkeyBtns, uiSecondaryWeaponSet);

namespace {

enum Key : int32_t { Life, Mana, Darts, Keys };

} // namespace

void UIInGameUseItem::Shown() {
    ClosePotionPopups();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_UPDATE_POTION_DATA, this,
                                    &UIInGameUseItem::Server_R_UpdatePotionData);
}

void UIInGameUseItem::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// Hands out references to the fields, so what a caller assigns to amount or item is stored in this
// object. A key other than life or mana gets the pair for darts, so callers check the range first.
UIInGameUseItem::Kept UIInGameUseItem::KeptFor(int32_t key) {
    return key == Life   ? Kept{currHpAmount, currHpIndex}
           : key == Mana ? Kept{currMpAmount, currMpIndex}
                         : Kept{currBulletAmount, currBulletIndex};
}

Ref<UIItemHotBtn> UIInGameUseItem::Key(int32_t key) const {
    return key >= 0 && key < ItemHotkeyBtns.Length() ? ItemHotkeyBtns[key] : nullptr;
}

void UIInGameUseItem::InitializeSetData() {
    initialize();
    for (const Ref<UIItemHotBtn>& key : ItemHotkeyBtns)
        if (key)
            key->Init();
}

void UIInGameUseItem::initialize() {
    for (int32_t key = Life; key < Keys; ++key)
        ShowKey(key);
    if (uiSecondaryWeaponSet)
        uiSecondaryWeaponSet->UpdateSlot();
}

void UIInGameUseItem::ShowKey(int32_t key) {
    if (key == Darts && !Contents().UseBulletPotion)
        return;
    // The const covers only the pair of references; the two assignments below still write to the
    // kept fields.
    const auto [amount, item] = KeptFor(key);
    item = GET_CURRENT_AVATAR().mItemHotkeyInfo[key];
    amount = Get_inventoryItemTotalAmount(item);
    if (const Ref<UIItemHotBtn> button = Key(key))
        button->SetHotKeyItem(item > 0, item, amount);
}

void UIInGameUseItem::Reset(int32_t sortIndex) {
    // Number 1 becomes key 0, life; 0 and 4 fall outside the three keys and are ignored.
    const int32_t key = sortIndex - 1;
    if (key < Life || key >= Keys)
        return;
    const auto [amount, item] = KeptFor(key);
    // Potions count down from the kept amount, so 12 becomes 11 without a look at the inventory;
    // darts are counted again.
    amount = key == Darts ? Get_inventoryItemTotalAmount(item) : amount - 1;
    if (const Ref<UIItemHotBtn> button = Key(key))
        button->Reset(amount, item);
}

void UIInGameUseItem::Server_R_UpdatePotionData(int32_t potionType, int32_t potionItemIndex) {
    if (potionType != PotionKind::Life && potionType != PotionKind::Mana)
        return;
    const int32_t key = potionType == PotionKind::Life ? Life : Mana;
    const auto [amount, item] = KeptFor(key);
    item = GET_CURRENT_AVATAR().mItemHotkeyInfo[key];
    amount = Get_inventoryItemTotalAmount(item);
    // The kept numbers are renewed in either case, but the button is redrawn only if the message
    // concerns the item now on the key.
    if (const Ref<UIItemHotBtn> button = Key(key); button && item == potionItemIndex)
        button->SetHotKeyItem(item > 0, item, amount);
}

void UIInGameUseItem::SetEnable(bool isEnable) {
    for (const Ref<UIItemHotBtn>& key : ItemHotkeyBtns)
        if (key)
            key->SetEnable(isEnable);
}

void UIInGameUseItem::Use(int32_t slotIndex) {
    const Ref<UIItemHotBtn> button = Key(slotIndex - 1);
    if (!button)
        return;
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    const int32_t slot = Get_InventoryInfoSlotIndex(own.mItemHotkeyInfo[slotIndex - 1]);
    // An item that is not in the inventory passes -1, which leaves the count blank.
    button->UseItem(slot == -1 ? -1 : own.mInventoryInfo[slot].mDuplication);
}

void UIInGameUseItem::ClosePotionPopups() {
    for (const Ref<UIItemHotBtn>& key : ItemHotkeyBtns)
        if (key)
            key->OnClickCloseChangePotion();
}
