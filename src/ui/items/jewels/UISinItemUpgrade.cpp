/*
 * Runs the page where a bag item goes up a tier for dragon balls or, in the second mode,
 * transcends with a stone besides. A tapped row goes to Regist, which keeps the slot and a copy of
 * the item. OnClick_ItemUpgrade checks Refusal and asks, and Attempt sends the request. The answer
 * arrives as a message at Set_Result or Set_Sin3Fail; Process_Result then plays the clips,
 * refreshes the list and ends the craft. uiMode decides which list, checks, texts and request
 * apply, so it has to be set before Reset.
 */
#include "ui/items/jewels/UISinItemUpgrade.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/SoundNumber.h"
#include "core/VDStringTable.h"
#include "data/CONTENTS_DATA.h"
#include "data/S03_DATA_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/space/ClipPlayer.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "rules/Colours.h"
#include "rules/ITEM_EXTENSIONS.h"
#include "rules/InventorySearch.h"
#include "rules/ItemLook.h"
#include "rules/ItemWorth.h"
#include "rules/SinItems.h"
#include "rules/UpgradeEligibility.h"
#include "rules/Wearing.h"
#include "ui/framework/ItemWidgets.h"
#include "ui/framework/PressSound.h"
#include "ui/framework/UIController.h"
#include "ui/framework/UseUp.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/popups/AskFirst.h"
#include "ui/items/inventory/UIInvenList.h"
#include "ui/items/lists/UISinItemUpgradeScrollView.h"
#include "ui/items/slots/ItemInfoSlot.h"
#include "ui/items/slots/UIInvenItem.h"
#include "ui/menu/hub/UIMainMenu.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UISinItemUpgrade, UIObj, upgradeAbleItemScrollView, animUpgrade, animResult, animFailResult, dragonBallDimmed,
         dragonBallAmount, dragonBallIcon, dragonBallSuccessRetryIcon, dragonBallFailRetryIcon, upgradeitem,
         successTitleLB, afterName, iteminfo, upgradeLbGrp, retryDimmed, resultitem, btnOk, btnRetry, blackBg,
         transcendenceResultLb, failResultitem, failRetryDimmed, equipSelectDecLb, upgradeBtnLb,
         transcendenceRegistPopup, transcendenceInvenList, TranscendenceCover, transcendenceStoneObj,
         transcendenceStoneSpr, tStoneLockIcon, transcendenceStoneAmount, transcendenceBtn, transcendenceBtnLb,
         btnReTranscendencs, btnReTranscendencsDimmed, transcendenceResultEffectObj, reDragonBallAmount,
         reTranscendenceStoneSpr, reTranscendenceStoneAmount, BlockObj, OnClick_ItemUpgrade, OnClick_ReTry,
         OnClick_Confirm, OnClick_Close, OnClick_ChangeMode);

namespace {

enum Sound : int32_t { Tension = 429_sound, Success = 431_sound, Loss = 432_sound };
constexpr const char *Working = "UI_3_Upgrade", *Resulting = "UI_3_Upgrade_result";
constexpr int32_t Stones[] = {2109, 2110};

std::span<const int32_t> DragonBalls() {
    // Static, because the span handed out only points at these arrays. Initialize takes the icon
    // from entry 0, so neither list may be empty.
    static constexpr int32_t normal[] = {1515, 1516}, others[] = {1057};
    return Contents().ServerType() == E_SERVER_TYPE::NORMAL_SERVER ? std::span<const int32_t>(normal) : others;
}
int32_t OwnedDragonBalls() {
    return Get_inventoryItemTotalAmount(DragonBalls());
}
int32_t TooFewDragonBalls() {
    return Contents().ServerType() == E_SERVER_TYPE::NORMAL_SERVER ? 12012_text : 12633_text;
}

void ShowItem(const Ref<UIInvenItem>& cell, int32_t slot, const ITEM_FACTOR& item) {
    if (!cell)
        return;
    cell->SetItemData_New(-1, slot, item, ITEM_EXTENSIONS::Get_Atlas(item));
    SET_ACTIVE_GAMEOBJECT(false, cell->IsEquipAble); // nobody wears it here
}

void Say(int32_t text) {
    Global().SHOW_MESSAGE_2(text, Colours::White);
}

} // namespace

