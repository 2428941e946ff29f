#pragma once

#include "engine/Engine.h"

#include <optional>

struct PORTAL_DATA;

/// The ways between zones.
namespace UtilitySetting {

/// How a portal looks. Only those above 0 show.
enum PortalLook : int32_t {
    NoPortal = -1,
    ClosedPortal = 0,
    BarredPortal = 1,
    OpenPortal = 2,
    RaidPortal = 3,
    ForestPortal = 4
};

/// How a portal of the present zone looks to the current character. soulAnimals is what
/// CheckSoulAnimalDungeonEnterCondition says of entering.
PortalLook GetPortalLook(const PORTAL_DATA& portal, int32_t guardCount, int32_t soulAnimals);

/// The tribe that a portal serves where each of them has its own; 0 for all.
int32_t TribeAtCrossing(const PORTAL_DATA& portal);

/// What a portal answers whoever walks into it: either a zone to go to, or why not, or neither.
struct PortalAnswer {
    int32_t zone = 0, way = 0; // the way is a ZoneMove
    int32_t text = 0;
    int32_t level = 0; // for the text
};

/// What a portal answers the current character; nothing when it is out of reach. look is the character's tribe as the
/// zone sees it.
std::optional<PortalAnswer> AskPortal(const PORTAL_DATA& portal, float distanceSquared, int32_t look,
                                      int32_t soulAnimals);

} // namespace UtilitySetting
