#include "ui/character/upgrade/UIChar_Enhance.h"

#include "engine/base/Log.h"

void UIChar_Enhance::Reset(int32_t) {
    NOT_BUILT();
}

void UIChar_Enhance::OnSelectInvenItem(int32_t, int32_t, const Ref<Atlas>&, bool) {
    NOT_BUILT();
}

void UIChar_Enhance::OnSelectInvenItem_Sub(const Ref<Atlas>&) {
    NOT_BUILT();
}

void UIChar_Enhance::OnSelectInvenItem_Material(int32_t, int32_t, int32_t, const Ref<Atlas>&) {
    NOT_BUILT();
}
