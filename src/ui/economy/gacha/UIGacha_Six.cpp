#include "ui/economy/gacha/UIGacha_Six.h"

#include "engine/base/Log.h"

void UIGacha_Six::OnClick_Close() {
    NOT_BUILT();
}

void UIGacha_Six::Set_OpenBoxItemIndex(int32_t) {
    NOT_BUILT();
}

void UIGacha_Six::SetResultInfo(const std::vector<ITEM_FACTOR>&, int32_t) {
    NOT_BUILT();
}
