#pragma once

#include "engine/Engine.h"
#include "records/G_GUILD_INFO.h"
#include "records/RANK_GUILD_INFO_FACTOR.h"
#include "ui/social/guild/members/GuildMemberData.h"

#include <optional>
#include <vector>

class UIAllianceSearchItem;
struct FoundGuilds;
struct G_RANK_INFO;

/// The page of the guild's ally: who it is, or, without one, which guilds could be asked. These are taken from the
/// ranking of the player's tribe.
class UIGuildAllianceTab : public Component {
public:
    Array<Ref<SceneObject>> guilAllianceSubInfoObj; // with an ally, without one, and until that is known

    // With one

    Ref<Sprite> AllianceTribeIcon, AllianceSymbol;
    Ref<Label> AllianceName, AllianceMaster, AllianceMembeCountLabel;
    G_GUILD_INFO AllianceGuild;
    std::string AllianceGuildName;
    Array<G_GUILD_INFO> AllianceEnemyInfo{3}; // by the ally's wars
    std::vector<GuildMemberData> AllianceMemberInfos;
    Ref<ScrollView> scrollView;
    Ref<WrappingRows> wrapContent;

    // Without one

    Ref<TextInput> SearchInputLabel;
    Ref<Label> SearchCountLabel, whyNobody; // the second in the place of an empty list
    Ref<Sprite> Sp_PrevPage, Sp_NextPage;
    Array<Ref<UIAllianceSearchItem>> SearchItems;
    Array<RANK_GUILD_INFO_FACTOR> RankDatas{100};
    std::vector<RANK_GUILD_INFO_FACTOR> SearchRankList; // those of them that can be asked
    Ref<SceneObject> AcceptDot;                         // while others ask for an alliance
    int32_t currPage = 0;

    UIGuildAllianceTab();
    ~UIGuildAllianceTab() override;

    void ActivateUI();
    void FollowGuild();
    void RequestAllianceInfo();
    void RequestAllianceSearch();
    void UpdateSearchResultItem(const FoundGuilds& found);
    void SetAllianceInfos(const G_GUILD_INFO& info);
    void UpdateAllianceInfoUI(const G_GUILD_INFO& info);
    void UpdateAllianceSearch(G_RANK_INFO rankInfo);
    void UpdateAllianceSearch(const FoundGuilds& found);
    void UpdateRankListUI();
    void UpdateSearchPage();
    Array<RANK_GUILD_INFO_FACTOR> GetRankSubInfo(const G_RANK_INFO& rankInfo, int32_t type) const;

    void OnClickSearchGuild();
    void OnClickMovePrevPage();
    void OnClickMoveNextPage();
    void OnClickOpenAllianceAcceptPopup();
    void OnClickGuildEnemyPopup();
    void OnClickAllianceBreak();
    void AllianceBreakYes();
    void AllianceBreakNo();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void MakeMemberRows();
    void AllianceRequestSuccess();
    void AllianceCancelSuccess();
    void KeepEnemy(const FoundGuilds& found);
    bool KnowsAlly() const { return !AllianceMemberInfos.empty(); } // more than its name
    void MissRanking();
    void ForgetSearch();
    bool HasRanking() const;
    int32_t PageCount() const;

    std::optional<std::vector<std::string>> searched; // whom the player has found: a new ranking adds nobody
};
