/*
 * Runs the window in which two players trade things and silver. An offer is not painted by the
 * click that asks for it, but when the server's news arrives through the Update methods. A chosen
 * bag slot goes from Tap through OnClickRegister and SetRegisterItem to the own offer, which asks
 * the server. One button first locks the own offer and later agrees to the trade; once locked, it
 * is held back for a while after news of the partner's offer. ActivateUI clears what the trade
 * before has left, and closing the open window asks the server to cancel.
 */
#include "ui/economy/trade/UITrade.h"

#include "actors/player/PlayerActor.h"
#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "data/Items.h"
#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Panel.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_OBJECT_FOR_AVATAR.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/InventorySearch.h"
#include "rules/ItemSubClasses.h"
#include "rules/Wearing.h"
#include "ui/economy/trade/UITradeInfo.h"
#include "ui/economy/trade/UITradeScrollView_New.h"
#include "ui/framework/BagTabs.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/UIController.h"
#include "ui/framework/Widgets.h"
#include "ui/hud/chat/UIChat.h"
#include "ui/items/info/UIEquipmentInfo_new.h"
#include "ui/items/inventory/UIInven_Calculater.h"
#include "ui/items/slots/UIInvenItem.h"
#include "world/InGameManager.h"
#include "world/Pools.h"

using namespace engine;
using namespace UtilitySetting;

DESCRIBE(UITrade, UIObj, uiEquipmentInfo, scrollView, calculater, myTradeCartInfo, targetTradeCartInfo, goOn,
         TradeBtnLabel, CancelBtnLabel, AcceptDesc, ButtonRoot, RegistButtonRoot, Grp_Right_Btns_4, Grp_Right_Btns_5,
         LB_InvenTypeButton, LB_InvenTypeButton_5, Img_InvenTypeButton, Img_InvenTypeButton_5, OnClickInvenTypeButton,
         OnClickRegister, OnClickSilverRegister, OnClickTradeRegisterdItemComplete, OnClickCancelTrade,
         OnOpenChatDetail);

namespace {

enum Request : int32_t { Cancels = 7, Locks = 8, Agrees = 9 };
enum Progress : int32_t { Away = -1, Offering, Locked };

/// As everybody sees it.
int32_t ProgressOf(const Ref<PlayerActor>& player) {
    // A missing player gives Away, which is neither Offering (0) nor Locked (1), so he passes for
    // neither.
    return player ? player->AvatarInfo.mCommunityObjectInfo[1] : Away;
}

constexpr float ALook = 1.2f, AGoodLook = 3; // seconds

/// The chat lies under the menu's pages, of which the trade is one.
constexpr int32_t AboveWindows = 50;

// Moves all panels by the same amount, which keeps their order among themselves. A negative depth
// undoes it: a panel at 10 goes to 60 and back to 10.
void MoveUp(const UIChat& chat, int32_t depth) {
    for (const Ref<Panel>& panel : chat.Object().All<Panel>())
        panel->SetDepth(panel->Depth() + depth);
}

} // namespace

// Life

void UITrade::Initialize(int32_t depth) {
    setData(E_SCENE_TYPE::PLAY, Object());
    IsTab5 = KeepBagTabs(Grp_Right_Btns_4, Grp_Right_Btns_5);
    if (scrollView) {
        scrollView->tapped = std::bind_front(&UITrade::Tap, this);
        scrollView->Initialize();
    }
    if (uiEquipmentInfo)
        uiEquipmentInfo->Initialize(-1);
    if (calculater)
        calculater->Initialize();
    SET_LABEL_FIXCOLOR(CancelBtnLabel, VDStringTable::Get(100085));
    UIObj::Initialize(depth);
}

void UITrade::ActivateUI() {
    constexpr int32_t allElse = 3;
    // Calls left from the last trade must go first: a Leave that is still trying would cancel the
    // new trade, and an old ShowButtons would bring the buttons back too early.
    CancelCalls();
    isLocked = false;
    askedAt = GameTime();
    looksUntil = 0;
    ShowWhetherReady();
    setactivate(true);
    ClearOffers();
    SET_LABEL_FIXCOLOR(TradeBtnLabel, VDStringTable::Get(100487));
    SET_ACTIVE_GAMEOBJECT(true, RegistButtonRoot);
    ShowButtons();
    Reset();
    ChooseTab(allElse);
    UIObj::ActivateUI();
}

