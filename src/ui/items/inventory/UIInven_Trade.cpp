#include "ui/items/inventory/UIInven_Trade.h"

#include "engine/base/Log.h"
#include "net/S02_NETWORK_OBJECT.h"

void UIInven_Trade::OnSelectInvenItem(int32_t, int32_t, int32_t, const Ref<Atlas>&) {
    NOT_BUILT();
}

void UIInven_Trade::Reset(int32_t) {
    NOT_BUILT();
}

void UIInven_Trade::UpdateTradeItem() {
    NOT_BUILT();
}

void UIInven_Trade::SetTradeSilverInfoData(int32_t silverAmount) {
    Network().T_INVENTORY_TO_TRADE(-1, silverAmount, -1);
}
