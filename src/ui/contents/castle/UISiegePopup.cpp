#include "ui/contents/castle/UISiegePopup.h"

#include "engine/base/Log.h"

void UISiegePopup::ActivateUI(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
