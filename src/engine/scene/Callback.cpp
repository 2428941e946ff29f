#include "engine/scene/Callback.h"

#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"

namespace engine {
namespace {

Ref<SceneObject>& Sender() {
    static Ref<SceneObject> sender;
    return sender;
}

} // namespace

void Callbacks::Add(Callback callback) {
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
    if (list.empty())
        return;
    const auto now = list;
    for (const Callback& callback : now)
        Guard("a callback", callback);
}

Ref<SceneObject> EventSender() {
    return Sender();
}

Sending::Sending(const Ref<SceneObject>& sender) : before(std::exchange(Sender(), sender)) {}

Sending::~Sending() {
    Sender() = before;
}

} // namespace engine
