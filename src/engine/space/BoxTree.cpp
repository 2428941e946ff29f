/*
 * Keeps numbered boxes in nodes of eight lanes. A box placed singly is rewritten in its old slot,
 * with the nodes above widened, or goes into a loose node beside the ordered tree. Tidy then
 * decides whether Order should gather everything and let Build deal it out afresh. The slots table
 * leads from a number to its lane, and Fill keeps it in step with the nodes.
 */
#include "engine/space/BoxTree.h"

namespace engine {
namespace {

constexpr float Nowhere = 1e30f;  // where no way leads
constexpr float Farthest = 1e15f; // whatever claims to lie beyond, or nowhere at all, is held here
constexpr size_t MostTops = 9;

// Comparisons with NaN are false, so a NaN side, like an infinite one, falls back to the limit on
// its side and the box only gets larger.
Bounds Held(const Bounds& bounds) {
    Bounds held{Vec3(-Farthest), Vec3(Farthest)};
    for (int axis = 0; axis < 3; ++axis) {
        if (std::abs(bounds.lowest[axis]) < Farthest)
            held.lowest[axis] = bounds.lowest[axis];
        if (std::abs(bounds.highest[axis]) < Farthest)
            held.highest[axis] = bounds.highest[axis];
    }
    return held;
}

void Include(Bounds& bounds, const Bounds& other) {
    bounds.lowest = glm::min(bounds.lowest, other.lowest);
    bounds.highest = glm::max(bounds.highest, other.highest);
}

} // namespace

BoxTree::Node::Node() {
    std::fill_n(&low[0][0], 3 * Lanes, Nowhere);
    std::fill_n(&high[0][0], 3 * Lanes, Nowhere);
    std::fill_n(what, Lanes, Nobody);
}

// Adding may move all nodes in memory, so references to them do not survive this call; hence
// indices are passed around.
int BoxTree::AddNode(int above) {
    nodes.emplace_back().above = above;
    return int(nodes.size()) - 1;
}

// Slot 19 is lane 3 of node 2. Box 5 is stored as ~5 = -6, while nodes below are stored as 0 or
// more, so the sign tells them apart. Nobody is negative too and must be kept out of the slots
// table.
void BoxTree::Fill(int slot, const Bounds& bounds, int32_t what) {
    Node& node = nodes[slot / Lanes];
    const int lane = slot % Lanes;
    for (int axis = 0; axis < 3; ++axis) {
        node.low[axis][lane] = bounds.lowest[axis];
        node.high[axis][lane] = bounds.highest[axis];
    }
    node.what[lane] = what;
    if (what < 0 && what != Nobody)
        slots[~what] = slot;
}

/// Makes room in the nodes above. They never shrink: the next order of the whole tree sees to that.
void BoxTree::Grow(int slot, const Bounds& bounds) {
    for (slot = nodes[slot / Lanes].above; slot >= 0; slot = nodes[slot / Lanes].above) {
        Node& node = nodes[slot / Lanes];
        const int lane = slot % Lanes;
        bool grown = false;
        for (int axis = 0; axis < 3; ++axis) {
            float &low = node.low[axis][lane], &high = node.high[axis][lane];
            grown |= bounds.lowest[axis] < low || bounds.highest[axis] > high;
            low = std::min(low, bounds.lowest[axis]);
            high = std::max(high, bounds.highest[axis]);
        }
        // If this lane already held the box, the lanes above it do as well.
        if (!grown)
            return;
    }
}

void BoxTree::Place(int number, const Bounds& wanted) {
    const Bounds bounds = Held(wanted);
    if (number >= int(slots.size()))
        slots.resize(number + 1, -1);
    // Without boxes the old surroundings mean nothing; otherwise they only widen until the next
    // order.
    if (count == 0)
        around = bounds;
    Include(around, bounds);
    ++changes;
    if (int slot = slots[number]; slot >= 0) {
        Fill(slot, bounds, ~number);
        return Grow(slot, bounds);
    }
    // New ones lie beside the ordered tree, eight in a node.
    ++count;
    int lane = 0;
    while (tops.size() > 1 && lane < Lanes && nodes[tops.back()].what[lane] != Nobody)
        ++lane;
    // The first top is never searched for room. Of the others only the last is, where a lane
    // emptied by Remove is used again.
    if (tops.size() < 2 || lane == Lanes) {
        tops.push_back(AddNode(-1));
        lane = 0;
    }
    Fill(tops.back() * Lanes + lane, bounds, ~number);
}

/// Orders the whole when many are new, or have moved so often that their nodes hold much empty space.
void BoxTree::Tidy() {
    // Along starts by putting all tops on a stack of fixed size, so their number must stay small.
    // With 100 boxes, the 465th change also brings a new order.
    if (tops.size() > MostTops || changes > 4 * count + 64)
        Order();
}

void BoxTree::Remove(int number) {
    if (number >= int(slots.size()) || slots[number] < 0)
        return;
    // The lanes above keep their size, and the empty lane lies too far off for a way to enter it.
    Fill(slots[number], {Vec3(Nowhere), Vec3(Nowhere)}, Nobody);
    slots[number] = -1;
    --count;
}

// Copies the boxes out of their lanes first, because the other Order clears the nodes.
void BoxTree::Order() {
    std::vector<Entry> entries;
    entries.reserve(count);
    for (int number = 0; number < int(slots.size()); ++number) {
        if (slots[number] < 0)
            continue;
        const Node& node = nodes[slots[number] / Lanes];
        const int lane = slots[number] % Lanes;
        entries.push_back({{{node.low[0][lane], node.low[1][lane], node.low[2][lane]},
                            {node.high[0][lane], node.high[1][lane], node.high[2][lane]}},
                           ~number});
    }
    Order(entries);
}

void BoxTree::Place(const std::vector<Bounds>& all) {
    std::vector<Entry> entries;
    for (const Bounds& bounds : all)
        entries.push_back({Held(bounds), ~int32_t(entries.size())});
    // Earlier numbers are forgotten. The table needs its full size before Build, as Fill writes
    // into it.
    slots.assign(all.size(), -1);
    count = int(all.size());
    Order(entries);
}

void BoxTree::Order(std::span<Entry> entries) {
    nodes.clear();
    // The root is node 0, and it exists even without boxes.
    tops = {AddNode(-1)};
    changes = 0;
    if (!entries.empty())
        around = entries[0].bounds;
    for (const Entry& entry : entries)
        Include(around, entry.bounds);
    Build(0, entries);
}

/// Deals the boxes out to the node's lanes, neighbours together. All nodes but the last ones are full.
void BoxTree::Build(int node, std::span<Entry> entries) {
    // The smallest power of eight with which eight lanes hold all entries: 100 boxes give 64, so
    // the root gets lanes of 64 and 36. The node below with 36 uses 8 and fills five lanes.
    size_t share = 1; // of a lane
    while (share * Lanes < entries.size())
        share *= Lanes;
    int lane = 0;
    const auto deal = [&](auto& self, std::span<Entry> part) -> void {
        if (part.size() > share) {
            Bounds middles{part[0].bounds.Center(), part[0].bounds.Center()};
            for (const Entry& entry : part)
                Include(middles, {entry.bounds.Center(), entry.bounds.Center()});
            // Splits where the middles spread widest, so that neighbours stay together.
            const Vec3 size = middles.Size();
            const int axis = size.x >= size.y && size.x >= size.z ? 0 : size.y >= size.z ? 1 : 2;
            // A whole number of shares goes to the first half, so only the last lane can be partly
            // filled: 20 boxes with a share of 8 split into 8 and 12, then 12 into 8 and 4.
            const size_t half = (part.size() / share + 1) / 2 * share;
            std::nth_element(part.begin(), part.begin() + half, part.end(), [axis](const Entry& a, const Entry& b) {
                // The sum is twice the middle, which orders just the same.
                return a.bounds.lowest[axis] + a.bounds.highest[axis] < b.bounds.lowest[axis] + b.bounds.highest[axis];
            });
            self(self, part.first(half));
            return self(self, part.subspan(half));
        }
        if (part.empty())
            return;
        Bounds all = part[0].bounds;
        for (const Entry& entry : part)
            Include(all, entry.bounds);
        const int slot = node * Lanes + lane++;
        // A single box ends the descent, and Fill notes its new slot.
        if (share == 1)
            return Fill(slot, all, part[0].what);
        const int below = AddNode(slot);
        Fill(slot, all, below);
        Build(below, part);
    };
    deal(deal, entries);
}

} // namespace engine
