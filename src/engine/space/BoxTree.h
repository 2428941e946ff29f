#pragma once

#include "engine/base/Maths.h"

#include <algorithm>
#include <array>
#include <cstdint>
#include <glm/common.hpp>
#include <span>
#include <vector>

namespace engine {

/// A box along the axes.
struct Bounds {
    Vec3 lowest{0}, highest{0};
    Vec3 Center() const { return (lowest + highest) * 0.5f; }
    Vec3 Size() const { return highest - lowest; }
};

/// Numbered boxes, of which a ray or a ball on its way finds those that it may touch. Eight lie in each
/// node, so that one look tells about all of them.
class BoxTree {
public:
    /// Adds a box, or puts it elsewhere. Tidy must follow before the next question.
    void Place(int number, const Bounds& bounds);
    void Tidy();
    /// All at once, numbered from 0.
    void Place(const std::vector<Bounds>& all);
    void Remove(int number);
    bool Empty() const { return count == 0; }
    /// Holds all of them, and often more.
    const Bounds& Around() const { return around; }

    /// Calls visit(number) for the boxes on the way, the nearer first, as far as `part` of the way
    /// reaches; the calls may lower it. `room` is how far the moving thing reaches to each side.
    template <class Visit>
    void Along(const Vec3& from, const Vec3& way, const Vec3& room, const float& part, const Visit& visit) const;

private:
    static constexpr int Lanes = 8;
    static constexpr int32_t Nobody = INT32_MIN;
    static constexpr float Beyond = 1e25f; // farther than any box, and nearer than the empty lanes
    struct Node {
        float low[3][Lanes], high[3][Lanes];
        int32_t what[Lanes]; // a node, or the complement of a box's number
        int32_t above = -1;  // its own slot in the node above; a slot is node * Lanes + lane
        Node();
    };
    struct Entry {
        Bounds bounds;
        int32_t what;
    };

    int AddNode(int above);
    void Fill(int slot, const Bounds& bounds, int32_t what);
    void Grow(int slot, const Bounds& bounds);
    void Order();
    void Order(std::span<Entry> entries);
    void Build(int node, std::span<Entry> entries);

    std::vector<Node> nodes;
    std::vector<int32_t> tops;  // nodes that lie below no other: the ordered tree, then what came since
    std::vector<int32_t> slots; // of each number; -1 for none
    Bounds around;
    int count = 0, changes = 0;
};

template <class Visit>
void BoxTree::Along(const Vec3& from, const Vec3& way, const Vec3& room, const float& part, const Visit& visit) const {
    const Vec3 reach = glm::abs(from) + glm::abs(way);
    if (!(reach.x + reach.y + reach.z < Beyond))
        return; // from nowhere, or nowhere to
    struct Waiting {
        float enters; // the part of the way
        int32_t what;
    };
    std::array<Waiting, 256> waiting; // trees are flat: a level adds seven at most
    size_t left = 0;
    for (size_t i = tops.size(); i-- > 0;)
        waiting[left++] = {0, tops[i]};

    const Vec3 inverse = 1.f / (way + 0.f); // endless, and never below zero, where the way does not lead
    const Vec3 lowFrom = from + room, highFrom = from - room;
    while (left > 0) {
        const Waiting next = waiting[--left];
        if (next.enters > part)
            continue;
        if (next.what < 0) {
            visit(~next.what);
            continue;
        }
        const Node& node = nodes[next.what];
        float enters[Lanes], leaves[Lanes];
        for (int i = 0; i < Lanes; ++i) {
            enters[i] = 0;
            leaves[i] = part;
        }
        for (int axis = 0; axis < 3; ++axis) {
            const bool forward = inverse[axis] >= 0;
            const float* near = forward ? node.low[axis] : node.high[axis];
            const float* far = forward ? node.high[axis] : node.low[axis];
            const float nearFrom = forward ? lowFrom[axis] : highFrom[axis];
            const float farFrom = forward ? highFrom[axis] : lowFrom[axis];
            const float scale = inverse[axis];
            for (int i = 0; i < Lanes; ++i) {
                const float a = (near[i] - nearFrom) * scale, b = (far[i] - farFrom) * scale;
                enters[i] = a > enters[i] ? a : enters[i];
                leaves[i] = b < leaves[i] ? b : leaves[i];
            }
        }
        const size_t first = left;
        for (int i = 0; i < Lanes; ++i) {
            if (!(enters[i] <= leaves[i]))
                continue;
            size_t place = left++;
            for (; place > first && waiting[place - 1].enters < enters[i]; --place)
                waiting[place] = waiting[place - 1];
            waiting[place] = {enters[i], node.what[i]};
        }
    }
}

} // namespace engine
