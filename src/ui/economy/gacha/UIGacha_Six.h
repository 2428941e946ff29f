#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

#include <vector>

/// The same for boxes with six cards.
class UIGacha_Six : public Component {
public:
    void OnClick_Close();
    void Set_OpenBoxItemIndex(int32_t boxItem);
    void SetResultInfo(const std::vector<ITEM_FACTOR>& items, int32_t invenSlot);
};
