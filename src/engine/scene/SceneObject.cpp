/*
 * Keeps the tree of objects, their placement in space and the components that they own. A change
 * to the tree or to an active flag is written first and then handed to Hooks, which brings
 * visibility and component hooks into line with it. World matrices are worked out on demand and
 * cached; a change of placement drops the cache for the object and what hangs below it. Searches
 * walk the same child lists depth first, and component searches pass over those that have ended.
 */
#include "engine/scene/SceneObject.h"

#include "engine/base/Log.h"
#include "engine/scene/Copier.h"
#include "engine/scene/Hooks.h"

namespace engine {

std::vector<SceneObject*>& Roots(); // in Stage.cpp

namespace {

/// Searches ask this all the time, so each pair of classes is compared only once.
bool IsOf(const Component& component, const ComponentType& type) {
    enum Answer : uint8_t { Unknown, Yes, No };
    // Row 0 stays unused because asked == 0 means that a type has no row yet; the first type asked
    // about gets row 1.
    static std::vector<std::vector<Answer>> answers(1); // by type, then by the component's class
    if (!type.asked) {
        type.asked = uint16_t(answers.size());
        answers.emplace_back();
    }
    std::vector<Answer>& known = answers[type.asked];
    const size_t number = component.Class().number;
    // Rows grow as higher class numbers turn up, and the new entries start as Unknown, which is
    // zero.
    if (number >= known.size())
        known.resize(number + 1);
    if (known[number] == Unknown)
        known[number] = type.matches(component) ? Yes : No;
    return known[number] == Yes;
}

} // namespace

// Frees everything below as well, but does not take the object out of its siblings' list, so it
// has to be detached beforehand.
SceneObject::~SceneObject() {
    for (SceneObject* child : children)
        delete child;
    for (Component* component : components)
        delete component;
}

void SceneObject::SetName(std::string name) {
    this->name = std::move(name);
}

std::vector<SceneObject*>& SceneObject::Siblings() const {
    return parent ? parent->children : Roots();
}

// Both checks that can throw come before the first change, so a refused move leaves the tree as it
// was. Moving under an object that has ended ends this one too.
void SceneObject::Move(const Ref<SceneObject>& under) {
    if (under.Ended())
        return Hooks::End(*this);
    SceneObject* newParent = under.Get();
    if (!Alive() || newParent == parent)
        return;
    for (const SceneObject* above = newParent; above; above = above->parent)
        if (above == this)
            throw Failure(name + " cannot stand below itself");
    if (newParent && newParent->staged != staged)
        throw Failure(name + " cannot be moved there");
    // Siblings follows the parent field: this call gives the old list, and the one after the
    // assignment gives the new list.
    std::erase(Siblings(), this);
    parent = newParent;
    Siblings().push_back(this);
    PlacementChanged();
    const bool wasVisible = visible;
    Hooks::Refresh(*this);
    // Only what stayed visible throughout is told here; what appeared or vanished has been dealt
    // with by Refresh.
    if (wasVisible && visible)
        TellRehung();
}

void SceneObject::SetParent(const Ref<SceneObject>& parent, bool keepWorld) {
    if (!keepWorld)
        return Move(parent);
    // A copy, not a reference: World returns the cached matrix, which is overwritten once the
    // object has moved.
    const Mat4 before = World();
    const Quat turn = WorldRotation();
    const Vec3 size = ScaleOf(before);
    Move(parent);
    SetWorldPosition(Vec3(before[3]));
    SetWorldRotation(turn);
    if (!this->parent)
        return SetScale(size);
    // Divides axis by axis, so a world size of 2 under a parent of scale 4 becomes a local 0.5.
    // The lower bound keeps a parent flattened to zero from causing a division by zero.
    SetScale(size / glm::max(Vec3(1e-20f), ScaleOf(this->parent->World())));
}

void SceneObject::Attach(const Ref<SceneObject>& parent, const Vec3& position) {
    // The placement is set before the move, so hooks that the move runs already find the object in
    // its final place.
    SetScale(1);
    SetRotation(Quat(1, 0, 0, 0));
    SetPosition(position);
    Move(parent);
}

Ref<SceneObject> SceneObject::Child(int index) const {
    return index >= 0 && index < ChildCount() ? Ref<SceneObject>(children[index]) : nullptr;
}

Ref<SceneObject> SceneObject::Child(std::string_view name) const {
    for (SceneObject* child : children)
        if (child->name == name)
            return child;
    return {};
}

std::vector<Ref<SceneObject>> SceneObject::Children() const {
    return {children.begin(), children.end()};
}

int SceneObject::Index() const {
    const auto& siblings = Siblings();
    return int(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetIndex(int index) {
    auto& siblings = Siblings();
    // The index counts in the finished list. Moving A to 2 in A, B, C, D leaves B, C, D after the
    // erase and B, C, A, D after the insert.
    const int now = Index(), next = std::clamp(index, 0, int(siblings.size()) - 1);
    if (now == next)
        return;
    siblings.erase(siblings.begin() + now);
    siblings.insert(siblings.begin() + next, this);
    if (visible)
        TellRehung();
}

Ref<SceneObject> SceneObject::Find(std::string_view name) {
    if (this->name == name)
        return this;
    for (SceneObject* child : children)
        if (Ref<SceneObject> found = child->Find(name))
            return found;
    return {};
}

Ref<SceneObject> FindAmong(const std::vector<SceneObject*>& objects, std::string_view path) {
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    const std::string_view rest = slash == path.npos ? std::string_view() : path.substr(slash + 1);
    for (SceneObject* object : objects) {
        if (first == "**") {
            const std::vector<SceneObject*> alone{object};
            if (Ref<SceneObject> found = FindAmong(alone, rest))
                return found;
            if (Ref<SceneObject> found = object->FindPath(path))
                return found;
        } else if (object->Name() == first) {
            if (slash == path.npos)
                return object;
            // A failed branch does not end the search: with two siblings of the same name, the
            // second is tried when the rest of the path is not found below the first.
            if (Ref<SceneObject> found = object->FindPath(rest))
                return found;
        }
    }
    return {};
}

Ref<SceneObject> SceneObject::FindPath(std::string_view path) {
    return path.empty() ? nullptr : FindAmong(children, path);
}

std::string SceneObject::Path() const {
    return parent ? parent->Path() + "/" + name : name;
}

void SceneObject::SetActive(bool on) {
    if (active == on || !Alive())
        return;
    active = on;
    Hooks::Refresh(*this);
}

void SceneObject::SetLayer(int layer) {
    if (layer < 0 || layer > 31)
        throw Failure("there is no layer " + std::to_string(layer));
    this->layer = layer;
}

void SceneObject::SetLayerOfAll(int layer) {
    // Checks the range before anything changes, so a wrong layer throws with the whole tree
    // untouched.
    SetLayer(layer);
    for (SceneObject* child : children)
        child->SetLayerOfAll(layer);
}

void SceneObject::SetPosition(const Vec3& position) {
    if (this->position == position)
        return;
    this->position = position;
    PlacementChanged();
}

void SceneObject::SetRotation(const Quat& rotation) {
    if (this->rotation == rotation)
        return;
    this->rotation = rotation;
    PlacementChanged();
}

void SceneObject::SetScale(const Vec3& scale) {
    if (this->scale == scale)
        return;
    this->scale = scale;
    PlacementChanged();
}

/// An object whose place is not known has told its components already, and so have all below it.
void SceneObject::PlacementChanged() {
    if (!worldKnown)
        return;
    // Cleared before the hooks run, so a Moved hook that asks this object for its World gets the
    // new one.
    worldKnown = false;
    for (Component* component : components)
        if (component->info->hooks & ClassInfo::Moved)
            component->Moved();
    for (SceneObject* child : children)
        child->PlacementChanged();
}

void SceneObject::TellRehung() {
    // Goes by index and reads the size anew each time, because a hook may add components or
    // children while the loop runs.
    for (size_t i = 0; i < components.size(); ++i)
        if (components[i]->shown && components[i]->info->hooks & ClassInfo::Rehung)
            Guard(components[i]->info->name, [&] { components[i]->Rehung(); });
    for (size_t i = 0; i < children.size(); ++i)
        children[i]->TellRehung();
}

const Mat4& SceneObject::World() const {
    if (worldKnown)
        return world;
    const glm::mat3 turn = glm::mat3_cast(rotation);
    // The columns are the turned axes, each stretched by its scale, and then the position: a point
    // is scaled, turned and moved, in that order. Without a turn, x = 1 at scale 2 and position 5
    // lands at 7.
    const Mat4 local(Vec4(turn[0] * scale.x, 0), Vec4(turn[1] * scale.y, 0), Vec4(turn[2] * scale.z, 0),
                     Vec4(position, 1));
    // Asking the parent makes its matrix known too, so no known object is left below an unknown
    // one. PlacementChanged relies on this when it stops early.
    world = parent ? parent->World() * local : local;
    worldKnown = true;
    return world;
}

Quat SceneObject::WorldRotation() const {
    return parent ? parent->WorldRotation() * rotation : rotation;
}

void SceneObject::SetWorldPosition(const Vec3& position) {
    SetPosition(parent ? parent->ToLocal(position) : position);
}

void SceneObject::SetWorldRotation(const Quat& rotation) {
    // Takes the parent's turn off from the left: for a wanted 90 degrees under a parent turned by
    // 30 about the same axis, the local turn is 60.
    SetRotation(parent ? glm::inverse(parent->WorldRotation()) * rotation : rotation);
}

Vec3 SceneObject::ToWorld(const Vec3& point) const {
    return Vec3(World() * Vec4(point, 1));
}

Vec3 SceneObject::ToLocal(const Vec3& point) const {
    return Vec3(glm::inverse(World()) * Vec4(point, 1));
}

Component& SceneObject::Add(const ClassInfo& info) {
    if (!info.make)
        throw Failure(info.name + " cannot be added to an object");
    Component* component = info.make();
    // Owner and class are filled in before any hook can run. On an object that is alive but not
    // staged, no hook runs here.
    component->object = this;
    component->info = &info;
    components.push_back(component);
    if (!Alive())
        component->EndLife(); // it goes with the object, and nothing may call it later
    else if (staged)
        Hooks::EnterComponent(*component);
    return *component;
}

Component* SceneObject::Get(const ComponentType& type) const {
    // Ended components may still be in the list, so each search has to ask whether they are alive.
    for (Component* component : components)
        if (component->Alive() && IsOf(*component, type))
            return component;
    return nullptr;
}

Component* SceneObject::GetAbove(const ComponentType& type) const {
    for (const SceneObject* object = this; object; object = object->parent)
        if (Component* found = object->Get(type))
            return found;
    return nullptr;
}

Component* SceneObject::GetBelow(const ComponentType& type) const {
    if (Component* found = Get(type))
        return found;
    for (SceneObject* child : children)
        if (Component* found = child->GetBelow(type))
            return found;
    return nullptr;
}

void SceneObject::Gather(const ComponentType& type, bool hiddenToo, std::vector<Component*>& found) const {
    // A hidden object cuts off its whole branch, since nothing below it can be visible either.
    if (!hiddenToo && !visible)
        return;
    for (Component* component : components)
        if (component->Alive() && IsOf(*component, type))
            found.push_back(component);
    for (SceneObject* child : children)
        child->Gather(type, hiddenToo, found);
}

std::vector<Ref<Component>> SceneObject::Components() const {
    return {components.begin(), components.end()};
}

SceneObject& Create(std::string name, const Ref<SceneObject>& parent) {
    auto* object = new SceneObject(std::move(name));
    if (parent)
        object->layer = parent->layer;
    // The parent is passed on as a reference, because an ended parent and no parent are different
    // cases, as in Move. The layer is set first, so it is already right when the object enters.
    Copier::Enter(*object, parent);
    return *object;
}

void Destroy(const Ref<SceneObject>& object) {
    if (SceneObject* ending = object.Get())
        Hooks::End(*ending);
}

void Destroy(const Ref<Component>& component) {
    if (Component* ending = component.Get())
        Hooks::End(*ending);
}

void DestroyNow(const Ref<SceneObject>& object) {
    if (SceneObject* ending = object.Get())
        Hooks::EndNow(*ending);
}

} // namespace engine
