/*
 * Fills one panel with the description of an item and the buttons for it. The item comes from a
 * slot, as a complete ITEM_FACTOR or as a bare number; the entry points write the panel's state,
 * fill the widgets from it and call setActivate to show or hide the object. The widgets are used
 * again for the next item, so a path also has to hide what its kind of item lacks. While shown,
 * the panel listens for messages and refreshes parts of itself from the slot, and it reports to
 * its owner through Tell.
 */
#include "ui/items/info/UIEquipmentInfo_new.h"

#include "actors/companions/VehicleLook.h"
#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleSiege.h"
#include "rules/Costumes.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/RidingAnimals.h"
#include "rules/SinItems.h"
#include "rules/Wearing.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIExtensionStastic.h"
#include "ui/items/info/UISetItemInfo.h"
#include "ui/items/slots/ItemInfoSlot.h"
#include "ui/items/slots/UIInvenItem.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIEquipmentInfo_new, Component, EquipMentingLabel, ItemNameLabel, ItemGradeInfo, ItemTypeInfo,
         ItemEnchantLvValueLabel, ItemJaeryunLvValueLabel, ItemNeedTribeLabel, ItemNeedTribeValueLabel, ItemNeedLvLabel,
         ItemNeedLvValueLabel, ItemDescMoreInfoLabel, hungryLabel, ItemExpLabel, cantEquipLabel, superImproveInfoLabel,
         ItemIconSpr, ItemGradeBgSpr, ItemGradeSmokeSpr, ItemUpgradeIconSpr, ItemJaeryunIconSpr, jewelSkillSpr,
         ShopIcon, CostumeCombineIcon, hungryProgressBar, ItemExpProgressBar, hungryInfoObj, ExpFullAnimalUIObj,
         suerImproveObj, ItemDataListRoot, ItemDataPreset, itemDataScrollView, BtnRoot, BtnsLabel, BtnLock,
         improveReset, extensionUIPos, extensionPanelDepth, currType, currItemIndex, currSelectBtnActionType,
         OnClickExit, OnClickBtn_Ehance, OnClickBtn_Upward, OnCLickBtn_Smelt, OnClickBtn_DownGrade,
         OnClickBtn_ResetImprove, OnClickBtn_Use, OnClickUnEquip);

namespace {

ITEM_FACTOR NewItem(int32_t item) {
    // Initialize runs before the number is set, so that it cannot overwrite it. The result carries
    // no upgrades of its own; callers add what they know.
    ITEM_FACTOR made;
    made.Initialize();
    made.mIndex = item;
    return made;
}

} // namespace

// Life

void UIEquipmentInfo_new::Initialize(int32_t type) {
    // A filled activeAbilities counts as the sign that the setup was done, so a repeated call
    // changes neither the state nor the item on show.
    if (activeAbilities.Length() > 0)
        return;
    Reset(type);
    loadItemDatas();
    SET_LABEL_FIXCOLOR(EquipMentingLabel, VDStringTable::Get(100175));
    setDefaultBtnSet();
}

void UIEquipmentInfo_new::Reset(int32_t type) {
    // Closing with slots of -1 sends the reset through Begin, which clears the upgrade values and
    // sockets, while ShowSlot is skipped.
    SetActivate(false, type, -1, -1, nullptr, false);
}

void UIEquipmentInfo_new::ReSelectItem() {
    // Reads the same slot again, for instance after its item has changed. The atlas is not stored
    // in the panel's state, so it is taken back from the icon that shows it.
    SetActivate(true, currType, currEquipInfoSlotIndex, currItemInvenSlotIndex,
                ItemIconSpr ? ItemIconSpr->Atlas() : nullptr, false);
}

void UIEquipmentInfo_new::OnClickExit() {
    // The panel is hidden before anyone is told, so a listener that opens it again is not undone
    // by this call.
    setActivate(false);
    mCallbackClosed();
    Tell(ItemDeed::Closed);
}

void UIEquipmentInfo_new::Tell(ItemDeed deed, int32_t slot, int32_t item) const {
    // Having nobody to tell is allowed; the deed is then dropped.
    if (told)
        told(deed, slot, item);
}

