/*
 * Places the active children by index, line after line, shifts them all by the pivot and tells a
 * scroll view above that its bounds are out of date.
 */
#include "engine/ui/Grid.h"

#include "engine/scene/Description.h"
#include "engine/ui/ScrollView.h"

namespace engine {

void Grid::Layout() {
    std::vector<Ref<SceneObject>> cells = Object().Children();
    std::erase_if(cells, [](const Ref<SceneObject>& child) { return !child->Active(); });
    if (sorted)
        std::ranges::stable_sort(cells, {}, [](const Ref<SceneObject>& cell) { return cell->Name(); });

    // With no cells the line is 0 too, so the return must come before the division below.
    const int count = int(cells.size()), line = perLine > 0 ? std::min(perLine, count) : count;
    if (count == 0)
        return;
    // Seven cells, three in a line: (2, 2).
    Vec2 most(line - 1, (count - 1) / line); // the last cell of each direction
    if (arrangement == Arrangement::Columns)
        std::swap(most.x, most.y);
    const Vec2 cell(cellWidth, -cellHeight);
    // The pivot's column and row, 0 to 2, become 0, a half or 1 of the whole extent. Those seven
    // cells of 200 with Center shift by (200, -200).
    const Vec2 shift = most * cell * Vec2(int(pivot) % 3, int(pivot) / 3) / 2.f;

    for (int i = 0; i < count; ++i) {
        Vec2 place(i % line, i / line);
        if (arrangement == Arrangement::Columns)
            std::swap(place.x, place.y);
        cells[i]->SetPosition(Vec3(place * cell - shift, cells[i]->Position().z));
    }
    if (Ref<ScrollView> view = Object().GetAbove<ScrollView>())
        view->InvalidateBounds();
}

void Grid::LayoutSoon() {
    if (!HasCalls(&Grid::Layout))
        CallLater(&Grid::Layout, 0);
}

DESCRIBE(Grid, Component, arrangement, perLine, cellWidth, cellHeight, pivot, sorted);

} // namespace engine
