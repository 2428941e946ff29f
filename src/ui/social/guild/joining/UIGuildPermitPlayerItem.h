#pragma once

#include "engine/Engine.h"

#include <string>

/// One who wants to join the own guild, and the answers that he may get.
class UIGuildPermitPlayerItem : public Component {
public:
    std::string nickname;
    Ref<Sprite> Sp_TribeIcon;
    Ref<Label> Lb_CharName, Lb_Lv;

    /// Hides the row without a name.
    void SetItem(const std::string& name, int32_t lv);
    void OnClick_OK();
    void OnClick_Refuse();

    static void Describe(Description& d);
};
