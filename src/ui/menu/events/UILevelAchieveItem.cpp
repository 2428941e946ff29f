#include "ui/menu/events/UILevelAchieveItem.h"

#include "engine/base/Log.h"

void UILevelAchieveItem::Set_ItemData(int32_t) {
    NOT_BUILT();
}

void UILevelAchieveItem::Set_ItemBuyCount(int32_t, int32_t) {
    NOT_BUILT();
}

void UILevelAchieveItem::Refresh() {
    NOT_BUILT();
}
