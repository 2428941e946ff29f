/*
 * Keeps the equipment tab in step with what is worn, what is chosen and what the bag holds.
 * InitializeContents sets up the slots and pages and ties in their callbacks; Shown starts
 * listening for messages and Hidden stops it. A change usually redraws the worn slots through
 * ForEachSlot, then the stats below, the marks of the set bonus and the bag's list. These steps
 * share the current choice, kept in isEquipItem and the slot indices, and the bag tab in
 * currInvenTypeButtonIndex. The turning character belongs to UICharacterPanel, which is asked to
 * hide him while a page takes his place.
 */
#include "ui/character/panel/UIEquiment_new.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "data/Contents.h"
#include "data/S15_GAME_DEF.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "records/ITEM_FACTOR.h"
#include "rules/CastleSiege.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/SinItems.h"
#include "ui/character/panel/UICharSuperBuffTooltip.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/panel/UIItemThrowAway.h"
#include "ui/character/stats/UIStatMinimum.h"
#include "ui/character/upgrade/UIChar_DownGrade.h"
#include "ui/character/upgrade/UIChar_Enhance.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/character/upgrade/UIChar_Melt.h"
#include "ui/character/upgrade/UIChar_Upward.h"
#include "ui/character/upgrade/UIChar_UseDescription.h"
#include "ui/contents/castle/UICastleCostumeToggle.h"
#include "ui/framework/BagTabs.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/UIInven_Calculater.h"
#include "ui/items/lists/UICharacterItemScrollView_new.h"
#include "ui/items/slots/ItemSlot.h"
#include "ui/items/slots/UIWeaponCostume.h"
#include "ui/menu/companions/UIConsumePetAndAnimalPopup.h"

using namespace engine;
using namespace UtilitySetting;
using Def = S15_GAME_DEF;

DESCRIBE(UIEquiment_new, UIObjContents, Slots, Slots2, SiegeSlot, grp_Siege, uiWeaponCostume, grp_Equipment2,
         grp_Equipment3, grp_Equipment01_Addon, grp_Equipment02_Addon, grp_Equipment03_Addon, arr_ActiveBuffs,
         defaultActiveBuff, activeBuffIconSprite, BuffToolTip, Grp_Right_Btns_4, Grp_Right_Btns_5, LB_InvenTypeButton,
         LB_InvenTypeButton_5, Img_InvenTypeButton, Img_InvenTypeButton_5, Bottom_Stat, grp_stat_down, Tab4Position,
         Tab5Position, InventoryCountLabel, ItemScrollView, StatMinimum, equipmentItemInfo, UnEquipMentButton,
         NormalEquipButton, MainEquipButton, SubEquipButton, ActiveButton, SellButton, jewelBtn, WarhorseButton,
         ActiveLabel, WarhorseLabel, SellBlock, BtnBottomBlock, ItemThrowAwayInfo, CalculaterInfo, EnhanceInfo,
         UpwardInfo, MeltInfo, DownGradeInfo, ImproveCountInfo, useDescriptionPanel, IsTab5, isEquipItem,
         currSelectItemEquipInfoSlotIndex, currSelectItemInvenSlotIndex, currInvenTypeButtonIndex,
         OnClickInvenTypeButton, OnClickEquipMainWeapon, OnClick_EquipSiegeCostume, OnClickEquipSubWeapon,
         OnClickUnEqupmentItem, OnClickActiveWeaponCostume, OnClick_JewelBtn, OnClickWarhorseButton, OnClickSellButton,
         OnExit_ItemInfoPopup, OnPressBuffIcon, OnReleaseBuffIcon);

Ref<UIEquiment_new> UIEquiment_new::Instance() {
    // The tab is reached through its window, so the result is null until that was made, and
    // callers have to test it.
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    return window ? window->equipMentContents : nullptr;
}

// Life

