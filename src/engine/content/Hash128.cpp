/*
 * Makes 128-bit hashes from SHA-256 digits and converts them to and from text, the first 16 digits
 * being the high half.
 */
#include "engine/content/Hash128.h"

#include "engine/base/Encoding.h"
#include "engine/base/Failure.h"

#include <charconv>

namespace engine {

Hash128 Hash128::Of(std::string_view bytes) {
    return Parse(std::string_view(Sha256(bytes)).substr(0, 32));
}

Hash128 Hash128::Parse(std::string_view text) {
    Hash128 hash;
    const char* middle = text.data() + 16;
    // The length is tested before digits are read. Each half must be consumed to its end, which
    // rules out signs, spaces and "0x".
    if (text.size() != 32 || std::from_chars(text.data(), middle, hash.high, 16).ptr != middle ||
        std::from_chars(middle, middle + 16, hash.low, 16).ptr != middle + 16)
        throw Failure("not a hash: " + std::string(text.substr(0, 40)));
    return hash;
}

std::string Hash128::Text() const {
    char text[33];
    // Zeros pad each half to 16 digits, so 1 and 255 end in "1" and "ff" and Parse can read the
    // text back.
    std::snprintf(text, sizeof text, "%016llx%016llx", static_cast<unsigned long long>(high),
                  static_cast<unsigned long long>(low));
    return text;
}

} // namespace engine
