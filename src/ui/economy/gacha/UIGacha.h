#pragma once

#include "engine/Engine.h"
#include "records/ITEM_FACTOR.h"

#include <vector>

/// Turns over the cards that a box gave.
class UIGacha : public Component {
public:
    void Init();
    void OnClose();
    void SetResultInfo(std::vector<ITEM_FACTOR>& items, int32_t boxItem, int32_t invenSlot);
};
