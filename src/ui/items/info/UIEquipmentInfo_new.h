#pragma once

#include "engine/Engine.h"
#include "engine/scene/Callback.h"
#include "records/ITEM_FACTOR.h"
#include "ui/items/info/ItemDeed.h"

#include <functional>

class ItemInfoSlot;
class UIChar_ImproveCountReset;
class UIExtensionStastic;
class UISetItemInfo;
enum class WornAs : int32_t;

/// Tells everything about one item, and in the character's own windows offers what can be done with it. Nearly every
/// screen of items has one. It is filled by the operation that matches where the item comes from; that also decides
/// what is shown, and whether there are buttons. What the buttons open belongs to whoever shows the page.
class UIEquipmentInfo_new : public Component {
public:
    /// Where the item comes from.
    static constexpr int32_t UI_0_TYPE_EQUIPMENT = 0, UI_1_TYPE_INVENTORY = 1, UI_2_TYPE_SOUL_ANIMAL_EQUIPMENT = 2,
                             UI_8_TYPE_TRADE = 8, UI_9_TYPE_SHOP = 9, UI_10_TYPE_COSTUME_COMBINE = 10,
                             UI_11_TYPE_GACHA = 11, UI_15_TYPE_SIGE_COSTUMEINFO = 15, UI_16_TYPE_IMPROVE_TRANS = 16,
                             UI_99_TYPE_MARKET = 99, TYPE_EQUIPMENT = 200, TYPE_INVENTORY = 201;
    static constexpr int32_t BTN_INDEX_ENHANCE = 0, BTN_INDEX_UPWARD = 1, BTN_INDEX_SMELT = 2, BTN_INDEX_USE = 3,
                             BTN_INDEX_DOWNGRADE = 4, BTN_INDEX_IMPROVE_RESET = 5;
    static constexpr int32_t LOCK_INDEX_ENHANCE = 0, LOCK_INDEX_UPWARD = 1, LOCK_INDEX_SMELT = 2,
                             LOCK_INDEX_DOWNGRADE = 3, LOCK_INDEX_IMPROVE_RESET = 4, LOCK_INDEX_USE = 5;
    static constexpr int32_t ActiveAbilitiesSize = 8;

    /// Set by whoever shows the page and offers its buttons. The slot is one of the bag; -1 for something worn.
    std::function<void(ItemDeed deed, int32_t slot, int32_t item)> told;

    // From the layout

    Ref<Label> EquipMentingLabel, ItemNameLabel, ItemGradeInfo, ItemTypeInfo, ItemEnchantLvValueLabel,
        ItemJaeryunLvValueLabel, ItemNeedTribeLabel, ItemNeedTribeValueLabel, ItemNeedLvLabel, ItemNeedLvValueLabel,
        ItemDescMoreInfoLabel, hungryLabel, ItemExpLabel, cantEquipLabel, superImproveInfoLabel;
    Ref<Sprite> ItemIconSpr, ItemGradeBgSpr, ItemGradeSmokeSpr, ItemUpgradeIconSpr, ItemJaeryunIconSpr, jewelSkillSpr,
        ShopIcon, CostumeCombineIcon;
    Ref<ProgressBar> hungryProgressBar, ItemExpProgressBar;
    Ref<SceneObject> hungryInfoObj, ExpFullAnimalUIObj, suerImproveObj;
    Ref<SceneObject> ItemDataListRoot; // takes the blocks of abilities, copies of
    Ref<SceneObject> ItemDataPreset;   // this one
    Ref<ScrollView> itemDataScrollView;
    Ref<SceneObject> BtnRoot;
    Array<Ref<Label>> BtnsLabel;
    Array<Ref<SceneObject>> BtnLock; // shown on what can't be done now
    Ref<UIChar_ImproveCountReset> improveReset;
    Ref<SceneObject> extensionUIPos;
    int32_t extensionPanelDepth = 300;

    // What it shows

    int32_t currType = -1;
    int32_t currItemIndex = -1, currItemType = 0;
    int32_t currEquipInfoSlotIndex = -1, currItemInvenSlotIndex = -1;
    bool currIsSubWeapon = false;
    Array<int32_t> currSocketInfo;
    int32_t currSelectBtnActionType = -1; // how the item is worn: that is what the buttons follow
    int32_t currImprove = 0, currImproveSafeData = 0, currMelt = 0;

