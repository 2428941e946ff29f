/*
 * Each method consists of a NOT_BUILT call and uses none of its arguments.
 */
#include "ui/framework/UI_EVENT_MENU.h"

#include "engine/base/Log.h"

void UI_EVENT_MENU::Initialize() {
    NOT_BUILT();
}

bool UI_EVENT_MENU::IsGivedItem() {
    NOT_BUILT();
}

void UI_EVENT_MENU::SetEventInfo(int32_t, int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
