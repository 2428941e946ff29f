#pragma once

#include <string>

struct G_MEMBER_INFO;

namespace testworld {

struct Zone;

/// All that the player's account has brought about in the world and that outlives his visit, beside his characters.
std::string Kept(const Zone& zone);
/// The same text without what is damaged there.
std::string Undamaged(const std::string& kept);
/// Brings it back. What the text lacks, or has damaged, is as in a new world.
void Restore(Zone& zone, const std::string& kept);
/// The account itself, as whoever signs in is told of it.
G_MEMBER_INFO AccountIn(const std::string& kept);

} // namespace testworld
