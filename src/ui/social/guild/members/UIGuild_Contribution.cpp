/*
 * Lets the player give contribution points, raid tickets and bid tickets to the guild. Each kind
 * has a number that picks its labels, its key pad and its code for the server. A button opens the
 * pad with the most that may be given, the amount is read back from the kind's label, and the
 * request checks it once more before Give sends it. Bid tickets have further rules: a certain
 * state of the siege, and a limit for all but the master.
 */
#include "ui/social/guild/members/UIGuild_Contribution.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CastleBidding.h"
#include "rules/CastleSiege.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/InventorySearch.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Money.h"
#include "ui/framework/UICalculator.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIGuild_Contribution, Component, ActivityLabel, ContributionLabel, BiddingContributionStatus,
         OnClickOpenContributionCalculatorPopup, OnClickOpenRaidTicketCalculatorPopup,
         OnClickOpenSiegeTicketCalculatorPopup, OnClick_ContributionRequest, OnClick_ContributionRaidTicketPointRequest,
         OnClickSiegeTicketRequest);

namespace {

// The values are indexes into the label arrays, Calculator and the codes in Give, so their order
// must fit all of these.
enum Kind : int32_t { Points, RaidTickets, BidTickets };
constexpr int32_t RaidTicket = 1519, BidTicket = 1525; // items

int32_t Held(int32_t kind) {
    if (kind == Points)
        return GET_CURRENT_AVATAR().mContributionPoint;
    // A negative total counts as none.
    return std::max(Get_inventoryItemTotalAmount(kind == RaidTickets ? RaidTicket : BidTicket), 0);
}

void Give(int32_t kind, int32_t amount) {
    // Indexed by kind: Points go out as 2, RaidTickets as 4, BidTickets as 6.
    constexpr int32_t works[] = {2, 4, 6}; // how the server calls the kinds
    Network().T_GUILD_SAFE_MONEY(works[kind], amount, 0);
}

} // namespace

void UIGuild_Contribution::SetActive(bool active) {
    // An amount typed earlier does not wait for the player when the page comes back.
    if (!active)
        Reset();
    Object().SetActive(active);
    for (int32_t kind = 0; kind < ActivityLabel.Length(); ++kind)
        ShowAmount(ActivityLabel[kind], Held(kind));
    SET_ACTIVE_GAMEOBJECT(!IsMaster(), BiddingContributionStatus);
    SET_LABEL_FIXCOLOR(BiddingContributionStatus,
                       engine::Format("{0}/{1}", GetBiddingContribution(), BIDDING_CONTRIBUTION_MAX));
}

// Zero is below the least amount, so each request refuses until a new one is entered.
void UIGuild_Contribution::Reset() {
    for (const Ref<Label>& amount : ContributionLabel)
        SET_LABEL_FIXCOLOR(amount, "0");
}

int32_t UIGuild_Contribution::GetMyGuildRaidTicket() const {
    return Held(RaidTickets);
}

bool UIGuild_Contribution::IsMaster() const {
    return Check_IsGuildMaster();
}

int32_t UIGuild_Contribution::GetBiddingContribution() const {
    return GetMyBiddingTicketContribution();
}

// Key pads

Ref<UICalculator> UIGuild_Contribution::CreateCalculatorUI() {
    return MakePopup<UICalculator>("Guild/UICalculaterPopup");
}

// The pad gets the same label that AmountToGive reads later; this is how the number reaches the
// request.
void UIGuild_Contribution::OpenCalculator(int32_t kind, int32_t most) {
    const Ref<UICalculator> pad = Calculator[kind] = CreateCalculatorUI();
    if (pad && kind < ContributionLabel.Length())
        pad->Init(most, ContributionLabel[kind], CloseType::DESTROY);
}

void UIGuild_Contribution::OnClickOpenContributionCalculatorPopup() {
    OpenCalculator(Points, Held(Points));
}

void UIGuild_Contribution::OnClickOpenRaidTicketCalculatorPopup() {
    OpenCalculator(RaidTickets, Held(RaidTickets));
}

void UIGuild_Contribution::OnClickOpenSiegeTicketCalculatorPopup() {
    // The smaller limit wins: were the maximum 10, with 8 given and 5 held, the pad would allow 2.
    OpenCalculator(BidTickets, std::min(RoomForBids(), Held(BidTickets)));
}

// Giving

/// The pad takes longer numbers than there are of anything: they count as more than the player has.
int32_t UIGuild_Contribution::AmountToGive(int32_t kind) const {
    const Ref<Label> label = kind < ContributionLabel.Length() ? ContributionLabel[kind] : nullptr;
    // A missing label counts as 0 and ends in the message for too small an amount.
    return label ? engine::ParseInt(label->Text(), INT32_MAX) : 0;
}

// The master has no limit but what he holds.
int32_t UIGuild_Contribution::RoomForBids() const {
    return IsMaster() ? Held(BidTickets) : BIDDING_CONTRIBUTION_MAX - GetBiddingContribution();
}

void UIGuild_Contribution::OnClick_ContributionRequest() {
    const int32_t amount = AmountToGive(Points);
    if (amount < 1)
        return Global().SHOW_MESSAGE_1(10555);
    // Checked again here, since the pad's limit dates from when it opened and the player may hold
    // less by now.
    if (amount > Held(Points))
        return Global().SHOW_MESSAGE_1(10556);
    Give(Points, amount);
}

void UIGuild_Contribution::OnClick_ContributionRaidTicketPointRequest() {
    const int32_t amount = AmountToGive(RaidTickets), held = GetMyGuildRaidTicket();
    if (amount < 1)
        return Global().SHOW_MESSAGE_1(10558);
    if (amount > held)
        return Global().SHOW_MESSAGE_1(10559);
    Give(RaidTickets, amount);
}

void UIGuild_Contribution::OnClickSiegeTicketRequest() {
    const int32_t amount = AmountToGive(BidTickets), room = RoomForBids();
    // The state comes first: outside the bidding no amount is right, so the others would mislead.
    if (Get_SiegeWarState() != SiegeBidding)
        return Global().SHOW_MESSAGE_1(10560);
    if (amount < 1 || amount > Held(BidTickets))
        return Global().SHOW_MESSAGE_1(10561);
    // Told apart from too large an amount: here nothing more can be given at all. The master never
    // gets this far with a refusal, as his room equals what he holds and the amount has just been
    // checked against that.
    if (room < 1)
        return Global().SHOW_MESSAGE_1(10562);
    if (amount > room)
        return Global().SHOW_MESSAGE_1(10563);
    Give(BidTickets, amount);
}
