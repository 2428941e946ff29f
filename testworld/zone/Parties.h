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
/// Takes the player into the others' party. False when he is in one, or there is no room.
bool Enter(Zone& zone, const std::string& party);

} // namespace testworld
