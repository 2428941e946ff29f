/*
 * Runs one popup in two modes, reinforcing an item or composing it with another, with Composes()
 * choosing between them at each step. ActiveTrueUI prepares the mode's table and display, a tap in
 * the materials list arrives in OnSelectMaterial, and the button leads through the checks and a
 * question to Attempt, which sends the request. The answer comes back as a broadcast, fills a
 * result display and starts StartEnhanceEffect. Reset then compares the bag with the remembered
 * item and material, and either readies the next attempt or closes. Items are remembered by slot
 * and index together, because the bag can change in between.
 */
#include "ui/character/upgrade/UIEnhanceEquipPopup.h"

#include "core/VDStringTable.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/space/ParticleEffect.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/InventorySearch.h"
#include "rules/Refusals.h"
#include "rules/UpgradeEligibility.h"
#include "ui/character/panel/UICharacterPanel.h"
#include "ui/character/upgrade/UIComposeSuccessEffect.h"
#include "ui/character/upgrade/UIEnhanceEquipInfos.h"
#include "ui/character/upgrade/UIEnhanceEquipMaterials.h"
#include "ui/character/upgrade/UIEnhanceFailEffect.h"
#include "ui/character/upgrade/UIEnhanceSuccessEffect.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/AskFirst.h"
#include "ui/items/info/UIEquipmentInfo_new.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UIEnhanceEquipPopup, UIObj, mStatInfos, mMaterialsList, listEnhanceEffects, successEffect, successEffect2,
         failEffect, failEffect2, materialTitleLabel, OnclickButton_Enhance, OnClickClose, Reset);

void UIEnhanceEquipPopup::EnhanceEffect::Describe(Description& d) {
    ADD_MEMBERS(d, EnhanceEffect, type, enhanceEffect);
}

namespace {

constexpr const char *aniNameIntro = "UI_FieldRaid_Start", *aniNameStart = "UI_FieldRaid",
                     *aniNameSuccess = "UI_Pet_Upgrade_success", *aniNameSuccess2 = "UI_Pet_Upgrade_success2",
                     *aniNameFail = "UI_Pet_fail", *aniNameFail2 = "UI_Pet_fail2", *aniNameCompose = "UI_Compose";

} // namespace

// Opening and closing

void UIEnhanceEquipPopup::ActiveTrueUI(E_SLOT_TYPE slotType, E_ENHANCE_TYPE type, int32_t invenIndex,
                                       int32_t itemIndex) {
    if (type == E_ENHANCE_TYPE::None)
        return;
    // The mode is set first, since Composes() and Table() depend on it in all that follows.
    currentEnhanceType = type;
    currentEnhanceEffect = GetEnhanceEffect(type);
    selectItem = {invenIndex, slotType == E_SLOT_TYPE::Equipment};
    selectItemIndex = itemIndex;
    selectMaterialIndex = selectMaterialInvenIndex = -1;
    Object().SetActive(true);
    EndCraft();
    if (currentEnhanceEffect)
        Composes() ? PrepareComposing() : PrepareReinforcing();
    // Comes after the preparation, because Initialize asks the table at once which stacks it
    // accepts.
    if (mMaterialsList)
        mMaterialsList->Initialize(std::bind_front(&UIEnhanceEquipPopup::OnSelectMaterial, this), Table(), *this);
    SetEnhanceButtonColor();
}

const BaseImproveTable& UIEnhanceEquipPopup::Table() const {
    // The two tables are different types, so the cast gives both branches a common one. The result
    // refers to the member and is not a copy.
    return Composes() ? static_cast<const BaseImproveTable&>(composing) : reinforcing;
}

Ref<UIEnhanceEffect> UIEnhanceEquipPopup::GetEnhanceEffect(E_ENHANCE_TYPE type) const {
    // The last entry of the type wins. Without one the result is null, and the popup works on
    // without a display of the mode.
    Ref<UIEnhanceEffect> last;
    for (const EnhanceEffect& mode : listEnhanceEffects)
        if (mode.IsType(type))
            last = mode.enhanceEffect;
    return last;
}