    bool TypeisEquipUI() const { return currType == UI_0_TYPE_EQUIPMENT; }
    bool TypeisInventoryUI() const { return currType == UI_1_TYPE_INVENTORY; }
    bool TypeisTrade() const { return currType == UI_8_TYPE_TRADE; }
    bool TypeisShop() const { return currType == UI_9_TYPE_SHOP; }
    bool TypeisCostumeCombine() const { return currType == UI_10_TYPE_COSTUME_COMBINE; }
    bool TypeisGachaInfoPopup() const { return currType == UI_11_TYPE_GACHA; }
    bool TransisImproveTrans() const { return currType == UI_16_TYPE_IMPROVE_TRANS; }
    bool TypeisMarket() const { return currType == UI_99_TYPE_MARKET; }
    bool TypeisSoulAnimalEquip() const { return currType == TYPE_EQUIPMENT || currType == TYPE_INVENTORY; }
    int32_t Get_SlotIndex() const { return TypeisEquipUI() ? currEquipInfoSlotIndex : currItemInvenSlotIndex; }
    ITEM_FACTOR GET_CURRENT_ITEMFACTOR() const;

    void Initialize(int32_t type);
    void Reset(int32_t type);
    void ReSelectItem();
    void OnClickExit();

    // Filling. Each hides it when isActive is false.

    /// A slot of the own character: what it wears (type 0), or its bag.
    void SetActivate(bool isActive, int32_t type, int32_t slotIndex, int32_t itemInvenSlotIndex,
                     const Ref<Atlas>& currSelectAtlas, bool isSubWeapon);
    /// Any item; it counts as coming from where the last one came from.
    void SetActivate(bool isActive, const ITEM_FACTOR& itemInfo, const Ref<Atlas>& currSelectAtlas);
    void SetShopItemData(bool isActive, int32_t itemIndex, const Ref<Atlas>& atlas, int32_t itemExp, int32_t type,
                         int32_t itemImproveSafeData, const Array<int32_t>& socketInfo);
    void SetShopItemData(bool isActive, const ITEM_FACTOR& itemData, const Ref<Atlas>& atlas, int32_t type);
    void SetItemData_Market(bool isActive, const ITEM_FACTOR& itemInfo, const Ref<Atlas>& atlas);
    void SetItemData_ImproveTransInfo(bool isActive, const ITEM_FACTOR& itemInfo);
    void SetActivateForCostumeInfo(bool isActive, int32_t type, int32_t slotIndex, int32_t itemInvenSlotIndex,
                                   const Ref<Atlas>& currSelectAtlas);
    void SetSiegeCostumeInfo(bool isActive, int32_t itemIndex, const Callback& callbackClosed);
    /// What sits in a socket.
    void SetActiveSocketItem(bool isActive, bool isUsing, int32_t itemIndex);
    void SetActivateForAnimalEquip(bool isActive, int32_t slotType, int32_t itemID, int32_t improve,
                                   const Ref<Atlas>& atlas, int32_t invenIndex);

    void SetUISetItem();
    void refresh_AbilityScrollView();
    void ClearItemDatas();

    // The buttons (Buttons.cpp) and what they do (Actions.cpp)

    void Set_AllBtnLcokState(bool active);
    void OnClickBtn_Ehance();
    void OnClickBtn_Upward();
    void OnCLickBtn_Smelt();
    void OnClickBtn_DownGrade();
    void OnClickBtn_ResetImprove();
    void OnClickBtn_Use();
    void OnClickUnEquip();
    void possibleToEquipItemAction(); // wears what it shows of the bag
    void possibleToUseItemAction();   // or feeds the animal that it shows
    void OnInvenUseItem(int32_t result);
    /// Whether something else lies in its slot by now. Says so, and closes.
    bool IsGone();
    bool IsOpeningBox() const;                                                       // and will tell what it gave
    void Gained(int32_t slot) const { Tell(ItemDeed::Gained, slot, currItemIndex); } // by the box that it shows

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void SuperImproveEvent();
    void refresh_Exp();
    void refresh_ItemPreset(int32_t) { reOrganizeItemPreset(); }

