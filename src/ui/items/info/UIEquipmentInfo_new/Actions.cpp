/*
 * Carries out what the buttons of the page stand for. Most clicks only pass a deed to whoever
 * shows the page, through Tell; wearing, taking off and plain use send their request from here. As
 * the bag can change while the page is open, wearing and using first ask IsGone whether the slot
 * still holds the item shown. When a use is answered, OnInvenUseItem decides whether the page
 * closes or stays for another go.
 */
#include "actors/companions/VehicleLook.h"
#include "actors/player/OwnCharacter.h"
#include "core/E_ITEM_TYPE.h"
#include "core/N_Equip.h"
#include "core/S01_GLOBAL_OBJECT.h"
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
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/ItemNews.h"
#include "rules/Refusals.h"
#include "rules/RidingAnimals.h"
#include "rules/UpgradeCosts.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "rules/Wearing.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/LeadAway.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/info/UseChecks.h"
#include "ui/menu/hub/UITopMenu.h"
#include <algorithm>

using namespace engine;
using namespace UtilitySetting;
using namespace N_Equip::Utility;

namespace {

void Say(int32_t text, const Color& color) {
    Global().SHOW_MESSAGE_2(text, color);
}

} // namespace

// What they do. What belongs to others, whoever shows the page hears.

void UIEquipmentInfo_new::OnClickBtn_Ehance() {
    // A locked button can still be clicked; the click then gives the reason.
    if (IsLocked(LOCK_INDEX_ENHANCE))
        return SayWhyNotToEnhance();
    const int32_t slot = currItemInvenSlotIndex; // closing the page forgets it
    // For something worn, the number told is that of the vehicle model, not of the item shown.
    // Only closeAndTell uses it.
    const int32_t item = TypeisEquipUI() ? Get_VehicleModelITEM_FACTOR().mIndex : currItemIndex;
    // The page closes before the deed is told, so the slot and the number have to be handed over
    // as the copies above. The short form of Tell would read the fields after OnClickExit.
    const auto closeAndTell = [&](ItemDeed deed) {
        OnClickExit();
        Tell(deed, slot, item);
    };
    // The first match wins, so animal gear is settled before the set of buttons is asked. Only the
    // first three cases close the page; plain enhancing leaves it open.
    if (TypeisSoulAnimalEquip() || IsValidSoulAnimalEquipByType(currItemType))
        closeAndTell(ItemDeed::EnhanceAnimalGear);
    else if (ButtonsFollow(WornAs::Pet))
        closeAndTell(ItemDeed::FitPetJewel);
    else if (ButtonsFollow(WornAs::SoulAnimal))
        closeAndTell(ItemDeed::OpenAnimalGear);
    else if (TypeisEquipUI() && IsEnchantable(GET_CURRENT_ITEMFACTOR().mIndex))
        Global().SHOW_MESSAGE_1(12347);
    else
        Tell(ItemDeed::Enhance);
}

/// What could go further has no attempts left, and may get new ones.
void UIEquipmentInfo_new::SayWhyNotToEnhance() const {
    const ITEM_FACTOR item = GET_CURRENT_ITEMFACTOR();
    // With no attempts left, an item at 40 of at most 50 leads to the reset. At 50 of 50, or with
    // attempts left, it is refused.
    if (ITEM_EXTENSIONS::Get_LeftSafeImproveCount(item) < 1 && item.mImprove < ITEM_EXTENSIONS::Get_MaxImprove(item))
        Tell(ItemDeed::ResetImprove);
    else
        Refuse(10446_text);
}

void UIEquipmentInfo_new::OnClickBtn_Upward() {
    // For animal gear the reason is always the level: 100389 is also what
    // possibleToEquipItemAction says when that is too low.
    if (IsLocked(LOCK_INDEX_UPWARD))
        return Global().SHOW_MESSAGE_1(IsValidSoulAnimalEquipByType(currItemType) ? VDStringTable::Get(100389)
                                                                                  : WhyNotToRaise(currItemIndex));
    // One button with several meanings, tried in this order. Reinforcing and composing are turned
    // down for worn items with a message; the other deeds don't ask.
    const bool isWorn = TypeisEquipUI();
    if (ButtonsFollow(WornAs::SoulAnimal))
        Feed();
    else if (TypeisSoulAnimalEquip())
        Tell(ItemDeed::WearAnimalGear);
    else if (EnableEnhance(currItemIndex))
        isWorn ? Say(12347_text, Colours::White) : Tell(ItemDeed::Reinforce);
    else if (IsComposed(currItemIndex))
        isWorn ? Say(12421_text, Colours::White) : Tell(ItemDeed::Compose);
    else
        Tell(ItemDeed::Raise);
}

