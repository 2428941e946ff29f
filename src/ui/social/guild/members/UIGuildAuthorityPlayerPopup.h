#pragma once

#include "ui/framework/AsksInTurn.h"
#include "ui/framework/popups/UISubPopupBase.h"

#include <string>
#include <vector>

/// What one member may do for the guild. Who leads it changes that, for him or for all below himself; a member only
/// reads his own.
class UIGuildAuthorityPlayerPopup : public AsksInTurn<UISubPopupBase> {
public:
    std::vector<int32_t> AuthorityList; // 1 for each power, in the order of GuildPower
    std::string NickName;               // empty for the own character
    Ref<Label> who;
    Array<Ref<SceneObject>> CheckedIcons;  // by power
    Array<Ref<SceneObject>> Buttons;       // that save
    std::vector<std::string> NickNameList; // who are to get these powers yet

    void Init(const std::string& nickName, const std::vector<int32_t>& authorityList);
    void UpdateUI();
    bool HaveAuthority(int32_t index) const;

    void OnClickSetNoticeAuthority();
    void OnClickSetJoinAuthority();
    void OnClickSetBanAuthority();
    void OnClickSetExtendAuthority();
    void OnClickSetExtendShopAuthority();
    void OnClickSetSubTitleAuthority();
    void OnClickSetDeclareWarAuthority();
    void OnClickSetSurrendAuthority();
    void OnClickSetWarItemAuthority();

    void OnClickSetAuthority();
    void OnClickSetAuthorityAll();
    void OnClickCloseButton() { Close(); }

    static void Describe(Description& d);

private:
    void Shown() override;
    void Hidden() override;
    void Toggle(int32_t power);
    void RequestMemberPowerChange(std::vector<std::string> names);

    int32_t AskNext() override;
    std::vector<std::string> Left() const override { return NickNameList; }
    void AllConfirmed() override;
    void ServerGuildMemberPowerSuccess() { Confirm(); }
};
