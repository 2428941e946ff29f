#pragma once

#include "engine/base/Array.h"
#include "rules/Times.h"

#include <string>

/// Declarations and wars stand for a whole day before anybody can end them. The lists have the guilds, and since when.
inline bool IsInFirstDay(const engine::Array<std::string>& guilds, const engine::Array<int32_t>& since,
                         const std::string& guild) {
    for (int32_t place = 0; place < guilds.Length(); ++place)
        if (guilds[place] == guild && UtilitySetting::Get_PastTime(since[place]).Days() < 1)
            return true;
    return false;
}
