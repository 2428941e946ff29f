/*
 * Fills the popup with what is known about an item: title, needs, icon and frame, then either its
 * upgrades or its growth, and the parts for super improvement, sets and costume options.
 * ShowKindOf records currItemIndex and currItemType, which many later choices rest on, so it
 * belongs first; TakeSlotUpgrades then copies the slot's upgrade values that IsSuper and the
 * buttons read. Upgrades and growth exclude each other, and ShowGrowth hides the former itself.
 * Larger parts are made from templates when first needed, attached to the popup and kept for later
 * items.
 */
#include "assets/AssetLoad.h"
#include "core/E_ITEM_TYPE.h"
#include "core/VDStringTable.h"
#include "data/ITEM_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CompanionRules.h"
#include "rules/Costumes.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/ItemKinds.h"
#include "rules/ItemLook.h"
#include "rules/ItemUse.h"
#include "rules/RidingAnimals.h"
#include "rules/SinItems.h"
#include "rules/Times.h"
#include "rules/UpgradeMaterials.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UIBroadCast.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/info/UIExtensionStastic.h"
#include "ui/items/info/UISetItemInfo.h"

#include <algorithm>

using namespace engine;
using namespace UtilitySetting;

namespace {

constexpr int32_t SmeltingOpen = 1000, SuperImproveOpen = 306, ExtensionsOpen = 328, SetsOpen = 406; // contents
constexpr int32_t BigBox = 2079;

bool IsOpen(int32_t content) {
    return Data().GET_CONTENTS_ACTIVE_DATA(content);
}

/// Whether it can be worn, but not by the own character.
bool IsForOthers(int32_t item) {
    const bool isWorn = HowWorn(item) != WornAs::NotWorn || IsValidSoulAnimalEquip(item);
    return isWorn && IsAvailableItem(item);
}

// These sets reach super improvement at a threshold of their own, SUPER_IMPROVE_VALUE_3_SET, and
// never show the transcendence text.
bool IsEarlySuper(const ITEM_FACTOR& item) {
    return Check_3SinItem(item) || Check_4SinItem(item);
}

// Growth as a percentage. Animals also count their improvement, while pets go by experience alone.
float GrowthOf(const ITEM_FACTOR& item) {
    return ITEM_EXTENSIONS::Check_ITEM_IS_SOUL_ANIMAL(item)
               ? Data().GetAnimalTotalGrowth(item.mIndex, item.mExperience, item.mImprove)
               : GetPetExpPer(item.mIndex, item.mExperience);
}

/// A new part of the popup, from its own template.
template <class Part> Ref<Part> Make(const std::string& name, const UIEquipmentInfo_new& popup) {
    // Gives null both when the template can't be made and when it has no such Part, so callers
    // test the result before use.
    const Ref<SceneObject> made = AssetLoad::CreateUIPrefabLoad(name);
    if (!made)
        return nullptr;
    made->Attach(&popup.Object());
    return made->Get<Part>();
}

} // namespace

bool UIEquipmentInfo_new::Grows() const {
    return currItemType == int32_t(E_ITEM_TYPE::E_MYSTIC) || currItemType == int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL);
}

bool UIEquipmentInfo_new::IsCostume() const {
    return currItemType == int32_t(E_ITEM_TYPE::E_COSTUME);
}

// Whether the item counts as equipment that can be upgraded; the upgrade labels show only then.
// Rule 1 for both enhancing and smelting rules it out, but one of the two differing is enough to
// keep it. Wrist items, full protectors and weapon costumes are left out whatever their rules say.
bool UIEquipmentInfo_new::isCheckEquipmentItem() const {
    constexpr int32_t never = 1; // how it is enhanced, and how smelted
    const bool isWorn = HowWorn(currItemIndex) != WornAs::NotWorn || IsValidSoulAnimalEquip(currItemIndex),
               stays = Data().GET_CHECK_IMPROVE_WITH_ITEM_DATA(currItemIndex) == never &&
                       Data().GET_CHECK_MELT_WITH_ITEM_DATA(currItemIndex) == never;
    return isWorn && !stays && !IsWristTypeWithItemIndex(currItemIndex) && !IsAllProtectorEquipment(currItemIndex) &&
           !IsWeaponCostumeEquipment(currItemIndex);
}

