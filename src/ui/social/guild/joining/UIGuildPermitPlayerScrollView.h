#pragma once

#include "ui/framework/lists/UIListView.h"

#include <string>
#include <vector>

/// Somebody who wants to join the own guild.
struct PermitPlayerList {
    std::string Nickname;
    int32_t Level = 0;
};

/// All who want to.
class UIGuildPermitPlayerScrollView : public Component {
public:
    UIListView ListView;
    Ref<SceneObject> Obj_EmptyList;
    Ref<Atlas> Guild_Atlas; // for rows that bring none
    std::vector<PermitPlayerList> listPermitPlayer;

    UIGuildPermitPlayerScrollView() { ListView.E_UI_DetilType = E_UI_DETAIL_TYPE::E_GUILD_PERMIT_PLAYER; }

    void Init();
    void Reset();
    /// At the end, while the player looks: no row moves from under his finger. Who has gone meanwhile stays till Reset.
    void AddNewcomers();

    static void Describe(Description& d);
};
