/*
 * Answers the client when the player changes a setting or hands in a coupon. Settings go straight
 * into arrays of the character's record, and one handler serves both arrays. The zone's option
 * state holds what is not a setting: a refusal that a script has ordered, and the coupons used so
 * far.
 */
#include "testworld/zone/Options.h"

#include "engine/base/Text.h"
#include "testworld/zone/Bag.h"
#include "testworld/zone/Mail.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

template <engine::Array<int32_t> G_AVATAR_INFO::*options, Told set> void Set(Zone& zone, const Request& request) {
    enum Result : int32_t { Done, Refused };
    const int32_t option = request.At<int32_t>(4), value = request.At<int32_t>(8);
    engine::Array<int32_t>& kept = zone.character.*options;
    // Any request spends the refusal, for either array, even one whose option is out of range.
    const bool refuses = std::exchange(zone.options.refusesNext, false);
    const bool allowed = !refuses && option >= 0 && option < kept.Length();
    if (allowed)
        kept[option] = value;
    // A refusal also carries the value that was asked for, not the one that is kept.
    zone.Tell(set, allowed ? Done : Refused, option, value);
}

/// Before the player's record goes out. Who has never chosen moves about when he hunts by himself.
void Greet(Zone& zone) {
    constexpr int32_t plan = 6, movesAbout = 2;
    int32_t& chosen = zone.character.mAutoHuntInfo[plan];
    // 0 counts as never chosen, so a player who sets 0 himself finds 2 after the next greeting.
    chosen = chosen == 0 ? movesAbout : chosen;
}

void RefuseNext(Zone& zone, const app::Arguments&) {
    zone.options.refusesNext = true;
}

/// A coupon brings things by mail, once. It is printed in capitals.
int32_t Redeem(Zone& zone, const std::string& coupon) {
    enum Result : int32_t { Done, Unknown, Used, Over };
    constexpr int32_t potion = 24, potions = 50;
    if (coupon == "SPRING")
        return Over;
    if (coupon != "WELCOME")
        return Unknown;
    if (zone.options.coupons.contains(coupon))
        return Used;
    SendReward(zone, Item(potion, potions));
    // Noted after the mail, so that an exception in SendReward leaves the coupon unused.
    zone.options.coupons.insert(coupon);
    return Done;
}

void TakeCoupon(Zone& zone, const Request& request) {
    zone.Tell(CouponAnswered, Redeem(zone, engine::ToUpper(engine::Trim(request.TextAt(4, 24)))));
}

} // namespace

const Topic Options{.answers = {{19, Set<&G_AVATAR_INFO::mCommunityOptionInfo, CommunityOptionSet>},
                                {20, Set<&G_AVATAR_INFO::mAutoHuntInfo, HuntOptionSet>},
                                {78, TakeCoupon}},
                    .commands = {{"refuse", RefuseNext, "the next option that the player changes is refused"}},
                    .greet = Greet};

} // namespace testworld
