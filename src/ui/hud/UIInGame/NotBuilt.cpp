/*
 * Gives a number of the play screen's methods a body whose one step is NOT_BUILT, so that code
 * which calls them still links; a second definition elsewhere would clash with the one here.
 */
#include "engine/base/Log.h"
#include "ui/hud/UIInGame.h"

// Whoever builds one takes it out of here.

void UIInGame::CheckBattleIcon() {
    NOT_BUILT();
}

void UIInGame::Check_Premium() {
    NOT_BUILT();
}

void UIInGame::Check_SuperImproveEvent() {
    NOT_BUILT();
}

void UIInGame::IsShowWarpBtnActive() {
    NOT_BUILT();
}

void UIInGame::RefreshButtonItemAmount(int32_t) {
    NOT_BUILT();
}

void UIInGame::refresh_SoulAnimal() {
    NOT_BUILT();
}

void UIInGame::ServerGMStateChanged() {
    NOT_BUILT();
}

void UIInGame::Init_BottomQuick() {
    NOT_BUILT();
}

void UIInGame::OnClickCamFixRotBtn() {
    NOT_BUILT();
}

void UIInGame::CheckActiveMiniMap() {
    NOT_BUILT();
}

void UIInGame::CheckStartLevelBattle() {
    NOT_BUILT();
}
