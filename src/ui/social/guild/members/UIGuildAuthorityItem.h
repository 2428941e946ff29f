#pragma once

#include "ui/social/guild/members/GuildPlayerAuthorityInfo.h"

/// A member in the list for who leads the guild, with what can be done about him.
class UIGuildAuthorityItem : public Component {
public:
    Ref<Sprite> GuildBGIcon, SymbolIcon, BossObj;
    Ref<Label> NickNameLabel, LevelLabel, GradeLabel, LastConnectTime, SetSubMasterLabel;
    Array<Ref<Button>> SubButtons; // make him deputy or not, hand over to him, his powers, take the handing over back
    Ref<SceneObject> InfoTrans;    // who he is
    GuildPlayerAuthorityInfo guildPlayerAuthorityinfo;
    bool isMasterProcess = false; // he is to become master

    void SetIteminfo(const GuildPlayerAuthorityInfo& info);
    void UpdateUI();
    void UpdateSubUI();
    /// The master sees more buttons, and no mark before the names.
    static void PlaceInfo(const Ref<SceneObject>& info);

    void OnClickSetSubMasterButton();
    void OnClickSetMasterButton();
    void OnClickCancelMasterButton();
    void OnClickAuthorityButton();

    void OnClickSetSubMasterYes();
    void OnClickSetUserYes();
    void OnClickSetSubMasterNo();
    void OnClickSetMasterYes();
    void OnClickSetMasterNo();
    void CancelMasterYes();
    void CancelMasterNo();

    static void Describe(Description& d);

private:
    void ShowButtons();

    std::string asked; // about whom: the row may show somebody else by the time of the answer
};
