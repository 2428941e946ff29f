#pragma once

#include "engine/Engine.h"

/// A package that gives gold once a day, until its last day. Days count from 0.
class GoldPackage {
public:
    /// The last day as yyyymmdd, 0 without a package; and when the gold of each day was taken.
    GoldPackage(int32_t lastDay, engine::Array<int32_t> taken) : lastDay(lastDay), taken(std::move(taken)) {}
    static GoldPackage Of20Days(); // the current character's
    static GoldPackage Of7Days();

    int32_t Days() const { return taken.Length(); }
    DateTime Date(int32_t day) const;
    /// The day that is today; -1 when none is.
    int32_t Today() const;
    bool IsOver() const; // or there is none
    /// On that day itself. The service's days begin eight hours early.
    bool IsTaken(int32_t day) const;

private:
    int32_t lastDay;
    engine::Array<int32_t> taken;
};