void UIEquipmentInfo_new::Feed() const {
    // The animal that gets fed is the one worn, whichever the page shows.
    const ITEM_FACTOR animal = GetEquipItemFactor(S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL);
    if (FeedSlot() == -1)
        return Global().SHOW_MESSAGE_1(10463);
    if (animal.mIndex < 1)
        return Global().SHOW_MESSAGE_1(10464);
    // In a soul animal's record this field holds how well fed it is. At the maximum or above,
    // nothing is told, so no feed is spent.
    if (animal.mImproveSafeDate >= SOUL_ANIMAL_MAX_HUNGRY)
        return Global().SHOW_MESSAGE_1(10465);
    Tell(ItemDeed::Feed);
}

void UIEquipmentInfo_new::OnCLickBtn_Smelt() {
    Tell(ButtonsFollow(WornAs::SoulAnimal) ? ItemDeed::Merge : ItemDeed::Smelt);
}

void UIEquipmentInfo_new::OnClickBtn_DownGrade() {
    Tell(ItemDeed::Lower);
}

void UIEquipmentInfo_new::OnClickBtn_ResetImprove() {
    Tell(ItemDeed::ResetImprove);
}

void UIEquipmentInfo_new::OnClickBtn_Use() {
    // What isn't worn is used, and so is a siege costume. A pet is raised, and everything else is
    // put on.
    if (ButtonsFollow(WornAs::NotWorn) || ButtonsFollow(WornAs::SiegeCostume))
        possibleToUseItemAction();
    else if (ButtonsFollow(WornAs::Pet))
        Tell(ItemDeed::Raise);
    else
        possibleToEquipItemAction();
}

bool UIEquipmentInfo_new::IsLocked(int32_t lock) const {
    // A lock that the layout doesn't have counts as open.
    return lock < BtnLock.Length() && BtnLock[lock] && BtnLock[lock]->Active();
}

// Wearing

void UIEquipmentInfo_new::possibleToEquipItemAction() {
    if (IsGone())
        return;
    if (IsOfAnotherTribe(currItemIndex))
        return Say(100390_text, Colours::Red);
    if (IsLevelTooLow(currItemIndex))
        return Say(100389_text, Colours::Red);
    // Both slots are copied into the lambda, so the request doesn't depend on what the page shows
    // by the time it runs. The server numbers the worn slots in its own way, hence the conversion.
    OnceAtRest(100391_text, [from = currItemInvenSlotIndex, to = ConvertToEquipIndexForServer(currEquipInfoSlotIndex)] {
        return Network().T_INVENTORY_TO_EQUIP(from, to);
    });
}

void UIEquipmentInfo_new::OnClickUnEquip() {
    // These four can be exchanged for others, but not taken off from here.
    constexpr int32_t neverBare[] = {S15_GAME_DEF::EQUIP_SLOT_02_CLOTH, S15_GAME_DEF::EQUIP_SLOT_04_GLOVES,
                                     S15_GAME_DEF::EQUIP_SLOT_05_WEAPON, S15_GAME_DEF::EQUIP_SLOT_06_SHOES};
    if (!TypeisEquipUI() || std::ranges::count(neverBare, currEquipInfoSlotIndex) > 0)
        return;
    if (SlotItem().mIndex != 0)
        Network().T_EQUIP_TO_INVENTORY(ConvertToEquipIndexForServer(currEquipInfoSlotIndex), GetEmptyInventoryIndex());
}

// Using

void UIEquipmentInfo_new::possibleToUseItemAction() {
    if (IsGone())
        return;
    // The order matters. UseInItsOwnWay acts at once and returns true when it has dealt with the
    // item, so MayUse and the test for a slot hold up plain use only.
    if (!MayTouch(currItemIndex) || UseInItsOwnWay() || !MayUse(currItemIndex) || currItemInvenSlotIndex < 0)
        return;
    // An escape asks first and goes on in UseFromSlot, which checks the slot again because time
    // has passed.
    if (IsEscape(currItemIndex))
        LeadAway(ItemTable().GET_NAME_WITH_ITEM_DATA(currItemIndex), {this, &UIEquipmentInfo_new::UseFromSlot});
    else
        UseFromSlot();
}

bool UIEquipmentInfo_new::IsGone() {
    // Only numbers are compared: another item of the same number in the slot counts as the same.
    // What has no slot in the bag can't be gone.
    if (currItemInvenSlotIndex < 0 || SlotItem().mIndex == currItemIndex)
        return false;
    Refuse(990800_text);
    OnClickExit();
    return true;
}

