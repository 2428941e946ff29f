/*
 * Writes a member's name, level and rank into the labels of a row and shows a crown for leaders
 * only.
 */
#include "ui/social/guild/members/MemberRows.h"

#include "core/VDStringTable.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/TextLayout.h"
#include "rules/CurrentCharacter.h"
#include "rules/GuildRoles.h"
#include "rules/LevelTexts.h"
#include "ui/framework/Widgets.h"

using namespace UtilitySetting;

void ShowMember(const GuildMemberData& member, const Ref<Label>& name, const Ref<Label>& level, const Ref<Label>& rank,
                const Ref<Sprite>& crown, const Crowns& crowns) {
    const int32_t grade = member.MemeberGrade;
    SET_LABEL_FIXCOLOR(name, engine::AsWritten(member.Nickname));
    SET_LABEL_FIXCOLOR(level, GET_LEVEL_STRING(member.Level));
    // Any grade other than master or deputy gets the third text. Such a row also gets the deputy's
    // crown colour, which does not show because the crown is then hidden.
    SET_LABEL_FIXCOLOR(rank, VDStringTable::Get(grade == GuildMaster ? 10567 : grade == GuildDeputy ? 10568 : 10569));
    SET_SPRITE_COLOR(crown, grade == GuildMaster ? crowns.master : crowns.deputy);
    SET_ACTIVE_GAMEOBJECT(grade == GuildMaster || grade == GuildDeputy, crown);
}
