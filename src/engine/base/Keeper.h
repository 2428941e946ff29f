#pragma once

#include <memory>
#include <vector>

namespace engine {

/// Owns things of any type. A class with a keeper can offer them as references, and its header needs no
/// more of them than their names.
class Keeper {
public:
    template <class T> T& Make() {
        auto thing = std::make_shared<T>();
        if constexpr (requires { thing->Initialize(); })
            thing->Initialize();
        things.push_back(thing);
        return *thing;
    }

private:
    std::vector<std::shared_ptr<void>> things;
};

} // namespace engine
