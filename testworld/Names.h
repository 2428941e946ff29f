#pragma once

#include "testworld/GameServer.h"

namespace testworld {

struct Zone;

/// The name that a request holds there: without blanks around it, in the letters that servers can send.
std::string NameIn(const GameServer::Request& request, int place);
/// However they are written: who looks for a name need not know its capitals.
bool AreSame(std::string_view name, std::string_view other);

// Who lives in the world by himself. Each number has its name, always the same.

std::string NameOfMember(size_t number); // of guilds
std::string NameOfRanked(size_t number);
std::string NameOfFighter(size_t number);
std::string NameOfBidder(size_t number);
/// As he writes his name; empty when nobody of the world is called so. No new hero is: all that is told of one of them
/// would be told of him.
std::string NameInWorld(const std::string& name);
bool IsHero(const Zone& zone, const std::string& name); // of the player's account
/// The player's hero had that name when he was here last: what the world keeps under it is his.
void TakeAlong(Zone& zone, const std::string& former);
/// What one of them is called beside the player's heroes: some of these are older than that rule.
std::string Beside(const Zone& zone, const std::string& name);

} // namespace testworld
