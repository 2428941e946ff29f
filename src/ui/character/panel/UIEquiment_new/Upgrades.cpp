// Pages that improve the chosen item, and what the soul animal can do.

#include "actors/player/OwnCharacter.h"
#include "actors/player/PlayerActor.h"
#include "assets/AssetLoad.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/SceneObject.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/AVATAR_EXTENSIONS.h"
#include "rules/CurrentCharacter.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemUse.h"
#include "rules/Refusals.h"
#include "rules/RidingAnimals.h"
#include "rules/UpgradeEligibility.h"
#include "rules/UpgradeMaterials.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/panel/UIEquiment_new.h"
#include "ui/character/upgrade/UIChar_DownGrade.h"
#include "ui/character/upgrade/UIChar_Enhance.h"
#include "ui/character/upgrade/UIChar_ImproveCountReset.h"
#include "ui/character/upgrade/UIChar_Melt.h"
#include "ui/character/upgrade/UIChar_Upward.h"
#include "ui/character/upgrade/UIChar_UseDescription.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/UIInGame.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/UIInven.h"
#include "ui/items/slots/ItemSlot.h"
#include "ui/menu/companions/UIConsumePetAndAnimalPopup.h"
#include "world/InGameManager.h"

using namespace engine;
using namespace UtilitySetting;
using Def = S15_GAME_DEF;

namespace {

// The first reason that applies is the one shown, and 0 means none. An item with one safe attempt
// left gets 10454 even when the bag has no reset item, as the bag is looked at last.
int32_t ReasonNotToResetImprove(const ITEM_FACTOR& item) {
    if (ITEM_EXTENSIONS::IsSuperImproveEventApply(item))
        return 12237_text;
    if (ITEM_EXTENSIONS::Get_LeftSafeImproveCount(item) >= 1)
        return 10454_text;
    if (Get_RemainTime(item.mImproveSafeDate) >= 0)
        return 10455_text;
    return Check_HaveImproveResetItem() ? 0 : 10430_text;
}

/// Why the animal in the world cannot change between a companion and a war horse; 0 when it can.
int32_t ReasonNotToChange(const ITEM_FACTOR& animal, const PlayerActor& own) {
    if (ITEM_EXTENSIONS::Get_AnimalHungryParameter(animal) < 1)
        return 100613_text;
    // The action of the player matters only for a riding animal; with another one, being fed is
    // enough.
    if (!IsRidingAnimal(animal.mIndex))
        return 0;
    const int32_t action = own.AvatarInfo.mG_ACTION_INFO.mIndex;
    return action == 115 ? 11988_text : action == 106 ? 100653_text : 0;
}

} // namespace

void UIEquiment_new::Hear(ItemDeed deed, int32_t slot, int32_t item) {
    using enum ItemDeed;
    // Deeds about the chosen item are handled here and use the stored choice, not the slot and
    // item passed in. Only Gained takes its slot from the request, and the default hands all three
    // on to the character window.
    switch (deed) {
    case Closed:
        return OnClick_Inven_Item_ExitBtn(equipmentItemInfo->currType);
    case Gained:
        // With -1 for row and place the item opens even during a sale, and its sell button stays
        // covered.
        return OnSelectInvenItem(-1, -1, slot);
    case Enhance:
        return OnClick_Ehance_Btn();
    case Raise:
        return OnClick_UpDown_Btn();
    case Smelt:
        return OnClick_Melt_Btn();
    case Lower:
        return OnClick_DownGrade_Btn();
    case ResetImprove:
        return OnClick_ResetImprove_Btn();
    case Merge:
        return OnClick_SoulAnimalMerge();
    case Feed:
        return AskToFeed();
    default:
        if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
            window->Hear(deed, slot, item);
    }
}

void UIEquiment_new::OpenPage(const Ref<UpgradePanel>& page) {
    if (Chosen().socket >= 0) // no request has a name for it there
        return Refuse(12347_text);
    ActiveModel(false);
    if (!page)
        return;
    // The page is reset, given the item and only then shown. A reset after the item was handed
    // over could wipe it, and showing the page first could let the previous item appear.
    page->Reset(0);
    page->OnSelectInvenItem(Chosen());
    SET_ACTIVE_GAMEOBJECT(true, page);
}

bool UIEquiment_new::IsEnhancing() const {
    return EnhanceInfo && EnhanceInfo->Object().Visible();
}

void UIEquiment_new::OnClick_Ehance_Btn() {
    const ITEM_FACTOR item = ChosenItem();
    // The limit comes before the general test, so that an item at its maximum gets the message
    // about that. Equal to the maximum already counts as finished.
    if (item.mImprove >= ITEM_EXTENSIONS::Get_MaxImprove(item))
        return Refuse(10446_text);
    if (!CanBeEnhanced(item))
        return Refuse(10447_text);
    OpenPage(EnhanceInfo);
}

void UIEquiment_new::OnClick_UpDown_Btn() {
    // For a worn pet the same request means merging. isEquipItem is part of the test because for
    // an item of the bag the slot index only says where it would be worn.
    if (isEquipItem && currSelectItemEquipInfoSlotIndex == Def::EQUIP_SLOT_00_PET)
        return OnClick_SoulAnimalMerge();
    // The reason comes as text, not as a number; an empty one means the item may be raised.
    if (const std::string reason = WhyNotToRaise(getCurrentSelectItemIndex()); !reason.empty())
        return Global().SHOW_MESSAGE_1(reason);
    OpenPage(UpwardInfo);
}

