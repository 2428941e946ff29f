/*
 * Registers an otherwise empty screen for the play scene.
 */
#include "ui/contents/ranking/UIRanking.h"

#include "engine/scene/Description.h"

DESCRIBE(UIRanking, UIObj);

void UIRanking::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}
