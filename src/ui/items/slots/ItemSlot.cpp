/*
 * Draws one equipment slot of the current character: icon, frame, level or growth, sockets and
 * marks. A call of reset stores the slot's number and redraws everything from the item worn there;
 * the other methods rely on that number. Two versions of the item travel through the drawing, the
 * one worn and the one it looks like, which can differ for a soul animal. While the slot is shown,
 * a broadcast about animals refreshes the growth and the hunger mark without a full reset.
 */
#include "ui/items/slots/ItemSlot.h"

#include "actors/companions/VehicleLook.h"
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/BroadCastMessenger.h"
#include "core/VDStringTable.h"
#include "data/ITEM_SET_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/ProgressBar.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CompanionRules.h"
#include "rules/CurrentCharacter.h"
#include "rules/G_AVATAR_SET_INFO.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/LevelTexts.h"
#include "rules/SinItems.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/framework/ItemSockets.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/Widgets.h"
#include "world/InGameManager.h"

using namespace engine;
using namespace UtilitySetting;
using Def = S15_GAME_DEF;

DESCRIBE(ItemSlot, Component, emptyItemSpr, SelectSpr, ItemSpr, ItemGradeSpr, ShopIcon, CostumeCombineIcon, sprLockIcon,
         dimmedSpr, ExpProgressBar, ItemLevelLabel, ItemEnhanceLabel, hungryObj, setItemIndicatorObj,
         setItemActiveIndicatorObj, jewelGrid, jewelsIcons, jewelSlots, currSlotIndex, OnClickSlotItem);

namespace {

// The sub weapon's slot is filled from the avatar's weapon record instead of the lookup by slot.
ITEM_FACTOR Worn(int32_t slot) {
    return slot == Def::EQUIP_SLOT_12_SUB_WEAPON ? GET_CURRENT_AVATAR().mWeaponInfo
                                                 : GET_SELECT_ITEM_FACTOR(slot, true);
}

/// A soul animal may look like another one, but keeps its own growth.
ITEM_FACTOR LookOf(int32_t slot, const ITEM_FACTOR& worn) {
    return slot == Def::EQUIP_SLOT_07_SOUL_ANIMAL ? Get_VehicleModelITEM_FACTOR() : worn;
}

/// Whether the own player wears enough of some set that it helps.
bool HasActiveSet() {
    const Ref<InGameManager> play = InGameManager::Instance();
    const Ref<PlayerActor> own = play && play->Players.Length() > 0 ? play->Players[0] : nullptr;
    if (!own)
        return false;
    // The effects are looked up by the amount less one: three worn pieces need an entry for 2.
    // Only that entry counts, and one for a smaller amount does not help. A key of 0 is passed
    // over before the set's data is asked for.
    return std::any_of(own->avatarSetInfoList.begin(), own->avatarSetInfoList.end(), [](const G_AVATAR_SET_INFO& set) {
        return set.mSetKey != 0 &&
               Data().mITEM_SET_INFO.Get(set.mSetKey).setEffectRealStat.contains(set.mSetAmount - 1);
    });
}

} // namespace

// Paired with Hidden, which removes the listeners again, so that no message reaches a slot that is
// not shown.
void ItemSlot::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_REFRESH_ANIMALINFO, this, &ItemSlot::FollowGrowth);
}

void ItemSlot::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void ItemSlot::SetSelectSlot(bool isActive) {
    SET_ACTIVE_GAMEOBJECT(isActive, SelectSpr);
}

void ItemSlot::SetDimmedSprite(bool nVisible) {
    SET_ACTIVE_GAMEOBJECT(nVisible, dimmedSpr);
}

Ref<Atlas> ItemSlot::GetSlectSlotAtlas() const {
    return ItemSpr ? ItemSpr->Atlas() : nullptr;
}

void ItemSlot::OnClickSlotItem() {
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
        window->SetSelectEquipSlot(currSlotIndex);
}

