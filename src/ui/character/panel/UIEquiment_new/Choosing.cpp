// Choosing an item, and what can be done with it.

#include "actors/companions/VehicleLook.h"
#include "actors/player/PlayerActor.h"
#include "core/N_Equip.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UIEquiment_new.h"
#include "ui/character/panel/UIItemThrowAway.h"
#include "ui/framework/BagTabs.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"
#include "ui/items/slots/ItemSlot.h"
#include "ui/items/slots/UIInvenItem.h"
#include "world/InGameManager.h"

using namespace engine;
using namespace UtilitySetting;
using Def = S15_GAME_DEF;

namespace {

// Main pieces lie in slots 20 to 22 and their add-ons in 23 to 37, five in a row for each piece
// and in the same order as the pieces. The arithmetic in MainOf and SetVisibleAddonSlot rests on
// that layout.
constexpr int32_t FirstMain = Def::EQUIP_SLOT_20_GODTHING, FirstAddon = Def::EQUIP_SLOT_23_GODTHING_DECO_01;
constexpr int32_t Addons = 5; // of each main piece

int32_t Worn(int32_t slot) {
    return GET_SELECT_ITEM_FACTOR(slot, true).mIndex;
}

/// The slot of the main piece that this place belongs to; -1 for none.
int32_t MainOf(int32_t slot) {
    if (slot < FirstMain || slot >= FirstAddon + 3 * Addons)
        return -1;
    // Slot 30 gives 20 + (30 - 23) / 5 = 21, and slot 37, the last add-on, gives 22. A main piece
    // is its own answer, which OpenWorn uses to recognise one.
    return slot < FirstAddon ? slot : FirstMain + (slot - FirstAddon) / Addons;
}

// This leans on the order of the WornAs values: a span of them counts, less the siege costume, and
// the bracelet is named by itself. A value put inside the span becomes wearable here at once.
bool CanBeWorn(WornAs how) {
    return (how > WornAs::NotWorn && how <= WornAs::WeaponCostume && how != WornAs::SiegeCostume) ||
           how == WornAs::Bracelet;
}

/// Whether the own player's animal can be a war horse.
bool HasWarhorse() {
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    // Both are needed: a vehicle model on the actor and the set effect in its list. Without an own
    // player the answer is no.
    return own && GetVehicleModelType(*own) != -1 &&
           std::ranges::count(own->avatarSetInfoList, Def::SETEFFECTKEY_HELLHORSE_12264,
                              &G_AVATAR_SET_INFO::mSetEffect) > 0;
}

} // namespace

SELECT_ITEM_DATA UIEquiment_new::Chosen() const {
    // A chosen socket wins over any slot. So whatever chooses a slot must first put
    // currSelectSocketIndex back to -1, or the buttons would go on acting on the costume in the
    // socket.
    if (currSelectSocketIndex >= 0)
        return {currSelectEquipSlotIndex, true, currSelectSocketIndex};
    return {Get_SlotIndex(), isEquipItem};
}

ITEM_FACTOR UIEquiment_new::ChosenItem() const {
    return Chosen().GET_ITEM_FACTOR();
}

int32_t UIEquiment_new::getCurrentSelectItemIndex() const {
    return ChosenItem().mIndex;
}

bool UIEquiment_new::IsReading() const {
    return equipmentItemInfo && equipmentItemInfo->Object().Active();
}

bool UIEquiment_new::IsGone() const {
    return equipmentItemInfo && equipmentItemInfo->IsGone();
}

// Groups of the bag

void UIEquiment_new::SetInvenTypeButton(int32_t index) {
    DressTabs(IsTab5 ? Img_InvenTypeButton_5 : Img_InvenTypeButton, IsTab5 ? LB_InvenTypeButton_5 : LB_InvenTypeButton,
              index);
    // Kept so that OnClickInvenTypeButton can ignore a tap on the group that is already open.
    // Nothing here fills the list; the callers do that separately.
    currInvenTypeButtonIndex = index;
    if (ItemThrowAwayInfo)
        SET_ACTIVE_GAMEOBJECT(index != int32_t(INVEN_TYPE::ETC), ItemThrowAwayInfo->EqualItemCheckObj);
}

