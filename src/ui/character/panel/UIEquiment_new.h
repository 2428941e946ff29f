#pragma once

#include "core/SELECT_ITEM_DATA.h"
#include "ui/framework/UIObjContents.h"

#include <functional>
#include <string>

class ItemSlot;
class UICastleCostumeToggle;
class UICharSuperBuffTooltip;
class UICharacterItemScrollView_new;
class UICharacterPanel;
class UIChar_DownGrade;
class UIChar_Enhance;
class UIChar_ImproveCountReset;
class UIChar_Melt;
class UIChar_Upward;
class UIChar_UseDescription;
class UIConsumePetAndAnimalPopup;
class UIEquipmentInfo_new;
class UIInvenItem;
class UIInven_Calculater;
class UIItemThrowAway;
class UIStatMinimum;
class UIWeaponCostume;
class UpgradePanel;
enum class ItemDeed;
struct ITEM_FACTOR;

/// The equipment tab of the character screen: what is worn, and the bag, a group at a time. A tap on either tells
/// everything about the item, and offers what can be done with it.
class UIEquiment_new : public UIObjContents {
public:
    // From the layout: what is worn

    Array<Ref<ItemSlot>> Slots, Slots2; // the places 0 to 15, and those from 16 on
    Ref<ItemSlot> SiegeSlot;
    Ref<UICastleCostumeToggle> grp_Siege;
    Ref<UIWeaponCostume> uiWeaponCostume;
    Ref<SceneObject> grp_Equipment2, grp_Equipment3; // with the fifth group only
    Ref<SceneObject> grp_Equipment01_Addon, grp_Equipment02_Addon, grp_Equipment03_Addon;
    Array<Ref<SceneObject>> arr_ActiveBuffs; // one a level of the bonus for a whole set
    Ref<SceneObject> defaultActiveBuff;
    Ref<Sprite> activeBuffIconSprite;
    Ref<UICharSuperBuffTooltip> BuffToolTip;

    // The bag, with four or five groups

    Ref<SceneObject> Grp_Right_Btns_4, Grp_Right_Btns_5;
    Array<Ref<Label>> LB_InvenTypeButton, LB_InvenTypeButton_5;
    Array<Ref<Sprite>> Img_InvenTypeButton, Img_InvenTypeButton_5;
    Ref<SceneObject> Bottom_Stat, grp_stat_down;
    Vec3 Tab4Position{0, -800, -500}, Tab5Position{0, -882, -500}; // of Bottom_Stat
    Ref<Label> InventoryCountLabel;
    Ref<UICharacterItemScrollView_new> ItemScrollView;
    Ref<UIStatMinimum> StatMinimum;

    // The chosen item

    Ref<UIEquipmentInfo_new> equipmentItemInfo;
    Ref<Button> UnEquipMentButton, NormalEquipButton, MainEquipButton, SubEquipButton, ActiveButton, SellButton,
        jewelBtn, WarhorseButton;
    Ref<Label> ActiveLabel, WarhorseLabel;
    Ref<SceneObject> SellBlock;             // covers the button
    Array<Ref<SceneObject>> BtnBottomBlock; // covers its buttons while items are sold

    // Pages over all that

    Ref<UIItemThrowAway> ItemThrowAwayInfo;
    Ref<UIInven_Calculater> CalculaterInfo;
    Ref<UIChar_Enhance> EnhanceInfo;
    Ref<UIChar_Upward> UpwardInfo;
    Ref<UIChar_Melt> MeltInfo;
    Ref<UIChar_DownGrade> DownGradeInfo;
    Ref<UIChar_ImproveCountReset> ImproveCountInfo;
    Ref<UIChar_UseDescription> useDescriptionPanel;

    // What is chosen

    bool IsTab5 = false;                           // the bag has five groups
    bool isEquipItem = false;                      // something worn, not of the bag
    int32_t currSelectItemEquipInfoSlotIndex = -1; // where the item is worn, or would be
    int32_t currSelectInvenIndex = -1;             // its row; -1 when it was not chosen in the list
    int32_t currSelectItemSlotIndex = -1;
    int32_t currSelectItemInvenSlotIndex = -1;
    int32_t currInvenTypeButtonIndex = 3;
    int32_t visibleProtectorAddOnSlot = 20;                            // whose add-ons show: slot 20, 21 or 22
    int32_t currSelectEquipSlotIndex = -1, currSelectSocketIndex = -1; // a socket of the weapon costume

    /// That of the character screen; missing where there is none.
    static Ref<UIEquiment_new> Instance();

    void InitializeContents() override;
    void Reset(int32_t type) override;

    // Choosing (Choosing.cpp)

