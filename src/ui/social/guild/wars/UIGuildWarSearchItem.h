#pragma once

#include "engine/Engine.h"
#include "records/G_GUILD_INFO.h"

#include <string>

/// A guild to declare war on, with the one thing that the own guild can do about it.
class UIGuildWarSearchItem : public Component {
public:
    enum class GUILD_WAR_SEARCH_STATE : int32_t {
        IMPOSSIBLE_DECLARE,
        POSSIBLE_DECLARE,
        CANCEL_DECLARE,
        ACCEPT_WAR,
        InWar,
        NONE // the own guild
    };

    Ref<Sprite> Sp_Amblem, Sp_GuildIcon;
    Ref<Label> Lb_GuildName, Lb_Master, Lb_MemberAmount, Lb_ImpossibleWar;
    Array<Ref<SceneObject>> Obj_Button; // by GUILD_WAR_SEARCH_STATE
    GUILD_WAR_SEARCH_STATE searchState = GUILD_WAR_SEARCH_STATE::NONE;
    std::string guildName;
    G_GUILD_INFO guildInfo;

    /// Hides the row of a guild without a name.
    void Set_SearchItem(const G_GUILD_INFO& info, int32_t index);
    bool CheckWarDeclereAvailable(const G_GUILD_INFO& info) const;
    void ButtonOnOff();

    void Onclick_SearchItem();
    void Onclick_Declare();
    void Declare_Yes();
    void Declare_No();
    void Onclick_CancelDeclare();
    void Onclick_AcceptWar();

    static void Describe(Description& d);

private:
    GUILD_WAR_SEARCH_STATE StateOf(const G_GUILD_INFO& info) const;
};
