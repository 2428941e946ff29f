#include "ui/character/upgrade/UIChar_Melt.h"

#include "engine/base/Log.h"

void UIChar_Melt::Reset(int32_t) {
    NOT_BUILT();
}

void UIChar_Melt::OnSelectInvenItem(int32_t, int32_t, const Ref<Atlas>&, bool) {
    NOT_BUILT();
}

void UIChar_Melt::OnSelectInvenItem_Sub(const Ref<Atlas>&) {
    NOT_BUILT();
}

void UIChar_Melt::OnSelectInvenItem_Material(int32_t, int32_t, int32_t, const Ref<Atlas>&) {
    NOT_BUILT();
}
