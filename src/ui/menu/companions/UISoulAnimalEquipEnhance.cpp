/*
 * Tries to raise a piece of a soul animal's equipment by one step, for a stone and a fixed price
 * in silver. ActivateUI notes where the piece lies; Refreash caches its present and next stats and
 * lists the stones. Attempt checks again after the question, NetworkSendAnimal sends, and
 * OnEnhanceResult takes the answer and starts ShowAttempt. CachedData must stay that of the old
 * piece until OnEnhanceEnd, because the result is told from it while EquipIndex may already name
 * the new one. With isTold and isSeen, a tap can finish the show early without repeating a part.
 */
#include "ui/menu/companions/UISoulAnimalEquipEnhance.h"

#include "core/VDStringTable.h"
#include "data/Items.h"
#include "data/S15_GAME_DEF.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/Refusals.h"
#include "rules/RidingAnimals.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/upgrade/UIEnhanceFailEffect.h"
#include "ui/character/upgrade/UIEnhanceSuccessEffect.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/AskFirst.h"
#include "ui/menu/companions/UISoulAnimalEquipGrid.h"
#include "ui/menu/companions/UISoulAnimalEquipPanel.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UISoulAnimalEquipEnhance, UIObj, AnimalName, BaseOptions, EnhancedOptions, MaterialGrid, EffectNormal,
         EffectSuccess, EffectFail, EffectLight, OnClickButton_Close, OnClickButton_Enhance, OnClickDeselect,
         OnClickButton_EffectBack, OnclickButton_FailBack);

namespace {

constexpr int32_t FIXED_ENHACE_COST = 100000; // in silver

/// The stats of a piece, in the order in which they show.
constexpr STAT_TYPE Stats[] = {
    STAT_TYPE::AttackPower,        STAT_TYPE::DefensePower,        STAT_TYPE::AttackSuccess, STAT_TYPE::AttackBlock,
    STAT_TYPE::ElementAttackPower, STAT_TYPE::ElementDefensePower, STAT_TYPE::LifeUp,        STAT_TYPE::ManaUp};

// The member pointer picks the present or the next value, so both columns come from one list, with
// the same stats in the same rows.
StatTexts TextsOf(const UISoulAnimalEquipEnhance::DataCache& piece,
                  int32_t UISoulAnimalEquipEnhance::StatValues::*value) {
    StatTexts texts;
    for (const auto& [stat, values] : piece.stats)
        texts.emplace_back(stat, std::to_string(values.*value));
    return texts;
}

} // namespace

// Opening and closing

void UISoulAnimalEquipEnhance::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    if (MaterialGrid)
        MaterialGrid->Initialize([this](ANIMAL_EQUIP_TYPE, SLOT_TYPE, int32_t, int32_t invenIndex, const Ref<Atlas>&) {
            OnSelectMaterial(invenIndex);
        });
    setactivate(false);
    UIObj::Initialize(depth);
}

void UISoulAnimalEquipEnhance::ActivateUI(int32_t animalInvenIndex, int32_t equipInvenIndex, int32_t itemID) {
    ActivateUI(SLOT_TYPE::INVENTORY, animalInvenIndex, equipInvenIndex, itemID);
}

// animalInvenIndex says where the piece sits: NET_CODE_NO_ANIMAL for one loose in the bag,
// NET_CODE_ON_EQUIPED for one on the worn animal, and otherwise the bag slot of the animal that
// has it on.
void UISoulAnimalEquipEnhance::ActivateUI(SLOT_TYPE slotType, int32_t animalInvenIndex, int32_t equipInvenIndex,
                                          int32_t itemID) {
    ItemSlotType = slotType;
    AnimalInvenIndex = animalInvenIndex;
    EquipInvenIndex = equipInvenIndex;
    EquipIndex = itemID;
    NextEquipInvenIndex = SelectedMaterialSlot = -1;
    ForceCloseFlag = false;
    UIObj::ActivateUI();
    EndCraft();
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
        window->ShowFigure(false);
}

void UISoulAnimalEquipEnhance::Shown() {
    Crafting::Shown();
    BroadCastMessenger::AddListener(BCMsgID::UI_INVENTORY_UPDATE, this, &UISoulAnimalEquipEnhance::OnItemInfoUpdate);
}