void UIEnhanceEquipPopup::PrepareReinforcing() {
    reinforcing.enhanceType = currentEnhanceType;
    reinforcing.enhancedData = GetItemEnhancedData(selectItemIndex);
    SET_LABEL_FIXCOLOR(materialTitleLabel, VDStringTable::Get(11817));
    // ActiveTrueUI calls this only when there is a display, so currentEnhanceEffect is used here
    // without a test.
    currentEnhanceEffect->firstItemSlot.SetSlot(selectItem.isEquip ? E_SLOT_TYPE::Equipment : E_SLOT_TYPE::Inventory,
                                                selectItemIndex, selectItem.itemSlotIndex, true);
    currentEnhanceEffect->secondItemSlot.SetSlot(E_SLOT_TYPE::None, -1, -1, false);
    SET_LABEL_FIXCOLOR(currentEnhanceEffect->costLabel, Format("{0:#,0}", reinforcing.enhancedData.mSpendSilverMoney));
    if (mStatInfos)
        mStatInfos->SetOptions(selectItemIndex);
    if (currentEnhanceEffect->animation)
        currentEnhanceEffect->animation->Show(aniNameIntro, 0);
    Run(IntroEnhanceEffect());
}

/// A recipe that takes a second piece of the same item shows at once what it makes.
void UIEnhanceEquipPopup::PrepareComposing() {
    // Clears the recipe chosen before, which would otherwise still count as a choice for the
    // button and the checks.
    composing = {};
    composing.enhanceType = currentEnhanceType;
    composing.mainInvenIndex = selectItem.itemSlotIndex;
    // Several recipes can start from the same item. All are kept, and the material chosen later
    // decides between them.
    for (const auto& [number, recipe] : Data().GetItemComposeInfo())
        if (recipe.mRes_1 == selectItemIndex)
            composing.itemComposeInfo.push_back(recipe);
    SET_LABEL_FIXCOLOR(materialTitleLabel, VDStringTable::Get(12433));
    currentEnhanceEffect->firstItemSlot.SetSlot(E_SLOT_TYPE::Inventory, selectItemIndex, selectItem.itemSlotIndex, 1,
                                                true);
    currentEnhanceEffect->secondItemSlot.SetSlot(E_SLOT_TYPE::None, -1, -1, 0, true);
    SET_LABEL_FIXCOLOR(currentEnhanceEffect->costLabel, "0");
    if (const ITEM_COMPOSE_INFO* recipe = composing.RecipeWith(selectItemIndex); recipe && mStatInfos)
        mStatInfos->SetComposeOptions(selectItemIndex, recipe->mSuccessIndex);
}

Routine UIEnhanceEquipPopup::IntroEnhanceEffect() {
    // While this is set TakesInput() is false, so taps on materials, the button and closing are
    // ignored until the clip has ended.
    isIntroPlaying = true;
    co_await Seconds(0.1f);
    co_await PlayThrough(currentEnhanceEffect->animation, aniNameIntro);
    isIntroPlaying = false;
}

void UIEnhanceEquipPopup::Shown() {
    Crafting::Shown();
    // Both results are heard in either mode; their handlers ignore what arrives while no attempt
    // awaits an answer.
    BroadCastMessenger::AddListener(BCMsgID::UI_ENHANCE_EQUIP_RESULT, this, &UIEnhanceEquipPopup::EnhanceEquipResult);
    BroadCastMessenger::AddListener(BCMsgID::UI_ITEM_COMPOSE_RESULT, this, &UIEnhanceEquipPopup::ItemComposeResult);
    BroadCastMessenger::AddListener(BCMsgID::UI_USE_INVEN_ITEM, this, &UIEnhanceEquipPopup::HideCharacter);
}

