#include "core/S01_GLOBAL_OBJECT.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/Wire.h"

// What comes of these shows in the castle's state.

void S02_NETWORK_OBJECT::R_CASTLE_OPEN_PRISON_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_OPEN_GATE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_OUTSIDE_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_OCCUPY_OK(wire::WireReader&) {}

void S02_NETWORK_OBJECT::R_CASTLE_FIX_OK(wire::WireReader& message) {
    if (message.Read<int32_t>() == 0)
        Global().SHOW_MESSAGE_1(10311);
}
