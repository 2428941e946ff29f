/*
 * Keeps a list of the visuals now shown and draws them from one painter. Shown and Hidden add and
 * remove a visual, and the first use of the list creates it and registers the painter. For each
 * view, Paint passes over visuals on other layers or out of sight and lets the rest draw
 * themselves.
 */
#include "engine/space/Visual.h"

#include "engine/scene/Description.h"
#include "engine/space/Roster.h"
#include "engine/ui/Panel.h"

#include <glm/matrix.hpp>

namespace engine {

class VisualList {
public:
    static VisualList& Present() {
        static VisualList& list = *new VisualList; // outlives every visual
        return list;
    }

    void Add(Visual& visual) { visuals.Add(visual); }
    void Remove(Visual& visual) { visuals.Remove(visual); }

private:
    VisualList() {
        AddPainter(PaintOrder::Models, [this](Renderer& renderer, const View& view) { Paint(renderer, view); });
    }

    void Paint(Renderer& renderer, const View& view) {
        // The view's edges as planes whose inside is positive.
        const Mat4 rows = glm::transpose(view.projection * view.view);
        // Clip space keeps x between -w and w, so row 3 plus or minus row 0 gives the left and
        // right edges. Depth starts at 0 instead of -w, so row 2 alone is the near edge.
        Vec4 planes[] = {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1],
                         rows[3] - rows[1], rows[2],           rows[3] - rows[2]};
        // With a normal of length 1 the dot product is a distance in world units, which can be
        // held against a radius.
        for (Vec4& plane : planes)
            plane /= glm::length(Vec3(plane));
        // A ball is dropped only when wholly outside one plane: with radius 2, a centre 1.5
        // outside still counts as seen.
        const auto sees = [&](const Vec4& ball) {
            return std::all_of(std::begin(planes), std::end(planes),
                               [&](const Vec4& plane) { return glm::dot(plane, Vec4(Vec3(ball), 1)) >= -ball.w; });
        };
        const int flats = renderer.FlatsSoFar();
        for (Visual* visual : visuals.Members()) {
            if (!(view.layers >> visual->Object().Layer() & 1) || !sees(visual->Ball()))
                continue;
            if (flats > 0) { // an effect on a screen lies below the screens that cover this one
                const Ref<Panel> panel = visual->Object().GetAbove<Panel>();
                renderer.LieOver(panel && panel->Running() ? panel->FlatsUpToHere() : flats);
            }
            visual->Draw(renderer, view);
        }
    }

    Roster<Visual, &Visual::place> visuals;
};

DESCRIBE(Visual, Component, color, order, castsShadow, takesShadow);
void Visual::Shown() {
    VisualList::Present().Add(*this);
}

void Visual::Hidden() {
    VisualList::Present().Remove(*this);
}

} // namespace engine
