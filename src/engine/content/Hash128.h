#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

/// What tells one version of a bundle from another. All zero is none.
struct Hash128 {
    uint64_t high = 0, low = 0;

    /// The first half of the SHA-256 of these bytes.
    static Hash128 Of(std::string_view bytes);
    /// From 32 hexadecimal digits; throws Failure on anything else.
    static Hash128 Parse(std::string_view text);
    std::string Text() const;

    explicit operator bool() const { return high || low; }
    auto operator<=>(const Hash128&) const = default;
};

} // namespace engine
