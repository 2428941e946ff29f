#pragma once

#include <cstdint>

/// An object of the zone, as messages name it: its place, and a number that tells it from whoever stood there before.
struct ObjectId {
    int32_t index, unique;

    bool operator==(const ObjectId&) const = default;
};
