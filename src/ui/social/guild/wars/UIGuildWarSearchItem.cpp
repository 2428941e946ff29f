/*
 * Shows one guild of the search list and lets the player declare war on it, withdraw a declaration
 * or accept one. Set_SearchItem stores the guild and works out from the own guild's lists which
 * button fits. Each action checks those lists again when it is clicked, because they may have
 * changed since the row was drawn. If a check fails the player gets a message, and when the row
 * itself was outdated its guild is asked for anew; otherwise the request goes to the server.
 */
#include "ui/social/guild/wars/UIGuildWarSearchItem.h"

#include "core/BroadCastMessenger.h"
#include "core/GUILD_EXTENSIONS.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/device/Settings.h"
#include "engine/scene/Description.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/CopyOf.h"
#include "rules/GuildMembers.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Tabs.h"
#include "ui/framework/UIController.h"
#include "ui/framework/popups/UIPopUpCommon.h"
#include "ui/social/guild/AskGuilds.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/wars/FirstDay.h"
#include "ui/social/guild/wars/UIGuildSubDeclare.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildWarSearchItem, Component, Sp_Amblem, Sp_GuildIcon, Lb_GuildName, Lb_Master, Lb_MemberAmount,
         Lb_ImpossibleWar, Obj_Button, Onclick_SearchItem, Onclick_Declare, Onclick_CancelDeclare, Onclick_AcceptWar);

namespace {

constexpr int32_t MostWars = 3; // that a guild fights, and as many declarations of either side

// Adds up fights and declarations of both directions: one war, one received and one sent make 3,
// which reaches MostWars.
int32_t CountWars(const G_GUILD_INFO& guild) {
    return CountNames(guild.mWarName) + CountNames(guild.mRecvWarName) + CountNames(guild.mSendWarName);
}

bool IsLargeEnough(const G_GUILD_INFO& guild) {
    return CountNames(guild.mMemberName) >= GUILD_WAR_MEMBER_LIMIT;
}

/// What keeps the player from it; a text, 0 for nothing.
struct Refusal {
    int32_t text = 0;
    bool isOutdated = false; // the row shows what is no longer so
};

// The first entry that applies wins, so the order of the list decides which message is shown. All
// conditions are worked out before the call, so an earlier one cannot guard a later one.
Refusal FirstOf(std::initializer_list<std::pair<bool, Refusal>> refusals) {
    for (const auto& [applies, refusal] : refusals)
        if (applies)
            return refusal;
    return {};
}

/// Tells the player; what is outdated is asked for anew. False for nothing to tell.
bool Tell(Refusal refusal, const UIGuildWarSearchItem& row, int32_t sort) {
    if (refusal.text == 0)
        return false;
    Global().SHOW_MESSAGE_1(refusal.text);
    // The answer goes to the list and not to the row, since Renew replaces the stored record and
    // then redraws the rows from it.
    if (const Ref<UIGuildSubDeclare> list = row.Object().GetAbove<UIGuildSubDeclare>(); list && refusal.isOutdated)
        AskGuilds({.name = row.guildName, .sort = sort}, list.Get(), &UIGuildSubDeclare::Renew);
    return true;
}

} // namespace

void UIGuildWarSearchItem::Set_SearchItem(const G_GUILD_INFO& info, int32_t) {
    const bool exists = !info.mGuildName.empty() && info.mMemberName;
    Object().SetActive(exists);
    // Set before StateOf, which compares by this name. A row without a guild is hidden and keeps
    // no name.
    guildName = exists ? info.mGuildName : "";
    if (!exists)
        return;
    // Kept for later clicks, which read the other guild's wars and declarations from it.
    guildInfo = CopyOf(info);
    ShowGuildMark(Sp_GuildIcon, Sp_Amblem, info);
    SET_LABEL_FIXCOLOR(Lb_GuildName,
                       engine::Format("{0} {1}", engine::AsWritten(guildName), Get_GuildGradeName(info.mGrade)));
    SET_LABEL_FIXCOLOR(Lb_Master, engine::AsWritten(info.mMaster));
    SET_LABEL_FIXCOLOR(Lb_MemberAmount, GetMemberAmount(info));
    searchState = StateOf(info);
    ButtonOnOff();
}

// The order matters if a name is in more than one list: a declaration received comes before one
// sent, so the player is offered to accept. The own guild comes first and gets NONE.
UIGuildWarSearchItem::GUILD_WAR_SEARCH_STATE UIGuildWarSearchItem::StateOf(const G_GUILD_INFO& info) const {
    using enum GUILD_WAR_SEARCH_STATE;
    const G_GUILD_INFO& own = OwnGuild();
    if (guildName == own.mGuildName)
        return NONE;
    if (HasName(own.mRecvWarName, guildName))
        return ACCEPT_WAR;
    if (HasName(own.mSendWarName, guildName))
        return CANCEL_DECLARE;
    if (HasName(own.mWarName, guildName))
        return InWar;
    return CheckWarDeclereAvailable(info) ? POSSIBLE_DECLARE : IMPOSSIBLE_DECLARE;
}

