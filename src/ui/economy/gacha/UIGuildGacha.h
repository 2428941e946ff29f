#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/popups/UISubPopupBase.h"

#include <vector>

/// Lists all that a box gave.
class UIGuildGacha : public UISubPopupBase {
public:
    void OnClose();
    void SetResultInfo(const std::vector<ITEM_FACTOR>& items, int32_t invenSlot, int32_t boxItem);
};
