#pragma once

#include "engine/base/Array.h"
#include "engine/base/Maths.h"
#include "engine/base/Ref.h"
#include "engine/scene/ClassInfo.h"
#include "engine/scene/Component.h"

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// A named thing in a scene: its place in the tree and in space, and the components that make it do
/// something. Names are data: screens, bones, buttons and effects are found by them, and a copy has
/// exactly the original's name.
class SceneObject final : public Tracked {
public:
    const std::string& Name() const { return name; }
    void SetName(std::string name);

    // The tree. What has been destroyed is no longer in it.

    Ref<SceneObject> Parent() const { return parent; }
    /// Under another object, or at the scene's root. Keeps the local placement, or the one in the world.
    void SetParent(const Ref<SceneObject>& parent, bool keepWorld = false);
    /// Under a parent at the local position, without turn, at scale 1.
    void Attach(const Ref<SceneObject>& parent, const Vec3& position = {0, 0, 0});

    int ChildCount() const { return int(children.size()); }
    Ref<SceneObject> Child(int index) const; // missing when there is none
    Ref<SceneObject> Child(std::string_view name) const;
    /// The children as they are now; the list stays whole while they are moved or destroyed.
    std::vector<Ref<SceneObject>> Children() const;
    /// The place among the siblings.
    int Index() const;
    void SetIndex(int index);

    /// Depth first, this object itself first, hidden ones included.
    Ref<SceneObject> Find(std::string_view name);
    /// Names joined by '/', from a child on; "**" stands for any names between. The first match in tree order.
    Ref<SceneObject> FindPath(std::string_view path);
    std::string Path() const;

    // Visibility

    /// The object's own flag, whatever its parents do.
    bool Active() const { return active; }
    /// Runs the hooks of everything that appears or vanishes before it returns.
    void SetActive(bool on);
    /// Active with all its parents.
    bool Visible() const { return visible; }

    int Layer() const { return layer; }
    void SetLayer(int layer);      // 0 to 31
    void SetLayerOfAll(int layer); // this object and all below it

    // Placement: x right, y up, z forward; angles in degrees, clockwise from above, 0 = forward.

    const Vec3& Position() const { return position; }
    void SetPosition(const Vec3& position);
    const Quat& Rotation() const { return rotation; }
    void SetRotation(const Quat& rotation);
    Vec3 Angles() const { return ToAngles(rotation); }
    void SetAngles(const Vec3& degrees) { SetRotation(FromAngles(degrees)); }
    const Vec3& Scale() const { return scale; }
    void SetScale(const Vec3& scale);
    void SetScale(float scale) { SetScale(Vec3(scale)); }

    const Mat4& World() const; // from this object's space to the world's
    Vec3 WorldPosition() const { return Vec3(World()[3]); }
    void SetWorldPosition(const Vec3& position);
    Quat WorldRotation() const;
    void SetWorldRotation(const Quat& rotation);
    Vec3 Forward() const { return WorldRotation() * Vec3(0, 0, 1); }
    Vec3 Right() const { return WorldRotation() * Vec3(1, 0, 0); }
    Vec3 Up() const { return WorldRotation() * Vec3(0, 1, 0); }
    Vec3 ToWorld(const Vec3& point) const;
    Vec3 ToLocal(const Vec3& point) const;

    // Components. A class finds itself and whatever derives from it.

    template <class T> T& Add() { return static_cast<T&>(Add(ClassOf<T>())); }
    Component& Add(const ClassInfo& info);

    template <class T> Ref<T> Get() const { return static_cast<T*>(Get(TypeOf<T>)); }
    template <class T> T& GetOrAdd() {
        Ref<T> found = Get<T>();
        return found ? *found : Add<T>();
    }
    /// On this object or the nearest one above that has it.
    template <class T> Ref<T> GetAbove() const { return static_cast<T*>(GetAbove(TypeOf<T>)); }
    /// On this object or the first one below, in tree order, hidden ones included.
    template <class T> Ref<T> GetBelow() const { return static_cast<T*>(GetBelow(TypeOf<T>)); }
    /// All on this object and below, in tree order.
    template <class T> std::vector<Ref<T>> All(bool hiddenToo = true) const {
        std::vector<Component*> found;
        Gather(TypeOf<T>, hiddenToo, found);
        std::vector<Ref<T>> all(found.size());
        for (size_t i = 0; i < found.size(); ++i)
            all[i] = static_cast<T*>(found[i]);
        return all;
    }

    // The same by a type that is known at run time; null when there is none.
    Component* Get(const ComponentType& type) const;
    Component* GetAbove(const ComponentType& type) const;
    Component* GetBelow(const ComponentType& type) const;
    std::vector<Ref<Component>> Components() const;

private:
    friend class Component;
    friend class Hooks;
    friend class Copier;
    friend struct Scenes;
    friend void KeepAcrossScenes(SceneObject& object);
    friend SceneObject& Create(std::string name, const Ref<SceneObject>& parent);

    explicit SceneObject(std::string name) : name(std::move(name)) {}
    ~SceneObject();

    void Gather(const ComponentType& type, bool hiddenToo, std::vector<Component*>& found) const;
    void PlacementChanged();
    void TellRehung();
    std::vector<SceneObject*>& Siblings() const;
    void Move(const Ref<SceneObject>& under);

    std::string name;
    SceneObject* parent = nullptr;
    std::vector<SceneObject*> children;
    std::vector<Component*> components;

    Vec3 position{0, 0, 0};
    Quat rotation{1, 0, 0, 0};
    Vec3 scale{1, 1, 1};
    mutable Mat4 world{1};
    mutable bool worldKnown = false;

    bool active = true;
    bool visible = false;
    bool staged = false; // on the stage, and not part of a stored template
    bool kept = false;   // survives scene changes
    int layer = 0;
    mutable SceneObject* copy = nullptr; // while a tree is being copied
};

/// As SceneObject::FindPath, but the first name is one of these objects'.
Ref<SceneObject> FindAmong(const std::vector<SceneObject*>& objects, std::string_view path);

/// A new object with no components, at the scene's root or under a parent. Like everything that is put under an
/// object which has ended, it ends then: a handler may build on after its screen has gone.
SceneObject& Create(std::string name, const Ref<SceneObject>& parent = {});
/// A copy of the whole tree, live or template, with its described fields, widget state and clips as they are;
/// references inside it point into the copy. One without a layer takes its parent's. Its Created and Shown hooks have
/// run on return.
SceneObject& Copy(const SceneObject& original, const Ref<SceneObject>& parent = {});
/// The same, but inactive: to be filled before its first hook runs.
SceneObject& CopyInactive(const SceneObject& original, const Ref<SceneObject>& parent = {});

/// Hides, then detaches: no search, child list or reference sees the object from then on. Code that
/// runs on it may finish; it is freed when the frame's work is done. A missing object is ignored.
void Destroy(const Ref<SceneObject>& object);
void Destroy(const Ref<Component>& component);
/// Nothing changes until the time has come.
void Destroy(const Ref<SceneObject>& object, float seconds);
/// Detached now, visible until the time has come.
void SafeDestroy(const Ref<SceneObject>& object, float seconds = 0);
/// For the rare case that cannot wait: using a reference to it throws from now on.
void DestroyNow(const Ref<SceneObject>& object);

} // namespace engine
