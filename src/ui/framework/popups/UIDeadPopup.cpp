/*
 * Holds the dead popup's two calls, both of which only run NOT_BUILT.
 */
#include "ui/framework/popups/UIDeadPopup.h"

#include "engine/base/Log.h"

void UIDeadPopup::Initialize() {
    NOT_BUILT();
}

void UIDeadPopup::SetActiveDeadCommonPopup(int32_t, int32_t, std::vector<ITEM_FACTOR>&, int32_t) {
    NOT_BUILT();
}
