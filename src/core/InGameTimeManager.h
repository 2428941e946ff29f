#pragma once

#include "engine/Engine.h"

/// The server's clock, as far as its last answer and the device's count of seconds since then tell.
/// Times are whole seconds since 1970, UTC.
class InGameTimeManager : public Component {
public:
    static InGameTimeManager& Instance();

    int32_t ServerTime = 0;        // as last received
    int32_t ClientTime = 0;        // the device's clock at that moment
    int32_t ClientElapsedTime = 0; // seconds since then
    int32_t FirstClientTime = 0;   // the device's clock when the first answer of the run came

    /// Asks the server. The clock stands still until the answer comes; one that cannot ask goes on.
    bool GetServerTime();
    void UpdateServerTime(int32_t serverTime);
    /// Counts anew from the device's clock, and so the seconds that it spent asleep.
    void UpdateElapsedTime();
    int32_t GetLocalTimeToSeconds() const;

    /// The wall clock of the service's country.
    DateTime GetNowServerDateTime() const;
    /// Negative once the time has passed.
    int32_t GetRemainTime(int32_t time) const;
    /// How long ago it was.
    TimeSpan Get_PastTime(int32_t dateSecond);

private:
    void Shown() override;
    void Hidden() override;
    void FocusChanged(bool gained) override;
    void CountSecond();

    bool isUpdate = false; // the seconds count
};
