#pragma once

#include "engine/Engine.h"

#include <vector>

class UIGuildSubDeclare;
class UIGuildSubWarState;
struct FoundGuilds;
struct G_GUILD_INFO;

/// The page of the guild's wars: those that it fights, and a list of guilds to declare war on. Whoever makes it calls
/// Init once.
class UIGuildWarTab : public Component {
public:
    enum class WARSUBTAB : int32_t { NONE = -1, SUB_WARSTATE, SUB_DECLARE };

    WARSUBTAB currSubTab = WARSUBTAB::NONE;
    Ref<UIGuildSubWarState> WarStateTab;
    Ref<UIGuildSubDeclare> WarDeclareTab;
    Array<Ref<Sprite>> ArrSp_SubTab;         // the buttons' backgrounds, by WARSUBTAB
    std::vector<G_GUILD_INFO> listGuildInfo; // of the page for declarations
    const std::vector<G_GUILD_INFO>& ListGuildInfo() const { return listGuildInfo; }

    UIGuildWarTab();
    ~UIGuildWarTab() override;

    void Init();
    void ActivateUI();
    void OnOffSubTab(int32_t index);

    void Onclick_SubWarState();
    void Onclick_SubWarDeclare();

    void Server_R_SearchSuccess(const FoundGuilds& found);
    void Server_R_DeclareSuccess();
    void Server_R_WarAccept();
    void Server_R_Surrender();
    void Server_R_Other_Surrender();

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
};
