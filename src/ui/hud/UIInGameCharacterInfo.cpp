#include "ui/hud/UIInGameCharacterInfo.h"

#include "engine/base/Log.h"

void UIInGameCharacterInfo::UpdateCharacterBuffInfo() {
    NOT_BUILT();
}

void UIInGameCharacterInfo::InitializeSetData() {
    NOT_BUILT();
}

void UIInGameCharacterInfo::SetTribeSymbol() {
    NOT_BUILT();
}