void UIEquipmentInfo_new::Shown() {
    // Each showing adds these four, so Hidden has to remove them; otherwise a hidden panel would
    // keep reacting and the next showing would register them again.
    BroadCastMessenger::AddListener(BCMsgID::UI_USE_INVEN_ITEM, this, &UIEquipmentInfo_new::OnInvenUseItem);
    BroadCastMessenger::AddListener(BCMsgID::SUPER_IMPROVE_EVENT, this, &UIEquipmentInfo_new::SuperImproveEvent);
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_ANIMALINFO, this, &UIEquipmentInfo_new::refresh_Exp);
    BroadCastMessenger::AddListener(BCMsgID::UI_MELT_ITEM, this, &UIEquipmentInfo_new::refresh_ItemPreset);
}

void UIEquipmentInfo_new::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIEquipmentInfo_new::SuperImproveEvent() {
    // Only worn items and those in the bag can be read again through a slot. Other types, and a
    // slot below 0, have nothing to refresh.
    if ((!TypeisEquipUI() && !TypeisInventoryUI()) || Get_SlotIndex() < 0)
        return;
    setSuperImprove(GET_SELECT_ITEM_FACTOR(Get_SlotIndex(), TypeisEquipUI()));
    // The improvement may change which buttons apply, so they are set again; -1 stands for an
    // empty slot and is left out.
    if (currItemIndex >= 0)
        setBtnEnable(currItemIndex);
}

/// With its growth, what a companion can do changes. The buttons stay: a finger may be on one.
void UIEquipmentInfo_new::refresh_Exp() {
    if (!TypeisEquipUI() || !Grows())
        return;
    ShowGrowth(SlotItem());
    reOrganizeItemPreset();
}

void UIEquipmentInfo_new::setActivate(bool isActive) {
    Object().SetActive(isActive);
    // Done on closing as well as on opening, so the next item starts at the top of its list.
    if (itemDataScrollView)
        itemDataScrollView->ResetToStart();
}

// The item

void UIEquipmentInfo_new::Begin(int32_t type, int32_t slotIndex, int32_t itemInvenSlotIndex) {
    // Starts a new item: it records where the item lies and clears the values of the former one.
    // It has to run before SlotItem, which depends on currIsSubWeapon. The item's number and type
    // are not touched here; the caller sets them afterwards.
    currType = type;
    currEquipInfoSlotIndex = slotIndex;
    currItemInvenSlotIndex = itemInvenSlotIndex;
    currSelectBtnActionType = -1;
    currImprove = currImproveSafeData = currMelt = 0;
    // Of other types this number may be the place of a material in its list.
    currIsSubWeapon = type == UI_0_TYPE_EQUIPMENT && slotIndex == S15_GAME_DEF::EQUIP_SLOT_12_SUB_WEAPON;
    currSocketInfo = {};
}

ITEM_FACTOR UIEquipmentInfo_new::SlotItem() const {
    // The sub weapon is read from the avatar's mWeaponInfo, not through the slot lookup that
    // serves the other items.
    return currIsSubWeapon ? GET_CURRENT_AVATAR().mWeaponInfo
                           : GET_SELECT_ITEM_FACTOR(Get_SlotIndex(), TypeisEquipUI());
}

ITEM_FACTOR UIEquipmentInfo_new::LookItem() const {
    // A worn mount is shown as the item of its model, while its level, tribe and growth still come
    // from SlotItem. For other items both functions give the same.
    const bool isMount = TypeisEquipUI() && currEquipInfoSlotIndex == S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL;
    return isMount ? Get_VehicleModelITEM_FACTOR() : SlotItem();
}

ITEM_FACTOR UIEquipmentInfo_new::GET_CURRENT_ITEMFACTOR() const {
    // A weapon costume that is worn without a slot of its own has only its number, so a plain item
    // is made from it. The slot -1 together with a number of at least 1 marks this case.
    const bool isFitted = TypeisEquipUI() && currEquipInfoSlotIndex == -1 && currItemIndex >= 1 &&
                          IsWeaponCostumeEquipment(currItemIndex);
    return isFitted ? NewItem(currItemIndex) : LookItem();
}

