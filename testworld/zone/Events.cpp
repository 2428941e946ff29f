#include "testworld/zone/Events.h"

#include "testworld/zone/Zone.h"

namespace testworld {
namespace {

void TellImproveEvent(Zone& zone, const Request&) {
    zone.Tell(ImproveEventIs, int32_t(0), zone.improveEvent);
}

/// No tribe has a board on which vagabonds declare themselves.
void TellBoards(Zone& zone, const Request&) {
    zone.Tell(BoardsAre, int32_t(0), int32_t(0), int32_t(0));
}

void SetImproveEvent(Zone& zone, const app::Arguments& with) {
    zone.improveEvent = int32_t(with.Number(0));
    TellImproveEvent(zone, {});
}

} // namespace

const Topic Events{.answers = {{124, TellBoards}, {125, TellImproveEvent}},
                   .commands = {{"improve-event SECONDS", SetImproveEvent}}};

} // namespace testworld
