/*
 * Passes a component's requests on to the parts that carry them out: its switch to Hooks, its
 * routines to Routines, its delayed calls to Calls.
 */
#include "engine/scene/Component.h"

#include "engine/scene/Calls.h"
#include "engine/scene/Hooks.h"
#include "engine/scene/Routines.h"

namespace engine {

Component::~Component() = default;

void Component::SetEnabled(bool on) {
    if (enabled == on)
        return;
    enabled = on;
    // The object is still unset while a component's constructor runs.
    if (object && object->staged)
        Hooks::Refresh(*this);
}

bool Component::Running() const {
    return enabled && object->Visible() && Alive();
}

RunningRoutine Component::Run(Routine routine) {
    // The component's own switch is not asked, so a disabled one can still start routines.
    if (!object->Visible() || !Alive())
        return {};
    hasRoutines = true;
    return Routines::Start(*this, std::move(routine));
}

void Component::StopRoutines() {
    Routines::StopOf(*this);
}

void Component::Schedule(Operation operation, float first, float interval) {
    if (!Alive())
        return;
    hasCalls = true;
    Calls::Add(*this, operation, first, interval);
}

void Component::Unschedule(Operation operation) {
    // Null stands for all operations; CancelCalls without arguments passes it.
    if (operation)
        Calls::Cancel(*this, operation);
    else
        Calls::CancelAll(*this);
}

bool Component::Scheduled(Operation operation) const {
    return Calls::Pending(*this, operation);
}

} // namespace engine
