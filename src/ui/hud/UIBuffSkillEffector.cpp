/*
 * Drains the fill of the object's own sprite a little each frame and hides the object once nothing
 * is left.
 */
#include "ui/hud/UIBuffSkillEffector.h"

#include "engine/base/Clock.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "rules/Fights.h"

REGISTER_COMPONENT(UIBuffSkillEffector);

void UIBuffSkillEffector::Initialze(bool isActive) {
    if (const Ref<Sprite> flash = Object().Get<Sprite>())
        flash->SetFillAmount(1);
    Object().SetActive(isActive);
}

void UIBuffSkillEffector::Frame() {
    const Ref<Sprite> flash = Object().Get<Sprite>();
    if (!flash)
        return;
    flash->SetFillAmount(flash->FillAmount() - engine::FrameTime() * UtilitySetting::GLOBAL_DELTA_T);
    // Initialze also refills the sprite, so the next showing starts full.
    if (flash->FillAmount() <= 0)
        Initialze(false);
}
