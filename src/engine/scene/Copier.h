#pragma once

#include "engine/scene/Callback.h"
#include "engine/scene/SceneObject.h"

namespace engine {

/// Copies trees. While it works, every original knows its copy, so that references can be led into it.
class Copier {
public:
    /// A copy that is not on the stage yet; none of its hooks has run.
    static SceneObject* CopyTree(const SceneObject& original);
    static SceneObject* NewObject(std::string name, SceneObject* parent);
    static void Delete(SceneObject* loose) { delete loose; }
    /// Puts a loose tree under a parent, or at the root, and runs its hooks.
    static void Enter(SceneObject& tree, const Ref<SceneObject>& parent);

    /// Brings copies of all children of a stored scene onto the stage as roots.
    static void EnterScene(const SceneObject& scene);

    /// The copy of something in the tree that is being copied; anything else is itself.
    static SceneObject* Lead(SceneObject* object) { return object && object->copy ? object->copy : object; }
    static Component* Lead(Component* component) { return component && component->copy ? component->copy : component; }
    /// Operations of the copied tree are led into the copy; code that belongs to the original stays behind.
    static void CopyCallbacks(Callbacks& to, const Callbacks& from);

private:
    static SceneObject* CopyShape(const SceneObject& original, SceneObject* parent);
    static void CopyFields(const SceneObject& original);
    static void Forget(const SceneObject& original);
};

} // namespace engine
