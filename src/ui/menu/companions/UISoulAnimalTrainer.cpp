/*
 * Runs the page of nests as a chain of question, answer, request and event. A tap stores the
 * nest's index and state and opens the question that fits. The confirm callback chooses by that
 * stored state between buying, laying and opening, checks gold, eggs or room in the bag, and sends
 * a request. The nests change only when the server's event arrives and they are redrawn from the
 * character's record; an opened egg also brings up the result screen. The listeners for these
 * events last only while the page shows.
 */
#include "ui/menu/companions/UISoulAnimalTrainer.h"

#include "core/BroadCastMessenger.h"
#include "core/E_ITEM_TYPE.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "rules/CurrentCharacter.h"
#include "rules/Eggs.h"
#include "rules/InventorySearch.h"
#include "rules/ItemKinds.h"
#include "rules/LastItemUse.h"
#include "ui/framework/MakeScreen.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInGame.h"
#include "ui/menu/companions/UISoulAnimalEffect.h"
#include "ui/menu/companions/UISoulAnimalSelectionPop.h"
#include "ui/menu/companions/UISoulAnimalTapMenu.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace UtilitySetting;
using State = E_SOULANIMAL_SLOT_STATE;

DESCRIBE(UISoulAnimalTrainer, UIObj, _tapMenu, _hatchingManager, _selectionPop, OnClickHatchingSoulAnimalEggTab);

namespace {

/// The box's question once an egg has hatched, and what keeps a kind from being laid.
struct Kind {
    int32_t question, missing, tooExpensive;
};
// In the order of the egg numbers. The questions 2 to 4 are popup types, next to 0 for buying a
// nest and 1 for laying an egg.
constexpr Kind Kinds[SOUL_ANIMAL_EGG_KINDS] = {
    {2, 11182_text, 11185_text}, {3, 11183_text, 11186_text}, {4, 12219_text, 12220_text}};

// Takes the number of an egg, not its kind: FIRST_SOUL_ANIMAL_EGG gives row 0, the next number row
// 1. The number has to be in range beforehand, which is why AskToOpen asks IsSoulAnimalEgg and
// SetEggItemIndex accepts only known kinds.
const Kind& KindOf(int32_t egg) {
    return Kinds[egg - FIRST_SOUL_ANIMAL_EGG];
}

/// False, and the player is told why.
bool Refuse(int32_t reason) {
    Global().SHOW_MESSAGE_1(reason);
    return false;
}

} // namespace

void UISoulAnimalTrainer::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    uiController = UIController::Instance();
    if (_tapMenu)
        _tapMenu->reset();
    if (_hatchingManager)
        _hatchingManager->initialize();
    UIObj::Initialize(depth);
}

void UISoulAnimalTrainer::ActivateUI() {
    reset();
    UIObj::ActivateUI();
}

void UISoulAnimalTrainer::reset() {
    // No state has the value -1, so a confirmation sends nothing until a nest is tapped again.
    _currSelectSlotState = _currSelectSlotIndex = -1;
    if (_tapMenu)
        _tapMenu->reset();
    if (_hatchingManager)
        _hatchingManager->refresh();
}

void UISoulAnimalTrainer::Shown() {
    using Id = BCMsgID;
    BroadCastMessenger::AddListener(Id::SERVER_R_OPEN_NEW_EGG_SLOT, this, &UISoulAnimalTrainer::refresh_OpenNewSlot);
    BroadCastMessenger::AddListener(Id::SERVER_R_REFRESH_EGGINFO, this, &UISoulAnimalTrainer::refresh_EggInfo);
    BroadCastMessenger::AddListener(Id::SERVER_R_OBTAIN_ANIMAL, this, &UISoulAnimalTrainer::refresh_OpenEgg);
    BroadCastMessenger::AddListener(Id::SERVER_R_OBTAIN_ANIMAL_EXTRA, this, &UISoulAnimalTrainer::OnGetExtraItem);
}

void UISoulAnimalTrainer::Hidden() {
    // Takes off all the listeners that Shown has added, so events that come while the page is
    // hidden do not reach it.
    BroadCastMessenger::RemoveListeners(this);
}

// Questions

