#pragma once

#include <cstdint>
#include <string>

/// One row of the title screen's server list.
struct SERVER_INFO {
    int32_t mServerNumber = 0;
    std::string mServerIP;
    int32_t mServerPort = 0;
    int32_t mServerState = 0;
    std::string mServerName;
    int32_t mServerRecomand = 0;

    void Initialize() {
        mServerNumber = 0;
        mServerIP.clear();
        mServerName.clear();
    }
};
