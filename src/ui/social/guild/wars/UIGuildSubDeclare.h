#pragma once

#include "engine/Engine.h"

#include <string>

class UIGuildWarSearchItem;
class UIGuildWarTab;
struct FoundGuilds;

/// The guilds of the world, five on a page, with what the own one can do about a war with each. The page that it
/// belongs to gathers them.
class UIGuildSubDeclare : public Component {
public:
    int32_t currPage = 1, totalPage = 1;
    Ref<UIGuildWarTab> ownerTab;
    Ref<TextInput> Input_SearchName;
    Ref<Label> Lb_Page;
    Ref<Sprite> Sp_PrevPage, Sp_NextPage;
    Ref<SceneObject> Obj_EmptyList;
    Array<Ref<UIGuildWarSearchItem>> Arr_SearchItem;

    void Init(const Ref<UIGuildWarTab>& owner) { ownerTab = owner; }
    void OpenSubTab();
    void Set_Page();
    void Set_SearchItem();
    void Reset_Scrollview() { Set_SearchItem(); }

    /// The page turns once its guilds are there.
    void Server_T_Search(const std::string& searchValue, int32_t page);
    void Server_R_Search_Success(const FoundGuilds& found);
    /// One of the rows has shown what is no longer so.
    void Renew(const FoundGuilds& found);

    void Onclick_Search();
    void Onclick_PrevPage();
    void Onclick_NextPage();

    static void Describe(Description& d);
};
