#pragma once

#include "ui/framework/popups/UISubPopupBase.h"
#include "ui/social/guild/members/GuildPlayerAuthorityInfo.h"

/// All members for who leads the guild: whom to make deputy or master, and who may do what.
class UIGuildAuthorityPopup : public UISubPopupBase {
public:
    Ref<SceneObject> InfoTrans; // the head of the list
    Ref<ScrollView> scrollView;
    Ref<WrappingRows> wrapContent;
    std::vector<GuildPlayerAuthorityInfo> GuildPlayerAuthorityInfos;

    void Init();
    void SetGuildAuthorityInfos();
    void UpdateUI();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void SetSubMasterCount();
    void UpdateLoginMembers(std::string guildName, std::string charName);
    void ServerGuildMemberRoleSuccess();
};