void UIEquipmentInfo_new::Take(const ITEM_FACTOR& item) {
    // Copies the item's values into the state, for items that arrive complete and may have no slot
    // to read them from later.
    currItemIndex = item.mIndex;
    currItemType = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item.mIndex);
    currImprove = item.mImprove;
    currImproveSafeData = item.mImproveSafeDate;
    currMelt = item.mMelt;
    currSocketInfo = item.mSocketInfo;
}

// Filling from a slot

void UIEquipmentInfo_new::SetActivate(bool isActive, int32_t type, int32_t slotIndex, int32_t itemInvenSlotIndex,
                                      const Ref<Atlas>& currSelectAtlas, bool /*the slot tells*/) {
    // The state is reset even when the panel closes; only the filling depends on isActive.
    Begin(type, slotIndex, itemInvenSlotIndex);
    SET_ACTIVE_GAMEOBJECT(false, UI4SinItem);
    if (isActive)
        ShowSlot(currSelectAtlas);
    setActivate(isActive);
}

void UIEquipmentInfo_new::ShowSlot(const Ref<Atlas>& atlas) {
    const ITEM_FACTOR item = SlotItem(), look = LookItem();
    // Numbers below 1 become -1, so an empty slot with number 0 fails the test for 0 or more in
    // SuperImproveEvent.
    currItemIndex = item.mIndex < 1 ? -1 : item.mIndex;
    currItemType = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(currItemIndex);
    currSocketInfo = look.mSocketInfo;
    // Title and icon follow the look, not the item. If the look is empty, they keep what they
    // showed before.
    if (look.mIndex > 0) {
        ShowTitle(look.mIndex, ITEM_EXTENSIONS::GetName(look));
        ShowIcon(atlas, Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(look));
    }
    ShowTribe(item.mIndex, true);
    ShowNeededLevel(item.mIndex, true);
    ShowBigBox();
    TakeSlotUpgrades(item);
    // Grows takes no item and answers from the panel's state, which is why the number and type are
    // set above. The two branches exclude each other: a growing companion shows its growth, other
    // items show upgrades and have the growth widgets hidden.
    if (Grows()) {
        ShowGrowth(item);
    } else {
        ShowUpgrades(item);
        setSuperImprove(item);
        HideGrowth();
    }
    // A costume is framed by the item in the slot, anything else by its look; the two differ only
    // for a worn mount.
    ShowFrame(IsCostume() ? item : look);
    SET_ACTIVE_GAMEOBJECT(TypeisEquipUI(), EquipMentingLabel);
    refresh_CantEquipLabel();
    ShowJewelSkill(jewelSkillSpr, currItemIndex);
    getShopIcon();
    ShowMark(item);
    refresh_ExtensionStat(item);
    setMoreInfoMationLabel(currItemIndex);
    setBtnEnable(currItemIndex);
    reOrganizeItemPreset();
    setSuperImproveInfo();
}

void UIEquipmentInfo_new::SetActivateForCostumeInfo(bool isActive, int32_t type, int32_t slotIndex,
                                                    int32_t itemInvenSlotIndex, const Ref<Atlas>& currSelectAtlas) {
    Begin(type, slotIndex, itemInvenSlotIndex);
    // Begin may have set this for the sub weapon's slot, but here the item is always read from the
    // bag, so the flag must not divert later reads to the avatar.
    currIsSubWeapon = false;
    const ITEM_FACTOR item = GET_SELECT_ITEM_FACTOR(itemInvenSlotIndex, false);
    ShowKindOf(item.mIndex);
    ShowTribe(currItemIndex, true);
    ShowNeededLevel(currItemIndex, true);
    TakeSlotUpgrades(item);
    ShowUpgrades(item);
    setSuperImprove(item);
    HideGrowth();
    SET_ACTIVE_GAMEOBJECT(false, EquipMentingLabel);
    refresh_CantEquipLabel();
    ShowIcon(currSelectAtlas, Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(item));
    ShowCostumeGlow(item);
    getShopIcon();
    ShowMark(item);
    refresh_ExtensionStat(item);
    setMoreInfoMationLabel(currItemIndex);
    reOrganizeItemPreset();
    setSuperImproveInfo();
    setActivate(isActive);
}