// What it is

void UIEquipmentInfo_new::ShowTitle(int32_t item, const std::string& name) {
    SET_LABEL_FIXCOLOR(ItemNameLabel, name);
    SET_LABEL_FIXCOLOR(ItemGradeInfo, GetItemGradeLocalMessage(item) + " " + VDStringTable::Get(100304));
    SET_LABEL_FIXCOLOR(ItemTypeInfo, GetItemTypeLocalMessage(item));
}

void UIEquipmentInfo_new::ShowKindOf(int32_t item) {
    currItemIndex = item;
    currItemType = Data().GET_TYPE_INFO_2_WITH_ITEM_DATA(item);
    ShowTitle(item, Data().GET_NAME_WITH_ITEM_DATA(item));
}

void UIEquipmentInfo_new::ShowTribe(int32_t item, bool withCaption) {
    // Without the caption only the value is refreshed, and an item number of 0 or less leaves the
    // earlier value standing.
    if (withCaption)
        SET_LABEL_FIXCOLOR(ItemNeedTribeLabel, VDStringTable::Get(100305));
    if (item > 0)
        SET_LABEL_FIXCOLOR(ItemNeedTribeValueLabel, GetItemTribeLocalMessage(item));
}

void UIEquipmentInfo_new::ShowNeededLevel(int32_t item, bool withCaption) {
    if (withCaption)
        SET_LABEL_FIXCOLOR(ItemNeedLvLabel, VDStringTable::Get(100196));
    if (item <= 0)
        return;
    const std::string level = GET_ITEM_REQUIRE_LEVEL(item);
    SET_LABEL_FIXCOLOR(ItemNeedLvValueLabel, level);
    // An item without a needed level gives an empty text, and then the caption goes too. It is
    // switched back on for the next item that has one.
    SET_ACTIVE_GAMEOBJECT(!level.empty(), ItemNeedLvLabel);
}

void UIEquipmentInfo_new::ShowIcon(const Ref<Atlas>& atlas, int32_t picture) {
    // Without an atlas the previous picture stays.
    if (atlas)
        SET_SPRITE(ItemIconSpr, atlas, GET_ITEM_2DSPR_NAME(picture));
}

void UIEquipmentInfo_new::ShowFrame(const ITEM_FACTOR& item) {
    // Other items need just a background sprite. Costumes also use the grade label, which
    // ShowTitle fills as well, so call this after ShowTitle.
    if (!ITEM_EXTENSIONS::Check_IsCostume(item))
        return SET_SPRITE(ItemGradeBgSpr, ITEM_EXTENSIONS::Get_ItemGradeSpriteName(item));
    SetCostumeGradeLabel(ItemGradeInfo, item);
    SetCostumeGradeBgSpr(ItemGradeBgSpr, item);
    SetCostumeGradeSmokeBgColor(ItemGradeSmokeSpr, item);
}

void UIEquipmentInfo_new::ShowFrameOf(int32_t item) {
    // A costume's frame comes from the record in the slot, not from the number passed in.
    // IsCostume goes by currItemType, so ShowKindOf has to come first.
    if (IsCostume())
        ShowFrame(SlotItem());
    else
        SET_SPRITE(ItemGradeBgSpr, GetItemGradeBGName(item));
}

// Differs from ShowFrame in the background, which is given the smoke colour here instead of a
// costume sprite.
void UIEquipmentInfo_new::ShowCostumeGlow(const ITEM_FACTOR& costume) {
    SetCostumeGradeLabel(ItemGradeInfo, costume);
    SetCostumeGradeSmokeBgColor(ItemGradeBgSpr, costume);
    SetCostumeGradeSmokeBgColor(ItemGradeSmokeSpr, costume);
}

void UIEquipmentInfo_new::ShowMark(const ITEM_FACTOR& item) {
    SetActiveItemMarkIcon(CostumeCombineIcon, item);
}

void UIEquipmentInfo_new::getShopIcon() {
    SET_ACTIVE_GAMEOBJECT(Data().GET_MONSTER_DROP_WITH_ITEM_DATA(currItemIndex) == 3, ShopIcon);
}

