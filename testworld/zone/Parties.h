#pragma once

#include <string>

namespace testworld {

struct Stroller;
struct Topic;
struct Zone;

/// The player's party, and that of the others.
extern const Topic Partying;

/// The name of the party that somebody is in; empty for none.
std::string PartyOf(const Zone& zone, const std::string& member);
/// Whether the player leads a party that takes another member.
bool HasRoom(Zone& zone);
void Join(Zone& zone, Stroller& member);

} // namespace testworld
