/*
 * Shows the guild on one side of a castle, or the empty label in its place. SetGuildInfo keeps the
 * record and redraws, and the button opens the guild popup from that same record.
 */
#include "ui/social/guild/castles/UIGuildSiegeInfoItem.h"

#include "engine/base/Text.h"
#include "engine/scene/Description.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "rules/TribesAndMaps.h"
#include "ui/framework/MakePopup.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/UIOtherGuild.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSiegeInfoItem, Component, InfoObj, EmptyLabel, GuildIcon, GuildSymbol, GuildName, GuildMaster,
         GuildMemberCountLabel, OnClickGuildInfoButton);

void UIGuildSiegeInfoItem::SetGuildInfo(const G_GUILD_INFO& info) {
    GuildInfo = info;
    UpdateUI();
}

void UIGuildSiegeInfoItem::UpdateUI() {
    // An empty name stands for no guild. The labels inside the hidden InfoObj then keep their old
    // texts, and the next named record overwrites them.
    const bool isThere = !GuildInfo.mGuildName.empty();
    SET_ACTIVE_GAMEOBJECT(isThere, InfoObj);
    SET_ACTIVE_GAMEOBJECT(!isThere, EmptyLabel);
    if (!isThere)
        return;
    ShowGuildMark(GuildSymbol, GuildIcon, GuildInfo);
    SET_LABEL_FIXCOLOR(GuildName, engine::AsWritten(GuildInfo.mGuildName));
    SET_LABEL_FIXCOLOR(GuildMaster, engine::AsWritten(GuildInfo.mMaster));
    // The upper limit follows from the grade; 12 members of at most 30 read "12 / 30".
    SET_LABEL_FIXCOLOR(GuildMemberCountLabel,
                       engine::Format("{0} / {1}", GuildInfo.mPerson, Get_GuildMemberMaxAmount(GuildInfo.mGrade)));
}

void UIGuildSiegeInfoItem::OnClickGuildInfoButton() {
    // For an empty place no popup is made at all, and the check below ends the click.
    const Ref<UIOtherGuild> popup =
        GuildInfo.mGuildName.empty() ? nullptr : MakePopup<UIOtherGuild>("Guild/UIGuildInfoPopup");
    if (!popup)
        return;
    popup->Init();
    popup->ActivateUI(GuildInfo);
}
