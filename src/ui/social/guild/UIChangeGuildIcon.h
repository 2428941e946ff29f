#pragma once

#include "ui/social/guild/GuildMarkChoice.h"

namespace engine {
class ColorPicker;
}

/// Gives the own guild another mark, for its points.
class UIChangeGuildIcon : public GuildMarkChoice {
public:
    Ref<engine::ColorPicker> uiColorPicker;
    Ref<Label> Lb_GuildCreateCost, guildPoints;
    int32_t cost = 0;

    void Init();
    void OnClick_Change_Icon_Button();
    void Close_Button();

    static void Describe(Description& d);

private:
    void Ask(int32_t mark, int32_t color);
};
