#pragma once

#include "engine/Engine.h"
#include "engine/scene/Routine.h"

#include <string>

class UIGuildWarSearchItem;
class UIGuildWarTab;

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

    /// For the page now shown; 1 when it was sent.
    int32_t Server_T_Search(const std::string& searchValue);
    /// Only the answer to such a search says how many pages there are: others look for a single guild.
    void Server_R_Search_Success(int32_t result, int32_t count);

    /// The owner knows more than it did. A page that is coming in shows as a whole, a little later.
    void ShowChanged();

    void Onclick_Search();
    void Onclick_PrevPage();
    void Onclick_NextPage();

    static void Describe(Description& d);

private:
    void Hidden() override;
    void TurnTo(int32_t page, const std::string& searchValue);
    Routine CoServer_SearchSuccess();

    bool searches = false; // and has no answer yet
    engine::RunningRoutine gathering;
};
