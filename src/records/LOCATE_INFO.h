/*
 * Holds one server-list entry, which takes 36 bytes in a message: five numbers and a 16-byte
 * address text.
 */
#pragma once

#include "records/Wire.h"

/// One game server of the server list.
struct LOCATE_INFO : WireRecord<LOCATE_INFO> {
    int32_t mActiveState = 0;
    int32_t mServerNumber = 0;
    std::string mServerIP;
    int32_t mServerPort = 0;
    int32_t mPlayerLimitNum = 0;
    int32_t mPlayerPresentNum = 0;

    template <class Visit, class... Self> static void Wire(Visit& visit, Self&... self) {
        visit(self.mActiveState...);
        visit(self.mServerNumber...);
        visit(self.mServerIP..., Text(16));
        visit(self.mServerPort...);
        visit(self.mPlayerLimitNum...);
        visit(self.mPlayerPresentNum...);
    }

    // The base empties just the address, so the state is zeroed here; port and player counts keep
    // their old values.
    void Initialize() {
        WireRecord::Initialize();
        mActiveState = 0;
    }
};