// Life

void UISinItemUpgrade::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    if (upgradeAbleItemScrollView) {
        // The handler keeps a plain pointer to this window, so the list must not call it once the
        // window is gone.
        upgradeAbleItemScrollView->tapped = std::bind_front(&UISinItemUpgrade::OnClick_RegistItem, this);
        upgradeAbleItemScrollView->Initialize();
    }
    if (transcendenceInvenList) {
        transcendenceInvenList->tapped = std::bind_front(&UISinItemUpgrade::OnClick_TranscendenceStoneItem, this);
        transcendenceInvenList->Initialize();
    }
    for (const Ref<Sprite>& icon : {dragonBallIcon, dragonBallSuccessRetryIcon, dragonBallFailRetryIcon})
        ShowItemIcon(icon, DragonBalls()[0]);
    ShowItemIcon(reTranscendenceStoneSpr, Stones[0]);
    UIObj::Initialize(depth);
}

void UISinItemUpgrade::ActivateUI() {
    // Mode and stone go back to their defaults before Reset, which fills the list and the texts
    // from them.
    uiMode = E_UI_MODE::upgrade;
    selectTranscendenceStone = {-1, false};
    setactivate(true);
    Reset();
    UIObj::ActivateUI();
}

void UISinItemUpgrade::DeActivateUI() {
    setactivate(false);
    UIObj::DeActivateUI();
}

void UISinItemUpgrade::Shown() {
    using Id = BCMsgID;
    using Window = UISinItemUpgrade;
    Crafting::Shown();
    // This takes the same way as a press on close, so the message closes nothing while a craft is
    // running.
    BroadCastMessenger::AddListener(Id::UI_DEAD, this, &Window::OnClick_Close);
    BroadCastMessenger::AddListener(Id::UI_SIN_UPGRADE_RESULT, this, &Window::Set_Result);
    BroadCastMessenger::AddListener(Id::UI_SIN_UPGRADE_FAIL_RESULT, this, &Window::Set_Sin3Fail);
}

void UISinItemUpgrade::Cover(bool isBusy) {
    SET_ACTIVE_GAMEOBJECT(isBusy, BlockObj);
}

void UISinItemUpgrade::Reset() {
    EndCraft();
    SET_ACTIVE_GAMEOBJECT(false, transcendenceRegistPopup);
    InitAnim();
    FindItems();
    // Slot -1 stands for no choice. The mode is left as it is, so a caller that wants another one
    // sets uiMode first.
    Regist(-1);
}

// Puts the three players at the start of their clips and leaves only the working page showing.
// Process_Result relies on this to clear away an earlier result.
void UISinItemUpgrade::InitAnim() {
    const auto rewind = [](const Ref<ClipPlayer>& player, const char* clip, bool shown) {
        if (player) {
            player->Show(clip, 0);
            player->Stop();
        }
        SET_ACTIVE_GAMEOBJECT(shown, player);
    };
    rewind(animUpgrade, Working, true);
    rewind(animResult, Resulting, false);
    rewind(animFailResult, Resulting, false);
}

void UISinItemUpgrade::OnClick_Close() {
    if (IsBusy())
        return;
    DeActivateUI();
    if (const Ref<UIMainMenu> menu = UIController::Find<UIMainMenu>("MainMenu"))
        menu->SetMenuClose();
}

// Choosing

ITEM_FACTOR UISinItemUpgrade::get_InvenItem() const {
    return GET_SELECT_ITEM_FACTOR(invenItemSlotIndex, false);
}

void UISinItemUpgrade::FindItems() {
    if (upgradeAbleItemScrollView && IsTranscending())
        upgradeAbleItemScrollView->FindCanTranscendenceItem(selectTranscendenceStone.GET_ITEM_FACTOR().mIndex);
    else if (upgradeAbleItemScrollView)
        upgradeAbleItemScrollView->FindCanUpgradeItem();
}

