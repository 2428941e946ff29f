#include "ui/hud/UIInGameActorInfo.h"

#include "engine/base/Log.h"

void UIInGameActorInfo::reset() {
    NOT_BUILT();
}

void UIInGameActorInfo::SetUpdate_ActorNameInfo(const std::string&, const Color&, const Color&) {
    NOT_BUILT();
}