    void setActivate(bool isActive); // with the list of abilities from its start
    void Tell(ItemDeed deed) const { Tell(deed, currItemInvenSlotIndex, currItemIndex); }
    void Tell(ItemDeed deed, int32_t slot, int32_t item) const;
    void Begin(int32_t type, int32_t slotIndex, int32_t itemInvenSlotIndex);
    bool ButtonsFollow(WornAs how) const { return currSelectBtnActionType == int32_t(how); }
    ITEM_FACTOR SlotItem() const;
    void UseFromSlot();
    /// The same as it looks: some soul animals look like others.
    ITEM_FACTOR LookItem() const;
    void Take(const ITEM_FACTOR& item);
    void ShowSlot(const Ref<Atlas>& atlas);
    void ShowItem(const ITEM_FACTOR& item, const Ref<Atlas>& atlas);
    void ShowShopItem(const ITEM_FACTOR& item);
    void ShowTraded(const ITEM_FACTOR& item, bool withAbilities);

    // What there is to tell (Facts.cpp)

    bool Grows() const; // a pet or soul animal
    bool IsCostume() const;
    bool isCheckEquipmentItem() const; // it can be upgraded
    void ShowTitle(int32_t item, const std::string& name);
    void ShowKindOf(int32_t item); // takes it, with the name that all of its number have
    void ShowTribe(int32_t item, bool withCaption);
    void ShowNeededLevel(int32_t item, bool withCaption);
    void ShowIcon(const Ref<Atlas>& atlas, int32_t picture);
    void ShowFrame(const ITEM_FACTOR& item);
    void ShowFrameOf(int32_t item);
    void ShowCostumeGlow(const ITEM_FACTOR& costume);
    void ShowMark(const ITEM_FACTOR& item);
    void ShowImprove(const std::string& value);
    void setJaeryunLabel(); // whether its smelting shows
    void TakeSlotUpgrades(const ITEM_FACTOR& item);
    void ShowUpgrades(const ITEM_FACTOR& item);
    void HideUpgrades();
    void ShowGrowth(const ITEM_FACTOR& item);
    void ShowHunger(const ITEM_FACTOR& item);
    void HideGrowth();
    void HidePlain(); // what only an item with a life of its own has
    void ShowSuperImprove(bool shown);
    bool IsSuper(const ITEM_FACTOR& item) const;
    static std::string SuperImproveText(const ITEM_FACTOR& item);
    void setSuperImprove(const ITEM_FACTOR& selectItem);
    void setSuperImproveInfo();
    void refresh_CantEquipLabel();
    void getShopIcon();
    void setMoreInfoMationLabel(int32_t item);
    void refresh_ExtensionStat(const ITEM_FACTOR& record);
    void ShowBigBox();

    // The blocks of abilities (Abilities.cpp)

    /// What they need to know besides the item's number.
    struct Source {
        int32_t improve, improveSafeData, melt, experience, slot, petExperience;
        Array<int32_t> sockets, jewels; // the second for the block that lists them
    };
    void loadItemDatas();
    void reOrganizeItemPreset();
    void reOrganizeItemPreset(const ITEM_FACTOR& itemInfo);
    template <class IsVisible> void LayAbilities(const Source& source, IsVisible isVisible);
    Source SourceOfType() const;
    ITEM_FACTOR AbilityItem() const;
    void ShowSiegeAbilities(int32_t item);

    // The buttons

    struct Buttons;
    void setDefaultBtnSet();
    void setBtnEnable(int32_t itemIndex);
    void setTypeBtnAct(int32_t itemEquiTypeInfo, int32_t itemIndex);
    void setTypeBtnActByTypeInfo(int32_t itemIndex);
    bool check_UseButtonActive();
    bool CanMerge(float growth, bool further) const;
    void ShowPetButtons(Buttons& buttons);
    void ShowAnimalButtons(Buttons& buttons);
    void ShowUseButton(Buttons& buttons, int32_t item);
    void ShowUpgradeButtons(Buttons& buttons, int32_t item);
    void ShowEnhanceButton(Buttons& buttons, const ITEM_FACTOR& record);
    void ShowUpwardButton(Buttons& buttons, int32_t item);
    void ShowSmeltButton(Buttons& buttons, int32_t item);
    void ShowDowngradeButton(Buttons& buttons, int32_t item);
    void ShowResetButton(Buttons& buttons, const ITEM_FACTOR& record);
    bool IsLocked(int32_t lock) const;
    void Feed() const;
    void SayWhyNotToEnhance() const;
    bool UseInItsOwnWay();
    void RaiseJewel();
    void Used(); // the request has gone out
    bool check_SkipExit();

    Array<Ref<ItemInfoSlot>> activeAbilities; // one a kind of block
    Ref<SceneObject> UI4SinItem;
    Ref<UISetItemInfo> SetItemInfoUI;
    Ref<UIExtensionStastic> extensionUI;
    Callback mCallbackClosed;
};
