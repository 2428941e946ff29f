/*
 * Lists the mails that still have time left and receives them singly or in a row. Each reload of
 * the mailbox arrives as a broadcast, rebuilds mailItemInfos and then lets ReceiveAllItem take the
 * next step, so the replies drive the run instead of a loop. The flag receivesAll tells whether
 * such a run is under way.
 */
#include "ui/menu/hub/UIMail.h"

#include "core/BroadCastMessenger.h"
#include "data/Items.h"
#include "engine/scene/Description.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/MAILBOX_FACTOR.h"
#include "rules/Mails.h"
#include "ui/framework/Widgets.h"
#include "ui/framework/lists/Wrapping.h"
#include "world/InGameManager.h"

using namespace UtilitySetting;

DESCRIBE(UIMail, UISubPopupBase, scrollView, wrapContent, CloseButton, RefreshButton, ReceiveAllItemsButton,
         RemainMailCountLabel, EmptyMailObj, ScrollBarObj, OnClickRefresh, OnClickReceiveAllItems, OnClickCloseButton);

namespace {

UIMailItemInfo Shown(const MAILBOX_FACTOR& mail, int32_t index, int32_t secondsLeft) {
    return {.Index = index,
            .SendTime = mail.mSendTime,
            .Title = MailTitle(mail.mTitle, mail.mSender),
            .RemainTime = secondsLeft / 60,
            .ItemIndex = mail.mItemIndex,
            .ItemName = ItemTable().GET_NAME_WITH_ITEM_DATA(mail.mItemIndex),
            .ItemCount = mail.mItemDuplication};
}

} // namespace

void UIMail::Init() {
    constexpr float refreshSeconds = 60;
    // The timer runs on its own and doesn't start with a press: a refresh 50 seconds after a tick
    // is allowed again 10 seconds later.
    CallEvery(&UIMail::MailRefreshTimer, 0, refreshSeconds);
    StartWrapping<UIMailItem>(
        wrapContent, "Mail/UIMailItem", [this] { return mailItemInfos.size(); },
        [this](UIMailItem& row, int32_t place) { row.SetItemInfo(mailItemInfos[size_t(place)]); });
    SetMailInfos();
    Network().T_GET_MAILBOX_INFO(false);
}

void UIMail::Shown() {
    UISubPopupBase::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MAILINFO_OK, this, &UIMail::SetMailInfos);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_MAILBOX_INVENTORY_OK, this, &UIMail::OnServer_MailInventoryOK);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_NO_REPLY, this, &UIMail::StopReceiving);
}

void UIMail::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

// The list

void UIMail::SetMailInfos() {
    mailItemInfos.clear();
    // Each entry keeps its place in the mailbox, which the server is asked for, not its row. If
    // the second of three mails has run out, the two rows carry Index 0 and 2.
    if (const Ref<InGameManager> play = InGameManager::Instance())
        for (int32_t index = 0; index < play->MailBox.Length(); ++index)
            if (const int32_t left = SecondsLeftOfMyMail(play->MailBox[index]); left > 0)
                mailItemInfos.push_back(::Shown(play->MailBox[index], index, left));
    UpdateUI();
    ReceiveAllItem();
}

void UIMail::UpdateUI() {
    constexpr int32_t rowsInView = 3;
    const int32_t count = int32_t(mailItemInfos.size());
    ShowWrapping(wrapContent, scrollView, mailItemInfos.size());
    SET_LABEL_FIXCOLOR(RemainMailCountLabel, engine::Format("{0}/{1}", count, MAIL_MAX_COUNT));
    SET_ACTIVE_GAMEOBJECT(count == 0, EmptyMailObj);
    SET_ACTIVE_GAMEOBJECT(count > rowsInView, ScrollBarObj);
    if (ReceiveAllItemsButton)
        ReceiveAllItemsButton->SetEnabled(count > 0);
}

void UIMail::OnClickRefresh() {
    // The button is locked only if the request returned 1; otherwise the player may try again at
    // once.
    if (RefreshAvailable && Network().T_GET_MAILBOX_INFO(false) == 1)
        AllowRefresh(false);
}

void UIMail::MailRefreshTimer() {
    AllowRefresh(true);
}

void UIMail::AllowRefresh(bool isAllowed) {
    RefreshAvailable = isAllowed;
    if (RefreshButton)
        RefreshButton->SetEnabled(isAllowed);
}

// Receiving all: each reload of the mailbox takes the first mail that the bag has room for, until none is left or one
// stays where it is.

void UIMail::OnClickReceiveAllItems() {
    if (receivesAll)
        return;
    receivesAll = true;
    // Forgets the last mail of an earlier run, which could still be in the list and would end this
    // one.
    asked = {};
    ReceiveAllItem();
}

void UIMail::ReceiveAllItem() {
    if (!receivesAll)
        return;
    // Cleared first, so that each early return ends the run; only a request that went out sets it
    // again.
    receivesAll = false;
    // If the mail asked for last is still there, it was not taken, and asking again could go on
    // without end.
    if (mailItemInfos.empty() || Has(asked))
        return;
    const auto fitting = std::ranges::find_if(mailItemInfos, &UIMailItemInfo::Fits);
    // When nothing fits, the first mail is tried all the same, because Receive then tells the
    // player the reason.
    const UIMailItemInfo& next = fitting != mailItemInfos.end() ? *fitting : mailItemInfos.front();
    receivesAll = next.Receive();
    if (receivesAll)
        asked = next;
}

// The place alone is not enough, as another mail may have it after a reload; time of sending and
// item must agree too.
bool UIMail::Has(const UIMailItemInfo& mail) const {
    return std::ranges::any_of(mailItemInfos, [&](const UIMailItemInfo& other) {
        return other.Index == mail.Index && other.SendTime == mail.SendTime && other.ItemIndex == mail.ItemIndex;
    });
}

void UIMail::OnServer_MailInventoryOK() {
    // Without a reload no list would arrive to continue the run, and receivesAll would keep
    // blocking the button.
    if (Network().T_GET_MAILBOX_INFO(false) != 1)
        StopReceiving();
}
