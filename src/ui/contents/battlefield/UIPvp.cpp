#include "ui/contents/battlefield/UIPvp.h"

#include "engine/base/Log.h"

void UIPvp::Initialize() {
    NOT_BUILT();
}

void UIPvp::Reset() {
    NOT_BUILT();
}
