#pragma once

#include "ui/framework/UIObjContents.h"

/// Chooses items of the bag for a trade.
class UIInven_Trade : public UIObjContents {
public:
    void OnSelectInvenItem(int32_t itemIndex, int32_t row, int32_t invenSlot, const Ref<Atlas>& atlas);
    void Reset(int32_t type) override;
    void UpdateTradeItem(); // after the bag has changed
    /// Puts silver of the bag into the own trade stock.
    void SetTradeSilverInfoData(int32_t silverAmount);
};
