#include "ui/social/guild/castles/UISiegeZoneEnterPopup.h"

#include "engine/base/Log.h"

void UISiegeZoneEnterPopup::ActivateUI(int32_t) {
    NOT_BUILT();
}
