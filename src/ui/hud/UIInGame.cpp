#include "ui/hud/UIInGame.h"

#include "engine/base/Log.h"

namespace {

engine::Ref<UIInGame> present;

} // namespace

engine::Ref<UIInGame> UIInGame::Instance() {
    return present;
}

void UIInGame::Created() {
    present = this;
}

void UIInGame::OnClickAutoCombat() {
    NOT_BUILT();
}
