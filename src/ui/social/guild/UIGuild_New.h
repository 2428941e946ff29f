#pragma once

#include "ui/framework/UIObj.h"

class UIGuildJoinCreate;
class UIGuildTotalInfo;

/// The main menu's page of guilds: the own guild, or how to come to one. It makes the one that is needed and destroys
/// the other.
class UIGuild_New : public UIObj {
public:
    Ref<UIGuildJoinCreate> JoinCreate;
    Ref<UIGuildTotalInfo> GuildInfo;
    Ref<SceneObject> Obj_Block; // while the server is awaited

    void Init();
    void ActivateUI() override;
    void LoadPage();
    bool IsGuildJoin() const;
    void BlockGuild(bool isActive);
    void Expel_Guild();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
