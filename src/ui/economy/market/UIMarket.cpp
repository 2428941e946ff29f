/*
 * Registers its object for the play scene before the base class initialises.
 */
#include "ui/economy/market/UIMarket.h"

#include "engine/scene/Description.h"

DESCRIBE(UIMarket, UIObj);

void UIMarket::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}
