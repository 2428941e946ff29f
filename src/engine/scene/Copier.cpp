/*
 * Copies object trees and puts the copies into the scene. CopyTree goes over the original twice:
 * CopyShape makes the objects and components and notes each copy in its original, then CopyFields
 * fills them, when every possible target inside the tree already has its copy. Forget clears those
 * notes again. Until Enter or EnterScene hangs the finished tree in its place and hands it to
 * Hooks, the copy belongs to the caller.
 */
#include "engine/scene/Copier.h"

#include "engine/scene/Description.h"
#include "engine/scene/Hooks.h"

namespace engine {

SceneObject* Copier::NewObject(std::string name, SceneObject* parent) {
    auto* object = new SceneObject(std::move(name));
    object->parent = parent;
    if (parent)
        parent->children.push_back(object);
    return object;
}

SceneObject* Copier::CopyShape(const SceneObject& original, SceneObject* parent) {
    SceneObject* copy = NewObject(original.name, parent);
    copy->position = original.position;
    copy->rotation = original.rotation;
    copy->scale = original.scale;
    copy->active = original.active;
    copy->layer = original.layer;
    original.copy = copy;
    copy->components.reserve(original.components.size());
    for (Component* component : original.components) {
        // The constructor runs before object and info are set. Flags such as created, shown and
        // hasCalls are not taken over, so the copy starts its own life and inherits no pending
        // calls.
        component->copy = component->info->make();
        component->copy->object = copy;
        component->copy->info = component->info;
        component->copy->enabled = component->enabled;
        copy->components.push_back(component->copy);
    }
    copy->children.reserve(original.children.size());
    for (SceneObject* child : original.children)
        CopyShape(*child, copy);
    return copy;
}

void Copier::CopyFields(const SceneObject& original) {
    for (Component* component : original.components) {
        for (const ClassRecord::Field& field : component->info->Record().fields)
            field.kind->copy(field.In(component->copy), field.In(component));
        // This component's described fields are filled by now, but those of components further on
        // in the tree are not.
        component->copy->CopyState(*component);
    }
    for (SceneObject* child : original.children)
        CopyFields(*child);
}

void Copier::Forget(const SceneObject& original) {
    original.copy = nullptr;
    for (Component* component : original.components)
        component->copy = nullptr;
    for (SceneObject* child : original.children)
        Forget(*child);
}

SceneObject* Copier::CopyTree(const SceneObject& original) {
    SceneObject* copy = CopyShape(original, nullptr);
    try {
        CopyFields(original);
    } catch (...) {
        // The originals must not keep pointers to the copies that are deleted next.
        Forget(original);
        delete copy;
        throw;
    }
    Forget(original);
    return copy;
}

void Copier::CopyCallbacks(Callbacks& to, const Callbacks& from) {
    to.list.clear();
    for (const Callback& callback : from.list) {
        Component* owner = callback.owner.Get();
        Component* led = Lead(owner);
        // A bound operation is handed its owner at each call, so it can be led to the copy. Plain
        // code ignores that argument and may have captured the original, so it is left out when
        // its owner has a copy.
        if (led != owner && !callback.bound)
            continue;
        Callback copy = callback;
        copy.owner = led;
        // Without copyValues the copy goes on sharing the original's values.
        if (copy.copyValues)
            copy.values = copy.copyValues(copy.values.get());
        to.list.push_back(std::move(copy));
    }
}

void Copier::Enter(SceneObject& tree, const Ref<SceneObject>& parent) {
    if (parent.Ended())
        return Hooks::End(tree);
    // Layer 0 counts as not chosen: under a parent on layer 5 such a tree takes 5, while one on
    // layer 3 keeps 3.
    if (parent && tree.layer == 0)
        tree.SetLayerOfAll(parent->layer);
    tree.parent = parent.Get();
    tree.Siblings().push_back(&tree);
    // Under a parent that is not staged the tree is only hung in, and no hooks are set off.
    if (!parent || parent->staged)
        Hooks::Enter({&tree});
}

void Copier::EnterScene(const SceneObject& scene) {
    SceneObject* copy = CopyTree(scene);
    // The scene's top object is a mere holder. Its children are taken out before it is deleted,
    // and all of them are linked as roots before the first hook can run.
    const std::vector<SceneObject*> roots = std::exchange(copy->children, {});
    delete copy;
    for (SceneObject* root : roots) {
        root->parent = nullptr;
        root->Siblings().push_back(root);
    }
    Hooks::Enter(roots);
}

SceneObject& Copy(const SceneObject& original, const Ref<SceneObject>& parent) {
    SceneObject* copy = Copier::CopyTree(original);
    Copier::Enter(*copy, parent);
    return *copy;
}

SceneObject& CopyInactive(const SceneObject& original, const Ref<SceneObject>& parent) {
    SceneObject* copy = Copier::CopyTree(original);
    // Switched off before it enters, so that the hooks of entering already find it inactive.
    copy->SetActive(false);
    Copier::Enter(*copy, parent);
    return *copy;
}

} // namespace engine
