#pragma once

#include "records/ITEM_FACTOR.h"
#include "ui/framework/UIObj.h"

/// The trade with another player.
class UITrade : public UIObj {
public:
    void Show_TradeItemInfo(int32_t itemIndex, int32_t row, int32_t invenSlot);
    void Reset();
    void UpdataSilverMoney();
    void UpdataTradeCartItem();
    void UpdateTargetSilverMoney(int32_t slot, int32_t money);
    void UpdateTargetTradeCartItem(int32_t slot, const ITEM_FACTOR& item);

    /// The player at this place has gone on with his trade.
    void UpdateTradeState(int32_t playerIndex);
    // The server has taken what the player offers, and that he agrees
    void SetRegisterItemsComplete(int32_t targetObjectIndex, int32_t targetObjectUniqNumber);
    void SetAcceptingTrade(int32_t targetObjectIndex, int32_t targetObjectUniqNumber);

    // Offers a thing of the bag, or silver
    void SetRegisterItem(int32_t itemIndex, int32_t invenSlot, int32_t amount);
    void SetRegisterSilverItem(int32_t silverAmount);
};
