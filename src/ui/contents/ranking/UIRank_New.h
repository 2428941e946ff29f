#pragma once

#include "records/G_RANK_INFO.h"
#include "ui/framework/UIObj.h"

class UIOtherGuild;
class UIRank_BattleField;
class UIRank_Guild;
class UIRank_Player;
class UIRank_RewardInfoPopup;
struct FoundGuilds;

enum class E_RANK_TYPE : int32_t { PLAYER, GUILD, BATTLEFIELD };

/// The best characters and guilds, of all tribes or of one. The menu asks the server for them, and opens the window
/// once they have come.
class UIRank_New : public UIObj {
public:
    enum class E_TRIBE_TYPE : int32_t { TOTAL, JEONGPA, SAPA, MAGYO, NANGIN };

    G_RANK_INFO rank_info;
    const G_RANK_INFO& Rank_info() const { return rank_info; }
    E_RANK_TYPE SelectRankMenu = E_RANK_TYPE::PLAYER;
    E_TRIBE_TYPE SelectDetailMenu = E_TRIBE_TYPE::TOTAL;

    Ref<UIRank_Guild> Rank_Guild;
    Ref<UIRank_Player> Rank_Player;
    Ref<UIRank_BattleField> Rank_BattleField;
    Array<Ref<Sprite>> Sp_DetailMenuBG; // each on a child of its tab
    Array<Ref<Label>> Lb_DetailMenu;
    Array<Ref<SceneObject>> ArrObj_Menu; // mark the chosen list
    Ref<SceneObject> Obj_Lock, Obj_VagabondTab, Obj_BattleFieldTab;
    Ref<UIRank_RewardInfoPopup> RankRewardInfoPopup;
    Ref<UIOtherGuild> OtherDetailGuildInfo; // while it is open

    void Initialize(int32_t depth) override;
    using UIObj::ActivateUI;
    void ActivateUI(const G_RANK_INFO& info);

    void Onclick_PlayerRankMenu() { Choose(E_RANK_TYPE::PLAYER); }
    void Onclick_GuildRankMenu() { Choose(E_RANK_TYPE::GUILD); }
    void Onclick_BattleFieldRankMenu() { Choose(E_RANK_TYPE::BATTLEFIELD); }
    void Onclick_DetailMenu(); // the pressed button's name holds the number of its tribe
    void Reset_DetailMenu();
    void Active_Lock(bool isActive);
    void AskForGuild(const std::string& name); // for a popup about it
    void SetActive_OtherGuildInfo(const FoundGuilds& found);
    void OpenRankRewardWeekPopup();
    void CloseRankRewardWeekPopup();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Choose(E_RANK_TYPE list);
    void Refresh();
    void ShowList();
    void ShowTribes();
};
