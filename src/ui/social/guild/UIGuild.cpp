/*
 * Gives UIObj its scene type and object before the base initializes, and sets the active flag
 * before the base switches.
 */
#include "ui/social/guild/UIGuild.h"

#include "engine/scene/Description.h"

DESCRIBE(UIGuild, UIObj);

void UIGuild::Initialize(int32_t depth) {
    setData(UtilitySetting::E_SCENE_TYPE::PLAY, Object());
    UIObj::Initialize(depth);
}

void UIGuild::ActivateUI() {
    active = true;
    UIObj::ActivateUI();
}

void UIGuild::DeActivateUI() {
    active = false;
    UIObj::DeActivateUI();
}
