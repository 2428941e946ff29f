/*
 * Keeps the shared list of shown panels in drawing order and handles what clips and fades them.
 * Shown and Hidden edit the entries, while Moved, Rehung and SetDepth only set a flag; the sorting
 * waits until InOrder is next asked. Changes of the clip region end in ClipChanged, which tells
 * the one listener. Questions about clipping climb from panel to panel through Above.
 */
#include "engine/ui/Panel.h"

#include "engine/scene/Description.h"

namespace engine {
namespace {

/// The panels that run.
struct Order {
    struct Entry {
        int depth;
        float nearness;
        std::vector<int> place; // in the tree; it decides between equals
        Panel* panel;
        // Compares the members in the order they are declared, so moving one changes the order of
        // drawing.
        auto operator<=>(const Entry&) const = default;
    };
    std::vector<Entry> entries;
    std::vector<Panel*> panels; // of the entries, from the farthest to the nearest
    bool treeChanged = false, moved = false;

    void Sort();
};

Order& AllPanels() {
    static Order order;
    return order;
}

void Order::Sort() {
    // Entries may have come or gone, so `panels` has to be rebuilt even when no depth differs.
    bool differs = treeChanged;
    for (Entry& entry : entries) {
        if (treeChanged)
            entry.place = PlaceInTree(entry.panel->Object());
        const int depth = entry.panel->Depth();
        // Negated so that a smaller z sorts later: z 3 gives -3, z -2 gives 2, which is nearer.
        const float nearness = -entry.panel->Object().WorldPosition().z;
        differs |= entry.depth != depth || entry.nearness != nearness;
        entry.depth = depth;
        entry.nearness = nearness;
    }
    treeChanged = moved = false;
    if (!differs)
        return;
    std::ranges::sort(entries);
    panels.clear();
    for (const Entry& entry : entries)
        panels.push_back(entry.panel);
}

} // namespace

std::vector<int> PlaceInTree(const SceneObject& object) {
    std::vector<int> place;
    for (const SceneObject* at = &object; at; at = at->Parent().Get())
        place.push_back(at->Index());
    // Collected from the object upwards, but compared from the root: {0, 2} comes before {0, 2,
    // 1}, and that before {0, 3}.
    std::ranges::reverse(place);
    return place;
}

void Panel::SetDepth(int depth) {
    if (this->depth == depth)
        return;
    this->depth = depth;
    AllPanels().moved = true;
}

void Panel::SetBaseClip(const Vec4& region) {
    // Testing `clips` too lets a call with the region already held switch the clipping on.
    if (clips && clip == region)
        return;
    clips = true;
    clip = region;
    ClipChanged();
}

void Panel::SetClipOffset(const Vec2& offset) {
    if (clipOffset == offset)
        return;
    clipOffset = offset;
    ClipChanged();
}

void Panel::Scroll(const Vec2& movement) {
    Object().SetPosition(Object().Position() + Vec3(movement, 0));
    SetClipOffset(clipOffset - movement);
}

void Panel::ClipChanged() {
    // Calls a copy, because a listener that sets a new one would otherwise destroy the function
    // while it runs.
    if (auto moved = clipMoved) // which may replace itself
        moved(*this);
}

Panel* Panel::Above() const {
    // Starts at the parent: if this panel were found again, the loops over Above() would never
    // end.
    const Ref<SceneObject> parent = Object().Parent();
    return parent ? parent->GetAbove<Panel>().Get() : nullptr;
}

bool Panel::ShowsPoint(const Vec3& world) const {
    for (const Panel* panel = this; panel; panel = panel->Above()) {
        if (!panel->clips || !panel->Enabled())
            continue;
        const Vec4 region = panel->ClipRegion();
        const Vec2 way = Vec2(panel->Object().ToLocal(world)) - Vec2(region);
        // Half the size counts to each side, edges included: at width 300, 150 from the centre is
        // inside and 151 is not.
        if (std::abs(way.x) * 2 > region.z || std::abs(way.y) * 2 > region.w)
            return false;
    }
    return true;
}

float Panel::FinalAlpha() const {
    const Ref<SceneObject> parent = Object().Parent();
    return parent ? alpha * FadeOf(*parent) : alpha;
}

const std::vector<Panel*>& Panel::InOrder() {
    Order& order = AllPanels();
    if (order.treeChanged || order.moved)
        order.Sort();
    return order.panels;
}

void Panel::Created() {
    // What stood here before belongs to it from now on.
    for (const Ref<Widget>& widget : Object().All<Widget>(false))
        widget->Rehung();
}

void Panel::Shown() {
    AllPanels().entries.push_back({0, 0, {}, this});
    AllPanels().treeChanged = true;
    // LetGo emptied the widget list when the panel was last hidden.
    gathered = false;
}

void Panel::Hidden() {
    std::erase_if(AllPanels().entries, [this](const Order::Entry& entry) { return entry.panel == this; });
    // `panels` still holds this pointer; the flag makes the next InOrder drop it.
    AllPanels().treeChanged = true;
    LetGo();
}

void Panel::Moved() {
    AllPanels().moved = true;
}

void Panel::Rehung() {
    AllPanels().treeChanged = true;
}

DESCRIBE(Panel, Component, depth, alpha, clips, clip, clipOffset, softness);

} // namespace engine