void UISoulAnimalEquipEnhance::OnClickButton_Close() {
    if (!OnEnhance())
        Close();
}

void UISoulAnimalEquipEnhance::Close() {
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    // A second call finds the page inactive and does nothing. OnclickButton_FailBack needs this,
    // as the call it makes before may already have closed the page.
    if (!Object().Active())
        return;
    // A request still waiting its turn in NetworkSendAnimal is dropped, so that it does not go out
    // after the page has closed.
    sending.Stop();
    ForceCloseFlag = false;
    setactivate(false);
    if (!window)
        return;
    if (window->AnimalEquipPanel && window->AnimalEquipPanel->Object().Active())
        window->AnimalEquipPanel->OnCloseEnhancePopup();
    window->ShowFigure(true);
}

// What shows

void UISoulAnimalEquipEnhance::Refreash() {
    // After a failure that cost the piece, EquipIndex names no valid one. Cache and labels then
    // keep the lost piece, and only the stones are listed again.
    if (IsValidSoulAnimalEquip(EquipIndex)) {
        SetCacheDatas(EquipIndex);
        SetOptionLabels();
    }
    ListMaterials();
}

void UISoulAnimalEquipEnhance::SetCacheDatas(int32_t itemID) {
    const int32_t next = GetSoulAnimalEquipEnhancedID(itemID, 1);
    CachedData = {itemID, ItemTable().GET_NAME_WITH_ITEM_DATA(itemID),
                  {},     GetSoulAnimalEquipImprove(itemID),
                  next,   GetSoulAnimalEquipImprove(next)};
    // A stat is left out only when it is zero at both steps. One that goes from 0 to 5 stays in,
    // so that present and next rows line up.
    for (const STAT_TYPE stat : Stats)
        if (const StatValues values{StatOfPiece(itemID, stat), StatOfPiece(next, stat)};
            values.origin > 0 || values.enhanced > 0)
            CachedData.stats.emplace_back(stat, values);
}

void UISoulAnimalEquipEnhance::SetOptionLabels() {
    SET_LABEL_FIXCOLOR(AnimalName, CachedData.name);
    ShowStats(BaseOptions, TextsOf(CachedData, &StatValues::origin));
    ShowStats(EnhancedOptions, TextsOf(CachedData, &StatValues::enhanced));
    if (!EffectNormal)
        return;
    SET_LABEL_FIXCOLOR(EffectNormal->costLabel, Format("{0:N0}", FIXED_ENHACE_COST));
    EffectNormal->firstItemSlot.SetSlot(IsWorn() ? E_SLOT_TYPE::Equipment : E_SLOT_TYPE::Inventory,
                                        CachedData.itemIndex, -1, false);
}

/// As the bag is now. The chosen stone stays while its slot still holds one.
void UISoulAnimalEquipEnhance::ListMaterials() {
    if (MaterialGrid) {
        MaterialGrid->CurSlotIndex = 0;
        MaterialGrid->SetCurrSelectItemTypeSort(ANIMAL_EQUIP_TYPE::ENHANCE);
    }
    // The slot may hold another stone than before, so even an unchanged choice goes through
    // SelectMaterial, which reads the item number again and sets the button's colour.
    SelectMaterial(MaterialGrid && MaterialGrid->Choose(SelectedMaterialSlot) ? SelectedMaterialSlot : -1);
}

/// An attempt still asks for the stone that it has used up.
void UISoulAnimalEquipEnhance::OnItemInfoUpdate(int32_t) {
    if (!OnEnhance())
        ListMaterials();
}

// Slot and item number belong together, and both are -1 without a stone. The number is kept
// because OnEnhanceResult judges by it whether a failure leaves the piece as it was.
void UISoulAnimalEquipEnhance::SelectMaterial(int32_t slot) {
    SelectedMaterialSlot = slot;
    SelectedMaterialIndex = slot == -1 ? -1 : GET_SELECT_ITEM_FACTOR(slot, false).mIndex;
    if (EffectNormal)
        EffectNormal->secondItemSlot.SetSlot(E_SLOT_TYPE::Inventory, SelectedMaterialIndex, -1, false);
    SetEnhanceButtonSprite();
}

