#include "ui/social/guild/alliances/UIGuildAllianceMemberItem.h"

#include "core/VDStringTable.h"
#include "engine/scene/Description.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "rules/Colours.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildMembers.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

DESCRIBE(UIGuildAllianceMemberItem, Component, nameLabel, levelLabel, bossIcon, gradeLabel, logoutTimeLabel);

namespace {

constexpr int32_t Master = 1, Deputy = 2, Member = 3;
constexpr Color Gold{1, 235 / 255.f, 4 / 255.f};

} // namespace

void UIGuildAllianceMemberItem::SetItemInfo(const GuildMemberData& data) {
    memberData = data;
    UpdateUI();
}

void UIGuildAllianceMemberItem::UpdateUI() {
    const int32_t grade = memberData.MemeberGrade, level = memberData.Level;
    SET_LABEL_FIXCOLOR(nameLabel, engine::AsWritten(memberData.Nickname));
    SET_LABEL_FIXCOLOR(levelLabel, engine::Format("{0} {1}", GetObjectLv(level), GetAvatarLevelDesc(level)));
    SET_LABEL_FIXCOLOR(gradeLabel, VDStringTable::Get(grade == Master   ? 10567_text
                                                      : grade == Deputy ? 10568_text
                                                                        : 10569_text));
    if (grade == Master || grade == Deputy)
        SET_SPRITE_COLOR(bossIcon, grade == Master ? Gold : Colours::White);
    SET_ACTIVE_GAMEOBJECT(grade != Member, bossIcon);
    SET_LABEL_FIXCOLOR(logoutTimeLabel, GetLogoutTimeStr(memberData.IsConnect, memberData.LogoutTime));
}
