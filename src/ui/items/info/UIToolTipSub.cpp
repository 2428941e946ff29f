/*
 * Puts a title and a text into one tooltip row and lets the owner fit the background and the
 * title's place to the length of the text.
 */
#include "ui/items/info/UIToolTipSub.h"

#include "engine/scene/Description.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/Widgets.h"

DESCRIBE(UIToolTipSub, Component, titleTrans, bgSprite, Lb_Title, Lb_desc);

void UIToolTipSub::SetToolTipSub(const std::string& title, const std::string& desc) {
    UtilitySetting::SET_LABEL_FIXCOLOR(Lb_Title, title);
    UtilitySetting::SET_LABEL_FIXCOLOR(Lb_desc, desc);
}

void UIToolTipSub::SetSize(int32_t, int32_t height, float titleY) {
    if (bgSprite)
        bgSprite->SetSize(bgSprite->Width(), height);
    // Only y changes; x and z stay as they were.
    if (titleTrans)
        titleTrans->SetPosition({titleTrans->Position().x, titleY, titleTrans->Position().z});
}
