#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <vector>

namespace engine {

/// Something to call later. One that belongs to a component is skipped once that component is gone,
/// so a message box may keep it without care. Two of the same operation of the same owner are equal.
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}
    /// An operation, with the values that it is to be called with.
    template <class T, class... Parameters, class... Values>
    Callback(T* owner, void (T::*operation)(Parameters...), Values... values)
        : owner(owner), owned(true), call([owner, operation, values...] { (owner->*operation)(values...); }) {
        if constexpr (sizeof...(Values) == 0)
            this->operation = reinterpret_cast<Plain>(operation);
    }
    Callback(Component* owner, std::function<void()> call) : owner(owner), owned(true), call(std::move(call)) {}
    /// Code that needs no owner.
    template <class Code>
    requires std::is_invocable_v<Code&> &&(!std::same_as<std::remove_cvref_t<Code>, Callback>)Callback(Code code)
        : call(std::move(code)) {}

    explicit operator bool() const { return bool(call); }
    /// Does nothing when there is nothing to call, or its owner is gone.
    void operator()() const {
        if (!call || (owned && !owner))
            return;
        auto kept = call; // the call may replace this very callback
        kept();
    }

    bool operator==(const Callback& other) const {
        return operation && operation == other.operation && owner == other.owner;
    }

private:
    using Plain = void (Component::*)();

    Ref<Component> owner;
    bool owned = false;
    Plain operation = nullptr;
    std::function<void()> call;
};

/// The callbacks of one widget event, called in order. Adding one that is already there changes nothing.
class Callbacks {
public:
    void Add(Callback callback);
    void Remove(const Callback& callback);
    void Clear() { list.clear(); }
    /// Drops all others.
    void Set(Callback callback);
    bool Empty() const { return list.empty(); }
    /// A callback may change the list and destroy the widget; one that throws is logged and ends alone.
    void operator()() const;

private:
    std::vector<Callback> list;
};

} // namespace engine
