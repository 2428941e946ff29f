#include "ui/items/jewels/UISinItemUpgrade.h"

#include "engine/base/Log.h"

void UISinItemUpgrade::Reset() {
    NOT_BUILT();
}
