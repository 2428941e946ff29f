#include "ui/contents/castle/UICastleCostumeToggle.h"

#include "engine/base/Log.h"

void UICastleCostumeToggle::SetActive(bool) {
    NOT_BUILT();
}

void UICastleCostumeToggle::_Update() {
    NOT_BUILT();
}