void UISinItemUpgrade::OnClick_RegistItem(const UIInvenItem& row) {
    if (IsBusy())
        return;
    const int32_t slot = row.currItemInvenInfoIndex;
    // The list needs no null test here, as this handler is only bound to a list that exists.
    upgradeAbleItemScrollView->SelectSlot(slot);
    Regist(slot);
}

void UISinItemUpgrade::Regist(int32_t invenSlotIndex) {
    invenItemSlotIndex = invenSlotIndex;
    // The copy serves twice: IsStillThere compares the slot with it before an attempt, and
    // Process_Result learns from it what the item was before.
    changeItem = CopyOf(get_InvenItem());
    ShowItem(upgradeitem, invenSlotIndex, changeItem);
    SET_ACTIVE_GAMEOBJECT(changeItem.mIndex != 0, upgradeitem);
    refresh_DragonballInfo();
    refresh_UIModeInfo();
}

void UISinItemUpgrade::refresh_DragonballInfo() {
    constexpr uint32_t gold = 0xFFD178FF;
    const int32_t owned = OwnedDragonBalls();
    const bool isChosen = changeItem.mIndex != 0;
    // Only an upgrade of a chosen item can need more than one. With 3 needed and 2 owned the label
    // reads "3/2" in white and the icon is dimmed; with 3 owned it reads "3/3" in gold. With
    // nothing chosen the label gives just the number owned.
    const int32_t need = isChosen && !IsTranscending() ? Get_RequireDragonBall(changeItem) : 1;
    SET_ACTIVE_GAMEOBJECT(owned < need, dragonBallDimmed);
    SET_LABEL(dragonBallAmount, isChosen ? Format("{0}/{1}", need, owned) : std::to_string(owned),
              isChosen && owned < need ? Colours::White : FromBytes(gold));
    for (const Ref<SceneObject>& dimmed : {retryDimmed, failRetryDimmed})
        SET_ACTIVE_GAMEOBJECT(owned < 1, dimmed);
}

void UISinItemUpgrade::refresh_UIModeInfo() {
    const bool isChosen = changeItem.mIndex != 0;
    // Contents entry 318 switches transcending on, but the button also needs a stone in the bag.
    SET_ACTIVE_GAMEOBJECT(Contents().GET_CONTENTS_ACTIVE_DATA(318) && Check_HaveItem(Stones), transcendenceBtn);
    SET_LABEL_FIXCOLOR(upgradeBtnLb, VDStringTable::Get(IsTranscending() ? 12337 : 12020));
    SET_LABEL_FIXCOLOR(transcendenceBtnLb, VDStringTable::Get(IsTranscending() ? 12339 : 12338));
    SET_LABEL_FIXCOLOR(equipSelectDecLb, VDStringTable::Get(!IsTranscending() ? 993521_text
                                                            : isChosen        ? 12350_text
                                                                              : 12348_text));
    SET_ACTIVE_GAMEOBJECT(IsTranscending(), TranscendenceCover);
    if (upgradeAbleItemScrollView && upgradeAbleItemScrollView->ListView.whenEmpty)
        SET_LABEL_FIXCOLOR(upgradeAbleItemScrollView->ListView.whenEmpty->Get<Label>(), WhyNothingIsListed());
    refresh_TranscendenceStoneInfo();
}

// Needs the scroll view, which its caller has tested. A worn item that FindWorn comes up with is
// named first, in either mode; only then does the text depend on the mode.
std::string UISinItemUpgrade::WhyNothingIsListed() const {
    if (const ITEM_FACTOR worn = upgradeAbleItemScrollView->FindWorn(); worn.mIndex != 0)
        return VDStringTable::Get(990835, ITEM_EXTENSIONS::GetName(worn));
    // Option 0 is multiplied by EHANCE_MULTIPLE_VALUE, the same factor that ShowResult applies to
    // the highest level, so both texts count levels alike.
    const int32_t least = Contents().GET_CONTENTS_DATA(318).GetOption(0) * EHANCE_MULTIPLE_VALUE;
    return IsTranscending() ? VDStringTable::Get(993650, least) : VDStringTable::Get(990834);
}

// The stone

