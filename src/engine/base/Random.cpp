/*
 * Draws the game's numbers from one shared generator, which the system seeds until SeedRandom
 * does. Identifiers come from the system directly, so a seed does not repeat them, and making one
 * does not shift the numbers.
 */
#include "engine/base/Random.h"

#include "engine/base/Encoding.h"
#include "engine/base/Failure.h"

#include <random>
#include <unistd.h>

namespace engine {
namespace {

std::mt19937_64& Source() {
    static std::mt19937_64 source(std::random_device{}());
    return source;
}

} // namespace

void SeedRandom(uint64_t seed) {
    Source().seed(seed);
}

int32_t RandomInt(int32_t lowest, int32_t highest) {
    // The distribution needs its ends in order; a highest below lowest gives lowest.
    return std::uniform_int_distribution(lowest, std::max(lowest, highest))(Source());
}

float RandomFloat(float lowest, float highest) {
    return lowest + (highest - lowest) * std::uniform_real_distribution<float>()(Source());
}

std::string RandomIdentifier() {
    uint8_t bytes[16];
    if (getentropy(bytes, sizeof bytes) != 0)
        throw Failure("the system gives no random bytes");
    bytes[6] = (bytes[6] & 0x0F) | 0x40; // marks it as random, as the common form of such identifiers asks
    bytes[8] = (bytes[8] & 0x3F) | 0x80;
    std::string text = ToHex(bytes);
    // From the back, so that each dash leaves the places still to come unmoved.
    for (int dash : {20, 16, 12, 8})
        text.insert(dash, "-");
    return text;
}

} // namespace engine