void UIEquiment_new::OnClick_Melt_Btn() {
    constexpr int32_t never = 2;
    const ITEM_FACTOR item = ChosenItem();
    // Two separate hurdles: IsPossibleMelt weighs the item together with its present mMelt, while
    // the table can rule an item out whatever its mMelt is.
    if (!IsPossibleMelt(item.mIndex, item.mMelt) || ItemTable().GET_CHECK_MELT_WITH_ITEM_DATA(item.mIndex) == never)
        return Refuse(10451_text);
    OpenPage(MeltInfo);
}

void UIEquiment_new::OnClick_DownGrade_Btn() {
    const int32_t item = getCurrentSelectItemIndex();
    // The material in the bag is asked about before the item, so without it the player sees 10452
    // even for an item that could not be lowered anyway.
    if (!Check_HaveDownGradeItem())
        return Refuse(10452_text);
    if (!Get_DownGradePosibleIndex(item))
        return Refuse(10453_text);
    if (!DownGradeInfo)
        return;
    DownGradeInfo->RegistItem(Chosen());
    SET_ACTIVE_GAMEOBJECT(true, DownGradeInfo);
}

void UIEquiment_new::OnClick_ResetImprove_Btn() {
    if (const int32_t reason = ReasonNotToResetImprove(ChosenItem()))
        return Refuse(reason);
    if (!ImproveCountInfo)
        return;
    // The item is registered before the page is shown, as with the page for lowering. Both take it
    // through RegistItem and so do not go through OpenPage.
    ImproveCountInfo->RegistItem(Chosen());
    SET_ACTIVE_GAMEOBJECT(true, ImproveCountInfo);
}

void UIEquiment_new::AskToFeed() {
    // The question names the feed lying in the bag, not the animal that is chosen.
    const std::string feed = ItemTable().GET_NAME_WITH_ITEM_DATA(GET_SELECT_ITEM_FACTOR(FeedSlot(), false).mIndex);
    // Nothing is used up here: the item's page gets the call to possibleToUseItemAction through
    // the callback handed to the question.
    if (useDescriptionPanel)
        useDescriptionPanel->SetUseDescription(
            VDStringTable::Get(10466), Format("{0}\n{1} x1", VDStringTable::Get(10467), feed),
            {equipmentItemInfo.Get(), &UIEquipmentInfo_new::possibleToUseItemAction}, VDStringTable::Get(10468));
}

void UIEquiment_new::OnClick_JewelBtn() {
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
        window->OnClick_Jewel(isEquipItem, Get_SlotIndex());
}

// The soul animal

void UIEquiment_new::OnClick_SoulAnimalMerge() {
    const bool isPet = currSelectItemEquipInfoSlotIndex == Def::EQUIP_SLOT_00_PET;
    // Only a worn pet or soul animal can start a merge. The same kind of animal chosen in the bag
    // has a matching slot index too, and isEquipItem is what keeps it out.
    if (!isEquipItem || (!isPet && currSelectItemEquipInfoSlotIndex != Def::EQUIP_SLOT_07_SOUL_ANIMAL))
        return;
    const Ref<UIController> screens = UIController::Instance();
    const Ref<SceneObject> made = screens ? AssetLoad::CreateUIPrefabLoad("UIConsumePetAndAnimalPopup") : nullptr;
    if (!made)
        return;
    // The popup hangs under the UI controller's object, not under this tab; merging keeps the
    // reference to it.
    made->Attach(screens->Object());
    merging = made->Get<UIConsumePetAndAnimalPopup>();
    if (merging)
        merging->Init(isPet ? ConsumeItemType::PET : ConsumeItemType::ANIMAL);
    ActiveModel(false);
}

void UIEquiment_new::OnClickWarhorseButton() {
    // These numbers go out in the request, so they cannot be renumbered on this side alone.
    enum State : int32_t { Companion = 1, Warhorse = 2 };
    const Ref<PlayerActor> own = InGameManager::OwnPlayer();
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (!own || !hud)
        return;
    const ITEM_FACTOR animal = GET_SELECT_ITEM_FACTOR(Def::EQUIP_SLOT_07_SOUL_ANIMAL, true);
    if (animal.mIndex == 0)
        return Global().SHOW_MESSAGE_1(100612);
    // While riding, the change is a request to the server, and the flag of the hud is left as it
    // is here. Otherwise no request is sent from here and only the flag turns over.
    if (AVATAR_EXTENSIONS::CheckRidingAnimal(GET_CURRENT_AVATAR())) {
        if (const int32_t reason = ReasonNotToChange(animal, *own))
            return Global().SHOW_MESSAGE_1(reason);
        // The opposite of the present state, fixed at the tap: with isWarHorse set, 1 is sent,
        // even if the flag changes before the player is at rest.
        const int32_t state = hud->isWarHorse ? Companion : Warhorse;
        return OnceAtRest(100676_text, [state] { return Network().T_ANIMAL_SUMMON_STATE(state); });
    }
    hud->SetIsWarHorse(!hud->isWarHorse);
    // The flag alone redraws nothing here, so this tab, and the bag where there is one, are
    // brought up to date by hand.
    UpdateEquipmentItem();
    if (const Ref<UIInven> bag = UIController::Find<UIInven>("UIInven"))
        bag->UpdateItem();
}
