#pragma once

#include "engine/Engine.h"

class UIGuildMemberScrollview;

/// The page of the own guild's members.
class UIGuildMemberTab : public Component {
public:
    Ref<UIGuildMemberScrollview> Scrollview;
    Ref<Label> DeclereStateLabel; // who becomes master, and when

    void Init();
    void ActivateUI();
    void UpdateGuildDeclereStateUI();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void ShowMembers();
};
