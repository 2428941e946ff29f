/*
 * Hands Amount to the sprite in each frame, so a value that an animation changes becomes visible.
 */
#include "ui/framework/UI_Sprite_Fill_Anim.h"

#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"

DESCRIBE(UI_Sprite_Fill_Anim, Component, sp, Amount);

void UI_Sprite_Fill_Anim::Created() {
    // Replaces whatever the template put in sp; without a sprite on this object, Frame does
    // nothing.
    sp = Object().Get<Sprite>();
}

void UI_Sprite_Fill_Anim::Frame() {
    if (sp)
        sp->SetFillAmount(Amount);
}