void UISinItemUpgrade::OnClick_ChangeMode() {
    if (IsBusy())
        return;
    PlayPressSound();
    // Leaving the mode takes effect at once. Entering it only clears the choice and opens the
    // popup; uiMode changes when a stone is tapped there.
    if (IsTranscending()) {
        uiMode = E_UI_MODE::upgrade;
        return Reset();
    }
    Regist(-1);
    SET_ACTIVE_GAMEOBJECT(true, transcendenceRegistPopup);
    if (transcendenceInvenList)
        transcendenceInvenList->FindItem();
}

void UISinItemUpgrade::OnClick_TranscendenceStoneItem(const UIInvenItem& row) {
    selectTranscendenceStone = {row.currItemInvenInfoIndex, row.currIsEquip};
    uiMode = E_UI_MODE::transcendence;
    // Closes the popup and lists the items for this stone, so the stone and the mode have to be
    // stored by now.
    Reset();
}

// Keeps the selected stack while it still holds a stone, or else selects what the bag search
// finds, with -1 for none. If the stack in slot 7 is used up and another lies in slot 12, the
// selection moves to 12. As it writes the selection, neither this nor Refusal can be const.
int32_t UISinItemUpgrade::FindStone() {
    const ITEM_FACTOR stone = selectTranscendenceStone.GET_ITEM_FACTOR();
    if (std::ranges::count(Stones, stone.mIndex) == 0 || stone.mDuplication < 1)
        selectTranscendenceStone = {Get_InventoryInfoSlotIndex(Stones), false};
    return selectTranscendenceStone.itemSlotIndex;
}

// Counts the selected stack alone, not all the stones in the bag. FindStone runs first because it
// may move the selection to another stack.
int32_t UISinItemUpgrade::StonesLeft() {
    return FindStone() == -1 ? 0 : selectTranscendenceStone.GET_ITEM_FACTOR().mDuplication;
}

void UISinItemUpgrade::refresh_TranscendenceStoneInfo() {
    const ITEM_FACTOR stone = selectTranscendenceStone.GET_ITEM_FACTOR();
    const bool shown = IsTranscending() && stone.mIndex > 0;
    SET_ACTIVE_GAMEOBJECT(shown, transcendenceStoneObj);
    if (!shown)
        return;
    ShowItemIcon(transcendenceStoneSpr, stone.mIndex);
    SET_LABEL_FIXCOLOR(transcendenceStoneAmount, Format("{0}/{1}", 1, stone.mDuplication));
    SET_ACTIVE_GAMEOBJECT(ITEM_EXTENSIONS::Check_ActiveLockIcon(stone), tStoneLockIcon);
}

// An attempt

int32_t UISinItemUpgrade::ReasonNotToUpgrade(const ITEM_FACTOR& item) const {
    if (!CheckEmptyInventorySlot(1))
        return 10477_text;
    if (OwnedDragonBalls() < Get_RequireDragonBall(item))
        return TooFewDragonBalls();
    if (!Check_CanPetJewelUpgradeItem(item) && HoldsJewels(item))
        return 12013_text;
    return CanGoUpATier(item) ? 0 : 12014_text;
}

int32_t UISinItemUpgrade::Refusal() {
    // Comes first because the checks below read the slot afresh and would otherwise judge whatever
    // lies there now. Transcending then asks for an item that can grow, a stone and one dragon
    // ball, but not for an empty slot in the bag.
    if (!IsStillThere({invenItemSlotIndex, false}, changeItem))
        return 990800_text;
    if (!IsTranscending())
        return ReasonNotToUpgrade(get_InvenItem());
    if (!GrowsByTranscending(get_InvenItem()))
        return 10416_text;
    return FindStone() == -1 ? 12014_text : OwnedDragonBalls() < 1 ? TooFewDragonBalls() : 0;
}

void UISinItemUpgrade::OnClick_ItemUpgrade() {
    if (IsBusy())
        return;
    // Having no choice is tested before Refusal, which would otherwise look for an item in slot -1
    // and give the text for one that has changed.
    if (const int32_t reason = invenItemSlotIndex == -1 ? 10420_text : Refusal())
        return Say(reason);
    AskFirst(VDStringTable::Get(12020), Regret(), {this, &UISinItemUpgrade::Attempt});
}

