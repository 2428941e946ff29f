#include "ui/character/upgrade/UIChar_Upward.h"

#include "engine/base/Log.h"

void UIChar_Upward::Reset(int32_t) {
    NOT_BUILT();
}

void UIChar_Upward::OnSelectInvenItem(int32_t, int32_t, const Ref<Atlas>&, bool) {
    NOT_BUILT();
}

void UIChar_Upward::OnSelectInvenItem_Sub(const Ref<Atlas>&) {
    NOT_BUILT();
}

void UIChar_Upward::OnSelectInvenItem_Material(int32_t, int32_t, int32_t, const Ref<Atlas>&) {
    NOT_BUILT();
}
