#include "ui/contents/server_field/UIServerFieldExpRestorePopup.h"

#include "engine/base/Log.h"

void UIServerFieldExpRestorePopup::Init() {
    NOT_BUILT();
}
