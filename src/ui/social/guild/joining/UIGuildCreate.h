#pragma once

#include "ui/social/guild/GuildMarkChoice.h"

#include <string>

class UIGuildJoinCreate;

/// Founds a guild: its name, its mark, and what that costs.
class UIGuildCreate : public GuildMarkChoice {
public:
    Ref<TextInput> Input_Name;
    Ref<Label> Lb_GuildLimitLv, Lb_GuildCreateSilver;

    void Init(const Ref<UIGuildJoinCreate>& owner);
    void OnActivateUI();
    void Change_TribeBG();
    void OnClick_CreateButton();
    /// True when the name is too long, for the server or for its field.
    bool IsLength(const std::string& name) const;
    /// True when it has a character that no guild's name may have.
    bool CheckMarkName(const std::string& name) const;

    static void Describe(Description& d);

private:
    int32_t Fault(const std::string& name) const;
};