/// The tab behind it shows him again when it puts a used item away.
void UIEnhanceEquipPopup::HideCharacter(int32_t) {
    if (const Ref<UICharacterPanel> window = UICharacterPanel::Instance())
        window->ActiveCharModel(false);
}

void UIEnhanceEquipPopup::OnClickClose(bool isCloseSelectItem) {
    if (!TakesInput())
        return;
    PlayPressSound();
    if (const Ref<UICharacterPanel> window = UIController::Find<UICharacterPanel>("UICharacter")) {
        window->UpdateEquipmentInfo();
        const Ref<UIEquiment_new> tab = window->equipMentContents;
        const Ref<UIEquipmentInfo_new> info = tab ? tab->equipmentItemInfo : nullptr;
        if (isCloseSelectItem && info)
            info->OnInvenUseItem(0);
        // The character shows again unless the item information is still open. This is read after
        // OnInvenUseItem, so that a change it makes there counts.
        window->ActiveCharModel(!info || !info->Object().Active());
    }
    DeActivateUI();
}

void UIEnhanceEquipPopup::DeActivateUI() {
    SafeDestroy(Object());
}

/// Ready for the next attempt, the mode's own display lies open again.
void UIEnhanceEquipPopup::Cover(bool isBusy) {
    if (isBusy)
        return;
    isReadyReset = true;
    // The results have different types, so the list names their common base to walk them in one
    // loop.
    for (const Ref<Component>& result :
         std::initializer_list<Ref<Component>>{successEffect, successEffect2, failEffect, failEffect2})
        SET_ACTIVE_GAMEOBJECT(false, result);
    // Opens the display of the current mode again, which StartEnhanceEffect hid before showing the
    // result.
    for (const EnhanceEffect& mode : listEnhanceEffects)
        SET_ACTIVE_GAMEOBJECT(mode.enhanceEffect == currentEnhanceEffect, mode.enhanceEffect);
    if (currentEnhanceEffect && currentEnhanceEffect->animation)
        currentEnhanceEffect->animation->Show(Composes() ? aniNameCompose : aniNameStart, 0);
}

// The material

void UIEnhanceEquipPopup::OnSelectMaterial(int32_t itemIndex, int32_t itemInvenIndex) {
    selectMaterialIndex = itemIndex;
    selectMaterialInvenIndex = itemInvenIndex;
    const auto& materials = reinforcing.enhancedData.dicResourceItemInfo;
    // Reinforcing takes its amount from the data of the item, listed by material. Composing takes
    // it from the recipe, in ShowRecipe.
    if (!Composes() && currentEnhanceEffect)
        currentEnhanceEffect->secondItemSlot.SetSlot(E_SLOT_TYPE::Inventory, itemIndex, itemInvenIndex,
                                                     materials.Get(itemIndex).resourceItemCost, true);
    if (const ITEM_COMPOSE_INFO* recipe = Composes() ? composing.RecipeWith(itemIndex) : nullptr) {
        // Recipe and slot are both stored before ShowRecipe, which reads them. It also rebuilds
        // the materials list, so this can run in the middle of that list's own tap handler.
        composing.selectedComposeInfo = *recipe;
        composing.materialInvenIndex = itemInvenIndex;
        ShowRecipe();
    }
    SetEnhanceButtonColor();
}

