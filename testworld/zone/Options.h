#pragma once

#include <set>
#include <string>

namespace testworld {

struct Topic;

struct OptionState {
    bool refusesNext = false;      // when a script has said so
    std::set<std::string> coupons; // that have been used
};

/// The settings that are kept with the character, and coupons.
extern const Topic Options;

} // namespace testworld
