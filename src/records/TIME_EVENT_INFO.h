#pragma once

#include <cstdint>

/// One event of the account that runs for a time, and which of its notices the player has seen.
struct TIME_EVENT_INFO {
    enum TIME_EVENT_TYPE : int32_t { NONE, TRIBE_CHANGE, EVENT_MAX };

    int32_t mEventTime = 0;
    int32_t mEventStatus = 0;
    bool OpenMessage = false;
    bool CloseMessage = false;

    void Initialize() { *this = {}; }
    bool IsIng() const { return mEventStatus == 1; }
};
