#pragma once

#include "engine/scene/SceneObject.h"

#include <functional>
#include <vector>

namespace engine {

/// Keeps what every component has been told in step with what is true: who was created, who is shown,
/// who steps each frame, and who waits to be freed.
class Hooks {
public:
    /// Brings loose trees onto the stage, all of them before the first hook runs.
    static void Enter(const std::vector<SceneObject*>& trees);
    static void EnterComponent(Component& component);
    /// After an active flag or a parent changed: runs the hooks of all that appeared or vanished.
    static void Refresh(SceneObject& object);
    static void Refresh(Component& component);
    /// Hides, detaches and ends. Memory lasts until Free.
    static void End(SceneObject& object);
    static void End(Component& component);
    static void EndNow(SceneObject& object);

    static void RunStarts();
    static void RunFrames();
    static void RunLateFrames();
    static void Free();

    /// Every component of a tree, hidden ones included.
    template <class Call> static void ForAll(const SceneObject& object, const Call& call) {
        for (size_t i = 0; i < object.components.size(); ++i)
            call(*object.components[i]);
        for (size_t i = 0; i < object.children.size(); ++i)
            ForAll(*object.children[i], call);
    }

    /// Every component on the stage that has been created; a failure ends only its own call.
    static void ForAllCreated(const std::function<void(Component&)>& call);

private:
    static bool SetVisible(SceneObject& object, bool visible, std::vector<Component*>& changed);
    static void Register(SceneObject& tree);
    static void Create(Component& component);
    static void Tell(Component& component);
    static void Tell(const std::vector<Component*>& changed);
    static void EndTree(SceneObject& object);
    static void Forget(Component& component);
};

} // namespace engine
