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

Callback::Callback() = default;
Callback::Callback(const Callback& other) = default;
Callback::Callback(Callback&& other) noexcept = default;
Callback& Callback::operator=(const Callback& other) = default;
Callback& Callback::operator=(Callback&& other) noexcept = default;
Callback::~Callback() = default;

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
    static std::vector<const Callbacks*> underWay;
    if (list.empty() || std::ranges::find(underWay, this) != underWay.end())
        return;
    underWay.push_back(this);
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
    Sender() = before;
}

} // namespace engine