void UITrade::ClearOffers() {
    const Ref<PlayerActor> partner = Partner();
    const std::pair<Ref<UITradeInfo>, std::string> offers[] = {
        {myTradeCartInfo, GET_CURRENT_AVATAR().mAvatarName},
        {targetTradeCartInfo, partner ? partner->AvatarInfo.mAvatarName : ""}};
    for (const auto& [offer, owner] : offers)
        if (offer) {
            offer->SetActive(true, owner);
            offer->Reset();
        }
}

void UITrade::DeActivateUI() {
    // Read before the window is hidden. Closing a window that was not open must not cancel
    // anything.
    const bool wasOpen = Object().Active();
    Reset();
    setactivate(false);
    // chat is emptied as it is lowered, so closing twice can't lower it twice, and the next
    // OnOpenChatDetail raises it afresh.
    if (chat)
        MoveUp(*std::exchange(chat, nullptr), -AboveWindows);
    UIObj::DeActivateUI();
    if (wasOpen)
        Leave();
}

/// Nobody trades behind a closed window. When the server ends the trade, it has no partner any more.
void UITrade::Leave() {
    // A request that can't be sent is tried again after one second, until one goes out or there is
    // no partner.
    constexpr float again = 1;
    if (Global().TradePartner && !Ask(Cancels))
        CallLater(&UITrade::Leave, again);
}

void UITrade::Reset() {
    ForgetChoice();
    if (uiEquipmentInfo)
        uiEquipmentInfo->Reset(-1);
    if (scrollView)
        scrollView->Reset_ScrollView();
    if (calculater)
        calculater->Reset();
}

Ref<PlayerActor> UITrade::Partner() const {
    const Ref<InGameManager> play = InGameManager::Instance();
    const std::optional<ObjectId> partner = Global().TradePartner;
    return play && partner ? Find(play->Players, *partner) : nullptr;
}

// The bag

void UITrade::ChooseTab(int32_t tab) {
    // The tab is the index here: tab 3, with which the window opens, gives 15, and the list shows
    // that as ETC.
    constexpr int32_t worn[] = {5, 2, 8, 15, 16}; // where its things are
    DressTabs(IsTab5 ? Img_InvenTypeButton_5 : Img_InvenTypeButton, IsTab5 ? LB_InvenTypeButton_5 : LB_InvenTypeButton,
              tab);
    if (scrollView)
        scrollView->SetCurrSelectItemTypeSort(worn[tab]);
}

void UITrade::OnClickInvenTypeButton(const Ref<SceneObject>& button) {
    ForgetChoice();
    ChooseTab(button ? BagTabInName(button->Name()) : 0);
}

void UITrade::Choose(int32_t item, int32_t slot) {
    CurrSelectItemIndex = item;
    CurrSelectItemInventorySlotIndex = slot;
}

void UITrade::Tap(const UIInvenItem& row) {
    // The places in both offers hear this and take their marks off, even if the tapped thing was
    // refused.
    constexpr int32_t noPlace = -1;
    Show_TradeItemInfo(row.currItemIndex, row.currentIndex, row.currItemInvenInfoIndex);
    BroadCastMessenger::Broadcast(BCMsgID::UI_TRADE_REGIST_ITEM_CLICK, noPlace);
}

void UITrade::Show_TradeItemInfo(int32_t currentItemIndex, int32_t, int32_t currentItemInvenSlotIndex) {
    // Any reason but 0 is shown as a message and leaves the former choice standing.
    if (const int32_t reason = ReasonNotToTrade(GET_SELECT_ITEM_FACTOR(currentItemInvenSlotIndex, false)))
        return Global().SHOW_MESSAGE_1(reason);
    Choose(currentItemIndex, currentItemInvenSlotIndex);
    if (scrollView)
        scrollView->SelectSlot(currentItemInvenSlotIndex);
    if (!uiEquipmentInfo)
        return;
    uiEquipmentInfo->SetActivate(true, UIEquipmentInfo_new::UI_8_TYPE_TRADE, -1, currentItemInvenSlotIndex,
                                 ItemTable().GetItemAtlas(currentItemIndex), false);
    uiEquipmentInfo->SetUISetItem();
}

void UITrade::ShowOffered(const ITEM_FACTOR& item) {
    // With the choice gone, OnClickRegister finds nothing to offer while something already offered
    // is on show.
    ForgetChoice();
    if (scrollView)
        scrollView->OnDeactive_AllCheckerItem();
    if (uiEquipmentInfo)
        uiEquipmentInfo->SetActivate(item.mIndex != 0, item, ItemTable().GetItemAtlas(item.mIndex));
}

