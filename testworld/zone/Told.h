#pragma once

#include <cstdint>

namespace testworld {

/// What the zone tells the player, by message id.
enum Told : int32_t {
    ZoneChanged = 5,
    ZoneEntered = 6,
    PlayerComes = 7,
    NpcComes = 8,
    MonsterComes = 9,
    ThingComes = 10,
    MonsterGoes = 13,
    ThingGoes = 14,
    ActionRefused = 15,
    ObjectActs = 16,
    LifeIs = 18,
    HitLands = 21,
    BagHolds = 34,
    MailboxHolds = 128,
    PlacesMarked = 142,
    ServerTimeIs = 214,
};

} // namespace testworld
