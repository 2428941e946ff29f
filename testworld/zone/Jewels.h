#pragma once

#include "testworld/GameServer.h"

struct ITEM_FACTOR;

namespace testworld {

struct Held;
struct Zone;

// Jewels, a part of the upgrades: into sockets, out of them, and refined into better ones.

/// The first free socket that takes it; -1 for none.
int32_t FreeSocketFor(const ITEM_FACTOR& item, int32_t jewel);

/// What asks for nothing else
void TakeJewelOut(Zone& zone, const GameServer::Request& request);
void ChangePetJewel(Zone& zone, const GameServer::Request& request);

// Requests that serve other crafts, too. Each is false when it is none of these.

/// The material is a jewel: it goes into the first free socket that takes it.
bool FitJewel(Zone& zone, const Held& held, int32_t material);
/// What is to be raised is a jewel.
bool PolishJewel(Zone& zone, const Held& held, int32_t material);

} // namespace testworld
