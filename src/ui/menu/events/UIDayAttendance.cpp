#include "ui/menu/events/UIDayAttendance.h"

#include "engine/base/Log.h"

void UIDayAttendance::Init() {
    NOT_BUILT();
}
