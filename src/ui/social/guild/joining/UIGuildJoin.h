#pragma once

#include "engine/Engine.h"
#include "engine/scene/Routine.h"

#include <string>
#include <vector>

class UIGuildSearchItem;
struct G_GUILD_INFO;

/// Finds a guild to join, five on a page. The server says first how many there are; the guilds themselves follow one by
/// one, and show all at once half a second later.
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
    int32_t Server_T_Search(const std::string& name); // 1 when it was sent

    void OnClick_GuildSearch();
    void Onclick_PrevPage();
    void Onclick_NextPage();

    void Server_GuildSearch(int32_t result, int32_t count);
    void Server_GuildSearchInfo(G_GUILD_INFO info);
    void Sever_JoinPermit(int32_t result);
    void Sever_JoinPermitCancel();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void TurnTo(int32_t page);
    void Keep(const G_GUILD_INFO& info);
    void EndSearch();
    Routine Unlock_ServerBlock();

    double searchSuccessTime = 0;
    engine::RunningRoutine asking, unlocking;
};
