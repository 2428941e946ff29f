#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <typeinfo>
#include <vector>

namespace engine {

class Component;
class ClassRecord;
class Description;

/// A component class as a reference to one needs to know it.
struct ComponentType {
    const std::type_info* type = nullptr;
    bool (*matches)(const Component&) = nullptr; // of this class, or derived from it
    mutable uint16_t asked = 0;                  // its place among those that searches have asked for
};

/// What the engine knows of a component class.
struct ClassInfo : ComponentType {
    enum Hook : uint8_t { Frame = 1, LateFrame = 2, Started = 4, Moved = 8, Rehung = 16 };

    std::string name;               // without namespaces
    Component* (*make)() = nullptr; // none for an abstract class
    bool ofEngine = false;
    uint8_t hooks = 0;                                // those that the class overrides
    uint16_t number = 0;                              // counted from 0
    mutable void (*describe)(Description&) = nullptr; // set by REGISTER_COMPONENT

    ClassInfo(const ComponentType& type, Component* (*make)(), uint8_t hooks);
    ~ClassInfo();

    /// The described fields and operations, gathered at first use.
    const ClassRecord& Record() const;

private:
    mutable std::shared_ptr<const ClassRecord> record;
};

std::string ClassName(const std::type_info& type);
/// All registered classes, by name.
std::vector<const ClassInfo*> AllClasses();
const ClassInfo* FindClass(std::string_view name); // null when there is none

/// Hooks are overridden in private as a rule: a hook that cannot be named from here, or names the
/// class itself, is one that the class overrides.
#define ENGINE_OVERRIDES(hook)                                                                                         \
    template <class T> constexpr bool Overrides##hook = !requires {                                                    \
        requires std::is_same_v<decltype(&T::hook), void (Component::*)()>;                                            \
    };
ENGINE_OVERRIDES(Frame)
ENGINE_OVERRIDES(LateFrame)
ENGINE_OVERRIDES(Started)
ENGINE_OVERRIDES(Moved)
ENGINE_OVERRIDES(Rehung)
#undef ENGINE_OVERRIDES

template <class T> constexpr auto MakerOf() -> Component* (*)() {
    if constexpr (std::is_abstract_v<T>)
        return nullptr;
    else
        return []() -> Component* { return new T; };
}

template <class T> constexpr ComponentType TypeOf{
    &typeid(T), [](const Component& component) { return dynamic_cast<const T*>(&component) != nullptr; }};

template <class T> const ClassInfo& ClassOf() {
    static const ClassInfo info(
        TypeOf<T>, MakerOf<T>(),
        (OverridesFrame<T> ? ClassInfo::Frame : 0) | (OverridesLateFrame<T> ? ClassInfo::LateFrame : 0) |
            (OverridesStarted<T> ? ClassInfo::Started : 0) | (OverridesMoved<T> ? ClassInfo::Moved : 0) |
            (OverridesRehung<T> ? ClassInfo::Rehung : 0));
    return info;
}

} // namespace engine
