#pragma once

#include "engine/base/Ref.h"

#include <concepts>
#include <type_traits>
#include <typeinfo>

/// Somebody who wants to hear of an event: an operation of an owner. Once the owner is gone it is never called.
class Listener {
public:
    Listener() = default;

    explicit operator bool() const { return operation != nullptr; }
    /// The same operation of the same owner; a listener's form is part of its operation.
    bool operator==(const Listener& other) const {
        return owner == other.owner && operation == other.operation && *form == *other.form;
    }

    const engine::Tracked* Owner() const { return owner.Get(); } // null once it is gone
    bool Alive() const { return bool(owner); }
    /// The type of a function with these arguments.
    const std::type_info& Form() const { return *form; }

    /// The arguments must be those of the form, to the letter.
    template <class... Arguments> void Call(const Arguments&... arguments) const {
        reinterpret_cast<Caller<Arguments...>>(call)(*owner, operation, arguments...);
    }

protected:
    using Operation = void (engine::Tracked::*)();
    template <class... Arguments> using Caller = void (*)(engine::Tracked&, Operation, const Arguments&...);

    engine::Ref<engine::Tracked> owner;
    Operation operation = nullptr;
    void (*call)() = nullptr;
    const std::type_info* form = &typeid(void);
};

/// A listener to events that carry exactly these arguments. The operation may take them by value, which
/// gives it copies of its own, or as constant references.
template <class... Arguments> class PCallback : public Listener {
public:
    PCallback() = default;
    template <class Owner, class Base, class... Parameters>
    requires std::derived_from<Owner, Base> && std::same_as<void(Arguments...), void(std::decay_t<Parameters>...)>
    PCallback(Owner* owner, void (Base::*operation)(Parameters...)) {
        this->owner = static_cast<engine::Tracked*>(owner);
        this->operation = reinterpret_cast<Operation>(static_cast<void (engine::Tracked::*)(Parameters...)>(operation));
        call = reinterpret_cast<void (*)()>(
            Caller<Arguments...>([](engine::Tracked& owner, Operation operation, const Arguments&... arguments) {
                (owner.*reinterpret_cast<void (engine::Tracked::*)(Parameters...)>(operation))(arguments...);
            }));
        form = &typeid(void(Arguments...));
    }
};
template <class Owner, class Base, class... Parameters> PCallback(Owner*, void (Base::*)(Parameters...))
    -> PCallback<std::decay_t<Parameters>...>;