void UIEquiment_new::SetInvenTypeScrollList(int32_t index) {
    if (ItemScrollView)
        ItemScrollView->SetInvenScrollView(UICharacterItemScrollView_new::INVEN_TYPE(index));
    // During a sale the list changes its group, but the item's page and its buttons are left
    // alone.
    if (IsSelling())
        return;
    if (equipmentItemInfo)
        equipmentItemInfo->OnInvenUseItem(0);
    SET_ACTIVE_GAMEOBJECT(false, UnEquipMentButton);
    SET_ACTIVE_GAMEOBJECT(false, WarhorseButton);
}

void UIEquiment_new::OnClickInvenTypeButton(const Ref<SceneObject>& obj) {
    // The group is read from the name of the tapped object, so renaming a button in the layout
    // changes what it opens. No object means group 0.
    const int32_t group = obj ? BagTabInName(obj->Name()) : 0;
    if (group == currInvenTypeButtonIndex)
        return;
    SetInvenTypeButton(group);
    SetInvenTypeScrollList(group);
    RefreshBottomStatUpdate();
    // IsSelling() is true only when ItemThrowAwayInfo exists, hence no further test. A change of
    // group starts the sale list afresh, or, outside a sale, closes the item's page.
    if (IsSelling())
        ItemThrowAwayInfo->Reset();
    else
        OnExit_ItemInfoPopup();
}

// Something that is worn

void UIEquiment_new::OnSelectSlotItem(int32_t slot) {
    // A place without an icon is turned away before anything of the old choice is touched.
    if (!SlotOf(slot))
        return;
    currSelectEquipSlotIndex = currSelectSocketIndex = -1;
    currSelectItemEquipInfoSlotIndex = slot;
    ForEachSlot([&](ItemSlot& icon, int32_t place) { icon.SetSelectSlot(place == slot); });
    if (ItemScrollView)
        ItemScrollView->SetInvenScrollView(slot);
    const int32_t item = Worn(slot);
    // This must come before ShowAddonsOf, which changes visibleProtectorAddOnSlot. With 20
    // visible, a tap on 21 finds 21 != 20 and opens nothing, then 21 becomes the visible one, and
    // the next tap opens the item. The other way round, the first tap would open it.
    const bool opened = OpenWorn(slot, item);
    HideItemButtons();
    SET_ACTIVE_GAMEOBJECT(opened, UnEquipMentButton);
    ShowWarhorseButton(opened && slot == Def::EQUIP_SLOT_07_SOUL_ANIMAL);
    SetInvenTypeButton(int32_t(N_Equip::Utility::GetInvenType_SlotIndex(slot)));
    ShowAddonsOf(MainOf(slot));
    SET_ACTIVE_GAMEOBJECT(CHECK_CAN_JEWEL_INSTALL(item, false), jewelBtn);
    // From here on Chosen() and Get_SlotIndex() answer with the worn slot, so the numbers are
    // refreshed after it.
    isEquipItem = true;
    RefreshBottomStatUpdate();
    if (equipmentItemInfo)
        equipmentItemInfo->SetUISetItem();
}

/// A main piece whose add-ons are hidden only shows these; then the item opens with the next tap.
bool UIEquiment_new::OpenWorn(int32_t slot, int32_t item) {
    if (!equipmentItemInfo)
        return false;
    if (item < 1) {
        equipmentItemInfo->SetActivate(false, 0, -1, -1, nullptr, false);
        RefreshFigure();
        return false;
    }
    // Only slots 20 to 22 can fail here; for an add-on or an ordinary place MainOf differs from
    // the slot. An empty place has been dealt with above, whichever it is.
    if (MainOf(slot) == slot && slot != visibleProtectorAddOnSlot)
        return false;
    // SlotOf(slot) is used without a test: the caller has to make sure that the place has an icon,
    // as OnSelectSlotItem does.
    equipmentItemInfo->SetActivate(true, UIEquipmentInfo_new::UI_0_TYPE_EQUIPMENT, slot, -1,
                                   SlotOf(slot)->GetSlectSlotAtlas(), false);
    ActiveModel(false);
    ActiveSiege(Check_EquipedSiegeCostume());
    return true;
}

