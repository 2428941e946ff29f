/*
 * Takes a number of tickets from the calculator and sends it as the guild's bid for one castle.
 * Init remembers what the guild had bid there before. On each siege update FollowBids compares the
 * bid with that: a different one, or the end of the bidding state, closes the popup, and other
 * news refreshes the free tickets. The calculator is handed BiddingTicketCountLabel, whose text
 * OnClickBidding reads back as the input.
 */
#include "ui/social/guild/castles/UIGuildSiegeBiddingPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CastleBidding.h"
#include "rules/CastleSiege.h"
#include "rules/GuildMembers.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Money.h"
#include "ui/framework/UICalculator.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSiegeBiddingPopup, UISubPopupBase, HaveBiddingTicketCountLabel, BiddingTicketCountLabel,
         CalculatorTitlelabel, BiddingTitleLabel, OnClickOpenCalculator, OnClickBidding, OnClickCloseButton);

namespace {

int32_t FreeTickets() {
    // Bids for all castles count: with 50 tickets and 20 already bid, 30 are free.
    return OwnGuild().mBidMoney - GetAlreadyBiddingAllTicket();
}

} // namespace

void UIGuildSiegeBiddingPopup::Shown() {
    UISubPopupBase::Shown();
    BroadCastMessenger::AddListener(BCMsgID::SERVER_SIEGE_BIDDING_UPDATE, this, &UIGuildSiegeBiddingPopup::FollowBids);
}

void UIGuildSiegeBiddingPopup::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildSiegeBiddingPopup::Init(int32_t castleNum) {
    CastleNum = castleNum;
    // Read before UpdateUI, which chooses the titles by it, and kept as the mark by which
    // FollowBids notices a new bid.
    placed = GetAlreadyBiddingTicket(castleNum);
    UpdateUI();
}

/// Any news of castles comes here.
void UIGuildSiegeBiddingPopup::FollowBids() {
    if (GetAlreadyBiddingTicket(CastleNum) != placed || Get_SiegeWarState() != SiegeBidding)
        Close();
    else
        ShowFreeTickets();
}

void UIGuildSiegeBiddingPopup::ShowFreeTickets() {
    HaveBiddingTicketCount = FreeTickets();
    ShowAmount(HaveBiddingTicketCountLabel, HaveBiddingTicketCount);
}

void UIGuildSiegeBiddingPopup::UpdateUI() {
    const bool hasBid = placed > 0;
    BiddingTicketCount = 0;
    ShowFreeTickets();
    ShowAmount(BiddingTicketCountLabel, BiddingTicketCount);
    SET_LABEL_FIXCOLOR(CalculatorTitlelabel, VDStringTable::Get(hasBid ? 10643 : 10641));
    SET_LABEL_FIXCOLOR(BiddingTitleLabel, VDStringTable::Get(hasBid ? 10644 : 10642));
}

void UIGuildSiegeBiddingPopup::OnClickOpenCalculator() {
    calculator = MakePopup<UICalculator>("Guild/UICalculaterPopup");
    if (calculator)
        calculator->Init(FreeTickets(), BiddingTicketCountLabel, CloseType::DESTROY);
}

/// The pad takes longer numbers than there are tickets: they count as too many.
void UIGuildSiegeBiddingPopup::OnClickBidding() {
    if (!BiddingTicketCountLabel || BiddingTicketCountLabel->Text().empty())
        return;
    BiddingTicketCount = engine::ParseInt(BiddingTicketCountLabel->Text(), INT32_MAX);
    // The lower of the present count and the one on display is the limit: with 30 shown but 20
    // free by now, 25 is refused.
    if (BiddingTicketCount < 1 || BiddingTicketCount > std::min(FreeTickets(), HaveBiddingTicketCount))
        return Global().SHOW_MESSAGE_1(10561);
    constexpr int32_t bid = 7;
    // The message counts castles from 1, CastleNum from 0. The popup stays open until FollowBids
    // sees the bid change.
    Network().T_GUILD_SAFE_MONEY(bid, BiddingTicketCount, CastleNum + 1);
}

void UIGuildSiegeBiddingPopup::OnClickCloseButton() {
    Close();
}
