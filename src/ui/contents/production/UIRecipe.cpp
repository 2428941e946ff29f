#include "ui/contents/production/UIRecipe.h"

#include "engine/base/Log.h"

void UIRecipe::Init() {
    NOT_BUILT();
}

void UIRecipe::ActivateUI(int32_t) {
    NOT_BUILT();
}

void UIRecipe::OnclickClose() {
    NOT_BUILT();
}

void UIRecipe::OnSelectEquipItem(const SELECT_ITEM_DATA&) {
    NOT_BUILT();
}
