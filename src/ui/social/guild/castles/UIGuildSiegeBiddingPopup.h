#pragma once

#include "ui/framework/popups/UISubPopupBase.h"

class UICalculator;

/// Bids the guild's tickets for the right to attack a castle. It closes once the server tells of that bid.
class UIGuildSiegeBiddingPopup : public UISubPopupBase {
public:
    // From the layout

    Ref<Label> HaveBiddingTicketCountLabel; // tickets that are in no bid yet
    Ref<Label> BiddingTicketCountLabel;     // what the player wants to bid
    Ref<Label> CalculatorTitlelabel, BiddingTitleLabel;

    Ref<UICalculator> calculator;
    int32_t HaveBiddingTicketCount = 0, BiddingTicketCount = 0;
    int32_t CastleNum = 0; // from 0 on
    int32_t placed = 0;    // tickets that the guild had bid for it before

    void Init(int32_t castleNum);
    void UpdateUI();
    void OnClickOpenCalculator();
    void OnClickBidding();
    void OnClickCloseButton();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void FollowBids();
    void ShowFreeTickets();
};
