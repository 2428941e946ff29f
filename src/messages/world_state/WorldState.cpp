/*
 * Handles the server's message about a change of the world. R_WORLD_INFO reads it, Find looks the
 * kind up in the topics' tables, and the row found takes the state into the live record before its
 * test and its telling run. Tests and steps may therefore read the live record as already changed.
 */
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "messages/world_state/WorldKind.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "ui/framework/UIController.h"
#include "ui/hud/UIInputTimer.h"

namespace {

void TakeAll(G_WORLD_INFO& world, const WorldChange& change) {
    world.Assign(change.sent);
}

std::span<const WorldKind> WholeRecord() {
    static constexpr WorldKind kinds[] = {{0, 0, TakeAll}};
    return kinds;
}

// Functions, because the other topics' tables are private to their own files. The first row that
// matches wins, so the ranges of two topics must not overlap.
constexpr std::span<const WorldKind> (*Topics[])() = {WholeRecord,   TribeBattleKinds, DungeonRaidKinds, StoneWarKinds,
                                                      HighRaidKinds, SixthRaidKinds,   BattleFieldKinds};

const WorldKind* Find(int32_t kind) {
    for (const auto kinds : Topics)
        for (const WorldKind& row : kinds())
            if (kind >= row.first && kind <= row.last)
                return &row;
    return nullptr;
}

} // namespace

void S02_NETWORK_OBJECT::R_WORLD_INFO(wire::WireReader& message) {
    // The reads follow the order on the wire: three numbers, the record, three numbers. Swapping
    // two declarations would shift what each gets.
    const auto kind = message.Read<int32_t>(), index = message.Read<int32_t>(), value = message.Read<int32_t>();
    const G_WORLD_INFO& sent = PACKET_TO_G_WORLD_INFO(message);
    const auto tribe = message.Read<int32_t>(), channel = message.Read<int32_t>(), step = message.Read<int32_t>();
    const WorldKind* row = Find(kind);
    if (!row)
        return engine::Log(engine::Format("The world has no change {0}", kind));
    const WorldChange change{kind, index, value, tribe, channel, step, sent};
    engine::Guard(engine::Format("Change {0} of the world", kind), [&] {
        row->take(Global().mG_WORLD_INFO, change);
        if (row->tell && (!row->concerns || row->concerns(change)))
            row->tell(change);
    });
}

void StartIdleTimer(const WorldChange&) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->InputTimer().StartInputTimer();
}

void StopIdleTimer(const WorldChange&) {
    if (const Ref<UIController> screens = UIController::Instance())
        screens->InputTimer().StopInputTimer();
}
