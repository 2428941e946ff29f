#include "ui/character/upgrade/UIChar_Upward.h"

#include "engine/base/Log.h"

void UIChar_Upward::OnSelectInvenItem_Material(int32_t, int32_t, int32_t, const Ref<Atlas>&) {
    NOT_BUILT();
}
