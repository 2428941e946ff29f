/*
 * Keeps a widget's size, depth, tint and pivot and tells its panel what a change affects. Setters
 * return early on equal values; a new look only marks the widget and panel as changed, while
 * depth, inherited fading and showing or hiding make the panel refresh. The panel is looked up in
 * Shown and dropped in Hidden, so in between setters just store. The free functions work on whole
 * branches of the tree, for fading and for bounds.
 */
#include "engine/ui/Widget.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"

namespace engine {

void Widget::SetSize(int width, int height) {
    width = std::max(0, width);
    height = std::max(0, height);
    if (this->width == width && this->height == height)
        return;
    this->width = width;
    this->height = height;
    SizeChanged();
    Changed();
}

void Widget::SetDepth(int depth) {
    if (this->depth == depth)
        return;
    this->depth = depth;
    if (panel)
        panel->Refresh();
}

void Widget::SetTint(const Color& tint) {
    if (this->tint == tint)
        return;
    // Widgets on objects beneath inherit this alpha, so marking this one alone would leave their
    // fading stale.
    const bool fades = this->tint.a != tint.a;
    this->tint = tint;
    Changed();
    if (fades && panel && Object().ChildCount() > 0)
        panel->Refresh();
}

void Widget::SetAlpha(float alpha) {
    SetTint({tint.r, tint.g, tint.b, alpha});
}

void Widget::SetPivot(engine::Pivot pivot) {
    if (this->pivot == pivot)
        return;
    this->pivot = pivot;
    Changed();
}

float Widget::FinalAlpha() const {
    float final = tint.a;
    if (Ref<Panel> own = Object().Get<Panel>())
        final *= own->Alpha();
    // FadeOf starts at the parent, because this object's own tint and panel are already multiplied
    // in.
    return Object().Parent() ? final * FadeOf(*Object().Parent()) : final;
}

Ref<Panel> Widget::OwnPanel() const {
    return panel;
}

Vec4 Widget::Bounds() const {
    const float width = float(Width()), height = float(Height());
    // The pivot's number gives column (% 3) and row (/ 3), so the enum's order matters.
    // BottomRight is 8, column 2 and row 2: a 100 by 40 widget gets left -100 and top 40, thus
    // {-100, 0, 0, 40}.
    const float left = -width * float(int(pivot) % 3) / 2;
    const float top = height * float(int(pivot) / 3) / 2;
    return {left, top - height, left + width, top};
}

void Widget::Changed() {
    changed = true;
    if (panel)
        panel->changed = true;
}

void Widget::AddQuad(std::vector<QuadVertex>& quads, const Vec4& box, const Vec4& textureBox, const Color& color) {
    const uint32_t bytes = VertexColor(color);
    // Texture coordinates run down from the top while y runs up, so the lowest y takes the texture
    // box's w.
    quads.push_back({{box.x, box.y, 0}, {textureBox.x, textureBox.w}, bytes});
    quads.push_back({{box.x, box.w, 0}, {textureBox.x, textureBox.y}, bytes});
    quads.push_back({{box.z, box.w, 0}, {textureBox.z, textureBox.y}, bytes});
    quads.push_back({{box.z, box.y, 0}, {textureBox.z, textureBox.w}, bytes});
}

void Widget::Shown() {
    panel = Object().GetAbove<Panel>();
    changed = moved = true;
    if (panel)
        panel->Refresh();
}

void Widget::Hidden() {
    if (panel)
        panel->Refresh();
    panel = nullptr;
    corners = std::vector<QuadVertex>(); // {} would keep their memory
}

void Widget::Moved() {
    // Only the placement is out of date; the corners are in the object's own space and need no
    // refill.
    moved = true;
    if (panel)
        panel->changed = true;
}

void Widget::Rehung() {
    if (!Running())
        return;
    // Hidden has to come first: it refreshes the old panel, which Shown then replaces with the one
    // now above.
    Hidden();
    Shown();
}

DESCRIBE(Widget, Component, width, height, depth, tint, pivot);
float FadeOf(const SceneObject& object) {
    float fade = 1;
    for (const SceneObject* above = &object; above; above = above->Parent().Get()) {
        if (Ref<Widget> widget = above->Get<Widget>())
            fade *= widget->Alpha();
        if (Ref<Panel> panel = above->Get<Panel>())
            fade *= panel->Alpha();
    }
    return fade;
}

/// Whether an object would show if the one above it did.
static bool ActiveBelow(const SceneObject& object, const SceneObject& above) {
    // The upper object's own state is not asked. The other must be that object or lie beneath it,
    // since the walk ends only there.
    for (const SceneObject* at = &object; at != &above; at = at->Parent().Get())
        if (!at->Active())
            return false;
    return true;
}

Vec4 WidgetBounds(const SceneObject& below, const SceneObject& space, bool hiddenToo) {
    constexpr float Far = std::numeric_limits<float>::max();
    Vec2 low(Far), high(-Far);
    const Mat4 fromWorld = glm::inverse(space.World());
    for (const Ref<Widget>& widget : below.All<Widget>()) {
        if (!hiddenToo && !(widget->Enabled() && ActiveBelow(widget->Object(), below)))
            continue;
        const Mat4 place = fromWorld * widget->Object().World();
        const Vec4 box = widget->Bounds();
        // All four corners are transformed, as a turned widget can have its extremes at any of
        // them.
        for (const Vec2& corner : {Vec2(box.x, box.y), Vec2(box.x, box.w), Vec2(box.z, box.w), Vec2(box.z, box.y)}) {
            const Vec2 point(place * Vec4(corner, 0, 1));
            low = glm::min(low, point);
            high = glm::max(high, point);
        }
    }
    // With no widget counted, low is still above high from the starting values.
    return low.x > high.x ? Vec4(0) : Vec4(low, high);
}

} // namespace engine