void UITrade::UpdateSlot(const ITEM_FACTOR& item, int32_t slot) {
    if (scrollView)
        scrollView->Update_ScrollView(item, slot);
    // A change of amount alone keeps the choice. With item 500 chosen in slot 7, news of fewer 500
    // there changes nothing more, but 0 or another item in that slot drops it.
    if (slot != CurrSelectItemInventorySlotIndex || item.mIndex == CurrSelectItemIndex)
        return;
    ForgetChoice(); // it is gone
    if (uiEquipmentInfo)
        uiEquipmentInfo->Reset(-1);
}

// Offering something

void UITrade::OnClickRegister() {
    const int32_t item = CurrSelectItemIndex, slot = CurrSelectItemInventorySlotIndex;
    const ITEM_FACTOR held = GET_SELECT_ITEM_FACTOR(slot, false);
    if (item < 0)
        return Global().SHOW_MESSAGE_2(100368, Colours::Red);
    if (!Check_CanRegistItem(held))
        return Global().SHOW_MESSAGE_2(12466, Colours::Red);
    if (myTradeCartInfo && myTradeCartInfo->CheckTradeInfoFull())
        return Global().SHOW_MESSAGE_2(11205, Colours::Red);
    // This compares item numbers, not slots, so a second stack of the same thing from elsewhere in
    // the bag is refused as well.
    if (myTradeCartInfo && myTradeCartInfo->Offers(item))
        return Global().SHOW_MESSAGE_1(11206);
    // With mDuplication 0 or 1 the thing is offered at once, with amount 1; from 2 on the
    // calculater opens for it.
    if (held.mDuplication < 2)
        SetRegisterItem(item, slot, 1);
    else if (calculater)
        calculater->SetActivate(UIInven_Calculater::OfferItem, true, item, slot, -1);
}

void UITrade::SetRegisterItem(int32_t, int32_t invenSlot, int32_t amount) {
    // This only asks; the place is filled when UpdataTradeCartItem runs. The choice goes at once,
    // so another click has nothing to offer twice.
    if (myTradeCartInfo)
        myTradeCartInfo->SetRegisteredItem(invenSlot, amount);
    ForgetChoice();
    if (uiEquipmentInfo)
        uiEquipmentInfo->Reset(-1);
    if (scrollView)
        scrollView->Reset_ScrollView();
}

void UITrade::OnClickSilverRegister() {
    ForgetChoice();
    SetActiveCalculater();
}

void UITrade::SetActiveCalculater() {
    if (calculater)
        calculater->SetActivate(UIInven_Calculater::OfferSilver, true, -1, -1, 0);
}

void UITrade::SetRegisterSilverItem(int32_t silverAmount) {
    // Slot -1 and place -1 tell a request for silver from one for a thing. An amount of 0 or less
    // is not sent, but the calculater is reset either way.
    if (silverAmount < 1)
        Global().SHOW_MESSAGE_2(100483, Colours::Red);
    else
        Network().T_INVENTORY_TO_TRADE(-1, silverAmount, -1);
    if (calculater)
        calculater->Reset();
}

// What the server tells

void UITrade::UpdataSilverMoney() {
    if (myTradeCartInfo)
        myTradeCartInfo->SetRegisterSilverAmount(GET_CURRENT_AVATAR().mTradeSilverMoney);
}

void UITrade::UpdataTradeCartItem() {
    const Array<ITEM_FACTOR>& offers = GET_CURRENT_AVATAR().mTradeInfo;
    // Free places are painted too: an entry of number 0 clears its place. ChangeItem is not used
    // here, so the own offer gets no marks.
    for (int32_t place = 0; myTradeCartInfo && place < offers.Length(); ++place)
        myTradeCartInfo->SetOnCompleteRegisterTradeItem(place, offers[place]);
}

void UITrade::UpdateTargetSilverMoney(int32_t, int32_t amount) {
    if (targetTradeCartInfo)
        TellChange(targetTradeCartInfo->ChangeSilver(amount));
}

void UITrade::UpdateTargetTradeCartItem(int32_t tTradeInfoIndex, const ITEM_FACTOR& itemFactor) {
    if (targetTradeCartInfo)
        TellChange(targetTradeCartInfo->ChangeItem(tTradeInfoIndex, itemFactor));
}

void UITrade::TellChange(bool takesBack) {
    if (takesBack)
        Global().SHOW_MESSAGE_2(990871, Colours::Red);
    LetLook(takesBack ? AGoodLook : ALook);
}

