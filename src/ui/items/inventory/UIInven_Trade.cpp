#include "ui/items/inventory/UIInven_Trade.h"

#include "engine/base/Log.h"

void UIInven_Trade::OnSelectInvenItem(int32_t, int32_t, int32_t, const Ref<Atlas>&) {
    NOT_BUILT();
}
