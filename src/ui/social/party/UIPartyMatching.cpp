#include "ui/social/party/UIPartyMatching.h"

#include "engine/base/Log.h"

void UIPartyMatching::Initialize() {
    NOT_BUILT();
}

void UIPartyMatching::SetActivate(bool) {
    NOT_BUILT();
}
