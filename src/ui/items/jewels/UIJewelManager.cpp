#include "ui/items/jewels/UIJewelManager.h"

#include "engine/base/Log.h"

void UIJewelManager::OnClick_Jewel(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UIJewelManager::set_SelectItem(bool, int32_t) {
    NOT_BUILT();
}

void UIJewelManager::OnClose() {
    NOT_BUILT();
}