void UISoulAnimalEquipEnhance::SetEnhanceButtonSprite() {
    // This sets the colour only; what stands in the way is found and told by ReasonNotToEnhance
    // and Attempt.
    const bool isReady = SelectedMaterialSlot != -1 && Check_HaveSilverCoin(FIXED_ENHACE_COST);
    if (EffectNormal)
        SET_SPRITE(EffectNormal->BGEnhanceButton, isReady ? "UI_BTN_BLUE_H56" : "UI_BTN_RED_H56");
}

/// The chosen stone, tapped again, is none.
void UISoulAnimalEquipEnhance::OnSelectMaterial(int32_t invenIndex) {
    if (invenIndex == SelectedMaterialSlot)
        return OnClickDeselect();
    PlayPressSound();
    SelectMaterial(invenIndex);
}

void UISoulAnimalEquipEnhance::OnClickDeselect() {
    if (OnEnhance() || SelectedMaterialSlot == -1)
        return;
    PlayPressSound();
    if (MaterialGrid)
        MaterialGrid->DeselectAllItems();
    SelectMaterial(-1);
}

// An attempt

int32_t UISoulAnimalEquipEnhance::Socket() const {
    return int32_t(UISoulAnimalEquipGrid::GetEquipType(EquipIndex));
}

SELECT_ITEM_DATA UISoulAnimalEquipEnhance::Place() const {
    // A loose piece lies in its own bag slot. Otherwise the place is that of the animal, worn or
    // in the bag, with the socket added.
    if (AnimalInvenIndex == NET_CODE_NO_ANIMAL)
        return {EquipInvenIndex, false};
    const bool isWorn = AnimalInvenIndex == NET_CODE_ON_EQUIPED;
    return {isWorn ? S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL : AnimalInvenIndex, isWorn, Socket()};
}

// Gives 0 when all is ready, otherwise the text of the first obstacle found.
int32_t UISoulAnimalEquipEnhance::ReasonNotToEnhance() const {
    if (SelectedMaterialSlot == -1)
        return 10421_text;
    if (!Check_HaveSilverCoin(FIXED_ENHACE_COST))
        return 10418_text;
    if (Place().GET_ITEM_FACTOR().mIndex != EquipIndex)
        return 990800_text;
    // Only a loose piece needs room in the bag for what it becomes; one on an animal is replaced
    // in its socket.
    if (AnimalInvenIndex == NET_CODE_NO_ANIMAL && Get_InventoryEmptySlotIndex(CachedData.nextEquipID, 1) == -1)
        return 10793_text;
    return 0;
}

void UISoulAnimalEquipEnhance::OnClickButton_Enhance() {
    if (IsBusy() || sending)
        return;
    // The warning is for a piece at step 1 or above and a stone that is not divine: step 3 with a
    // plain stone gets it, step 0 or a divine stone does not. It is also left out when something
    // stands in the way, since Attempt refuses then anyway.
    const bool isSafe = GetSoulAnimalEquipImprove(EquipIndex) == 0 || IsDivineAnimalEquipStone(SelectedMaterialIndex);
    AskFirst(ItemTable().GET_NAME_WITH_ITEM_DATA(EquipIndex),
             isSafe || ReasonNotToEnhance() != 0 ? "" : VDStringTable::Get(990806),
             {this, &UISoulAnimalEquipEnhance::Attempt});
}

void UISoulAnimalEquipEnhance::Attempt() {
    if (!Object().Visible()) // the question has outlived it
        return;
    // Checked again, since silver, stone or piece may have changed while the question was open.
    if (const int32_t reason = ReasonNotToEnhance())
        return Refuse(reason);
    Cover(true);
    sending = Run(NetworkSendAnimal());
}

/// As soon as the answer to an earlier request has come, or is waited for no longer.
Routine UISoulAnimalEquipEnhance::NetworkSendAnimal() {
    while (Network().mWaitForPacketResult)
        co_await Seconds(0.2f);
    // The second number is the bag slot of a loose piece but the socket of one on an animal, so
    // gloves on the worn animal go out as 2. When Await gives false, the page is opened again at
    // once.
    if (!Await(Network().T_ANIMAL_ITEM_REINFORCE(AnimalInvenIndex,
                                                 AnimalInvenIndex == NET_CODE_NO_ANIMAL ? EquipInvenIndex : Socket(),
                                                 SelectedMaterialSlot)))
        Cover(false);
}

