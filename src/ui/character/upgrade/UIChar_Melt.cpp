#include "ui/character/upgrade/UIChar_Melt.h"

#include "engine/base/Log.h"

void UIChar_Melt::OnSelectInvenItem_Material(int32_t, int32_t, int32_t, const Ref<Atlas>&) {
    NOT_BUILT();
}
