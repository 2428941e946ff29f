/*
 * Shows a long list with a few row objects, giving them new indexes as the panel's clip region
 * moves. The highest index is at the top, and an index times the row height is its y. SortByName
 * collects the row objects and fills them all; later clip moves refill only those whose index
 * changed.
 */
#include "engine/ui/WrappingRows.h"

#include "engine/scene/Description.h"
#include "engine/ui/Panel.h"
#include "engine/ui/ScrollView.h"

namespace engine {

void WrappingRows::Created() {
    if (Ref<Panel> panel = Object().GetAbove<Panel>())
        panel->OnClipMoved([rows = Ref<WrappingRows>(this)](Panel&) {
            if (rows)
                rows->Wrap(false);
        });
}

void WrappingRows::SortByName() {
    rows.clear();
    for (const Ref<SceneObject>& child : Object().Children())
        rows.push_back({child, 0});
    std::ranges::stable_sort(rows, {}, [](const Row& row) { return row.object->Name(); });
    Wrap(true);
}

/// How many rows of the list lie before the row objects, when these surround the middle of the view.
int WrappingRows::FirstInView() const {
    const int spare = highest - lowest + 1 - int(rows.size());
    const Ref<Panel> panel = Object().GetAbove<Panel>();
    if (spare <= 0 || !panel || rowHeight <= 0)
        return 0;
    const Vec3 middle = Object().ToLocal(panel->Object().ToWorld(Vec3(Vec2(panel->ClipRegion()), 0)));
    const float inMiddle = float(highest) - middle.y / rowHeight;
    // With indexes 0 to 99, ten rows and the middle at index 80, inMiddle is 19 and 14.5 rounds to
    // 14: the rows show 85 down to 76.
    return std::clamp(RoundHalfEven(inMiddle - float(rows.size() - 1) / 2), 0, spare);
}

void WrappingRows::Wrap(bool fillAll) {
    std::erase_if(rows, [](const Row& row) { return !row.object; });
    // Scrolling merely trades padding for rows in Extent, so only a full fill invalidates the
    // bounds.
    if (fillAll)
        if (Ref<ScrollView> view = Object().GetAbove<ScrollView>())
            view->InvalidateBounds();

    first = FirstInView();
    for (int place = 0; place < int(rows.size()); ++place) {
        // Each row object serves every so-many-th index, so that one which stays in view is left alone.
        const int count = int(rows.size()), turn = (place - first % count + count) % count;
        // With ten rows, going from first 14 to 15 changes only place 4, from index 85 to 75.
        const int index = highest - first - turn;
        if (!fillAll && index == rows[place].index)
            continue;
        rows[place].index = index;
        const Ref<SceneObject> row = rows[place].object;
        row->SetPosition({row->Position().x, float(index) * rowHeight, row->Position().z});
        if (fill)
            fill(*row, place, index);
        // There are more row objects than indexes; hiding follows fill, so it has the last word.
        if (index < lowest)
            row->SetActive(false);
    }
}

Vec4 WrappingRows::Extent(const SceneObject& space) const {
    Vec4 box = WidgetBounds(Object(), space, false);
    // Indexes below the last row object; negative when there are spare rows, hence the max.
    const int after = highest - lowest + 1 - first - int(rows.size());
    box.w += float(first) * rowHeight;
    box.y -= float(std::max(after, 0)) * rowHeight;
    return box;
}

DESCRIBE(WrappingRows, Component, rowHeight, lowest, highest);

} // namespace engine
