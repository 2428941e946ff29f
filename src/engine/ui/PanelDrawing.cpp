/*
 * Turns the widgets of each panel into textured quads and hands them to the renderer in as few
 * draws as their overlaps allow. DrawAll goes through the panels from far to near; Draw settles
 * the pixel scale, lets Prepare renew what is stale, and then sends the batches with the clip
 * regions. Prepare goes through Gather (which widgets), Refill (their places and corners) and
 * Build (batches and vertices), and skips what the flags of panel and widgets show to be unneeded.
 * The shared page number makes every drawn panel refill after the font was emptied.
 */
#include "engine/base/Log.h"
#include "engine/draw/Font.h"
#include "engine/draw/View.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Panel.h"

// How panels reach the renderer.

namespace engine {
namespace {

// Boxes hold the low corner in x and y and the high one in z and w. Boxes that merely touch don't
// overlap.
bool Overlap(const Vec4& a, const Vec4& b) {
    return a.x < b.z && b.x < a.z && a.y < b.w && b.y < a.w;
}

Vec4 Join(const Vec4& a, const Vec4& b) {
    return {std::min(a.x, b.x), std::min(a.y, b.y), std::max(a.z, b.z), std::max(a.w, b.w)};
}

// The three axes may differ by 1e-5 and the position by 0.01. Refill keeps the old place while
// this holds, so small steps add up against it until they count.
bool SamePlace(const Mat4& a, const Mat4& b) {
    for (int i = 0; i < 4; ++i)
        if (glm::any(glm::greaterThan(glm::abs(a[i] - b[i]), Vec4(i < 3 ? 1e-5f : 1e-2f))))
            return false;
    return true;
}

Vec4 BoxAround(const std::vector<QuadVertex>& corners) {
    // Without corners the box stays inside out and overlaps nothing.
    Vec2 low(std::numeric_limits<float>::max()), high(-low);
    for (const QuadVertex& corner : corners) {
        low = glm::min(low, Vec2(corner.position));
        high = glm::max(high, Vec2(corner.position));
    }
    return {low, high};
}

/// Around what a box becomes there.
Vec4 BoxAt(const Mat4& place, const Vec4& box) {
    const Vec2 middle(place * Vec4((box.x + box.z) / 2, (box.y + box.w) / 2, 0, 1));
    // The absolute axes give the upright box around a turned one: 100 × 20 after a quarter turn
    // has the half size (10, 50).
    const Vec2 half = (glm::abs(Vec2(place[0])) * (box.z - box.x) + glm::abs(Vec2(place[1])) * (box.w - box.y)) / 2.f;
    return {middle - half, middle + half};
}

bool Upright(const Mat4& place) {
    return std::abs(place[0].y) + std::abs(place[1].x) < 1e-5f;
}

/// Opacity is the last byte in memory.
uint32_t Faded(uint32_t color, float fade) {
    // The clamp keeps the product within one byte: opacity 128 at a fade of 0.5 becomes 64, and
    // the three lower bytes stay.
    return (color & 0xFFFFFF) | uint32_t(std::lround(float(color >> 24) * Clamp01(fade))) << 24;
}

/// Moves a panel by less than a pixel, so that what is sharp stays so, and gives the pixels to one of its units.
float ToWholePixels(Mat4& world, const Renderer& renderer, const View& view) {
    // The panel's origin as the projection sees it; w is its distance under a perspective.
    const Vec4 seen = view.projection * view.view * world[3];
    const float scale = glm::length(Vec3(world[1]));
    const Vec2 half(renderer.Width() / 2.f, renderer.Height() / 2.f);
    // Rounds to a power of two, so 0.9 becomes 1 and 1.5 becomes 2, and leaves the place alone.
    // The lower limit keeps a panel at or behind the eye from dividing by zero or less.
    if (view.projection[3][3] == 0) // perspective: near enough, so that texts are not drawn anew at every step
        return std::exp2(std::round(std::log2(scale * half.y * view.projection[1][1] / std::max(0.1f, seen.w))));
    const Vec2 pixel = Vec2(seen) * half + half;
    // The way to the nearest whole pixel, turned back from pixels into lengths of the view.
    const Vec2 off = (glm::round(pixel) - pixel) / (half * Vec2(view.projection[0][0], view.projection[1][1]));
    // The transpose of a pure rotation is its inverse, so this turns the shift from the view's
    // axes into the world's.
    world[3] += Vec4(glm::transpose(glm::mat3(view.view)) * Vec3(off, 0), 0);
    // With a scale of 2 / 720, a height of 720 and a projection of 1, one unit gets 2 / 720 * 360
    // = 1 pixel.
    return scale * half.y * view.projection[1][1];
}

/// Counts how often the font's page was emptied: letters from before are gone.
int pageNumber = 0;

} // namespace

/// What a panel has given to the renderer.
struct Panel::Drawing {
    /// Widgets that wear the same texture, with nothing of another one between them.
    struct Batch {
        Ref<Texture> texture;
        std::vector<int> widgets;
        std::vector<Vec4> boxes;
        // Around all of `boxes`: a cheap first test before they are tried one by one.
        Vec4 box;
        int first = 0, count = 0;

