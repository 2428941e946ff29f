#pragma once

#include "ui/framework/lists/UIListView.h"

#include <functional>

class UIInvenItem;

/// What a tap on an item of a list does. Whoever owns the list says it before the list is filled.
using SlotTapped = std::function<void(UIInvenItem&)>;

/// Where a list and its view began. The list goes back there before its rows are made anew: the row objects come
/// along only while there are rows.
struct ListStart {
    Vec3 initializeScrollPos{0, 0, 0};
    engine::Vec4 initializeScrollClip{0, 0, 0, 0};

    void Remember(const Component& list);
    void Return(const Component& list) const;
};

// The item slots of a list, and their marks, by the places in the data that they show

/// Missing while that place has no row object.
Ref<UIInvenItem> SlotAt(const UIListView& list, int32_t index);
void SelectOnly(const UIListView& list, int32_t index);
void Tick(const UIListView& list, int32_t index, bool isActive);
bool IsTicked(const UIListView& list, int32_t index);
void ClearMarks(const UIListView& list);
