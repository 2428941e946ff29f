#pragma once

#include <array>
#include <cstdint>
#include <string>

/// What the window of friends shows of one.
struct tempFriendItemData {
    std::string Name;
    bool IsLogin = false; // the server has told what follows
    int32_t Lv = 0;
    int32_t ZoneNumber = 0;
    std::string GuildName;
    int32_t MarkSort = 0, MarkColor = 0;
    std::array<int32_t, 2> Tribe{};
};