void UISoulAnimalTrainer::OnClickAnimalSlot(int32_t currSelectSlotIndex) {
    constexpr int32_t buy = 0;
    if (!_hatchingManager)
        return;
    // Kept as it is at the tap, because the answer comes later and has to match the question that
    // was asked.
    _currSelectSlotState = _hatchingManager->GetCurrSelectSlotState(currSelectSlotIndex);
    _currSelectSlotIndex = currSelectSlotIndex;
    // A nest that is locked or still hatching gets no question; a tap on it only selects it.
    if (State(_currSelectSlotState) == State::HATCHING_COMPLETE)
        AskToOpen();
    else if (State(_currSelectSlotState) == State::OPEN && _selectionPop)
        _selectionPop->Open(this, uiController, {this, &UISoulAnimalTrainer::onConfirmCallback},
                            {this, &UISoulAnimalTrainer::onCancelCallback});
    else if (State(_currSelectSlotState) == State::CAN_OPEN)
        Ask(buy, SOUL_ANIMAL_HATCHING_SLOT_BUY_GOLD_COST);
    _hatchingManager->OnClickAnimalSlot(currSelectSlotIndex);
}

void UISoulAnimalTrainer::AskToOpen() {
    // The kind of the egg decides the question, and the cost is 0 because opening takes no gold.
    if (const int32_t egg = EggIn(GET_CURRENT_AVATAR(), _currSelectSlotIndex); IsSoulAnimalEgg(egg))
        Ask(KindOf(egg).question, 0);
}

void UISoulAnimalTrainer::Ask(int32_t popupType, int32_t costGold) {
    if (uiController)
        uiController->SetActiveSoulAnimalTrainerPopup(popupType, costGold,
                                                      {this, &UISoulAnimalTrainer::onConfirmCallback},
                                                      {this, &UISoulAnimalTrainer::onCancelCallback});
}

void UISoulAnimalTrainer::SetEggItemIndex(int32_t kind) {
    // A kind out of range leaves the former choice in place, which keeps the number fit for
    // KindOf.
    if (kind >= 0 && kind < SOUL_ANIMAL_EGG_KINDS)
        _currEggItemIndex = FIRST_SOUL_ANIMAL_EGG + kind;
}

// Answers

void UISoulAnimalTrainer::onConfirmCallback() {
    if (!_hatchingManager)
        return;
    UIController::ClosePopup();
    // The popup's answer says only yes, so the state stored at the tap tells what was agreed to.
    if (State(_currSelectSlotState) == State::CAN_OPEN)
        BuyNest();
    else if (State(_currSelectSlotState) == State::HATCHING_COMPLETE)
        OpenEgg();
    else if (State(_currSelectSlotState) == State::OPEN)
        LayEgg();
}

void UISoulAnimalTrainer::onCancelCallback() {
    // Drops the selection, so that nothing of the refused question is left for a later answer.
    reset();
    UIController::ClosePopup();
}

void UISoulAnimalTrainer::BuyNest() const {
    if (check_CanBuySlot())
        Network().T_EGG_INFO_SIZE();
}

void UISoulAnimalTrainer::OpenEgg() const {
    constexpr int32_t comesWithIt = 3;
    // Asks for 1 + 3 = 4 free places, one for what hatches and three for what comes with it. With
    // fewer, the player gets a message and no request goes out.
    if (!CheckEmptyInventorySlot(1 + comesWithIt))
        return Global().SHOW_MESSAGE_1(100541);
    // Opening and laying use the same request: HatchedEgg stands where LayEgg gives the egg's
    // place in the bag.
    Network().T_USE_INVENTORY_ITEM(HatchedEgg, _currSelectSlotIndex, -1);
}

void UISoulAnimalTrainer::LayEgg() const {
    if (!check_CanRegistEgg())
        return;
    // The request wants the egg's place in the bag, not its item number, so it is looked up first;
    // a negative place sends nothing.
    if (const int32_t egg = Get_InventoryInfoSlotIndex(_currEggItemIndex); egg >= 0)
        Network().T_USE_INVENTORY_ITEM(egg, _currSelectSlotIndex, -1);
}

bool UISoulAnimalTrainer::check_CanBuySlot() const {
    const G_AVATAR_INFO& own = GET_CURRENT_AVATAR();
    if (own.mGoldMoney < SOUL_ANIMAL_HATCHING_SLOT_BUY_GOLD_COST)
        return Refuse(11180);
    // Refuse runs only if the left side is false, so the message appears just when all nests are
    // owned. Gold is checked before, so a player who fails both tests hears of the gold alone.
    return own.mEggInfoSize < SOUL_ANIMAL_MAX_HATCHING_SLOTS || Refuse(11181);
}

