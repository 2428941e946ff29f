#include "ui/hud/maps/UIInGameMiniMap.h"

#include "engine/base/Log.h"

void UIInGameMiniMap::Initialize() {
    NOT_BUILT();
}

void UIInGameMiniMap::ResetPosition(const Vec3&) {
    NOT_BUILT();
}

bool UIInGameMiniMap::GetEmptyEnemyPoint(int32_t) {
    NOT_BUILT();
}

void UIInGameMiniMap::UpdateEnemyPoint(int32_t, const Vec3&) {
    NOT_BUILT();
}

void UIInGameMiniMap::SetActiveEnemyPoint(int32_t) {
    NOT_BUILT();
}

void UIInGameMiniMap::ResetEnemyPoint(int32_t) {
    NOT_BUILT();
}

void UIInGameMiniMap::Reset() {
    NOT_BUILT();
}

void UIInGameMiniMap::ResetChannel() {
    NOT_BUILT();
}

void UIInGameMiniMap::OnClickActiveWorldMap() {
    NOT_BUILT();
}

void UIInGameMiniMap::UpdateNowBarrierSize(float, float, float, float) {
    NOT_BUILT();
}

void UIInGameMiniMap::UpdateNextBarrierSize(float, float, float, float) {
    NOT_BUILT();
}