// Filling from an item

void UIEquipmentInfo_new::SetActivate(bool isActive, const ITEM_FACTOR& itemInfo, const Ref<Atlas>& currSelectAtlas) {
    if (isActive)
        ShowItem(itemInfo, currSelectAtlas);
    setActivate(isActive);
}

void UIEquipmentInfo_new::ShowItem(const ITEM_FACTOR& item, const Ref<Atlas>& atlas) {
    // The type and slot numbers are not changed here, so they remain those of the last call that
    // set them. Everything shown below comes from the item itself.
    Take(item);
    ShowTitle(item.mIndex, Data().GET_NAME_WITH_ITEM_DATA(item));
    setSuperImprove(item);
    ShowTribe(item.mIndex, false);
    ShowNeededLevel(item.mIndex, false);
    if (Grows()) {
        ShowGrowth(item);
        // setSuperImprove has already run for every item above, so for a growing one its result
        // has to be hidden afterwards.
        ShowSuperImprove(false);
    } else {
        ShowMark(item);
        ShowUpgrades(item);
        HideGrowth();
    }
    ShowIcon(atlas, Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(item));
    ShowFrame(item);
    refresh_CantEquipLabel();
    ShowJewelSkill(jewelSkillSpr, item.mIndex);
    refresh_ExtensionStat(item);
    setMoreInfoMationLabel(item.mIndex);
    setBtnEnable(item.mIndex);
    // The item is passed along because this path does not look it up in a slot.
    reOrganizeItemPreset(item);
}

void UIEquipmentInfo_new::SetShopItemData(bool isActive, int32_t itemIndex, const Ref<Atlas>&, int32_t itemExp,
                                          int32_t type, int32_t itemImproveSafeData, const Array<int32_t>& socketInfo) {
    // Types below the shop's are raised to it and higher ones are kept, which lets
    // SetItemData_Market pass its own type through here.
    currType = std::max(type, UI_9_TYPE_SHOP);
    ITEM_FACTOR item = NewItem(itemIndex);
    item.mImproveSafeDate = itemImproveSafeData;
    item.mExperience = itemExp;
    // Clears the sockets for shop types even when the panel closes. When it opens, the ones passed
    // in replace them just below.
    if (type <= UI_9_TYPE_SHOP)
        currSocketInfo = {};
    if (isActive) {
        currSocketInfo = socketInfo;
        ShowShopItem(item);
    }
    setActivate(isActive);
}

void UIEquipmentInfo_new::ShowShopItem(const ITEM_FACTOR& item) {
    ShowKindOf(item.mIndex);
    ShowTribe(item.mIndex, true);
    ShowNeededLevel(item.mIndex, true);
    ShowIcon(Data().GetItemAtlas(item.mIndex), Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(item.mIndex));
    setMoreInfoMationLabel(item.mIndex);
    if (IsCostume()) {
        ShowCostumeGlow(item);
        SetActiveItemMarkIcon(CostumeCombineIcon, IsCombineCostume(item), ITEM_MARK::NONE);
    } else {
        // The length is tested first because both places are read. Sockets of (0, 5) mark a
        // changed cap; (0, 0) or a single socket do not.
        const bool changedCap = currItemType == int32_t(E_ITEM_TYPE::E_DECORATION) && currSocketInfo.Length() > 1 &&
                                (currSocketInfo[0] != 0 || currSocketInfo[1] != 0);
        SetActiveItemMarkIcon(CostumeCombineIcon, changedCap, changedCap ? ITEM_MARK::CAP_CHANGED : ITEM_MARK::NONE);
        SET_ACTIVE_GAMEOBJECT(true, ItemGradeBgSpr);
        SET_SPRITE_COLOR(ItemGradeBgSpr, GetShopItemGradeColor_New(item.mIndex, ItemGradeSmokeSpr));
    }
    ShowImprove("");
    setJaeryunLabel();
    setBtnEnable(item.mIndex);
    refresh_ExtensionStat(item);
    // A costume gets no list of abilities here; for the market, ShowTraded builds it afterwards.
    if (!IsCostume())
        reOrganizeItemPreset();
}

