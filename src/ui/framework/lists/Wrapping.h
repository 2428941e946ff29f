#pragma once

#include "engine/ui/ScrollView.h"
#include "engine/ui/WrappingRows.h"
#include "ui/framework/MakePopup.h"

/// Starts a long list that a few row objects show in turn, each made from the template of this name. `fill` is asked
/// for places in the data, of which there are as many as `count` says. `rows` must fill the view and one more.
template <class Row, class Count, class Fill>
void StartWrapping(const Ref<WrappingRows>& list, std::string_view name, Count count, Fill fill, int32_t rows = 6) {
    if (!list)
        return;
    for (int32_t row = 0; row < rows; ++row)
        if (const Ref<Row> made = MakeScreen<Row>(TemplateName(name), list->Object()))
            made->Object().SetName(std::to_string(row));
    list->fill = [count, fill](SceneObject& object, int32_t /*any row object will do*/, int32_t index) {
        const bool has = index <= 0 && -index < int32_t(count());
        if (const Ref<Row> row = object.Get<Row>(); row && has)
            fill(*row, -index);
        object.SetActive(has);
    };
}

/// Shows the list, after other data has come, at the place to which the player has scrolled.
inline void ShowWrapping(const Ref<WrappingRows>& list, const Ref<ScrollView>& view, size_t count) {
    const bool begins = !list || list->lowest >= 0; // there was one row at most
    if (list) {
        list->lowest = 1 - int32_t(count);
        list->SortByName(); // fills them
    }
    if (view)
        begins ? view->ResetToStart() : view->KeepPlace();
}
