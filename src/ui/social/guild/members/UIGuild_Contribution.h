#pragma once

#include "engine/Engine.h"

class UICalculator;

/// What members give their guild: points, tickets for its raid, and tickets for bidding on castles. The panel has a
/// place for each, in this order.
class UIGuild_Contribution : public Component {
public:
    static constexpr int32_t BIDDING_CONTRIBUTION_MAX = 10; // tickets that a member may give in all; the master any

    Array<Ref<Label>> ActivityLabel;     // what the player has
    Array<Ref<Label>> ContributionLabel; // what he wants to give
    Array<Ref<UICalculator>> Calculator{3};
    Ref<Label> BiddingContributionStatus;

    void SetActive(bool active);
    void Reset();

    int32_t GetMyGuildRaidTicket() const;
    bool IsMaster() const;
    int32_t GetBiddingContribution() const;

    void OnClickOpenContributionCalculatorPopup();
    void OnClickOpenRaidTicketCalculatorPopup();
    void OnClickOpenSiegeTicketCalculatorPopup();
    static Ref<UICalculator> CreateCalculatorUI();

    void OnClick_ContributionRequest();
    void OnClick_ContributionRaidTicketPointRequest();
    void OnClickSiegeTicketRequest();

    static void Describe(Description& d);

private:
    void OpenCalculator(int32_t kind, int32_t most);
    int32_t AmountToGive(int32_t kind) const;
    int32_t RoomForBids() const;
};
