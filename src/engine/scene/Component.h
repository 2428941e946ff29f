#pragma once

#include "engine/base/Ref.h"
#include "engine/scene/Routine.h"

#include <cstdint>

namespace engine {

class SceneObject;
struct ClassInfo;
class Description;

/// What gives a scene object its behaviour. A class overrides only the hooks that it needs; a hook
/// that throws is logged and ends alone. Hooks may show, hide and destroy, themselves included.
class Component : public Tracked {
public:
    virtual ~Component();

    SceneObject& Object() const { return *object; }
    const ClassInfo& Class() const { return *info; }

    /// The component's own switch. While it is off, the component counts as hidden, but its
    /// routines and delayed calls go on.
    bool Enabled() const { return enabled; }
    virtual void SetEnabled(bool on);
    /// Switched on, and its object visible with all its parents.
    bool Running() const;

    /// Starts a routine: it runs at once up to its first wait, and ends when this component's object
    /// is hidden or destroyed. On a hidden object nothing starts.
    RunningRoutine Run(Routine routine);
    void StopRoutines();

    /// Calls an operation of this component later. Calls go on while it is hidden, end with it, and
    /// never happen inside the call that asks for them.
    template <class T> void CallLater(void (T::*operation)(), float seconds) { Schedule(Own(operation), seconds, -1); }
    /// First after `first` seconds, then every `interval`; intervals shorter than a frame catch up.
    template <class T> void CallEvery(void (T::*operation)(), float first, float interval) {
        Schedule(Own(operation), first, interval);
    }
    template <class T> void CancelCalls(void (T::*operation)()) { Unschedule(Own(operation)); }
    template <class T> bool HasCalls(void (T::*operation)()) const { return Scheduled(Own(operation)); }
    void CancelCalls() { Unschedule(nullptr); }

    /// Names the fields that templates fill and the operations that their buttons call.
    static void Describe(Description&) {}

    // The hooks, in the order in which they come.

    /// Once, inside the call that adds or copies the component; on an object that starts inactive,
    /// at its first activation.
    virtual void Created() {}
    /// Each time it becomes visible with all its parents, before the call that caused it returns.
    virtual void Shown() {}
    /// Once, before its first frame step.
    virtual void Started() {}
    /// Every frame while visible; older components first.
    virtual void Frame() {}
    virtual void LateFrame() {}
    virtual void Hidden() {}
    virtual void Destroyed() {}

    /// The object, or one above it, has changed its place, turn or scale since the place was last read.
    virtual void Moved() {}
    /// The object, or one above it, has another parent or another place among its siblings, and was
    /// visible all the while.
    virtual void Rehung() {}
    /// The program came to the front (true) or left it.
    virtual void FocusChanged(bool /*gained*/) {}
    virtual void Paused(bool /*paused*/) {}
    /// The program is about to end.
    virtual void Quitting() {}

protected:
    Component() = default;

    /// Widget state, added clips and the like that no described field carries; called on the copy.
    virtual void CopyState(const Component& /*from*/) {}

private:
    friend class SceneObject;
    friend class Hooks;
    friend class Copier;
    friend class Routine;
    using Operation = void (Component::*)();

    template <class T> static Operation Own(void (T::*operation)()) { return static_cast<Operation>(operation); }
    void Schedule(Operation operation, float first, float interval);
    void Unschedule(Operation operation);
    bool Scheduled(Operation operation) const;

    SceneObject* object = nullptr;
    const ClassInfo* info = nullptr;
    mutable Component* copy = nullptr; // while a tree is being copied
    bool enabled = true;
    bool created = false;
    bool shown = false;
    bool started = false;
    bool waitsForStart = false;
    bool hasRoutines = false;
    bool hasCalls = false;
};

} // namespace engine