void UIEquipmentInfo_new::UseFromSlot() {
    // IsGone is also false without a slot, and closing the page forgets the slot, so that needs a
    // test of its own.
    if (!IsGone() && currItemInvenSlotIndex >= 0)
        Network().T_USE_INVENTORY_ITEM(currItemInvenSlotIndex, -1, -1, {this, &UIEquipmentInfo_new::Used});
}

/// Many things open a screen, or ask first.
bool UIEquipmentInfo_new::UseInItsOwnWay() {
    const int32_t item = currItemIndex;
    // True means that the item has been dealt with, even if only by a refusal; false sends the
    // caller on to plain use.
    if (Data().mRECIPE_INFO.Has(item)) {
        if (IsOfAnotherTribe(item))
            Global().SHOW_MESSAGE_1(10472);
        else
            Tell(ItemDeed::Combine);
    } else if (item == 1116 || item == 1156) {
        Global().mUseItemNumber = item;
        Tell(ItemDeed::ChangeLook);
    } else if (item == 1117 || item == 1157) {
        // The request names only the kind of check, so the item is remembered globally for what
        // comes after it.
        Global().mUseItemNumber = item;
        Network().T_CHECK_TRADE_AND_MAIL(int32_t(E_EVENT_TYPE_CHECK::NICK_CHANGE_CHECK));
    } else if (Check_JewelType(currItemType)) {
        RaiseJewel();
    } else if (Data().mPACKAGE_DATA.Has(item) && !PossibleToUsePackageItem(Data().mPACKAGE_DATA[item])) {
        // Only a package that can't be opened now ends here. One that can fails the condition and
        // goes on to plain use.
        Global().SHOW_MESSAGE_1(10301);
    } else if (currItemType == int32_t(E_ITEM_TYPE::E_SOUL_ANIMAL)) {
        // Using a soul animal means feeding it: the request names the slot of the feed, not that
        // of the animal.
        if (FeedSlot() == -1)
            Say(10475_text, Colours::White);
        else
            Network().T_USE_INVENTORY_ITEM(FeedSlot(), -1, -1);
    } else {
        return false;
    }
    return true;
}

void UIEquipmentInfo_new::RaiseJewel() {
    constexpr int32_t last = 7;
    // The material depends on the jewel. The last step is only checked for those that rise with
    // dust: step 6 goes on, step 7 is refused.
    if (RisesWithScales(currItemIndex)) {
        if (LacksScales(currItemIndex))
            return Say(12436_text, Colours::White);
    } else if (LacksJewelDust()) {
        return Say(10473_text, Colours::White);
    } else if (Data().GET_STEP_WITH_ITEM_DATA(currItemIndex) == last) {
        return Say(10474_text, Colours::White);
    }
    // Whichever the material, there has to be an empty slot in the bag.
    if (Get_InventoryEmptySlotIndex(-1, 1) == -1)
        return Say(10301_text, Colours::White);
    Tell(ItemDeed::RefineJewel);
}

void UIEquipmentInfo_new::Used() {
    constexpr int32_t guildCall = 1524;
    if (currItemIndex != guildCall)
        return;
    if (const Ref<UITopMenu> bar = UIController::Find<UITopMenu>("TopMenu"))
        bar->OnClickExitBtn();
    Global().SHOW_GAUGE(10, VDStringTable::Get(10494));
}

void UIEquipmentInfo_new::OnInvenUseItem(int32_t result) {
    // Any result but 0 leaves the page open.
    if (result == 0 && !check_SkipExit())
        OnClickExit();
}

bool UIEquipmentInfo_new::check_SkipExit() {
    constexpr int32_t bigBox = 2079;
    if ((improveReset && improveReset->Object().Visible()) || currItemIndex == bigBox)
        return true;
    // Of the things that are worn, only soul animals keep the page open, as does the page for
    // transferring improvements.
    if (!ButtonsFollow(WornAs::NotWorn))
        return ButtonsFollow(WornAs::SoulAnimal) || TransisImproveTrans();
    const Ref<UICharacterPanel> window = Object().GetAbove<UICharacterPanel>();
    // Something used from a stack keeps the page while any are left: with mDuplication at 2 it
    // stays, at 0 it closes. An open panel beside it in the character's window keeps it too.
    return (window && window->Check_ActiveSubPanel()) || GET_CURRENT_ITEMFACTOR().mDuplication > 0;
}
