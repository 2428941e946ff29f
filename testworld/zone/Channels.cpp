/*
 * Decides which channel the player may be on, and takes his time of peace away while he spends it,
 * by a timer that Greet starts and SpendPeace renews each second.
 */
#include "testworld/zone/Channels.h"

#include "rules/Sides.h"
#include "rules/TribesAndMaps.h"
#include "testworld/zone/Travel.h"
#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

using UtilitySetting::PeaceChannel;

constexpr int32_t First = 1;

/// Only in the land where he is at home.
bool MayHavePeace(const Zone& zone) {
    return zone.character.mPeaceChannelTime > 0 &&
           UtilitySetting::TribeByZoneNumber(zone.number) == UtilitySetting::HomeTribe(zone.character);
}

void SpendPeace(Zone& zone) {
    // Renewed before the early return, so that it still runs when he changes to peace later.
    zone.In(1, SpendPeace);
    if (zone.channel != PeaceChannel)
        return;
    zone.Tell(PeaceTimeIs, --zone.character.mPeaceChannelTime);
    // The last second, 1, becomes 0: peace is refused from then on and the first channel taken.
    if (!MayHavePeace(zone) && TakeChannel(zone, First))
        ComeAnew(zone);
}

void Greet(Zone& zone) {
    if (zone.channel == PeaceChannel && !MayHavePeace(zone))
        zone.channel = First;
    zone.In(1, SpendPeace);
}

} // namespace

const Topic Channels{.greet = Greet};

bool TakeChannel(Zone& zone, int32_t channel) {
    constexpr int32_t last = 5;
    const bool open = (channel >= First && channel <= last) || (channel == PeaceChannel && MayHavePeace(zone));
    if (open)
        zone.channel = channel;
    return open;
}

} // namespace testworld
