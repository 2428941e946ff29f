/*
 * Lets amounts be set for guild members and has them paid one after the other. Init sets up the
 * rows and asks the server for the members, whose list is built when the answer comes. Broadcasts
 * from the rows raise, lower or clear the amounts in that list. Confirming copies those to be paid
 * into PaymentAllMemberInfos, checks the sum against the guild's gold and starts the run; AskNext
 * sends each payment, and OnPaid takes the server's answer.
 */
#include "ui/social/guild/members/UIGuildTaxPayment.h"

#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Money.h"
#include "ui/framework/lists/Wrapping.h"
#include "ui/social/guild/members/MemberRows.h"
#include "ui/social/guild/members/UiGuildTaxPaymentInfoItem.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildTaxPayment, UISubPopupBase, scrollView, wrapContent, RewardLabel, BlockObj, OnClickSelectAll,
         OnClickDeSelectAll, OnClickResetGoldCounts, OnClickConfirmPayment, OnClickCloseButton);

namespace {

/// The text that says why so much cannot be paid; 0 when it can.
int32_t Refusal(const std::vector<GuildTaxPaymentInfo>& payments) {
    // Summed in 64 bits, as many 32-bit amounts together may go beyond 32 bits.
    int64_t sum = 0;
    for (const GuildTaxPaymentInfo& payment : payments)
        sum += payment.ReceiveToGold;
    if (payments.empty())
        return 10665_text;
    if (sum < 1 || OwnGuild().mGoldSafe < 1)
        return 10666_text;
    // The whole sum must be covered before the first payment goes out: with 5 in the safe, two
    // payments of 3 make 6 and are refused, though the first alone would fit.
    return OwnGuild().mGoldSafe < sum ? 10667_text : 0;
}

} // namespace

void UIGuildTaxPayment::Shown() {
    using Id = BCMsgID;
    using Popup = UIGuildTaxPayment;
    AsksInTurn::Shown();
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_MEMBER_SUCCESS, this, &Popup::SetTaxPaymentInfos);
    // A change of the guild redraws only its gold, so ticks and amounts being entered survive it.
    BroadCastMessenger::AddListener(OwnGuildChanged, this, &Popup::ShowGold);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_MONEY_SAFE_INFO, this, &Popup::ShowGold);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SIEGE_REWARD_GOLD_SUCCESS, this, &Popup::OnPaid);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER_GOLD_ADD, this,
                                    &Popup::SelectedPaymentListAdd);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER_GOLD_REDUCE, this,
                                    &Popup::SelectedPaymentListReduce);
    BroadCastMessenger::AddListener(Id::SERVER_R_GUILD_SIEGE_REWARD_SELECTED_MEMBER, this,
                                    &Popup::OnSelectedPaymentItem);
}

void UIGuildTaxPayment::Hidden() {
    AsksInTurn::Hidden();
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildTaxPayment::Init() {
    StartWrapping<UiGuildTaxPaymentInfoItem>(
        wrapContent, "Guild/GuildSiege/UISiegeTaxPaymentItem", [this] { return GuildTaxPaymentInfos.size(); },
        [this](UiGuildTaxPaymentInfoItem& row, int32_t place) {
            row.SetItemInfo(GuildTaxPaymentInfos[size_t(place)]);
        });
    UpdateUI();
    if (Network().T_GUILD_MEMBER() == 0)
        Global().SHOW_MESSAGE_1(10663);
}

// The list

void UIGuildTaxPayment::SetTaxPaymentInfos() {
    GuildTaxPaymentInfos = MembersAs<GuildTaxPaymentInfo>(OwnGuild());
    UpdateUI();
}

void UIGuildTaxPayment::ShowGold() {
    ShowAmount(RewardLabel, OwnGuild().mGoldSafe);
}

void UIGuildTaxPayment::UpdateUI() {
    ShowGold();
    ShowWrapping(wrapContent, scrollView, GuildTaxPaymentInfos.size());
}

// Moves each ticked member by the same step and stops at 0: taking 1 from 0 gives -1, which max
// turns back into 0. As a new choice clears the amounts, ticked members stay equal.
void UIGuildTaxPayment::AddToSelected(int32_t amount) {
    for (GuildTaxPaymentInfo& member : GuildTaxPaymentInfos)
        if (member.IsSelected)
            member.ReceiveToGold = std::max(member.ReceiveToGold + amount, 0);
    if (wrapContent)
        wrapContent->WrapAgain();
}

/// Amounts begin anew with each choice.
void UIGuildTaxPayment::OnSelectedPaymentItem() {
    for (GuildTaxPaymentInfo& member : GuildTaxPaymentInfos)
        member.ReceiveToGold = 0;
    if (wrapContent)
        wrapContent->WrapAgain();
}

// Clears the amounts as well, since it ends like a single choice; that call also redraws the rows
// with their new ticks.
void UIGuildTaxPayment::SelectAll(bool isSelected) {
    for (GuildTaxPaymentInfo& member : GuildTaxPaymentInfos)
        member.IsSelected = isSelected;
    OnSelectedPaymentItem();
}

void UIGuildTaxPayment::OnClickSelectAll() {
    SelectAll(true);
}

void UIGuildTaxPayment::OnClickDeSelectAll() {
    SelectAll(false);
}

// Sets the amounts back to 0 but leaves the ticks as they are.
void UIGuildTaxPayment::OnClickResetGoldCounts() {
    OnSelectedPaymentItem();
    UpdateUI();
}

// Paying

void UIGuildTaxPayment::OnClickConfirmPayment() {
    constexpr double pause = 0.1;
    if (IsAsking())
        return;
    // A single tick decides for the whole list: then only ticked members are taken, and amounts
    // beside others do not count. Without ticks, amounts of 0, 3 and 2 pay the last two members.
    const bool isAnySelected = std::ranges::count(GuildTaxPaymentInfos, true, &GuildTaxPaymentInfo::IsSelected) > 0;
    // Names left from a refused try or an unfinished run would otherwise be paid along with the
    // new ones.
    PaymentAllMemberInfos.clear();
    for (const GuildTaxPaymentInfo& member : GuildTaxPaymentInfos)
        if (isAnySelected ? member.IsSelected : member.ReceiveToGold > 0)
            PaymentAllMemberInfos.push_back(member);
    if (const int32_t refusal = Refusal(PaymentAllMemberInfos))
        return Global().SHOW_MESSAGE_1(refusal);
    AskAll(pause);
}

// Needs at least one payment waiting; Refusal turns an empty list away before the run starts.
int32_t UIGuildTaxPayment::AskNext() {
    const GuildTaxPaymentInfo& next = PaymentAllMemberInfos.front();
    const int32_t sent = Network().T_GUILD_GOLD_BOX(next.Nickname, next.ReceiveToGold);
    // The erase ends the life of next, so nothing may read it afterwards. A payment that was not
    // sent stays in front.
    if (sent == 1)
        PaymentAllMemberInfos.erase(PaymentAllMemberInfos.begin());
    return sent;
}

std::vector<std::string> UIGuildTaxPayment::Left() const {
    std::vector<std::string> names;
    for (const GuildTaxPaymentInfo& member : PaymentAllMemberInfos)
        names.push_back(member.Nickname);
    return names;
}

void UIGuildTaxPayment::OnPaid() {
    // Builds the shown list anew, which drops its ticks and amounts. The run is not disturbed,
    // because the payments still waiting are copies.
    SetTaxPaymentInfos();
    Confirm();
}

void UIGuildTaxPayment::AllConfirmed() {
    Global().SHOW_MESSAGE_1(10664);
    Close();
}
