/*
 * Carries coroutines forward in stretches, from one wait to the next. Start wraps a routine in a
 * RoutineRun, lists it and takes its first step at once; awaiting a Wait then notes in the run
 * which handle stands still and until when. Pass steps the runs whose wait is over and afterwards
 * drops the ended ones. A chain of routines that await each other shares one run, so a single
 * entry in the list stands for the whole chain.
 */
#include "engine/scene/Routines.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Component.h"

namespace engine {
namespace {

using Run = std::shared_ptr<RoutineRun>;

std::vector<Run>& Runs() {
    static std::vector<Run> runs;
    return runs;
}

bool Ready(const RoutineRun& run, bool frameEnd) {
    if ((run.wait.kind == Wait::FrameEnd) != frameEnd)
        return false;
    if (!frameEnd && run.began == FrameNumber())
        return false;
    switch (run.wait.kind) {
    case Wait::GameSeconds:
        return GameTime() >= run.until;
    case Wait::RealSeconds:
        return RealTime() >= run.until;
    case Wait::Condition:
        return run.wait.condition();
    default:
        return true;
    }
}

} // namespace

void Wait::await_suspend(Routine::Handle routine) {
    RoutineRun& run = *routine.promise().run;
    run.waiting = routine;
    run.began = FrameNumber();
    run.until = seconds + (kind == RealSeconds ? RealTime() : GameTime());
    // The condition moves out of the coroutine's frame into the run, where Ready can ask it while
    // the routine is suspended.
    run.wait = std::move(*this);
}

void Routine::promise_type::BelongTo(Component& component) {
    member = &component;
    component.hasRoutines = true;
}

Routine::Handle Routine::Nested::await_suspend(Handle caller) {
    this->caller = caller;
    promise_type& promise = inner.handle.promise();
    promise.run = caller.promise().run;
    promise.awaited = this;
    return inner.handle;
}

void Routine::Nested::await_resume() const {
    // The caller is set only on suspending, so awaiting an empty routine passes quietly, while a
    // caller without an inner routine means that EndMembers destroyed it.
    if (caller && !inner)
        throw Failure("what was awaited has been destroyed");
    if (inner && inner.handle.promise().failure)
        std::rethrow_exception(inner.handle.promise().failure);
}

std::coroutine_handle<> Routine::promise_type::Finish::await_suspend(Handle routine) noexcept {
    if (const Nested* awaited = routine.promise().awaited)
        return awaited->caller;
    // The frame stays suspended at its end, so Step can still read the failure from the promise
    // before End frees it.
    routine.promise().run->over = true;
    return std::noop_coroutine();
}

RunningRoutine Routines::Start(Component& owner, Routine routine) {
    if (!routine)
        return {};
    auto run = std::make_shared<RoutineRun>();
    run->owner = &owner;
    run->waiting = routine.handle;
    run->routine = std::move(routine);
    run->waiting.promise().run = run.get();
    Runs().push_back(run);
    Step(*run);
    return RunningRoutine(run);
}

void Routines::Step(RoutineRun& run) {
    // While this is set, End only marks the run as over, since destroying a coroutine that is
    // executing is undefined; the End below then frees it.
    run.stepping = true;
    run.waiting.resume();
    run.stepping = false;
    if (!run.over)
        return EndMembers(run);
    if (std::exception_ptr failure = run.routine.handle.promise().failure)
        Guard(run.owner->Class().name, [&] { std::rethrow_exception(failure); });
    End(run);
}

void Routines::End(RoutineRun& run) {
    run.over = true;
    if (!run.stepping)
        run.routine = {}; // with all routines that it awaits
}

// Walks from the innermost routine outwards, so the last hit is the outermost one whose component
// has ended. If A awaits B, B awaits C and B's component has ended, B is destroyed together with
// C, and A stands next in line: its await throws when it is resumed. If A's own component has
// ended, the whole run ends.
void Routines::EndMembers(RoutineRun& run) {
    bool ended = false;
    Routine::Nested* outermost = nullptr;
    for (Routine::Handle at = run.waiting; at;) {
        const auto& promise = at.promise();
        if (promise.member && !promise.member->Alive()) {
            ended = true;
            outermost = promise.awaited;
        }
        at = promise.awaited ? promise.awaited->caller : nullptr;
    }
    if (!ended)
        return;
    if (!outermost)
        return End(run);
    run.waiting = outermost->caller;
    run.wait.kind = Wait::Frame; // its condition may be what is running now
    outermost->inner = {};
}

void Routines::EndMembers() {
    for (size_t i = 0; i < Runs().size(); ++i)
        if (const Run run = Runs()[i]; !run->over && !run->stepping)
            EndMembers(*run);
}

void Routines::StopOf(const Component& owner) {
    for (size_t i = 0; i < Runs().size(); ++i)
        if (const Run run = Runs()[i]; run->owner == &owner && !run->over)
            End(*run);
}

void Routines::Pass(bool frameEnd) {
    // A step may start others, which have had their first stretch.
    for (size_t i = 0, count = Runs().size(); i < count; ++i) {
        const Run run = Runs()[i];
        if (run->over)
            continue;
        bool ready = false;
        // A condition that throws ends its run without resuming it, and one that stops its own run
        // is caught by the second look at over.
        if (!Guard(run->owner->Class().name, [&] { ready = Ready(*run, frameEnd); }))
            End(*run);
        else if (ready && !run->over)
            Step(*run);
    }
    std::erase_if(Runs(), [](const Run& run) { return run->over; });
}

void Routines::Clear() {
    for (const Run& run : std::exchange(Runs(), {}))
        End(*run);
}

void RunningRoutine::Stop() {
    if (auto running = run.lock(); running && !running->over)
        Routines::End(*running);
}

bool RunningRoutine::Running() const {
    auto running = run.lock();
    return running && !running->over;
}

} // namespace engine
