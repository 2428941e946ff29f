#pragma once

#include "engine/Engine.h"

#include <string>
#include <vector>

class UIGuildSearchItem;
struct FoundGuilds;
struct G_GUILD_INFO;

/// Finds a guild to join, five on a page.
class UIGuildJoin : public Component {
public:
    std::vector<G_GUILD_INFO> listGuildInfo; // of this page
    const std::vector<G_GUILD_INFO>& ListGuildInfo() const { return listGuildInfo; }
    int32_t currPage = 1, totalPage = 1;
    Ref<SceneObject> Obj_SearchingLabel, Obj_EmptyList;
    Ref<Sprite> Sp_PrevPage, Sp_NextPage;
    Ref<TextInput> Input_SearchName;
    Ref<Label> Lb_PermitName, Lb_Page;
    Array<Ref<UIGuildSearchItem>> Arr_JoinItem;

    UIGuildJoin();
    ~UIGuildJoin() override;

    void Init() {}
    void ActivateUI();
    void Set_PermitLabel();
    void Set_SearchItemList();
    void Set_Page();
    /// The page turns once its guilds are there.
    void Server_T_Search(const std::string& name, int32_t page);
    void Refresh(); // what the page shows is no longer so

    void OnClick_GuildSearch();
    void Onclick_PrevPage();
    void Onclick_NextPage();

    void Server_GuildSearch(const FoundGuilds& found);
    void Sever_JoinPermit(int32_t result);
    void Sever_JoinPermitCancel();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    std::string shownName; // that the guilds of this page were searched by
};
