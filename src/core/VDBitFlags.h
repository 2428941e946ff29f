#pragma once

#include <cstdint>

/// A set of bits; a flag may stand for several.
class VDBitFlags {
public:
    int32_t Val() const { return flags; }
    void Clear() { flags = 0; }
    void Set(int32_t flag) { flags |= flag; }
    void Unset(int32_t flag) { flags &= ~flag; }
    /// All bits of the flag.
    bool IsSet(int32_t flag) const { return (flags & flag) == flag; }

private:
    int32_t flags = 0;
};
