/*
 * Names and runs the callbacks of widget events, and keeps track of whose event is being handled.
 * Calling a Callbacks list runs a snapshot of it, while a Sending object holds the sender that
 * EventSender reports for as long as it lives. Both nest, so handling one event may set off
 * another.
 */
#include "engine/scene/Callback.h"

#include "engine/base/Log.h"
#include "engine/scene/Description.h"

namespace engine {
namespace {

Ref<SceneObject>& Sender() {
    static Ref<SceneObject> sender;
    return sender;
}

} // namespace

Callback::Callback() = default;
Callback::Callback(const Callback& other) = default;
Callback::Callback(Callback&& other) noexcept = default;
Callback& Callback::operator=(const Callback& other) = default;
Callback& Callback::operator=(Callback&& other) noexcept = default;
Callback::~Callback() = default;

std::string Callback::Name() const {
    if (!owner || !operation)
        return {};
    const std::vector<ClassRecord::Operation>& known = owner->Class().Record().operations;
    const auto found = std::ranges::find(known, operation, &ClassRecord::Operation::operation);
    return found == known.end() ? "" : owner->Class().name + "." + found->name;
}

std::vector<std::string> Callbacks::Names() const {
    std::vector<std::string> names;
    for (const Callback& callback : list)
        names.push_back(callback.Name());
    return names;
}

void Callbacks::Add(Callback callback) {
    // Plain code has no operation and so equals nothing, itself included: added twice it runs
    // twice, and Remove cannot find it.
    if (callback && std::find(list.begin(), list.end(), callback) == list.end())
        list.push_back(std::move(callback));
}

void Callbacks::Remove(const Callback& callback) {
    std::erase(list, callback);
}

void Callbacks::Set(Callback callback) {
    list.clear();
    Add(std::move(callback));
}

void Callbacks::operator()() const {
    static std::vector<const Callbacks*> underWay;
    if (list.empty() || std::ranges::find(underWay, this) != underWay.end())
        return;
    underWay.push_back(this);
    // A callback may destroy this very object, so from here on only the copied list and the static
    // stack are touched.
    const auto now = list;
    for (const Callback& callback : now)
        Guard("a callback", callback);
    underWay.pop_back();
}

Ref<SceneObject> EventSender() {
    return Sender();
}

Sending::Sending(const Ref<SceneObject>& sender) : before(std::exchange(Sender(), sender)) {}

Sending::~Sending() {
    // Puts the outer event's sender back when events nest.
    Sender() = before;
}

} // namespace engine
