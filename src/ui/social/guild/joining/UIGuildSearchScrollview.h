#pragma once

#include "ui/framework/lists/UIListView.h"

#include <vector>

class UIGuildJoin;
struct G_GUILD_INFO;

/// Guilds to join, or to declare war on: the list's type says which.
class UIGuildSearchScrollview : public Component {
public:
    Ref<UIGuildJoin> ownerJoin;
    Ref<SceneObject> Obj_EmptyList;
    UIListView ListView;
    Ref<Atlas> Guild_Atlas; // for rows that bring none
    std::vector<G_GUILD_INFO> listSearchGuildInfo;

    UIGuildSearchScrollview();
    ~UIGuildSearchScrollview() override;

    void Init(const Ref<UIGuildJoin>& owner);
    void Reset(const std::vector<G_GUILD_INFO>& listItem);
    /// What the page for joining has found.
    void Reset();

    static void Describe(Description& d);

private:
    void ShowAll();
};
