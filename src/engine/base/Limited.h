#pragma once

#include <cstddef>
#include <utility>

namespace engine {

/// For lists that others fill: once there are `most`, the oldest makes way.
template <class List> void AddLimited(List& list, typename List::value_type value, size_t most) {
    if (list.size() >= most)
        list.erase(list.begin());
    list.push_back(std::move(value));
}

} // namespace engine