// Both guilds must have room and enough members, the player needs the right to declare, and the
// two must not be allied. The room is measured on the sum of all three lists, while Declare_Yes
// looks at the lists one by one.
bool UIGuildWarSearchItem::CheckWarDeclereAvailable(const G_GUILD_INFO& info) const {
    const G_GUILD_INFO& own = OwnGuild();
    return CountWars(own) < MostWars && CountWars(info) < MostWars && HasGuildMemberPower(DeclareWar) &&
           IsLargeEnough(info) && IsLargeEnough(own) && !GUILD_EXTENSIONS::Check_IsAlliance(own, info.mGuildName);
}

void UIGuildWarSearchItem::ButtonOnOff() {
    // The state's number picks the entry of Obj_Button, so the enumerators and that array must
    // keep the same order.
    ShowOnly(Obj_Button, int32_t(searchState));
}

void UIGuildWarSearchItem::Onclick_SearchItem() {
    BroadCastMessenger::Broadcast(BCMsgID::UI_CLICK_OTHER_GUILD_INFO, guildInfo);
}

void UIGuildWarSearchItem::Onclick_Declare() {
    // Nothing is sent yet; the popup calls Declare_Yes or Declare_No.
    if (const Ref<UIController> screens = UIController::Instance())
        screens->GuildPopup(GUILD_POPUP_TYPE::WAR_DECLARE, guildName, {this, &UIGuildWarSearchItem::Declare_Yes},
                            {this, &UIGuildWarSearchItem::Declare_No});
}

void UIGuildWarSearchItem::Declare_Yes() {
    const G_GUILD_INFO& own = OwnGuild();
    // Each list has its own limit here: 2 sent and 2 fought are not full, though their sum is
    // above 3.
    const bool isFull = CountNames(own.mSendWarName) >= MostWars || CountNames(own.mWarName) >= MostWars;
    // The three refusals marked true mean that the button no longer fits the lists, so the guild
    // is asked for anew. The others concern limits and alliances and leave the row as it is.
    const Refusal refusal = FirstOf({{HasName(own.mSendWarName, guildName), {10688_text, true}},
                                     {HasName(own.mRecvWarName, guildName), {10689_text, true}},
                                     {HasName(own.mWarName, guildName), {10690_text, true}},
                                     {CountNames(guildInfo.mRecvWarName) >= MostWars, {10691_text}},
                                     {isFull, {10692_text}},
                                     {GUILD_EXTENSIONS::Check_IsAlliance(own, guildName), {10693_text}}});
    // Closed before the message or the request, whichever follows.
    UIController::ClosePopup();
    if (!Tell(refusal, *this, 2))
        Network().T_GUILD_WAR_ASK(guildName);
}

void UIGuildWarSearchItem::Declare_No() {
    UIController::ClosePopup();
}

void UIGuildWarSearchItem::Onclick_CancelDeclare() {
    const G_GUILD_INFO& own = OwnGuild();
    // A declaration sent 20 hours ago has 0 full days behind it and is refused; after 24 hours it
    // can be withdrawn. One that has become a war in the meantime cannot be.
    const Refusal refusal = FirstOf({{IsInFirstDay(own.mSendWarName, own.mSendWarTime, guildName), {10685_text}},
                                     {HasName(own.mWarName, guildName), {10686_text, true}},
                                     {!HasName(own.mSendWarName, guildName), {10687_text}}});
    if (!Tell(refusal, *this, 2))
        Network().T_GUILD_WAR_CANCEL(guildName);
}

void UIGuildWarSearchItem::Onclick_AcceptWar() {
    const G_GUILD_INFO& own = OwnGuild();
    // The declaration must still be there and must not have become a war already. After that both
    // guilds need a free place among their wars, the other one judged by the record stored in this
    // row.
    const Refusal refusal = FirstOf({{!HasName(own.mRecvWarName, guildName), {10694_text, true}},
                                     {HasName(own.mWarName, guildName), {10690_text, true}},
                                     {CountNames(guildInfo.mWarName) >= MostWars, {10695_text}},
                                     {CountNames(own.mWarName) >= MostWars, {10696_text}}});
    if (Tell(refusal, *this, 1))
        return;
    // The setting stored under this guild's name is removed only when the answer is really sent; a
    // refusal returns before it.
    engine::Settings().Delete(EncodingPlayerPrefs_Hangeul(guildName));
    Network().T_GUILD_WAR_ANSWER(guildName);
}