bool UISoulAnimalTrainer::check_CanRegistEgg() const {
    const Kind& kind = KindOf(_currEggItemIndex);
    // The egg is checked before the gold, and each kind has its own message for either lack.
    if (!Check_HaveItem(_currEggItemIndex))
        return Refuse(kind.missing);
    return GET_CURRENT_AVATAR().mGoldMoney >= SOUL_ANIMAL_HATCHING_COST || Refuse(kind.tooExpensive);
}

// What the server tells. The first two events come with the gold of each day, too: nests are drawn from the record.

void UISoulAnimalTrainer::refresh_OpenNewSlot() {
    if (_hatchingManager)
        _hatchingManager->ChangeSlotState(_currSelectSlotIndex, State::OPEN);
    // An open question is about nests as they were. What another player asks is not.
    if (uiController && !uiController->IsActiveCommunityResponsePopup())
        uiController->ClearPopup();
}

void UISoulAnimalTrainer::refresh_EggInfo() {
    constexpr float untilTheBagIsTold = 0.2f;
    if (!_hatchingManager)
        return;
    // The nests are redrawn first, because the state asked for next is the one they have just read
    // from the record.
    _hatchingManager->refresh();
    // If the selected nest is hatching now, an egg may have left the bag, so the amounts are
    // announced anew after a short wait.
    if (State(_hatchingManager->GetCurrSelectSlotState(_currSelectSlotIndex)) == State::HATCHING)
        CallLater(&UISoulAnimalTrainer::refresh_EggCount, untilTheBagIsTold);
}

void UISoulAnimalTrainer::refresh_EggCount() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_REFRESH_AMOUNT_EGG);
}

void UISoulAnimalTrainer::refresh_OpenEgg(ITEM_FACTOR animal) {
    loadSoulAnimaEffectPrefab(animal, EggIn(GET_CURRENT_AVATAR(), _currSelectSlotIndex));
    refresh_OpenNewSlot();
}

void UISoulAnimalTrainer::OnGetExtraItem(ITEM_FACTOR item) {
    // Extra items go to the screen that refresh_OpenEgg makes or empties, so they have to arrive
    // after the animal's event to be shown with it.
    if (_soulAnimalEffect)
        _soulAnimalEffect->AddExtraItem(item);
}

// The result

void UISoulAnimalTrainer::loadSoulAnimaEffectPrefab(const ITEM_FACTOR& animal, int32_t eggNumber) {
    // A screen that is still there is emptied and used again; otherwise a new one is made. If that
    // fails, no result shows, but refresh_OpenEgg still redraws the nests.
    if (_soulAnimalEffect)
        _soulAnimalEffect->reset();
    else if (!MakeEffect())
        return;
    // An egg can also yield something other than an animal, which the screen takes through a
    // separate call.
    if (IsKind(animal.mIndex, E_ITEM_TYPE::E_SOUL_ANIMAL))
        _soulAnimalEffect->Set_ObtainedSoulAnimal(animal);
    else
        _soulAnimalEffect->Set_ObtainedItem(animal);
    _soulAnimalEffect->SetEgg(eggNumber);
    // Activated last, when both the result and the egg's number are set.
    _soulAnimalEffect->ActivateUI();
}

bool UISoulAnimalTrainer::MakeEffect() {
    _soulAnimalEffect =
        MakeScreen<UISoulAnimalEffect>("UI_Pet_effect", uiController ? &uiController->Object() : nullptr);
    if (!_soulAnimalEffect)
        return false;
    InitializeScreen(*_soulAnimalEffect);
    uiController->AddCurrentSceneUIPrefabs(_soulAnimalEffect);
    return true;
}

void UISoulAnimalTrainer::DoneUISoulAnimalHachingEffect(int32_t type) {
    // Happens for either choice, so the page is ready for the next tap even if the player stays.
    reset();
    const Ref<UIInGame> hud = UIInGame::Instance();
    if (type == 0 || !hud || !hud->Mainmenu)
        return;
    // Reached only if the player goes on and the main menu is there; the menu's selection is
    // cleared before this page closes.
    hud->Mainmenu->ClearMenuListIndex();
    DeActivateUI();
}
