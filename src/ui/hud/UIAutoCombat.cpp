#include "ui/hud/UIAutoCombat.h"

#include "engine/base/Log.h"

void UIAutoCombat::SetMode() {
    NOT_BUILT();
}
