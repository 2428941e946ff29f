/*
 * Edits a set of guild powers for one member and sends it to him or to everybody below the
 * player's own role. Init copies the powers, the toggles change only that copy, and UpdateUI
 * redraws the check marks. Saving fills NickNameList and starts AskAll; AskNext sends the request
 * for the first name left, and the server's success message leads to Confirm. Nothing reaches the
 * server before one of the two save buttons is used.
 */
#include "ui/social/guild/members/UIGuildAuthorityPlayerPopup.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildAuthorityPlayerPopup, UISubPopupBase, who, CheckedIcons, BlockObj, Buttons, OnClickSetNoticeAuthority,
         OnClickSetJoinAuthority, OnClickSetBanAuthority, OnClickSetExtendAuthority, OnClickSetExtendShopAuthority,
         OnClickSetSubTitleAuthority, OnClickSetDeclareWarAuthority, OnClickSetSurrendAuthority,
         OnClickSetWarItemAuthority, OnClickSetAuthority, OnClickSetAuthorityAll, OnClickCloseButton);

namespace {

int32_t OwnRole() {
    return GET_CURRENT_AVATAR().mGuildMemberRole;
}

// Looks up the player's own powers in the guild, not the ones being edited, because it decides
// whether he may save.
bool HasAnyPower() {
    const std::vector<int32_t> powers = GuildPowersOf(OwnGuild(), GET_CURRENT_AVATAR().mAvatarName);
    return std::ranges::any_of(powers, [](int32_t power) { return power != 0; });
}

} // namespace

void UIGuildAuthorityPlayerPopup::Shown() {
    AsksInTurn::Shown();
    // Listens only while shown; Hidden removes the listener again, so that successes arriving
    // later do not call Confirm on a closed popup.
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_MEMBER_POWER_SUCCESS, this,
                                    &UIGuildAuthorityPlayerPopup::ServerGuildMemberPowerSuccess);
}

void UIGuildAuthorityPlayerPopup::Hidden() {
    AsksInTurn::Hidden();
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildAuthorityPlayerPopup::Init(const std::string& nickName, const std::vector<int32_t>& authorityList) {
    NickName = nickName;
    AuthorityList = authorityList;
    // Fills a short list with zeros and cuts a long one. UpdateUI and AskNext index it without a
    // check of their own and rely on this length.
    AuthorityList.resize(GivablePowers);
    UpdateUI();
}

void UIGuildAuthorityPlayerPopup::UpdateUI() {
    SET_LABEL_FIXCOLOR(who, NickName.empty() ? VDStringTable::Get(994124)
                                             : VDStringTable::Get(994123, engine::AsWritten(NickName)));
    for (int32_t power = 0; power < std::min(CheckedIcons.Length(), int32_t(GivablePowers)); ++power)
        SET_ACTIVE_GAMEOBJECT(AuthorityList[size_t(power)] != 0, CheckedIcons[power]);
    // Plain members never get the save buttons, even with a power of their own, and a leader
    // without any power does not get them either.
    const bool maySave = OwnRole() != GuildMember && HasAnyPower();
    for (const Ref<SceneObject>& button : Buttons)
        SET_ACTIVE_GAMEOBJECT(maySave, button);
}

// What he may do. Deputies give only what they have themselves.

bool UIGuildAuthorityPlayerPopup::HaveAuthority(int32_t index) const {
    // The master passes for every power, a deputy only for those he holds, and a plain member for
    // none, whatever he holds.
    return OwnRole() != GuildMember && (HasGuildMemberPower(index) || Check_IsGuildMaster());
}

void UIGuildAuthorityPlayerPopup::Toggle(int32_t power) {
    // Before Init the list is empty, and a click then ends here instead of reaching past its end.
    if (power >= std::ssize(AuthorityList))
        return;
    if (!HaveAuthority(power))
        return Global().SHOW_MESSAGE_1(10226);
    int32_t& value = AuthorityList[size_t(power)];
    // Any value other than 0 counts as given and becomes 0, so the list holds only 0 or 1 at a
    // place once toggled.
    value = value == 0 ? 1 : 0;
    UpdateUI();
}

void UIGuildAuthorityPlayerPopup::OnClickSetNoticeAuthority() {
    Toggle(EditNotice);
}
void UIGuildAuthorityPlayerPopup::OnClickSetJoinAuthority() {
    Toggle(AnswerApplications);
}
void UIGuildAuthorityPlayerPopup::OnClickSetBanAuthority() {
    Toggle(ExpelMembers);
}
void UIGuildAuthorityPlayerPopup::OnClickSetExtendAuthority() {
    Toggle(EnlargeGuild);
}
void UIGuildAuthorityPlayerPopup::OnClickSetExtendShopAuthority() {
    Toggle(EnlargeGuildShop);
}
void UIGuildAuthorityPlayerPopup::OnClickSetSubTitleAuthority() {
    Toggle(GiveCallNames);
}
void UIGuildAuthorityPlayerPopup::OnClickSetDeclareWarAuthority() {
    Toggle(DeclareWar);
}
void UIGuildAuthorityPlayerPopup::OnClickSetSurrendAuthority() {
    Toggle(SurrenderWar);
}
void UIGuildAuthorityPlayerPopup::OnClickSetWarItemAuthority() {
    Toggle(UseWarItems);
}

// Saving

void UIGuildAuthorityPlayerPopup::OnClickSetAuthority() {
    if (NickName == GET_CURRENT_AVATAR().mAvatarName)
        return Global().SHOW_MESSAGE_1(990563);
    RequestMemberPowerChange({NickName});
}

void UIGuildAuthorityPlayerPopup::OnClickSetAuthorityAll() {
    const G_GUILD_INFO& guild = OwnGuild();
    std::vector<std::string> below;
    // A larger role number means a lower rank. The master, with 1, reaches deputies and plain
    // members; a deputy, with 2, reaches neither the master, other deputies nor himself.
    for (int32_t i = 0; i < guild.mMemberName.Length(); ++i)
        if (!guild.mMemberName[i].empty() && guild.mMemberRole[i] > OwnRole())
            below.push_back(guild.mMemberName[i]);
    if (below.empty())
        return Global().SHOW_MESSAGE_1(990564);
    RequestMemberPowerChange(below);
}

void UIGuildAuthorityPlayerPopup::RequestMemberPowerChange(std::vector<std::string> names) {
    constexpr double pause = 0.25;
    // A second save during a run would replace NickNameList while names are still waiting in it,
    // so it is ignored.
    if (OwnRole() == GuildMember || IsAsking())
        return;
    NickNameList = std::move(names);
    AskAll(pause);
}

int32_t UIGuildAuthorityPlayerPopup::AskNext() {
    const std::vector<int32_t>& may = AuthorityList;
    const int32_t sent = Network().T_GUILD_MEMBER_POWER(NickNameList.front(), may[0], may[1], may[2], may[3], may[4],
                                                        may[5], may[6], may[7], may[8], 0);
    // A name leaves the list only when its request went out. Otherwise it stays in front, and Left
    // still reports it. The front is read unchecked, so the list must not be empty on entry.
    if (sent == 1)
        NickNameList.erase(NickNameList.begin());
    return sent;
}

// The message belongs here and not in ServerGuildMemberPowerSuccess, which only calls Confirm, so
// saving for many members does not announce each one.
void UIGuildAuthorityPlayerPopup::AllConfirmed() {
    Global().SHOW_MESSAGE_1(10581);
}
