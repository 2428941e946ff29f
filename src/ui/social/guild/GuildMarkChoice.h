#pragma once

#include "engine/Engine.h"

class UIGuildCreateIconScrollview;

/// Chooses a guild's mark and its colour, with a window for the colour that slides in.
class GuildMarkChoice : public Component {
public:
    int32_t markIndex = 1;
    Ref<SceneObject> Obj_SelectColor;
    Ref<Tween> TP_ColorWindow, TA_ColorBG;
    Ref<Sprite> Sp_SelectColor; // wears what will be sent
    Ref<Sprite> Sp_GuildIcon, Sp_TribeBg;
    Ref<Label> Lb_GuildName;
    Ref<UIGuildCreateIconScrollview> Scrollview;

    void OnClick_GuildIcon(int32_t iconIndex);
    void OnClick_SelectColor();
    /// Of the color picker that sends it.
    void OnValueChange_Color(Ref<SceneObject> picker);
    void OnClick_CloseSelectColor();

    static void Describe(Description& d);

protected:
    void Shown() override;
    void Hidden() override;
    /// As the server keeps it.
    int32_t ChosenColor() const;
};
