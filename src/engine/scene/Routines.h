#pragma once

#include "engine/scene/Routine.h"

#include <memory>
#include <vector>

namespace engine {

/// A started routine and what it waits for.
struct RoutineRun {
    Component* owner = nullptr;
    Routine routine;
    Routine::Handle waiting; // the innermost routine, which stands at its wait
    Wait wait;
    double until = 0;
    int began = 0; // the frame in which the wait began
    bool stepping = false;
    bool over = false;
};

/// Runs the routines of all components.
class Routines {
public:
    static RunningRoutine Start(Component& owner, Routine routine);
    static void StopOf(const Component& owner);
    /// Others may await routines of a component that ends: these stop there, and their callers fail.
    static void EndMembers();
    /// The pass after the frame steps, or the one that ends the frame.
    static void Pass(bool frameEnd);
    static void Clear();

private:
    friend class RunningRoutine;
    static void Step(RoutineRun& run);
    static void End(RoutineRun& run);
    static void EndMembers(RoutineRun& run);
};

} // namespace engine