void UIEquipmentInfo_new::SetShopItemData(bool isActive, const ITEM_FACTOR& itemData, const Ref<Atlas>& atlas,
                                          int32_t type) {
    SetShopItemData(isActive, itemData.mIndex, atlas, itemData.mExperience, type, itemData.mImproveSafeDate,
                    itemData.mSocketInfo);
    // The call above rebuilds an item from a few values and picks the icon by number alone. The
    // complete item is used here to choose the picture again, in the atlas that the icon already
    // has.
    ShowIcon(ItemIconSpr ? ItemIconSpr->Atlas() : nullptr, Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(itemData));
}

void UIEquipmentInfo_new::SetItemData_Market(bool isActive, const ITEM_FACTOR& itemInfo, const Ref<Atlas>& atlas) {
    Take(itemInfo);
    currType = UI_99_TYPE_MARKET;
    // The shop's path lays out the panel with a rebuilt item that lacks the improvement level.
    // ShowTraded and the last call then put in the values of the real item, so they have to follow
    // it.
    SetShopItemData(isActive, itemInfo, atlas, UI_99_TYPE_MARKET);
    if (isActive)
        ShowTraded(itemInfo, false);
    refresh_ExtensionStat(itemInfo);
}

void UIEquipmentInfo_new::SetItemData_ImproveTransInfo(bool isActive, const ITEM_FACTOR& itemInfo) {
    Take(itemInfo);
    currType = UI_16_TYPE_IMPROVE_TRANS;
    SET_LABEL_FIXCOLOR(ItemNameLabel, Data().GET_NAME_WITH_ITEM_DATA(itemInfo.mIndex));
    if (isActive)
        ShowTraded(itemInfo, true);
    setActivate(isActive);
}

void UIEquipmentInfo_new::ShowTraded(const ITEM_FACTOR& item, bool withAbilities) {
    // Growing items and costumes return early and build their list in either case, so
    // withAbilities matters only for ordinary gear.
    if (Grows()) {
        ShowGrowth(item);
        ShowSuperImprove(false);
        return reOrganizeItemPreset(item);
    }
    ShowUpgrades(item);
    HideGrowth();
    if (IsCostume()) {
        ShowSuperImprove(false);
        return reOrganizeItemPreset(item);
    }
    setSuperImprove(item);
    if (!withAbilities)
        return;
    refresh_ExtensionStat(item);
    reOrganizeItemPreset();
}

// Filling from the number of an item alone

void UIEquipmentInfo_new::SetSiegeCostumeInfo(bool isActive, int32_t itemIndex, const Callback& callbackClosed) {
    // Kept until the player closes the panel, when OnClickExit calls it.
    mCallbackClosed = callbackClosed;
    Begin(UI_15_TYPE_SIGE_COSTUMEINFO, -1, -1);
    ShowTitle(itemIndex, Data().GET_NAME_WITH_ITEM_DATA(itemIndex));
    ShowTribe(itemIndex, true);
    ShowNeededLevel(itemIndex, true);
    ShowIcon(Data().GetItemAtlas(itemIndex), Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(itemIndex));
    // Only the number of the costume is known here, so both upgrades show fixed starting values
    // instead of an item's own.
    SET_LABEL_FIXCOLOR(ItemEnchantLvValueLabel, "0");
    SET_LABEL_FIXCOLOR(ItemJaeryunLvValueLabel, "0/24");
    constexpr int32_t smelting = 1000;
    for (const Ref<Component>& improve :
         std::initializer_list<Ref<Component>>{ItemUpgradeIconSpr, ItemEnchantLvValueLabel})
        SET_ACTIVE_GAMEOBJECT(true, improve);
    // The smelting widgets depend on their content switch, whereas those for the improvement above
    // are shown in any case.
    for (const Ref<Component>& melt :
         std::initializer_list<Ref<Component>>{ItemJaeryunIconSpr, ItemJaeryunLvValueLabel})
        SET_ACTIVE_GAMEOBJECT(Data().GET_CONTENTS_ACTIVE_DATA(smelting), melt);
    SET_ACTIVE_GAMEOBJECT(Check_EquipedSiegeCostume(), EquipMentingLabel);
    HidePlain();
    SET_ACTIVE_GAMEOBJECT(false, ItemDescMoreInfoLabel);
    SET_ACTIVE_GAMEOBJECT(false, cantEquipLabel);
    SET_ACTIVE_GAMEOBJECT(false, BtnRoot);
    ShowSiegeAbilities(itemIndex);
    setActivate(isActive);
}

