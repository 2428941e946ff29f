#include "ui/contents/server_field/UIServerFieldSelectPopup.h"

#include "engine/base/Log.h"

void UIServerFieldSelectPopup::Init() {
    NOT_BUILT();
}
