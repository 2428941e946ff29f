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

void UIInGameCharacterInfo::UpdateCharacterInfo() {
    NOT_BUILT();
}

void UIInGameCharacterInfo::SetHP(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}

void UIInGameCharacterInfo::SetMP(int32_t, int32_t, int32_t) {
    NOT_BUILT();
}
