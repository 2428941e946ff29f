#pragma once

#include "ui/framework/UIObj.h"

/// The trade with another player.
class UITrade : public UIObj {
public:
    void Show_TradeItemInfo(int32_t itemIndex, int32_t row, int32_t invenSlot);
    void Reset();
};