void UIEquipmentInfo_new::setMoreInfoMationLabel(int32_t item) {
    const std::string& more = Data().GET_DESCRIPTION_WITH_ITEM_DATA(item, 10);
    SET_LABEL_FIXCOLOR(ItemDescMoreInfoLabel, more);
    // Equipment that can be upgraded never shows this text. That test looks at currItemIndex, not
    // at item, so both should mean the same item.
    SET_ACTIVE_GAMEOBJECT(!isCheckEquipmentItem() && !more.empty(), ItemDescMoreInfoLabel);
}

void UIEquipmentInfo_new::refresh_CantEquipLabel() {
    // Being worn is read from the label on screen, so that label must be up to date before this
    // runs. A popup without it leaves cantEquipLabel alone.
    const bool isWorn = EquipMentingLabel && EquipMentingLabel->Object().Active();
    if (EquipMentingLabel)
        SET_ACTIVE_GAMEOBJECT(!isWorn && IsForOthers(currItemIndex), cantEquipLabel);
}

// How far it is upgraded

void UIEquipmentInfo_new::ShowImprove(const std::string& value) {
    SET_LABEL_FIXCOLOR(ItemEnchantLvValueLabel, value);
    // The text is set either way; only items that can be upgraded show it with its icon.
    SET_ACTIVE_GAMEOBJECT(isCheckEquipmentItem(), ItemEnchantLvValueLabel);
    SET_ACTIVE_GAMEOBJECT(isCheckEquipmentItem(), ItemUpgradeIconSpr);
}

void UIEquipmentInfo_new::setJaeryunLabel() {
    // Wrist kinds aren't smelted. Animal equipment is tested first so that it passes even if its
    // kind also counts as a wrist type.
    const bool shown = IsOpen(SmeltingOpen) && isCheckEquipmentItem() &&
                       (IsValidSoulAnimalEquipByType(currItemType) || !IsWristType(currItemType));
    SET_ACTIVE_GAMEOBJECT(shown, ItemJaeryunLvValueLabel);
    SET_ACTIVE_GAMEOBJECT(shown, ItemJaeryunIconSpr);
}

// Must run after currItemType is set and before IsSuper or the upgrade buttons, which read
// currImprove instead of the record. For a wrist item at step 4, both currImprove and
// currImproveSafeData become 4, whatever the record holds.
void UIEquipmentInfo_new::TakeSlotUpgrades(const ITEM_FACTOR& item) {
    currImprove = item.mImprove;
    currImproveSafeData = item.mImproveSafeDate;
    currMelt = item.mMelt;
    // Others are upgraded by turning into the next item of a row: its place there counts.
    if (IsValidSoulAnimalEquipByType(currItemType))
        currImprove = currImproveSafeData = GetSoulAnimalEquipImprove(item.mIndex);
    else if (IsWristType(currItemType))
        currImprove = currImproveSafeData = Data().GET_ITEM_DATA(item.mIndex).mStep;
}

void UIEquipmentInfo_new::ShowUpgrades(const ITEM_FACTOR& item) {
    // Animal equipment shows its place in the row as it is, while other items show their
    // improvement times EHANCE_MULTIPLE_VALUE.
    ShowImprove(Format("{0:n0}", IsValidSoulAnimalEquipByType(currItemType) ? GetSoulAnimalEquipImprove(item.mIndex)
                                                                            : item.mImprove * EHANCE_MULTIPLE_VALUE));
    // A melt of 7 reads "7/24". The text is written even when setJaeryunLabel then hides it.
    SET_LABEL_FIXCOLOR(ItemJaeryunLvValueLabel, Format("{0:n0}/24", item.mMelt));
    setJaeryunLabel();
}

void UIEquipmentInfo_new::HideUpgrades() {
    for (const Ref<Component>& part : std::initializer_list<Ref<Component>>{
             ItemUpgradeIconSpr, ItemJaeryunIconSpr, ItemEnchantLvValueLabel, ItemJaeryunLvValueLabel})
        SET_ACTIVE_GAMEOBJECT(false, part);
}

// How far it has grown

