#pragma once

#include <cstdint>

/// How somebody changes zones: the first value of the request for it.
namespace ZoneMove {

enum : int32_t {
    ToChannel = 1,     // in place of a zone it names the channel
    ThroughPortal = 2, // or with somebody who takes him there
    ByMap = 3,
    Led = 4, // home, to the next zone on his way, to a raid's entrance, or anew to where he is
    ToLevelBattle = 5,
    IntoForest = 6,
    OutOfForest = 7,
    WithHerald = 8,
    AsDefender = 9,
    AsAttacker = 10,
    ToWinterIsle = 11,
    ToHighRaid = 12,
    ToSixthRaid = 13,
    ToBattleField = 14,
    FromBattleField = 15,
};

} // namespace ZoneMove
