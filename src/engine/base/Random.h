#pragma once

#include <cstdint>
#include <string>

namespace engine {

/// The one source of chance for the game; a test seeds it and gets the same run again.
void SeedRandom(uint64_t seed);

/// Any whole number from lowest to highest, both included.
int32_t RandomInt(int32_t lowest, int32_t highest);
float RandomFloat(float lowest, float highest);

/// A random 128-bit identifier as 36 characters, from the system's secure source.
std::string RandomIdentifier();

} // namespace engine