void UIEquiment_new::Shown() {
    using Id = BCMsgID;
    using Tab = UIEquiment_new;
    BroadCastMessenger::AddListener(Id::UI_INVEN_EQUIP_SLOT_INFO_REFRESH, this, &Tab::OnEquipSlotInfoRefresh);
    BroadCastMessenger::AddListener(Id::UI_USE_INVEN_ITEM, this, &Tab::OnInvenUseItem);
    BroadCastMessenger::AddListener(Id::UI_INVENTORY_UPDATE, this, &Tab::UpdateCommonUI);
    BroadCastMessenger::AddListener(Id::UI_REFRESH_ANIMALINFO, this, &Tab::RefreshBottomStatUpdate);
    BroadCastMessenger::AddListener(Id::UI_ALL_SELECT_MODE_FIRST, this, &Tab::SelectAllEqualItems);
    BroadCastMessenger::AddListener(Id::UI_EQUIPMENT_UPDATE, this, &Tab::ResetEquipSlot);
    BroadCastMessenger::AddListener(Id::UI_UPDOWN_ITEM, this, &Tab::ServerJewelryLevelResult);
    BroadCastMessenger::AddListener(Id::SERVER_R_RECIPE_COMBINE, this, &Tab::ServerCombineComplete);
    BroadCastMessenger::AddListener(Id::SERVER_R_SOCKET_UPDATE, this, &Tab::UpdateWeaponSocket);
    // Messages sent while the tab was hidden went unheard, so the count is brought up to date
    // here.
    UpdateCommonUI();
}

void UIEquiment_new::Hidden() {
    // Removes them by their owner, so a listener added in Shown needs no line of its own here.
    BroadCastMessenger::RemoveListeners(this);
    if (merging) // it lies beside the window, not in it
        merging->Close();
}

void UIEquiment_new::InitializeContents() {
    // Has to come first: it sets IsTab5, on which the choice of the addons further down depends.
    InitSlotUI();
    ForEachSlot([](ItemSlot& icon, int32_t slot) { icon.Reset(slot); });
    if (equipmentItemInfo) {
        // Both callbacks are tied in before their owner's Initialize, so that nothing it reports
        // is lost.
        equipmentItemInfo->told = std::bind_front(&UIEquiment_new::Hear, this);
        equipmentItemInfo->Initialize(-1);
    }
    if (ItemScrollView) {
        ItemScrollView->tapped = std::bind_front(&UIEquiment_new::Tap, this);
        ItemScrollView->Initialize();
    }
    if (StatMinimum)
        StatMinimum->Initialize();
    if (ItemThrowAwayInfo)
        ItemThrowAwayInfo->Initialize();
    if (CalculaterInfo)
        CalculaterInfo->Initialize();
    // The three pages are of different types and are held by their common base, so that one loop
    // serves them.
    for (const Ref<UpgradePanel>& page :
         {Ref<UpgradePanel>(EnhanceInfo), Ref<UpgradePanel>(UpwardInfo), Ref<UpgradePanel>(MeltInfo)})
        if (page)
            page->InitializeContents();
    if (Contents().OpenWeaponCostumeSlot && uiWeaponCostume) {
        // The costume of the weapon is shown by uiWeaponCostume, so the plain icon of that slot
        // gives way to it.
        SET_ACTIVE_GAMEOBJECT(false, SlotOf(Def::EQUIP_SLOT_19_WEAPON_COSTUME));
        uiWeaponCostume->initialize();
    }
    SetInvenTypeButton(currInvenTypeButtonIndex);
    if (IsTab5)
        ShowAddonsOf(Def::EQUIP_SLOT_20_GODTHING);
    HideItemButtons();
    SET_ACTIVE_GAMEOBJECT(false, BuffToolTip);
    SetActiveSuperBuff();
    UIObjContents::InitializeContents();
}