// These two slots show growth where the others show the item's level.
bool ItemSlot::Grows() const {
    return currSlotIndex == Def::EQUIP_SLOT_00_PET || currSlotIndex == Def::EQUIP_SLOT_07_SOUL_ANIMAL;
}

// Drawing

void ItemSlot::reset(int32_t slotIndex) {
    // The number is set first, because the icon, frame, experience bar and hunger mark below all
    // read it.
    currSlotIndex = slotIndex;
    const ITEM_FACTOR worn = Worn(slotIndex), look = LookOf(slotIndex, worn);
    DeSelectSlot();
    refresh_SetItemIndicator(look);
    ShowIcon(look, worn);
    ShowFrame(look);
    // The bar is left untouched for the sub weapon.
    if (slotIndex != Def::EQUIP_SLOT_12_SUB_WEAPON)
        setExperienceBar(worn);
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::Check_ActiveLockIcon(look), sprLockIcon);
    ShowSockets(jewelGrid, jewelSlots, jewelsIcons, look.mIndex, look.mSocketInfo, 0.7f);
}

void ItemSlot::ShowIcon(const ITEM_FACTOR& look, const ITEM_FACTOR& worn) {
    const bool filled = look.mIndex != 0;
    SET_ACTIVE_GAMEOBJECT(filled, ItemSpr);
    SET_ACTIVE_GAMEOBJECT(!filled, emptyItemSpr);
    SET_ACTIVE_GAMEOBJECT(filled && Data().GET_MONSTER_DROP_WITH_ITEM_DATA(look.mIndex) == 3, ShopIcon);
    // Both labels start hidden. ShowImprove returns early when there is nothing to tell and does
    // not hide its label itself, so an old value would otherwise stay for the new item.
    SET_ACTIVE_GAMEOBJECT(false, ItemLevelLabel);
    SET_ACTIVE_GAMEOBJECT(false, ItemEnhanceLabel);
    // An empty slot still updates the hunger mark, or the one of the animal that stood here would
    // remain.
    if (!filled)
        return Refresh_Hungry();
    SET_SPRITE(ItemSpr, ITEM_EXTENSIONS::Get_Atlas(look), ITEM_EXTENSIONS::Get_ItemSpriteName(look));
    // Picture and frame follow the look, but improvement, level and growth are those of the item
    // really worn.
    ShowImprove(worn);
    if (Grows())
        ShowGrowth(look, worn);
    else
        ShowLevel(worn.mIndex);
    Refresh_Hungry();
}

void ItemSlot::ShowFrame(const ITEM_FACTOR& look) {
    ShowGradeFrame(ItemGradeSpr, look);
    // The sub weapon's slot carries no mark, whatever its item is.
    if (currSlotIndex == Def::EQUIP_SLOT_12_SUB_WEAPON)
        SetActiveItemMarkIcon(CostumeCombineIcon, false, ITEM_MARK::NONE);
    else
        SetActiveItemMarkIcon(CostumeCombineIcon, look);
}

void ItemSlot::ShowImprove(const ITEM_FACTOR& worn) {
    // The stored steps are multiplied for display. Zero and wrist items show nothing.
    const int32_t value = worn.mImprove * EHANCE_MULTIPLE_VALUE;
    if (value == 0 || IsWristTypeWithItemIndex(worn.mIndex))
        return;
    SET_LABEL(ItemEnhanceLabel, Format("+{0}", value));
    SET_ACTIVE_GAMEOBJECT(true, ItemEnhanceLabel);
}

void ItemSlot::ShowLevel(int32_t item) {
    const int32_t level = Data().GET_LEVEL_WITH_ITEM_DATA(item);
    const bool isProtector = currSlotIndex >= Def::EQUIP_SLOT_20_GODTHING;
    // Levels up to MAX_SEONG_LV are put as a number into a text; higher ones have their own
    // wording.
    SET_LABEL_FIXCOLOR(ItemLevelLabel,
                       level > Def::MAX_SEONG_LV ? GET_LEVEL_STRING(level) : VDStringTable::Get(10180, level));
    // From EQUIP_SLOT_20_GODTHING on, a level of 1 or less is hidden. In the slots below it is
    // shown.
    SET_ACTIVE_GAMEOBJECT(level > 1 || !isProtector, ItemLevelLabel);
}

