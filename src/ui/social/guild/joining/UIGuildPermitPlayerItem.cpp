/*
 * Shows one applicant and sends the leader's answer to the server. Each button first checks the
 * right to answer, then whether the application still stands in the own guild's record. If it does
 * not, no answer is sent; the player is told and the list is rebuilt. The row itself changes
 * nothing in the guild's record.
 */
#include "ui/social/guild/joining/UIGuildPermitPlayerItem.h"

#include "core/BroadCastMessenger.h"
#include "core/S01_GLOBAL_OBJECT.h"
#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/AnswersClick.h"
#include "engine/ui/TextLayout.h"
#include "net/S02_NETWORK_OBJECT.h"
#include "records/G_AVATAR_INFO.h"
#include "records/G_GUILD_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/ItemKinds.h"
#include "rules/LevelTexts.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/Widgets.h"

#include <algorithm>

using namespace UtilitySetting;

DESCRIBE(UIGuildPermitPlayerItem, Component, Sp_TribeIcon, Lb_CharName, Lb_Lv, OnClick_OK, OnClick_Refuse);

namespace {

// These numbers go to the server as the answer: 1 accepts, 2 refuses.
enum Answer : int32_t { Accept = 1, Refuse };

bool IsFull(const G_GUILD_INFO& guild) {
    return CountNames(guild.mMemberName) == Get_GuildMemberMaxAmount(guild.mGrade);
}

/// Something has changed meanwhile: the list is read again, and others move up under the finger.
void TellAndRefresh(int32_t text) {
    Global().SHOW_MESSAGE_1(text);
    engine::EndQuickPresses(engine::PlaceOfClick());
    // Raises the server's event locally, so that whoever listens for a real answer rebuilds the
    // list in the same way.
    BroadCastMessenger::Broadcast(BCMsgID::SERVER_R_GUILD_PERMIT_ANSWER);
}

} // namespace

void UIGuildPermitPlayerItem::SetItem(const std::string& name, int32_t lv) {
    nickname = name;
    Object().SetActive(!name.empty());
    // The icon is that of the player's own tribe, since the row is given only a name and a level.
    SET_SPRITE(Sp_TribeIcon, Get_TribeSpriteName(GET_CURRENT_AVATAR().mTribe[0]));
    SET_LABEL_FIXCOLOR(Lb_CharName, engine::AsWritten(name));
    SET_LABEL_FIXCOLOR(Lb_Lv, GET_LEVEL_STRING(lv));
}

void UIGuildPermitPlayerItem::OnClick_OK() {
    if (!MayForGuild(AnswerApplications))
        return Global().SHOW_MESSAGE_1(10226);
    // Only accepting needs a free place; a full guild can still refuse applicants.
    if (IsFull(OwnGuild()))
        return Global().SHOW_MESSAGE_1(10626);
    if (std::ranges::count(OwnGuild().mPermitNameInfo, nickname) == 0)
        return TellAndRefresh(10627_text);
    Network().T_GUILD_PERMIT_ANSWER(nickname, Accept);
}

void UIGuildPermitPlayerItem::OnClick_Refuse() {
    if (!MayForGuild(AnswerApplications))
        return Global().SHOW_MESSAGE_1(10226);
    if (std::ranges::count(OwnGuild().mPermitNameInfo, nickname) != 1)
        return TellAndRefresh(10628_text);
    Network().T_GUILD_PERMIT_ANSWER(nickname, Refuse);
}
