#include "ui/menu/events/UIDay7AttendancePopup.h"

#include "engine/base/Log.h"

void UIDay7AttendancePopup::Init() {
    NOT_BUILT();
}