void UISoulAnimalEquipEnhance::OnEnhanceRefused() {
    if (IsAwaiting())
        EndCraft();
}

void UISoulAnimalEquipEnhance::OnEnhanceResult(int32_t result, int32_t animalIndex, int32_t equipIndex,
                                               int32_t enhancedIndex) {
    // A failure with a divine stone leaves the piece alone, so neither record nor indices change.
    // After a success, or a failure with another stone, enhancedIndex is what has taken the
    // piece's place.
    const bool succeeds = result >= 1, isKept = !succeeds && IsDivineAnimalEquipStone(SelectedMaterialIndex);
    if (!isKept)
        SetItemFactor(animalIndex, equipIndex, enhancedIndex);
    if (!IsAwaiting())
        return;
    // Must be set before Reveal, as ShowAttempt tells the result from isSuccess and EquipIndex.
    isSuccess = succeeds;
    if (!isKept) {
        AnimalInvenIndex = animalIndex;
        EquipInvenIndex = equipIndex;
        EquipIndex = enhancedIndex;
    }
    Reveal(&UISoulAnimalEquipEnhance::ShowAttempt);
}

/// On an animal; what lies in the bag itself comes by another message. A copy of an item shares its sockets.
void UISoulAnimalEquipEnhance::SetItemFactor(int32_t animalIndex, int32_t equipIndex, int32_t enhancedIndex) {
    const bool isWorn = animalIndex == NET_CODE_ON_EQUIPED;
    ITEM_FACTOR animal = GET_SELECT_ITEM_FACTOR(isWorn ? S15_GAME_DEF::EQUIP_SLOT_07_SOUL_ANIMAL : animalIndex, isWorn);
    if (equipIndex >= 0 && equipIndex <= int32_t(ANIMAL_EQUIP_TYPE::GLOVE))
        animal.mSocketInfo[equipIndex] = enhancedIndex;
}

// A piece on the worn animal stays in its socket, so there is no new slot to follow; otherwise the
// slot is kept until OnEnhanceEnd takes it over.
void UISoulAnimalEquipEnhance::SetNextEquipIndex(int32_t equipIndex) {
    NextEquipInvenIndex = AnimalInvenIndex == NET_CODE_ON_EQUIPED ? -1 : equipIndex;
}

// What came of it

UISoulAnimalEquipEnhance::AnimCache UISoulAnimalEquipEnhance::AnimOf(View view) const {
    if (view == Normal)
        return {EffectNormal ? EffectNormal->animation : nullptr, "UI_Pet_Upgrade"};
    if (view == Success)
        return {EffectSuccess ? EffectSuccess->animation : nullptr, "UI_Pet_Upgrade_success"};
    return {EffectFail ? EffectFail->animation : nullptr, "UI_Pet_fail"};
}

void UISoulAnimalEquipEnhance::ShowView(View shown) {
    for (const View view : {Normal, Success, Failure})
        SET_ACTIVE_GAMEOBJECT(view == shown, AnimOf(view).anim);
}

/// Ready for the next attempt, the page itself lies open again, with what there is now.
void UISoulAnimalEquipEnhance::Cover(bool isBusy) {
    if (MaterialGrid)
        MaterialGrid->SelectDisable = isBusy;
    if (isBusy)
        return;
    isTold = isSeen = false;
    ShowView(Normal);
    SET_ACTIVE_GAMEOBJECT(false, EffectLight);
    if (const AnimCache page = AnimOf(Normal); page.anim)
        page.anim->Show(page.animName, 0);
    // ForceCloseFlag turns the reset into a close, and nothing is listed anew.
    if (ForceCloseFlag)
        return Close();
    Refreash();
}

Routine UISoulAnimalEquipEnhance::ShowAttempt() {
    Global().PLAY_UI_EFFECT_SOUND(430);
    const AnimCache attempt = AnimOf(Normal), result = AnimOf(isSuccess ? Success : Failure);
    co_await PlayThrough(attempt.anim, attempt.animName);
    // Comes before the second clip, because it switches on the view in which that clip plays.
    TellResult();
    co_await PlayThrough(result.anim, result.animName);
    OnEnhanceEnd();
}

