#include "ui/economy/gacha/UIGacha.h"

#include "engine/base/Log.h"

void UIGacha::Init() {
    NOT_BUILT();
}

void UIGacha::OnClose() {
    NOT_BUILT();
}

void UIGacha::SetResultInfo(std::vector<ITEM_FACTOR>&, int32_t, int32_t) {
    NOT_BUILT();
}
