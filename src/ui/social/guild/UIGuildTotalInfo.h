#pragma once

#include "engine/Engine.h"

class UIGuildAllianceTab;
class UIGuildInfoTab;
class UIGuildMemberTab;
class UIGuildShopTab;
class UIGuildSiegeTab;
class UIGuildWarTab;
class UIGuild_New;
class UIOtherGuild;
struct G_GUILD_INFO;

/// The own guild's pages, and a popup about other guilds.
class UIGuildTotalInfo : public Component {
public:
    enum class GUILD_TABTYPE : int32_t { INFO, MEMBER, ALLIANCE, WAR, SHOP, SIEGE, RAID };

    GUILD_TABTYPE tabType = GUILD_TABTYPE::INFO;
    Ref<UIGuildInfoTab> GuildInfoTab;
    Ref<UIGuildMemberTab> MemberTab;
    Ref<UIGuildWarTab> WarTab;         // made when it is first opened
    Ref<UIOtherGuild> OtherDetailInfo; // this too
    Ref<UIGuildShopTab> GuildShopTab;
    Ref<UIGuildAllianceTab> AllianceTab;
    Ref<UIGuildSiegeTab> SiegeTab;
    Array<Ref<SceneObject>> Arr_SelectObj; // the mark on each tab's button, by GUILD_TABTYPE
    Ref<Grid> leftSideTapGrid;
    Ref<SceneObject> Tab_Root; // of pages made later

    void Init(const Ref<UIGuild_New>& owner);
    void ActivateUI();
    void SelectTab(GUILD_TABTYPE type);
    void SetActive_WarTab(bool isActive);
    void SetActive_OtherGuildInfo(G_GUILD_INFO info);

    void OnClick_InfoTab();
    void OnClick_MemberTab();
    void OnClick_AllianceTab();
    void OnClick_WarTab();
    void OnClick_ShopTab();
    void OnClick_SeigeTab();
    void OnClick_RaidTab();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void HideOthers(const Ref<Component>& tab);
    void ShowButtons();
    template <class Tab> void Open(GUILD_TABTYPE type, const Ref<Tab>& tab);
};