/// With five groups of items there are more places to wear them, too.
void UIEquiment_new::InitSlotUI() {
    IsTab5 = KeepBagTabs(Grp_Right_Btns_4, Grp_Right_Btns_5);
    SET_ACTIVE_GAMEOBJECT(!IsTab5, grp_stat_down);
    if (Bottom_Stat)
        Bottom_Stat->SetPosition(IsTab5 ? Tab5Position : Tab4Position);
    for (const Ref<SceneObject>& group : {grp_Equipment2, grp_Equipment3})
        SET_ACTIVE_GAMEOBJECT(IsTab5, group);
    // With five tabs the addons are not touched here; InitializeContents then picks a group
    // through ShowAddonsOf.
    if (!IsTab5)
        for (const Ref<SceneObject>& addons : {grp_Equipment01_Addon, grp_Equipment02_Addon, grp_Equipment03_Addon})
            SET_ACTIVE_GAMEOBJECT(false, addons);
}

// Type 0 is the full reset, which UICharacterPanel uses when it shows the tab: all pages close,
// selling ends and the bag goes back to its tab 3. Other types are for a refresh in between, and
// keep the chosen bag tab and the pages that HidePages spares.
void UIEquiment_new::Reset(int32_t type) {
    constexpr int32_t other = 3;
    HidePages(type == 0); // first, or he stays away for them
    if (type == 0)
        StopSelling();
    ForEachSlot([](ItemSlot& icon, int32_t slot) { icon.Reset(slot); });
    ActiveSiege(Check_EquipedSiegeCostume());
    SetActiveSuperBuff();
    if (ItemScrollView)
        ItemScrollView->Reset();
    RefreshBottomStatUpdate();
    if (type == 0)
        SetInvenTypeButton(other);
    // The list is filled by currInvenTypeButtonIndex, so the button has to be chosen before this.
    RefillList();
    if (type == 0)
        OnExit_ItemInfoPopup();
    HideItemButtons();
    UpdateCommonUI();
    UIObjContents::Reset(0);
}

void UIEquiment_new::HidePages(bool all) {
    SET_ACTIVE_GAMEOBJECT(false, EnhanceInfo);
    SET_ACTIVE_GAMEOBJECT(false, UpwardInfo);
    SET_ACTIVE_GAMEOBJECT(false, MeltInfo);
    if (!all) // the others refresh the tab themselves, and stay
        return;
    SET_ACTIVE_GAMEOBJECT(false, DownGradeInfo);
    SET_ACTIVE_GAMEOBJECT(false, ImproveCountInfo);
    SET_ACTIVE_GAMEOBJECT(false, useDescriptionPanel);
    if (uiWeaponCostume)
        uiWeaponCostume->Close();
}

// What is worn

void UIEquiment_new::ForEachSlot(const std::function<void(ItemSlot&, int32_t)>& operation) const {
    // The numbers run through both arrays in one row. That fits SlotOf as long as Slots has an
    // entry for each slot before EQUIP_SLOT_16_EARRING_01. Places without an icon are skipped.
    for (int32_t slot = 0; slot < Slots.Length() + Slots2.Length(); ++slot)
        if (const Ref<ItemSlot> icon = SlotOf(slot))
            operation(*icon, slot);
}

Ref<ItemSlot> UIEquiment_new::SlotOf(int32_t slot) const {
    const Array<Ref<ItemSlot>>& icons = slot < Def::EQUIP_SLOT_16_EARRING_01 ? Slots : Slots2;
    // The second array starts again at 0: EQUIP_SLOT_16_EARRING_01 is its place 0, the slot after
    // it place 1. A number outside the arrays, such as -1 for no choice, gives null.
    const int32_t place = slot < Def::EQUIP_SLOT_16_EARRING_01 ? slot : slot - Def::EQUIP_SLOT_16_EARRING_01;
    return place >= 0 && place < icons.Length() ? icons[place] : nullptr;
}

void UIEquiment_new::ResetEquipSlot() {
    ForEachSlot([](ItemSlot& icon, int32_t slot) { icon.UpdateEquipmentSet(slot); });
    ActiveSiege(Check_EquipedSiegeCostume());
    RefreshBottomStatUpdate();
    SetActiveSuperBuff();
    if (IsReading() && isEquipItem && currSelectItemEquipInfoSlotIndex == Def::EQUIP_SLOT_07_SOUL_ANIMAL) {
        equipmentItemInfo->ReSelectItem(); // it may have become a war horse, or stopped being one
        ShowWarhorseButton(true);
    }
}

