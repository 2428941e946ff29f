#include "ui/hud/UICombat.h"

#include "engine/base/Log.h"

void UICombat::SetType(int32_t) {
    NOT_BUILT();
}
