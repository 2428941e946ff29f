#include "ui/character/upgrade/UICostumeCombine.h"

#include "engine/base/Log.h"

void UICostumeCombine::SetSelectItem(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UICostumeCombine::SetClearSelectItem(int32_t) {
    NOT_BUILT();
}

void UICostumeCombine::UpdateCostumeDataInfo(const ITEM_FACTOR&) {
    NOT_BUILT();
}
