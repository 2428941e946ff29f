#pragma once

struct G_OBJECT_FOR_AVATAR;

namespace testworld {

struct Topic;

/// What the player's own character does and where it stands.
extern const Topic Acting;

/// Of a jump the world knows the place only when it ends.
bool LeapsAway(const G_OBJECT_FOR_AVATAR& player);

} // namespace testworld
