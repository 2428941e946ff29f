/*
 * Shows the own guild's members and, above what the list does, a line about who is to become
 * master and when. ActivateUI draws what is already known and then asks the server for the
 * members. Later changes arrive as broadcasts while the page is shown and run through ShowMembers,
 * which renews the list without losing the marks of who is connected.
 */
#include "ui/social/guild/members/UIGuildMemberTab.h"

#include "core/BroadCastMessenger.h"
#include "core/OwnGuildChanged.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_GUILD_INFO.h"
#include "rules/GuildMembers.h"
#include "rules/Times.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/members/UIGuildMemberScrollview.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildMemberTab, Component, Scrollview, DeclereStateLabel);

namespace {

/// Only what there is of days, hours and minutes.
std::string LengthOf(TimeSpan time) {
    // Days and hours are left out below 1, minutes are always written: 1 day, 0 hours and 5
    // minutes gives the day text and the minute text. Trim takes off blanks left at the ends.
    return engine::Trim((time.Days() >= 1 ? VDStringTable::Get(10622, time.Days()) : "") +
                        (time.Hours() >= 1 ? VDStringTable::Get(10623, time.Hours()) : "") +
                        VDStringTable::Get(10624, time.Minutes()));
}

} // namespace

void UIGuildMemberTab::Shown() {
    using Tab = UIGuildMemberTab;
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_EXPEL_SUCCESS, this, &Tab::ShowMembers);
    BroadCastMessenger::AddListener(BCMsgID::SERVER_R_GUILD_MONEY_SAFE_INFO, this, &Tab::ShowMembers);
    BroadCastMessenger::AddListener(OwnGuildChanged, this, &Tab::ShowMembers);
}

void UIGuildMemberTab::Hidden() {
    BroadCastMessenger::RemoveListeners(this);
}

void UIGuildMemberTab::Init() {
    if (Scrollview)
        Scrollview->Init();
}

void UIGuildMemberTab::ActivateUI() {
    Object().SetActive(true);
    if (Scrollview)
        Scrollview->Reset(OwnGuild());
    UpdateGuildDeclereStateUI();
    Network().T_GUILD_MEMBER();
}

void UIGuildMemberTab::ShowMembers() {
    if (Scrollview)
        Scrollview->Renew(OwnGuild());
    ShowHeir();
}

std::string UIGuildMemberTab::AboutHeir(const G_GUILD_INFO& guild) {
    const std::string& heir = guild.mDelegationName;
    if (heir.empty() || heir == guild.mMaster)
        return "";
    // Never less than a minute, so the text cannot say 0 minutes: 20 seconds left, or a time
    // already past, becomes 60 seconds and reads as 1 minute.
    const TimeSpan left = std::max(SetRemainTime(guild.mDelegationTime), TimeSpan::Seconds(60));
    return VDStringTable::Get(10625, engine::AsWritten(heir), LengthOf(left));
}

// Also runs LetHeirFollow, which ShowMembers does not: a broadcast only redraws the line.
void UIGuildMemberTab::UpdateGuildDeclereStateUI() {
    ShowHeir();
    LetHeirFollow();
}

void UIGuildMemberTab::ShowHeir() {
    const std::string text = GuildDeclereAvailable() ? "" : AboutHeir(OwnGuild());
    SET_LABEL_FIXCOLOR(DeclereStateLabel, text);
    SET_ACTIVE_GAMEOBJECT(!text.empty(), DeclereStateLabel); // with its clock
}
