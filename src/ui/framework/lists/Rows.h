#pragma once

#include "ui/framework/lists/UIListView.h"

/// Starts a list whose row objects bear a component of their own, from how many rows there are and how one is filled:
///
///     StartList<MailRow>(ListView, [this] { return int32_t(mails.size()); },
///                        [this](MailRow& row, int32_t index) { row.Show(mails[index]); });
template <class Row, class Count, class Fill> void StartList(UIListView& list, Count count, Fill fill) {
    list.OnGetItemCount = std::move(count);
    list.OnUpdateItem = [fill = std::move(fill)](int32_t index, const Ref<SceneObject>& object) {
        if (const Ref<Row> row = object->Get<Row>())
            fill(*row, index);
    };
    list.Init(0);
}

/// For marks: each row object, with the place in the data that it shows.
template <class Row, class Visit> void ForEachRow(const UIListView& list, const Visit& visit) {
    for (const ListViewItem& item : list.GetList())
        if (const Ref<Row> row = item.m_RowObject->Get<Row>())
            visit(*row, item.m_Index);
}

/// The row that shows this place in the data; missing while it is out of view.
template <class Row> Ref<Row> RowAt(const UIListView& list, int32_t index) {
    const Ref<SceneObject> object = list.GetItem(index);
    return object ? object->Get<Row>() : nullptr;
}

/// Fills the rows that a layout holds once and for all, as far as there is data, and hides the others.
template <class Row, class Fill> void FillRows(const Array<Ref<Row>>& rows, int32_t count, const Fill& fill) {
    for (int32_t index = 0; index < rows.Length(); ++index) {
        if (!rows[index])
            continue;
        rows[index]->Object().SetActive(index < count);
        if (index < count)
            fill(*rows[index], index);
    }
}
