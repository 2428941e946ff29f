#include "ui/menu/hub/UIMail.h"

#include "engine/base/Log.h"

void UIMail::Init() {
    NOT_BUILT();
}