/// What he should know before it is too late; nothing for most.
std::string UISinItemUpgrade::Regret() const {
    const ITEM_FACTOR item = get_InvenItem();
    const int32_t next = ItemTable().GET_UPGRADE_NEXT_INDEX_WITH_ITEM_DATA(item.mIndex);
    if (IsTranscending())
        return "";
    if (IsChangedCapItem(item))
        return VDStringTable::Get(990852);
    // An index of 0 or below means no next tier, so there is nothing to ask WhyNotYet about.
    return next > 0 ? WhyNotYet(next) : "";
}

void UISinItemUpgrade::Attempt() {
    // Checked again, since the bag may have changed while the question was open.
    if (!IsStillThere({invenItemSlotIndex, false}, changeItem))
        return Say(990800_text);
    SET_ACTIVE_GAMEOBJECT(false, transcendenceRegistPopup);
    // Transcending sends the slots of the stone, a dragon ball and the item, in this order. An
    // upgrade sends the item's slot first and -1 for the other two.
    Await(IsTranscending() ? Network().T_USE_INVENTORY_ITEM(FindStone(), Get_InventoryInfoSlotIndex(DragonBalls()),
                                                            invenItemSlotIndex)
                           : Network().T_USE_INVENTORY_ITEM(invenItemSlotIndex, -1, -1));
}

// What came of it

void UISinItemUpgrade::Set_Result(int32_t resultinvenSlotIndex, ITEM_FACTOR item) {
    // The result comes as a broadcast, so one that this page is not waiting for is dropped.
    if (!IsAwaiting())
        return;
    // The item may come back in another slot. ShowResult and Process_Result both read this field,
    // so it is set before them.
    invenItemSlotIndex = resultinvenSlotIndex;
    ShowResult(item, true);
    Reveal(&UISinItemUpgrade::Process_Result, animResult, true);
}

void UISinItemUpgrade::Set_Sin3Fail() {
    if (!IsAwaiting())
        return;
    const ITEM_FACTOR item = get_InvenItem();
    ShowItem(failResultitem, invenItemSlotIndex, item);
    // A failed transcendence is shown on the same page as a success, so that page has to be
    // filled. A failed upgrade has a page of its own, which needs only failResultitem.
    if (IsTranscending())
        ShowResult(item, false);
    Reveal(&UISinItemUpgrade::Process_Result, IsTranscending() ? animResult : animFailResult, false);
}

void UISinItemUpgrade::ShowResult(const ITEM_FACTOR& item, bool isSuccess) {
    constexpr int32_t inBag = 1, grown = -1;
    ShowItem(resultitem, invenItemSlotIndex, item);
    const bool isCostume = ITEM_EXTENSIONS::Check_IsCostume(item);
    SET_LABEL_FIXCOLOR(afterName, isCostume ? VDStringTable::Get(12544) : ITEM_EXTENSIONS::GetName(item));
    if (iteminfo && isCostume)
        iteminfo->ResetData(ItemInfoSlot::C8_EXTENSION_COSTUME_ABILITY, item);
    else if (iteminfo)
        iteminfo->ResetData(ItemInfoSlot::C0_BASIC_ABILITY, item.mIndex, item.mImprove, item.mImproveSafeDate,
                            item.mMelt, item.mExperience, inBag, invenItemSlotIndex, grown, false, item.mSocketInfo);

    SET_LABEL_FIXCOLOR(successTitleLB, VDStringTable::Get(!IsTranscending() ? 12021_text
                                                          : isSuccess       ? 12340_text
                                                                            : 12341_text));
    SET_LABEL_FIXCOLOR(transcendenceResultLb,
                       isSuccess
                           ? VDStringTable::Get(12342, EHANCE_MULTIPLE_VALUE * ITEM_EXTENSIONS::Get_MaxImprove(item))
                           : VDStringTable::Get(12343));
    SET_ACTIVE_GAMEOBJECT(!IsTranscending(), upgradeLbGrp);
    SET_ACTIVE_GAMEOBJECT(IsTranscending(), transcendenceResultLb);
    SET_ACTIVE_GAMEOBJECT(IsTranscending() && isSuccess, transcendenceResultEffectObj);
    SET_ACTIVE_GAMEOBJECT(!isSuccess, blackBg);
    const bool isLast = IsTranscending() || HowWorn(item.mIndex) == WornAs::Cloak; // no further tier
    // A successful upgrade gives 0, or 1 for a cloak. A successful transcendence gives 1 and a
    // failed one 2.
    Change_SuccessBtnsPosition(!isSuccess ? 2 : isLast ? 1 : 0);
}