void UIEnhanceEquipPopup::ShowRecipe() {
    const ITEM_COMPOSE_INFO& recipe = composing.selectedComposeInfo;
    if (currentEnhanceEffect) {
        currentEnhanceEffect->firstItemSlot.SetSlot(E_SLOT_TYPE::Inventory, recipe.mRes_1, selectItem.itemSlotIndex,
                                                    recipe.mRes_1Count, true);
        currentEnhanceEffect->secondItemSlot.SetSlot(E_SLOT_TYPE::Inventory, recipe.mRes_2, selectMaterialInvenIndex,
                                                     recipe.mRes_2Count, composing.HasEnoughMaterial());
        SET_LABEL_FIXCOLOR(currentEnhanceEffect->costLabel, Format("{0:#,0}", recipe.mSilverCost));
    }
    if (mStatInfos)
        mStatInfos->SetComposeOptions(recipe.mRes_1, recipe.mSuccessIndex);
    // The table now holds a chosen recipe, so what it offers may differ from what is listed.
    if (mMaterialsList)
        mMaterialsList->SetMaterialSlotUI(composing);
}

void UIEnhanceEquipPopup::SetEnhanceButtonColor() {
    // A mRes_2 of 0 means that no recipe is chosen. The colour is a hint and does not lock the
    // button: a tap on red still reaches OnclickButton_Enhance, which tells the reason. For
    // reinforcing the colour depends on the silver alone, not on a chosen material.
    const bool ready = Composes() ? composing.selectedComposeInfo.mRes_2 != 0 &&
                                        Check_HaveSilverCoin(composing.selectedComposeInfo.mSilverCost)
                                  : Check_HaveSilverCoin(reinforcing.enhancedData.mSpendSilverMoney);
    if (currentEnhanceEffect)
        SET_SPRITE(currentEnhanceEffect->BGEnhanceButton, ready ? "UI_BTN_BLUE_H56" : "UI_BTN_RED_H56");
}

// An attempt

bool UIEnhanceEquipPopup::HoldsItem() const {
    // The slot may hold something else by now, so its present content is compared with the item
    // the popup was opened for.
    return selectItem.GET_ITEM_FACTOR().mIndex == selectItemIndex;
}

/// Enough of it, where it was chosen.
bool UIEnhanceEquipPopup::HoldsMaterial() const {
    const ITEM_FACTOR material = GET_SELECT_ITEM_FACTOR(selectMaterialInvenIndex, false);
    return material.mIndex == selectMaterialIndex &&
           (Composes() || !reinforcing.Offers(selectMaterialInvenIndex, material).empty());
}

int32_t UIEnhanceEquipPopup::ReasonNotToReinforce() const {
    // Silver is checked before the material, so a player who lacks both hears about the silver. A
    // result of 0 means that nothing stands in the way.
    if (!Check_HaveSilverCoin(reinforcing.enhancedData.mSpendSilverMoney))
        return 10418_text;
    return selectMaterialIndex == -1 ? 10421_text : 0;
}

int32_t UIEnhanceEquipPopup::ReasonNotToCompose() const {
    const ITEM_COMPOSE_INFO& recipe = composing.selectedComposeInfo;
    // Comes first, because the checks below read the cost and the products of the recipe.
    if (recipe.mRes_2 == 0)
        return 100368_text;
    if (!Check_HaveSilverCoin(recipe.mSilverCost))
        return 10528_text;
    // The outcome is not known yet, so the bag must have room for the product of a success and for
    // that of a failure.
    if (Get_InventoryEmptySlotIndex(recipe.mSuccessIndex, recipe.mSuccess_Count) == -1 ||
        Get_InventoryEmptySlotIndex(recipe.mFailIndex, recipe.mFail_Count) == -1)
        return 100541_text;
    return composing.HasEnough() ? 0 : 12436_text;
}

void UIEnhanceEquipPopup::OnclickButton_Enhance() {
    if (!TakesInput())
        return;
    if (const int32_t reason = Composes() ? ReasonNotToCompose() : ReasonNotToReinforce())
        return Global().SHOW_MESSAGE_2(reason, Colours::White);
    // Reinforcing needs room for the next item of the line. Composing has had its room checked in
    // ReasonNotToCompose.
    if (!Composes() &&
        Get_InventoryEmptySlotIndex(ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(selectItemIndex), 1) == -1)
        return Refuse(100541_text);
    if (MissesSomething())
        return;
    // The warning is added only if the chosen material does not protect the item. MayBreak looks
    // that material up, so it has to come after the check that one is chosen.
    AskFirst(ItemTable().GET_NAME_WITH_ITEM_DATA(selectItemIndex), MayBreak() ? VDStringTable::Get(990806) : "",
             {this, &UIEnhanceEquipPopup::Attempt});
}

