#include "ui/contents/production/UIProduction.h"

#include "engine/base/Log.h"

void UIProduction::ResetProduction() {
    NOT_BUILT();
}

void UIProduction::VisibleResult() {
    NOT_BUILT();
}

void UIProduction::PushResultItem(const Array<ITEM_FACTOR>&) {
    NOT_BUILT();
}
