#pragma once

#include "ui/framework/lists/Rows.h"
#include "ui/items/slots/UIInvenItem.h"

#include <gtest/gtest.h>

/// Taps the row of a list that shows this slot of the bag.
template <class List> void TapSlot(const Ref<List>& list, int32_t slot) {
    Ref<UIInvenItem> found;
    ForEachRow<UIInvenItem>(list->ListView, [&](UIInvenItem& row, int32_t) {
        if (row.Object().Active() && row.isActivate && row.currItemInvenInfoIndex == slot)
            found = row;
    });
    ASSERT_TRUE(found) << "the list does not show slot " << slot;
    found->OnSelectItem();
}