/// Says so, and lets the player choose anew.
bool UIEnhanceEquipPopup::MissesSomething() {
    if (HoldsItem() && HoldsMaterial())
        return false;
    Refuse(990800_text);
    // If only the material is gone, the choice is dropped and the popup stays open. If the item
    // itself is gone, there is nothing left to improve and it closes.
    HoldsItem() ? LoseMaterial() : OnClickClose(true);
    return true;
}

bool UIEnhanceEquipPopup::MayBreak() const {
    return !Composes() && !reinforcing.enhancedData.dicResourceItemInfo.Get(selectMaterialIndex).isProteced;
}

void UIEnhanceEquipPopup::Attempt() {
    constexpr int32_t compose = -10;
    // Checked a second time, since the bag can change while the question is open.
    if (MissesSomething())
        return;
    // The item to reinforce may be worn, so its place is given through BagSlot(). A composed item
    // is treated as one of the bag throughout, and its slot is sent as it is.
    Await(Composes() ? Network().T_USE_INVENTORY_ITEM(compose, selectItem.itemSlotIndex, selectMaterialInvenIndex)
                     : Network().T_BRACELET_ITEM_REINFORCE(selectItem.BagSlot(), selectMaterialInvenIndex));
}

void UIEnhanceEquipPopup::EnhanceEquipResult(int32_t result, int32_t, int32_t enhanceItemIndex, int32_t) {
    constexpr int32_t success = 1;
    if (!IsAwaiting())
        return;
    // A negative result plays no animation and goes straight back to choosing.
    if (result < 0)
        return Reset();
    if (result == success && successEffect && mStatInfos)
        successEffect->SetOptionUI(*mStatInfos, 0, selectItemIndex, enhanceItemIndex);
    else if (result != success && failEffect)
        failEffect->SetUI(result, E_SLOT_TYPE::None, selectItemIndex);
    // Every result from 0 up that is not 1 is revealed as a failure. The result display is filled
    // before this, so it is complete when the animation uncovers it.
    Reveal(&UIEnhanceEquipPopup::StartEnhanceEffect, result == success, enhanceItemIndex);
}

void UIEnhanceEquipPopup::ItemComposeResult(int32_t result) {
    constexpr int32_t success = 1, failure = 2;
    const ITEM_COMPOSE_INFO& recipe = composing.selectedComposeInfo;
    if (!IsAwaiting())
        return;
    // Stricter than for reinforcing: only 1 and 2 are outcomes, so a 0 or a 3 leads to Reset
    // without an animation.
    if (result != success && result != failure)
        return Reset();
    if (result == success && successEffect2)
        successEffect2->SetOptionUI(selectItemIndex, recipe.mSuccessIndex);
    else if (result == failure && failEffect2)
        failEffect2->SetComposeUI(selectItemIndex, recipe.mFailIndex);
    // The product of a success is passed for a failure too, which does no harm because
    // StartEnhanceEffect uses it only on success.
    Reveal(&UIEnhanceEquipPopup::StartEnhanceEffect, result == success, recipe.mSuccessIndex);
}

std::pair<Ref<AttemptResult>, const char*> UIEnhanceEquipPopup::ResultAndClip(bool isSuccess) const {
    // The pair's type is spelled out because the result displays have different types, and both
    // branches must yield the same one.
    if (Composes())
        return isSuccess ? std::pair<Ref<AttemptResult>, const char*>(successEffect2, aniNameSuccess2)
                         : std::pair<Ref<AttemptResult>, const char*>(failEffect2, aniNameFail2);
    return isSuccess ? std::pair<Ref<AttemptResult>, const char*>(successEffect, aniNameSuccess)
                     : std::pair<Ref<AttemptResult>, const char*>(failEffect, aniNameFail);
}

