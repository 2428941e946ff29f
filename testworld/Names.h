#pragma once

#include "testworld/GameServer.h"

namespace testworld {

/// The name that a request holds there, in the letters that servers can send.
std::string NameIn(const GameServer::Request& request, int place);

} // namespace testworld
