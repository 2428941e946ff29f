#pragma once

#include <cstdint>
#include <span>

namespace testworld {

/// The two kinds of server that a client signs in to. The same id means different things to them.
enum class Role { Game, Zone };

/// One request of the protocol. Nothing on the wire tells its size: a server knows it by the id.
struct RequestKind {
    int32_t id;
    int size; // with the id
    const char* name;
};

std::span<const RequestKind> RequestKinds(Role role);
const RequestKind* FindRequestKind(Role role, int32_t id); // null when there is none

} // namespace testworld