/// 0 with the button for the next tier, 2 with the one for another try, 1 alone.
void UISinItemUpgrade::Change_SuccessBtnsPosition(int32_t pos) {
    constexpr float aside = -140;
    SET_ACTIVE_GAMEOBJECT(pos == 2, btnReTranscendencs);
    SET_ACTIVE_GAMEOBJECT(pos == 0, btnRetry);
    // Alone, the button stands at x = 0; beside another it moves to -140. Its y and z are kept.
    if (btnOk)
        btnOk->SetPosition({pos == 1 ? 0 : aside, btnOk->Position().y, btnOk->Position().z});
}

// The player is taken by value, since the routine goes on after its caller has returned.
Routine UISinItemUpgrade::Process_Result(Ref<ClipPlayer> result, bool isSuccess) {
    constexpr int32_t transcended = 4;
    Global().PLAY_UI_EFFECT_SOUND2(Tension);
    co_await PlayThrough(animUpgrade, Working);

    const ITEM_FACTOR item = get_InvenItem();
    // Has to come before Regist, which overwrites changeItem with the item as it is now; after
    // that the two would no longer differ. An item that had transcended before is not announced
    // again.
    if (IsTranscending() && !ITEM_EXTENSIONS::Check_IsTranscendence(changeItem) &&
        ITEM_EXTENSIONS::Check_IsTranscendence(item))
        Network().T_NEWS(transcended, item.mIndex, item.mImprove, item.mMelt, item.mExperience);
    FindItems();
    Regist(invenItemSlotIndex);
    const int32_t stones = StonesLeft();
    SET_LABEL_FIXCOLOR(reDragonBallAmount, std::to_string(OwnedDragonBalls()));
    SET_LABEL_FIXCOLOR(reTranscendenceStoneAmount, std::to_string(stones));
    SET_ACTIVE_GAMEOBJECT(stones < 1 || OwnedDragonBalls() < 1, btnReTranscendencsDimmed);

    InitAnim();
    // InitAnim has just shown the working page and hidden both results, so the swap to the result
    // must follow it.
    SET_ACTIVE_GAMEOBJECT(false, animUpgrade);
    SET_ACTIVE_GAMEOBJECT(true, result);
    Global().PLAY_UI_EFFECT_SOUND2(isSuccess ? Success : Loss);
    co_await PlayThrough(result, Resulting);
    // Only now does the craft end, so presses that test IsBusy are turned away until the result
    // clip is through.
    EndCraft();
}

void UISinItemUpgrade::OnClick_ReTry() {
    if (IsBusy())
        return;
    // These two tests come before Refusal so that a missing dragon ball or stone is named first;
    // for the stone, Refusal would give another text.
    if (IsTranscending() && OwnedDragonBalls() < 1)
        return Say(TooFewDragonBalls());
    if (IsTranscending() && FindStone() == -1)
        return Say(12349_text);
    if (const int32_t reason = Refusal()) // the result stays
        return Say(reason);
    InitAnim();
    // Runs all the checks again and asks once more. Since Process_Result registered the item anew,
    // a retry after a success works on the upgraded item in its new slot.
    OnClick_ItemUpgrade();
}

void UISinItemUpgrade::OnClick_Confirm() {
    // With no stone left the page falls back to plain upgrades. Otherwise it stays in its mode,
    // and Reset lists the items for the stone that FindStone settled on.
    if (IsTranscending() && FindStone() == -1)
        uiMode = E_UI_MODE::upgrade;
    Reset();
}