Routine UIEnhanceEquipPopup::StartEnhanceEffect(bool isSuccess, int32_t made) {
    const Ref<ParticleEffect> sparks = currentEnhanceEffect ? currentEnhanceEffect->particleSystem : nullptr;
    // Holds Reset off until the result has played to its end; otherwise a tap could put it away
    // half shown.
    isReadyReset = false;
    Global().PLAY_UI_EFFECT_SOUND(Composes() ? 440 : 425);
    SET_ACTIVE_GAMEOBJECT(true, sparks);
    if (currentEnhanceEffect)
        co_await PlayThrough(currentEnhanceEffect->animation, Composes() ? aniNameCompose : aniNameStart);
    SET_ACTIVE_GAMEOBJECT(false, sparks);
    // The mode's display makes way for the result, and Cover brings it back for the next attempt.
    SET_ACTIVE_GAMEOBJECT(false, currentEnhanceEffect);
    Global().PLAY_UI_EFFECT_SOUND(isSuccess ? 431 : 432);
    if (isSuccess)
        TellOthers(made);
    // Without a result display the clip is skipped, but the routine still goes on to allow Reset
    // again.
    if (const auto [result, clip] = ResultAndClip(isSuccess); result) {
        SET_ACTIVE_GAMEOBJECT(true, result);
        co_await PlayThrough(result->animation, clip);
    }
    isReadyReset = true;
}

/// Everybody hears of what is rare.
void UIEnhanceEquipPopup::TellOthers(int32_t made) const {
    constexpr int32_t reinforced = 1, told = 1, commonSteps = 5;
    const int32_t step = ItemTable().GET_STEP_WITH_ITEM_DATA(made);
    // A recipe states by itself whether it is announced. Reinforcing goes by the step reached: an
    // item of step 5 stays quiet, one of step 6 is told. Composing sends 0 in place of the step.
    if (Composes() ? composing.selectedComposeInfo.mBroadcastingType == told : step > commonSteps)
        Network().T_NEWS(reinforced, made, Composes() ? 0 : step, 0, Composes() ? -1 : 0);
}

// Afterwards

/// Goes on with what the bag holds now. Where the item is another, or a recipe cannot be repeated, it closes.
void UIEnhanceEquipPopup::Reset() {
    if (!isReadyReset)
        return;
    // Has to precede the closing below, since OnClickClose does nothing while the popup takes no
    // input.
    EndCraft();
    if (!HoldsItem() || (Composes() && !(HoldsMaterial() && composing.HasEnough())))
        return OnClickClose(true);
    // ShowRecipe fills the slots and rebuilds the materials list from the changed bag, so
    // composing needs no further refresh here.
    if (Composes())
        ShowRecipe();
    else if (!HoldsMaterial())
        LoseMaterial();
    else if (mMaterialsList)
        mMaterialsList->SetMaterialSlotUI(reinforcing);
    SetEnhanceButtonColor();
}

void UIEnhanceEquipPopup::LoseMaterial() {
    // Clears the choice for both modes at once, so callers need not tell them apart.
    selectMaterialIndex = selectMaterialInvenIndex = composing.materialInvenIndex = -1;
    composing.selectedComposeInfo = {};
    if (currentEnhanceEffect)
        currentEnhanceEffect->secondItemSlot.SetSlot(E_SLOT_TYPE::None, -1, -1, false);
    if (mMaterialsList) {
        // Deselecting comes first, because the rebuild would otherwise mark and focus the slot
        // that was just given up.
        mMaterialsList->DeselectAllItems();
        mMaterialsList->SetMaterialSlotUI(Table());
    }
    SetEnhanceButtonColor();
}
