#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

/// The items of the bag, in groups.
class UICharacterItemScrollView_new : public Component {
public:
    void Update_ScrollView(const ITEM_FACTOR& item, int32_t invenSlot);
};
