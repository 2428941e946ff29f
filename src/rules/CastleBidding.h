#pragma once

#include "engine/Engine.h"

#include <string>

/// Bidding for a castle.
namespace UtilitySetting {

// The castles are counted from 0; any other number than 1 and 2 means the first. Nobody bids for the fourth.

const Array<std::string>& GetBiddingGuildArr(int32_t castleNum);
const Array<int32_t>& GetBiddingMoneyArr(int32_t castleNum);
const Array<int32_t>& GetBiddingGiveUpArr(int32_t castleNum); // 1: withdrawn
// What the own guild bids. Only the sum leaves out what it has withdrawn.
int32_t GetAlreadyBiddingTicket(int32_t castleNum);
int32_t GetAlreadyBiddingAllTicket();
bool HasGivenBidUp(int32_t castleNum);
/// The current character's part of it.
int32_t GetMyBiddingTicketContribution();
/// Whether the own guild may bid for the castle. Tells the player why not.
bool AvailableBidding(int32_t castleNum);
/// How long this week's bidding has been open, negative before it; how long until it closes.
void SetRemainSiegeBiddingTime(TimeSpan& bidMinTime, TimeSpan& bidMaxTime);
/// How long until this week's war.
void SetRemainSiegeWarTime(TimeSpan& warMaxTime);

} // namespace UtilitySetting