void UIEquipmentInfo_new::SetActiveSocketItem(bool isActive, bool isUsing, int32_t itemIndex) {
    if (isActive) {
        // Both slot numbers are -1, as the item is known only by its number. Whether it is in use
        // decides the panel's type, and with it how later checks such as TypeisEquipUI see it.
        Begin(isUsing ? UI_0_TYPE_EQUIPMENT : UI_1_TYPE_INVENTORY, -1, -1);
        currItemIndex = itemIndex;
        currItemType = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(itemIndex);
        ShowKindOf(itemIndex);
        ShowTribe(itemIndex, false);
        ShowFrameOf(itemIndex);
        ShowNeededLevel(itemIndex, false);
        SET_ACTIVE_GAMEOBJECT(isUsing, EquipMentingLabel);
        // An item in use never gets the warning about the level, even if the character's level is
        // too low for it.
        SET_ACTIVE_GAMEOBJECT(!isUsing && IsLevelTooLow(itemIndex), cantEquipLabel);
        HidePlain();
        HideUpgrades();
        SET_ACTIVE_GAMEOBJECT(false, jewelSkillSpr);
        // The set and extension panels belong to whatever was shown before, so they are hidden
        // here.
        SET_ACTIVE_GAMEOBJECT(false, SetItemInfoUI);
        SET_ACTIVE_GAMEOBJECT(false, extensionUI);
        ShowIcon(Data().GetItemAtlas(itemIndex), Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(itemIndex));
        setMoreInfoMationLabel(itemIndex);
        setBtnEnable(itemIndex);
        reOrganizeItemPreset();
    }
    setActivate(isActive);
}

void UIEquipmentInfo_new::SetActivateForAnimalEquip(bool isActive, int32_t slotType, int32_t itemID, int32_t improve,
                                                    const Ref<Atlas>& atlas, int32_t invenIndex) {
    // One value serves as the panel's type and as the action of the button, and further down it
    // also tells whether the gear is worn.
    currType = currSelectBtnActionType = slotType;
    ShowKindOf(itemID);
    // The improvement and the slot in the bag are recorded even when the panel is closing; the
    // widgets are filled only when it opens.
    currImprove = improve;
    currItemInvenSlotIndex = invenIndex;
    if (isActive) {
        const bool isWorn = slotType == TYPE_EQUIPMENT;
        ShowFrameOf(itemID);
        ShowTribe(itemID, true);
        ShowNeededLevel(itemID, false);
        SET_ACTIVE_GAMEOBJECT(isWorn, EquipMentingLabel);
        SET_ACTIVE_GAMEOBJECT(!isWorn && IsLevelTooLow(itemID), cantEquipLabel);
        HidePlain();
        SET_ACTIVE_GAMEOBJECT(false, jewelSkillSpr);
        ShowIcon(atlas, Data().GET_2D_DATA_NUMBERE_WITH_ITEM_DATA(itemID));
        ShowImprove(Format("{0:n0}", improve));
        setTypeBtnActByTypeInfo(itemID);
        reOrganizeItemPreset();
    }
    setActivate(isActive);
}