void UIEquiment_new::ShowWarhorseButton(bool canRide) {
    const Ref<UIInGame> hud = UIInGame::Instance();
    SET_LABEL_FIXCOLOR(WarhorseLabel, VDStringTable::Get(hud && hud->isWarHorse ? 12607_text : 12606_text));
    SET_ACTIVE_GAMEOBJECT(canRide && HasWarhorse(), WarhorseButton);
}

void UIEquiment_new::ShowAddonsOf(int32_t slot) {
    // MainOf gives -1 for places outside the three families, and then the add-ons on show stay as
    // they are.
    if (slot >= 0)
        SetVisibleAddonSlot(slot, true);
}

// Without bChangeSlot only the dimming is brought up to date, and the visible group stays.
void UIEquiment_new::SetVisibleAddonSlot(int32_t nVisibleSlotIndex, bool bChangeSlot) {
    const Ref<SceneObject> groups[] = {grp_Equipment01_Addon, grp_Equipment02_Addon, grp_Equipment03_Addon};
    const int32_t shown = nVisibleSlotIndex - FirstMain;
    if (bChangeSlot) {
        visibleProtectorAddOnSlot = nVisibleSlotIndex;
        for (int32_t group = 0; group < 3; ++group)
            SET_ACTIVE_GAMEOBJECT(group == shown, groups[group]);
    }
    // The number of add-on places the main piece opens. With 2 opened by the piece in slot 21,
    // shown is 1 and the icons are 28 to 32: 28 and 29 stay bright, 30 to 32 are dimmed.
    const int32_t opened = ItemTable().GET_SOCKETSKILL_WITH_ITEM_DATA(Worn(nVisibleSlotIndex));
    for (int32_t addon = 0; addon < Addons; ++addon)
        if (const Ref<ItemSlot> icon = SlotOf(FirstAddon + shown * Addons + addon))
            icon->SetDimmedSprite(addon >= opened);
}

// Something of the bag

void UIEquiment_new::Tap(const UIInvenItem& row) {
    OnSelectInvenItem(row.currentIndex, -1, row.currItemInvenInfoIndex);
}

void UIEquiment_new::OnSelectInvenItem(int32_t row, int32_t equipSlot, int32_t invenSlot) {
    // In a sale a tap ticks instead of opening. A call with -1 for both, as Hear makes for a
    // gained item, still opens the item's page.
    if (IsSelling() && (row != -1 || equipSlot != -1))
        return SelectForSale(invenSlot);
    const int32_t item = GET_SELECT_ITEM_FACTOR(invenSlot, false).mIndex;
    // An empty slot leaves the earlier choice standing.
    if (item == 0)
        return;
    currSelectInvenIndex = row;
    currSelectItemSlotIndex = equipSlot;
    currSelectItemInvenSlotIndex = invenSlot;
    currSelectEquipSlotIndex = currSelectSocketIndex = -1;
    // For an item of the bag this is where it would go, not where it lies. Code that reads it as a
    // worn place must also look at isEquipItem.
    currSelectItemEquipInfoSlotIndex = GetItemEquipmentSlotIndex(item);
    isEquipItem = false;
    if (equipmentItemInfo)
        equipmentItemInfo->SetActivate(true, UIEquipmentInfo_new::UI_1_TYPE_INVENTORY, equipSlot, invenSlot,
                                       ItemTable().GetItemAtlas(item), false);
    ShowButtonsFor(item);
    RefreshBottomStatUpdate();
    if (ItemScrollView)
        ItemScrollView->SelectSlot(invenSlot);
    ActiveModel(false);
    ActiveSiege(false);
    if (equipmentItemInfo)
        equipmentItemInfo->SetUISetItem();
}

