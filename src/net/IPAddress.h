#pragma once

#include <array>
#include <cstdint>
#include <string>

/// Where a machine is reached, in the old form or the new one.
struct IPAddress {
    bool six = false;
    std::array<uint8_t, 16> bytes{}; // the old form uses the first four

    /// Throws Failure when the text is no address.
    static IPAddress Parse(const std::string& text);
    /// The first address of a name. Throws Failure when it has none.
    static IPAddress Resolve(const std::string& name);

    std::string Text() const;
};