void UISoulAnimalEquipEnhance::TellResult() {
    isTold = true;
    isSuccess ? OnEnhanceResult_Success() : OnEnhanceResult_Fail();
    ShowView(isSuccess ? Success : Failure);
    SET_ACTIVE_GAMEOBJECT(true, EffectLight);
}

/// The piece as it was, with its new step; of its stats the last one.
void UISoulAnimalEquipEnhance::OnEnhanceResult_Success() {
    constexpr int32_t reinforced = 1;
    // EquipIndex already names the raised piece here, so the news goes out when this attempt has
    // reached the best step.
    if (GetSoulAnimalEquipImprove(EquipIndex) == BestAnimalEquip)
        Network().T_NEWS(reinforced, EquipIndex, BestAnimalEquip, 0, 0);
    Global().PLAY_UI_EFFECT_SOUND(431);
    if (!EffectSuccess)
        return;
    std::vector<UIEnhanceSuccessEffect::Change> changes;
    if (!CachedData.stats.empty()) {
        // With DefensePower and LifeUp in the cache, LifeUp is the one told, as it comes later in
        // Stats.
        const auto& [stat, values] = CachedData.stats.back();
        changes = {{GetStatLabel(stat), Format("{0:N0}", values.origin), Format("{0:N0}", values.enhanced)}};
    }
    EffectSuccess->Tell(CachedData.itemIndex, std::to_string(CachedData.improve),
                        std::to_string(CachedData.nextImprove), changes);
    SET_LABEL(EffectSuccess->slot.enhanceNumberLabel, Format("+{0}", CachedData.nextImprove));
    SET_ACTIVE_GAMEOBJECT(true, EffectSuccess->slot.enhanceNumberLabel);
    SET_ACTIVE_GAMEOBJECT(IsWorn(), EffectSuccess->slot.equipmentMark);
}

void UISoulAnimalEquipEnhance::OnEnhanceResult_Fail() {
    // EquipIndex, as the answer left it, decides: if it is still valid the piece is kept, and step
    // 3 is told as 3 and 3; otherwise the piece is lost and text 12103 takes the place of the
    // second step.
    const bool isKept = IsValidSoulAnimalEquip(EquipIndex);
    const std::string step = std::to_string(CachedData.improve);
    Global().PLAY_UI_EFFECT_SOUND(432);
    if (!EffectFail)
        return;
    EffectFail->Tell(CachedData.itemIndex, step, isKept ? step : VDStringTable::Get(12103),
                     isKept ? 12102_text : 12098_text, isKept);
    SET_ACTIVE_GAMEOBJECT(IsWorn(), EffectFail->slot.equipmentMark);
}

/// The result shows in full.
void UISoulAnimalEquipEnhance::OnEnhanceEnd() {
    isSeen = true;
    // The exchange empties NextEquipInvenIndex, so the new slot is taken over once and not again
    // after a later attempt.
    if (NextEquipInvenIndex >= 0 && EquipInvenIndex != -1)
        EquipInvenIndex = std::exchange(NextEquipInvenIndex, -1);
    // Only now may the cache move on to the new piece, as TellResult has read the old one.
    Refreash();
    const Ref<UICharacterPanel> window = UICharacterPanel::Instance();
    if (!window)
        return;
    if (window->AnimalEquipPanel && window->AnimalEquipPanel->Object().Active())
        window->AnimalEquipPanel->Refreash();
    if (window->Object().Active() && window->equipMentContents)
        window->equipMentContents->OnAniamlEuqipEnhanceEnd();
}

void UISoulAnimalEquipEnhance::OnclickButton_FailBack() {
    OnClickButton_EffectBack();
    Close();
}

/// Whoever is in a hurry misses nothing that others hear.
void UISoulAnimalEquipEnhance::OnClickButton_EffectBack() {
    // Works only between the answer and the end of the show; before the answer there is no result
    // to tell.
    if (!IsBusy() || IsAwaiting())
        return;
    if (!isTold)
        TellResult();
    if (!isSeen)
        OnEnhanceEnd();
    EndCraft();
    // The page stays open only for a piece that can be raised again.
    if (!IsCanEnhancedSoulAnimalEquip(EquipIndex))
        Close();
}
