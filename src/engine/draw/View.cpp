/*
 * Keeps one list of painters, sorted by paint order as they are added, and runs through it for a
 * view.
 */
#include "engine/draw/View.h"

namespace engine {
namespace {

struct Painter {
    PaintOrder order;
    std::function<void(Renderer&, const View&)> paint;
};
std::vector<Painter>& Painters() {
    static std::vector<Painter> painters;
    return painters;
}

} // namespace

void AddPainter(PaintOrder order, std::function<void(Renderer&, const View&)> paint) {
    // Painters of equal order stay in the order of adding.
    auto after = std::ranges::upper_bound(Painters(), order, {}, &Painter::order);
    Painters().insert(after, {order, std::move(paint)});
}

void PaintView(Renderer& renderer, const View& view) {
    for (const Painter& painter : Painters())
        painter.paint(renderer, view);
}

} // namespace engine
