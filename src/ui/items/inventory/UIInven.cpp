#include "ui/items/inventory/UIInven.h"

#include "engine/base/Log.h"

void UIInven::UpdateItem() {
    NOT_BUILT();
}