        bool Covers(const Vec4& other) const {
            return Overlap(box, other) && std::ranges::any_of(boxes, [&](const Vec4& b) { return Overlap(b, other); });
        }
    };
    std::vector<Batch> batches;
    QuadBuffer quads;
    // Draw passes on only values above 0, so a new Drawing is always refilled in full.
    float pixels = 0;
    int pageNumber = 0;

    void Build(const std::vector<Widget*>& widgets);
    void Add(const Widget& widget, std::vector<QuadVertex>& vertices) const;

    /// The nearest batch that a widget can join without changing what lies over what.
    Batch& BatchFor(const Ref<Texture>& texture, const Vec4& box) {
        // Goes back from the nearest batch and stops at the first one that covers the box. With
        // texture A below B, another A joins the first batch only if it overlaps no widget of B;
        // otherwise it would slip beneath it.
        for (size_t i = batches.size(); i-- > 0;) {
            if (batches[i].texture == texture)
                return batches[i];
            if (batches[i].Covers(box))
                break;
        }
        // The reference holds until the next batch is added; Build is done with it by then.
        return batches.emplace_back(Batch{texture, {}, {}, box});
    }
};

void Panel::Drawing::Build(const std::vector<Widget*>& widgets) {
    batches.clear();
    for (size_t i = 0; i < widgets.size(); ++i) {
        const Widget& widget = *widgets[i];
        const Ref<Texture> texture = widget.Wears();
        if (widget.corners.empty() || !texture || widget.fade <= 0)
            continue;
        const Vec4 box = BoxAt(widget.place, widget.box);
        Batch& batch = BatchFor(texture, box);
        batch.box = Join(batch.box, box);
        batch.boxes.push_back(box);
        batch.widgets.push_back(int(i));
    }

    // Vertices wait until all batches are known, since a late widget may still join an early batch
    // and each batch must lie in one piece.
    std::vector<QuadVertex>& vertices = quads.Change();
    vertices.clear();
    for (Batch& batch : batches) {
        // Counted in quads of four vertices: after 8 vertices the next batch starts at 2.
        batch.first = int(vertices.size() / 4);
        for (int i : batch.widgets)
            Add(*widgets[i], vertices);
        batch.count = int(vertices.size() / 4) - batch.first;
    }
}

/// Its corners, in the panel's space.
void Panel::Drawing::Add(const Widget& widget, std::vector<QuadVertex>& vertices) const {
    const Mat4& place = widget.place;
    const Vec3 right(place[0]), up(place[1]), forward(place[2]);
    Vec3 at(place[3]);
    // At 2 pixels a unit, 10.3 becomes 21 / 2 = 10.5. Turned widgets are left out, as their edges
    // don't run along the pixels.
    if (widget.followsPixels && Upright(place))
        at = Vec3(glm::round(Vec2(at) * pixels) / pixels, at.z);
    vertices.insert(vertices.end(), widget.corners.begin(), widget.corners.end());
    // Taken after the insertion, which may move the whole vector.
    for (QuadVertex& corner : std::span(vertices).last(widget.corners.size())) {
        const Vec3 own = corner.position;
        corner.position = right * own.x + up * own.y + forward * own.z + at;
        if (widget.fade < 1)
            corner.color = Faded(corner.color, widget.fade);
    }
}

Panel::Panel() = default;
Panel::~Panel() = default;

void Panel::LetGo() {
    drawing = nullptr;
    // Assigning a new vector gives up the storage too, which clear() would keep.
    widgets = std::vector<Widget*>();
}

// Widgets of a nested panel name that one as theirs and are passed over. The raw pointers last
// only until the next gathering, so `gathered` has to be cleared when a widget comes or goes.
void Panel::Gather() {
    widgets.clear();
    for (const Ref<Widget>& widget : Object().All<Widget>(false))
        if (widget->panel == this && widget->Running())
            widgets.push_back(widget.Get());
    // Stable, so that widgets of equal depth keep the order in which they were found.
    std::ranges::stable_sort(widgets, {}, &Widget::depth);

    for (Widget* widget : widgets) {
        widget->fade = 1;
        // Multiplies the alphas of the widgets above this one, up to and including one on the
        // panel's own object. The widget's own alpha is not in it, and FinalAlpha takes over from
        // the panel's parent.
        for (const SceneObject* at = &widget->Object(); at != &Object();) {
            at = at->Parent().Get();
            if (Ref<Widget> above = at->Get<Widget>())
                widget->fade *= above->Alpha();
        }
    }
    gathered = changed = true;
}

/// Asks the widgets that have changed for their corners.
bool Panel::Refill(float pixels, bool all) {
    const Mat4 fromWorld = glm::inverse(Object().World());
    bool differs = false;
    for (Widget* widget : widgets) {
        // Places come before corners, because a new scale can mark the widget as changed.
        if (widget->moved || all) {
            const Mat4 place = fromWorld * widget->Object().World();
            if (!SamePlace(place, widget->place)) {
                widget->place = place;
                differs = true;
            }
            const float scale = std::max(0.01f, pixels * glm::length(Vec3(widget->place[1])));
            // Relative, so that a difference below a thousandth doesn't cause new corners.
            if (std::abs(scale - widget->pixelScale) > 1e-3f * scale) {
                widget->pixelScale = scale;
                widget->changed |= widget->followsPixels;
            }
        }
        // `all` may mean that the font's page was emptied, so widgets that follow pixels fill
        // again even at the same scale.
        if (widget->changed || (all && widget->followsPixels)) {
            widget->corners.clear();
            Guard(widget->Class().name, [&] { widget->Fill(widget->corners); });
            widget->box = BoxAround(widget->corners);
            differs = true;
        }
        widget->moved = widget->changed = false;
    }
    return differs;
}

/// Brings what the renderer has up to date. Nothing is sent to it when all looks as before.
void Panel::Prepare(float pixels) {
    if (!drawing)
        drawing = std::make_unique<Drawing>();
    // Noted first, since Gather sets the flag.
    const bool regathered = !gathered;
    if (regathered)
        Gather();
    const bool refillAll = drawing->pixels != pixels || drawing->pageNumber != pageNumber;
    if (!changed && !refillAll)
        return;
    changed = false;
    drawing->pixels = pixels;
    drawing->pageNumber = pageNumber;
    // Refill has to stand first: behind `regathered` it would be skipped, and Build would use old
    // corners.
    if (Refill(pixels, refillAll) || regathered)
        drawing->Build(widgets);
}

void Panel::Draw(Renderer& renderer, const View& view) {
    // A copy: the shift to whole pixels never reaches the object itself.
    Mat4 world = Object().World();
    const float pixels = ToWholePixels(world, renderer, view);
    // Written this way round to turn away NaN as well as 0.
    if (!(pixels > 0))
        return;
    Prepare(pixels);
    const float fade = FinalAlpha();
    if (drawing->batches.empty() || fade <= 0)
        return;

    std::vector<engine::ClipRegion> regions; // the innermost last
    for (const Panel* panel = this; panel; panel = panel->Above()) {
        if (!panel->clips || !panel->Enabled())
            continue;
        const Vec4 region = panel->ClipRegion();
        // An empty region, here or in a panel above, leaves nothing to see.
        if (region.z <= 0 || region.w <= 0)
            return;
        regions.push_back({glm::inverse(panel->Object().World()), Vec2(region), {region.z, region.w}, panel->softness});
    }
    std::ranges::reverse(regions);
    for (const Drawing::Batch& batch : drawing->batches)
        if (batch.texture)
            renderer.DrawQuads(drawing->quads, batch.first, batch.count, batch.texture, world, regions, fade);
}

void Panel::DrawAll(Renderer& renderer, const View& view) {
    const std::vector<Panel*>& panels = InOrder();
    if (panels.empty())
        return;
    // Stands before the loop, so that all panels of this pass compare with the same page number.
    if (Font::Present().MakeRoom())
        ++pageNumber;
    for (Panel* panel : panels) {
        // The layer picks a bit: layer 3 is drawn when bit 3 of `layers` is set.
        if (view.layers >> panel->Object().Layer() & 1)
            panel->Draw(renderer, view);
        // Also set for panels that this view leaves out, since the count runs over all panels so
        // far.
        panel->flatsUpToHere = renderer.FlatsSoFar();
    }
}

/// Screens are drawn as soon as the program has any.
[[maybe_unused]] static const bool paints = (AddPainter(PaintOrder::Panels, Panel::DrawAll), true);

} // namespace engine