void UIEquipmentInfo_new::ShowGrowth(const ITEM_FACTOR& item) {
    HideUpgrades();
    const float growth = GrowthOf(item);
    SET_LABEL_FIXCOLOR(ItemExpLabel, GrowthText(growth));
    // The bar runs from 0 to 1, so a growth of 50 fills it to 0.5.
    if (ItemExpProgressBar)
        ItemExpProgressBar->SetValue(growth * 0.01f);
    // Riding animals are fully grown, so a fixed picture replaces the bar.
    const bool isFull = IsRidingAnimal(item.mIndex);
    SET_ACTIVE_GAMEOBJECT(!isFull, ItemExpProgressBar);
    SET_ACTIVE_GAMEOBJECT(isFull, ExpFullAnimalUIObj);
    ShowHunger(item);
}

void UIEquipmentInfo_new::ShowHunger(const ITEM_FACTOR& item) {
    const bool eats = ITEM_EXTENSIONS::Check_ITEM_IS_SOUL_ANIMAL(item);
    // A share between empty and full: 0.835 fills the bar to that point and reads "83.5%". Pets
    // don't eat, so their block is set to 0 and hidden.
    const float fed = eats ? ITEM_EXTENSIONS::Get_AnimalHungerPercent(item) : 0;
    SET_LABEL_FIXCOLOR(hungryLabel, Format("{0:n1}%", fed * 100));
    if (hungryProgressBar)
        hungryProgressBar->SetValue(fed);
    SET_ACTIVE_GAMEOBJECT(eats, hungryInfoObj);
}

void UIEquipmentInfo_new::HideGrowth() {
    SET_ACTIVE_GAMEOBJECT(false, ItemExpProgressBar);
    SET_ACTIVE_GAMEOBJECT(false, ExpFullAnimalUIObj);
    SET_ACTIVE_GAMEOBJECT(false, hungryInfoObj);
}

// Clears the extras that only some items have, so that none stay from the item shown before.
void UIEquipmentInfo_new::HidePlain() {
    HideGrowth();
    ShowSuperImprove(false);
    SET_ACTIVE_GAMEOBJECT(false, CostumeCombineIcon);
    SET_ACTIVE_GAMEOBJECT(false, ShopIcon);
}

// Super improvement: how many safe attempts are left

void UIEquipmentInfo_new::ShowSuperImprove(bool shown) {
    // Callers need not check the content themselves: while it is closed both parts stay hidden,
    // whatever they ask for.
    SET_ACTIVE_GAMEOBJECT(shown && IsOpen(SuperImproveOpen), suerImproveObj);
    SET_ACTIVE_GAMEOBJECT(shown && IsOpen(SuperImproveOpen), superImproveInfoLabel);
}

// Judges currImprove, not item.mImprove, so it is right only after TakeSlotUpgrades for the same
// item. The record serves just to find its set. Earrings and the 7 sin set never count as super.
bool UIEquipmentInfo_new::IsSuper(const ITEM_FACTOR& item) const {
    if (currItemType == int32_t(E_ITEM_TYPE::E_52_EARRING) || Check_7SinItem(item))
        return false;
    return currImprove >= (IsEarlySuper(item) ? SUPER_IMPROVE_VALUE_3_SET : SUPER_IMPROVE_VALUE);
}

std::string UIEquipmentInfo_new::SuperImproveText(const ITEM_FACTOR& item) {
    const std::string count = ITEM_EXTENSIONS::Get_SuperImproveCount(item);
    // The first case that fits wins: the transcendence text, then the count marked with the event,
    // then the waiting time, then the bare count.
    if (!IsEarlySuper(item) && ITEM_EXTENSIONS::Check_IsTranscendence(item))
        return VDStringTable::Get(12345);
    if (ITEM_EXTENSIONS::IsSuperImproveEventApply(item))
        return count + " [FFFF00FF]" + VDStringTable::Get(12241) + "[-]";
    const int32_t wait = Get_RemainTime(item.mImproveSafeDate);
    // The time shows only when no safe attempt is left and at least 1 remains to wait. With
    // attempts left, or the wait over, the count shows.
    return ITEM_EXTENSIONS::Get_LeftSafeImproveCount(item) < 1 && wait >= 1 ? Get_RemainTimeString(wait) : count;
}