/// News of other people's trades comes here, too.
void UITrade::UpdateTradeState(int32_t) {
    // The exchange finds the moment the lock turns on, so that later news of a trade doesn't start
    // this wait again.
    const bool wasLocked = std::exchange(isLocked, ProgressOf(InGameManager::OwnPlayer()) == Locked);
    // The wait is as long as the lock took to be confirmed, but at least 1.2 seconds: asked for at
    // 10 and confirmed at 12.5, it lasts until 15. The partner may have changed his offer in
    // between.
    if (isLocked && !wasLocked)
        LetLook(std::max(ALook, float(GameTime() - askedAt)));
    ShowWhetherReady();
    SET_ACTIVE_GAMEOBJECT(!isLocked, RegistButtonRoot);
    SET_LABEL_FIXCOLOR(TradeBtnLabel, VDStringTable::Get(isLocked ? 100488_text : 100487_text));
    if (myTradeCartInfo)
        myTradeCartInfo->SetActive_RegistBG(isLocked);
    if (targetTradeCartInfo)
        targetTradeCartInfo->SetActive_RegistBG(ProgressOf(Partner()) == Locked);
}

void UITrade::LetLook(float seconds) {
    // A short look never cuts a longer one: with looksUntil at 103, a look of 1.2 seconds begun at
    // 101 leaves it at 103.
    looksUntil = std::max(looksUntil, GameTime() + seconds);
    ShowWhetherReady();
    CallLater(&UITrade::ShowWhetherReady, seconds);
}

void UITrade::ShowWhetherReady() {
    // Before the lock the button is free, as it then only locks; afterwards it waits for
    // looksUntil. This has to run again whenever one of the two changes.
    SET_ENABLE_BOXCOLLIDER(!isLocked || GameTime() >= looksUntil, goOn);
}

void UITrade::SetRegisterItemsComplete(int32_t, int32_t) {
    SET_ACTIVE_GAMEOBJECT(false, RegistButtonRoot);
}

/// The partner may think it over for long: then the player can still leave.
void UITrade::SetAcceptingTrade(int32_t, int32_t) {
    constexpr float patience = 30;
    SET_ACTIVE_GAMEOBJECT(false, ButtonRoot);
    SET_LABEL_FIXCOLOR(AcceptDesc, VDStringTable::Get(11203));
    SET_ACTIVE_GAMEOBJECT(true, AcceptDesc);
    CallLater(&UITrade::ShowButtons, patience);
}

void UITrade::ShowButtons() {
    // Drops the call that SetAcceptingTrade left waiting. Otherwise, after an early refusal, it
    // could bring the buttons back in the middle of a later agreement.
    CancelCalls(&UITrade::ShowButtons);
    SET_ACTIVE_GAMEOBJECT(false, AcceptDesc);
    SET_ACTIVE_GAMEOBJECT(true, ButtonRoot);
}

// Going on

bool UITrade::Ask(int32_t sort) {
    const std::optional<ObjectId> partner = Global().TradePartner;
    // False without a partner and also when T_COMMUNITY returns 0; Leave tries again on it.
    return partner && Network().T_COMMUNITY(sort, partner->index, partner->unique) != 0;
}

void UITrade::OnClickTradeRegisterdItemComplete() {
    // Progress decides what the click means. At 0 it asks to lock; at 1 it asks to agree, unless
    // the partner is still at 0, which only brings a message. Other values do nothing.
    const int32_t own = ProgressOf(InGameManager::OwnPlayer());
    // askedAt moves only if the request went out, because UpdateTradeState measures the wait from
    // it.
    if (own == Offering && Ask(Locks))
        askedAt = GameTime();
    else if (own == Locked && ProgressOf(Partner()) == Offering)
        Global().SHOW_MESSAGE_2(12083, Colours::Red);
    else if (own == Locked)
        Ask(Agrees);
}

void UITrade::OnClickCancelTrade() {
    Ask(Cancels);
}

void UITrade::OnOpenChatDetail() {
    const Ref<PlayerActor> partner = Partner();
    const Ref<UIChat> window = partner ? UIController::Find<UIChat>("UIChatting") : nullptr;
    if (!window)
        return;
    // chat stays set until DeActivateUI, so opening it again doesn't raise it by another 50.
    if (!chat)
        MoveUp(*(chat = window), AboveWindows);
    chat->ActivateUI();
    chat->OnOpenFromTrade(partner->AvatarInfo.mAvatarName);
}