    void OnSelectSlotItem(int32_t selectEquipInfoSlotIndex);
    /// An item of the bag was tapped. Its row may be -1.
    void OnSelectInvenItem(int32_t row, int32_t equipSlot, int32_t invenSlot);
    /// The page about the item, or one that covered it, was closed; negative when the item stays chosen.
    void OnClick_Inven_Item_ExitBtn(int32_t currType);
    /// The item's page asks for something, here or in the bag, where the same item is chosen.
    void Hear(ItemDeed deed, int32_t slot, int32_t item);
    void OnSelectSocket(int32_t equipIndex, int32_t slotIndex);
    void UnSelectSelectdItem(); // the same tap again
    void OnClickInvenTypeButton(const Ref<SceneObject>& obj);
    void OnExit_ItemInfoPopup();
    int32_t GetCurrSelectItemEquipInfoSlotIndex() const { return currSelectItemEquipInfoSlotIndex; }
    int32_t Get_SlotIndex() const {
        return isEquipItem ? currSelectItemEquipInfoSlotIndex : currSelectItemInvenSlotIndex;
    }
    SELECT_ITEM_DATA Chosen() const; // worn, in the bag, or in a socket of the weapon costume
    int32_t getCurrentSelectItemIndex() const;

    // Wearing it (Wearing.cpp)

    void OnClickEquipMainWeapon() { possibleToEquipItemAction(); }
    void OnClick_EquipSiegeCostume() { possibleToEquipItemAction(); }
    void OnClickEquipSubWeapon();
    void OnClickUnEqupmentItem();
    void OnClickActiveWeaponCostume();

    // Improving it, and the soul animal (Upgrades.cpp)

    void OnClick_JewelBtn();
    void OnClickWarhorseButton();
    bool IsEnhancing() const; // it shows the page for that

    // Showing what has changed

    void UpdateEquipmentData() { UpdateEquipmentItem(); }
    void UpdateEquipmentItem();
    void ResetEquipSlot();
    void RefreshBottomStatUpdate(); // the numbers below the bag, with what the chosen thing of it would change
    void ReceiveActiveWeaponCostume();
    void SetActiveSuperBuff(bool isActive);
    void OnAniamlEuqipEnhanceEnd();
    void OnPressBuffIcon();
    void OnReleaseBuffIcon();

    // Selling (Selling.cpp). Meanwhile taps in the list tick what is to be sold.

    bool IsSelling() const;
    void OnClickSellButton();
    void SetBottomBtnBlockActive(bool isActive);
    void SelectForSale(int32_t invenSlot);
    void SetItemThrowAwayInfoData(int32_t itemAmount, int32_t itemIndex, int32_t invenInfoSlotIndex);
    void SetThrowAwaySilver();
    void SelectAllEqualItems(ITEM_FACTOR selectedItemInfo);

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;

    void InitSlotUI();
    void ForEachSlot(const std::function<void(ItemSlot&, int32_t)>& operation) const;
    Ref<ItemSlot> SlotOf(int32_t slot) const;
    void UpdateCommonUI();
    void SetActiveSuperBuff();
    void ActiveSiege(bool active);
    void ActiveModel(bool active);
    void HidePages(bool all);
    void RefreshFigure();
    void OnInvenUseItem(int32_t result);
    void OnEquipSlotInfoRefresh();
    void ServerJewelryLevelResult(int32_t) { OnAniamlEuqipEnhanceEnd(); }
    void ServerCombineComplete(int32_t, int32_t);
    void UpdateWeaponSocket();

    // Choosing

    void Tap(const UIInvenItem& row);
    ITEM_FACTOR ChosenItem() const;
    bool IsReading() const;        // its page is open
    bool IsGone() const;           // something else lies in its slot by now: says so
    int32_t SocketCostume() const; // what the chosen socket holds
    void SetInvenTypeButton(int32_t index);
    void SetInvenTypeScrollList(int32_t index);
    void RefillList();
    bool OpenWorn(int32_t slot, int32_t item);
    void ShowWarhorseButton(bool canRide);
    void SetVisibleAddonSlot(int32_t nVisibleSlotIndex, bool bChangeSlot);
    void ShowAddonsOf(int32_t slot);
    void HideItemButtons();
    void ShowButtonsFor(int32_t item);
    void SetCostumeAcriveButton(bool isActive, int32_t costume);

    // Wearing

    void possibleToEquipItemAction();
    int32_t ReasonNotToWear(int32_t item) const;
    bool CheckAddonItem() const;
    bool HasRoomForPresent(int32_t item) const;
    void FitWeaponCostume(int32_t costume);

    // Improving

    void OpenPage(const Ref<UpgradePanel>& page);
    void OnClick_Ehance_Btn();
    void OnClick_UpDown_Btn();
    void OnClick_Melt_Btn();
    void OnClick_DownGrade_Btn();
    void OnClick_ResetImprove_Btn();
    void OnClick_SoulAnimalMerge();
    void AskToFeed();

    void StopSelling(); // with nothing ticked
    void AskAmountForSale(int32_t item, int32_t invenSlot);

    Ref<UIConsumePetAndAnimalPopup> merging;
};
