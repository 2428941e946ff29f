#pragma once

#include "engine/Engine.h"

class UIGuildMemberScrollview;
struct G_GUILD_INFO;

/// The page of the own guild's members.
class UIGuildMemberTab : public Component {
public:
    Ref<UIGuildMemberScrollview> Scrollview;
    Ref<Label> DeclereStateLabel;

    /// Who becomes master, and when; empty for nobody.
    static std::string AboutHeir(const G_GUILD_INFO& guild);

    void Init();
    void ActivateUI();
    void UpdateGuildDeclereStateUI();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ShowMembers();
    void ShowHeir();
};
