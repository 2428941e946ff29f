#pragma once

#include <cstdint>
#include <optional>

struct G_AVATAR_INFO;

namespace testworld {

struct Topic;
struct Zone;

/// The nests of a character, and the eggs of soul animals that hatch there.
extern const Topic Hatching;

/// Laying an egg and opening a hatched one are uses of items. Nothing when this is neither, else whether it was
/// possible.
std::optional<bool> UseEgg(Zone& zone, int32_t slot, int32_t nest);

/// Nests of every kind: one egg has hatched, two will.
void FillNests(G_AVATAR_INFO& character);

} // namespace testworld
