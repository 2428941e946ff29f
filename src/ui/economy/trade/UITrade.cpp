#include "ui/economy/trade/UITrade.h"

#include "engine/base/Log.h"

void UITrade::Reset() {
    NOT_BUILT();
}

void UITrade::Show_TradeItemInfo(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UITrade::UpdataSilverMoney() {
    NOT_BUILT();
}

void UITrade::UpdataTradeCartItem() {
    NOT_BUILT();
}

void UITrade::UpdateTargetSilverMoney(int32_t, int32_t) {
    NOT_BUILT();
}

void UITrade::UpdateTargetTradeCartItem(int32_t, const ITEM_FACTOR&) {
    NOT_BUILT();
}

void UITrade::SetRegisterItem(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UITrade::SetRegisterSilverItem(int32_t) {
    NOT_BUILT();
}

void UITrade::UpdateTradeState(int32_t) {
    NOT_BUILT();
}

void UITrade::SetRegisterItemsComplete(int32_t, int32_t) {
    NOT_BUILT();
}

void UITrade::SetAcceptingTrade(int32_t, int32_t) {
    NOT_BUILT();
}
