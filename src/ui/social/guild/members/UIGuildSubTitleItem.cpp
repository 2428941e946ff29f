/*
 * Shows one member with a tick and passes clicks on to the popup that owns the list. SetItemInfo
 * copies the member into the row, so a tick lives twice: here for drawing, and in the popup for
 * good.
 */
#include "ui/social/guild/members/UIGuildSubTitleItem.h"

#include "core/S01_GLOBAL_OBJECT.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "records/G_AVATAR_INFO.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "rules/GuildRoles.h"
#include "ui/framework/Widgets.h"
#include "ui/social/guild/GuildIcon.h"
#include "ui/social/guild/members/MemberRows.h"
#include "ui/social/guild/members/UIGuildSubTitlePopup.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildSubTitleItem, Component, TribeBG, GuildIcon, BossObj, CheckIcon, NickNameLabel, LevelLabel,
         MemberGradeLabel, OnClickChecked);

void UIGuildSubTitleItem::SetItemInfo(int32_t index, const GuildSubTitleInfo& info,
                                      const Ref<UIGuildSubTitlePopup>& popup) {
    Index = index;
    member = info;
    SubTitlePopup = popup;
    UpdateUI();
}

void UIGuildSubTitleItem::UpdateUI() {
    ShowGuildMark(GuildIcon, TribeBG, OwnGuild());
    ShowMember(member, NickNameLabel, LevelLabel, MemberGradeLabel, BossObj);
    SET_ACTIVE_GAMEOBJECT(member.IsSelected, CheckIcon);
}

void UIGuildSubTitleItem::OnClickChecked() {
    // Only the master may tick the master. Without the right to give call names, a player can tick
    // nobody but himself.
    if (!Check_IsGuildMaster() && member.MemeberGrade == GuildMaster)
        return Global().SHOW_MESSAGE_1(10680);
    if (!MayForGuild(GiveCallNames) && member.Nickname != GET_CURRENT_AVATAR().mAvatarName)
        return Global().SHOW_MESSAGE_1(10681);
    // Both copies are flipped, not set, so they must agree beforehand. Without the call to the
    // popup, the tick would be gone once the row is filled again.
    member.IsSelected ^= true;
    if (SubTitlePopup)
        SubTitlePopup->SetSelectedSubTitle(Index);
    UpdateUI();
}