void UIEquiment_new::UpdateEquipmentItem() {
    if (equipmentItemInfo)
        equipmentItemInfo->Reset(-1);
    ResetEquipSlot();
    // Only the layout with five tabs has these addon places to fold away again.
    if (IsTab5)
        for (const int32_t main :
             {Def::EQUIP_SLOT_20_GODTHING, Def::EQUIP_SLOT_21_BELT, Def::EQUIP_SLOT_22_TECHNICAL_NOTATION})
            SetVisibleAddonSlot(main, false);
    RefreshFigure();
    RefillList();
    // ResetEquipSlot has already refreshed this tab's stats; the message is for others who listen.
    // While shown, the tab hears it too and refreshes them once more.
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_ANIMALINFO);
}

void UIEquiment_new::OnEquipSlotInfoRefresh() {
    ForEachSlot([](ItemSlot& icon, int32_t slot) { icon.Reset(slot); });
    // A worn item is chosen again by its slot, which still means the same place. A choice in the
    // bag is dropped, because another item may lie in that slot now.
    if (isEquipItem)
        OnSelectSlotItem(currSelectItemEquipInfoSlotIndex);
    else
        UnSelectSelectdItem();
    UpdateEquipmentItem();
}

void UIEquiment_new::ActiveSiege(bool active) {
    if (!grp_Siege)
        return;
    grp_Siege->SetActive(active);
    if (active)
        grp_Siege->_Update();
}

/// The row of costumes lies across him, and goes with him.
void UIEquiment_new::ActiveModel(bool active) {
    // Only hiding closes the row; showing him again does not open it.
    if (!active && uiWeaponCostume)
        uiWeaponCostume->Close();
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
        window->ActiveCharModel(active);
}

/// He stands where these pages are.
void UIEquiment_new::RefreshFigure() {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    const std::initializer_list<Ref<Component>> pages = {equipmentItemInfo, ItemThrowAwayInfo, EnhanceInfo, UpwardInfo,
                                                         MeltInfo};
    // He shows only if none of the five pages is open. While a soul animal's screen is up nothing
    // is changed, so a refresh cannot bring him out in front of it.
    if (window && !window->IsSubViewActive())
        window->ActiveCharModel(
            std::ranges::none_of(pages, [](const Ref<Component>& page) { return page && page->Object().Active(); }));
}

void UIEquiment_new::UpdateWeaponSocket() {
    if (!uiWeaponCostume)
        return;
    // The press is imitated only while the list is closed, so that the costumes are in view when
    // SetData fills them.
    if (uiWeaponCostume->UISlotList && !uiWeaponCostume->UISlotList->Active())
        uiWeaponCostume->OnClickOpenUI();
    uiWeaponCostume->SetData();
}

void UIEquiment_new::ReceiveActiveWeaponCostume() {
    if (uiWeaponCostume)
        uiWeaponCostume->SetActiveSlotIcon();
    if (currSelectSocketIndex >= 0 && equipmentItemInfo && equipmentItemInfo->Object().Active())
        SetCostumeAcriveButton(true, SocketCostume());
}

// The bonus for a whole set

void UIEquiment_new::SetActiveSuperBuff() {
    constexpr int32_t levels = 5; // the second five are those of the higher grade
    const int32_t power = Get_ActiveSuperPowerIndex();
    // Powers 1 to 4 give marks 0 to 3, and 5 shares mark 3 with 4 but gets another icon below.
    // Powers 6 to 10 give 0 to 4: 8 - 5 - 1 = 2. Power 0 gives -1, which is no mark, and the
    // default picture shows.
    const int32_t mark = power > levels ? power - levels - 1 : std::min(power, levels - 1) - 1;
    SET_ACTIVE_GAMEOBJECT(power == 0, defaultActiveBuff);
    ShowOnly(arr_ActiveBuffs, mark);
    SET_SPRITE(activeBuffIconSprite, power == levels ? "UI_ICON_SET_BUFF04" : "UI_ICON_SET_BUFF03");
}

