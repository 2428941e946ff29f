#pragma once

#include "engine/scene/Component.h"

namespace engine {

/// The delayed and repeating calls of all components.
class Calls {
public:
    using Operation = void (Component::*)();

    /// An interval below zero means once.
    static void Add(Component& owner, Operation operation, float first, float interval);
    static void Cancel(const Component& owner, Operation operation);
    static void CancelAll(const Component& owner);
    static bool Pending(const Component& owner, Operation operation);
    static void Pass();
    static void Clear();
};

} // namespace engine