void UIEquiment_new::ShowButtonsFor(int32_t item) {
    const WornAs how = HowWorn(item);
    HideItemButtons();
    SET_ACTIVE_GAMEOBJECT(true, SellButton);
    // Without a row the sell button is shown but covered: the repeated tap in OnClickSellButton
    // could not be counted on to tick the item.
    SET_ACTIVE_GAMEOBJECT(currSelectInvenIndex == -1, SellBlock);
    if (!CanBeWorn(how))
        return;
    // The kinds from Relic on are taken in pairs, a main piece and then its add-on. Offsets 0 and
    // 1 give slot 20, 2 and 3 give 21, 4 and 5 give 22, so either one brings its family into view.
    if (how >= WornAs::Relic && how <= WornAs::ManualAddon)
        ShowAddonsOf(FirstMain + (int32_t(how) - int32_t(WornAs::Relic)) / 2);
    // A weapon gets the main and sub buttons in place of the normal one. The jewel button below
    // does not depend on MayWear.
    const bool wearable = MayWear(item), isWeapon = how == WornAs::Weapon;
    SET_ACTIVE_GAMEOBJECT(wearable && !isWeapon, NormalEquipButton);
    SET_ACTIVE_GAMEOBJECT(wearable && isWeapon, MainEquipButton);
    SET_ACTIVE_GAMEOBJECT(wearable && isWeapon, SubEquipButton);
    SET_ACTIVE_GAMEOBJECT(CHECK_CAN_JEWEL_INSTALL(item, false), jewelBtn);
}

void UIEquiment_new::UnSelectSelectdItem() {
    OnSelectInvenItem(currSelectInvenIndex, currSelectItemSlotIndex, currSelectItemInvenSlotIndex);
}

// A socket of the weapon costume

int32_t UIEquiment_new::SocketCostume() const {
    // 0 stands for no socket chosen as well as for an empty one; the callers test for 1 or more.
    return currSelectSocketIndex >= 0 ? ChosenItem().mIndex : 0;
}

void UIEquiment_new::OnSelectSocket(int32_t equipIndex, int32_t slotIndex) {
    if (equipIndex < 0 || slotIndex < 0)
        return;
    ForEachSlot([](ItemSlot& icon, int32_t) { icon.DeSelectSlot(); });
    isEquipItem = true; // and no slot: what was chosen before is not any more
    currSelectItemEquipInfoSlotIndex = -1;
    SetInvenTypeButton(int32_t(INVEN_TYPE::JEWELRY));
    currSelectEquipSlotIndex = equipIndex;
    currSelectSocketIndex = slotIndex;
    if (ItemScrollView)
        ItemScrollView->SetInvenScrollView(equipIndex);
    HideItemButtons();
    // SocketCostume() reads the choice through Chosen(), so both socket indices have to be set by
    // now.
    const int32_t costume = SocketCostume();
    SET_ACTIVE_GAMEOBJECT(costume >= 1, UnEquipMentButton);
    SetCostumeAcriveButton(costume >= 1, costume);
    if (equipmentItemInfo)
        equipmentItemInfo->SetActiveSocketItem(costume >= 1, costume >= 1, costume);
    RefreshFigure();
}

void UIEquiment_new::SetCostumeAcriveButton(bool isActive, int32_t costume) {
    const bool isWorn = costume == GET_CURRENT_AVATAR().mWeaponCostumeState;
    SET_LABEL_FIXCOLOR(ActiveLabel, VDStringTable::Get(isWorn ? 12573_text : 12572_text));
    SET_ACTIVE_GAMEOBJECT(isActive, ActiveButton);
}

// Buttons

void UIEquiment_new::HideItemButtons() {
    // Each choice starts from here and then shows what fits. A new button for the chosen item
    // belongs in this list, or it would linger from the item before.
    for (const Ref<Button>& button : {UnEquipMentButton, WarhorseButton, NormalEquipButton, MainEquipButton,
                                      SubEquipButton, SellButton, jewelBtn, ActiveButton})
        SET_ACTIVE_GAMEOBJECT(false, button);
}

void UIEquiment_new::OnExit_ItemInfoPopup() {
    if (equipmentItemInfo)
        equipmentItemInfo->OnClickExit();
}

void UIEquiment_new::OnClick_Inven_Item_ExitBtn(int32_t currType) {
    // Has to be read before HideItemButtons() switches that button off. Only a negative type,
    // where the item stays chosen, brings it back.
    const bool keepsTakeOff = currType < 0 && UnEquipMentButton && UnEquipMentButton->Object().Active();
    RefreshFigure();
    RefreshBottomStatUpdate();
    SetBottomBtnBlockActive(false);
    HideItemButtons();
    SET_ACTIVE_GAMEOBJECT(keepsTakeOff, UnEquipMentButton);
    if (Check_EquipedSiegeCostume())
        ActiveSiege(true);
}
