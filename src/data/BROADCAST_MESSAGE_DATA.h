#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// How one of the server's broadcasts is shown.
struct BROADCAST_MESSAGE_DATA {
    int32_t index = 0;
    bool showTitle = false, showLowTitle = false, showChat = false, showCommon = false;
    int32_t messageIndex = 0; // text id
    std::string baseColor;
    std::vector<std::string> listWordColors;
};
