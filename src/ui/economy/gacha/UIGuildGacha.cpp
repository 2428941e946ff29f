#include "ui/economy/gacha/UIGuildGacha.h"

#include "engine/base/Log.h"

void UIGuildGacha::OnClose() {
    NOT_BUILT();
}

void UIGuildGacha::SetResultInfo(const std::vector<ITEM_FACTOR>&, int32_t, int32_t) {
    NOT_BUILT();
}
