#include "ui/hud/UIItemExpEvent.h"

#include "engine/base/Log.h"

void UIItemExpEvent::SetEvent() {
    NOT_BUILT();
}
