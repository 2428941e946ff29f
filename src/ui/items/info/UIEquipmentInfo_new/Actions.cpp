#include "actors/companions/VehicleLook.h"
#include "actors/player/OwnCharacter.h"
#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/E_SLOT_TYPE.h"
#include "core/N_Equip.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/Shared.h"
#include "core/VDStringTable.h"
#include "data/PACKAGE_DATA.h"
#include "data/RECIPE_INFO.h"
#include "data/S03_DATA_OBJECT.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/SceneObject.h"
#include "net/E_EVENT_TYPE_CHECK.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/EquipmentSlots.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemNews.h"
#include "rules/RidingAnimals.h"
#include "rules/UpgradeCosts.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/info/UseChecks.h"
#include "ui/menu/hub/UITopMenu.h"
#include <algorithm>

using namespace engine;
using namespace UtilitySetting;
using namespace N_Equip::Utility;

namespace {

constexpr int32_t AnyFeed[] = {1145, 1146};

void Say(int32_t text, const Color& color) {
    Global().SHOW_MESSAGE_2(text, color);
}

} // namespace

// What they do. The screens of the character answer the events.

void UIEquipmentInfo_new::OnClickBtn_Ehance() {
    if (IsLocked(LOCK_INDEX_ENHANCE))
        return;
    const int32_t item = TypeisEquipUI() ? Get_VehicleModelITEM_FACTOR().mIndex : currItemIndex;
    if (TypeisSoulAnimalEquip() || IsValidSoulAnimalEquipByType(currItemType)) {
        OnClickExit();
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_EHANCE_BUTTON, currSelectBtnActionType, currItemInvenSlotIndex,
                                      item);
    } else if (ButtonsFollow(WornAs::Pet)) {
        OnClickExit();
        if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
            window->OnClick_Jewel(true, 0);
    } else if (ButtonsFollow(WornAs::SoulAnimal)) {
        OnClickExit();
        BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_EQUIP_OPEN, currItemInvenSlotIndex, item);
    } else if (TypeisEquipUI() && IsEnchantable(GET_CURRENT_ITEMFACTOR().mIndex)) {
        Global().SHOW_MESSAGE_1(12347);
    } else {
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_EHANCE_BUTTON);
    }
}

void UIEquipmentInfo_new::OnClickBtn_Upward() {
    if (IsLocked(LOCK_INDEX_UPWARD))
        return;
    const int32_t slot = currItemInvenSlotIndex, item = currItemIndex;
    if (ButtonsFollow(WornAs::SoulAnimal))
        Feed();
    else if (TypeisSoulAnimalEquip())
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_UPDOWN_BUTTON, currType, currType == TYPE_EQUIPMENT ? -1 : slot,
                                      item);
    else if (EnableEnhance(item) && TypeisEquipUI())
        Say(12347_text, Colours::White);
    else if (EnableEnhance(item))
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_EFFECT_BRACELET_ENCHANCE, E_SLOT_TYPE::Inventory, slot, item);
    else if (!IsComposed(item))
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_UPDOWN_BUTTON);
    else if (TypeisEquipUI())
        Say(12421_text, Colours::White);
    else
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_EFFECT_PROTECTOR_COMPOSE, E_SLOT_TYPE::Inventory, currItemType,
                                      slot, item);
}

void UIEquipmentInfo_new::Feed() {
    const ITEM_FACTOR animal = GetEquipItemFactor(S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL);
    if (!Check_HaveItem(AnyFeed))
        return Global().SHOW_MESSAGE_1(10463);
    if (animal.mIndex < 1)
        return Global().SHOW_MESSAGE_1(10464);
    if (animal.mImproveSafeDate >= SOUL_ANIMAL_MAX_HUNGRY)
        return Global().SHOW_MESSAGE_1(10465);
    BroadCastMessenger::Broadcast(
        BCMsgID::UI_CLICK_USE_DESCRIPTION_ITEM, VDStringTable::Get(10466), VDStringTable::Get(10467),
        Callback(this, &UIEquipmentInfo_new::possibleToUseItemAction), VDStringTable::Get(10468));
}

void UIEquipmentInfo_new::OnCLickBtn_Smelt() {
    if (ButtonsFollow(WornAs::SoulAnimal))
        BroadCastMessenger::Broadcast(BCMsgID::UI_SOUL_ANIMAL_MERGE);
    else
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_MELT_BUTTON, currItemInvenSlotIndex);
}

void UIEquipmentInfo_new::OnClickBtn_DownGrade() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_DOWN_GRADE_BUTTON);
}

void UIEquipmentInfo_new::OnClickBtn_ResetImprove() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_RESET_IMPROVE);
}

void UIEquipmentInfo_new::OnClickBtn_Use() {
    if (ButtonsFollow(WornAs::NotWorn) || ButtonsFollow(WornAs::SiegeCostume))
        possibleToUseItemAction();
    else if (ButtonsFollow(WornAs::Pet))
        BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_UPDOWN_BUTTON);
    else
        possibleToEquipItemAction();
}

bool UIEquipmentInfo_new::IsLocked(int32_t lock) const {
    return lock < BtnLock.Length() && BtnLock[lock] && BtnLock[lock]->Active();
}

// Wearing

void UIEquipmentInfo_new::possibleToEquipItemAction() {
    if (!isCheckAnimationIdle())
        return Say(100391_text, Colours::Red);
    if (IsOfAnotherTribe(currItemIndex))
        return Say(100390_text, Colours::Red);
    if (IsLevelTooLow(currItemIndex))
        return Say(100389_text, Colours::Red);
    Network().T_INVENTORY_TO_EQUIP(currItemInvenSlotIndex, ConvertToEquipIndexForServer(currEquipInfoSlotIndex));
}

