/*
 * Keeps the player's choice of mark and colour for the classes derived from it. Clicked icons
 * arrive as broadcasts, heard only between Shown and Hidden, and end up in markIndex. The colour
 * has no field of its own: it lives in the tint of Sp_SelectColor, where ChosenColor reads it.
 */
#include "ui/social/guild/GuildMarkChoice.h"

#include "core/BroadCastMessenger.h"
#include "engine/scene/Description.h"
#include "engine/ui/ColorPicker.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/Tween.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/joining/UIGuildCreateIconScrollview.h"

using namespace UtilitySetting;

DESCRIBE(GuildMarkChoice, Component, Obj_SelectColor, TP_ColorWindow, TA_ColorBG, Sp_SelectColor, Sp_GuildIcon,
         Sp_TribeBg, Lb_GuildName, Scrollview, OnClick_SelectColor, OnValueChange_Color, OnClick_CloseSelectColor);

void GuildMarkChoice::Shown() {
    BroadCastMessenger::AddListener(BCMsgID::UI_GUILD_CREATE_CLICK_ICON, this, &GuildMarkChoice::OnClick_GuildIcon);
}

void GuildMarkChoice::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void GuildMarkChoice::OnClick_GuildIcon(int32_t iconIndex) {
    markIndex = iconIndex;
    SET_SPRITE(Sp_GuildIcon, Get_GuildIconSpriteName(iconIndex));
}

void GuildMarkChoice::OnClick_SelectColor() {
    SET_ACTIVE_GAMEOBJECT(true, Obj_SelectColor);
    for (const Ref<Tween>& tween : {TP_ColorWindow, TA_ColorBG})
        if (tween) {
            // Without the reset, a tween that has already played would not start from its
            // beginning at the next opening.
            tween->Reset();
            tween->PlayForward();
        }
}

void GuildMarkChoice::OnValueChange_Color(Ref<SceneObject> picker) {
    const Ref<engine::ColorPicker> colors = picker->Get<engine::ColorPicker>();
    if (!colors)
        return;
    for (const Ref<Sprite>& shown : {Sp_SelectColor, Sp_GuildIcon})
        if (shown)
            shown->SetTint(colors->Value());
}

void GuildMarkChoice::OnClick_CloseSelectColor() {
    SET_ACTIVE_GAMEOBJECT(false, Obj_SelectColor);
}

int32_t GuildMarkChoice::ChosenColor() const {
    const Color color = Sp_SelectColor ? Sp_SelectColor->Tint() : Color();
    int32_t packed = 0;
    // Each channel fills three decimal digits, red first. Red 1, green 0.5 and blue 0 become 255,
    // 128 and 0, packed as 255128000. Clamping keeps the largest result at 255255255, which fits
    // an int32_t.
    for (const float part : {color.r, color.g, color.b})
        packed = packed * 1000 + engine::RoundHalfEven(engine::Clamp01(part) * 255);
    return packed;
}
