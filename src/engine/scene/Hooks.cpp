/*
 * Drives components through their lives: created, shown, started, called each frame, hidden and
 * destroyed. A change of visibility is first worked out for the whole tree while the affected
 * components are collected; the hooks run afterwards, so they cannot disturb that walk. Ending a
 * thing marks it as no longer alive and queues it, and Free deletes it later, which keeps the
 * pointers in the shared lists valid meanwhile. Free must therefore not be called from within a
 * hook or one of the Run loops.
 */
#include "engine/scene/Hooks.h"

#include "engine/base/Log.h"
#include "engine/scene/Calls.h"
#include "engine/scene/Routines.h"
#include "engine/scene/Stage.h"

namespace engine {
namespace {

// Plain pointers: what has ended may still stand in the first three lists until Free sweeps them.
struct Lists {
    std::vector<Component*> frames, lateFrames; // in the order of their making
    std::vector<Component*> starts;
    std::vector<SceneObject*> endedObjects;
    std::vector<Component*> endedComponents;
};

Lists& Kept() {
    static Lists lists;
    return lists;
}

} // namespace

// Takes in the whole tree, hidden parts too, since the frame loops test for themselves who is
// shown. A second call for the same tree would enter its components twice.
void Hooks::Register(SceneObject& tree) {
    tree.staged = true;
    for (Component* component : tree.components) {
        if (component->info->hooks & ClassInfo::Frame)
            Kept().frames.push_back(component);
        if (component->info->hooks & ClassInfo::LateFrame)
            Kept().lateFrames.push_back(component);
    }
    for (SceneObject* child : tree.children)
        Register(*child);
}

void Hooks::Enter(const std::vector<SceneObject*>& trees) {
    std::vector<Component*> changed;
    for (SceneObject* tree : trees) {
        Register(*tree);
        // All trees get their visibility before the first hook runs, so a hook in one of them
        // already finds the others visible.
        SetVisible(*tree, tree->active && (!tree->parent || tree->parent->visible), changed);
    }
    Tell(changed);
}

// Meant for a component that joins an object already registered; a later Register of that object
// would list it again.
void Hooks::EnterComponent(Component& component) {
    if (component.info->hooks & ClassInfo::Frame)
        Kept().frames.push_back(&component);
    if (component.info->hooks & ClassInfo::LateFrame)
        Kept().lateFrames.push_back(&component);
    Refresh(component);
}

// Stops at an object that does not change, because everything below it is then right as well:
// under a hidden parent an inactive child was hidden before and stays so. No hook runs in here.
bool Hooks::SetVisible(SceneObject& object, bool visible, std::vector<Component*>& changed) {
    if (object.visible == visible)
        return false;
    object.visible = visible;
    changed.insert(changed.end(), object.components.begin(), object.components.end());
    for (SceneObject* child : object.children)
        SetVisible(*child, visible && child->active, changed);
    return true;
}

void Hooks::Refresh(SceneObject& object) {
    std::vector<Component*> changed;
    const bool visible = object.staged && object.active && (!object.parent || object.parent->visible);
    if (SetVisible(object, visible, changed))
        Tell(changed);
}

/// All Created come before the first Shown, so that a hook finds its neighbours ready.
void Hooks::Tell(const std::vector<Component*>& changed) {
    for (Component* component : changed)
        Create(*component);
    for (Component* component : changed)
        Tell(*component);
}

void Hooks::Refresh(Component& component) {
    Create(component);
    Tell(component);
}

// Created runs once in a life, and not before the object is first visible. The mark is set before
// the call, so a hook that causes another Refresh does not get here twice.
void Hooks::Create(Component& component) {
    if (component.created || !component.object->visible || !component.Alive())
        return;
    component.created = true;
    Guard(component.info->name, [&] { component.Created(); });
}

void Hooks::Tell(Component& component) {
    const bool visible = component.object->visible && component.Alive();
    // Routines stop when the object is hidden or the component has ended, but not when the
    // component is merely disabled.
    if (!visible && component.hasRoutines)
        Routines::StopOf(component);
    // A disabled component on a visible object counts as hidden. Comparing with the state last
    // told lets repeated calls pass without a hook.
    const bool shown = visible && component.enabled && component.created;
    if (component.shown == shown)
        return;
    component.shown = shown;
    // Started is only queued here; waitsForStart keeps a component that is hidden and shown again
    // before RunStarts from being queued twice.
    if (shown && !component.started && !component.waitsForStart) {
        component.waitsForStart = true;
        Kept().starts.push_back(&component);
    }
    Guard(component.info->name, [&] { shown ? component.Shown() : component.Hidden(); });
}

void Hooks::RunStarts() {
    auto& starts = Kept().starts;
    if (starts.empty())
        return;
    // A Started hook may bring others, whose turn is now too.
    for (size_t i = 0; i < starts.size(); ++i) {
        // Taken by index, since a hook may add to this same vector and move its storage.
        Component* component = starts[i];
        component->waitsForStart = false;
        if (!component->shown || component->started) // a hidden one asks again when it is shown
            continue;
        // Set even without a Started hook, because the frame loops leave out whatever has not
        // started.
        component->started = true;
        if (component->info->hooks & ClassInfo::Started)
            Guard(component->info->name, [&] { component->Started(); });
    }
    starts.clear();
}

void Hooks::RunFrames() {
    auto& frames = Kept().frames;
    // The count is fixed in advance, so what is added during the pass waits for the next one.
    // Testing started keeps Frame from coming before Started.
    for (size_t i = 0, count = frames.size(); i < count; ++i)
        if (Component* component = frames[i]; component->shown && component->started)
            Guard(component->info->name, [&] { component->Frame(); });
}

void Hooks::RunLateFrames() {
    auto& frames = Kept().lateFrames;
    for (size_t i = 0, count = frames.size(); i < count; ++i)
        if (Component* component = frames[i]; component->shown && component->started)
            Guard(component->info->name, [&] { component->LateFrame(); });
}

// Hides first, so that Hidden hooks run while the object is still alive and in its tree; only then
// is it taken out and its life ended.
void Hooks::End(SceneObject& object) {
    if (!object.Alive())
        return;
    object.active = false;
    Refresh(object);
    if (!object.Alive()) // by one of its own Hidden hooks
        return;
    ForAll(object, [](Component& component) { Tell(component); }); // where such a hook came before its neighbours'
    std::erase(object.Siblings(), &object);
    object.parent = nullptr;
    EndTree(object);
    // Only the top object is queued; EndTree queues neither the children nor the components.
    Kept().endedObjects.push_back(&object);
}

void Hooks::EndTree(SceneObject& object) {
    object.EndLife();
    object.visible = false; // a Hidden hook may have shown it again
    // A Destroyed hook may end or take away others of these lists.
    for (Component* component : std::vector(object.components))
        Forget(*component);
    // The copied list may name a child that a hook has since moved or ended; its parent is then
    // another or null, and it is passed over.
    for (SceneObject* child : std::vector(object.children))
        if (child->parent == &object)
            EndTree(*child);
}

/// The last of a component's life: references test false, calls and routines end, and it is told so.
void Hooks::Forget(Component& component) {
    if (!component.Alive())
        return;
    // Comes before Tell, which then sees the component as not alive, stops its routines and runs
    // Hidden if it was still shown.
    component.EndLife();
    Tell(component);
    if (component.hasRoutines)
        Routines::EndMembers();
    if (component.hasCalls)
        Calls::CancelAll(component);
    // Destroyed answers Created: a component that was never visible gets neither.
    if (component.created)
        Guard(component.info->name, [&] { component.Destroyed(); });
}

// Disabling first gives the component its Hidden while references to it still hold; Forget then
// finds it hidden already.
void Hooks::End(Component& component) {
    if (!component.Alive())
        return;
    component.enabled = false;
    Tell(component);
    if (!component.Alive()) // by its own Hidden hook
        return;
    Forget(component);
    std::erase(component.object->components, &component);
    Kept().endedComponents.push_back(&component);
}

// FreeLife follows at once for the object and all that still hangs below it, after their hooks
// have run; deletion itself still waits for Free.
void Hooks::EndNow(SceneObject& object) {
    End(object);
    ForAll(object, [](Component& component) { component.FreeLife(); });
    object.FreeLife();
}

// Collects before calling, because a call may change the trees being walked; one that ended
// through an earlier call is skipped.
void Hooks::ForAllCreated(const std::function<void(Component&)>& call) {
    std::vector<Component*> all;
    for (const Ref<SceneObject>& root : RootObjects())
        ForAll(*root, [&](Component& component) {
            if (component.created)
                all.push_back(&component);
        });
    for (Component* component : all)
        if (component->Alive())
            Guard(component->info->name, [&] { call(*component); });
}

void Hooks::Free() {
    Lists& lists = Kept();
    if (lists.endedObjects.empty() && lists.endedComponents.empty())
        return;
    // The sweep must come before the deletes, as Alive reads the component itself. It also catches
    // components of ended trees, which are not queued one by one.
    const auto ended = [](const Component* component) { return !component->Alive(); };
    std::erase_if(lists.frames, ended);
    std::erase_if(lists.lateFrames, ended);
    std::erase_if(lists.starts, ended);
    // What a destructor destroys in its turn waits for the next time.
    for (Component* component : std::exchange(lists.endedComponents, {}))
        delete component;
    for (SceneObject* object : std::exchange(lists.endedObjects, {}))
        delete object;
}

} // namespace engine