void UIEquipmentInfo_new::OnClickUnEquip() {
    constexpr int32_t neverBare[] = {S15_GAME_DEF::EQUIP_SLOT_02_CLOTH, S15_GAME_DEF::EQUIP_SLOT_04_GLOVES,
                                     S15_GAME_DEF::EQUIP_SLOT_05_WEAPON, S15_GAME_DEF::EQUIP_SLOT_06_SHOES};
    if (!TypeisEquipUI() || std::ranges::count(neverBare, currEquipInfoSlotIndex) > 0)
        return;
    if (SlotItem().mIndex != 0)
        Network().T_EQUIP_TO_INVENTORY(ConvertToEquipIndexForServer(currEquipInfoSlotIndex), GetEmptyInventoryIndex());
}

// Using

void UIEquipmentInfo_new::possibleToUseItemAction() {
    if (!Network().mWaitForItemPacket) // else what a box gives would be taken for this item's
        PREV_USE_ITEM_INDEX = -1;
    if (MayTouch(currItemIndex) && !UseInItsOwnWay() && MayUse(currItemIndex) && currItemInvenSlotIndex >= 0)
        Network().T_USE_INVENTORY_ITEM(currItemInvenSlotIndex, -1, -1, {this, &UIEquipmentInfo_new::Used});
}

/// Many things open a screen, or ask first.
bool UIEquipmentInfo_new::UseInItsOwnWay() {
    const int32_t item = currItemIndex;
    if (Data().mRECIPE_INFO.Has(item)) {
        UseRecipe();
    } else if (item == 1116 || item == 1156) {
        Global().mUseItemNumber = item;
        BroadCastMessenger::Broadcast(BCMsgID::UI_USE_LOOKCHANGE_ITEM);
    } else if (item == 1117 || item == 1157) {
        Global().mUseItemNumber = item;
        Network().T_CHECK_TRADE_AND_MAIL(int32_t(E_EVENT_TYPE_CHECK::NICK_CHANGE_CHECK));
    } else if (Check_JewelType(currItemType)) {
        RaiseJewel();
    } else if (Data().mPACKAGE_DATA.Has(item) && !PossibleToUsePackageItem(Data().mPACKAGE_DATA[item])) {
        Global().SHOW_MESSAGE_1(10301);
    } else if (currItemType == int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL)) {
        const int32_t feed = Get_InventoryInfoSlotIndex(AnyFeed);
        if (feed == -1)
            Say(10475_text, Colours::White);
        else
            Network().T_USE_INVENTORY_ITEM(feed, -1, -1);
    } else {
        return false;
    }
    return true;
}

void UIEquipmentInfo_new::UseRecipe() {
    if (IsOfAnotherTribe(currItemIndex))
        return Global().SHOW_MESSAGE_1(10472);
    switch (GetRecipeResourceCount(currItemIndex)) {
    case 4:
        return BroadCastMessenger::Broadcast(BCMsgID::UI_USE_LETTER_MIX_RECIPE_ITEM, currItemIndex);
    case 3:
        return BroadCastMessenger::Broadcast(BCMsgID::UI_USE_SIEGE_RECIPE_ITEM, currItemIndex);
    default:
        return BroadCastMessenger::Broadcast(BCMsgID::UI_USE_RECIPE_ITEM, currItemIndex);
    }
}

void UIEquipmentInfo_new::RaiseJewel() {
    constexpr int32_t last = 7;
    if (RisesWithScales(currItemIndex)) {
        if (LacksScales(currItemIndex))
            return Say(12436_text, Colours::White);
    } else if (LacksJewelDust()) {
        return Say(10473_text, Colours::White);
    } else if (Data().GET_STEP_WITH_ITEM_DATA(currItemIndex) == last) {
        return Say(10474_text, Colours::White);
    }
    if (Get_InventoryEmptySlotIndex(-1, 1) == -1)
        return Say(10301_text, Colours::White);
    BroadCastMessenger::Broadcast(BCMsgID::UI_USE_JEWEL_LEVELUP, currItemInvenSlotIndex);
}

void UIEquipmentInfo_new::Used() {
    constexpr int32_t guildCall = 1524;
    PREV_USE_ITEM_INDEX = currItemIndex;
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance()) {
        window->InvenIndex_Gacha = currItemInvenSlotIndex;
        if (ShowsAllItGives(currItemIndex))
            window->ResetGachaItemList();
    }
    if (currItemIndex != guildCall)
        return;
    if (const Ref<UITopMenu> bar = UIController::Find<UITopMenu>("TopMenu"))
        bar->OnClickExitBtn();
    Global().SHOW_GAUGE(10, VDStringTable::Get(10494));
}

void UIEquipmentInfo_new::OnInvenUseItem(int32_t result) {
    if (result == 0 && !check_SkipExit())
        OnClickExit();
}

bool UIEquipmentInfo_new::check_SkipExit() {
    constexpr int32_t bigBox = 2079;
    if ((improveReset && improveReset->Object().Visible()) || currItemIndex == bigBox)
        return true;
    if (!ButtonsFollow(WornAs::NotWorn))
        return ButtonsFollow(WornAs::SoulAnimal) || TransisImproveTrans();
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    return (window && window->Check_ActiveSubPanel()) || GET_CURRENT_ITEMFACTOR().mDuplication > 0;
}
