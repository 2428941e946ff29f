#pragma once

#include "engine/scene/Component.h"

#include <functional>
#include <memory>
#include <string>
#include <tuple>
#include <vector>

namespace engine {

/// Something to call later. One that belongs to a component is skipped once that component is gone,
/// so a message box may keep it without care. Two of the same operation of the same owner with equal
/// values are equal.
class Callback {
public:
    // Not inline: screens hand callbacks on all the time.
    Callback();
    Callback(std::nullptr_t) : Callback() {}
    Callback(const Callback& other);
    Callback(Callback&& other) noexcept;
    Callback& operator=(const Callback& other);
    Callback& operator=(Callback&& other) noexcept;
    ~Callback();
    /// An operation, with the values that it is to be called with.
    template <class T, class... Parameters, class... Values>
    requires std::derived_from<T, Component> Callback(T* owner, void (T::*operation)(Parameters...), Values... values)
        : owner(owner), owned(true), bound(true),
          operation(reinterpret_cast<Operation>(static_cast<void (Component::*)(Parameters...)>(operation))),
          call([operation](Component* owner, const void* values) {
              const auto run = [&](const Values&... values) { (static_cast<T*>(owner)->*operation)(values...); };
              if constexpr (sizeof...(Values) == 0)
                  run();
              else
                  std::apply(run, *static_cast<const std::tuple<Values...>*>(values));
          }) {
        if constexpr (sizeof...(Values) > 0)
            SetValues(std::make_shared<std::tuple<Values...>>(std::move(values)...), nullptr);
    }
    template <class Code>
    requires std::is_invocable_v<Code&> Callback(Component* owner, Code code)
        : owner(owner), owned(true), call([code = std::move(code)](Component*, const void*) mutable { code(); }) {}
    /// Code that needs no owner.
    template <class Code>
    requires(std::is_invocable_v<Code&> && !std::same_as<Code, Callback>) Callback(Code code)
        : call([code = std::move(code)](Component*, const void*) mutable { code(); }) {}

    explicit operator bool() const { return bool(call); }
    bool HasLostOwner() const { return owned && !owner; }
    /// Does nothing when there is nothing to call, or its owner is gone.
    void operator()() const {
        if (!call || (owned && !owner))
            return;
        auto kept = call; // the call may replace this very callback
        const auto with = values;
        kept(owner.Get(), with.get());
    }

    bool operator==(const Callback& other) const {
        return operation && operation == other.operation && owner == other.owner && sameValues == other.sameValues &&
               (values == other.values || (sameValues && sameValues(values.get(), other.values.get())));
    }

    /// Which described operation it calls, as "UIShop.OnClickGoldShop"; empty for any other code.
    std::string Name() const;

    // What templates bind: an operation with values that copies take along.
    using Operation = void (Component::*)();
    using Call = std::function<void(Component* owner, const void* values)>;
    using CopyValues = std::shared_ptr<void> (*)(const void* values);
    static Callback Bound(Component& owner, Operation operation, Call call) {
        Callback made;
        made.owner = owner;
        made.owned = made.bound = true;
        made.operation = operation;
        made.call = std::move(call);
        return made;
    }
    /// Copies share them where none is given to copy them.
    template <class... Values> void SetValues(std::shared_ptr<std::tuple<Values...>> values, CopyValues copy) {
        this->values = std::move(values);
        copyValues = copy;
        if constexpr ((std::equality_comparable<Values> && ...))
            sameValues = [](const void* a, const void* b) {
                using Kept = const std::tuple<Values...>*;
                return *static_cast<Kept>(a) == *static_cast<Kept>(b);
            };
    }

private:
    friend class Copier;

    Ref<Component> owner;
    bool owned = false;
    bool bound = false; // to an operation, which a copy of the owner has too
    Operation operation = nullptr;
    Call call;
    std::shared_ptr<void> values;
    CopyValues copyValues = nullptr;
    bool (*sameValues)(const void* a, const void* b) = nullptr;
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
    std::vector<std::string> Names() const; // as above
    /// A callback may change the list and destroy the widget; one that throws is logged and ends alone.
    /// Called again from one of its own callbacks it does nothing, so that these may set the widget's value.
    void operator()() const;

private:
    friend class Copier;
    std::vector<Callback> list;
};

/// The object whose event is being handled; missing outside handlers.
Ref<SceneObject> EventSender();

/// Names the sender while its event is handled.
class Sending {
public:
    explicit Sending(const Ref<SceneObject>& sender);
    ~Sending();
    Sending(const Sending&) = delete;

private:
    Ref<SceneObject> before;
};

} // namespace engine