void UIEquipmentInfo_new::setSuperImprove(const ITEM_FACTOR& selectItem) {
    const bool isSuper = IsSuper(selectItem), isCostume = ITEM_EXTENSIONS::Check_IsCostume(selectItem);
    // The first label belongs to the enhance button; ShowEnhanceButton relies on this for its
    // caption.
    if (BtnsLabel.Length() > 0)
        SET_LABEL_FIXCOLOR(BtnsLabel[0], VDStringTable::Get(isSuper && !isCostume ? 10498 : 10497));
    if (isSuper)
        SET_LABEL(superImproveInfoLabel, SuperImproveText(selectItem));
    else
        SET_ACTIVE_GAMEOBJECT(false, hungryInfoObj);
    ShowSuperImprove(isSuper && !isCostume);
}

void UIEquipmentInfo_new::setSuperImproveInfo() {
    const ITEM_FACTOR item = GET_CURRENT_ITEMFACTOR();
    // Only switches the parts on or off; the text stays as setSuperImprove last wrote it.
    ShowSuperImprove(IsSuper(item) && !ITEM_EXTENSIONS::Check_IsCostume(item));
}

// Sets, and what else costumes have

void UIEquipmentInfo_new::SetUISetItem() {
    if (!IsOpen(SetsOpen))
        return;
    // Made once, then refilled for each item.
    if (!SetItemInfoUI)
        SetItemInfoUI = Make<UISetItemInfo>("UISetItemInfo", *this);
    if (SetItemInfoUI)
        SetItemInfoUI->Init(currItemIndex);
}

void UIEquipmentInfo_new::refresh_ExtensionStat(const ITEM_FACTOR& record) {
    constexpr int32_t options = 8; // the kind of its block
    if (!IsOpen(ExtensionsOpen) || !extensionUIPos)
        return;
    // Only costumes of type 8 or 16 have options. Others hide a block left from an earlier item,
    // and the block isn't made for them.
    if (!ITEM_EXTENSIONS::Check_IsCostume(record) || (!CostumeHasType(8, record) && !CostumeHasType(16, record)))
        return SET_ACTIVE_GAMEOBJECT(false, extensionUI);
    if (!extensionUI && (extensionUI = Make<UIExtensionStastic>("UIExtensionStatistics", *this))) {
        extensionUI->Object().SetPosition(extensionUIPos->Position());
        extensionUI->Object().SetRotation(extensionUIPos->Rotation());
        // Must come before Initilize: it makes the slot to which Initilize passes the kind of
        // block.
        extensionUI->StandBelow(itemDataScrollView ? itemDataScrollView->Object().Get<Panel>() : nullptr,
                                ItemDataPreset);
        extensionUI->Initilize(options, EXTENSION_TYPE::COMBINED_COSTUME);
        // 309 is used when the popup gives no depth of its own.
        extensionUI->SetDepth(extensionPanelDepth == 0 ? 309 : extensionPanelDepth);
    }
    if (!extensionUI)
        return;
    extensionUI->SetSelectItemFactor(record);
    // OnClickShowDetail toggles, so the description is closed first; otherwise a second item would
    // close what the first one opened. The record is set before that because opening reads it.
    extensionUI->DisableDescriptionPanel();
    if (TypeisEquipUI() || TypeisInventoryUI() || TypeisCostumeCombine())
        extensionUI->OnClickShowDetail();
    SET_ACTIVE_GAMEOBJECT(true, extensionUI);
}

// False while the box part has not been made or holds no UIBroadCast.
bool UIEquipmentInfo_new::IsOpeningBox() const {
    const Ref<UIBroadCast> box = UI4SinItem ? UI4SinItem->GetBelow<UIBroadCast>() : nullptr;
    return box && box->IsOpening();
}

void UIEquipmentInfo_new::ShowBigBox() {
    if (!TypeisInventoryUI() || currItemIndex != BigBox)
        return;
    // The part is made at the first big box and reused, so a later one only switches it on.
    if (!UI4SinItem && (UI4SinItem = AssetLoad::CreateUIPrefabLoad("UI4thItemOpen")))
        UI4SinItem->Attach(&Object());
    SET_ACTIVE_GAMEOBJECT(true, UI4SinItem);
}
