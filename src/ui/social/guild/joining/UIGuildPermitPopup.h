/*
 * Declares a popup that keeps its list in a scroll view and is set up with the guild info tab as
 * its owner.
 */
#pragma once

#include "engine/Engine.h"

class UIGuildInfoTab;
class UIGuildPermitPlayerScrollView;

/// Who wants to join the own guild.
class UIGuildPermitPopup : public Component {
public:
    Ref<UIGuildPermitPlayerScrollView> ScrollView;

    void Init(const Ref<UIGuildInfoTab>& owner);
    void ActivateUI();
    void OnClick_Close();
    void Server_PermitAnswer();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void FollowGuild();
};