void ItemSlot::ShowGrowth(const ITEM_FACTOR& look, const ITEM_FACTOR& worn) {
    const bool isAnimal = currSlotIndex == Def::EQUIP_SLOT_07_SOUL_ANIMAL;
    // An animal's growth also depends on its improvement, a pet's on experience alone.
    const float growth = isAnimal ? Data().GetAnimalTotalGrowth(worn.mIndex, worn.mExperience, worn.mImprove)
                                  : GetPetExpPer(worn.mIndex, worn.mExperience);
    SET_LABEL_FIXCOLOR(ItemLevelLabel, GrowthText(growth));
    // A pet's label is always shown. An animal's is shown only while the item it looks like has a
    // next one to upgrade to.
    SET_ACTIVE_GAMEOBJECT(!isAnimal || Data().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(look.mIndex) != 0, ItemLevelLabel);
}

void ItemSlot::setExperienceBar(const ITEM_FACTOR& worn) {
    if (!ExpProgressBar)
        return;
    // Slots that do not grow get an empty bar.
    const float growth = currSlotIndex == Def::EQUIP_SLOT_07_SOUL_ANIMAL
                             ? Data().GetAnimalTotalGrowth(worn.mIndex, worn.mExperience, worn.mImprove)
                         : currSlotIndex == Def::EQUIP_SLOT_00_PET ? Data().GetPetGrowth(worn.mIndex, worn.mExperience)
                                                                   : 0;
    // Growth is counted in hundredths for the bar: 45 becomes 0.45.
    ExpProgressBar->SetValue(growth * 0.01f);
    SET_ACTIVE_GAMEOBJECT(worn.mIndex != 0, ExpProgressBar);
}

// The item is read anew, since its experience may have changed since the last reset. Slots that do
// not grow, or are empty, only refresh the hunger mark.
void ItemSlot::FollowGrowth() {
    const ITEM_FACTOR worn = Worn(currSlotIndex);
    if (Grows() && worn.mIndex != 0) {
        ShowGrowth(LookOf(currSlotIndex, worn), worn);
        setExperienceBar(worn);
    }
    Refresh_Hungry();
}

void ItemSlot::Refresh_Hungry() {
    // The animal itself is asked, not its look. In other slots the mark is switched off.
    const ITEM_FACTOR animal = GET_SELECT_ITEM_FACTOR(Def::EQUIP_SLOT_07_SOUL_ANIMAL, true);
    SET_ACTIVE_GAMEOBJECT(currSlotIndex == Def::EQUIP_SLOT_07_SOUL_ANIMAL && animal.mIndex > 0 &&
                              ITEM_EXTENSIONS::Get_AnimalHungryParameter(animal) < 1,
                          hungryObj);
}

void ItemSlot::refresh_SetItemIndicator(const ITEM_FACTOR& look) {
    const bool isOfSet = look.mIndex > 0 && ITEM_EXTENSIONS::Check_isSetItem(look);
    // The indicator is made when a set item first needs it and is then kept and only hidden or
    // shown. If it could not be made, the next reset with a set item tries again.
    if (isOfSet && !setItemIndicatorObj &&
        (setItemIndicatorObj = AssetLoad::CreateUIPrefabLoad("Grp_SetItemIndicator"))) {
        setItemIndicatorObj->Attach(&Object());
        // The effect is a part of the indicator, so it can be looked up only once that exists.
        setItemActiveIndicatorObj = setItemIndicatorObj->Find("Eft_ActiveSetEft");
    }
    SET_ACTIVE_GAMEOBJECT(isOfSet, setItemIndicatorObj);
    SET_ACTIVE_GAMEOBJECT(isOfSet && HasActiveSet(), setItemActiveIndicatorObj);
}
