#include "ui/hud/UIInGameUseItem.h"

#include "engine/base/Log.h"

void UIInGameUseItem::InitializeSetData() {
    NOT_BUILT();
}

void UIInGameUseItem::ClosePotionPopups() {
    NOT_BUILT();
}
