#include "ui/hud/UIInGame.h"

namespace {

engine::Ref<UIInGame> present;

} // namespace

engine::Ref<UIInGame> UIInGame::Instance() {
    return present;
}

void UIInGame::Created() {
    present = this;
}