// With false it takes on the look of no bonus, whatever is worn; with true the marks are worked
// out anew. ShowFigure uses it to let them go and come with the figure.
void UIEquiment_new::SetActiveSuperBuff(bool isActive) {
    if (isActive)
        return SetActiveSuperBuff();
    SET_ACTIVE_GAMEOBJECT(true, defaultActiveBuff);
    for (const Ref<SceneObject>& buff : arr_ActiveBuffs)
        SET_ACTIVE_GAMEOBJECT(false, buff);
}

void UIEquiment_new::OnPressBuffIcon() {
    // Without a bonus there is nothing to list, so a message takes the tooltip's place and the
    // figure stays.
    if (Get_ActiveSuperPowerIndex() == 0)
        return Global().SHOW_MESSAGE_1(990601);
    if (BuffToolTip)
        BuffToolTip->SetInfo();
    SET_ACTIVE_GAMEOBJECT(true, BuffToolTip);
    ActiveModel(false); // he stands before it
}

void UIEquiment_new::OnReleaseBuffIcon() {
    SET_ACTIVE_GAMEOBJECT(false, BuffToolTip);
    // He is not simply switched on again, since a page may be open where he stands. A release
    // after a press that only gave the message does no harm either.
    RefreshFigure();
}

// The bag

void UIEquiment_new::UpdateCommonUI() {
    constexpr int32_t slots = 300;
    SET_LABEL_FIXCOLOR(InventoryCountLabel, Format("{0} / {1}", GetCurrInventoryCount(), slots));
}

void UIEquiment_new::RefillList() {
    if (ItemScrollView)
        ItemScrollView->SetInvenScrollView(UICharacterItemScrollView_new::INVEN_TYPE(currInvenTypeButtonIndex));
    // The list has just been filled anew, so the marks for selling have to be set on it again.
    if (IsSelling())
        ItemThrowAwayInfo->MarkAll();
}

void UIEquiment_new::RefreshBottomStatUpdate() {
    if (!StatMinimum)
        return;
    StatMinimum->Reset();
    // Reset goes back to the plain stats. A bag item being read is then handed over again, or its
    // figures would be lost at each refresh; a worn item and the selling mode leave the plain
    // stats.
    if (IsReading() && !isEquipItem && !IsSelling())
        StatMinimum->OnClick_Inven_Item(currSelectInvenIndex, currSelectItemEquipInfoSlotIndex,
                                        currSelectItemInvenSlotIndex);
}

void UIEquiment_new::OnAniamlEuqipEnhanceEnd() {
    if (ItemScrollView)
        ItemScrollView->Reset_ScrollView();
}

// The two numbers of the message are not needed: the list and the count are both read anew from
// the bag.
void UIEquiment_new::ServerCombineComplete(int32_t, int32_t) {
    RefillList();
    UpdateCommonUI();
}

void UIEquiment_new::OnInvenUseItem(int32_t result) {
    constexpr int32_t package = 30, box = 31;
    UpdateCommonUI();
    // After a failed use only the count is renewed. The list is also left alone while the page for
    // resetting the improvements is in view.
    if (result != 0 || (ImproveCountInfo && ImproveCountInfo->Object().Visible()))
        return;
    const ITEM_FACTOR used = GET_SELECT_ITEM_FACTOR(currSelectItemInvenSlotIndex, false);
    const int32_t kind = ITEM_EXTENSIONS::Get_TypeInfo2(used);
    // The list is filled again if nothing is left of the used item, so that its place goes. With 2
    // left of 3 it stays as it is. Packages and boxes refill it in any case, as they may put new
    // items in the bag.
    if (used.mDuplication <= 0 || kind == package || kind == box)
        RefillList();
}
