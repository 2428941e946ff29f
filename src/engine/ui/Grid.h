#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Widget.h"

namespace engine {

/// Lays its object's children out in equal cells. Hidden children take no cell.
class Grid : public Component {
public:
    enum class Arrangement { Rows, Columns }; // a line goes to the right, or down
    Arrangement arrangement = Arrangement::Rows;
    int perLine = 0; // cells in a line; 0: no limit
    float cellWidth = 200, cellHeight = 200;
    /// What lies on the object itself: with TopLeft the first cell, with Center the middle of all.
    Pivot pivot = Pivot::TopLeft;
    bool sorted = false; // by name; equal names keep their order

    void Layout();
    /// With the next frame, once, however often it is asked for.
    void LayoutSoon();

    static void Describe(Description& d);

private:
    void Started() override { Layout(); }
};
template <> inline constexpr std::string_view EnumNames<Grid::Arrangement>[] = {"rows", "columns"};

} // namespace engine
